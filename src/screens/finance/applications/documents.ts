import { graphql } from '@/graphql/tada';

const NEW_LEAD = graphql(`
  fragment PartnerLead on Lead {
    Id
    Status
    Vertical
    ProductType
    Contact {
      Id
      FullName
      Mobile
      Email
      Pincode
      ProfessionType
    }
  }
`);

export const INSERTEQUITYLEAD = graphql(
  `
    mutation ($Input: Map) {
      InsertMyLead(Input: $Input) {
        ...PartnerLead
        Finance {
          Id
          ProductType
          Equity {
            Id
            EstimatedAmount
          }
        }
      }
    }
  `,
  [NEW_LEAD],
);

export const INSERTBONDLEAD = graphql(
  `
    mutation ($Input: Map) {
      InsertMyLead(Input: $Input) {
        ...PartnerLead
        Finance {
          Id
          ProductType
          Bonds {
            Id
            TypeOfBond
          }
        }
      }
    }
  `,
  [NEW_LEAD],
);

export const INSERTGROUPTERMLEAD = graphql(
  `
    mutation ($Input: Map) {
      InsertMyLead(Input: $Input) {
        ...PartnerLead
        Contact {
          DoB
          MonthlyIncome
        }
        Insurance {
          Id
          GroupTermLife {
            Id
            Premium
            PremiumTerm
            PremiumFrequency
            ProductName
          }
        }
      }
    }
  `,
  [NEW_LEAD],
);
