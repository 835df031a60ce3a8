import { ask, db, platform, send, sharePlatform } from '../testing';
import { priceOf, tariffs } from './motor.premium';

sharePlatform();

const yearsAgo = (years: number) => new Date(Date.now() - years * 366 * 86_400_000).toISOString();

let made = 0;
async function newLead(more: object = {}) {
  const Motor = {
    Type: 'Pvt Car',
    SubType: '1OD_1TP',
    RegNo: `TN09AB${1000 + (made += 1)}`,
    VehicleModelId: db().find('VehicleModel', { Model: 'Swift' })!.Id,
    RegistrationDate: yearsAgo(3),
    BusinessType: 'Rollover',
    PrevNcbPerc: 25,
    ...more,
  };
  const Contact = { FullName: 'Uma Nair', Mobile: '9811111111' };
  const Input = { ProductType: 'Motor Insurance', Contact, Insurance: { Motor } };
  return (await send('partner', 'InsertMyLead', Input)).Id;
}

const quote = (Id: string, Insurer: string, key = 'partner') =>
  ask<{ MotorQuotes: { Id: string; GrossPremium: number; CurrentNCB: number }[]; Resp: string[] }>(
    key,
    'query ($Input: Map) { MotorQuotes(Input: $Input) { MotorQuotes { Id GrossPremium CurrentNCB } Resp } }',
    { Input: { Id, Insurer, PolicyType: '1OD_1TP' } },
  );

test.each(
  Object.keys(tariffs).flatMap((name) =>
    ['1OD_1TP', '0OD_1TP', '1OD_0TP', '1OD_3TP'].map((type) => [name, type]),
  ),
)('the lines of %s for %s add up', (insurer, type) => {
  const sum = { Selection: true, Value: 20_000 };
  const Addons = {
    PartsDepreciation: true,
    RimProtection: true,
    PersonalAccident: true,
    Electrical: sum,
    BiFuel: sum,
    VoluntaryDeductible: 2500,
    IsAntiTheftDeviceFitted: true,
  };
  const motor = {
    Id: '',
    Type: 'Pvt Car',
    RegistrationDate: yearsAgo(2),
    BusinessType: 'ExpiredLess90',
    Addons,
  };
  const price = priceOf(motor, db().find('VehicleModel', { Model: 'Swift' }), type, tariffs[insurer]!);
  const lines = Object.entries(price.Addons as Record<string, { NetPremium: number }>).map(
    ([name, { NetPremium }]) => (/Deductible|AntiTheft|Discount/.test(name) ? -NetPremium : NetPremium),
  );
  const base = price.OwnDamage + price.ThirdPartyLiability + price.InspectionCharges - price.NCBDiscount;
  expect(lines.reduce((all, line) => all + line, base)).toBeCloseTo(price.NetPremium);
  expect(price.GrossPremium).toBeCloseTo(price.NetPremium * 1.18, 1);
});

test.each([
  [{}, 35],
  [{ PrevClaim: true }, 0],
  [{ BusinessType: 'ExpiredMore90' }, 0],
  [{ BusinessType: 'New' }, 0],
])('with %j the bonus is %s', async (more, bonus) => {
  const { MotorQuotes } = await quote(await newLead(more), 'Reliance');
  expect(MotorQuotes[0]?.CurrentNCB).toBe(bonus);
});

test('one insurer refuses an old lorry with both reasons, and a stranger gets no quote at all', async () => {
  const Id = await newLead({ Type: 'Commercial Vehicle', RegistrationDate: yearsAgo(12) });
  expect(await quote(Id, 'Go Digit')).toEqual({
    MotorQuotes: [],
    Resp: [expect.any(String), expect.any(String)],
  });
  expect(await quote(Id, 'Reliance', 'newpartner')).toBe('ERR_NO_RECORDS');
});

