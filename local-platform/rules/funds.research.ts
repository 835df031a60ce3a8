import { sumOf } from '../engine/amounts';
import { addMonths, dayOf, daysBetween, today } from '../engine/clock';
import type { PdfBlock } from '../engine/pdf';
import { invalid } from '../engine/refusal';
import type { Api } from '../engine/rules';
import { writeSheets } from '../engine/sheets';
import type { Db } from '../engine/store';
import { asInput, asList, asText } from '../engine/values';
import { percentOf, xirr } from './funds.ledger';
import { curveOf, dividendsOf, navOn, navsOf, round, type Scheme } from './funds.navs';
import { reportAddress, reportFiles, rupees, writtenDay } from './funds.reports';
import { factsOf, schemeByIsin, sectorsOf } from './funds.schemes';

/** The reports of the research tools. They are about schemes, and hold nothing of any investor. */

const MOST_SCHEMES = 50;
const percent = (value: number | null | undefined) =>
  typeof value === 'number' ? `${value.toFixed(2)}%` : '-';
const positive = (value: unknown) =>
  Number(value) > 0 && Number.isFinite(Number(value)) ? Number(value) : 0;

function schemesOf(db: Db, asked: unknown): Scheme[] {
  const list = asList(asked);
  if (!list.length || list.length > MOST_SCHEMES)
    invalid(`Please choose fewer schemes, but at least one (${MOST_SCHEMES})`);
  return list.map(
    (entry) => db.get('MfuScheme', asInput(entry).Id) ?? invalid('One of the schemes is unknown'),
  );
}

function windowOf(start: unknown, end: unknown): [string, string] {
  const [from, to] = [dayOf(start), dayOf(end)];
  return from && to && from <= to ? [from, to] : invalid('The dates are not in order');
}

/** An amount put in on one day and taken out on another. A younger scheme is bought at its launch. */
function backtest(scheme: Scheme, from: string, to: string, amount: number) {
  const bought = navOn(scheme, from) ?? navOn(scheme, curveOf(scheme).launch);
  const sold = navOn(scheme, to);
  if (!bought || !sold) return undefined;
  const value = round((amount * sold.nav) / bought.nav);
  const flows = [
    [bought.day, -amount],
    [sold.day, value],
  ] as const;
  return { bought, sold, value, absolute: percentOf(value - amount, amount), yearly: xirr(flows) };
}

/** Each scheme's NAVs as 100 on its first day in the window. */
function growthChart(schemes: Scheme[], from: string, to: string): PdfBlock {
  const last = to < today() ? to : today();
  const span = daysBetween(from, last) || 1;
  const lines = schemes.map((scheme) => {
    const navs = navsOf(curveOf(scheme), from, last);
    const base = navOn(scheme, from)?.nav ?? navs[0]?.nav ?? 1;
    const points = navs.map(({ day, nav }) => [daysBetween(from, day) / span, (100 * nav) / base] as const);
    return { name: scheme.PlanName ?? '', points };
  });
  return { lines, from: writtenDay(from), to: writtenDay(last) };
}

const trailing = { '1 month': 1, '6 months': 6, '1 year': 12, '3 years': 36, '5 years': 60 };

function factSheet(scheme: Scheme, newPage: boolean): PdfBlock[] {
  const [detail, facts, latest] = [scheme.FundDetail, factsOf(scheme), navOn(scheme)];
  const returns = Object.values(trailing).map((months) => {
    const from = addMonths(today(), -months);
    const result = navOn(scheme, from) && backtest(scheme, from, today(), 100_000);
    return percent(months < 12 ? result?.absolute : result?.yearly);
  });
  return [
    { heading: scheme.PlanName ?? '', newPage },
    {
      facts: {
        ISIN: scheme.PriIsin,
        Category: detail?.Category,
        NAV: `${rupees(latest?.nav)} on ${writtenDay(latest?.day)}`,
        Launched: writtenDay(detail?.AllotmentDate),
        Benchmark: facts.benchmark.name,
        Risk: detail?.RiskometerOnDate,
        'Expense ratio': detail?.AnnualExpense,
        'Exit load': detail?.ExitLoad,
        Managers: detail?.FundManagers?.map((manager) => manager.Name).join(', '),
      },
    },
    { head: ['Returns (yearly from 1 year)', ...Object.keys(trailing)], rows: [['Scheme', ...returns]] },
    growthChart([scheme], addMonths(today(), -36), today()),
    {
      head: ['Largest holdings', 'Sector', 'Share'],
      rows: facts.holdings
        .slice(0, 10)
        .map(({ IsinDetail, AssetsPerc }) => [
          IsinDetail?.InstrumentName,
          IsinDetail?.Industry,
          percent(AssetsPerc),
        ]),
    },
    {
      head: ['Sector', 'Share'],
      rows: sectorsOf(facts).map(({ IsinDetail, AssetsPerc }) => [IsinDetail?.Industry, percent(AssetsPerc)]),
    },
  ];
}

/** Instalments are paid at the start of each month; `rate` is per cent a year. */
export function projection(sip: number, lumpsum: number, years: number, rate: number) {
  const [monthly, months] = [rate / 1200, years * 12];
  const instalments = monthly ? (((1 + monthly) ** months - 1) / monthly) * (1 + monthly) : months;
  return {
    invested: sip * months + lumpsum,
    value: Math.round(sip * instalments + lumpsum * (1 + rate / 100) ** years),
  };
}

