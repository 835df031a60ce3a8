// The arithmetic and the numbering of invoices, for rules and seeds alike.
import { rounded, sumOf } from '../engine/amounts';
import type { Draft, Rec } from '../engine/records';
import type { Db } from '../engine/store';

type Invoice = Rec<'Invoice'>;
type Line = Draft<'InvoiceItem'>;

export const paise = (rupees: number | null | undefined) => Math.round(rounded(rupees ?? 0) * 100);
export const figure = (amount: number | null | undefined) =>
  (paise(amount) / 100).toLocaleString('en-IN', { minimumFractionDigits: 2 });

/** The books keep a day as its midnight in UTC. */
export const bookDay = (day: string) => `${day}T00:00:00.000Z`;

/** "25-26" */
export const fiscalLabel = (year: number) => [year, year + 1].map((one) => String(one).slice(2)).join('-');

export function taxedLine(line: Line, GstType: string | null | undefined): Line {
  const Amount = (line.Quantity ?? 0) * (line.Rate ?? 0);
  const rate = line.GstRate ?? 0;
  const [half, whole] = GstType === 'igst' ? [0, rate] : [rate / 2, 0];
  const tax = (percent: number) => (Amount * percent) / 100;
  return {
    ...line,
    Unit: 'Nos',
    Amount,
    CgstRate: half,
    CgstAmount: tax(half),
    SgstRate: half,
    SgstAmount: tax(half),
    IgstRate: whole,
    IgstAmount: tax(whole),
    TotalAmount: Amount + tax(rate),
  };
}

export const totalsOf = (lines: readonly Line[]) => ({
  SubTotal: sumOf(lines, (line) => line.Amount),
  CgstTotal: sumOf(lines, (line) => line.CgstAmount),
  SgstTotal: sumOf(lines, (line) => line.SgstAmount),
  IgstTotal: sumOf(lines, (line) => line.IgstAmount),
  GrandTotal: sumOf(lines, (line) => line.TotalAmount),
});

/** Each company counts each kind of document anew in every fiscal year. */
export function nextNumber(db: Db, { CompanyId, FiscalYear, DocumentType }: Draft<'Invoice'>) {
  const earlier = db.where('Invoice', { CompanyId, FiscalYear, DocumentType });
  const SerialNo = Math.max(0, ...earlier.map((one) => one.SerialNo ?? 0)) + 1;
  const series = DocumentType === 'CRN' ? ['CN'] : DocumentType === 'DBN' ? ['DN'] : [];
  const parts = [db.get('Company', CompanyId)?.Prefix, ...series, fiscalLabel(FiscalYear ?? 0)];
  return { SerialNo, InvoiceNo: [...parts, String(SerialNo).padStart(3, '0')].join('/') };
}

/** Those that are approved or wait for it. */
export const creditNotesOf = (db: Db, { Id }: Invoice) =>
  db
    .where('Invoice', { OriginalInvoiceId: Id, DocumentType: 'CRN' })
    .filter((note) => note.ApprovalStatus != null);

export function standingOf(db: Db, invoice: Invoice) {
  const paid = sumOf(db.where('InvoiceBankMapping', { InvoiceId: invoice.Id }), ({ Amount }) =>
    paise(Amount),
  );
  const credited = sumOf(creditNotesOf(db, invoice), (note) =>
    note.ApprovalStatus ? paise(note.GrandTotal) : 0,
  );
  const owed = invoice.DocumentType === 'CRN' ? 0 : paise(invoice.GrandTotal);
  const due = Math.max(0, owed - paise(invoice.AdvanceReceived) - paise(invoice.TdsTotal) - paid - credited);
  const isSettled = invoice.ApprovalStatus && !due;
  const state = isSettled ? 'Paid' : paid ? 'Partial' : 'Unpaid';
  return {
    PaidAmount: paid / 100,
    BalanceAmount: due / 100,
    // Nobody pays a credit note.
    PaymentStatus: invoice.DocumentType === 'CRN' ? null : state,
  };
}

/** What the reviewer of an invoice is shown. */
export const summaryOf = (db: Db, invoice: Invoice) => ({
  Customer: db.get('CompanyCustomer', invoice.CompanyCustomerId)?.CustomerName,
  GrandTotal: paise(invoice.GrandTotal) / 100,
  ...(invoice.OriginalInvoiceId && {
    CreditNoteFor: db.get('Invoice', invoice.OriginalInvoiceId)?.InvoiceNo,
  }),
  InvoiceDate: invoice.InvoiceDate?.slice(0, 10),
  Company: db.get('Company', invoice.CompanyId)?.CompanyName,
  SubTotal: paise(invoice.SubTotal) / 100,
  GstType: invoice.GstType,
  AdvanceReceived: invoice.AdvanceReceived ?? 0,
  DueDate: invoice.DueDate?.slice(0, 10) ?? null,
});

/** An amount, shared in whole paise among an invoice's codes and rates as its own sub total is. */
function sharesOf(db: Db, invoice: Invoice, amount: number) {
  const items = db.where('InvoiceItem', { InvoiceId: invoice.Id });
  const kindOf = ({ HsnCode, GstRate }: Line) => `${HsnCode} ${GstRate}`;
  const kinds = [...new Map(items.map((item) => [kindOf(item), item]))];
  const billed = kinds.map(([kind]) => sumOf(items, (item) => (kindOf(item) === kind ? item.Amount : 0)));
  const shareOfFirst = (count: number) =>
    paise((amount * sumOf(billed.slice(0, count), Number)) / sumOf(billed, Number));
  return kinds
    .map(([, { HsnCode, GstRate }], at) => ({
      HsnCode,
      GstRate,
      Rate: (shareOfFirst(at + 1) - shareOfFirst(at)) / 100,
    }))
    .filter(({ Rate }) => Rate);
}

/** A credit or debit note with the parties, the codes and the rates of an invoice. */
export function insertNote(db: Db, invoice: Invoice, amount: number, values: Draft<'Invoice'>) {
  const { CompanyId, BranchId, CompanyBankAccountId, CompanyCustomerId, GstType, ReviewerId, ApproverId } =
    invoice;
  const Description = `${values.DocumentType === 'CRN' ? 'Credit' : 'Debit'} Note for Invoice No.${invoice.InvoiceNo}`;
  const lines = sharesOf(db, invoice, amount).map((share, at) =>
    taxedLine({ ...share, SlNo: at + 1, Description, Quantity: 1 }, GstType),
  );
  const totals = totalsOf(lines);
  const note = db.insert('Invoice', {
    CompanyId,
    BranchId,
    CompanyBankAccountId,
    CompanyCustomerId,
    GstType,
    ReviewerId,
    ApproverId,
    OriginalInvoiceId: invoice.Id,
    ...totals,
    NetTotal: totals.GrandTotal,
    ...nextNumber(db, { CompanyId, ...values }),
    ...values,
  });
  for (const line of lines) db.insert('InvoiceItem', { ...line, InvoiceId: note.Id });
  return note;
}
