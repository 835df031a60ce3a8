import { useApolloClient } from '@apollo/client/react';
import { useState } from 'react';

import { failureOf } from '@/graphql/failure';
import { useSave } from '@/hooks/useSave';

import { booksChanged, complain } from '../../shared/saving';
import { INSERTINVOICE, INSERTINVOICEITEM, INVOICEITEMS } from '../documents';
import { itemInputs } from './input';
import type { Line } from './tax';

export const LINES_MISSING =
  'The invoice is saved, but some of its items are not. Tap "Save Invoice" to send them again.';

type Items = ReturnType<typeof itemInputs>;

/**
 * Stores an invoice and then its lines; `save` answers whether all is stored. Once the invoice is, it only sends the
 * lines that are missing.
 */
export function useInvoiceSave() {
  const client = useApolloClient();
  const [insert] = useSave(INSERTINVOICE);
  const [insertItem] = useSave(INSERTINVOICEITEM, { silent: true });
  const [saving, setSaving] = useState(false);
  const [owed, setOwed] = useState<{ id: string; items: Items }>();

  /** In order, and no further than the first failure: the server lists them as they came. */
  async function send(id: string, items: Items) {
    for (const [at, Input] of items.entries()) {
      const outcome = await insertItem({ Input });
      if (outcome.ok && outcome.data.InsertInvoiceItem?.Id) continue;
      setOwed({ id, items: items.slice(at) });
      complain(LINES_MISSING);
      return false;
    }
    return true;
  }

  /** A line whose answer was lost may be stored after all, so the server is asked first. */
  async function resend({ id, items }: { id: string; items: Items }) {
    const answer = await client
      .query({ query: INVOICEITEMS, variables: { Filters: { Conditions: [`InvoiceId,=,${id}`] } } })
      .catch(() => undefined);
    if (!answer || failureOf(answer.error)) {
      complain(LINES_MISSING);
      return false;
    }
    const stored = answer.data?.MyInvoiceItems?.InvoiceItems?.map(({ SlNo }) => SlNo) ?? [];
    return send(
      id,
      items.filter(({ SlNo }) => !stored.includes(SlNo)),
    );
  }

  async function create(Input: object, lines: readonly Line[]) {
    const outcome = await insert({ Input });
    if (!outcome.ok) return false;
    const id = outcome.data.SaveInvoice?.Id;
    if (!id) {
      complain('Failed to create invoice');
      return false;
    }
    const isWhole = await send(id, itemInputs(id, lines));
    booksChanged();
    return isWhole;
  }

  function save(Input: object, lines: readonly Line[]) {
    setSaving(true);
    return (owed ? resend(owed) : create(Input, lines)).finally(() => setSaving(false));
  }

  return { save, saving, isPartlySaved: owed !== undefined };
}
