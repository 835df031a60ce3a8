import type { RowOf } from '@/graphql/builder';
import type { ResultOf } from '@/graphql/tada';
import { amountOf } from '@/utils/amounts';
import { toDate, toDateStr } from '@/utils/dates';

import type { BRANCHS, COMPANY_CUSTOMERS, COMPANYS } from '../../shared/documents';
import { calculateTotals, type GstType, type Line } from './tax';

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
  GstType: GstType;
  /** Stands wherever the states of the two parties do not decide. */
  ownType: GstType;
  FiscalYear: number;
  lines: Line[];
  advance: string;
  /** The proformas that were summed for the advance, and whose they are. */
  ticked: { customerId?: string; ids: readonly string[] };
};

/** A party as the invoice keeps it: under names that begin small, null for what is empty. */
function snapshot(record: Record<string, unknown> | undefined, columns: string) {
  if (!record) return null;
  const entries = columns
    .split(' ')
    .map((name) => [name.charAt(0).toLowerCase() + name.slice(1), record[name] || null]);
  return Object.fromEntries(entries) as Record<string, unknown>;
}

export function invoiceInput(values: Values, { GstType, FiscalYear, lines, advance }: Entered) {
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
    ...calculateTotals(lines),
    AdvanceReceived: amountOf(advance),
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

export const itemInputs = (InvoiceId: string, lines: readonly Line[]) =>
  lines.map(({ tempId: _tempId, own: _own, ...line }, at) => ({
    ...line,
    InvoiceId,
    SlNo: at + 1,
    Unit: 'Nos',
    Quantity: amountOf(line.Quantity),
    Rate: amountOf(line.Rate),
  }));
