import type { TypedDocumentNode } from '@apollo/client';
import dayjs from 'dayjs';

import { useSave } from '@/hooks/useSave';
import { writeAmount } from '@/utils/amounts';
import { keepPayment, type Payment } from '@/utils/payments';
import { joined } from '@/utils/string';

import { paymentAddress } from '../../shared/orders/input';

type Leg = { SchemeName?: string | null; Amount?: unknown };
export type Order = { TxnType: string; MfCanId?: string; [legs: string]: unknown };

/** What is remembered of an order that was placed. */
export function describe(order: Order) {
  const legs = (order[order.TxnType] ?? []) as Leg[];
  return {
    order: legs.map(({ SchemeName }) => SchemeName).join(', '),
    amount: legs.reduce((sum, { Amount }) => sum + (Number(Amount) || 0), 0),
    kind: order.TxnType,
  };
}

/** By its amount and hour a user tells one order from another. */
export const figuresOf = ({ amount, at }: Pick<Payment, 'amount' | 'at'>) =>
  joined(' · ', amount && writeAmount(amount), dayjs(at).format('D MMM, h:mm A'));

/**
 * Places an order. After one that got no answer, the user is asked before another of its kind goes out for that
 * account, also for other funds: the earlier one may be among them. The page to pay on is kept with the cart.
 */
export function useOrder<Data>(
  mutation: TypedDocumentNode<Data, { Input?: unknown }>,
  {
    silent,
    outside = false,
  }: { silent?: boolean; /** Its page is opened outside the app. */ outside?: boolean } = {},
) {
  const [place, placing] = useSave(mutation, {
    silent,
    subject: ({ Input }) => {
      const { TxnType, MfCanId } = Input as Order;
      return [TxnType, MfCanId];
    },
    question: () => ({
      title: 'Place another order?',
      text: 'The last order got no answer, so it may have been placed.',
      again: 'Order again',
    }),
  });

  const placeAndKeep: typeof place = async (variables) => {
    const outcome = await place(variables);
    const [answer] = outcome.ok ? Object.values(outcome.data ?? {}) : [];
    const url = paymentAddress(answer as Parameters<typeof paymentAddress>[0]);
    if (url) await keepPayment(url, { ...describe(variables.Input as Order), outside });
    return outcome;
  };
  return [placeAndKeep, placing] as const;
}
