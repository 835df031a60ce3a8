import { addDays, fiscalYearOf } from '../engine/clock';
import type { Draft, Rec } from '../engine/records';
import type { Seeds } from '../engine/seeds';
import {
  bookDay,
  fiscalLabel,
  insertNote,
  nextNumber,
  standingOf,
  summaryOf,
  taxedLine,
  totalsOf,
} from '../rules/accounting.books';
import { changeOf, customerParty, partyColumns } from '../rules/accounting.parties';
import { stateCodes } from './organisation';
import { userOf } from './users';

export const after = ['people', 'organisation', 'banks'];

const hsnCodes = [
  ['997161', 'Insurance brokerage', 18],
  ['997152', 'Fund distribution services', 18],
  ['997159', 'Loan referral services', 18],
  ['998311', 'Management consulting', 18],
  ['998361', 'Advertising services', 18],
  ['999293', 'Training and coaching', 18],
  ['997221', 'Property management', 18],
  ['491110', 'Printed brochures', 12],
  ['996511', 'Transport of goods', 5],
  ['490110', 'Printed books', 0],
] as const;

export const houses =
  'Annapoorna Bharani Chola Deccan Everest Ganga Indus Kongu Lotus Malabar Nilgiri Pallava Sagar Tirumala Vaigai'.split(
    ' ',
  );
const trades = [
  ['Motors Private Limited', 'Company'],
  ['Textiles', 'Partnership'],
  ['Traders', 'Proprietorship'],
] as const;

/** The states of the invoices, round and round, with how much of each is paid. */
const states: [Status: string, paid: number][] = [
  ['Approved', 0],
  ['Draft', 0],
  ['Paid', 1],
  ['Pending', 0],
  ['Approved', 0.4],
  ['Rejected', 0],
  ['Draft', 0],
  ['Completed', 1],
  ['Pending', 0],
  ['Uploaded', 0],
  ['Approved', 1],
  ['Cancelled', 0],
  ['Approved', 0.6],
];

/** An open entry of `accountant`, with `ceo` as its reviewer and `admin` as its approver. */
export function addEntry(seeds: Seeds, values: Draft<'AccountingApproval'>) {
  const { db } = seeds;
  const days = 1 + seeds.chance() * 12;
  const ReviewerId = userOf(db, 'ceo').Id;
  return db.insert('AccountingApproval', {
    ActionType: 'Create',
    Status: 'Pending',
    Verified: false,
    RequestedById: userOf(db, 'accountant').Id,
    RequestedAt: seeds.daysAgo(days),
    ReviewerId,
    ApproverId: userOf(db, 'admin').Id,
    ...(values.Verified && { VerifiedById: ReviewerId, VerifiedAt: seeds.daysAgo(days - 0.5) }),
    ...values,
  });
}

/** Tax numbers, address and bank of a customer or a vendor. */
export function partyDetails(seeds: Seeds, name: string) {
  const { Pan, Mobile, Address, District, State, Pincode } = seeds.person();
  const bank = seeds.pick(seeds.db.all('MfIfscMaster'));
  return {
    Pan,
    Gstin: `${String(stateCodes[State] ?? 33).padStart(2, '0')}${Pan}1Z${seeds.digits(1)}`,
    Email: `accounts@${name.split(' ', 2).join('').toLowerCase()}.example`,
    Phone: Mobile,
    Address,
    City: District,
    State,
    Pincode,
    Country: 'India',
    BankAccountNo: `${seeds.number(1, 9)}${seeds.digits(11)}`,
    BankIfsc: bank.Ifsc,
    BankName: bank.BankName,
    BankBranch: bank.Branch,
    AccountHolderName: name,
    ReviewerId: userOf(seeds.db, 'ceo').Id,
    ApproverId: userOf(seeds.db, 'admin').Id,
  };
}

function addCustomer(
  seeds: Seeds,
  CompanyId: string,
  CustomerName: string,
  CustomerType: string,
  at: number,
) {
  const isNew = at % 7 === 3;
  const isChanged = !isNew && at % 4 === 1;
  const customer = seeds.db.insert('CompanyCustomer', {
    CompanyId,
    CustomerName,
    CustomerType,
    ...partyDetails(seeds, CustomerName),
    CreditLimit: seeds.amount(100_000, 1_500_000, 50_000),
    CreditPeriod: seeds.pick([15, 30, 45]),
    Status: isNew ? 'Pending Approval' : at % 11 === 8 ? 'Inactive' : 'Active',
    ApprovalStatus: isNew || isChanged ? 'Pending' : 'Approved',
  });
  const stored = partyColumns(customerParty, customer);
  const entry = { EntityType: 'CompanyCustomer', EntityId: customer.Id, CompanyId, Verified: at % 3 === 0 };
  if (isNew) addEntry(seeds, { ...entry, PendingData: stored });
  if (isChanged) {
    const changed = { ...stored, Phone: seeds.person().Mobile, CreditPeriod: 60 };
    addEntry(seeds, { ...entry, ActionType: 'Update', ...changeOf(customerParty, stored, changed) });
  }
  return customer;
}

function addPayment(seeds: Seeds, invoice: Rec<'Invoice'>, payer: string, Amount: number, day: string) {
  const credit = seeds.db.insert('BankLedger', {
    CompanyBankAccountId: invoice.CompanyBankAccountId,
    TransactionDate: bookDay(day),
    Description: `NEFT from ${payer}`,
    ReferenceNo: `N${seeds.digits(12)}`,
    Amount,
    Direction: 'Credit',
  });
  seeds.db.insert('InvoiceBankMapping', { InvoiceId: invoice.Id, BankLedgerId: credit.Id, Amount });
}

