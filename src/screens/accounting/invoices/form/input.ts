import type { RowOf } from '@/graphql/builder';
import type { ResultOf } from '@/graphql/tada';
import { amountOf } from '@/utils/amounts';
import { toDate, toDateStr } from '@/utils/dates';

import type { BRANCHS, COMPANY_CUSTOMERS, COMPANYS } from '../../shared/documents';
import type { GstType } from '../../shared/GstChips';
import { gstTypeBetween } from '../../shared/gstStates';
import { calculateTotals, taxedLine, type Line } from './tax';

type Chosen<Document> = Partial<RowOf<ResultOf<Document>>> & { Id: string };

export type Values = {
  Company?: Chosen<typeof COMPANYS>;
  Branch?: Chosen<typeof BRANCHS>;
  Customer?: Chosen<typeof COMPANY_CUSTOMERS>;
  BankAccount?: { Id: string; CompanyId?: string | null };
  InvoiceDate?: Date;
  DueDate?: Date;
  Notes?: string;
  Terms?: string;
  [hsn: `item_${number}_hsn`]: unknown;
};

/** What the form keeps beside its fields. */
export type Entered = {
  FiscalYear: number;
  lines: Line[];
  /** The advance, where no proforma is ticked. */
  advance: string;
  /** By customer: the proformas that were ticked, and the advance that was summed from them. */
  ticked: Record<string, { ids: readonly string[]; advance: string }>;
};

type Paid = Pick<Entered, 'advance' | 'ticked'>;

/** What this customer has paid in advance. Another one's proformas wait until that one is back. */
export function advanceOf({ advance, ticked }: Paid, customerId = '') {
  const own = ticked[customerId];
  return own?.ids.length ? own : { ids: [], advance };
}

/** What is typed over a sum of proformas is that customer's alone, too. */
export function withAdvance(paid: Paid, advance: string, customerId = ''): Partial<Paid> {
  const { ids } = advanceOf(paid, customerId);
  return ids.length ? { ticked: { ...paid.ticked, [customerId]: { ids, advance } } } : { advance };
}

/**
 * What the states of the parties say, or else the `last` kind of tax. Nothing while that depends on the company's state, and
 * it is not known.
 */
export function gstTypeOf(
  { Branch, Customer }: Pick<Values, 'Branch' | 'Customer'>,
  companyState: string | null | undefined,
  last: GstType,
): GstType | undefined {
  const supplier = Branch?.StateName || companyState;
  if (Customer?.State && supplier === undefined) return undefined;
  return gstTypeBetween(supplier, Customer?.State) ?? last;
}

/** A party as the invoice keeps it: under names that begin small, null for what is empty. */
function snapshot(record: Record<string, unknown> | undefined, columns: string) {
  if (!record) return null;
  const entries = columns
    .split(' ')
    .map((name) => [name.charAt(0).toLowerCase() + name.slice(1), record[name] || null]);
  return Object.fromEntries(entries) as Record<string, unknown>;
}

export function invoiceInput(values: Values, { FiscalYear, lines, ...paid }: Entered, GstType: GstType) {
  const { Company, Branch, Customer, BankAccount } = values;
  const due = toDate(values.DueDate);
  return {
    CompanyId: Company?.Id,
    BranchId: Branch?.Id ?? '',
    CompanyBankAccountId: BankAccount?.Id ?? '',
    CompanyCustomerId: Customer?.Id,
    InvoiceDate: toDateStr(toDate(values.InvoiceDate) ?? new Date()),
    DueDate: due ? toDateStr(due) : null,
    FiscalYear,
    GstType,
    ...calculateTotals(lines, GstType),
    AdvanceReceived: amountOf(advanceOf(paid, Customer?.Id).advance),
    Status: 'Draft',
    ApprovalStatus: false,
    PaymentStatus: 'Unpaid',
    Notes: values.Notes || null,
    Terms: values.Terms || null,
    CustomerData: snapshot(
      Customer,
      'Id CustomerName Pan Gstin Cin Email Phone Address City State Pincode Country',
    ),
    CompanyData: snapshot(
      Company,
      'Id CompanyName Prefix Cin Pan Gstin Email Phone Address City State Pincode Website PrimaryColor SecondaryColor',
    ),
    BranchData: snapshot(
      Branch && { ...Branch, Pincode: String(Branch.Pincode || '') },
      'BranchName Gstin Email Phone Address District Pincode StateName',
    ),
  };
}

export const itemInputs = (InvoiceId: string, lines: readonly Line[], type: GstType) =>
  lines.map((line, at) => ({
    ...taxedLine(line, type),
    InvoiceId,
    SlNo: at + 1,
    Unit: 'Nos',
    Quantity: amountOf(line.Quantity),
    Rate: amountOf(line.Rate),
  }));
