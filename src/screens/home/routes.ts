import type { RouteLoaders } from '@/utils/navigation';

export const routes = {
  CommonDashboard: () => import('./CommonDashboard'),
  OfflineScreen: () => import('./OfflineScreen'),
} satisfies RouteLoaders;

declare module '@/utils/navigation' {
  interface Routes {
    CommonDashboard: undefined;
    OfflineScreen: { fromScreen?: string; fromParams?: object } | undefined;
  }
}
