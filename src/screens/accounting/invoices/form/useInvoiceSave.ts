import { useApolloClient } from '@apollo/client/react';
import { useRef, useState } from 'react';

import { readRows } from '@/graphql/readRows';
import { useSave } from '@/hooks/useSave';
import { equals } from '@/utils/string';

import { ofMyCompanies } from '../../shared/documents';
import { money } from '../../shared/figures';
import { booksChanged, complain, STILL_IN_DOUBT } from '../../shared/saving';
import { INSERTINVOICE, INSERTINVOICEITEM, INVOICEITEMS, INVOICES } from '../documents';
import { itemInputs, type invoiceInput } from './input';
import type { Line } from './tax';

export const LINES_MISSING =
  'The invoice is saved, but some of its items are not. Tap "Save Invoice" to send them again.';

type Head = ReturnType<typeof invoiceInput>;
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
  const doubted = useRef<Head>(undefined);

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

  const storedLines = (id: string) => readRows(client, INVOICEITEMS, { Conditions: [`InvoiceId,=,${id}`] });

  /** A line whose answer was lost may be stored after all, so the server is asked first. */
  async function resend({ id, items }: { id: string; items: Items }) {
    const stored = await storedLines(id);
    if (!stored) {
      complain(LINES_MISSING);
      return false;
    }
    return send(
      id,
      items.filter(({ SlNo }) => !stored.some((line) => line.SlNo === SlNo)),
    );
  }

  /** The draft without lines that an unanswered save may have left. Nothing when the server cannot be asked. */
  async function findDraft(Input: Head): Promise<{ id?: string } | undefined> {
    const drafts = await readRows(client, INVOICES, {
      Conditions: [
        `CompanyCustomerId,=,${Input.CompanyCustomerId}`,
        'and',
        'Status,=,Draft',
        'and',
        `date(InvoiceDate),=,${Input.InvoiceDate}`,
      ],
      Hierarchy: ofMyCompanies,
      Sort: [{ Field: 'CreatedAt', Order: 'desc' }],
    });
    const draft = drafts?.find(({ GrandTotal }) => money(GrandTotal) === money(Input.GrandTotal));
    if (!draft) return drafts && {};
    const lines = await storedLines(draft.Id);
    return lines && (lines.length ? {} : { id: draft.Id });
  }

  /** Answers the invoice's `Id`; without one the user has been told. */
  async function storeHead(Input: Head) {
    if (equals(doubted.current, Input)) {
      const found = await findDraft(Input);
      if (!found) complain(STILL_IN_DOUBT);
      if (!found || found.id) return found?.id;
    }
    const outcome = await insert({ Input });
    if (outcome.ok) {
      const id = outcome.data.SaveInvoice?.Id;
      if (!id) complain('Failed to create invoice');
      return id;
    }
    if (!outcome.unanswered) return undefined;
    doubted.current = Input;
    return (await findDraft(Input))?.id;
  }

  async function create(Input: Head, lines: readonly Line[]) {
    const id = await storeHead(Input);
    if (!id) return false;
    const isWhole = await send(id, itemInputs(id, lines));
    booksChanged();
    return isWhole;
  }

  function save(Input: Head, lines: readonly Line[]) {
    setSaving(true);
    return (owed ? resend(owed) : create(Input, lines)).finally(() => setSaving(false));
  }

  return { save, saving, isPartlySaved: owed !== undefined };
}
