import type { FieldValues } from '@/graphql/filters';
import type { RouteTable } from '@/utils/navigation';

export const routes = {
  AccountsDashboard: () => import('./AccountsDashboard'),
  AccountingApprovals: () => import('./approvals/AccountingApprovals'),
  InvoiceDashboard: () => import('./invoices/InvoiceDashboard'),
  ViewInvoices: () => import('./invoices/ViewInvoices'),
  InvoiceDetail: { load: () => import('./invoices/InvoiceDetail'), identity: ['invoiceId'] },
  CreateInvoice: () => import('./invoices/form/CreateInvoice'),
  CreateCreditNote: () => import('./invoices/CreateCreditNote'),
  ViewCustomers: () => import('./parties/ViewCustomers'),
  CreateCustomer: { load: () => import('./parties/CreateCustomer'), identity: ['customerId'] },
  PayoutDashboard: () => import('./payouts/PayoutDashboard'),
  ViewPayouts: () => import('./payouts/ViewPayouts'),
  PayoutDetail: { load: () => import('./payouts/PayoutDetail'), identity: ['payoutId'] },
  CreatePayout: { load: () => import('./payouts/form/CreatePayout'), identity: ['payoutId'] },
  ViewVendors: () => import('./parties/ViewVendors'),
  CreateVendor: { load: () => import('./parties/CreateVendor'), identity: ['vendorId'] },
  VendorDetail: { load: () => import('./parties/VendorDetail'), identity: ['vendorId'] },
  BankLedgerDashboard: () => import('./ledger/BankLedgerDashboard'),
  ViewBankLedger: () => import('./ledger/ViewBankLedger'),
  BankLedgerDetail: { load: () => import('./ledger/BankLedgerDetail'), identity: ['ledgerId'] },
} satisfies RouteTable;

declare module '@/utils/navigation' {
  interface Routes {
    AccountsDashboard: undefined;
    AccountingApprovals: undefined;
    InvoiceDashboard: undefined;
    ViewInvoices: { filterPreset?: FieldValues } | undefined;
    InvoiceDetail: { invoiceId: string };
    CreateInvoice: undefined;
    CreateCreditNote: undefined;
    ViewCustomers: undefined;
    CreateCustomer: { customerId?: string } | undefined;
    PayoutDashboard: undefined;
    ViewPayouts: { filterPreset?: FieldValues } | undefined;
    PayoutDetail: { payoutId: string };
    CreatePayout: { payoutId?: string } | undefined;
    ViewVendors: undefined;
    CreateVendor: { vendorId?: string } | undefined;
    VendorDetail: { vendorId: string };
    BankLedgerDashboard: undefined;
    ViewBankLedger: { resetFilter?: boolean; filterPreset?: FieldValues } | undefined;
    BankLedgerDetail: { ledgerId: string };
  }
}
