import { getMutationFromObj } from '@/graphql/builder';
import { graphql } from '@/graphql/tada';

import { leadSelection } from '../models';
import { GIVEN_PAPER, PAPER } from '../selections';
import { CARD, FINANCE_LEAD, FIX, FUND, LOAN } from './selections';

export const MYLEADS = graphql(
  `
    query ($Filters: Filters) {
      MyLeads(Filters: $Filters) {
        Count
        Leads {
          ...FinanceLead
          StatusReason
          Finance {
            Loan {
              ...LoanApplication
            }
            CreditCard {
              ...CardApplication
            }
            MutualFund {
              ...FundApplication
            }
          }
        }
      }
    }
  `,
  [FINANCE_LEAD, LOAN, CARD, FUND],
);

export const MYLOANS = graphql(
  `
    query ($Filters: Filters) {
      MyLoans(Filters: $Filters) {
        Count
        Loans {
          ...LoanApplication
          Lead {
            Id
            ParentId
            Contact {
              FullName
              Email
              DoB
              Aadhaar
            }
          }
        }
      }
    }
  `,
  [LOAN],
);

export const MYCREDITCARDS = graphql(
  `
    query ($Filters: Filters) {
      MyCreditCards(Filters: $Filters) {
        Count
        CreditCards {
          ...CardApplication
          Lead {
            Id
          }
        }
      }
    }
  `,
  [CARD],
);

export const CREDITFIXS = graphql(
  `
    query ($Filters: Filters) {
      CreditFixs(Filters: $Filters) {
        CreditFixs {
          ...CreditFixRecord
          Lead {
            Id
          }
        }
        Count
      }
    }
  `,
  [FIX],
);

/** The lenders' offers for one lead. */
export const LOAN_PROD = graphql(`
  query ($Filters: Filters, $LeadId: Id) {
    MyLoanProducts(Filters: $Filters, LeadId: $LeadId) {
      Count
      LoanProducts {
        Name
        Slug
        MinMonIncome
        PrePayCharges
        ProcFeeMin
        ProcFeeMax
        ProcFeePer
        IntRateMin
        ProcFee
        Emi
        Tenure
        CusTenure
        SuccRate
        Amount
        Product {
          Name
          Institution
        }
      }
    }
  }
`);

export const CREDITCARD_PROD = graphql(`
  query ($Filters: Filters, $LeadId: Id) {
    MyCreditCardProducts(Filters: $Filters, LeadId: $LeadId) {
      Count
      CreditCardProducts {
        Name
        Slug
        MinMonIncome
        AnnualFee
        AnnualFeeDesc
        SuitedFor
        SpecialOffer
        Highlights
        RewardValue
        Hits
      }
    }
  }
`);

type Saved = { Id: string; Status?: string | null; ProductType?: string | null; Tok?: string | null };
type Input = { Input?: unknown };

const pick = (...names: string[]) => Object.fromEntries(names.map((name) => [name, true]));
// Without its `Id` a part would take the place of the cached record, or bring back what was changed in it meanwhile.
const customer = ['Id', 'Mobile', 'FullName', 'Employer', 'DoB', 'MonthlyIncome'];
const finance = {
  Loan: pick('Id', 'RequestedAmt', 'SubType', 'ExistingEMI'),
  CreditCard: pick('Id', 'Institution', 'Type', 'PrevCardAmount', 'PrevInstitution', 'PrevCardNo'),
};

export const UPDATEMYLEAD = getMutationFromObj<{ UpdateMyLead?: Saved | null }, Input>(
  'UpdateMyLead',
  { ...leadSelection, Contact: pick(...customer), Finance: finance },
  null,
  { Input: 'Map' },
);
export const INSERTMYLEAD = getMutationFromObj<{ InsertMyLead?: Saved | null }, Input>(
  'InsertMyLead',
  { ...leadSelection, Tok: true, Contact: pick(...customer, 'Email', 'Address'), Finance: finance },
  null,
  { Input: 'Map' },
);

export const UPDATEMYLOAN = graphql(
  `
    mutation ($Input: Map) {
      UpdateMyLoan(Input: $Input) {
        ...LoanApplication
      }
    }
  `,
  [LOAN],
);
export const UPDATEMYLOANCUST = graphql(
  `
    mutation ($Input: Map) {
      UpdateMyLoanCust(Input: $Input) {
        ...LoanApplication
      }
    }
  `,
  [LOAN],
);
export const UPDATEMYCREDITCARD = graphql(
  `
    mutation ($Input: Map) {
      UpdateMyCreditCard(Input: $Input) {
        ...CardApplication
      }
    }
  `,
  [CARD],
);
export const UPDATEMYCREDITCARDCUST = graphql(
  `
    mutation ($Input: Map) {
      UpdateMyCreditCardCust(Input: $Input) {
        ...CardApplication
      }
    }
  `,
  [CARD],
);
export const UPDATECREDITFIX = graphql(
  `
    mutation ($Input: Map) {
      UpdateCreditFix(Input: $Input) {
        ...CreditFixRecord
      }
    }
  `,
  [FIX],
);

/** Adds one paper to a list of the application; the answer is the whole application. */
export const UPLOADLOANDOC = graphql(
  `mutation (${PAPER}) { UploadLoanDoc(${GIVEN_PAPER}) { ...LoanApplication } }`,
  [LOAN],
);
export const UPLOADCREDITCARDDOC = graphql(
  `mutation (${PAPER}) { UploadCreditCardDoc(${GIVEN_PAPER}) { ...CardApplication } }`,
  [CARD],
);
export const DELETELOANDOC = graphql(
  `
    mutation ($Id: Id, $Name: String, $DocType: String, $FileName: String) {
      DeleteLoanDoc(Id: $Id, Name: $Name, DocType: $DocType, FileName: $FileName) {
        ...LoanApplication
      }
    }
  `,
  [LOAN],
);
export const DELETECREDITCARDDOC = graphql(
  `
    mutation ($Id: Id, $Name: String, $DocType: String, $FileName: String) {
      DeleteCreditCardDoc(Id: $Id, Name: $Name, DocType: $DocType, FileName: $FileName) {
        ...CardApplication
      }
    }
  `,
  [CARD],
);

// No screen uses what follows.

const LOAN_UPLOADS = graphql(
  `
    mutation ($File: Upload, $Id: Id, $CId: Id) {
      UpdateLoanUploads(File: $File, Id: $Id, CId: $CId) {
        ...LoanApplication
      }
    }
  `,
  [LOAN],
);

export const UPDATELOANUPLOADS = () => LOAN_UPLOADS;
