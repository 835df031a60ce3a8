import type { routes } from '../../src/screens/accounting/routes';
import type { Rows } from '../rows';

const as = 'accountant';

export const rows: Rows<typeof routes> = {
  AccountsDashboard: { as },
  AccountingApprovals: { as: 'admin' },
  InvoiceDashboard: { as, forgets: 'filter' },
  ViewInvoices: { as },
  InvoiceDetail: [
    { as, params: (db) => ({ invoiceId: db.all('InvoiceBankMapping')[1]!.InvoiceId! }) },
    { as: 'admin', params: (db) => ({ invoiceId: db.find('Invoice', { DocumentType: 'CRN' })!.Id }) },
  ],
  CreateInvoice: { as, taps: ['Add Item'] },
  CreateCreditNote: { as },
  ViewCustomers: { as },
  CreateCustomer: [
    { as },
    { as: 'admin', params: (db) => ({ customerId: db.all('CompanyCustomer')[0]!.Id }) },
  ],
  PayoutDashboard: { as, forgets: 'filter' },
  ViewPayouts: { as },
  PayoutDetail: [
    { as: 'admin', params: (db) => ({ payoutId: db.find('Payout', { ApprovalStatus: false })!.Id }) },
    { as, params: (db) => ({ payoutId: db.all('Payout').find(({ EmployeeId }) => EmployeeId)!.Id }) },
    {
      as: 'admin',
      params: (db) => ({ payoutId: db.find('Payout', { PaymentStatus: 'Partial' })!.Id }),
      taps: ['Map Bank Payment'],
      forgets: 'sheet',
    },
  ],
  CreatePayout: [
    { as, taps: ['Add Item'] },
    { as: 'admin', params: (db) => ({ payoutId: db.find('Payout', { ApprovalStatus: false })!.Id }) },
  ],
  ViewVendors: { as },
  CreateVendor: [{ as }, { as: 'admin', params: (db) => ({ vendorId: db.all('CompanyVendor')[2]!.Id }) }],
  VendorDetail: { as: 'admin', params: (db) => ({ vendorId: db.all('CompanyVendor')[2]!.Id }) },
  BankLedgerDashboard: { as, forgets: 'filter' },
  ViewBankLedger: { as },
  BankLedgerDetail: { as, params: (db) => ({ ledgerId: db.all('InvoiceBankMapping')[1]!.BankLedgerId! }) },
};
