import { graphql } from '@/graphql/tada';

import { CUSTOMER_DETAILS } from '../../selections';
import { CARD_PAPERS, FINANCE_LEAD, LOAN } from '../selections';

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

// No screen uses what follows.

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
              ...CardPapers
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
  [FINANCE_LEAD, LOAN, CUSTOMER_DETAILS, CARD_PAPERS],
);
