import type { RouteLoaders } from '@/utils/navigation';

export const routes = {
  MyLeads: () => import('./MyLeads'),
  LeadView: () => import('./LeadView'),
  LeadContent: () => import('./LeadContent'),
} satisfies RouteLoaders;

declare module '@/utils/navigation' {
  interface Routes {
    /** A new `refreshKey` starts the list again; `resetFilter` opens it without the kept filter. */
    MyLeads: { refreshKey?: number | string; resetFilter?: boolean } | undefined;
    LeadView: { Id: string; ProductType?: string };
    LeadContent: { Id?: string } | undefined;
  }
}
