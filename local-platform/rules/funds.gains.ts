import { sumOf } from '../engine/amounts';
import { addMonths, daysBetween, fiscalYearOf, today } from '../engine/clock';
import type { PdfBlock } from '../engine/pdf';
import { refuse } from '../engine/refusal';
import type { Api } from '../engine/rules';
import type { Db } from '../engine/store';
import { asInput } from '../engine/values';
import { foliosOf, matchLots, schemeOf, tradeDayOf, transactionsOf } from './funds.ledger';
import type { Folio, Match } from './funds.ledger';
import { round, stampOf } from './funds.navs';
import { reportAddress, rupees, writtenDay } from './funds.reports';
import { investorFor, type Investor } from './funds.rights';

/** Capital gains by the rules of the 2024 budget, whatever the year. Losses are set off within their own head only. */

/** By head: what a report calls it, its rate (the investor's slab without one), and what is free of tax. */
const heads = {
  EquitySTCG: { title: 'Equity, short-term', rate: 0.2 },
  EquityLTCG: { title: 'Equity, long-term', rate: 0.125, exempt: 125_000 },
  HybridSTCG: { title: 'Hybrid, short-term' },
  HybridLTCG: { title: 'Hybrid, long-term', rate: 0.125 },
  DebtSTCG: { title: 'Debt' },
  IntlSTCG: { title: 'International and gold, short-term' },
  IntlLTCG: { title: 'International and gold, long-term', rate: 0.125 },
} satisfies Record<string, Rule>;
type Rule = { title: string; rate?: number; exempt?: number };
type Head = keyof typeof heads;

/** By asset class: its category, and after how many months a holding is long-term. Any other is debt, and never is. */
const categories: Record<string, [string, number] | undefined> = {
  Equity: ['Equity', 12],
  Hybrid: ['Hybrid', 24],
  Gold: ['Intl', 24],
};

const TDS = { rate: 0.1, above: 5000 };

function salesOf(db: Db, folio: Folio, year: number) {
  const { MfuCatId, MfSchemeId, PlanName } = schemeOf(db, folio);
  const [FundCategory, months] = categories[db.get('MfuCat', MfuCatId)?.Slug ?? ''] ?? ['Debt'];
  const isLong = ({ bought, sold }: Match) =>
    months !== undefined && tradeDayOf(sold) > addMonths(tradeDayOf(bought), months);
  // Units that only move to another distributor are not sold.
  const matches = matchLots(transactionsOf(db, folio)).matches.filter(
    ({ sold }) => sold.TxnTypeId !== 'TOCOB' && fiscalYearOf(tradeDayOf(sold)) === year,
  );
  return matches.flatMap((first) => {
    const { sold, bought } = first;
    const IsLongTerm = isLong(first);
    const parts = matches.filter((match) => match.sold === sold && isLong(match) === IsLongTerm);
    if (parts[0] !== first) return [];
    const CapitalGainType = IsLongTerm ? 'LTCG' : 'STCG';
    const TxnAmount = round(sumOf(parts, ({ proceeds }) => proceeds));
    const PurchaseAmount = round(sumOf(parts, ({ cost }) => cost));
    return {
      TxnId: `${sold.TxnId}-${CapitalGainType}`,
      FolioNo: folio.FolioNo,
      TradDt: stampOf(tradeDayOf(sold)),
      TxnAmount,
      TxnUnits: round(
        sumOf(parts, ({ units }) => units),
        3,
      ),
      HoldingPeriod: daysBetween(tradeDayOf(bought), tradeDayOf(sold)),
      IsLongTerm,
      CapitalGain: round(TxnAmount - PurchaseAmount),
      CapitalGainType,
      PurchaseDate: stampOf(tradeDayOf(bought)),
      PurchaseAmount,
      FundCategory,
      MfSchemeId,
      MfuCatId,
      PlanName,
    };
  });
}

/** Shares an amount among the gains above 0, to the paisa: what rounding leaves over goes on to the next. */
function spread(amount: number, gains: number[]): number[] {
  const all = sumOf(gains, (gain) => Math.max(gain, 0));
  let [seen, given] = [0, 0];
  return gains.map((gain) => {
    if (gain <= 0) return 0;
    seen += gain;
    const part = round((amount * seen) / all - given);
    given += part;
    return part;
  });
}

