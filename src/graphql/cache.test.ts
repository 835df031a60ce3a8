import { deleteQueryFromCache, getQueryFromObj } from './builder';
import { createCache, identify } from './cache';

const read = (cache: ReturnType<typeof createCache>, selection: object) =>
  cache.readQuery({ query: getQueryFromObj('', null, selection as Record<string, unknown>) });
const write = (cache: ReturnType<typeof createCache>, selection: object, data: object) =>
  cache.writeQuery({ query: getQueryFromObj('', null, selection as Record<string, unknown>), data });

const lead = (Id: string, Owner: object) => ({
  __typename: 'Lead',
  Id,
  Owner: { __typename: 'User', ...Owner },
});
const kyc = (UserId: string | undefined, Pan: string) => ({
  __typename: 'Kyc',
  ...(UserId && { UserId }),
  Pan,
});
const me = (Kyc: object) => ({ Me: { __typename: 'User', Id: 'a', Kyc: { __typename: 'Kyc', ...Kyc } } });
const followup = (Lead: object) => ({ Followup: { __typename: 'Followup', Id: 'f', Lead } });
const owners = (cache: ReturnType<typeof createCache>, fields: object) =>
  (read(cache, { Leads: { Owner: fields } }) as { Leads: { Owner: object }[] }).Leads.map(
    ({ Owner }) => Owner,
  );

test.each([
  [{ __typename: 'Lead', Id: 'x' }, '_lead_x'],
  [{ __typename: 'Contact', Id: 'x' }, '__contact_x'],
  [{ __typename: 'Product', Id: 'x', Name: 'Loan' }, 'Loan'],
  [{ __typename: 'Kyc', UserId: 'u' }, '_kyc_u'],
  [{ __typename: 'Kyc', Pan: 'P' }, undefined],
  [{ __typename: 'TaskSchedule', Id: 'x' }, 'x___'],
  [{ __typename: 'TaskSchedule', Id: 'x', UserId: 'u', StartDateTime: 's', EndDateTime: 'e' }, 'x_u_s_e'],
  [{ __typename: 'Course', Id: 'x', CourseAttempt: null }, 'x_course'],
  [{ __typename: 'Course', Id: 'x', CourseAttempt: { Id: 'a' } }, 'xa_course'],
  [{ __typename: 'UserToRole', UserId: 'u', RoleId: 'r', Role: { Id: 'r2' } }, 'urr2'],
  [{ __typename: 'MotorQuote', Insurer: 'Acme', Id: 7 }, '_motorquote_Acme7'],
  [{ __typename: 'Motor', Id: 'x', RegNo: 'TN01', RtoCitySlug: null }, 'xTN01'],
  [{ __typename: 'formState', id: 'leadFilter' }, 'leadFilter'],
  [{ __typename: 'Task', Id: 'x' }, 'Task:x'],
  [{ __typename: 'AnyName', Id: 'x', HeightFeet: 5 }, undefined],
  [{ __typename: 'Task', Id: null }, undefined],
  [{ __typename: 'TaskList', Count: 3 }, undefined],
])('%j is stored as %s', (record, id) => {
  expect(identify(record)).toBe(id);
});

test('an identifier follows a related record into the store', () => {
  const cache = createCache();
  const Course = { __typename: 'Course', Id: 'c', CourseAttempt: { __typename: 'CourseAttempt', Id: 'a' } };
  write(cache, { Course: { Id: true, CourseAttempt: { Id: true } } }, { Course });
  expect(Object.keys(cache.extract())).toContain('ca_course');
});

