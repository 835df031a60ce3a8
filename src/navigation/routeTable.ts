import { routes as account } from '@/screens/account/routes';
import { routes as chat } from '@/screens/chat/routes';
import { routes as credit } from '@/screens/credit/routes';
import { routes as customers } from '@/screens/customers/routes';
import { routes as followups } from '@/screens/followups/routes';
import { routes as gallery } from '@/screens/gallery/routes';
import { routes as home } from '@/screens/home/routes';
import { routes as landing } from '@/screens/landing/routes';
import { routes as leadHistory } from '@/screens/leadHistory/routes';
import { routes as picker } from '@/screens/picker/routes';
import { routes as leads } from '@/screens/leads/routes';
import { routes as shell } from '@/screens/shell/routes';
import type { Params, RouteLoaders } from '@/utils/navigation';

/** The features' routes. A new feature adds its `routes.ts` here. */
export const features = {
  home,
  shell,
  account,
  picker,
  customers,
  followups,
  leads,
  leadHistory,
  credit,
  chat,
  gallery,
  landing,
} satisfies Record<string, RouteLoaders>;

/** Every screen of the signed-in app by its route name. "CommonDashboard" is the first one. */
export const routeTable: RouteLoaders & typeof home = Object.assign({}, ...Object.values(features));

const textOf = (value: unknown) =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : '';

const by =
  (...keys: string[]) =>
  (params: Params): string | undefined =>
    keys
      .map((key) => textOf(params[key]))
      .join(' ')
      .trim() || undefined;

/**
 * What tells two screens of one route apart. Going to a second lead opens a second screen;
 * going to one that is already open returns to it.
 */
export const identities: Record<string, (params: Params) => string | undefined> = {
  LeadView: by('Id'),
  FollowUpLeadView: by('Id'),
  FollowupView: by('Id'),
  Followups: by('LeadId'),
  LeadContent: by('Id'),
  HistoryView: by('leadId'),
  Chat: by('type', 'leadId'),
  TaskView: by('Id'),
  GoalView: by('Id'),
  WebView: by('url'),
  AddCreditReport: by('Id'),
  ViewReport: by('Id'),
  NaviContent: by('title'),
  InvoiceDetail: by('invoiceId'),
  PayoutDetail: by('payoutId'),
  VendorDetail: by('vendorId'),
  LeadFormSubmissionDetail: by('submissionId'),
};

/** Screens that must open at once, the likeliest first. They are fetched while the home screen is at rest. */
export const fetchedAhead = [
  'FormPicker',
  'MyLeads',
  'LeadView',
  'Chat',
  'AlertNotif',
  'ChatNotif',
  'LeadCall',
  'LeadDash',
  'LeadFeedback',
  'WebView',
  'Pos',
  'User',
  'CreditDashMod',
  'ActivitiesHome',
  'ActivitySubmitEvidence',
  'GoalView',
  'CampTcDash',
  'CampTcUpdate',
  'CampTcCall',
  'CampTcCallList',
  'CampTcFeedback',
  'FindCompanyCategory',
  'HealthProposal',
  'MyLumoras',
  'LumoraFolioMap',
  'Terms',
  'Orbisk',
  'HrmsDashboard',
  'HrmsMyDashboard',
  'HrmsAttendance',
  'HrmsTeamAttendance',
  'HrmsMyEmployees',
  'HrmsSalarySlips',
  'AccountsDashboard',
  'AccountingApprovals',
  'InvoiceDashboard',
  'ViewInvoices',
  'InvoiceDetail',
  'CreateInvoice',
  'CreateCreditNote',
  'ViewCustomers',
  'CreateCustomer',
  'PayoutDashboard',
  'ViewPayouts',
  'PayoutDetail',
  'CreatePayout',
  'ViewVendors',
  'CreateVendor',
  'VendorDetail',
  'BankLedgerDashboard',
  'ViewBankLedger',
  'BankLedgerDetail',
];
