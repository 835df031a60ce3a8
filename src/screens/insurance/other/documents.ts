import { graphql } from '@/graphql/tada';
import { FILES, GIVEN_PAPER, PAPER } from '@/screens/leads/shared/selections';

/** The kind of an other insurance, and its papers. It carries its lead's `Id`. */
const OTHER = graphql(
  `
    fragment OtherInsuranceFields on OtherInsurance {
      Id
      Type
      KycFile {
        ...Files
      }
      Others {
        ...Files
      }
      PrevInsCopy {
        ...Files
      }
    }
  `,
  [FILES],
);

export const MYOTHERINSURANCES = graphql(
  `
    query ($Filters: Filters) {
      MyOtherInsurances(Filters: $Filters) {
        Count
        OtherInsurances {
          ...OtherInsuranceFields
          OtherType {
            Name
            Slug
          }
        }
      }
    }
  `,
  [OTHER],
);

export const UPDATEMYOTHERINSURANCE = graphql(`
  mutation ($Input: Map) {
    UpdateMyOtherInsurance(Input: $Input) {
      Id
      Type
    }
  }
`);

export const UPLOADOTHERINSDOC = graphql(
  `mutation (${PAPER}) { UploadOtherInsDoc(${GIVEN_PAPER}) { ...OtherInsuranceFields } }`,
  [OTHER],
);

export const DELETEOTHERINSDOC = graphql(
  `
    mutation ($Id: Id, $Name: String, $DocType: String, $FileName: String) {
      DeleteOtherInsDoc(Id: $Id, Name: $Name, DocType: $DocType, FileName: $FileName) {
        ...OtherInsuranceFields
      }
    }
  `,
  [OTHER],
);
