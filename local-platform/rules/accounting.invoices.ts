/*
 * Registers how invoices and credit notes are saved, decided and printed. A saved invoice passes
 * through `check`, which completes its values, and `submit` then hands it to the approval desk.
 * The desk answers through the handlers given to `desk.serve`, which move the row on. Credit notes
 * skip `save`: they are inserted directly and submitted by hand. `ApprovalStatus` ties the parts
 * together: false means waiting, true approved and null rejected, and much of the code tests for
 * exactly one of these.
 */
import { sumOf } from '../engine/amounts';
import { fiscalYearOf, isDay, today } from '../engine/clock';
import type { Draft, Rec } from '../engine/records';
import { refuse } from '../engine/refusal';
import type { Api, Call } from '../engine/rules';
import { asInput, asText, type Input } from '../engine/values';
import { decidersOf, isAdmin, ownsCompany, refused, type Desk } from './accounting.approvals';
import {
  bookDay,
  creditNotesOf,
  figure,
  insertNote,
  nextNumber,
  paise,
  standingOf,
  summaryOf,
  totalsOf,
} from './accounting.books';

type Invoice = Rec<'Invoice'>;

/**
 * `Status`, `ApprovalStatus` and `DocumentType` are absent because `check` and the desk handlers
 * set them. The totals are present, so they come from the maker and have to be compared with the
 * lines before approval.
 */
const writable =
  'CompanyId BranchId CompanyBankAccountId CompanyCustomerId ReviewerId ApproverId InvoiceDate DueDate FiscalYear GstType SubTotal CgstTotal SgstTotal IgstTotal GrandTotal NetTotal AdvanceReceived Notes Terms CustomerData CompanyData BranchData'.split(
    ' ',
  );

/**
 * A document type without an entry here, such as INV, is printed as "Tax Invoice".
 */
const titles: Record<string, string> = { CRN: 'Credit Note', DBN: 'Debit Note' };

/** A party as an invoice keeps it: the columns' names begin with a small letter there. */
const copyOf = (kept: unknown): Input =>
  Object.fromEntries(
    Object.entries(asInput(kept)).flatMap(([name, value]) =>
      value === null ? [] : [[name.charAt(0).toUpperCase() + name.slice(1), value]],
    ),
  );

