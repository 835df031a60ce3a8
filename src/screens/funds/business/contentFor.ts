import { toDateStr } from '@/utils/dates';
import type { Routes } from '@/utils/navigation';

import { isGroupLabel, type PortfolioOption } from '../shared/folios/input';
import type { InvestorOption } from '../shared/UserFolioSelect';

/** The view for a picked entry: a group is always a list of investors, whichever tile was pressed. */
export function contentFor(picked: InvestorOption, option: PortfolioOption, date: Date): Routes['MfContent'] {
  const view = isGroupLabel(picked.label) ? 'aum' : option === 'pl' ? 'pl' : 'liveFolios';
  return {
    option,
    activeButton: view,
    selectedDate: date.toISOString(),
    selectedFolio: {
      Date: toDateStr(date),
      Type: view,
      Hierarchy: view === 'aum' ? 'Users' : null,
      SearchType: picked.Type,
      UserId: picked.UserId,
      Search: picked.Search,
      Label: picked.label,
    },
  };
}
