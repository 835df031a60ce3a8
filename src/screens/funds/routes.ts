import type { RouteTable } from '@/utils/navigation';

import type { FolioInput, PortfolioOption } from './shared/folios/input';

export const routes = {
  MutualFunds: () => import('./business/MutualFundsScreen'),
  MfContent: () => import('./business/Content'),
} satisfies RouteTable;

declare module '@/utils/navigation' {
  interface Routes {
    MutualFunds: undefined;
    /** `activeButton` names the view. One of these often stands on another: open it with `push`. */
    MfContent: {
      activeButton?: string;
      selectedDate?: string | Date;
      selectedFolio?: FolioInput | null;
      option?: PortfolioOption;
    };
  }
}
