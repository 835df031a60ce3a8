import { addDays, fiscalYearOf, momentOf } from '../engine/clock';
import type { Draft, Rec } from '../engine/records';
import type { Seeds } from '../engine/seeds';
import { bookDay, paise } from '../rules/accounting.books';
import { nextPayoutNumber, payoutSummary, priced, settle } from '../rules/accounting.payments';
import { addEntry } from './accounting';
import { addLedgerEntry, entryTypeOf, runBalances } from './ledger';
import { userOf } from './users';

export const after = ['vendors', 'hr'];

/** The states of the payouts, round and round, with how much of each is paid. */
const states: [Status: string, paid: number][] = [
  ['Approved', 1],
  ['Approved', 0],
  ['Draft', 0],
  ['Approved', 0.4],
  ['Rejected', 0],
  ['Approved', 1],
  ['Pending', 0],
  ['Approved', 0],
  ['Cancelled', 0],
  ['Approved', 1],
  ['Draft', 0],
];

type Work = [Description: string, HsnCode: string, GstRate: number];

/** By the last word of a vendor's name. */
const works: Record<string, [Work, Work]> = {
  Couriers: [
    ['Delivery of policy papers', '996812', 18],
    ['Transport of goods', '996511', 5],
  ],
  Printers: [
    ['Brochures and visiting cards', '998912', 18],
    ['Training booklets', '490110', 5],
  ],
  Consultants: [
    ['Monthly retainer', '998311', 18],
    ['Review of tax returns', '998231', 18],
  ],
};

type Payee = { columns: Draft<'Payout'>; purpose: string; work: Work[]; isInterState?: boolean };

function vendorPayee(seeds: Seeds, vendor: Rec<'CompanyVendor'>): Payee {
  const trade = vendor.VendorName?.split(' ').at(-1) ?? '';
  return {
    columns: { CompanyId: vendor.CompanyId, CompanyVendorId: vendor.Id },
    purpose: trade === 'Consultants' ? 'Professional Fees' : 'Vendor Payment',
    work: works[trade]?.slice(0, seeds.number(1, 2)) ?? [],
    isInterState: vendor.State !== seeds.db.get('Company', vendor.CompanyId)?.State,
  };
}

/** What is paid went out two days later. What is still due has a fresh debit that waits to be mapped. */
function addDebits(seeds: Seeds, payout: Rec<'Payout'>, day: string, share: number) {
  const { db } = seeds;
  const { Id: PayoutId, CompanyBankAccountId, PayoutNo } = payout;
  for (const [owed, part, LedgerEntryTypeId, Description] of [
    [payout.NetAmount, share, payout.PayoutTypeId, `NEFT to ${payoutSummary(db, payout).Payee}`],
    [payout.TdsAmount, Math.floor(share), entryTypeOf(db, 'TDS Payment'), `Tax challan 281 for ${PayoutNo}`],
  ] as const) {
    const debit = { CompanyBankAccountId, LedgerEntryTypeId, Description, Direction: 'Debit' };
    const paid = Math.round(paise(owed) * part);
    if (paid) {
      const { Id, Amount } = addLedgerEntry(seeds, addDays(day, 2), { ...debit, Amount: paid / 100 });
      db.insert('PayoutBankMapping', { PayoutId, BankLedgerId: Id, Amount });
    }
    if (paid < paise(owed))
      addLedgerEntry(seeds, seeds.dayAgo(1), { ...debit, Amount: (paise(owed) - paid) / 100 });
  }
}

function addPayout(seeds: Seeds, { columns, purpose, work, isInterState = false }: Payee, at: number) {
  const { db } = seeds;
  // The oldest first, so that the numbers rise with the days. Most are recent.
  const day = seeds.dayAgo(3 + Math.round((59 - at) ** 2 / 9));
  const [Status, paid] = states[at % states.length] ?? ['Draft', 0];
  const waits = Status === 'Draft' || Status === 'Pending';
  const isApproved = Status === 'Approved';
  const TdsPercent = [2, 0, 10][at % 3] ?? 0;
  const lines = work.map(([Description, HsnCode, GstRate]) => ({
    Description,
    HsnCode,
    GstRate,
    Quantity: seeds.number(1, 3),
    Rate: seeds.amount(2000, 24_000, 250),
  }));
  const { items, amounts, GstPercent } = priced(lines, TdsPercent, isInterState);
  const series = { CompanyId: columns.CompanyId, FiscalYear: fiscalYearOf(day) };
  const ApproverId = userOf(db, 'admin').Id;
  const payout = db.insert('Payout', {
    ...columns,
    ...series,
    ...amounts,
    ...(isApproved && { ...nextPayoutNumber(db, series), ApprovedById: ApproverId }),
    TdsPercent,
    GstPercent,
    CompanyBankAccountId: db.find('CompanyBankAccount', { CompanyId: columns.CompanyId })?.Id,
    PayoutTypeId: entryTypeOf(db, purpose),
    PayoutDate: bookDay(day),
    DueDate: bookDay(addDays(day, 30)),
    Description: lines[0]?.Description,
    Notes: at % 4 ? '' : 'Checked against the bill.',
    Category: purpose,
    Status,
    ApprovalStatus: waits ? false : isApproved || null,
    CreatedById: userOf(db, 'accountant').Id,
    CreatedAt: momentOf(day, 11),
    ReviewerId: userOf(db, 'ceo').Id,
    ApproverId,
  });
  for (const item of items) db.insert('PayoutItem', { ...item, PayoutId: payout.Id });
  if (waits) {
    const entry = { EntityType: 'Payout', EntityId: payout.Id, CompanyId: payout.CompanyId };
    addEntry(seeds, { ...entry, Verified: Status === 'Pending', PendingData: payoutSummary(db, payout) });
  }
  if (isApproved) addDebits(seeds, payout, day, paid);
  settle(db, payout);
  db.update('Payout', payout.Id, { UpdatedAt: momentOf(addDays(day, 2), 15) });
}

function employeePayee(seeds: Seeds, CompanyId: string | undefined): Payee {
  const { db } = seeds;
  const { Id = '', FullName } = db.find('Employee', { CompanyId }) ?? {};
  const { BankName, Ifsc } = seeds.pick(db.all('MfIfscMaster'));
  const BankAccNo = `3${seeds.digits(10)}`;
  db.update('Employee', Id, {
    EmployeeKyc: { Pan: seeds.person().Pan, BankName, Ifsc, BankAccNo, AccHolder: FullName },
  });
  return { columns: { CompanyId, EmployeeId: Id }, purpose: 'Salary', work: [['Arrears of salary', '', 0]] };
}

export default function payouts(seeds: Seeds) {
  const { db } = seeds;
  const CompanyId = db.all('Company')[0]?.Id;
  const vendors = db.where('CompanyVendor', { Status: 'Active' });
  const userPayee = (): Payee => ({
    columns: { CompanyId, UserId: userOf(db, seeds.pick(['partner', 'tl', 'bl'])).Id },
    purpose: 'Commission Payout',
    work: [['Commission on referrals', '', 0]],
  });
  for (let at = 0; at < 60; at++) {
    if (at === 55) addPayout(seeds, employeePayee(seeds, CompanyId), at);
    else addPayout(seeds, at % 5 === 2 ? userPayee() : vendorPayee(seeds, seeds.pick(vendors)), at);
  }
  runBalances(db);
}
