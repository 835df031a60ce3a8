import type { TypeName } from '../engine/records';
import { ask, db, idOf, send, sharePlatform } from '../testing';

sharePlatform({ fresh: true });

const newLoan = (Contact: object, more: object = {}) => ({
  ProductType: 'Loan',
  Vertical: 'Finance',
  Status: 'Open',
  Contact,
  Finance: { Loan: { SubType: 'Personal', RequestedAmt: 300_000 } },
  ...more,
});
const leadOfPartner = () =>
  db()
    .where('Lead', { ReferrerId: idOf('partner'), ProductType: 'Loan' })
    .find(({ TcallerId }) => TcallerId)!;

test('there is enough to work with', () => {
  const own = db().where('Lead', { ReferrerId: idOf('partner') });
  const products = new Set(own.map(({ ProductType }) => ProductType));
  expect(own.length).toBeGreaterThanOrEqual(45);
  expect(products).toEqual(
    new Set(
      db()
        .all('ProductType')
        .map(({ Name }) => Name),
    ),
  );
  expect(own.some(({ ParentId }) => ParentId)).toBe(true);
  expect(db().all('LeadPlot').length).toBeGreaterThan(0);
});

test('a new lead takes a known customer with what is sent about him, and loses nothing else', async () => {
  const contact = db().insert('Contact', {
    FullName: 'Uma Nair',
    Mobile: '9811111111',
    Email: 'uma@mail.in',
    OwnerId: idOf('partner'),
  });
  const input = newLoan({ FullName: 'Uma Nayar', Pan: 'ABCPN1234K' }, { ContactId: contact.Id });
  const lead = await send(
    'partner',
    'InsertMyLead',
    input,
    'Id ContactId Finance { Loan { Id RequestedAmt } }',
  );
  expect(lead).toMatchObject({ ContactId: contact.Id, Finance: { Loan: { RequestedAmt: 300_000 } } });
  const { Id } = lead;
  expect(lead).toMatchObject({ Finance: { Loan: { Id } } });
  const kept = { FullName: 'Uma Nayar', Pan: 'ABCPN1234K', Email: 'uma@mail.in' };
  expect(db().get('Contact', contact.Id)).toMatchObject(kept);
});

test('an insert makes a lead, and leaves alone the one whose identifier it brings', async () => {
  const made = await send<{ Id: string; ContactId: string }>(
    'partner',
    'InsertMyLead',
    newLoan({ FullName: 'Raj Kumar', Mobile: '9822222221' }),
    'Id ContactId',
  );
  const stands = () => [
    db().get('Lead', made.Id),
    db().get('Contact', made.ContactId),
    db().get('Loan', made.Id),
  ];
  const before = structuredClone(stands());
  const other = newLoan({ FullName: 'Meena Kumar', Mobile: '9822222221' }, { Id: made.Id });
  expect((await send<{ Id: string }>('partner', 'InsertMyLead', other)).Id).not.toBe(made.Id);
  expect(stands()).toEqual(before);
});

test('refusals say what the app listens for', async () => {
  const customer = { FullName: 'Uma Nair', Mobile: '9811111111' };
  expect(await send('partner', 'InsertMyLead', newLoan({ FullName: 'Uma Nair' }))).toMatch(/^ERR_REQ_MOBILE/);
  expect(await send('partner', 'InsertMyLead', newLoan(customer))).toHaveProperty('Id');
  expect(await send('partner', 'InsertMyLead', newLoan(customer))).toBe(
    'ERR_LEAD_ALREADY_EXISTS: Lead already exists for the same user',
  );
  const policy = db()
    .all('MotorPolicy')
    .find(
      ({ RenewalMotorId, LeadId }) =>
        !RenewalMotorId && db().get('Lead', LeadId)?.ReferrerId === idOf('partner'),
    )!;
  expect(
    await send('partner', 'InsertRenewalMotorPolicyLead', { Id: policy.Id }, 'Id ParentId'),
  ).toMatchObject({ ParentId: policy.LeadId });
  expect(await send('partner', 'InsertRenewalMotorPolicyLead', { Id: policy.Id })).toMatch(
    /ERR_DUPLICATE_RENEWAL_LEAD/,
  );
});

