import { recordsOf } from '@/graphql/recordsOf';
import { graphql } from '@/graphql/tada';

export const LOANBANKCOMPANIESS = recordsOf(
  'LoanBankCompaniess',
  'Id CompanyCode CompanyName BusinessType Industry Institution Category CategoryOne Status StatusOne Reason FileUpdated',
);

export const LEAD_EMPLOYER = graphql(`
  query LeadEmployer($Filters: Filters) {
    MyLeads(Filters: $Filters) {
      Leads {
        Id
        Contact {
          Id
          Employer
        }
      }
    }
  }
`);
