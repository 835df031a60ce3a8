import { knownInvestors } from '../data/funds';
import { knownCans } from '../data/funds.cans';
import { sumOf } from '../engine/amounts';
import { addMonths, fiscalYearOf, today } from '../engine/clock';
import { readSheet } from '../engine/sheets';
import { db, demand, sharePlatform } from '../testing';
import { capitalGainsOf } from './funds.gains';
import { openFolio, post } from './funds.ledger';
import { navOn } from './funds.navs';
import { rupees } from './funds.reports';
import { projection } from './funds.research';

sharePlatform();

const investor = () => db().find('MfUser', { Pan: knownInvestors.full.Pan })!;
const scheme = (PrefName: string) => db().find('MfuScheme', { PrefName, SufName: 'Regular Plan Growth' })!;
const fetched = async (address: string) => Buffer.from(await (await fetch(address)).arrayBuffer());
const inPdf = (amount: number) => rupees(amount).slice(1);

function ask<Answer = Record<string, string>>(
  field: string,
  selection: string,
  Input: object,
  as = 'partner',
) {
  const operation = field === 'CreateCan' ? 'mutation' : 'query';
  const type = field === 'CapitalGains' ? 'CapitalGainsInput!' : 'Map';
  const query = `${operation} ($Input: ${type}) { ${field}(Input: $Input) ${selection} }`;
  return demand<Answer>(as, query, { Input });
}

describe('capital gains', () => {
  test.each([0, 1, 2, 3, 4])('%i years back, the rows add up to the summary', (back) => {
    const { rows, Summary } = capitalGainsOf(db(), investor(), fiscalYearOf(today()) - back, 0.3);
    expect(rows.length).toBeGreaterThan(0);
    expect(sumOf(rows, (row) => row.CapitalGain)).toBeCloseTo(Summary.TotalGains, 2);
    expect(sumOf(rows, (row) => row.TaxAmount)).toBeCloseTo(Summary.TotalTax, 2);
    expect(new Set(rows.map((row) => row.TxnId)).size).toBe(rows.length);
  });

  test('a sale takes the oldest units first, and only their gain above the exemption is taxed', () => {
    const holder = db().insert('MfUser', { FullName: 'Only Here' });
    const fund = scheme('Himagiri Mid Cap Opportunities Fund');
    const folio = openFolio(db(), holder, fund, '1');
    const [old, young] = [addMonths(today(), -90), addMonths(today(), -3)];
    post(db(), folio, { kind: 'P', day: old, units: 50_000 });
    post(db(), folio, { kind: 'P', day: young, units: 100 });
    post(db(), folio, { kind: 'R', units: 50_040 });
    post(db(), folio, { kind: 'TOCOB', units: 60 });
    const now = navOn(fund)!;
    const long = 50_000 * (now.nav - navOn(fund, old)!.nav);

    const { rows, Summary } = capitalGainsOf(db(), holder, fiscalYearOf(now.day), 0.3);
    expect(rows.map((row) => [row.CapitalGainType, row.TxnUnits])).toEqual([
      ['STCG', 40],
      ['LTCG', 50_000],
    ]);
    expect(Summary.EquitySTCG).toBeCloseTo(40 * (now.nav - navOn(fund, young)!.nav), 1);
    expect(Summary.EquityLTCGTax).toBeCloseTo((long - 125_000) * 0.125, 1);
  });

  test('the report is for those who may read the investor', async () => {
    const Input = { MfUserId: investor().Id, TaxSlabRate: 0.05, IncludeDetails: false };
    const selection = '{ PdfUrl Summary { TotalGains } Transactions { TxnId } }';
    type Report = { PdfUrl: string; Summary: { TotalGains: number }; Transactions: unknown[] };
    const { PdfUrl, Summary, Transactions } = await ask<Report>('CapitalGains', selection, Input);
    expect(Transactions).toEqual([]);
    expect(String(await fetched(PdfUrl))).toContain(inPdf(Summary.TotalGains));
    await expect(ask('CapitalGains', selection, Input, 'waiting')).rejects.toThrow('ERR_PERMISSION');
  });
});

test('a comparison tells what the amount has become', async () => {
  const fund = scheme('Himagiri Bluechip Fund');
  const StartDate = addMonths(today(), -24);
  const Input = { StartDate, EndDate: today(), InvestedAmt: 10_000, MfuSchemes: [{ Id: fund.Id }] };
  const value = (10_000 * navOn(fund)!.nav) / navOn(fund, StartDate)!.nav;
  expect(String(await fetched(await ask<string>('CompareFundsPdf', '', Input)))).toContain(inPdf(value));
  await expect(ask('CompareFundsPdf', '', { ...Input, InvestedAmt: -1 })).rejects.toThrow('above 0');
});

