import { knownInvestors } from '../data/funds';
import { userOf } from '../data/users';
import { sumOf } from '../engine/amounts';
import { addDays, addMonths, momentOf, today, weekdayOf } from '../engine/clock';
import { readSheet } from '../engine/sheets';
import { demand, platform, sharePlatform } from '../testing';
import { lineOf, matchLots, openFolio, post, transactionsOf, unitsHeld, xirr } from './funds.ledger';
import { curveOf, navOn, navsOf } from './funds.navs';

sharePlatform();

const user = (key: string) => userOf(platform.core.db, key);
const investor = () => platform.core.db.find('MfUser', { Pan: knownInvestors.full.Pan })!;

type Figures = Record<'CurValue' | 'NetInv' | 'Profit' | 'CumUnits' | 'CurNav' | 'Xirr', number>;
interface Portfolio {
  Count: number;
  PdfUrl: string;
  ExcelUrl: string;
  Total: Figures | null;
  MfTransactions: (Figures & { MfUser: { Id: string } })[];
}
const figures = 'CurValue NetInv Profit CumUnits CurNav Xirr';
const portfolio = `Count PdfUrl ExcelUrl Total { ${figures} } MfTransactions { ${figures} MfUser { Id } }`;
const lines = (key: string, Input: object) =>
  demand<Portfolio>(key, `query ($Input: Map) { MyMfFolio(Input: $Input) { ${portfolio} } }`, { Input });
const aum = async (key: string, Input: object) => {
  const query = `query ($Input: Map) { MyMfAum(Input: $Input) { MyMfTxnsOutput { ${portfolio} } } }`;
  return (await demand<{ MyMfTxnsOutput: Portfolio } | null>(key, query, { Input }))?.MyMfTxnsOutput;
};
const count = async (key: string, field: string, Conditions: string[] = []) => {
  const query = `query ($Filters: Filters) { ${field}(Filters: $Filters) { Count } }`;
  return (await demand<{ Count: number }>(key, query, { Filters: { Conditions } })).Count;
};

test.each([
  [
    'a tenth in a year',
    [
      ['2023-01-01', -100],
      ['2024-01-01', 110],
    ],
    10,
  ],
  [
    'half lost in two years',
    [
      ['2021-01-01', -100],
      ['2023-01-01', 25],
    ],
    -50,
  ],
  [
    'two payments',
    [
      ['2021-01-01', -100],
      ['2022-01-01', -100],
      ['2023-01-01', 231],
    ],
    10,
  ],
  [
    'under a month',
    [
      ['2023-01-01', -100],
      ['2023-01-10', 101],
    ],
    null,
  ],
] as const)('XIRR: %s', (_name, flows, rate) => {
  expect(xirr(flows)).toBe(rate);
});

test('a sale uses up the oldest units first, and a rejection moves none', () => {
  const { db } = platform.core;
  const scheme = db.find('MfuScheme', { PrefName: 'Banyan Liquid Fund' })!;
  const ago = (months: number) => addMonths(today(), -months);
  const folio = openFolio(db, db.insert('MfUser', { FullName: 'Test' }), scheme, '1');
  const first = post(db, folio, { kind: 'P', day: ago(24), units: 10 });
  const second = post(db, folio, { kind: 'P', day: ago(12), units: 10 });
  post(db, folio, { kind: 'PREJ', day: ago(8), amount: 5000 });
  const sale = post(db, folio, { kind: 'R', day: ago(6), units: 14 });

  const { matches } = matchLots(transactionsOf(db, folio));
  expect(matches.map(({ bought, units }) => [bought, units])).toEqual([
    [first, 10],
    [second, 4],
  ]);
  expect(sumOf(matches, ({ proceeds }) => proceeds)).toBeCloseTo(sale.TxnAmount!);
  expect([ago(30), ago(7), today()].map((day) => unitsHeld(db, folio, day))).toEqual([0, 20, 6]);
  const value = 6 * navOn(scheme)!.nav;
  expect(lineOf(db, folio, today(), 'live')!.Profit).toBeCloseTo(value - 0.6 * second.TxnAmount!, 1);
  const gained = value + sale.TxnAmount! - first.TxnAmount! - second.TxnAmount!;
  expect(lineOf(db, folio, today(), 'pl')!.Profit).toBeCloseTo(gained, 1);
});

