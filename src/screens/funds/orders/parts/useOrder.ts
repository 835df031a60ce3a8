import type { TypedDocumentNode } from '@apollo/client';

import { useSave } from '@/hooks/useSave';
import { keepPayment } from '@/utils/payments';

import { paymentAddress } from '../../shared/orders/input';

type Leg = { SchemeName?: string | null };
type Order = { TxnType?: string; MfCanId?: string; Purchase?: Leg[]; Sip?: Leg[] };

/** How the cart calls an order that is still to be paid. */
const nameOf = ({ Purchase = [], Sip = [], TxnType = '' }: Order) =>
  [...Purchase, ...Sip].map(({ SchemeName }) => SchemeName).join(', ') || TxnType;

/**
 * Places an order. After one that got no answer, the user is asked before another of its kind goes out for that
 * account, also for other funds: the earlier one may be among them. The page to pay on is kept with the cart.
 */
export function useOrder<Data>(
  mutation: TypedDocumentNode<Data, { Input?: unknown }>,
  options: { silent?: boolean } = {},
) {
  const [place, placing] = useSave(mutation, {
    ...options,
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
    if (url) await keepPayment(url, nameOf(variables.Input as Order));
    return outcome;
  };
  return [placeAndKeep, placing] as const;
}