export function serveResearch({ db, files, query }: Api) {
  const pdfAddress = (title: string, blocks: PdfBlock[]) =>
    reportAddress(files, files.pdf(title, blocks), `${title}.pdf`);

  query('CompareFundsPdf', ({ Input }) => {
    const { StartDate, EndDate, InvestedAmt, MfuSchemes } = asInput(Input);
    const [from, to] = windowOf(StartDate, EndDate);
    const amount = positive(InvestedAmt) || invalid('The amount must be above 0');
    const schemes = schemesOf(db, MfuSchemes);
    const rows = schemes.map((scheme) => {
      const result = backtest(scheme, from, to, amount);
      if (!result) return [scheme.PlanName, 'Not launched'];
      const { bought, sold, value, absolute, yearly } = result;
      const figures = [bought.nav, sold.nav, rupees(value), percent(absolute), percent(yearly)];
      return [scheme.PlanName, writtenDay(bought.day), ...figures];
    });
    return pdfAddress('Fund Comparison', [
      { facts: { From: writtenDay(from), To: writtenDay(to), 'Invested in each fund': rupees(amount) } },
      { head: ['Scheme', 'Bought', 'Buy NAV', 'End NAV', 'Maturity Value', 'Absolute', 'XIRR'], rows },
      { heading: 'Growth of 100' },
      growthChart(schemes, from, to),
    ]);
  });

  query('MfNavLookupExport', ({ Input }) => {
    const { Isin, FromDate, ToDate, Units } = asInput(Input);
    const scheme = schemeByIsin(db, Isin) ?? invalid('No scheme has this ISIN');
    const [from, to] = windowOf(FromDate, ToDate);
    const units = positive(Units);
    // A single day without trade has the NAV before it.
    const navs = from === to ? [navOn(scheme, from) ?? []].flat() : navsOf(curveOf(scheme), from, to);
    const paid = new Map(dividendsOf(scheme, from, to).map(({ day, perUnit }) => [day, perUnit]));
    return reportFiles(files, { GenPdf: true, GenExcel: true }, () => ({
      title: 'NAV Lookup',
      name: `NAV ${scheme.PriIsin} ${from === to ? from : `${from} to ${to}`}`,
      facts: {
        Scheme: scheme.PlanName,
        ISIN: asText(Isin),
        From: writtenDay(from),
        To: writtenDay(to),
        ...(units && { Units: units }),
      },
      head: ['Date', 'NAV', 'Dividend per unit', ...(units ? ['Value'] : [])],
      rows: navs.map(({ day, nav }) => [
        writtenDay(day),
        nav,
        paid.get(day),
        ...(units ? [round(units * nav)] : []),
      ]),
    }));
  });

  query('MfFundPortfolioSheet', ({ Input }) => {
    const schemes = schemesOf(db, asInput(Input).MfuSchemes);
    const sheets = schemes.flatMap((scheme, at) => factSheet(scheme, at > 0));
    return {
      FundName: schemes.map(({ PrefName }) => PrefName).join(', '),
      PdfPath: pdfAddress('Fund Factsheets', sheets),
    };
  });

  query('MfCustomPortfolio', async ({ Input }) => {
    const { ClientName, Years, IntPerc, IncFactSheets, Funds } = asInput(Input);
    const client = asText(ClientName).trim() || invalid("The client's name is missing");
    if (![Years, IntPerc].every((value) => /^\d\d?$/.test(asText(value))))
      invalid('Period and return must lie between 0 and 99');
    const [years, rate] = [Number(Years), Number(IntPerc)];
    const schemes = schemesOf(db, Funds);
    const plans = asList(Funds).map(
      (fund) => [positive(asInput(fund).Sip), positive(asInput(fund).Lumpsum)] as const,
    );
    const figuresAfter = (time: number) =>
      plans.map(([sip, lumpsum]) => {
        const { invested, value } = projection(sip, lumpsum, time, rate);
        return [sip, lumpsum, invested, value];
      });
    const sums = (rows: number[][]) => [0, 1, 2, 3].map((at) => sumOf(rows, (row) => row[at]));

    const figures = figuresAfter(years);
    const head = ['Scheme', 'Monthly SIP', 'Lumpsum', 'Invested', 'Projected value'];
    const rows = figures.map((row, at) => [schemes[at]?.PlanName, ...row]);
    const total = ['Total', ...sums(figures)];
    const byYear = Array.from({ length: years }, (_, at) => [
      `Year ${at + 1}`,
      ...sums(figuresAfter(at + 1)).slice(2),
    ]);
    const sheets =
      IncFactSheets === true ? [...new Set(schemes)].flatMap((scheme) => factSheet(scheme, true)) : [];
    const spreadsheet = await writeSheets({ name: 'Model Portfolio', head, rows: [...rows, total] });
    return {
      Count: schemes.length,
      PdfUrl: pdfAddress('Model Portfolio', [
        { facts: { 'Prepared for': client, 'Period in years': years, 'Assumed return': `${rate}% a year` } },
        { heading: 'Allocation, in rupees' },
        { head, rows, total },
        ...(years ? [{ heading: 'Year by year' }, { head: ['After', ...head.slice(3)], rows: byYear }] : []),
        'The return is assumed, not promised. Mutual funds are subject to market risks.',
        ...sheets,
      ]),
      ExcelUrl: reportAddress(files, spreadsheet, 'Model Portfolio.xlsx'),
    };
  });
}
