import type { RowOf } from '@/graphql/builder';
import { recordsOf } from '@/graphql/recordsOf';
import type { ResultOf } from '@/graphql/tada';

import { accountFields, myRecordsOf, removalOf, saveOf, vendorFields, verdictOf } from '../shared/documents';

const payoutFields = `
  Id PayoutNo SerialNo FiscalYear PayoutDate DueDate CompanyId CompanyBankAccountId CompanyVendorId
  UserId PayoutTypeId Description Amount TdsPercent TdsAmount GstPercent CgstAmount SgstAmount
  IgstAmount TotalGstAmount NetAmount Notes Category Status ApprovalStatus ApprovedById ApproverId
  PaymentStatus PaidAmount BalanceAmount TdsPaymentStatus TdsPaidAmount TdsBalanceAmount CreatedAt
  UpdatedAt Docs { FileName DocType CreatedAt }
  Items { Id PayoutId SlNo HsnCode Description IsService Quantity Unit Rate Amount GstRate CgstRate CgstAmount SgstRate SgstAmount IgstRate IgstAmount TotalAmount }
`;

export const PAYOUTS = myRecordsOf(
  'Payouts',
  `${payoutFields} Company { Id CompanyName Prefix }
  CompanyBankAccount { ${accountFields} }
  CompanyVendor { ${vendorFields} User { Id UserName FullName PosId Mobile } DefaultPurpose { Id Name Direction } }
  ApprovedBy { Id FullName } CreatedBy { Id FullName } PayoutType { Id Name Direction }
  User { Id UserName FullName PosId Email Mobile }
  Employee { Id FullName WorkEmail WorkPhone EmployeeCode EmployeeKyc { Pan BankName BankAccNo Ifsc AccHolder } }`,
);

export type Payout = RowOf<ResultOf<typeof PAYOUTS>>;

export const PAYOUT_DASHBOARD_STATS = myRecordsOf(
  'Payouts',
  `Id CompanyId Company { Id CompanyName } ApprovalStatus PaymentStatus Count TotalAmount
  PaidAmountSum`,
);

export const INSERTPAYOUT = saveOf('SavePayout', payoutFields);

export const UPDATEPAYOUT = saveOf('ModifyPayout', payoutFields);

export const APPROVE_PAYOUT = verdictOf('ApprovePayout', 'PayoutNo');

export const PAYOUT_BANK_MAPPINGS = recordsOf(
  'PayoutBankMappings',
  `Id PayoutId BankLedgerId Amount CreatedAt
  BankLedger {
    Id TransactionDate Description ReferenceNo Amount LedgerEntryTypeId
    LedgerEntryType { Id Name Direction }
    CompanyBankAccount { Id AccNo MfIfscMaster { Ifsc BankName Branch City } }
  }
  Payout { Id PayoutNo CompanyVendor { Id VendorName } }`,
);

export const MAP_PAYOUT_TO_BANK = verdictOf(
  'MapPayoutToBank',
  'PayoutBankMapping { Id PayoutId BankLedgerId Amount }',
);

export const RECALCULATE_PAYOUT_BALANCE = verdictOf('RecalculatePayoutBalance');

export const DELETE_PAYOUT_BANK_MAPPING = verdictOf('DeletePayoutBankMapping');

// No screen uses what follows.

export const DELETEPAYOUT = removalOf('Payout');

export const BANK_LEDGER_DEBITS = recordsOf(
  'BankLedgers',
  `Id CompanyBankAccountId TransactionDate Description ReferenceNo Amount BalanceAmount LedgerEntryTypeId
  LedgerEntryType { Id Name Direction }
  CompanyBankAccount { Id AccNo MfIfscMaster { Ifsc BankName Branch City } }`,
);

export const DELETE_PAYOUT_DOC = verdictOf('DeletePayoutDoc');
