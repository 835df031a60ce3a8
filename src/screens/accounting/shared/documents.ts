import type { RowOf } from '@/graphql/builder';
import { under, type Hierarchy } from '@/graphql/filters';
import { recordsOf } from '@/graphql/recordsOf';
import { graphql, type ResultOf } from '@/graphql/tada';

/** Like `recordsOf`, for the lists whose field begins with "My": `myRecordsOf('Invoices', 'Id InvoiceNo')`. */
export const myRecordsOf = <const List extends string, const Fields extends string>(
  list: List,
  fields: Fields,
) =>
  graphql(`
    query My${list}($Filters: Filters) {
      My${list}(Filters: $Filters) {
        Count
        ${list} {
          ${fields}
        }
      }
    }
  `);

/** A mutation that says how it went, and these fields besides: `verdictOf('ApprovePayout', 'PayoutNo')`. */
export const verdictOf = <const Name extends string, const More extends string = ''>(
  name: Name,
  more = '' as More,
) =>
  graphql(`
    mutation ${name}($Input: ${name}Input!) {
      ${name}(Input: $Input) {
        Success
        Message
        ${more}
      }
    }
  `);

/** Stores a record and answers these fields of it: `saveOf('SavePayout', payoutFields)`. */
export const saveOf = <const Name extends string, const Fields extends string>(name: Name, fields: Fields) =>
  graphql(`
    mutation ${name}($Input: Map) {
      ${name}(Input: $Input) {
        ${fields}
      }
    }
  `);

/** Takes a record out of the books: `removalOf('Payout')`. */
export const removalOf = <const Type extends string>(type: Type) =>
  graphql(`
    mutation Remove${type}($Input: Remove${type}Input!) {
      Remove${type}(Input: $Input) {
        Id
      }
    }
  `);

/** The companies of the user and of those below, and the records of these companies. */
export const myCompanies: Hierarchy = under('OwnerId');
export const ofMyCompanies: Hierarchy = under('Company.OwnerId');
export const ofMyAccounts: Hierarchy = under('CompanyBankAccount.Company.OwnerId');

export const COMPANYS = myRecordsOf('Companys', 'Id CompanyName Prefix Cin Pan Email Website');

export const BRANCHS = recordsOf(
  'Branchs',
  'Id BranchName CompanyId CompanyBankAccountId Gstin Email Phone Address District Pincode StateName',
);

/** The bank has no identifier, so the cache keeps its last selection: all who read it select the same. */
export const accountFields = 'Id CompanyId AccNo AccType Ifsc MfIfscMaster { Ifsc BankName Branch City }';

export const COMPANY_BANK_ACCOUNTS = recordsOf(
  'CompanyBankAccounts',
  'Id CompanyId AccNo AccType Ifsc MfIfscMaster { Ifsc BankName Branch City } Status',
);

export const HSNCODES = recordsOf('HsnCodes', 'Id Code Description Type GstRate Status');

export const PARENT_HIERARCHY_USERS = graphql(`
  query GetParentsForUser($Filters: Filters, $UserId: Id!, $IncludeSelf: Boolean, $Levels: Int) {
    GetParentsForUser(Filters: $Filters, UserId: $UserId, IncludeSelf: $IncludeSelf, Levels: $Levels) {
      Count
      Hierarchys {
        UserId
        User {
          Id
          FullName
          UserName
          Role
        }
      }
    }
  }
`);

export const customerFields = `
  Id CompanyId CustomerName CustomerType Gstin Pan Cin Aadhaar Email Phone Mobile Address City State
  Pincode Country BankAccountNo BankIfsc BankName BankBranch AccountHolderName UpiId CreditLimit
  CreditPeriod Remarks Status CreatedAt UpdatedAt
`;

export const COMPANY_CUSTOMERS = myRecordsOf(
  'CompanyCustomers',
  `${customerFields} ApprovalStatus Company { Id CompanyName }`,
);

export const vendorFields = `
  Id CompanyId UserId VendorName VendorType Gstin Pan Cin Aadhaar Email Phone Mobile Address City
  State Pincode Country BankAccountNo BankIfsc BankName BankBranch AccountHolderName UpiId
  DefaultPurposeId OneTimeLimit MonthlyLimit YearlyLimit Remarks Status CreatedAt UpdatedAt
`;

export const COMPANY_VENDORS = myRecordsOf(
  'CompanyVendors',
  `${vendorFields} ApprovalStatus Company { Id CompanyName }
  User { Id UserName FullName PosId Mobile Email } DefaultPurpose { Id Name Direction }`,
);
export type Vendor = RowOf<ResultOf<typeof COMPANY_VENDORS>>;

export const KYC_VERIFIED_USERS = graphql(`
  query KycVerifiedUsers($Filters: Filters) {
    KycVerifiedUsers(Filters: $Filters) {
      Count
      Users {
        Id
        UserName
        FullName
        PosId
        Email
        Mobile
        KycDocs {
          DocType
          FileName
        }
      }
    }
  }
`);

export const LEDGER_ENTRY_TYPES = recordsOf(
  'LedgerEntryTypes',
  'Id CompanyId ParentId Name Direction Parent { Id Name }',
);

export const MY_BANK_LEDGERS = graphql(`
    query MyBankLedgers($Filters: Filters) {
      MyBankLedgers(Filters: $Filters) {
        Count
        Sum
        BankLedgers {
          Id
          CompanyBankAccountId
          TransactionDate
          SequenceNo
          Description
          ReferenceNo
          Direction
          Amount
          MappedAmount
          Balance
          LedgerEntryTypeId
          LedgerEntryType {
            Id
            Name
            Direction
          }
          InvoiceId
          Invoice {
            Id
            InvoiceNo
            CompanyCustomer {
              Id
              CustomerName
            }
          }
          InvoiceCopy
          Notes
          RecordedById
          RecordedBy {
            Id
            FullName
          }
          Status
          ApprovalStatus
          ApprovedById
          ApprovedBy {
            Id
            FullName
          }
          ApprovedAt
          CreatedAt
          UpdatedAt
          CompanyBankAccount {
            ${accountFields}
            Company {
              Id
              CompanyName
            }
          }
          Suggested {
            TypeId
            TypeName
            Score
            MatchedOn
          }
        }
      }
    }
  `);
export type LedgerEntry = RowOf<ResultOf<typeof MY_BANK_LEDGERS>>;

/** For adding up thousands of entries, which whole would be megabytes. */
export const BANK_LEDGER_AMOUNTS = myRecordsOf('BankLedgers', 'Direction Amount MappedAmount');

const uploadOf = <const Name extends string>(name: Name) =>
  graphql(`
    mutation ${name}($Input: ${name}Input!, $File: Upload) {
      ${name}(Input: $Input, File: $File) {
        Success
        Message
        Doc {
          FileName
          DocType
        }
      }
    }
  `);

export const UPLOAD_PAYOUT_DOC = uploadOf('UploadPayoutDoc');

export const UPLOAD_VENDOR_KYC_DOC = uploadOf('UploadVendorKycDoc');
