import { useApolloClient } from '@apollo/client/react';
import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { confirm } from '@/components/ui/confirm';
import { readRows } from '@/graphql/readRows';
import { useSave } from '@/hooks/useSave';
import { showMessage } from '@/utils/flash';
import { STILL_SENDING } from '@/utils/plainWords';
import { store } from '@/utils/store';

import { ofMyCompanies } from '../../shared/documents';
import { money } from '../../shared/figures';
import { booksChanged, complain } from '../../shared/saving';
import {
  DELETEINVOICE,
  INSERTINVOICE,
  INSERTINVOICEITEM,
  INVOICEITEMS,
  INVOICES,
  MODIFYINVOICE,
} from '../documents';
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
  const { t } = useTranslation();
  const client = useApolloClient();
  const navigation = useNavigation();
  const [saving, setSaving] = useState(false);
  const [isPartlySaved, setPartlySaved] = useState(false);
  /** The lines that a stored invoice still lacks. */
  const owed = useRef<{ id: string; items: Items }>(undefined);
  // The screen's own move follows the answer before the next drawing.
  const running = useRef(false);

  const [remove] = useSave(DELETEINVOICE);

  // Only this form can still complete the invoice: without it, half an invoice would stay in the books.
  useEffect(
    () =>
      navigation.addListener('beforeRemove', (event) => {
        const rest = owed.current;
        // Signing out closes every screen.
        if (!(running.current || rest) || !store.getState().auth.token) return;
        event.preventDefault();
        if (running.current || !rest) return showMessage({ message: t(STILL_SENDING) });
        const leave = async () => {
          owed.current = undefined;
          navigation.dispatch(event.data.action);
          if ((await remove({ Input: { Id: rest.id } })).ok) booksChanged();
        };
        confirm(t('Discard your changes?'), t(LINES_MISSING), {
          text: 'Discard',
          style: 'destructive',
          onPress: leave,
        });
      }),
    [navigation, remove, t],
  );

  const linesOf = (id: string) => readRows(client, INVOICEITEMS, { Conditions: [`InvoiceId,=,${id}`] });

  /** The draft without lines that an unanswered save may have left. */
  async function findDraft(Input: Head) {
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
    if (!draft) return drafts && [];
    const lines = await linesOf(draft.Id);
    return lines && (lines.length ? [] : [draft]);
  }

  const [modify] = useSave(MODIFYINVOICE);
  const [insert] = useSave(INSERTINVOICE, {
    subject: () => 'invoice',
    find: ({ Input }) => findDraft(Input as Head),
    correct: ({ Id }, { Input }) => modify({ Input: { ...(Input as Head), Id } }),
  });
  const [insertItem] = useSave(INSERTINVOICEITEM, {
    silent: true,
    subject: ({ Input }) => [(Input as Items[0]).InvoiceId, (Input as Items[0]).SlNo],
    find: async ({ Input }) => {
      const { InvoiceId, SlNo } = Input as Items[0];
      return (await linesOf(InvoiceId))?.filter((line) => line.SlNo === SlNo);
    },
  });

  /** In order, and no further than the first failure: the server lists them as they came. */
  async function send(id: string, items: Items) {
    for (const [at, Input] of items.entries()) {
      const outcome = await insertItem({ Input });
      if (outcome.ok && outcome.data.InsertInvoiceItem?.Id) continue;
      owed.current = { id, items: items.slice(at) };
      setPartlySaved(true);
      complain(LINES_MISSING);
      return false;
    }
    owed.current = undefined;
    return true;
  }

  async function create(Input: Head, lines: readonly Line[]) {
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

  function save(Input: Head, lines: readonly Line[]) {
    running.current = true;
    setSaving(true);
    const { current } = owed;
    return (current ? send(current.id, current.items) : create(Input, lines)).finally(() => {
      running.current = false;
      setSaving(false);
    });
  }

  return { save, saving, isPartlySaved };
}
