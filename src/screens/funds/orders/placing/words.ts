import dayjs from 'dayjs';

import { i18n } from '@/translations';
import { writeAmount } from '@/utils/amounts';
import type { PlacedOrder } from '@/utils/placedOrders';
import { joined } from '@/utils/string';

type Leg = {
  FundName?: string | null;
  Scheme?: string | null;
  SchemeName?: string | null;
  /** Where a switch goes. */
  InScheme?: string | null;
  Amount?: number;
  TxnVolume?: number;
  TxnVolumeType?: string;
  /** The day of the month, for what repeats. */
  InstalmentDate?: string;
};
export type Order = { TxnType: string; MfCanId?: string; [legs: string]: unknown };

const legsIn = (order: Order) => (order[order.TxnType] ?? []) as Leg[];

/** What is remembered of an order that was placed. */
export const describe = (order: Order) => ({
  order: legsIn(order)
    .map(({ SchemeName }) => SchemeName)
    .join(', '),
  amount: legsIn(order).reduce((sum, { Amount }) => sum + (Number(Amount) || 0), 0),
  kind: order.TxnType,
  parts: legsIn(order).map((leg) =>
    joined(
      ' ',
      order.TxnType,
      order.MfCanId,
      leg.FundName,
      leg.Scheme,
      leg.InScheme,
      leg.Amount ?? leg.TxnVolume,
      leg.TxnVolumeType,
      leg.InstalmentDate,
    ),
  ),
});

/** By their parts: one of the two holds all of the other. Baskets that only share a fund are two orders. */
export function isSameOrder(one: PlacedOrder['parts'], other: PlacedOrder['parts']): boolean {
  const [less, more] = one.length < other.length ? [one, other] : [other, one];
  return less.every((part) => more.includes(part));
}

/** By its amount and hour a user tells one order from another. */
export const figuresOf = ({ amount, at }: Pick<PlacedOrder, 'amount' | 'at'>) =>
  joined(' · ', amount && writeAmount(amount), dayjs(at).format('D MMM, h:mm A'));

export const isPaid = (kind: string) => kind === 'Purchase' || kind === 'Sip';

/** By what a user can tell whether an order without an answer went through: the answer alone leads to its page. */
export const signOf = (kind: string) =>
  isPaid(kind)
    ? 'If no payment page has opened, nothing was paid.'
    : 'A request for approval by email or SMS shows that it did.';

/** The way to the page of an order. */
export const openingOf = (kind: string) => (isPaid(kind) ? 'Open its payment' : 'Open its approval');

/** "SWP of ₹600 for Anil Rao, Banyan Equity Hybrid Fund". */
export function labelOf(placed: Order, customer?: string | null) {
  const { t } = i18n;
  const { order, amount, kind } = describe(placed);
  const { TxnVolume = 0, TxnVolumeType: measure } = legsIn(placed)[0] ?? {};
  const size =
    measure === 'U'
      ? t('{{number}} units', { number: TxnVolume })
      : measure === 'E'
        ? t('all units')
        : writeAmount(amount || TxnVolume);
  // "Swp" is the server's way to write it.
  const name = t([`${kind} (term)`, kind.length === 3 ? kind.toUpperCase() : kind]);
  const words = customer ? '{{name}} of {{size}} for {{customer}}' : '{{name}} of {{size}}';
  return joined(', ', t(words, { name, size, customer }), order);
}
