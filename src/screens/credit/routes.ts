import type { RouteTable } from '@/utils/navigation';

import type { Account, ParsedCreditReport } from './shared/report';

const ownReport = () => import('./report/UserCreditReport');

export const routes = {
  CreditDashMod: () => import('./shared/CreditDashMod'),
  ApplyForCreditScore: () => import('./request/ApplyForCreditScore'),
  AddCreditReport: { load: () => import('./request/AddCreditReport'), identity: ['Id'] },
  AddCRform: () => import('./request/AddCreditReport'),
  ViewReport: { load: () => import('./report/ViewReport'), identity: ['Id'] },
  UserCreditReport: ownReport,
  Home: ownReport,
  Payment: () => import('./factors/Payment'),
  PaymentInformation: () => import('./factors/PaymentInformation'),
  TotalAcc: () => import('./factors/TotalAcc'),
  CcUtilisation: () => import('./factors/CcUtilisationtab'),
  CcHistorytab: () => import('./factors/CcHistorytab'),
  CcEnquiriestab: () => import('./factors/CcEnquiriestab'),
  Faqs: () => import('./faq/Faq'),
} satisfies RouteTable;

type OfReport = { cr: ParsedCreditReport };

declare module '@/utils/navigation' {
  interface Routes {
    CreditDashMod: undefined;
    /** `refetch` loads the opener's reports again after a request. */
    ApplyForCreditScore: { refetch?: () => unknown; success?: 'true' | 'false' } | undefined;
    /** `Id` is the lead's; `prefetch` loads the lead again where the screen was opened. */
    AddCreditReport: { Id: string; prefetch?: () => unknown };
    AddCRform: { Id: string; prefetch?: () => unknown };
    ViewReport: { Id: string };
    UserCreditReport: undefined;
    Home: undefined;
    Payment: OfReport;
    PaymentInformation: { acc: Account };
    TotalAcc: OfReport;
    CcUtilisation: OfReport;
    CcHistorytab: OfReport;
    CcEnquiriestab: OfReport;
    Faqs: undefined;
  }
}
