import { spellNumber, writeNumber } from '@/utils/amounts';

import type { SalarySlip } from './documents';

/** The blank after the sign never breaks a line. */
export const money = (amount: number | null | undefined) => `₹\u00a0${writeNumber(amount, { fixed: 2 })}`;

/** Whole rupees in words; the paise are dropped. */
export function inWords(amount: number | null): string {
  const whole = Math.trunc(amount ?? 0);
  return `Rupees ${whole < 0 ? 'Minus ' : ''}${spellNumber(Math.abs(whole)) || 'Zero'} Only`;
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
