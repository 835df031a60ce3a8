import { customerFields, removalOf, saveOf, vendorFields, verdictOf } from '../shared/documents';

export const INSERTCOMPANYCUSTOMER = saveOf('SaveCompanyCustomer', customerFields);

export const UPDATECOMPANYCUSTOMER = saveOf('ModifyCompanyCustomer', customerFields);

export const INSERTCOMPANYVENDOR = saveOf('SaveCompanyVendor', vendorFields);

export const UPDATECOMPANYVENDOR = saveOf('ModifyCompanyVendor', vendorFields);

// No screen uses what follows.

export const DELETECOMPANYCUSTOMER = removalOf('CompanyCustomer');

export const DELETECOMPANYVENDOR = removalOf('CompanyVendor');

export const DELETE_VENDOR_KYC_DOC = verdictOf('DeleteVendorKycDoc');
