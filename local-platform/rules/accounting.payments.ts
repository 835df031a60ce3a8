// The arithmetic and the numbering of payouts, for rules and seeds alike.
import { sumOf } from '../engine/amounts';
import type { Draft, Rec } from '../engine/records';
import type { Db } from '../engine/store';
import { fiscalLabel, paise, taxedLine, totalsOf } from './accounting.books';

type Payout = Rec<'Payout'>;

/** The items with their taxes, and what they come to in whole paise. */
export function priced(lines: readonly Draft<'PayoutItem'>[], TdsPercent: number, isInterState: boolean) {
  // An inter-state line bears IGST, any other CGST and SGST. Two units at 500 with 18 % GST within
  // a state come to 90 + 90 of tax and a total of 1,180.
  const items = lines.map((line, at) => ({
    ...taxedLine(line, isInterState ? 'igst' : 'cgst_sgst'),
    SlNo: at + 1,
    IsService: 'Y',
    Unit: 'OTH',
  }));
  const { SubTotal, CgstTotal, SgstTotal, IgstTotal, GrandTotal } = totalsOf(items);
  // TDS is taken from the sum before GST: 2 % of 1,000 is 20, so 1,180 - 20 leaves 1,160 net.
  const tds = (SubTotal * TdsPercent) / 100;
  // The set keeps distinct rates, so `others` is empty when the lines agree. With mixed rates
  // `GstPercent` becomes 0.
  const [rate, ...others] = new Set(items.map(({ GstRate }) => GstRate));
  const rounded = (amount: number) => paise(amount) / 100;
  // Rounding waits until here, so `NetAmount` is reckoned with the unrounded TDS.
  const amounts = {
    Amount: rounded(SubTotal),
    TdsAmount: rounded(tds),
    CgstAmount: rounded(CgstTotal),
    SgstAmount: rounded(SgstTotal),
    IgstAmount: rounded(IgstTotal),
    TotalGstAmount: rounded(GrandTotal - SubTotal),
    NetAmount: rounded(GrandTotal - tds),
  };
  return { items, amounts, GstPercent: others.length ? 0 : rate };
}

/** Each company counts its payouts anew in every fiscal year. */
export function nextPayoutNumber(db: Db, { CompanyId, FiscalYear }: Draft<'Payout'>) {
  const earlier = db.where('Payout', { CompanyId, FiscalYear });
  // The leading 0 lets an empty year start at 1. The highest number counts, not how many there
  // are: 1, 2 and 5 are followed by 6.
  const SerialNo = Math.max(0, ...earlier.map((one) => one.SerialNo ?? 0)) + 1;
  const series = [db.get('Company', CompanyId)?.Prefix, 'PO', fiscalLabel(FiscalYear ?? 0)];
  // Padding is a minimum: 7 becomes 007, and 1000 stays as it is.
  return { SerialNo, PayoutNo: [...series, String(SerialNo).padStart(3, '0')].join('/') };
}

/**
 * False as well when the debit or its entry type is not found, so such a debit counts towards the
 * net amount.
 */
export const paysTds = (db: Db, BankLedgerId: unknown) =>
  db.get('LedgerEntryType', db.get('BankLedger', BankLedgerId)?.LedgerEntryTypeId)?.Name === 'TDS Payment';

/** Writes what is paid and what is due of the net amount and of the TDS, as the mappings have it. */
export function settle(db: Db, payout: Payout) {
  // Recomputed from the mappings instead of adding to stored figures, so it can be repeated
  // without counting anything twice.
  const mappings = db.where('PayoutBankMapping', { PayoutId: payout.Id });
  const standing = (owed: number | null | undefined, ofTds: boolean) => {
    const paid = sumOf(mappings, (one) => (paysTds(db, one.BankLedgerId) === ofTds ? paise(one.Amount) : 0));
    const due = paise(owed) - paid;
    // With 1,160 owed and 1,000.30 paid, 159.70 is due and the state is "Partial". Nothing paid
    // means "Unpaid", even where nothing is owed.
    return { paid: paid / 100, due: due / 100, state: !paid ? 'Unpaid' : due > 0 ? 'Partial' : 'Paid' };
  };
  const net = standing(payout.NetAmount, false);
  const tds = standing(payout.TdsAmount, true);
  // An unapproved payout keeps its `Status`, since spreading a false or null adds no column. An
  // approved one can also go back from "Paid" to "Approved" when a mapping is deleted.
  return db.update('Payout', payout.Id, {
    ...(payout.ApprovalStatus && { Status: net.state === 'Paid' ? 'Paid' : 'Approved' }),
    PaymentStatus: net.state,
    PaidAmount: net.paid,
    BalanceAmount: net.due,
    TdsPaymentStatus: payout.TdsAmount ? tds.state : 'N/A',
    TdsPaidAmount: tds.paid,
    TdsBalanceAmount: tds.due,
  });
}

/** What the reviewer of a payout is shown. */
export const payoutSummary = (db: Db, payout: Payout) => ({
  Payee:
    db.get('CompanyVendor', payout.CompanyVendorId)?.VendorName ??
    db.get('Employee', payout.EmployeeId)?.FullName ??
    db.get('User', payout.UserId)?.FullName,
  NetAmount: payout.NetAmount,
  PayoutDate: payout.PayoutDate?.slice(0, 10),
  Company: db.get('Company', payout.CompanyId)?.CompanyName,
  BankAccount: db.get('CompanyBankAccount', payout.CompanyBankAccountId)?.AccNo,
  Purpose: db.get('LedgerEntryType', payout.PayoutTypeId)?.Name,
  Amount: payout.Amount,
  TotalGstAmount: payout.TotalGstAmount,
  TdsAmount: payout.TdsAmount,
  Description: payout.Description,
});
