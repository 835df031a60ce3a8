import { instalmentOf, repayment, scheduleOf } from '../formulas/loans';
import { fixed, rounded } from '../formulas/numbers';
import { countRow, numbersOf, type Figures, type Row } from '../frame/description';
import type { EmiReport } from '../report/htmlView';

type EmiInputs = Record<'loanAmt' | 'loanRate' | 'loanTenure' | 'timeType', string>;

/** A query's presets come before the amount that the screen was given. */
export function firstInputs(presets: URLSearchParams, amt?: number | string | null): EmiInputs {
  return {
    loanAmt: presets.get('loanAmt') || String(Number(amt) || 100_000),
    loanRate: presets.get('loanRate') || '10',
    loanTenure: presets.get('loanTenure') || '60',
    timeType: presets.get('timeType') || 'months',
  };
}

export const emiRows = (readOnly: boolean): Row<keyof EmiInputs>[] => [
  countRow('loanAmt', 'Your Loan Amount', [50_000, 5_000_000], {
    step: 500,
    cap: 999_999_999,
    maxLength: 9,
    ends: ['1L', '50L'],
  }),
  countRow('loanTenure', 'Loan Tenure(Month)', [12, 120], { maxLength: 3, ends: ['12', '120'], readOnly }),
  countRow('loanRate', 'Interest Rate(%)', [5, 30], {
    decimals: true,
    maxLength: 5,
    ends: ['5%', '30%'],
    readOnly,
  }),
];

/** Totals and schedule stand on the instalment as it is paid: rounded to the paisa. */
export function emiReportOf(inputs: EmiInputs): EmiReport {
  const { loanAmt, loanRate, loanTenure } = numbersOf(inputs);
  const { timeType } = inputs;
  const loan = {
    amount: loanAmt,
    rate: loanRate,
    months: timeType === 'years' ? loanTenure * 12 : loanTenure,
  };
  const paid = repayment(loan, rounded(instalmentOf(loan)));
  return { loanAmt, loanRate, loanTenure, timeType, ...paid, rows: scheduleOf(loan, paid.emi, 0) };
}

export const emiFigures = ({ loanAmt, emi, interest, total }: EmiReport): Figures => ({
  slices: [
    ['Principal Loan Amount', loanAmt],
    ['Total Interest', interest],
  ],
  centre: ['Loan EMI', fixed(emi)],
  results: [
    ['Total Interest', fixed(interest)],
    ['Total Payment', fixed(total)],
  ],
});
