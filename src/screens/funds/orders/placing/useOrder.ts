import type { TypedDocumentNode } from '@apollo/client';

import { useAnySave } from '@/hooks/useSave';
import { i18n } from '@/translations';

import { useOnce } from './useOnce';
import { describe, labelOf, signOf, type Order } from './words';

/**
 * Places an order for a customer. No list shows it at once, so the user is asked what became of one that got no answer
 * before another of its kind goes out for that account.
 */
export function useOrder<Data extends object>(
  mutation: TypedDocumentNode<Data, { Input?: unknown }>,
  {
    silent,
    outside = false,
  }: { silent?: boolean; /** Its page is opened outside the app. */ outside?: boolean } = {},
) {
  const [save, placing] = useAnySave(mutation, { silent });
  const once = useOnce();

  const place = (variables: { Input?: unknown }, customer?: string | null) => {
    const order = variables.Input as Order;
    const label = labelOf(order, customer);
    const hint = i18n.t(signOf(order.TxnType));
    return once({ ...describe(order), label, outside }, () =>
      save(variables, { label, hint, subject: [order.TxnType, order.MfCanId] }),
    );
  };
  return [place, placing] as const;
}
