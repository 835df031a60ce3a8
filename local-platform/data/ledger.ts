import type { Draft } from '../engine/records';
import type { Seeds } from '../engine/seeds';
import type { Db } from '../engine/store';
import { bookDay } from '../rules/accounting.books';
import { signedPaise } from '../rules/ledger';
import { userOf } from './users';

export const after = ['accounting'];

/** With the words of a statement that point to each, and the usual size of an entry. */
const entryTypes: [Name: string, Direction: 'C' | 'D', narration: string, most: number][] = [
  ['Commission Received', 'C', 'NEFT brokerage settlement', 160_000],
  ['Invoice Receipt', 'C', 'RTGS from customer', 120_000],
  ['Interest Received', 'C', 'Interest on deposit', 9000],
  ['Vendor Payment', 'D', 'NEFT to supplier', 60_000],
  ['Commission Payout', 'D', 'IMPS partner commission', 40_000],
  ['Professional Fees', 'D', 'NEFT consultancy fee', 50_000],
  ['Rent', 'D', 'Standing order office rent', 70_000],
  ['Salary', 'D', 'Salary transfer', 55_000],
  ['Bank Charges', 'D', 'Service charges', 900],
  ['TDS Payment', 'D', 'Tax challan 281', 6000],
];

const openingBalance = 1_500_000;

export const entryTypeOf = (db: Db, Name: string) => db.find('LedgerEntryType', { Name })?.Id;

/** What every line of a statement has. */
function recorded({ db }: Seeds, TransactionDate: string): Draft<'BankLedger'> {
  return {
    RecordedById: userOf(db, 'accountant').Id,
    Status: 'Active',
    ApprovalStatus: 'Approved',
    ApprovedById: userOf(db, 'admin').Id,
    ApprovedAt: TransactionDate,
    CreatedAt: TransactionDate,
  };
}

/** One more line of a statement, on a day written "YYYY-MM-DD". `runBalances` has to follow the last one. */
export function addLedgerEntry(seeds: Seeds, day: string, values: Draft<'BankLedger'>) {
  const TransactionDate = bookDay(day);
  return seeds.db.insert('BankLedger', {
    ...recorded(seeds, TransactionDate),
    TransactionDate,
    ReferenceNo: `N${seeds.digits(12)}`,
    ...values,
  });
}

/** Numbers the lines of each account by their days, and lets each balance follow from the one before. */
export function runBalances(db: Db) {
  for (const { Id: CompanyBankAccountId } of db.all('CompanyBankAccount')) {
    const lines = db
      .where('BankLedger', { CompanyBankAccountId })
      .sort((one, other) => Date.parse(one.TransactionDate ?? '') - Date.parse(other.TransactionDate ?? ''));
    let balance = openingBalance * 100;
    for (const [at, line] of lines.entries()) {
      balance += signedPaise(line);
      db.update('BankLedger', line.Id, { SequenceNo: at + 1, Balance: balance / 100 });
    }
  }
}

export default function ledger(seeds: Seeds) {
  const { db } = seeds;
  const types = entryTypes.map(([Name, Direction, narration, most]) => ({
    ...db.insert('LedgerEntryType', { Name, Direction }),
    narration,
    most,
  }));

  for (const { BankLedgerId, InvoiceId } of db.all('InvoiceBankMapping')) {
    const credit = db.get('BankLedger', BankLedgerId);
    if (!credit) continue;
    db.update('BankLedger', credit.Id, {
      ...recorded(seeds, credit.TransactionDate ?? ''),
      InvoiceId,
      LedgerEntryTypeId: entryTypeOf(db, 'Invoice Receipt'),
    });
  }

  const accounts = db
    .all('Company')
    .slice(0, 2)
    .flatMap(({ Id }) => db.where('CompanyBankAccount', { CompanyId: Id }));
  const days = Array.from({ length: 420 }, (_, ago) => seeds.dayAgo(ago + 1));
  for (let left = 2000 - db.all('BankLedger').length; left > 0; left--) {
    const { Id, Name, Direction, narration, most } = seeds.pick(types);
    const isFiled = seeds.often(0.8);
    addLedgerEntry(seeds, seeds.pick(days), {
      CompanyBankAccountId: seeds.pick(accounts).Id,
      Description: `${narration} ${seeds.digits(5)}`,
      Direction: Direction === 'C' ? 'Credit' : 'Debit',
      Amount: seeds.number(most * 10, most * 100) / 100,
      ...(isFiled
        ? { LedgerEntryTypeId: Id }
        : { Suggested: { TypeId: Id, TypeName: Name, Score: seeds.number(62, 98), MatchedOn: narration } }),
      ...(left % 9 === 0 && { Notes: 'Checked against the printed statement.' }),
    });
  }
  runBalances(db);
}
