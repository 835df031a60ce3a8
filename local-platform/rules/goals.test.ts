import { planningCustomer } from '../data/goals';
import { userOf } from '../data/users';
import { sumOf } from '../engine/amounts';
import { addMonths, today } from '../engine/clock';
import { db, sharePlatform, demand } from '../testing';
import { navOn } from './funds.navs';
import { adviceFor, planOf, replayOf } from './goals.baskets';

sharePlatform();

const goal = (Reason: string) => db().find('MfGoalPlan', { Reason })!;
const plan = (HorizonMonths: number, Mode = 'Sip') =>
  planOf({ HorizonMonths, Mode, Amount: 5003, ExpectedReturnPct: 12 });

function ask<Answer>(query: string, Input?: object, as = 'partner'): Promise<Answer> {
  return demand<Answer>(as, query, { Input });
}
const send = (field: string, Input: object, selection = 'Id', as?: string) =>
  ask<Record<string, string>>(
    `mutation ($Input: Map) { ${field}(Input: $Input) { ${selection} } }`,
    Input,
    as,
  );
const foliosOf = (Id: string, as?: string) =>
  ask<Record<string, string>[]>(
    `{ MfGoalCustomerFolios(GoalId: "${Id}") { FolioNo MfSchemeId Rta MfuSchemeId } }`,
    undefined,
    as,
  );

test.each([
  [12, '1Y', 1],
  [36, '3Y', 3],
  [60, '5Y', 4],
  [61, '5Y+', 4],
])('%i months rest on %s and allow %i baskets, which add up', (months, column, allowed) => {
  const { ReturnColumn, Baskets, Warning } = adviceFor(db(), plan(months));
  expect([ReturnColumn, Baskets.filter(({ Enabled }) => Enabled).length, !Warning]).toEqual([
    column,
    allowed,
    allowed === 4,
  ]);
  for (const { Allocations } of Baskets) {
    expect(sumOf(Allocations, ({ Amount }) => Amount)).toBe(5003);
    expect(Math.min(...Allocations.map(({ Amount }) => Amount))).toBeGreaterThanOrEqual(500);
  }
});

test('a replay buys at the NAV of its first day, and owns up to a young scheme', () => {
  const once = plan(60, 'Lumpsum');
  const basket = adviceFor(db(), once).Baskets[3]!;
  const { Legs, TotalInvested } = replayOf(once, basket);
  const { MfuScheme, Amount, Return5Y } = basket.Allocations[0]!;
  const units = Amount / navOn(MfuScheme, addMonths(today(), -60))!.nav;
  expect(Legs[0]!.FinalCorpus).toBeCloseTo(units * navOn(MfuScheme)!.nav, 1);
  expect(Legs[0]!.Xirr * 100).toBeCloseTo(Return5Y!, 1);
  expect([TotalInvested, Legs.map(({ Note }) => !!Note)]).toEqual([5003, [false, false, false, true]]);
});

test('goals, mappings and results are closed to whoever is not above their owner', async () => {
  const { Id, ContactId } = goal('Retirement');
  const tries = [
    foliosOf(Id, 'newpartner'),
    ask(`{ MfGoalFolioMaps(GoalId: "${Id}") { Count } }`, undefined, 'newpartner'),
    ask(`{ MfCustomerDnaResult(ContactId: "${ContactId}") { Score } }`, undefined, 'newpartner'),
    ask(`mutation { DeleteMfGoalPlan(Id: "${Id}") }`, undefined, 'newpartner'),
    send('UpdateMfGoalPlan', { Id, Title: 'Mine' }, 'Id', 'newpartner'),
    send('SaveMfGoalPlan', { ...plan(60), ContactId }, 'Id', 'newpartner'),
  ];
  expect((await Promise.allSettled(tries)).map(({ status }) => status)).not.toContain('fulfilled');
});

test("somebody else's PAN finds no folios; one's own customer's finds their user", async () => {
  const investor = db().find('MfUser', { UserId: userOf(db(), 'waiting').Id })!;
  const save = async (as: string) => {
    const { Id: ContactId } = await send(
      'CreateContact',
      { FullName: 'Latha', Mobile: '9123400001' },
      'Id',
      as,
    );
    return send(
      'SaveMfGoalPlan',
      { ...plan(60), ContactId, CustomerPan: investor.Pan, CustomerMobile: investor.Mobile },
      'Id CustomerUserId',
      as,
    );
  };
  const [own, foreign] = [await save('partner'), await save('newpartner')];
  expect([own.CustomerUserId, foreign.CustomerUserId]).toEqual([investor.UserId, null]);
  expect(await foliosOf(foreign.Id!, 'newpartner')).toEqual([]);
});

test('saving replaces the mappings, refuses a foreign folio, and deleting frees the folios', async () => {
  const [home, retirement] = [goal('Buy a Home'), goal('Retirement')];
  const taken = () => ask<string[]>(`{ MfGoalMappedFolios(GoalId: "${retirement.Id}") }`);
  const map = (folio: object) =>
    send('SaveMfGoalFolioMaps', { GoalId: home.Id, Mappings: [folio, {}] }, 'Count');
  const folios = await foliosOf(home.Id);
  const unmatched = folios.find(({ MfuSchemeId }) => !MfuSchemeId)!;
  await map(folios[0]!);
  expect(await map(unmatched)).toEqual({ Count: 2 });
  const foreign = db()
    .all('MfFolio')
    .find(({ MfUserId }) => MfUserId !== planningCustomer(db()).investor.Id)!;
  await expect(map(foreign)).rejects.toThrow('does not belong');
  expect(await taken()).toEqual([`${unmatched.FolioNo}|${unmatched.MfSchemeId}|${unmatched.Rta}`]);
  await ask(`mutation { DeleteMfGoalPlan(Id: "${home.Id}") }`);
  expect(await taken()).toEqual([]);
});
