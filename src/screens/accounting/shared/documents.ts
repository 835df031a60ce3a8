import { under, type Hierarchy } from '@/graphql/filters';
import { recordsOf } from '@/graphql/recordsOf';
import { graphql } from '@/graphql/tada';

/** The companies of the user and of those below, and the records of these companies. */
export const myCompanies: Hierarchy = under('OwnerId');
export const ofMyCompanies: Hierarchy = under('Company.OwnerId');

export const COMPANYS = graphql(`
  query MyCompanys($Filters: Filters) {
    MyCompanys(Filters: $Filters) {
      Count
      Companys {
        Id
        CompanyName
        Prefix
        Cin
        Pan
        Gstin
        Email
        Phone
        Address
        City
        State
        Pincode
        Website
        PrimaryColor
        SecondaryColor
      }
    }
  }
`);

export const BRANCHS = recordsOf(
  'Branchs',
  'Id BranchName CompanyId CompanyBankAccountId Gstin Email Phone Address District Pincode StateName',
);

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

export const customerFields = graphql(`
  fragment CompanyCustomerFields on CompanyCustomer {
    Id
    CompanyId
    CustomerName
    CustomerType
    Gstin
    Pan
    Cin
    Aadhaar
    Email
    Phone
    Mobile
    Address
    City
    State
    Pincode
    Country
    BankAccountNo
    BankIfsc
    BankName
    BankBranch
    AccountHolderName
    UpiId
    CreditLimit
    CreditPeriod
    Remarks
    Status
    CreatedAt
    UpdatedAt
  }
`);

export const COMPANY_CUSTOMERS = graphql(
  `
    query MyCompanyCustomers($Filters: Filters) {
      MyCompanyCustomers(Filters: $Filters) {
        Count
        CompanyCustomers {
          ...CompanyCustomerFields
          ApprovalStatus
          Company {
            Id
            CompanyName
          }
        }
      }
    }
  `,
  [customerFields],
);
