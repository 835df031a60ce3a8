import type { ComponentProps } from 'react';

import type { DateRange } from '@/components/ui/DateRange';
import type { Condition, FieldValues, FilterField, FilterOption, Hierarchy, Sort } from '@/graphql/filters';
import type { IconName } from '@/theme/icons';

import type { ListQuery } from '../picker/settings';

export type Choice = { label: string; value: unknown };
/** Two instants; after a restart of the app the same ones as texts. */
export type RangeValue = { startDate?: Date | string | null; endDate?: Date | string | null };

type Shared = {
  /** The chip's text while nothing is chosen; looked up in the translations. */
  label?: string;
  /** The least role that sees the chip. */
  role?: string;
};

export type DateField = {
  type: 'DateRange';
  /** Only shown: no condition is sent until the user applies a range. */
  defaultValue?: { startDate: Date; endDate: Date };
  minDate?: Date;
  maxDate?: Date;
  /** Quick choices of its own. */
  buttons?: ComponentProps<typeof DateRange>['buttons'];
};
export type SelectField = {
  type: 'Select';
  options: (FilterOption & { label: string })[];
  icon?: IconName;
  defaultValue?: unknown;
};
export type AsyncField = {
  type: 'AsyncSelect';
  query: ListQuery;
  itemKey: string;
  /** What is shown of a row, and searched. */
  display: string[];
  /** The rows are fixed words of the server, shown in the user's language. */
  terms?: boolean;
  icon?: IconName;
  defaultValue?: unknown;
  hierarchy?: Hierarchy;
  sort?: Sort[];
  distinct?: string[];
  conditions?: Condition[];
  snakeCols?: unknown;
  skipPkSort?: unknown;
};
type MultiField = { type: 'MultiSelect'; data: readonly Choice[]; defaultValue?: unknown[] };
export type SortField = { type: 'Sort'; name: string; filName?: undefined };

/**
 * One chip of a filter panel. `PanelField<Lead>` tests the columns: it is `name`, or `filName` where the value is kept
 * under another name.
 */
export type PanelField<Row = unknown> =
  | (FilterField<Row> & Shared & (DateField | SelectField | AsyncField | MultiField))
  | (SortField & Shared);

/** What the panel hands to its screen. */
export type FilterVal = {
  fieldVals: FieldValues;
  /** Whether the saved filter is back; no list is asked for before. */
  __initted: boolean;
  SortField?: string;
  SortOrder?: Sort['Order'];
};

export const isChosen = (value: unknown): boolean =>
  value !== undefined && value !== null && value !== '' && !(Array.isArray(value) && !value.length);
