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

export const DELETECOMPANYCUSTOMER = graphql(`
  mutation RemoveCompanyCustomer($Input: RemoveCompanyCustomerInput!) {
    RemoveCompanyCustomer(Input: $Input) {
      Id
    }
  }
`);

export const DELETECOMPANYVENDOR = graphql(`
  mutation RemoveCompanyVendor($Input: RemoveCompanyVendorInput!) {
    RemoveCompanyVendor(Input: $Input) {
      Id
    }
  }
`);

export const DELETE_VENDOR_KYC_DOC = graphql(`
  mutation DeleteVendorKycDoc($Input: DeleteVendorKycDocInput!) {
    DeleteVendorKycDoc(Input: $Input) {
      Success
      Message
    }
  }
`);
