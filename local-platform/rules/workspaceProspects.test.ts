import { readSheet, writeSheets } from '../engine/sheets';
import { ask, db, idOf, platform, sharePlatform } from '../testing';

sharePlatform();

function run(key: string, query: string, variables: Record<string, unknown>) {
  return ask<Record<string, unknown>>(key, query, variables);
}
const send = (key: string, field: string, Input: object) =>
  run(key, `mutation ($Input: Map) { ${field}(Input: $Input) { Id } }`, { Input });
const upload = (body: Buffer) =>
  run(
    'partner',
    'mutation ($File: Upload) { ImportContacts(File: $File) { Success CreatedCount DuplicateCount FailedCount Errors { Row } } }',
    { File: { name: 'contacts.xlsx', type: '', body } },
  );

test('the filled template becomes contacts, and each row is counted once', async () => {
  const address = `${platform.url}store/static/mobileimages/screens/templates/contact_import_template.xlsx`;
  const { head } = (await readSheet(Buffer.from(await (await fetch(address)).arrayBuffer())))!;
  const rows = [
    // A spreadsheet program saves digits as numbers.
    ['Kavya Menon', 9_840_077_001, 'kavya@example.in', 600_020, 85_000],
    ['Kavya again', '+91 98400-77001'],
    ['Short', '12345'],
    ['', '9840077002'],
  ];
  expect(await upload((await writeSheets({ name: 'Contacts', head, rows })).body)).toEqual({
    Success: true,
    CreatedCount: 1,
    DuplicateCount: 1,
    FailedCount: 2,
    Errors: [{ Row: 3 }, { Row: 4 }, { Row: 5 }],
  });
  expect(db().find('Contact', { Mobile: '9840077001' })).toMatchObject({
    OwnerId: idOf('partner'),
    Pincode: 600_020,
    MonthlyIncome: 85_000,
  });
});

test('any other file is refused', async () => {
  const other = await writeSheets({ name: 'Prices', head: ['Item', 'Price'], rows: [['Tea', 12]] });
  for (const body of [other.body, Buffer.from('Full Name,Mobile')])
    expect(await upload(body)).toMatchObject({ Success: false, CreatedCount: 0 });
});

test('an edit takes no number that a new contact would be refused, and hands nobody to a stranger', async () => {
  await send('partner', 'CreateContact', { FullName: 'Lata', Mobile: '9840077005' });
  const { Id } = await send('partner', 'CreateContact', { FullName: 'Mala', Mobile: '9840077006' });
  const edit = (values: object) => send('partner', 'UpdateMyContact', { Id, ...values });
  expect(await edit({ Mobile: '9840077005' })).toMatch('already exists');
  expect(await edit({ Mobile: '1234567890' })).toMatch('ERR_INVALID_MOBILE');
  expect(await edit({ OwnerId: idOf('placeholder') })).toMatch('ERR_PERMISSION');
  for (const Mobile of ['9840077006', '9840077007']) expect(await edit({ Mobile })).toEqual({ Id });
});

test('a follow-up needs no lead, but a contact that the caller sees; its executive reads the name', async () => {
  const { Id: ContactId } = await send('bl', 'CreateContact', { FullName: 'Uma', Mobile: '9840077010' });
  const Input = { ContactId, Type: 'Lumora Review' };
  expect(await send('partner', 'InsertMyFollowup', Input)).toMatch('ERR_PERMISSION');
  expect(await send('partner', 'InsertMyFollowup', { Type: 'Call' })).toMatch('ERR_PERMISSION');
  const { Id } = await send('bl', 'InsertMyFollowup', { ...Input, OwnerId: idOf('partner') });

  const none = '00000000-0000-0000-0000-000000000000';
  const list = (...Conditions: string[]) =>
    run(
      'partner',
      'query ($F: Filters) { MyFollowups(Filters: $F) { Followups { Contact { FullName } } } }',
      {
        F: { Conditions: [`Id,=,${Id as string}`, ...Conditions] },
      },
    );
  expect(await list(`ContactId,!=,${none}`, `LeadId,=,${none}`)).toEqual({
    Followups: [{ Contact: { FullName: 'Uma' } }],
  });
  expect(await list(`UserId,!=,${none}`)).toEqual({ Followups: [] });
});

test('a contact with follow-ups of its own outlives its last lead', async () => {
  const OwnerId = idOf('partner');
  const ContactId = db().insert('Contact', { FullName: 'Ravi', OwnerId }).Id;
  const lead = db().insert('Lead', { ContactId, OwnerId, ReferrerId: OwnerId });
  await send('partner', 'InsertMyFollowup', { ContactId, Type: 'Call' });
  await send('superadmin', 'DeleteMyLead', { Id: lead.Id });
  expect(db().get('Lead', lead.Id)).toBeUndefined();
  expect(db().get('Contact', ContactId)).toBeDefined();
});
