import { amountOf } from '@/utils/amounts';

/** The share of an income that instalments may take. */
const SHARE = 0.7;

/** The largest loan that an income carries beside its present EMI, over 60 months at 1 % a month. None when it carries none. */
export function maxLoanOf(income: unknown, emi: unknown): number | undefined {
  const amount = ((amountOf(income) * SHARE - amountOf(emi)) * (1 - 1.01 ** -60)) / 0.01;
  return amount > 0 ? amount : undefined;
}

/** Fixed obligations as a share of the income: "20.00%". */
export function foirOf(income: unknown, emi: unknown): string {
  if (!amountOf(income)) return amountOf(emi) ? 'N/A' : '0.00%';
  return `${((amountOf(emi) / amountOf(income)) * 100).toFixed(2)}%`;
}
