import type { TypedDocumentNode } from '@apollo/client';

import { useSave } from '@/hooks/useSave';
import { keepPayment } from '@/utils/payments';

import { paymentAddress } from '../../shared/orders/input';

type Leg = { SchemeName?: string | null };
type Order = { TxnType: string; MfCanId?: string; [legs: string]: unknown };

/** How the cart calls an order that is still to be paid. */
const nameOf = (order: Order) =>
  ((order[order.TxnType] ?? []) as Leg[]).map(({ SchemeName }) => SchemeName).join(', ');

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
    const order = variables.Input as Order;
    if (url) await keepPayment(url, { order: nameOf(order), kind: order.TxnType, outside });
    return outcome;
  };
  return [placeAndKeep, placing] as const;
}
