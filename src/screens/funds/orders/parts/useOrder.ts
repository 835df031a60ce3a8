import type { TypedDocumentNode } from '@apollo/client';

import { useSave } from '@/hooks/useSave';

type Order = { TxnType?: string; MfCanId?: string };

/**
 * Places an order. After one that got no answer, the user is asked before another of its kind goes out for that
 * account, also for other funds: the earlier one may be among them.
 */
export const useOrder = <Data>(
  mutation: TypedDocumentNode<Data, { Input?: unknown }>,
  options: { silent?: boolean } = {},
) =>
  useSave(mutation, {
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
