import { healthLead } from '../data/health';
import { ask, db, send, sharePlatform } from '../testing';

sharePlatform();

const plan = { Insurer: 'Star', Product: 'Assure', ProductName: 'Assure' };
const membersOf = (Id: string) => db().get('Health', Id)!.Members!;

const update = (Input: object, flag = '') =>
  ask('partner', `mutation ($Input: Map) { UpdateMyHealth(Input: $Input, Flag: "${flag}") { Id } }`, {
    Input,
  });

type Quote = {
  NetPremium: number;
  GrossPremium: number;
  Error: string;
  TermPremiums: { Term: number; NetPremium: number }[];
  Members: { PerMemberPremium: number }[];
  PaymentLink: { PaymentUrl: string } | null;
};
const finalQuote = (Id: string) =>
  ask<Quote>(
    'partner',
    `query ($Input: Map) { HealthQuote(Input: $Input) {
      NetPremium GrossPremium Error TermPremiums { Term NetPremium } Members { PerMemberPremium } PaymentLink { PaymentUrl }
    } }`,
    { Input: { Id, ...plan } },
  );

it.each([
  ['query', 'HealthQuotes', 'Count'],
  ['query', 'HealthQuote', 'Id'],
  ['query', 'SearchCkyc', 'CkycID'],
  ['query', 'MyHealthStarMedicalAnswers', 'Count'],
  ['mutation', 'InsertStarHealthAnswers', 'QuestionId'],
  ['mutation', 'UpdateMyHealth', 'Id'],
])("keeps a stranger from the %s %s of another's lead", async (kind, root, field) => {
  const Id = healthLead(db(), 'proposed');
  const Input = { Id, ContactId: db().get('Lead', Id)!.ContactId, ...plan };
  const query = `${kind} ($Input: Map) { ${root}(Input: $Input) { ${field} } }`;
  expect(await ask('newpartner', query, { Input })).toBe('ERR_NO_RECORDS');
});

it('prices each member, and takes no payment for half a proposal', async () => {
  const Id = healthLead(db(), 'family');
  await update({ Id, Term: 2 });
  const { NetPremium, GrossPremium, Members, TermPremiums, ...rest } = await finalQuote(Id);
  expect(Members.reduce((sum, member) => sum + member.PerMemberPremium, 0)).toBe(NetPremium);
  expect(TermPremiums).toContainEqual({ Term: 2, NetPremium });
  expect(GrossPremium).toBeCloseTo(NetPremium * 1.18);
  expect(rest).toEqual({ Error: 'Proposer details are incomplete', PaymentLink: null });
});

it('merges members by their identifier, and quotes nothing for nobody', async () => {
  const Id = healthLead(db(), 'quoted');
  for (const member of membersOf(Id)) await update({ Id, Members: [{ Id: member.Id, Insure: false }] });
  expect(membersOf(Id).map(({ Relation }) => Relation)).toEqual(['You', 'Spouse']);
  expect(
    await ask('partner', 'query ($Input: Map) { HealthQuotes(Input: $Input) { Count Resp } }', {
      Input: { Id, ...plan },
    }),
  ).toEqual({
    Count: 0,
    Resp: ['Nobody has been chosen to be insured'],
  });
});

it('stores nothing of members whose BMI it refuses', async () => {
  const Id = healthLead(db(), 'single');
  const Members = [{ ...membersOf(Id)[0], HeightFeet: 5, HeightInch: 0, Weight: 120 }];
  expect(await update({ Id, Members }, 'ValidateBMI')).toMatch(/^ERR_BMI_FAILURE/);
  expect(membersOf(Id)[0]?.Weight).toBeFalsy();
});

it('is paid once, and only for the proposal that was quoted', async () => {
  const Id = healthLead(db(), 'proposed');
  const pay = async ({ PaymentLink }: Quote) => {
    const body = new URLSearchParams({ action: 'pay' });
    return (await fetch(`${PaymentLink?.PaymentUrl}?isApp=true`, { method: 'POST', body })).status;
  };
  const cheap = await finalQuote(Id);
  await update({ Id, CoverAmount: 5_000_000 });
  const dear = await finalQuote(Id);
  expect([await pay(cheap), await pay(dear), await pay(dear)]).toEqual([409, 200, 409]);
  expect(db().where('HealthPolicy', { HealthId: Id })).toMatchObject([{ Premium: dear.GrossPremium }]);
  expect(db().get('Lead', Id)?.Status).toBe('Policy Issued');

  await update({ Id, Members: membersOf(Id).slice(0, 1) }, 'DeleteAnswers');
  expect([membersOf(Id).length, db().where('HealthMedicalAnswer', { LeadId: Id })]).toEqual([1, []]);
});

it("prints no policy from the quote of another's lead", async () => {
  const { Id: HealthQuoteId } = db().all('HealthQuote')[0]!;
  const lead = { ProductType: 'Health Insurance', Contact: { FullName: 'Uma Rao', Mobile: '9811122233' } };
  const { Id } = await send('newpartner', 'InsertMyLead', {
    ...lead,
    Insurance: { Health: { Members: [] } },
  });
  const policy = { Id, PolicyNum: 'P1', Insurer: 'Go Digit' };
  expect(await send('newpartner', 'InsertMyHealthPolicy', { ...policy, HealthQuoteId })).toMatch(/^ERR_/);
  expect(await send('newpartner', 'InsertMyHealthPolicy', policy)).toHaveProperty('Id');
});
