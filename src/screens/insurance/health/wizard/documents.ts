import { graphql } from '@/graphql/tada';
import { FILES, GIVEN_PAPER, PAPER } from '@/screens/leads/shared/selections';

import { NEW_LEAD } from '../../shared/documents';
import { HEALTH_MEMBER } from '../../shared/healthDocuments';

const FAMILY = graphql(
  `
    fragment HealthFamily on Health {
      Id
      CoverAmount
      Members {
        ...HealthMemberFields
      }
      KycFile {
        ...Files
      }
      Others {
        ...Files
      }
    }
  `,
  [HEALTH_MEMBER, FILES],
);

export const INSERTMYLEAD = graphql(
  `
    mutation ($Input: Map) {
      InsertMyLead(Input: $Input) {
        ...NewInsuranceLead
        Insurance {
          # With their identifiers, or the cache would lay these two over the lead view's.
          Id
          Health {
            Id
            Members {
              Name
              Id
              Dob
              HeightFeet
              HeightInch
              Weight
              Occupation
              Relation
            }
          }
        }
      }
    }
  `,
  [NEW_LEAD],
);

export const UPDATEMYHEALTH = graphql(
  `
    mutation ($Flag: String, $Input: Map) {
      UpdateMyHealth(Flag: $Flag, Input: $Input) {
        ...HealthFamily
      }
    }
  `,
  [FAMILY],
);

export const UPLOADHEALTHDOC = graphql(
  `mutation (${PAPER}) { UploadHealthDoc(${GIVEN_PAPER}) { ...HealthFamily } }`,
  [FAMILY],
);
