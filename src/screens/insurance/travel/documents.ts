import { graphql } from '@/graphql/tada';

/** A trip, the traveller's health and the nominee. It carries its lead's `Id`. */
const TRAVEL = graphql(`
  fragment TravelFields on Travel {
    Id
    DepartureDate
    ArrivalDate
    FromCountry
    ToCountry
    Address
    InsuredPEDexisting
    YearsTakingMedicine
    NomineeName
    NomineeDOB
    NomineeRelationship
  }
`);

export const MYTRAVELINSURANCES = graphql(
  `
    query ($Filters: Filters) {
      MyTravelInsurances(Filters: $Filters) {
        Count
        Travels {
          ...TravelFields
        }
      }
    }
  `,
  [TRAVEL],
);

export const UPDATEMYTRAVELINSURANCE = graphql(
  `
    mutation ($Input: Map) {
      UpdateMyTravelInsurance(Input: $Input) {
        ...TravelFields
      }
    }
  `,
  [TRAVEL],
);
