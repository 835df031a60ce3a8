import type { RouteTable } from '@/utils/navigation';

export const routes = {
  MyLeads: { load: () => import('./MyLeads'), ahead: 'POS' },
  LeadView: { load: () => import('./LeadView'), identity: ['Id'], ahead: 'POS' },
  LeadContent: { load: () => import('./LeadContent'), identity: ['Id'] },
  HistoryView: { load: () => import('./history/HistoryView'), identity: ['leadId'] },
} satisfies RouteTable;

declare module '@/utils/navigation' {
  interface Routes {
    /** A new `refreshKey` opens it anew where it stands; `resetFilter` does so without the kept filter. */
    MyLeads: { refreshKey?: number | string; resetFilter?: boolean } | undefined;
    LeadView: { Id: string; ProductType?: string };
    LeadContent: { Id?: string } | undefined;
    HistoryView: { leadId: string };
  }
}
