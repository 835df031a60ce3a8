import { graphql } from '@/graphql/tada';
import { FILES } from '@/screens/leads/shared/selections';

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

export const INSERTMYLEAD = graphql(`
  mutation ($Input: Map) {
    InsertMyLead(Input: $Input) {
      Id
      SourceId
      OwnerId
      ReferrerId
      ContactId
      CreatedAt
      Status
      Vertical
      ProductName
      Owner {
        Id
        UserName
      }
      Contact {
        Id
        FullName
        Sex
        DoB
        Phone
        Mobile
        Email
        Pincode
      }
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
`);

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
  `
    mutation (
      $Id: Id
      $Pass: String
      $Name: String
      $DocType: String
      $SubType: String
      $FileName: String
      $File: Upload
    ) {
      UploadHealthDoc(
        Id: $Id
        Pass: $Pass
        Name: $Name
        DocType: $DocType
        SubType: $SubType
        FileName: $FileName
        File: $File
      ) {
        ...HealthFamily
      }
    }
  `,
  [FAMILY],
);
