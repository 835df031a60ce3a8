import { userOf } from './data/users';
import { ask, db, idOf, platform, send, sharePlatform } from './testing';

sharePlatform({ fresh: true });

const newLead = { ProductType: 'Loan', Contact: { FullName: 'Uma Rao', Mobile: '9876501234' } };
const ownLead = () => send('partner', 'InsertMyLead', newLead);
const foreignLead = () => db().find('Lead', { ReferrerId: idOf('bl'), OwnerId: idOf('bl') })!;
const plot = (Status: string) => db().find('Plot', { Status })!;

describe('through a lead of her own, a partner', () => {
  test('reads no other lead', async () => {
    const Input = {
      Id: (await ownLead()).Id,
      Insurance: { Motor: { MotorPolicy: { LeadId: foreignLead().Id } } },
    };
    const selection = 'Insurance { Motor { MotorPolicy { Lead { Id } } } }';
    expect(await send('partner', 'UpdateMyLead', Input, selection)).toMatchObject({
      Insurance: { Motor: { MotorPolicy: { Lead: { Id: Input.Id } } } },
    });
  });

  test.each([
    ['writes no history', () => ({ LeadHistorys: [{ Action: 'Update' }] }), 'ERR_PERMISSION'],
    [
      'rewrites no history',
      (LeadId: string) => ({
        LeadHistorys: [{ Id: db().find('LeadHistory', { LeadId })!.Id, Action: 'None' }],
      }),
      'ERR_PERMISSION',
    ],
    ['books no taken plot', () => ({ LeadPlots: [{ PlotId: plot('Booked').Id }] }), 'ERR_PLOT_NOT_AVAILABLE'],
    [
      'marks no loan as paid',
      () => ({ Finance: { Loan: { Disbursement: { PaymentDone: true } } } }),
      'ERR_PERMISSION',
    ],
    [
      "names nobody else's report",
      () => ({
        Finance: { Loan: { CreditReportId: db().insert('CreditReport', { OwnerId: idOf('bl') }).Id } },
      }),
      'ERR_PERMISSION',
    ],
  ])('%s', async (_name, parts, refusal) => {
    const { Id } = await ownLead();
    expect(await send('partner', 'UpdateMyLead', { Id, ...parts(Id) })).toContain(refusal);
  });
});

test('a relation is empty for whoever may not see its record, in filters too', async () => {
  const { Id } = await ownLead();
  const { ContactId } = db().update('Lead', Id, { ContactId: foreignLead().ContactId });
  const query =
    'query ($Filters: Filters) { MyLeads(Filters: $Filters) { Count Leads { Contact { Leads { Id } } } } }';
  const found = (condition: string) => ask('partner', query, { Filters: { Conditions: [condition] } });
  expect(db().where('Lead', { ContactId }).length).toBeGreaterThan(1);
  expect(await found(`Id,=,${Id}`)).toEqual({ Count: 1, Leads: [{ Contact: { Leads: [{ Id }] } }] });
  expect(await found(`Contact.Leads.Id,=,${foreignLead().Id}`)).toMatchObject({ Count: 0 });
});

test('whoever is given a follow-up reads its lead and customer, and changes neither', async () => {
  const { Id: LeadId } = await ownLead();
  await send('tl', 'InsertMyFollowup', {
    LeadId,
    OwnerId: idOf('tc'),
    Type: db().all('FollowupType')[0]?.Name,
  });
  const query =
    'query ($Filters: Filters) { MyFollowups(Filters: $Filters) { Followups { Lead { Id } Contact { FullName } } } }';
  expect(await ask('tc', query, { Filters: { Conditions: [`LeadId,=,${LeadId}`] } })).toEqual({
    Followups: [{ Lead: { Id: LeadId }, Contact: { FullName: 'Uma Rao' } }],
  });
  expect(await send('tc', 'UpdateMyLead', { Id: LeadId, Description: 'Mine' })).toBe('ERR_PERMISSION');
});

test.each(['waiting', 'consumer'])('the customer "%s" starts no lead as disbursed', async (key) => {
  expect(await send(key, 'InsertMyLead', { ...newLead, Status: 'Disbursed' })).toBe('ERR_PERMISSION');
  const lead = await send(key, 'InsertMyLead', newLead, 'Id Status');
  expect(lead).toMatchObject({ Status: 'Open' });
  // Another income may leave his own application no chance, or give it one again.
  for (const Status of ['Declined', 'Open'])
    expect(await send(key, 'UpdateMyLead', { ...lead, Status }, 'Status')).toEqual({ Status });
  expect(await send(key, 'UpdateMyLead', { ...lead, Status: 'Approved' })).toBe('ERR_PERMISSION');
});

test('a lead that is entered for a referrer has an owner', async () => {
  const Input = { ...newLead, ReferrerId: idOf('partner') };
  expect(await send('tl', 'InsertMyLead', Input, 'OwnerId ReferrerId')).toEqual({
    OwnerId: idOf('tl'),
    ReferrerId: idOf('partner'),
  });
  expect(await send('tl', 'InsertMyLead', Input)).toContain('ERR_LEAD_ALREADY_EXISTS');
});