test('only those who work a lead change it, and each only what is theirs to change', async () => {
  const { Id } = leadOfPartner();
  const below = db().find('User', { ReferrerId: idOf('partner'), Role: 'POS' })!.Id;
  const cases: [string, object, boolean][] = [
    ['partner', { Status: 'Followup' }, true],
    ['partner', { Status: 'Nonsense' }, false],
    ['partner', { OwnerId: below }, true],
    ['partner', { OwnerId: idOf('newpartner') }, false],
    ['partner', { ReferrerId: below }, false],
    ['partner', { TcallerId: below }, false],
    ['partner', { TcallerId: null }, false],
    ['tc', { TcallerId: idOf('tc'), Status: 'RNR' }, true],
    ['tl', { ReferrerId: below }, true],
    ['tl', { TcallerId: null }, true],
    ['newpartner', { Description: 'mine now' }, false],
  ];
  for (const [key, change, allowed] of cases) {
    // oxlint-disable-next-line no-await-in-loop -- in order, as people do
    const answer = await send(key, 'UpdateMyLead', { Id, ...change });
    expect([change, typeof answer === 'object']).toEqual([change, allowed]);
  }
});

test('the history tells what changed, the customer included', async () => {
  const { Id, ContactId } = leadOfPartner();
  await send('partner', 'UpdateMyLead', { Id, Status: 'Approved' });
  await send('partner', 'UpdateMyLead', { Id, Contact: { Id: ContactId, Pincode: '600040' } });
  expect(
    db()
      .where('LeadHistory', { LeadId: Id })
      .slice(-2)
      .map(({ Value }) => Value),
  ).toEqual([{ Status: 'Approved' }, { Contact: { District: 'Chennai', Pincode: 600_040 } }]);
});

test('what colleagues write about a customer, he neither reads nor changes', async () => {
  const { Id } = await send('user', 'InsertMyLead', {
    ...newLoan({ FullName: 'Manoj Das', Mobile: '9833333331' }),
    Description: 'For my shop',
  });
  const Filters = { Conditions: [`LeadId,=,${Id}`], Sort: [{ Field: 'CreatedAt', Order: 'asc' }] };
  const read = async () => {
    const history =
      'query ($Filters: Filters) { MyLeadHistorys(Filters: $Filters) { LeadHistorys { Value } } }';
    const { LeadHistorys } = await ask<{ LeadHistorys: { Value: object }[] }>('user', history, { Filters });
    return [
      await send('user', 'UpdateMyLead', { Id }, 'Description'),
      ...LeadHistorys.map(({ Value }) => Value),
    ];
  };
  await send('user', 'UpdateMyLead', { Id, Description: 'For my two shops' });
  const own = [{ Status: 'Open', ProductType: 'Loan' }, { Description: 'For my two shops' }];
  expect(await read()).toEqual([{ Description: 'For my two shops' }, ...own]);
  await send('partner', 'UpdateMyLead', { Id, Description: 'Do not trust his papers', Status: 'Followup' });
  await send('partner', 'InsertMyLeadCall', { Id, Status: 'Followup', Notes: 'Sounds nervous' });
  expect(await read()).toEqual([
    { Description: null },
    ...own,
    { Status: 'Followup' },
    { Status: 'Followup' },
  ]);
  expect(await send('user', 'UpdateMyLead', { Id, Description: 'All is well' })).toBe('ERR_PERMISSION');

  const call = {
    LeadId: Id,
    Type: 'Call',
    StartDate: '2030-01-05T10:00:00.000Z',
    Notes: 'Ask for his slips',
  };
  await send('partner', 'InsertMyFollowup', call);
  const count = `{ MyFollowups(Filters: { Conditions: ["LeadId,=,${Id}"] }) { Count } }`;
  expect(await ask('partner', count)).toEqual({ Count: 1 });
  expect(await ask('user', count)).toEqual({ Count: 0 });
});

test('deleting is for the super administrator and leaves nothing behind', async () => {
  const booked = db().all('LeadPlot')[0]!;
  const Id = booked.LeadId!;
  expect(await send('partner', 'DeleteMyLead', { Id })).toBe('ERR_PERMISSION');
  expect(await send('superadmin', 'DeleteMyLead', { Id })).toEqual({ Id });
  const left = (['LeadPlot', 'LeadHistory', 'Finance', 'Insurance'] as TypeName[]).flatMap((type) =>
    db().where(type, { LeadId: Id } as object),
  );
  expect(left).toEqual([]);
  expect(db().get('Plot', booked.PlotId)).toMatchObject({ Status: 'Available' });
});