test('lines add up to their investor, and investors to the dashboard', async () => {
  const all = (await aum('partner', { SearchType: 'dash', Search: 'Referrer', LiveFoliosOnly: true }))!;
  const board = await demand<Record<string, number>>(
    'partner',
    '{ MyMfAdminDashboard { TotalAum AmountInvested InvestorCount EquityAum DebtAum HybridAum CashAum } }',
  );
  expect([all.Count, board.InvestorCount]).toEqual([120, 120]);
  expect(sumOf(all.MfTransactions, (row) => row.CurValue)).toBeCloseTo(board.TotalAum!);
  expect(sumOf(all.MfTransactions, (row) => row.NetInv)).toBeCloseTo(board.AmountInvested!);
  expect(sumOf(['Equity', 'Debt', 'Hybrid', 'Cash'], (name) => board[`${name}Aum`])).toBeCloseTo(
    board.TotalAum!,
  );

  const Input = { SearchType: 'user', Search: investor().Id };
  const live = await lines('partner', { ...Input, Type: 'liveFolios' });
  const row = all.MfTransactions.find(({ MfUser }) => MfUser.Id === investor().Id)!;
  expect(sumOf(live.MfTransactions, (line) => line.CurValue)).toBeCloseTo(row.CurValue);
  for (const line of live.MfTransactions) expect(line.CumUnits * line.CurNav).toBeCloseTo(line.CurValue, 1);
  expect(live.MfTransactions.some((line) => line.Profit < 0)).toBe(true);
  const whole = await lines('partner', { ...Input, LiveFoliosOnly: false });
  expect(whole.MfTransactions.filter((line) => !line.CumUnits)).toHaveLength(whole.Count - live.Count);
  expect(whole.Count).toBeGreaterThan(live.Count);
});

test.each([3, 90])('a tile of %i days counts what its list shows', async (days) => {
  const within = (column: string) => [
    `${column},>=,${addDays(today(), -days)}T00:00:00+05:30`,
    `${column},<,${addDays(today(), 1)}T00:00:00+05:30`,
  ];
  const txns = (...base: string[]) => count('partner', 'MyMfTransactions', [...base, ...within('TradDt')]);
  const plans = (...conditions: string[]) => count('partner', 'MfSipRegs', conditions);
  const lists = {
    PurchaseCount: await txns('TxnType.TxnDesc,=,Purchase'),
    RedemptionCount: await txns('TxnType.TxnDesc,anyof,Redeem,Redemption'),
    SipTxnCount: await txns('TxnType.TxnDesc,contains,SIP'),
    TransferInCount: await txns('TxnTypeId,=,TICOB'),
    TransferOutCount: await txns('TxnTypeId,=,TOCOB'),
    RejectionCount: await txns('TxnType.TxnDesc,contains,rej'),
    NewSipCount: await plans('Status,!=,Bank Rejection', 'Status,!=,Terminated', ...within('StartDate')),
    ClosedSipCount: await plans(...within('CeaseDate'), 'or', ...within('EndDate')),
  };
  const query = `{ MyMfAdminDashboard(Days: ${days}) { TxnSummary { ${Object.keys(lists).join(' ')} } } }`;
  expect(await demand('partner', query)).toEqual({ TxnSummary: lists });
  expect(Object.values(lists)).not.toContain(0);
});

