import { graphql } from '@/graphql/tada';

import { CUSTOMER_DETAILS, FILES, LOAN_PAPERS, PAPERS, LEAD_CONTACT } from '../selections';

export const LOAN = graphql(
  `
    fragment LoanApplication on Loan {
      Id
      Process
      SubType
      Tenure
      AppnNo
      Institution
      RequestedAmt
      ModeOfSalaryCredit
      ...LoanPapers
      CustDetails {
        ...CustomerDetails
      }
    }
  `,
  [CUSTOMER_DETAILS, LOAN_PAPERS],
);

export const CARD_PAPERS = graphql(`fragment CardPapers on CreditCard { ${PAPERS} }`, [FILES]);

export const CARD = graphql(
  `
    fragment CardApplication on CreditCard {
      Id
      SubType
      Type
      ProductName
      AppnNo
      PrevCardAmount
      PrevProInstitution {
        Name
        Slug
        Type
        Others
      }
      PrevCardNo
      ...CardPapers
      CustDetails {
        ...CustomerDetails
      }
      Institution
    }
  `,
  [CUSTOMER_DETAILS, CARD_PAPERS],
);

export const FUND = graphql(`
  fragment FundApplication on MutualFund {
    Id
    Amount
    Type
    BankName
    BankAccountNo
    NomineeName
    NomRelation
    NomineeDob
    BankBranch
    SipDate
    MutualDocs {
      FileName
      DocType
      CreatedAt
    }
  }
`);

export const FIX = graphql(`
  fragment CreditFixRecord on CreditFix {
    Id
    Type
    Institution
    PaymentStatus
  }
`);

/** The people and the state of a finance lead. */
export const FINANCE_LEAD = graphql(
  `
    fragment FinanceLead on Lead {
      Id
      ParentId
      Contact {
        ...LeadContact
      }
      Referrer {
        Id
        UserName
      }
      Owner {
        Id
        UserName
        Mobile
      }
      Status
      Vertical
      ProductName
      ProductType
      Insurance {
        Id
        Motor {
          Id
          Type
          RegNo
        }
      }
      Description
      CreatedAt
    }
  `,
  [LEAD_CONTACT],
);