test('a fund tells what its ten largest sectors and holdings make together', async () => {
  const Input = { MfuSchemes: [{ Id: scheme('Himagiri Bluechip Fund').Id }] };
  const shares = 'MfSectors { AssetsPerc } MfHoldings { AssetsPerc } Top10AssetsPerc TotalAssetsPerc';
  type Shares = { AssetsPerc: number }[];
  type Info = Record<'MfSectors' | 'MfHoldings', Shares> &
    Record<'Top10AssetsPerc' | 'TotalAssetsPerc', number>;
  const [fund] = await ask<Info[]>('FundInfo', `{ ${shares} }`, Input);
  const ten = (rows: Shares) => sumOf(rows.slice(0, 10), ({ AssetsPerc }) => AssetsPerc);
  expect(fund!.Top10AssetsPerc).toBeCloseTo(ten(fund!.MfSectors));
  expect(fund!.TotalAssetsPerc).toBeCloseTo(ten(fund!.MfHoldings));
  expect(fund!.Top10AssetsPerc).not.toBeCloseTo(fund!.TotalAssetsPerc);
});

test("the export of a Sunday holds Friday's NAV", async () => {
  const fund = scheme('Himagiri Bluechip Fund');
  const Input = { Isin: fund.PriIsin, FromDate: '2025-06-08', ToDate: '2025-06-08', Units: 0 };
  const { ExcelUrl } = await ask('MfNavLookupExport', '{ ExcelUrl }', Input);
  const sheet = JSON.stringify(await readSheet(await fetched(ExcelUrl!)));
  expect(sheet).toContain('06/06/2025');
  expect(sheet).toContain(String(navOn(fund, '2025-06-06')!.nav));
});

test.each([
  [1000, 0, 10, 12, 120_000, 232_339],
  [0, 100_000, 2, 10, 100_000, 121_000],
  [500, 1000, 1, 0, 7000, 7000],
  [500, 1000, 0, 12, 1000, 1000],
])('%i a month and %i once, for %i years at %i per cent', (sip, lumpsum, years, rate, invested, value) => {
  expect(projection(sip, lumpsum, years, rate)).toEqual({ invested, value });
});

describe('CANs', () => {
  const status = (Can: string, as?: string) =>
    ask('CanStatus', '{ CANSTATUS BLOCKRESPS { BLOCKNAME } }', { Can }, as);

  test("a status is told to the investor's own people only", async () => {
    expect((await status(knownCans.pending)).BLOCKRESPS).toHaveLength(2);
    await expect(status(knownCans.pending, 'newpartner')).rejects.toThrow('ERR_UNKNOWN_CAN');
  });

  test('an import needs the right PAN, birthday and partner', async () => {
    const right = { Can: knownCans.toImport, Pan: knownInvestors.toImport.Pan };
    const tryWith = (other: object, as?: string) =>
      ask('CanDataInit', '{ RespMsg }', { ...right, ...other }, as);
    await expect(tryWith({ Pan: 'ABCDE1234F' })).rejects.toThrow('ERR_CAN_MISMATCH');
    await expect(tryWith({ DoB: '1986-08-15T00:00:00Z' })).rejects.toThrow('ERR_CAN_MISMATCH');
    await expect(tryWith({}, 'newpartner')).rejects.toThrow('ERR_OTHER_PARTNER');
    await expect(status(right.Can)).rejects.toThrow('ERR_UNKNOWN_CAN');
    await tryWith({ DoB: '1986-08-13T18:30:00Z' });
    expect((await status(right.Can)).CANSTATUS).toBe('Approved');
  });

  test('a new CAN is pending, and a PAN gets only one', async () => {
    const Holder = [{ HolderName: 'Nila Raman', PanPekrnNo: 'nlapr1234k' }];
    const Input = { HoldingType: 'SI', InvCategory: 'I', TaxStatus: 'RI', Holder };
    await expect(ask('CreateCan', '{ Id }', { ...Input, TaxStatus: 'RM' })).rejects.toThrow('tax status');
    await expect(ask('CreateCan', '{ Id }', { ...Input, HoldingType: 'JO' })).rejects.toThrow('Each holder');
    const { CanId } = await ask('CreateCan', '{ CanId }', Input);
    expect(CanId).toHaveLength(10);
    expect((await status(CanId!)).CANSTATUS).toBe('Pending');
    await expect(ask('CreateCan', '{ Id }', Input)).rejects.toThrow('ERR_CAN_EXISTS');
  });
});