test('a customer reads her family and nobody else, whatever she asks', async () => {
  const { db } = platform.core;
  const { Id, MfCanId } = investor();
  const { FolioNo, MfSchemeId } = db.find('MfFolio', { MfUserId: Id })!;
  const partner = user('partner').Id;
  for (const [SearchType, Search] of [
    ['user', Id],
    ['family', Id],
    ['folio', FolioNo],
    ['dash', 'Referrer'],
  ]) {
    const Input = { SearchType, Search, UserId: partner, GenPdf: true };
    expect(await lines('waiting', Input)).toMatchObject({ Count: 0, Total: null, PdfUrl: null });
    expect((await lines('tl', { ...Input, GenPdf: false })).Count).toBeGreaterThan(0);
  }
  expect((await aum('waiting', { SearchType: 'referrals', Search: partner }))!.Count).toBe(3);
  expect(await count('waiting', 'MfUsers')).toBe(3);
  for (const [field, condition] of [
    ['MyMfFolios', `MfUserId,=,${Id}`],
    ['MyMfTransactions', `MfUserId,=,${Id}`],
    ['MfSipRegs', `MfFolio.MfUserId,=,${Id}`],
    ['MyMfBanks', `MfCanId,=,${MfCanId}`],
    ['MyPayeezzs', `MfCanId,=,${MfCanId}`],
  ] as const) {
    expect(await count('waiting', field, [condition])).toBe(0);
    expect(await count('partner', field, [condition])).toBeGreaterThan(0);
  }
  const txns = 'query ($Input: Map) { MyMfFolioTxns(Input: $Input) { MyMfTxnsOutput { Count } } }';
  expect(await demand('waiting', txns, { Input: { FolioNo, MfSchemeId } })).toEqual({
    MyMfTxnsOutput: { Count: 0 },
  });
  expect(await aum('newpartner', { SearchType: 'dash', Search: 'UserOrReferrer' })).toBeUndefined();
});

test.each([
  [null, ['user']],
  [{}, ['referrals', 'family', 'user']],
  [{ Hierarchy: 'Users' }, ['referrals', 'family', 'user', 'folio']],
])('with the arguments %j the search offers %j', async (Args, types) => {
  const query = 'query ($Filters: Filters) { MfSearchUserFolio(Filters: $Filters) { MfUsers { Type } } }';
  const Filters = { Args, Conditions: ['Label,ilike,asha%nat%'] };
  const { MfUsers } = await demand<{ MfUsers: { Type: string }[] }>('partner', query, { Filters });
  expect([...new Set(MfUsers.map(({ Type }) => Type))]).toEqual(types);
});

test('reports hold the figures of their answer', async () => {
  const Input = { SearchType: 'user', Search: investor().Id, GenPdf: true, GenExcel: true };
  const { PdfUrl, ExcelUrl, Total, Count } = await lines('partner', Input);
  expect(PdfUrl).toMatch(/\/Portfolio_Valuation_Aarav_Venkatesh_[\d-]+\.pdf$/);
  expect(await (await fetch(PdfUrl)).text()).toContain(Total!.CurValue.toLocaleString('en-IN'));
  const { rows } = (await readSheet(Buffer.from(await (await fetch(ExcelUrl)).arrayBuffer())))!;
  expect(rows).toHaveLength(Count + 1);
  expect(Number(rows.at(-1)!['Current value'])).toBe(Total!.CurValue);
});

test('asked dates get the NAV of their Indian day, or of the Friday before', async () => {
  const scheme = platform.core.db.find('MfuScheme', { PrefName: 'Peepal Small Cap Fund' })!;
  const navs = navsOf(curveOf(scheme));
  const friday = navs.findLast(({ day }, at) => weekdayOf(day) === 5 && at < navs.length - 5)!;
  const [sunday, monday] = [addDays(friday.day, 2), navs[navs.indexOf(friday) + 1]!];
  const Dates = [monday.day, sunday, addDays(today(), 1), addMonths(today(), -30)].map((day) =>
    momentOf(day),
  );
  const query = 'query ($In: MfNavInput!) { MfNav(MfNavInput: $In) { Navs } }';
  expect(await demand('user', query, { In: { Isin: scheme.PriIsin, Dates } })).toEqual({
    Navs: [friday.nav, monday.nav],
  });
  expect(await demand('user', query, { In: { Isin: 'none', Dates } })).toEqual({ Navs: [] });
});
