import { sumOf } from '../engine/amounts';
import type { Rec } from '../engine/records';
import type { Api } from '../engine/rules';
import type { Db } from '../engine/store';
import { keepsBooks } from './accounting.approvals';
import { paise } from './accounting.books';

/** What an entry adds to its account, in paise. */
export const signedPaise = ({ Direction, Amount }: Rec<'BankLedger'>) =>
  Direction === 'Credit' ? paise(Amount) : -paise(Amount);

/** How much of an entry pays invoices or payouts, in paise. */
export const mappedPaise = (db: Db, BankLedgerId: string) =>
  sumOf(
    [...db.where('InvoiceBankMapping', { BankLedgerId }), ...db.where('PayoutBankMapping', { BankLedgerId })],
    ({ Amount }) => paise(Amount),
  );

/** The statements of the companies' bank accounts. The app only reads them. */
export default function ledger({ db, record, list }: Api) {
  record('BankLedger', {
    owners: ['CompanyBankAccount.Company.OwnerId'],
    edit: () => false,
    fields: {
      MappedAmount: ({ Id }) => mappedPaise(db, Id) / 100,
      BalanceAmount: ({ Id, Amount }) => (paise(Amount) - mappedPaise(db, Id)) / 100,
    },
  });
  list('MyBankLedgers', 'BankLedger', { totals: (rows) => ({ Sum: sumOf(rows, signedPaise) / 100 }) });
  record('LedgerEntryType', { see: (_, call) => keepsBooks(db, call), edit: () => false });
}