function addInvoice(seeds: Seeds, customer: Rec<'CompanyCustomer'>, day: string, at: number) {
  const { db } = seeds;
  const { CompanyId, ReviewerId, ApproverId } = customer;
  const [Status, paid] = states[at % states.length] ?? ['Draft', 0];
  const waits = Status === 'Draft' || Status === 'Pending';
  const isApproved = !waits && Status !== 'Rejected' && Status !== 'Cancelled';
  const branch = seeds.pick(db.where('Branch', { CompanyId }));
  const GstType = branch.StateName === customer.State ? 'cgst_sgst' : 'igst';
  const lines = Array.from({ length: seeds.number(1, 3) }, (_, index) => {
    const [HsnCode, Description, GstRate] = seeds.pick(hsnCodes);
    const line = {
      HsnCode,
      Description,
      GstRate,
      Quantity: seeds.number(1, 4),
      Rate: seeds.amount(4000, 60_000, 250),
    };
    return taxedLine({ ...line, SlNo: index + 1 }, GstType);
  });
  const totals = totalsOf(lines);
  const series = { CompanyId, FiscalYear: fiscalYearOf(day), DocumentType: 'INV' };
  const invoice = db.insert('Invoice', {
    ...series,
    ...totals,
    ...(isApproved && { ...nextNumber(db, series), ApprovedById: ApproverId }),
    BranchId: branch.Id,
    CompanyBankAccountId: branch.CompanyBankAccountId,
    CompanyCustomerId: customer.Id,
    ReviewerId,
    ApproverId,
    InvoiceDate: bookDay(day),
    DueDate: bookDay(addDays(day, customer.CreditPeriod ?? 30)),
    GstType,
    NetTotal: totals.GrandTotal,
    TdsTotal: isApproved && at % 3 === 0 ? totals.SubTotal / 50 : 0,
    AdvanceReceived: at % 5 === 0 ? 2000 : 0,
    Status,
    ApprovalStatus: waits ? false : isApproved || null,
    Notes: at % 2 ? null : 'Please quote the invoice number with your payment.',
    Terms: `Payable within ${customer.CreditPeriod} days.`,
  });
  for (const line of lines) db.insert('InvoiceItem', { ...line, InvoiceId: invoice.Id });

  if (waits) {
    const entry = { EntityType: 'Invoice', EntityId: invoice.Id, CompanyId, Verified: Status === 'Pending' };
    addEntry(seeds, { ...entry, PendingData: summaryOf(db, invoice) });
  }
  if (isApproved && !paid) {
    insertNote(db, invoice, totals.SubTotal / 10, {
      DocumentType: Status === 'Approved' ? 'CRN' : 'DBN',
      InvoiceDate: bookDay(addDays(day, 2)),
      FiscalYear: fiscalYearOf(addDays(day, 2)),
      Status: 'Approved',
      ApprovalStatus: true,
      ApprovedById: ApproverId,
    });
  }
  if (paid) {
    const amount = Math.round(standingOf(db, invoice).BalanceAmount * paid * 100) / 100;
    addPayment(seeds, invoice, customer.CustomerName ?? '', amount, addDays(day, 3));
  }
}

export default function accounting(seeds: Seeds) {
  const { db } = seeds;
  db.update('User', userOf(db, 'accountant').Id, { ReferrerId: userOf(db, 'chiefaccountant').Id });
  for (const [Code, Description, GstRate] of hsnCodes) {
    db.insert('HsnCode', {
      Code,
      Description,
      GstRate,
      Type: Code.startsWith('99') ? 'SAC' : 'HSN',
      Status: 'Active',
    });
  }

  const companies = db.all('Company').map(({ Id }) => Id);
  for (const CompanyId of companies) {
    const accounts = ['Current', 'Overdraft'].map((AccType) => {
      const { Ifsc } = seeds.pick(db.all('MfIfscMaster'));
      return db.insert('CompanyBankAccount', {
        CompanyId,
        AccType,
        Ifsc,
        AccNo: `50${seeds.digits(10)}`,
        Status: 'Active',
      });
    });
    for (const { Id } of db.where('Branch', { CompanyId })) {
      db.update('Branch', Id, { CompanyBankAccountId: seeds.pick(accounts).Id });
    }
  }

  const [first = '', second = '', foreign = ''] = companies;
  const customers = houses
    .flatMap((house) => trades.map(([trade, type]) => [`${house} ${trade}`, type] as const))
    .map(([name, type], at) => addCustomer(seeds, at % 5 === 4 ? second : first, name, type, at));
  const active = customers.filter(({ Status }) => Status === 'Active');
  // The oldest first, so that the numbers rise with the days. Most are recent.
  for (let at = 0; at < 52; at++)
    addInvoice(seeds, seeds.pick(active), seeds.dayAgo(4 + Math.round((51 - at) ** 2 / 6)), at);
  addInvoice(seeds, addCustomer(seeds, foreign, 'Hampi Builders', 'Partnership', 0), seeds.dayAgo(20), 0);

  for (const { Id, CompanyId } of active.slice(0, 12)) {
    for (const days of [40, 15]) {
      const day = seeds.dayAgo(days);
      const Advance = seeds.amount(2000, 15_000, 500);
      db.insert('Proforma', {
        CompanyId,
        CompanyCustomerId: Id,
        ProformaNo:
          days > 30 ? `PF/${fiscalLabel(fiscalYearOf(day))}/${100 + db.all('Proforma').length}` : '',
        ProformaDate: bookDay(day),
        Status: days > 30 ? 'Approved' : 'Sent',
        Advance,
        AdvanceReceived: Advance,
        GrandTotal: Advance * 4,
      });
    }
  }
}
