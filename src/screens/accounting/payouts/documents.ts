import type { RowOf } from '@/graphql/builder';
import { recordsOf } from '@/graphql/recordsOf';
import { graphql, type ResultOf } from '@/graphql/tada';

import { accountFields, vendorFields } from '../shared/documents';

const payoutFields = graphql(`
  fragment PayoutFields on Payout {
    Id
    PayoutNo
    SerialNo
    FiscalYear
    PayoutDate
    DueDate
    CompanyId
    CompanyBankAccountId
    CompanyVendorId
    UserId
    PayoutTypeId
    Description
    Amount
    TdsPercent
    TdsAmount
    GstPercent
    CgstAmount
    SgstAmount
    IgstAmount
    TotalGstAmount
    NetAmount
    Notes
    Category
    Status
    ApprovalStatus
    ApprovedById
    ApproverId
    PaymentStatus
    PaidAmount
    BalanceAmount
    TdsPaymentStatus
    TdsPaidAmount
    TdsBalanceAmount
    CreatedAt
    UpdatedAt
    Docs {
      FileName
      DocType
      CreatedAt
    }
    Items {
      Id
      PayoutId
      SlNo
      HsnCode
      Description
      IsService
      Quantity
      Unit
      Rate
      Amount
      GstRate
      CgstRate
      CgstAmount
      SgstRate
      SgstAmount
      IgstRate
      IgstAmount
      TotalAmount
    }
  }
`);

export const PAYOUTS = graphql(
  `
    query MyPayouts($Filters: Filters) {
      MyPayouts(Filters: $Filters) {
        Count
        Payouts {
          ...PayoutFields
          Company {
            Id
            CompanyName
            Prefix
            State
          }
          CompanyBankAccount {
            ...CompanyBankAccountFields
          }
          CompanyVendor {
            ...CompanyVendorFields
            User {
              Id
              UserName
              FullName
              PosId
              Mobile
            }
            DefaultPurpose {
              Id
              Name
              Direction
            }
          }
          ApprovedBy {
            Id
            FullName
          }
          CreatedBy {
            Id
            FullName
          }
          PayoutType {
            Id
            Name
            Direction
          }
          User {
            Id
            UserName
            FullName
            PosId
            Email
            Mobile
          }
          Employee {
            Id
            FullName
            WorkEmail
            WorkPhone
            EmployeeCode
            EmployeeKyc {
              Pan
              BankName
              BankAccNo
              Ifsc
              AccHolder
            }
          }
        }
      }
    }
  `,
  [payoutFields, accountFields, vendorFields],
);

export type Payout = RowOf<ResultOf<typeof PAYOUTS>>;

export const PAYOUT_DASHBOARD_STATS = graphql(`
  query MyPayouts($Filters: Filters) {
    MyPayouts(Filters: $Filters) {
      Count
      Payouts {
        Id
        CompanyId
        Company {
          Id
          CompanyName
        }
        ApprovalStatus
        PaymentStatus
        Count
        TotalAmount
        PaidAmountSum
      }
    }
  }
`);

export const INSERTPAYOUT = graphql(
  `
    mutation SavePayout($Input: Map) {
      SavePayout(Input: $Input) {
        ...PayoutFields
      }
    }
  `,
  [payoutFields],
);

export const UPDATEPAYOUT = graphql(
  `
    mutation ModifyPayout($Input: Map) {
      ModifyPayout(Input: $Input) {
        ...PayoutFields
      }
    }
  `,
  [payoutFields],
);

export const APPROVE_PAYOUT = graphql(`
  mutation ApprovePayout($Input: ApprovePayoutInput!) {
    ApprovePayout(Input: $Input) {
      Success
      Message
      PayoutNo
    }
  }
`);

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

export const MAP_PAYOUT_TO_BANK = graphql(`
  mutation MapPayoutToBank($Input: MapPayoutToBankInput!) {
    MapPayoutToBank(Input: $Input) {
      Success
      Message
      PayoutBankMapping {
        Id
        PayoutId
        BankLedgerId
        Amount
      }
    }
  }
`);

export const RECALCULATE_PAYOUT_BALANCE = graphql(`
  mutation RecalculatePayoutBalance($Input: RecalculatePayoutBalanceInput!) {
    RecalculatePayoutBalance(Input: $Input) {
      Success
      Message
    }
  }
`);

export const DELETE_PAYOUT_BANK_MAPPING = graphql(`
  mutation DeletePayoutBankMapping($Input: DeletePayoutBankMappingInput!) {
    DeletePayoutBankMapping(Input: $Input) {
      Success
      Message
    }
  }
`);

export const DELETEPAYOUT = graphql(`
  mutation RemovePayout($Input: RemovePayoutInput!) {
    RemovePayout(Input: $Input) {
      Id
    }
  }
`);

export const BANK_LEDGER_DEBITS = recordsOf(
  'BankLedgers',
  `Id CompanyBankAccountId TransactionDate Description ReferenceNo Amount BalanceAmount LedgerEntryTypeId
  LedgerEntryType { Id Name Direction }
  CompanyBankAccount { Id AccNo MfIfscMaster { Ifsc BankName Branch City } }`,
);

export const DELETE_PAYOUT_DOC = graphql(`
  mutation DeletePayoutDoc($Input: DeletePayoutDocInput!) {
    DeletePayoutDoc(Input: $Input) {
      Success
      Message
    }
  }
`);
