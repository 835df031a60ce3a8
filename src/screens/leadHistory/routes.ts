import type { RouteLoaders } from '@/utils/navigation';

export const routes = { HistoryView: () => import('./HistoryView') } satisfies RouteLoaders;

declare module '@/utils/navigation' {
  interface Routes {
    HistoryView: { leadId: string };
  }
}
