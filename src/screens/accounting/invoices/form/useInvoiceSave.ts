import { CombinedGraphQLErrors } from '@apollo/client';

import type { ResultOf } from '@/graphql/tada';
import { ITS_ID, storedIn, type Trace } from '@/graphql/trace';
import { useNav } from '@/hooks/useNav';
import { useSave } from '@/hooks/useSave';
import { i18n } from '@/translations';

import { ofMyCompanies } from '../../shared/documents';
import { money } from '../../shared/figures';
import { complain } from '../../shared/saving';
import { DELETEINVOICE, INSERTINVOICE, INSERTINVOICEITEM, INVOICEITEMS, INVOICES } from '../documents';
import { itemInputs, type invoiceInput } from './input';
import type { Line } from './tax';

type Head = ReturnType<typeof invoiceInput>;

const linesOf = { Filters: { Conditions: [`InvoiceId,=,${ITS_ID}` as const] } };

/** An invoice and its lines are stored one by one, and make one thing: the books hold no half of it. */
const traceOf = (Input: Head, lines: readonly Line[], name: string) =>
  ({
    label: i18n.t('Invoice of {{amount}} for {{name}}', { amount: money(Input.GrandTotal), name }),
    subject: Input.CompanyCustomerId,
    find: storedIn(
      INVOICES,
      {
        Filters: {
          Conditions: [
            `CompanyCustomerId,=,${Input.CompanyCustomerId}`,
            'and',
            `date(InvoiceDate),=,${Input.InvoiceDate}`,
          ],
          Hierarchy: ofMyCompanies,
          Sort: [{ Field: 'CreatedAt', Order: 'desc' }],
        },
      },
      { GrandTotal: Input.GrandTotal },
    ),
    whole: {
      parts: itemInputs(ITS_ID, lines, Input.GstType).map((item) => ({
        mutation: INSERTINVOICEITEM,
        variables: { Input: item },
        find: storedIn(INVOICEITEMS, linesOf, { SlNo: item.SlNo }),
      })),
      undo: { mutation: DELETEINVOICE, variables: { Input: { Id: ITS_ID } } },
    },
  }) satisfies Trace;

/** The invoice that stands without all of its lines, where the server refused one of them and to remove it, too. */
const halfMadeIn = (error: unknown) =>
  CombinedGraphQLErrors.is(error)
    ? (error.data as ResultOf<typeof INSERTINVOICE> | null)?.SaveInvoice?.Id
    : undefined;

/** Stores an invoice with its lines; `save` answers whether all is stored. */
export function useInvoiceSave() {
  const nav = useNav();
  const [insert, saving] = useSave(INSERTINVOICE);

  async function save(Input: Head, lines: readonly Line[], name: string) {
    const outcome = await insert({ Input }, traceOf(Input, lines, name));
    const invoiceId = outcome.ok ? undefined : halfMadeIn(outcome.error);
    if (invoiceId) {
      complain('This invoice was saved without all of its items, and could not be removed');
      nav.replace('InvoiceDetail', { invoiceId });
    }
    if (outcome.ok && !outcome.data.SaveInvoice?.Id) complain('Failed to create invoice');
    return outcome.ok && Boolean(outcome.data.SaveInvoice?.Id);
  }

  return { save, saving };
}
