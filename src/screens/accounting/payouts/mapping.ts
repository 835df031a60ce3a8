// Amounts are compared in whole paise: 1000.30 − 400.10 is a little less than 600.20 otherwise.
import { i18n } from '@/translations';
import { amountOf } from '@/utils/amounts';
import { joined } from '@/utils/string';

import type { Payout } from './documents';

type Amount = number | null | undefined;
type Debit = { Amount?: Amount; MappedAmount?: Amount; LedgerEntryType?: { Name: string | null } | null };

export const paise = (rupees: Amount) => Math.round((rupees ?? 0) * 100);
export const less = (whole: Amount, part: Amount) => (paise(whole) - paise(part)) / 100;

export const paysTds = (debit: Debit) => debit.LedgerEntryType?.Name === 'TDS Payment';
export const availableOf = (debit: Debit) => less(debit.Amount, debit.MappedAmount);

/** As much of a debit as the payout still owes of its TDS, or of its net amount. */
export function proposalFor(debit: Debit, payout: Partial<Payout>) {
  const due = paysTds(debit)
    ? less(payout.TdsAmount, payout.TdsPaidAmount)
    : less(payout.NetAmount, payout.PaidAmount);
  return Math.min(availableOf(debit), Math.max(0, due)).toFixed(2);
}

export function objectionTo(typed: string, debit: Debit) {
  const amount = paise(amountOf(typed));
  const available = availableOf(debit);
  if (amount <= 0) return i18n.t('Please enter a valid amount');
  if (amount <= paise(available)) return undefined;
  return `${i18n.t('Amount cannot exceed available amount')} (${available.toFixed(2)})`;
}

const standing = (title: string, status: string | null | undefined, paid: Amount, balance: Amount) =>
  [
    `${i18n.t(title)}:`,
    `  ${i18n.t('Status')}: ${i18n.t(status || 'Unpaid')}`,
    `  ${i18n.t('Paid')}: ${(paid ?? 0).toFixed(2)}`,
    `  ${i18n.t('Balance')}: ${(balance ?? 0).toFixed(2)}`,
  ].join('\n');

/** Without the payout as it stands now, it names no figures. */
export function mappedNotice(
  payout: Partial<Payout> | undefined,
  news = i18n.t('Payment mapped successfully!'),
) {
  const tds = payout?.TdsPaymentStatus;
  return joined(
    '\n\n',
    news,
    payout && standing('Net Payment', payout.PaymentStatus, payout.PaidAmount, payout.BalanceAmount),
    tds && tds !== 'N/A' && standing('TDS Payment', tds, payout.TdsPaidAmount, payout.TdsBalanceAmount),
  );
}
