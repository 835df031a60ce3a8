import type { LeadSections, RouteTable } from '@/utils/navigation';

export const routes = {
  RealEstate: () => import('./RealEstate'),
  RealEstatePlots: { load: () => import('./booking/RealEstatePlots'), identity: ['projectId'] },
  PlotCommission: () => import('./commissions/PlotCommission'),
  PosCustomerHub: () => import('./customers/CustomerHub'),
  PosAddCustomer: () => import('./customers/AddCustomer'),
  SiteVisit: () => import('./visits/SiteVisit'),
  ApproveReferral: () => import('./referrals/ApproveReferralScreen'),
} satisfies RouteTable;

export const leadSections = { Plots: () => import('./lead/RealEstateView') } satisfies LeadSections;

declare module '@/utils/navigation' {
  interface Routes {
    RealEstate: undefined;
    /** With a project the wizard opens on its map. */
    RealEstatePlots: { projectId?: string; projectName?: string } | undefined;
    PlotCommission: undefined;
    PosCustomerHub: undefined;
    PosAddCustomer: undefined;
    SiteVisit: undefined;
    /** `userId` marks one person's card. */
    ApproveReferral: { userId?: string } | undefined;
  }
}
