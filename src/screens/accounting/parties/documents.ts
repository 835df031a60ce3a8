import { graphql } from '@/graphql/tada';

import { customerFields } from '../shared/documents';

export const INSERTCOMPANYCUSTOMER = graphql(
  `
    mutation SaveCompanyCustomer($Input: Map) {
      SaveCompanyCustomer(Input: $Input) {
        ...CompanyCustomerFields
      }
    }
  `,
  [customerFields],
);

export const UPDATECOMPANYCUSTOMER = graphql(
  `
    mutation ModifyCompanyCustomer($Input: Map) {
      ModifyCompanyCustomer(Input: $Input) {
        ...CompanyCustomerFields
      }
    }
  `,
  [customerFields],
);

export const DELETECOMPANYCUSTOMER = graphql(`
  mutation RemoveCompanyCustomer($Input: RemoveCompanyCustomerInput!) {
    RemoveCompanyCustomer(Input: $Input) {
      Id
    }
  }
`);
