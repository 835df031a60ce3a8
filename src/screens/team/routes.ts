import type { RouteTable } from '@/utils/navigation';

export const routes = {
  MyTeam: () => import('./chart/OrgChart'),
  Refer: () => import('./refer/Refer'),
} satisfies RouteTable;

declare module '@/utils/navigation' {
  interface Routes {
    MyTeam: undefined;
    Refer: undefined;
  }
}
