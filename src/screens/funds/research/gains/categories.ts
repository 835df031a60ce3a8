import { palette } from '@/theme/palette';

import type { GainsSummary } from '../documents';

export type Choice = { label: string; value: number };

export const percentOf = (rate: number) => `${(rate * 100).toFixed(0)}%`;

export const DEFAULT_SLAB = 0.3;
export const slabs = [0.05, 0.1, 0.15, 0.2, 0.25, DEFAULT_SLAB].map((value): Choice => ({
  value,
  label: percentOf(value) + (value === DEFAULT_SLAB ? ' (Default)' : ''),
}));

/** The year in which the running fiscal year began. */
export const fiscalYearOf = (day: Date) => day.getFullYear() - Number(day.getMonth() < 3);

export const yearText = (year: number) => `FY ${year}-${String(year + 1).slice(2)}`;

export const fiscalYears = (today: Date): Choice[] =>
  [0, 1, 2, 3, 4]
    .map((back) => fiscalYearOf(today) - back)
    .map((value) => ({ value, label: yearText(value) }));

/** A `rate` fills its place in the label. */
type Line = { label: string; amount: number | null | undefined; kind?: 'tax' | 'relief'; rate?: string };
export type Category = { title: string; accent: string; groups: Line[][]; footnote?: string };

const TDS_ABOVE = 5000;
const tax = (rate: string, amount: Line['amount'], label = 'Tax @ {{rate}}'): Line => ({
  label,
  amount,
  rate,
  kind: 'tax',
});

/** The cards of a report. `asked` is the slab rate for a server that doesn't name the one it applied. */
export function categoriesOf(summary: Partial<GainsSummary>, asked: number): Category[] {
  const slab = percentOf(summary.TaxSlabRate ?? asked);
  const byTwoYears = (head: 'Hybrid' | 'Intl'): Line[][] => [
    [{ label: 'Short-term (≤24 m)', amount: summary[`${head}STCG`] }, tax(slab, summary[`${head}STCGTax`])],
    [{ label: 'Long-term (>24 m)', amount: summary[`${head}LTCG`] }, tax('12.5%', summary[`${head}LTCGTax`])],
  ];
  const exemption = Math.max((summary.EquityLTCG ?? 0) - (summary.EquityLTCGTaxable ?? 0), 0);
  const dividends = summary.DividendIncome ?? 0;

  const categories: Category[] = [
    {
      title: 'Equity Funds (≥65% equity)',
      accent: '#3498db',
      groups: [
        [{ label: 'Short-term (≤12 m)', amount: summary.EquitySTCG }, tax('20%', summary.EquitySTCGTax)],
        [
          { label: 'Long-term (>12 m)', amount: summary.EquityLTCG },
          { label: 'Exemption (₹1.25L)', amount: exemption, kind: 'relief' },
          { label: 'Taxable LTCG', amount: summary.EquityLTCGTaxable },
          tax('12.5%', summary.EquityLTCGTax),
        ],
      ],
    },
    { title: 'Hybrid Funds (35-65% equity)', accent: '#9b59b6', groups: byTwoYears('Hybrid') },
    {
      title: 'Debt Funds (post Apr-2023)',
      accent: '#e67e22',
      groups: [
        [
          { label: 'Total gains (slab-rated)', amount: summary.DebtSTCG },
          tax(slab, summary.DebtSTCGTax, 'Tax @ {{rate}} slab'),
        ],
      ],
    },
    { title: 'International / Gold Funds', accent: '#16a085', groups: byTwoYears('Intl') },
  ];
  if (dividends <= 0) return categories;
  const lines: Line[] = [
    { label: 'Total dividend received', amount: dividends, kind: 'relief' },
    {
      label: dividends > TDS_ABOVE ? 'TDS @ 10%' : 'TDS @ 10% (n/a)',
      amount: summary.DividendTDS,
      kind: 'tax',
    },
  ];
  const footnote = 'Dividend is added to income and taxed at slab rate';
  return [
    ...categories,
    { title: 'Dividend Income (IDCW)', accent: palette.amber700, groups: [lines], footnote },
  ];
}