test('the proposal sells only a quote that was given, at its own price, and once', async () => {
  const Id = await newLead();
  const address = `${platform.url}web/LMS/Proposal/$Id=${Id}&Insurer=Go Digit&policyType=1OD_1TP&NetPremium=1`;
  const pay = async (action = '') =>
    (await fetch(address, { method: 'POST', body: new URLSearchParams({ action }) })).status;
  expect((await fetch(address)).status).toBe(404);
  expect((await fetch(`${platform.url}web/LMS/QProposal/$Id=${Id}`)).status).toBe(404);

  const [outdated] = (await quote(Id, 'Go Digit')).MotorQuotes;
  await send('partner', 'UpdateMyMotor', { Id, PrevClaim: true });
  expect(await pay(outdated?.Id)).toBe(404);

  const [given] = (await quote(Id, 'Go Digit')).MotorQuotes;
  expect(await pay(outdated?.Id)).toBe(404);
  expect(await pay(given?.Id)).toBe(200);
  const [again] = (await quote(Id, 'Go Digit')).MotorQuotes;
  expect(await pay(again?.Id)).toBe(409);
  expect(
    db()
      .where('MotorPolicy', { MotorId: Id })
      .map(({ Premium }) => Premium),
  ).toEqual([given?.GrossPremium]);
  expect(db().get('Lead', Id)?.Status).toBe('Policy Issued');
});

const UPLOAD =
  'mutation ($Id: Id, $DocType: String, $FileName: String, $File: Upload) { UploadMotorDoc(Id: $Id, DocType: $DocType, FileName: $FileName, File: $File) { Id } }';

test('papers are checked, and none replaces that of another kind', async () => {
  const Id = await newLead();
  const upload = (DocType: string, FileName: string, key = 'partner') =>
    ask(key, UPLOAD, {
      Id,
      DocType,
      FileName,
      File: { name: FileName, type: 'image/png', body: Buffer.from('x') },
    });
  for (const count of [1, 2, 3, 4, 5]) expect(await upload('RcCopyFront', `${count}.png`)).toEqual({ Id });
  const refused = [
    await upload('RcCopyFront', '6.png'),
    await upload('RcCopyBack', '1.png'),
    await upload('KycFile', 'page.html'),
    await upload('KycFile', '../1.png'),
    await upload('KycFile', 'pan.png', 'newpartner'),
  ];
  expect(refused).toEqual(refused.map(() => expect.stringMatching(/^ERR_/)));
  expect(await upload('RcCopyBack', '6.png')).toEqual({ Id });
  expect(db().get('Motor', Id)?.MotorDocs).toHaveLength(6);
  expect(platform.core.files.has(`chat/motor/${Id}/6.png`)).toBe(true);
});

test('a renewal neither replaces nor deletes a paper of the lead that it renews', async () => {
  const [ParentId, Id] = [await newLead(), await newLead()];
  db().update('Lead', Id, { ParentId });
  const paper = { DocType: 'PrevInsuranceCopy', FileName: 'policy.pdf' };
  const File = { name: paper.FileName, type: 'application/pdf', body: Buffer.from('x') };
  const remove = (from: string) =>
    ask(
      'partner',
      'mutation ($Id: Id, $DocType: String, $FileName: String) { DeleteMotorDoc(Id: $Id, DocType: $DocType, FileName: $FileName) { Id } }',
      { Id: from, ...paper },
    );
  const isStored = (name: string) => platform.core.files.has(`chat/motor/${ParentId}/${name}`);

  await ask('partner', UPLOAD, { Id: ParentId, ...paper, File });
  await ask('partner', UPLOAD, { Id, ...paper, File });
  expect(db().get('Motor', Id)?.MotorDocs).toMatchObject([{ FileName: 'policy (2).pdf' }]);
  db().update('Motor', Id, { MotorDocs: [paper] });
  expect(await remove(Id)).toEqual({ Id });
  expect([isStored('policy.pdf'), isStored('policy (2).pdf')]).toEqual([true, true]);
  await remove(ParentId);
  expect(isStored('policy.pdf')).toBe(false);
});