export function invoicing({ db, files, record, mutation, save, remove }: Api, desk: Desk) {
  // A line without `SlNo` counts as 0 and so comes before those numbered from 1.
  const linesOf = (InvoiceId: string) =>
    db.where('InvoiceItem', { InvoiceId }).toSorted((one, other) => (one.SlNo ?? 0) - (other.SlNo ?? 0));
  // Both false and null pass, so a waiting and a rejected invoice can be edited, while an approved
  // one cannot. A missing invoice or a credit note is never open.
  const isOpen = (invoice: Invoice | undefined, call: Call) =>
    invoice?.DocumentType === 'INV' && !invoice.ApprovalStatus && ownsCompany(db, invoice.CompanyId, call);

  // An unknown id and an invoice of a company that is not the caller's get the same refusal, so
  // the answer does not tell them apart.
  function own(id: unknown, call: Call) {
    const invoice = db.get('Invoice', id);
    return invoice && ownsCompany(db, invoice.CompanyId, call) ? invoice : refuse('ERR_NO_RECORDS');
  }

  // Serves both as the `saved` hook and as a direct call for credit notes. Without `old` the entry
  // is a "Create" and `OriginalData` stays undefined.
  function submit(invoice: Invoice, call: Call, old?: Invoice) {
    const { Id: EntityId, CompanyId, ReviewerId, ApproverId } = invoice;
    const change = { PendingData: summaryOf(db, invoice), OriginalData: old && summaryOf(db, old) };
    const ActionType = old ? 'Update' : 'Create';
    desk.submit(
      { EntityType: 'Invoice', EntityId, ActionType, CompanyId, ReviewerId, ApproverId, ...change },
      call,
    );
  }

  record('Invoice', {
    owners: ['Company.OwnerId'],
    edit: isOpen,
    writable,
    parts: ['InvoiceItem.InvoiceId'],
    fields: {
      // These three are worked out by `standingOf` and are not writable, so a maker cannot send
      // them.
      PaidAmount: (invoice) => standingOf(db, invoice).PaidAmount,
      BalanceAmount: (invoice) => standingOf(db, invoice).BalanceAmount,
      PaymentStatus: (invoice) => standingOf(db, invoice).PaymentStatus,
    },
    // Returns nothing: corrections and defaults take effect by changing `values` in place. `old`
    // is undefined for a new invoice.
    check(values, call, old) {
      // Stored columns fill in what was not sent, so the rules below also hold for a partial
      // change. Moving an invoice to another company, for example, fails if its stored customer
      // belongs to the former one.
      const invoice = { ...old, ...values };
      if (!ownsCompany(db, invoice.CompanyId, call)) refuse('ERR_PERMISSION');
      for (const type of ['CompanyCustomer', 'Branch', 'CompanyBankAccount'] as const) {
        const id = invoice[`${type}Id`];
        // The customer is compulsory and the other two are optional: a null `BranchId` is skipped,
        // but a null `CompanyCustomerId` finds no row and is refused.
        if ((id || type === 'CompanyCustomer') && db.get(type, id)?.CompanyId !== invoice.CompanyId) {
          refuse('ERR_INVALID_VALUE', 'Customer, branch and bank account must be those of the company');
        }
      }
      // An empty text is replaced by today as well, not just a missing date.
      if (!old) values.InvoiceDate ||= today();
      for (const column of ['InvoiceDate', 'DueDate'] as const) {
        const day = values[column];
        if (day)
          values[column] = isDay(day) ? bookDay(day) : refuse('ERR_INVALID_VALUE', 'Please choose a date');
      }
      // Merged anew, because `invoice` above was built before the dates were defaulted and passed
      // through `bookDay`. The comparison is one of texts, so both sides need the same form. A due
      // date equal to the invoice date is accepted.
      const { InvoiceDate, DueDate } = { ...old, ...values };
      if (DueDate && asText(DueDate) < asText(InvoiceDate))
        refuse('ERR_INVALID_VALUE', 'The due date lies before the invoice date');
      // Has to follow the default for `InvoiceDate`, from which the year is derived. A year that
      // was sent is kept.
      if (!old) values.FiscalYear ??= fiscalYearOf(asText(values.InvoiceDate));
      // On a change the stored reviewer and approver stay, unless the input names one of them.
      if (!old || values.ReviewerId || values.ApproverId)
        Object.assign(values, decidersOf(db, invoice, call));
      // Any save starts the approval over: a rejected invoice goes from null back to false, and
      // one that was already "Pending" returns to "Draft".
      Object.assign(values, { DocumentType: 'INV', Status: 'Draft', ApprovalStatus: false });
    },
    saved: submit,
    removed: ({ Id }) => desk.forget(Id),
  });

  record('InvoiceItem', {
    owners: ['Invoice.Company.OwnerId'],
    // A line has no state of its own: it can be changed for as long as its invoice is open.
    edit: ({ InvoiceId }, call) => isOpen(db.get('Invoice', InvoiceId), call),
    readOnly: ['Invoice'],
  });
  record('InvoiceGstDetails', { owners: ['Invoice.Company.OwnerId'], edit: () => false });
  record('InvoiceBankMapping', { owners: ['Invoice.Company.OwnerId'], edit: () => false });
  record('Proforma', { owners: ['Company.OwnerId'] });

  mutation('SaveInvoice', ({ Input }, call) => save('Invoice', Input, call));
  // Insists on an Id, so that a change without one is refused instead of reaching `save`.
  mutation('ModifyInvoice', ({ Input }, call) =>
    asInput(Input).Id ? save('Invoice', Input, call) : refuse('ERR_INVALID_INPUT'),
  );
  mutation('RemoveInvoice', ({ Input }, call) =>
    own(asInput(Input).Id, call).ApprovalStatus
      ? refuse('ERR_INVALID_VALUE', 'This invoice is approved already')
      : remove('Invoice', asInput(Input).Id, call),
  );

  desk.serve('Invoice', {
    word: 'Invoice',
    about(id) {
      const { Customer, GrandTotal } = summaryOf(db, db.get('Invoice', id)!);
      return `${Customer}, ₹${figure(GrandTotal)}`;
    },
    obstacle(id) {
      const invoice = asInput(db.get('Invoice', id));
      const lines = linesOf(id);
      // Compared in paise with a tolerance of one: if the lines give 180.00, a stored 179.99
      // passes and 179.98 does not.
      const addsUp = Object.entries(totalsOf(lines)).every(
        ([total, sum]) => Math.abs(paise(sum) - paise(Number(invoice[total] ?? 0))) <= 1,
      );
      // Without lines the sums could match totals of 0, so an empty invoice is caught by its
      // length.
      return lines.length && addsUp ? undefined : 'The lines of this invoice do not add up to its totals';
    },
    // `ApprovalStatus` remains false here, so the invoice still waits and can still be edited.
    verified: (id) => db.update('Invoice', id, { Status: 'Pending' }),
    approved(id, { me }) {
      const invoice = db.update('Invoice', id, {
        Status: 'Approved',
        ApprovalStatus: true,
        ApprovedById: me.Id,
      });
      // The number is drawn on approval, so an invoice rejected before that uses none up. A row
      // that already has a number keeps it.
      if (!invoice.InvoiceNo) db.update('Invoice', id, nextNumber(db, invoice));
      return 'Approved';
    },
    // Null takes the invoice out of the waiting state, yet `isOpen` still lets its maker correct
    // it and save it again.
    rejected: (id) => asText(db.update('Invoice', id, { Status: 'Rejected', ApprovalStatus: null }).Status),
  });

  mutation('ApproveInvoice', ({ Input }, call) => {
    const { Id, ApprovalStatus } = asInput(Input);
    if (!isAdmin(call)) return refused('Only administrators can approve an invoice here');
    const invoice = own(Id, call);
    // The strict comparison turns away approved (true) and rejected (null) invoices alike.
    if (invoice.ApprovalStatus !== false) return refused('This invoice does not wait for approval');
    if (ApprovalStatus !== 'Approved' && ApprovalStatus !== 'Rejected') refuse('ERR_INVALID_STATUS');
    // `decide` has to come first: approval may assign the number, and `InvoiceNo` is read from the
    // same row afterwards.
    return {
      ...desk.decide('Invoice', invoice.Id, ApprovalStatus === 'Approved', call),
      InvoiceNo: invoice.InvoiceNo,
    };
  });

  mutation('CreateCreditNote', ({ Input }, call) => {
    const invoice = own(asInput(Input).InvoiceId, call);
    const amount = Number(asInput(Input).TaxableAmount);
    if (!invoice.ApprovalStatus || invoice.DocumentType !== 'INV')
      return refused('Only an approved invoice can be credited');
    if (paise(amount) <= 0) return refused('The amount must be greater than 0');
    // Counts taxable amounts, before GST, in paise. With a `SubTotal` of 1,000 and earlier notes
    // of 300 and 200, 100000 - 50000 leaves 50000 paise, so at most ₹500 can be credited.
    const left = paise(invoice.SubTotal) - sumOf(creditNotesOf(db, invoice), (note) => paise(note.SubTotal));
    if (paise(amount) > left)
      return refused(`At most ₹${figure(left / 100)} of this invoice can still be credited`);
    // This does not go through `save`, so `check` fills in nothing: type, date, fiscal year and
    // approval state have to be given here.
    const CreditNote = insertNote(db, invoice, amount, {
      DocumentType: 'CRN',
      InvoiceDate: bookDay(today()),
      FiscalYear: fiscalYearOf(today()),
      Status: 'Draft',
      ApprovalStatus: false,
    });
    // The `saved` hook belongs to `save`, so the note is put before its deciders explicitly.
    submit(CreditNote, call);
    return { Success: true, Message: `Credit note ${CreditNote.InvoiceNo} created`, CreditNote };
  });

  mutation('GenerateInvoicePdf', ({ Input }, call) => {
    const invoice = own(asInput(Input).InvoiceId, call);
    if (!invoice.ApprovalStatus) refuse('ERR_INVALID_VALUE', 'The invoice is not approved');
    // The parties as they were when it was written; the seeded invoices carry no copy of them.
    const company = { ...db.get('Company', invoice.CompanyId), ...copyOf(invoice.CompanyData) };
    // The copy is spread last and wins. `copyOf` drops nulls, so a column that is null in the copy
    // falls back to the present record, whereas an empty text in the copy would replace it.
    const branch = { ...db.get('Branch', invoice.BranchId), ...copyOf(invoice.BranchData) };
    const customer = {
      ...db.get('CompanyCustomer', invoice.CompanyCustomerId),
      ...copyOf(invoice.CustomerData),
    };
    // Empty parts are left out together with their commas, and a party without any address gets
    // "-".
    const addressOf = ({ Address, City, State, Pincode }: Draft<'CompanyCustomer'>) =>
      [Address, City, State, Pincode].filter(Boolean).join(', ') || '-';
    // The keys are the labels printed in the PDF. Amounts of 0 or null are dropped further down,
    // so an invoice with CGST and SGST shows no IGST row.
    const amounts = {
      'Sub total': invoice.SubTotal,
      CGST: invoice.CgstTotal,
      SGST: invoice.SgstTotal,
      IGST: invoice.IgstTotal,
      'Grand total': invoice.GrandTotal,
      'Advance received': invoice.AdvanceReceived,
    };
    const pdf = files.pdf(`${titles[asText(invoice.DocumentType)] ?? 'Tax Invoice'} ${invoice.InvoiceNo}`, [
      {
        facts: {
          From: asText(company.CompanyName),
          GSTIN: asText(branch.Gstin ?? company.Gstin),
          To: asText(customer.CustomerName),
          Address: addressOf(customer),
          'Their GSTIN': customer.Gstin || '-',
          Date: asText(invoice.InvoiceDate).slice(0, 10),
          Due: invoice.DueDate?.slice(0, 10) ?? '-',
        },
      },
      {
        head: ['Description', 'HSN', 'Quantity', 'Rate', 'GST %', 'Total'],
        rows: linesOf(invoice.Id).map((line) => [
          ...[line.Description, line.HsnCode, line.Quantity].map(asText),
          figure(line.Rate),
          asText(line.GstRate),
          figure(line.TotalAmount),
        ]),
      },
      {
        facts: Object.fromEntries(
          Object.entries(amounts).flatMap(([name, amount]) =>
            amount ? [[name, `INR ${figure(amount)}`]] : [],
          ),
        ),
      },
      ...[invoice.Notes, invoice.Terms].flatMap((text) => text || []),
    ]);
    return { PdfUrl: files.addressOf(files.linkTo(pdf, `${invoice.InvoiceNo}.pdf`)) };
  });
}
