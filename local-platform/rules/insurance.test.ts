import { userOf } from '../data/users';
import { ask, db, platform, send, sharePlatform } from '../testing';

sharePlatform();

const stored = (name: string) => platform.core.files.has(name);
const file = { name: 'scan.pdf', type: 'application/pdf', body: Buffer.from('%PDF') };

let made = 0;
const leadOf = (ProductType: string, Insurance: object) => ({
  ProductType,
  Status: 'Open',
  Contact: { FullName: 'Uma Rao', Mobile: `${9_811_100_000 + (made += 1)}` },
  Insurance,
});
const insert = async (lead: object, who: Parameters<typeof send>[0] = 'partner') =>
  (await send(who, 'InsertMyLead', lead)).Id;

test('a second lead for the same risk is refused; another risk is another lead', async () => {
  const fire = leadOf('Other Insurance', { OtherInsurance: { Type: 'Fire' } });
  const Id = await insert(fire);
  expect(await send('partner', 'InsertMyLead', { ...fire, Id })).toMatch(/^ERR_LEAD_ALREADY_EXISTS/);
  expect(await insert({ ...fire, Insurance: { OtherInsurance: { Type: 'Marine' } } })).not.toBe(Id);
});

test('support names any referrer, a partner none outside her branch; a zero birthday is filled', async () => {
  const support = db().find('User', { Role: 'Support' })!;
  const lead = { ...leadOf('Term Insurance', {}), ReferrerId: userOf(db(), 'newpartner').Id };
  expect(await send('partner', 'InsertMyLead', lead)).toBe('ERR_PERMISSION');
  const { ContactId } = db().get('Lead', await insert(lead, support))!;
  db().update('Contact', ContactId!, { DoB: '0001-01-01T00:00:00Z' });
  const DoB = '1990-05-17T00:00:00.000Z';
  await insert({ ProductType: 'Life Insurance', ContactId, Contact: { DoB } }, support);
  expect(db().get('Contact', ContactId)?.DoB).toBe(DoB);
});

test('a lead without its record gets one with the first change, from its own people only', async () => {
  const Id = await insert(leadOf('Term Insurance', { Type: 'Term Insurance' }));
  expect(await send('newpartner', 'UpdateMyTermInsurance', { Id, Smoking: true })).toBe('ERR_PERMISSION');
  expect(await send('partner', 'UpdateMyTermInsurance', { Id, Smoking: true }, 'Id Smoking')).toEqual({
    Id,
    Smoking: true,
  });
});

test.each(['ProductName', 'ApplicationNo', 'PolicyNum'])('a mapped application locks %s', async (name) => {
  const Id = await insert(leadOf('Life Insurance', { Life: { Premium: '' } }));
  const change = (key: string, value: string) => send(key, 'UpdateMyLifeInsurance', { Id, [name]: value });
  expect(await change('partner', 'first')).toEqual({ Id });
  db().insert('LifeLogin', { LifeId: Id });
  expect(await change('partner', 'second')).toMatch(/^ERR_APPLICATION_MAPPED/);
  expect(await send('partner', 'UpdateMyLifeInsurance', { Id, Purpose: 'Savings Plan' })).toEqual({ Id });
  await change('admin', 'third');
  expect({ ...db().get('Life', Id), ...db().find('LifePolicy', { LifeId: Id }) }).toHaveProperty(
    name,
    'third',
  );
});

test('one kind of paper neither replaces nor deletes the file of another', async () => {
  const Id = await insert(leadOf('Other Insurance', { OtherInsurance: { Type: 'Fire' } }));
  const paper = (verb: string, DocType: string, key = 'partner') =>
    ask(
      key,
      `mutation ($Id: Id, $DocType: String${verb === 'Upload' ? ', $File: Upload' : ''}) {
        ${verb}OtherInsDoc(Id: $Id, DocType: $DocType, FileName: "scan.pdf"${verb === 'Upload' ? ', File: $File' : ''}) { Id }
      }`,
      { Id, DocType, File: file },
    );
  expect(await paper('Upload', 'KycFile', 'newpartner')).toBe('ERR_PERMISSION');
  expect(await paper('Upload', 'KycFile')).toEqual({ Id });
  expect(await paper('Upload', 'Others')).toMatch(/^ERR_INVALID_FILE/);
  await paper('Delete', 'Others');
  expect(stored(`chat/other/${Id}/scan.pdf`)).toBe(true);
  await paper('Delete', 'KycFile');
  expect(stored(`chat/other/${Id}/scan.pdf`)).toBe(false);
});

test('a policy is recorded once, adds up, and is found by either Id by the people of its lead', async () => {
  const Id = await insert(leadOf('Motor Insurance', { Motor: { Type: 'Pvt Car', RegNo: 'TN01AA0001' } }));
  const policy = {
    Id,
    PolicyNum: 'P1',
    Insurer: 'Go Digit',
    OdPremium: '6,000',
    TpPremium: '4000.00',
    PolicyCopy: file,
  };
  const record = (more = {}, key = 'partner') => send(key, 'InsertMyMotorPolicy', { ...policy, ...more });
  expect(await record({}, 'newpartner')).toBe('ERR_PERMISSION');
  expect(await record({ PolicyNum: '' })).toMatch(/^ERR_REQ_POLICY_NUMBER/);
  expect(await record({ Insurer: '' })).toMatch(/^ERR_REQ_INSURER/);
  expect(await record({ OdPremium: '-6000' })).toMatch(/^ERR_INVALID_VALUE/);
  const own = (await record()).Id;
  expect(await record()).toMatch(/^ERR_POLICY_EXISTS/);

  const read = (key: string, by: string) =>
    ask(key, 'query ($Id: Id) { MyMotorPolicy(Id: $Id) { Premium RegNo } }', { Id: by });
  const found = { Premium: 11_800, RegNo: 'TN01AA0001' };
  expect(await Promise.all([read('partner', Id), read('bl', own), read('newpartner', Id)])).toEqual([
    found,
    found,
    null,
  ]);
  expect([Id, own].map((key) => stored(`lead/insurance/motor/${key}/PolicyCopy`))).toEqual([true, true]);
});
