import { getMapQuery } from '@/graphql/builder';
import { graphql, type ResultOf } from '@/graphql/tada';

import { INSURED_CUSTOMER } from './documents';

export const HEALTH_MEMBER = graphql(`
  fragment HealthMemberFields on HealthMember {
    Id
    Name
    Dob
    HeightFeet
    HeightInch
    Weight
    Insure
    Relation
    Occupation
    Gender
  }
`);

/** Who is to be insured, for how much and for whose benefit. It carries its lead's `Id`. */
export const HEALTH = graphql(
  `
    fragment HealthFields on Health {
      Id
      CoverAmount
      NomineeName
      NomRelation
      NomineeDob
      AppointeeName
      Term
      AppointeeAge
      AppointeeRelationship
      IsAadhaarSingleCopy
      Members {
        ...HealthMemberFields
      }
    }
  `,
  [HEALTH_MEMBER],
);

export const MYHEALTHS = graphql(
  `
    query ($Filters: Filters) {
      MyHealths(Filters: $Filters) {
        Count
        Healths {
          ...HealthFields
          Lead {
            Id
            Contact {
              ...InsuredCustomer
              FatherName
              Sex
              EmploymentType
            }
          }
          KycFile {
            FileName
            CreatedAt
          }
        }
      }
    }
  `,
  [HEALTH, INSURED_CUSTOMER],
);

export type HealthRecord = NonNullable<
  NonNullable<ResultOf<typeof MYHEALTHS>['MyHealths']>['Healths']
>[number];
export type StoredMember = ResultOf<typeof HEALTH_MEMBER>;

export const INSERTMYHEALTHPOLICY = graphql(`
  mutation ($Input: Map) {
    InsertMyHealthPolicy(Input: $Input) {
      Id
    }
  }
`);

export const MYHEALTHPOLICY = graphql(`
  query ($Filters: Filters, $Id: Id) {
    MyHealthPolicy(Filters: $Filters, Id: $Id) {
      Id
      PolicyNum
      PolicyStart
      PolicyExpiry
      Premium
      ProductName
      SubType
      Insurer
      PdfLink
      HealthQuoteId
      ProInsurer {
        Name
        Slug
      }
    }
  }
`);

/** Has the policy of a quote printed; the answer's `PdfLink` is its address. */
export const GETHEALTHPOLICYPDF = getMapQuery<{ GetHealthPolicyPdf?: { PdfLink?: string | null } | null }>(
  'GetHealthPolicyPdf',
);
