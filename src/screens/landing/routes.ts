import type { RouteTable } from '@/utils/navigation';

const loansHome = () => import('./LoansHome');
const scorePage = () => import('./score/Varomax');

export const routes = {
  // Two names of one screen: the request for a credit report ends on the first, the other homes lead to the second.
  Pos: loansHome,
  User: loansHome,
  Insurance: () => import('./insurance/Insurance'),
  Varomax: scorePage,
  UserCheck: scorePage,
  Products: () => import('./products/Products'),
  Sell: () => import('./Sell'),
  Rewards: () => import('./Rewards'),
} satisfies RouteTable;

declare module '@/utils/navigation' {
  interface Routes {
    Pos: undefined;
    User: undefined;
    Insurance: { selectedCategory?: string } | undefined;
    Varomax: undefined;
    UserCheck: undefined;
    /** "Insure" or "Invest" leaves only that section beside "Credit Fix". */
    Products: { selectedCategory?: string } | undefined;
    Sell: undefined;
    Rewards: undefined;
  }
}
