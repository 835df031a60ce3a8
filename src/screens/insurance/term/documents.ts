import { graphql } from '@/graphql/tada';

export const MYTERMINSURANCES = graphql(`
  query ($Filters: Filters) {
    MyTermInsurances(Filters: $Filters) {
      Count
      Terms {
        Id
        Smoking
      }
    }
  }
`);

export const UPDATEMYTERMINSURANCE = graphql(`
  mutation ($Input: Map) {
    UpdateMyTermInsurance(Input: $Input) {
      Id
      Smoking
    }
  }
`);
