import type { RowOf } from '@/graphql/builder';
import { recordsOf } from '@/graphql/recordsOf';
import { graphql, type ResultOf } from '@/graphql/tada';

import { accountFields, myRecordsOf, removalOf, saveOf, verdictOf } from '../shared/documents';

const invoiceFields = `
  Id InvoiceNo SerialNo FiscalYear InvoiceDate DueDate CompanyId BranchId CompanyBankAccountId
  CompanyCustomerId OriginalInvoiceId ConsigneeSameAsBillTo
  ConsigneeData { Id CustomerName Pan Gstin Cin Email Phone Address City State Pincode Country }
  GstType EInvoiceVersion SupplyType IgstOnIntra ReverseCharge EcomGstin PlaceOfSupply InvoiceRemarks
  DocumentType SubTotal Discount OtherCharges CgstTotal SgstTotal IgstTotal CessTotal StateCessTotal
  RoundOffAmount GrandTotal TdsTotal GrossTotal NetWithGstTotal NetTotal AmountInWords Notes Terms
  Status ApprovalStatus ApprovedById ApproverId AdvanceReceived PaymentStatus PaidAmount BalanceAmount
  CreatedAt UpdatedAt
`;

const itemFields = `
  Id InvoiceId SlNo HsnCode Description Quantity Unit Rate Amount GstRate CgstRate CgstAmount SgstRate
  SgstAmount IgstRate IgstAmount TotalAmount TdsPercent TdsAmount
`;

export const INVOICES = myRecordsOf(
  'Invoices',
  `${invoiceFields} Company { Id CompanyName Prefix Cin Pan Email Website }
  Branch { Id BranchName CompanyBankAccountId Gstin Email Phone Address District Pincode StateName }
  CompanyBankAccount { ${accountFields} }
  CompanyCustomer { Id CustomerName Gstin Pan Cin Email Phone Address City State Pincode Country }
  ApprovedBy { Id FullName } InvoiceGstDetails { Id AckNo Irn }
  OriginalInvoice { Id InvoiceNo InvoiceDate GrandTotal }`,
);

export type Invoice = RowOf<ResultOf<typeof INVOICES>>;

export const INVOICEITEMS = myRecordsOf('InvoiceItems', itemFields);

export const INVOICE_BANK_MAPPINGS = recordsOf(
  'InvoiceBankMappings',
  `Id InvoiceId BankLedgerId Amount CreatedAt
  Invoice { Id InvoiceNo CompanyCustomer { Id CustomerName } }
  BankLedger {
    Id TransactionDate Description ReferenceNo Amount
    CompanyBankAccount { Id AccNo MfIfscMaster { Ifsc BankName Branch City } }
  }`,
);

export const PROFORMAS_FOR_ADVANCE = myRecordsOf(
  'Proformas',
  'Id ProformaNo ProformaDate Status Advance AdvanceReceived GrandTotal',
);

export const INSERTINVOICE = saveOf('SaveInvoice', invoiceFields);

export const INSERTINVOICEITEM = saveOf('InsertInvoiceItem', itemFields);

export const APPROVE_INVOICE = verdictOf('ApproveInvoice', 'InvoiceNo');

export const GENERATE_INVOICE_PDF = graphql(`
  mutation GenerateInvoicePdf($Input: InvoicePdfInput!) {
    GenerateInvoicePdf(Input: $Input) {
      PdfUrl
    }
  }
`);

export const CREATE_CREDIT_NOTE = verdictOf(
  'CreateCreditNote',
  'CreditNote { Id InvoiceNo DocumentType GrandTotal BalanceAmount }',
);

export const MODIFYINVOICE = saveOf('ModifyInvoice', invoiceFields);

export const DELETEINVOICE = removalOf('Invoice');

// No screen uses what follows.

/** Grouped by company and state, as `GroupBy` asks. */
export const INVOICE_DASHBOARD_STATS = myRecordsOf(
  'Invoices',
  `Id CompanyId Company { Id CompanyName } ApprovalStatus PaymentStatus Count TotalAmount
  PaidAmountSum BalanceAmountSum`,
);

export const UPDATEINVOICE = saveOf('UpdateInvoice', invoiceFields);

export const DELETEINVOICEITEM = saveOf('DeleteInvoiceItem', itemFields);
