import { writeAmount } from '@/utils/amounts';

/** Only an amount that is paid each month reads "/mo"; any other period stands beside the customer's name. */
export function instalmentOf(amount: number | null, periodicity: string | null): string {
  const isMonthly = /^(monthly)?$/i.test(periodicity?.trim() ?? '');
  return writeAmount(amount, { upTo: 3 }) + (isMonthly ? '/mo' : '');
}
