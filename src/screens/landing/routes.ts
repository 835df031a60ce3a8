import type { RouteTable } from '@/utils/navigation';

const loansHome = () => import('./LoansHome');

export const routes = {
  // Two names of one screen: the request for a credit report ends on the first, the other homes lead to the second.
  Pos: loansHome,
  User: loansHome,
  Sell: () => import('./Sell'),
  Rewards: () => import('./Rewards'),
} satisfies RouteTable;

declare module '@/utils/navigation' {
  interface Routes {
    Pos: undefined;
    User: undefined;
    Sell: undefined;
    Rewards: undefined;
  }
}
