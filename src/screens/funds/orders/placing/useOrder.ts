import type { TypedDocumentNode } from '@apollo/client';
import dayjs from 'dayjs';

import { useSave } from '@/hooks/useSave';
import { i18n } from '@/translations';
import { writeAmount } from '@/utils/amounts';
import { keepPayment, type Payment } from '@/utils/payments';
import { joined } from '@/utils/string';

import { paymentAddress } from '../../shared/orders/input';

type Leg = { SchemeName?: string | null; Amount?: number; TxnVolume?: number; TxnVolumeType?: string };
export type Order = { TxnType: string; MfCanId?: string; [legs: string]: unknown };

const legsIn = (order: Order) => (order[order.TxnType] ?? []) as Leg[];

/** What is remembered of an order that was placed. */
export const describe = (order: Order) => ({
  order: legsIn(order)
    .map(({ SchemeName }) => SchemeName)
    .join(', '),
  amount: legsIn(order).reduce((sum, { Amount }) => sum + (Number(Amount) || 0), 0),
  kind: order.TxnType,
});

/** By its amount and hour a user tells one order from another. */
export const figuresOf = ({ amount, at }: Pick<Payment, 'amount' | 'at'>) =>
  joined(' · ', amount && writeAmount(amount), dayjs(at).format('D MMM, h:mm A'));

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

/**
 * Places an order for a customer. No list shows it at once, so the user is asked what became of one that got no answer
 * before another of its kind goes out for that account. The page to pay on is kept with the cart.
 */
export function useOrder<Data>(
  mutation: TypedDocumentNode<Data, { Input?: unknown }>,
  {
    silent,
    outside = false,
  }: { silent?: boolean; /** Its page is opened outside the app. */ outside?: boolean } = {},
) {
  const [place, placing] = useSave(mutation, { silent });

  const placeAndKeep = async (variables: { Input?: unknown }, customer?: string | null) => {
    const order = variables.Input as Order;
    const outcome = await place(variables, {
      label: labelOf(order, customer),
      subject: [order.TxnType, order.MfCanId],
    });
    const [answer] = outcome.ok ? Object.values(outcome.data ?? {}) : [];
    const url = paymentAddress(answer as Parameters<typeof paymentAddress>[0]);
    if (url) await keepPayment(url, { ...describe(order), outside });
    return outcome;
  };
  return [placeAndKeep, placing] as const;
}
