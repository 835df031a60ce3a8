import type { RouteTable } from '@/utils/navigation';

import type { CallSelection } from './shared/dateBounds';
import type { CampaignCall, FeedbackParams, LeadCall } from './shared/feedback/record';

export const routes = {
  LeadDash: { load: () => import('./leads/LeadDashboard'), ahead: 'TC' },
  LeadCall: { load: () => import('./leads/LeadCall'), ahead: 'TC' },
  LeadFeedback: { load: () => import('./leads/LeadFeedback'), ahead: 'TC' },
  CampTcDash: { load: () => import('./campaigns/RuzuraroDashboard'), ahead: 'TC' },
  CampTcCallList: { load: () => import('./campaigns/CallList'), ahead: 'TC' },
  CampTcCall: { load: () => import('./campaigns/Call'), ahead: 'TC' },
  CampTcFeedback: { load: () => import('./campaigns/FeedBack'), ahead: 'TC' },
  CampTcUpdate: () => import('./campaigns/UpdateRuzuraro'),
  FindCompanyCategory: { load: () => import('./campaigns/FindCompanyCategory'), identity: ['Id'] },
  RenewalsDashboard: () => import('./renewals/RenewalsDashboard'),
  MotorRenewals: () => import('./renewals/MotorRenewals'),
} satisfies RouteTable;

declare module '@/utils/navigation' {
  interface Routes {
    LeadDash: undefined;
    LeadCall: { state: CallSelection };
    LeadFeedback: FeedbackParams<LeadCall>;
    CampTcDash: undefined;
    CampTcCallList: undefined;
    CampTcCall: { state: CallSelection };
    CampTcFeedback: FeedbackParams<CampaignCall>;
    CampTcUpdate: undefined;
    /** With a lead's `Id` it begins with the employer of that lead's customer. */
    FindCompanyCategory: { Id?: string } | undefined;
    RenewalsDashboard: undefined;
    /** `resetFilter` opens it without the kept filter. */
    MotorRenewals: { resetFilter?: boolean } | undefined;
  }
}
