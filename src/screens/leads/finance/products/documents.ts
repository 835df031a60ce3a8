import { graphql } from '@/graphql/tada';

import { CUSTOMER_DETAILS, FILES } from '../../selections';
import { FINANCE_LEAD, LOAN } from '../selections';

/** The banks that serve a pincode. */
export const BANKSERVICEABLEPINCODES = graphql(`
  query ($Filters: Filters) {
    BankServiceablePincodes(Filters: $Filters) {
      Count
      BankServiceablePincodes {
        CompanyName
        Pincode
      }
    }
  }
`);

export const MYLEADS = graphql(
  `
    query ($Filters: Filters) {
      MyLeads(Filters: $Filters) {
        Count
        Leads {
          ...FinanceLead
          RefNo
          Finance {
            Loan {
              ...LoanApplication
              Profession
            }
            CreditCard {
              Id
              SubType
              KycFile {
                ...Files
              }
              BankStatement {
                ...Files
              }
              PaySlip {
                ...Files
              }
              Additional {
                ...Files
              }
              CustDetails {
                ...CustomerDetails
              }
              Institution
            }
            MutualFund {
              Amount
              Type
            }
          }
        }
      }
    }
  `,
  [FINANCE_LEAD, LOAN, CUSTOMER_DETAILS, FILES],
);