describe('users without an Id', () => {
  const asha = { Id: 'a', UserName: 'asha', FullName: 'Asha' };
  const leads = { Leads: { Id: true, Owner: { Id: true, UserName: true, FullName: true } } };
  const stored = () => {
    const cache = createCache();
    write(cache, leads, { Leads: [lead('1', asha), lead('2', asha)] });
    return cache;
  };

  test.each([{ UserName: 'bala', FullName: 'Bala' }, { FullName: 'Bala' }])(
    'giving one lead to %j leaves the other with Asha',
    (bala) => {
      const cache = stored();
      const fields = Object.fromEntries(Object.keys(bala).map((name) => [name, true]));
      write(cache, { UpdateMyLead: { Id: true, Owner: fields } }, { UpdateMyLead: lead('1', bala) });
      expect(owners(cache, { FullName: true })).toMatchObject([{ FullName: 'Bala' }, { FullName: 'Asha' }]);
      expect(cache.extract()['User:a']).toMatchObject(asha);
    },
  );

  test('the same user stays one record, so that lists and details do not take turns asking again', () => {
    const cache = stored();
    const details = { Id: true, Owner: { UserName: true, Mobile: true, Hierarchy: { ParentPath: true } } };
    const Hierarchy = { __typename: 'Hierarchy', ParentPath: 'root.top' };
    write(cache, { Lead: details }, { Lead: lead('1', { UserName: 'asha', Mobile: '98', Hierarchy }) });
    expect(read(cache, leads)).not.toBeNull();
    expect(read(cache, { Lead: details })).toMatchObject({ Lead: { Owner: { Mobile: '98', Hierarchy } } });
  });

  test("the new owner's own records do not reach the old one", () => {
    const cache = stored();
    write(
      cache,
      { Me: { Id: true, Kyc: { UserId: true, Pan: true } } },
      { Me: { __typename: 'User', Id: 'a', Kyc: kyc('a', 'ASHA') } },
    );
    write(
      cache,
      { Lead: { Id: true, Owner: { UserName: true, Kyc: { Pan: true } } } },
      { Lead: lead('1', { UserName: 'bala', Kyc: kyc(undefined, 'BALA') }) },
    );
    expect(cache.extract()).toMatchObject({ _kyc_a: { Pan: 'ASHA' } });
    expect(read(cache, { Lead: { Owner: { Kyc: { Pan: true } } } })).toMatchObject({
      Lead: { Owner: { Kyc: { Pan: 'BALA' } } },
    });
  });

  test('a user inside a lead that came without an Id renames nobody either', () => {
    const cache = stored();
    const { Id: _, ...unnamed } = lead('1', { FullName: 'Bala' });
    write(cache, { Followup: { Id: true, Lead: { Id: true } } }, followup({ __typename: 'Lead', Id: '1' }));
    write(cache, { Followup: { Id: true, Lead: { Owner: { FullName: true } } } }, followup(unnamed));
    expect(owners(cache, { FullName: true })).toMatchObject([{ FullName: 'Asha' }, { FullName: 'Asha' }]);
    expect(read(cache, { Followup: { Lead: { Owner: { FullName: true } } } })).toMatchObject({
      Followup: { Lead: { Owner: { FullName: 'Bala' } } },
    });
  });

  test('embedded users gain fields, but never those of somebody else', () => {
    const cache = createCache();
    const put = (Owner: Record<string, string>) =>
      write(
        cache,
        { Lead: { Id: true, Owner: Object.fromEntries(Object.keys(Owner).map((name) => [name, true])) } },
        { Lead: lead('1', Owner) },
      );
    const mobile = { Lead: { Owner: { FullName: true, Mobile: true } } };
    put({ FullName: 'Asha' });
    put({ Mobile: '98' });
    expect(read(cache, mobile)).toMatchObject({ Lead: { Owner: { FullName: 'Asha', Mobile: '98' } } });
    put({ FullName: 'Bala' });
    expect(read(cache, mobile)).toBeNull();
  });
});

test('a customer who comes back without an Id stays the customer of the lead', () => {
  const cache = createCache();
  const whole = { Lead: { Id: true, Contact: { Id: true, FullName: true, Email: true } } };
  const customer = (fields: object) => ({
    __typename: 'Lead',
    Id: '1',
    Contact: { __typename: 'Contact', ...fields },
  });
  write(cache, whole, { Lead: customer({ Id: 'c', FullName: 'Uma', Email: 'uma@example.in' }) });
  write(
    cache,
    { UpdateMyLead: { Id: true, Contact: { FullName: true } } },
    { UpdateMyLead: customer({ FullName: 'Uma Nair' }) },
  );
  expect(read(cache, whole)).toMatchObject({
    Lead: { Contact: { Id: 'c', FullName: 'Uma Nair', Email: 'uma@example.in' } },
  });
});

test('a record without a key gains fields under its own parent', () => {
  const cache = createCache();
  write(cache, { Me: { Id: true, Kyc: { Pan: true } } }, me({ Pan: 'P' }));
  write(cache, { Me: { Id: true, Kyc: { Status: true } } }, me({ Status: 'VERIFIED' }));
  const both = { Me: { Id: true, Kyc: { Pan: true, Status: true } } };
  expect(read(cache, both)).toMatchObject(me({ Pan: 'P', Status: 'VERIFIED' }));

  write(cache, { Me: { Id: true, Kyc: { UserId: true, Pan: true } } }, me({ UserId: 'a', Pan: 'Q' }));
  expect(read(cache, both)).toMatchObject(me({ Pan: 'Q', Status: 'VERIFIED' }));
});

test('parts of a scheme gain fields, whatever their types are called', () => {
  const cache = createCache();
  const scheme = (FundDetail: object) => ({
    Scheme: { __typename: 'S', Id: 's', FundDetail: { __typename: 'D', ...FundDetail } },
  });
  write(cache, { Scheme: { Id: true, FundDetail: { FundName: true } } }, scheme({ FundName: 'Blue' }));
  write(cache, { Scheme: { Id: true, FundDetail: { ExitLoad: true } } }, scheme({ ExitLoad: '1%' }));
  const both = { Scheme: { FundDetail: { FundName: true, ExitLoad: true } } };
  expect(read(cache, both)).toMatchObject({ Scheme: { FundDetail: { FundName: 'Blue', ExitLoad: '1%' } } });
});

test('forgetting an answer takes every stored form of it, and nothing else', () => {
  const cache = createCache();
  const list = getQueryFromObj<object, { Filters: object }>('MyLeads', { Count: true }, null, {
    Filters: 'Filters',
  });
  const data = { MyLeads: { __typename: 'LeadList', Count: 1 } };
  cache.writeQuery({ query: list, variables: { Filters: { Limit: 1 } }, data });
  cache.writeQuery({ query: list, variables: { Filters: { Limit: 2 } }, data });
  write(cache, { AllMyLeads: true }, { AllMyLeads: 3 });
  deleteQueryFromCache(/^MyLeads/g, cache);
  expect(cache.extract().ROOT_QUERY).toEqual({ __typename: 'Query', AllMyLeads: 3 });
});