export function capitalGainsOf(db: Db, investor: Investor, year: number, slab: number) {
  const folios = foliosOf(db, [investor]);
  const sales = folios.flatMap((folio) => salesOf(db, folio, year));
  const taxed = (Object.entries(heads) as [Head, Rule][]).map(
    ([head, { title, rate = slab, exempt = 0 }]) => {
      const own = sales.filter((sale) => sale.FundCategory + sale.CapitalGainType === head);
      const gains = own.map((sale) => sale.CapitalGain);
      const gain = round(sumOf(gains, Number));
      const taxable = round(Math.max(gain - exempt, 0));
      const tax = round(taxable * rate);
      const [taxables, taxes] = [spread(taxable, gains), spread(tax, gains)];
      const TaxRate = round(rate * 100);
      const rows = own.map((sale, at) => ({
        ...sale,
        TaxRate,
        TaxableGain: taxables[at],
        TaxAmount: taxes[at],
      }));
      return { head, title, gain, taxable, TaxRate, tax, rows };
    },
  );
  const dividends = folios
    .flatMap((folio) => transactionsOf(db, folio))
    .filter((txn) => ['DP', 'DR'].includes(txn.TxnTypeId ?? '') && fiscalYearOf(tradeDayOf(txn)) === year);
  const DividendIncome = round(sumOf(dividends, (txn) => txn.TxnAmount));
  const byHead = taxed.flatMap(({ head, gain, taxable, tax }) => [
    [head, gain],
    [`${head}Taxable`, taxable],
    [`${head}Tax`, tax],
  ]);
  return {
    taxed,
    rows: taxed.flatMap(({ rows }) => rows).toSorted((a, b) => b.TradDt.localeCompare(a.TradDt)),
    Summary: {
      ...(Object.fromEntries(byHead) as Record<Head | `${Head}Taxable` | `${Head}Tax`, number>),
      FiscalYearStart: stampOf(`${year}-04-01`),
      FiscalYearEnd: stampOf(`${year + 1}-03-31`),
      DividendIncome,
      DividendTDS: DividendIncome > TDS.above ? round(DividendIncome * TDS.rate) : 0,
      TaxSlabRate: slab,
      TotalGains: round(sumOf(taxed, ({ gain }) => gain)),
      TotalTax: round(sumOf(taxed, ({ tax }) => tax)),
    },
  };
}

type Gains = ReturnType<typeof capitalGainsOf>;

const summaryBlocks = ({ taxed, Summary }: Gains): PdfBlock[] => [
  {
    head: ['Head', 'Gain', 'Taxable', 'Rate', 'Tax'],
    rows: taxed.map((of) => [
      of.title,
      rupees(of.gain),
      rupees(of.taxable),
      `${of.TaxRate}%`,
      rupees(of.tax),
    ]),
    total: ['Total', rupees(Summary.TotalGains), '', '', rupees(Summary.TotalTax)],
  },
  { facts: { 'Dividend income': rupees(Summary.DividendIncome), 'TDS on it': rupees(Summary.DividendTDS) } },
];

const detailBlocks = ({ rows }: Gains): PdfBlock[] => [
  { heading: 'Redemptions' },
  {
    head: ['Scheme', 'Folio', 'Bought', 'Sold', 'Units', 'Cost', 'Proceeds', 'Term', 'Gain', 'Tax'],
    rows: rows.map((row) => [
      row.PlanName,
      row.FolioNo,
      writtenDay(row.PurchaseDate),
      writtenDay(row.TradDt),
      row.TxnUnits,
      rupees(row.PurchaseAmount),
      rupees(row.TxnAmount),
      row.CapitalGainType,
      rupees(row.CapitalGain),
      rupees(row.TaxAmount),
    ]),
  },
];

export function serveGains({ db, files, query }: Api) {
  query('CapitalGains', ({ Input }, call) => {
    const { FiscalYear, IncludeDetails, TaxSlabRate, MfUserId } = asInput(Input);
    const investor = investorFor(db, MfUserId, call) ?? refuse('ERR_PERMISSION');
    const [year, slab] = [Number(FiscalYear ?? fiscalYearOf(today())), Number(TaxSlabRate ?? 0.3)];
    if (year < 1990 || year > 2100) refuse('ERR_INVALID_INPUT', 'There is no such fiscal year');
    if (slab < 0 || slab > 1) refuse('ERR_INVALID_INPUT', 'The slab rate must lie between 0 and 1');

    const gains = capitalGainsOf(db, investor, year, slab);
    const title = `Capital Gains FY ${year}-${String(year + 1).slice(2)}`;
    const blocks = [
      { facts: { Investor: investor.FullName, PAN: investor.Pan, 'Slab rate': `${round(slab * 100)}%` } },
      ...summaryBlocks(gains),
      ...(IncludeDetails && gains.rows.length ? detailBlocks(gains) : []),
      'Redemptions are matched to purchases first in, first out. For information only.',
    ];
    return {
      Summary: gains.Summary,
      PdfUrl: reportAddress(files, files.pdf(title, blocks, { wide: true }), `${title}.pdf`),
      MfUser: investor,
      Transactions: IncludeDetails ? gains.rows : [],
      Count: gains.rows.length,
    };
  });
}
