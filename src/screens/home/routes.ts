import type { RouteTable } from '@/utils/navigation';

import { loadHome } from './loadHome';

export const routes = {
  CommonDashboard: loadHome,
  OfflineScreen: () => import('./Offline'),
} satisfies RouteTable;

declare module '@/utils/navigation' {
  interface Routes {
    CommonDashboard: undefined;
    /** The screen whose place it takes, with its parameters. */
    OfflineScreen: { fromScreen?: string; fromParams?: object } | undefined;
  }
}
