import type { RowOf } from '@/graphql/builder';
import { graphql, type ResultOf } from '@/graphql/tada';
import { CORE, FINANCE, INSURANCE } from '@/screens/leads/shared/view/documents';

/** Applications with all that tells how far each has been filled in. */
export const MYLEADS = graphql(
  `
    query ($Filters: Filters) {
      MyLeads(Filters: $Filters) {
        Count
        Leads {
          ...CoreLead
          ...LeadFinance
          ...LeadInsurance
          Insurance {
            Motor {
              BusinessType
              KycFile {
                FileName
                CreatedAt
              }
              MotorDocs {
                FileName
                DocType
                CreatedAt
              }
            }
          }
        }
      }
    }
  `,
  [CORE, FINANCE, INSURANCE],
);
export type ApplicationRow = RowOf<ResultOf<typeof MYLEADS>>;
