import { userOf } from '../data/users';
import { demand, platform, sharePlatform } from '../testing';
import { sumOf } from './earnings';

sharePlatform();

type Rows = { Amount: number }[];
const user = (key: string) => userOf(platform.core.db, key);

const ask = <Answer>(key: string, selection: string, Filters?: object) =>
  demand<Answer>(key, `query ${Filters ? '($Filters: Filters)' : ''} { ${selection} }`, { Filters });

test.each(['MfLedger', 'LifeLedger'] as const)(
  'each balance of a %s is the one before plus the amount',
  (type) => {
    const entries = platform.core.db.where(type, { UserId: user('partner').Id });
    expect(entries.length).toBeGreaterThan(type === 'MfLedger' ? 200 : 40);
    entries.forEach(({ Balance }, index) => expect(Balance).toBe(sumOf(entries.slice(0, index + 1))));
  },
);

test('the folios that a credit’s first ten characters find add up to it', async () => {
  const { AccDate, Amount } = platform.core.db
    .where('MfLedger', { UserId: user('partner').Id })
    .findLast((entry) => entry.Amount! > 0)!;
  const { MyMfPayouts } = await ask<{ MyMfPayouts: Rows }>(
    'partner',
    'MyMfPayouts(Filters: $Filters) { MyMfPayouts { Amount } }',
    { Conditions: [`AccDate,=,${AccDate!.slice(0, 10)}`], Pagination: { Skip: 0, Count: 100 } },
  );
  expect([MyMfPayouts.length, sumOf(MyMfPayouts)]).toEqual([70, Amount]);
});

test.each([
  ['MyMfDashboard', 9],
  ['MyLifeDashboard', 3],
])('both breakdowns of %s equal the month’s credit', async (field, houses) => {
  const { RecentLedger, AmcBreakdown, ClientBreakdown } = await ask<Record<string, Rows>>(
    'partner',
    `${field} { RecentLedger { Amount } AmcBreakdown { Amount } ClientBreakdown { Amount } }`,
  );
  const credit = RecentLedger!.at(-1)!.Amount;
  expect([sumOf(AmcBreakdown!), sumOf(ClientBreakdown!)]).toEqual([credit, credit]);
  expect(AmcBreakdown!.length).toBeGreaterThanOrEqual(houses);
  expect(ClientBreakdown!.length).toBeGreaterThanOrEqual(12);
});

test.each(['MyMfLedgers', 'MyMfPayouts', 'MyLifeLedgers', 'MyLifeUserCommissions', 'MyTdsFormsPos'])(
  '%s shows managers and administrators nothing of the people below them',
  async (field) => {
    for (const key of ['sm', 'admin']) expect(await ask(key, `${field} { Count }`)).toEqual({ Count: 0 });
  },
);

test('a certificate is a PDF for its owner and nothing for her manager', async () => {
  const { Id } = platform.core.db.find('TdsForm', { UserId: user('partner').Id })!;
  const selection = `TdsFormDownloadUrl(Id: "${Id}")`;
  expect(await ask('bl', selection)).toBe('');
  expect(await (await fetch(await ask<string>('partner', selection))).text()).toMatch(/^%PDF/);
});

test.each(['market/store/apps/details', 'web/authentication/login'])(
  '%s shows the referrer, escaped',
  async (path) => {
    const text = await (await fetch(`${platform.url}${path}?referrer=%3Cb%3Easha`)).text();
    expect(text).toMatch(/&(lt|#60);b&(gt|#62);asha/);
  },
);
