import dayjs from 'dayjs';

import { amountOf } from '@/utils/amounts';
import { dayFromServer, toDate, toDateStr } from '@/utils/dates';
import { isIdNull, joined } from '@/utils/string';

import { namedBy } from '../../shared/choices';
import { fiscalYearText, getFiscalYearStart } from '../../shared/figures';
import type { GstType } from '../../shared/GstChips';
import { gstTypeBetween } from '../../shared/gstStates';
import type { Payout } from '../documents';
import { newLine, totalsOf, type Line } from './totals';

type Chosen = { Id: string; CompanyId?: string | null };
/** A user has no state. */
type Payee = Chosen & { State?: string | null };

export type Values = {
  Company?: Chosen;
  BankAccount?: Chosen;
  Vendor?: Payee & { VendorName?: string | null };
  User?: Payee & { FullName?: string | null };
  PayoutType?: Chosen;
  PayoutDate?: Date;
  DueDate?: Date;
  Description?: string;
  Notes?: string;
  Category?: string;
};

/** What the form keeps beside its fields. */
export type Entered = { isDirect: boolean; FiscalYear: number; lines: Line[]; tds: string };

/** How they read, where somebody else has changed them. */
export const wordings = {
  isDirect: { label: 'Direct User Payout' },
  FiscalYear: { label: 'Financial Year', write: fiscalYearText },
  lines: {
    label: 'Line Items',
    write: (lines: Line[]) =>
      lines.map(({ hsnCode, description, quantity, rate, gstRate }) =>
        joined(', ', description, hsnCode, `${quantity} × ₹${rate}`, `GST ${gstRate}%`),
      ),
  },
  tds: { label: 'TDS % (optional)' },
};

/** A new form, or that of a stored payout. */
export function startOf(stored?: Partial<Payout>, now = new Date()): { values: Values; entered: Entered } {
  const PayoutDate = dayFromServer(stored?.PayoutDate) ?? now;
  // The server makes the items anew at each save: their place is what stays.
  const lines = (stored?.Items ?? []).map((item, at) => ({
    id: String(at),
    hsnCode: item.HsnCode ?? '',
    description: item.Description ?? '',
    quantity: String(item.Quantity || 1),
    rate: String(item.Rate ?? 0),
    gstRate: item.GstRate ?? 0,
  }));
  return {
    values: {
      Company: namedBy(stored?.CompanyId, stored?.Company),
      BankAccount: namedBy(stored?.CompanyBankAccountId, stored?.CompanyBankAccount),
      Vendor: namedBy(stored?.CompanyVendorId, stored?.CompanyVendor),
      User: namedBy(stored?.UserId, stored?.User),
      PayoutType: namedBy(stored?.PayoutTypeId, stored?.PayoutType),
      PayoutDate,
      DueDate: dayFromServer(stored?.DueDate) ?? dayjs(now).add(30, 'day').toDate(),
      Description: stored?.Description ?? '',
      Notes: stored?.Notes ?? '',
      Category: stored?.Category ?? 'Vendor Payment',
    },
    entered: {
      isDirect: !isIdNull(stored?.UserId) && isIdNull(stored?.CompanyVendorId),
      FiscalYear: stored?.FiscalYear ?? getFiscalYearStart(PayoutDate),
      lines: lines.length ? lines : [newLine()],
      tds: String(stored?.TdsPercent ?? 0),
    },
  };
}

/** The kind of a stored payout's taxes, if it has any. */
export const storedGstType = (stored?: Partial<Payout>): GstType | undefined =>
  stored?.TotalGstAmount ? (stored.IgstAmount ? 'igst' : 'cgst_sgst') : undefined;

/**
 * What the states of the company and its payee say, or else the taxes of the stored payout. It is split where one has no
 * state. Nothing while that of the company is not known, nor where one has a name that tells nothing.
 */
export function gstTypeOf(
  company: Chosen | undefined,
  payee: Payee | undefined,
  companyState: string | null | undefined,
  stored?: Partial<Payout>,
): GstType | undefined {
  const told = gstTypeBetween(companyState, payee?.State);
  if (told) return told;
  const isAsStored =
    company?.Id === stored?.CompanyId && [stored?.CompanyVendorId, stored?.UserId].includes(payee?.Id);
  const hasNoState = !payee?.State || companyState === null || companyState === '';
  return (isAsStored && storedGstType(stored)) || (hasNoState ? 'cgst_sgst' : undefined);
}

export function payoutInput(values: Values, { isDirect, FiscalYear, lines, tds }: Entered, type?: GstType) {
  const IsInterState = type === 'igst';
  return {
    CompanyId: values.Company?.Id,
    CompanyBankAccountId: values.BankAccount?.Id,
    CompanyVendorId: isDirect ? undefined : values.Vendor?.Id,
    UserId: isDirect ? values.User?.Id : undefined,
    PayoutTypeId: values.PayoutType?.Id,
    PayoutDate: toDateStr(toDate(values.PayoutDate) ?? new Date()),
    DueDate: toDateStr(toDate(values.DueDate) ?? new Date()),
    FiscalYear,
    ...totalsOf(lines, tds, IsInterState),
    IsInterState,
    Description: values.Description ?? '',
    Notes: values.Notes ?? '',
    Category: values.Category ?? '',
    Status: 'Draft',
    Items: lines
      .filter((line) => amountOf(line.rate) > 0 && amountOf(line.quantity) > 0)
      .map((line, at) => ({
        SlNo: at + 1,
        HsnCode: line.hsnCode,
        Description: line.description,
        IsService: 'Y',
        Quantity: amountOf(line.quantity),
        Unit: 'OTH',
        Rate: amountOf(line.rate),
        GstRate: line.gstRate,
      })),
  };
}

export type PayoutInput = ReturnType<typeof payoutInput>;

/** The first thing that stops a save. A negative line would count in the totals without being sent. */
export function objectionTo(values: Values, entered: Entered, type: GstType | undefined) {
  const { isDirect, lines } = entered;
  if (!values.Company) return 'Please select a company';
  if (!values.BankAccount) return 'Please select a bank account';
  if (!isDirect && !values.Vendor) return 'Please select a vendor or enable direct user payout';
  if (isDirect && !values.User) return 'Please select a user for direct payout';
  if (!values.PayoutType) return 'Please select payout type';
  if (!values.PayoutDate) return 'Please select payout date';
  const { Amount, Items, TotalGstAmount } = payoutInput(values, entered);
  const isNegative = lines.some((line) => amountOf(line.quantity) < 0 || amountOf(line.rate) < 0);
  if (Amount <= 0 || isNegative) return 'Please enter a valid amount';
  if (!Items.length) return 'Add at least one line item with a rate and quantity';
  return TotalGstAmount && !type ? 'Please select the GST type' : undefined;
}