test.each([
  ['waiting', 'partner', 'newpartner'],
  ['newpartner', 'bl', 'partner'],
  ['partner', 'bl', 'newpartner'],
])('%s gets the number of %s, and by no road that of %s', async (key, known, stranger) => {
  const users = JSON.stringify(await ask(key, '{ Users { Users { Mobile Email } } }'));
  const partners = JSON.stringify(await ask(key, '{ Partners { Partners { User { Mobile Email } } } }'));
  const { Mobile, Email } = userOf(db(), stranger);
  for (const answer of [users, partners]) {
    expect(answer).toContain(userOf(db(), known).Mobile);
    expect(answer).not.toContain(Mobile);
    expect(answer).not.toContain(Email);
  }
});

test.each(['tl', 'tc'])('%s can be the one who takes a follow-up, and no customer can', async (key) => {
  const { Hierarchys } = await ask<{ Hierarchys: { UserId: string; User: { Role: string } }[] }>(
    key,
    '{ MyDescendants { Hierarchys { UserId User { Role } } } }',
  );
  expect(Hierarchys.map(({ UserId }) => UserId)).toContain(idOf(key));
  expect(Hierarchys.map(({ User }) => User.Role)).not.toContain('User');
});

test('a blocked user neither works on nor refreshes', async () => {
  const token = platform.core.sessions.issue(userOf(db(), 'partner'));
  const refresh = async () =>
    (await fetch(`${platform.url}refresh`, { headers: { authorization: `Bearer ${token}` } })).status;
  expect(await refresh()).toBe(200);
  db().update('User', idOf('partner'), { Status: 'Blocked' });
  expect(await refresh()).toBe(401);
  expect(platform.core.enter(token)).toBeUndefined();
});

test("the limit on password attempts holds whatever the name's case", async () => {
  const statuses = [];
  for (const UserName of ['asha', 'Asha', 'aSha', 'asHa', 'ashA', 'ASHA']) {
    const body = JSON.stringify({ UserName, Password: 'wrong' });
    statuses.push((await fetch(`${platform.url}login`, { method: 'POST', body })).status);
  }
  expect(statuses).toEqual([200, 200, 200, 200, 200, 429]);
});

test.each([
  ['text/html', 'attachment'],
  ['image/svg+xml', 'attachment'],
  ['image/png, text/html', 'attachment'],
  ['image/png', null],
])('an upload of type %s has the disposition %s', async (type, disposition) => {
  const { files } = platform.core;
  const file = { type, body: Buffer.from('<script></script>') };
  files.put('chat/paper', file);
  for (const place of ['store/chat/paper', files.linkTo(file)])
    expect((await fetch(platform.url + place)).headers.get('content-disposition')).toBe(disposition);
});

test('a new contact belongs to the caller, once', async () => {
  const Input = { FullName: ' Uma Rao ', Mobile: '9876501234', OwnerId: idOf('bl') };
  expect(await send('partner', 'CreateContact', Input, 'FullName OwnerId')).toEqual({
    FullName: 'Uma Rao',
    OwnerId: idOf('partner'),
  });
  expect(await send('partner', 'CreateContact', Input)).toContain('already exists');
  expect(await send('bl', 'CreateContact', Input)).toHaveProperty('Id');
  expect(await send('bl', 'CreateContact', { ...Input, Mobile: '12345' })).toContain('ERR_INVALID_MOBILE');
});

test("the tree is read level by level, and only inside the caller's branch", async () => {
  const query = `query ($ParentId: Id!, $Filters: Filters) {
    MyDirectDescendants(ParentId: $ParentId, Filters: $Filters) { Count Hierarchys { UserId DescendantCount } }
  }`;
  const top = db().insert('User', { Role: 'BL', ReferrerId: idOf('tl') });
  const [partner, , leader] = ['POS', 'User', 'SBL'].map((Role) =>
    db().insert('User', { Role, ReferrerId: top.Id }),
  );
  for (const Role of ['POS', 'User']) db().insert('User', { Role, ReferrerId: leader?.Id });
  const Args = { ExcludeRole: 'User', SortByRole: true, IncludeSelfCount: true };
  const variables = { ParentId: top.Id, Filters: { Args, Pagination: { Skip: 0, Count: 2 } } };
  expect(await ask('tl', query, variables)).toEqual({
    Count: 2,
    Hierarchys: [
      { UserId: top.Id, DescendantCount: 3 },
      { UserId: leader?.Id, DescendantCount: 1 },
      { UserId: partner?.Id, DescendantCount: 0 },
    ],
  });
  expect(await ask('bl', query, variables)).toBe('ERR_PERMISSION');
  expect(await ask('bl', `{ MyDescendant(Id: "${top.Id}") { UserId } }`)).toBe('ERR_PERMISSION');
});
