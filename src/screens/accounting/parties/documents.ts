import { graphql } from '@/graphql/tada';

import { customerFields, vendorFields } from '../shared/documents';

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

export const INSERTCOMPANYVENDOR = graphql(
  `
    mutation SaveCompanyVendor($Input: Map) {
      SaveCompanyVendor(Input: $Input) {
        ...CompanyVendorFields
      }
    }
  `,
  [vendorFields],
);

export const UPDATECOMPANYVENDOR = graphql(
  `
    mutation ModifyCompanyVendor($Input: Map) {
      ModifyCompanyVendor(Input: $Input) {
        ...CompanyVendorFields
      }
    }
  `,
  [vendorFields],
);
