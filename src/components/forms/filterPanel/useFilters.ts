import { useMemo, useState } from 'react';

import { filterValToConds, type FieldValues, type Filters, type Sort } from '@/graphql/filters';
import { useDay } from '@/hooks/useDay';

import type { Choice, FilterVal, PanelField } from './fields';

type Options = {
  /** Keeps the filter on the phone under this name. */
  persistName?: string;
  /** Values to begin with, when the filter is not a kept one. */
  preset?: FieldValues;
  /** The columns that a "Sort" field offers. */
  sortArr?: readonly Choice[];
};

/**
 * The filter of a list: `panel` for `FilterComp`, `filters` and `ready` for `usePagedList`. Fields with days that go by
 * today come from a function, which is asked when the list opens, and again when it stays open overnight.
 */
export function useFilters<Row>(
  given: readonly PanelField<Row>[] | (() => readonly PanelField<Row>[]),
  { persistName, preset, sortArr }: Options = {},
) {
  const [todays, setTodays] = useState(given);
  useDay(undefined, () => setTodays(given));
  const fields = typeof given === 'function' ? todays : given;
  const [filterVal, setFilterVal] = useState<FilterVal>({
    fieldVals: preset ?? {},
    // A kept filter is known only when the phone's store has answered.
    __initted: preset !== undefined && !persistName,
  });
  const { fieldVals, __initted } = filterVal;

  const filters = useMemo((): Pick<Filters, 'Conditions' | 'Sort'> => {
    const { SortField, SortOrder } = fieldVals as { SortField?: string; SortOrder?: Sort['Order'] };
    return {
      Conditions: filterValToConds(
        fields.filter((field) => field.type !== 'Sort'),
        fieldVals,
      ),
      ...(SortField && { Sort: [{ Field: SortField, Order: SortOrder ?? 'asc' }] }),
    };
  }, [fields, fieldVals]);

  return { filters, ready: __initted, panel: { fields, filterVal, setFilterVal, persistName, sortArr } };
}
