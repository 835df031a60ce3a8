import { CRORE, LAKH, THOUSAND, writeAmount } from '@/utils/amounts';

import type { SalarySlip } from '../documents';

/** The blank after the sign never breaks a line. */
export const money = (amount: number | null | undefined) =>
  `₹\u00a0${writeAmount(amount, { fixed: 2, symbol: '' })}`;

const ONES =
  ' One Two Three Four Five Six Seven Eight Nine Ten Eleven Twelve Thirteen Fourteen Fifteen Sixteen Seventeen Eighteen Nineteen'.split(
    ' ',
  );
const TENS = 'Twenty Thirty Forty Fifty Sixty Seventy Eighty Ninety'.split(' ');
const UNITS = [
  [CRORE, 'Crore'],
  [LAKH, 'Lakh'],
  [THOUSAND, 'Thousand'],
  [100, 'Hundred'],
] as const;

function convert(whole: number): string {
  if (whole < 20) return ONES[whole] ?? '';
  const unit = UNITS.find(([size]) => whole >= size);
  const words = unit
    ? `${convert(Math.floor(whole / unit[0]))} ${unit[1]} ${convert(whole % unit[0])}`
    : `${TENS[Math.floor(whole / 10) - 2]} ${convert(whole % 10)}`;
  return words.trim();
}

/** Whole rupees in words; the paise are dropped. */
export function inWords(amount: number | null): string {
  const whole = Math.trunc(amount ?? 0);
  return `Rupees ${whole < 0 ? 'Minus ' : ''}${convert(Math.abs(whole)) || 'Zero'} Only`;
}

const earnings = { BasicSalary: 'Basic Salary', Hra: 'HRA', Others: 'Others', VariablePay: 'Variable Pay' };
const deductions = {
  Pf: 'PF',
  Esi: 'ESI',
  ProfessionalTax: 'Professional Tax',
  Tds: 'TDS',
  OtherDeduction: 'Other Deduction',
  Vpf: 'VPF',
  Lwf: 'LWF',
};

type Column = keyof typeof earnings | keyof typeof deductions;
export type Item = { label: string; amount: number | null };

/** Earnings beside deductions, each without its items of nothing. */
export function tableOf(slip: Partial<Pick<SalarySlip, Column>>): [Item | undefined, Item | undefined][] {
  const kept = (labels: Partial<Record<Column, string>>) =>
    Object.entries(labels)
      .map(([column, label]) => ({ label, amount: slip[column as Column] ?? 0 }))
      .filter(({ amount }) => amount > 0);
  const [left, right] = [kept(earnings), kept(deductions)];
  return Array.from({ length: Math.max(left.length, right.length) }, (_, at) => [left[at], right[at]]);
}
