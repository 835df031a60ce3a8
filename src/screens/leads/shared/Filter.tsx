import type { FilterVal } from '@/components/forms/filterPanel/fields';
import { FilterComp } from '@/components/forms/filterPanel/FilterComp';

import { fields } from './fields';

type Props = {
  filterVal: FilterVal;
  setFilterVal: (filterVal: FilterVal) => void;
  /** Starts empty and keeps nothing. */
  resetFilter?: boolean;
};

/** The filter of the lead list, and of other lists that share its choices. */
export const Filter = ({ filterVal, setFilterVal, resetFilter }: Props) => (
  <FilterComp
    fields={fields}
    filterVal={filterVal}
    setFilterVal={setFilterVal}
    persistName={resetFilter ? undefined : 'leadFilter'}
  />
);
