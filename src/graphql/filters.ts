import dayjs from 'dayjs';

import { mobileIn } from '@/utils/mobile';
import { getValForKey, plainText } from '@/utils/string';

/**
 * The argument of every list query. Where a record type is named, `Filters<Lead>`, its columns are checked; without
 * one any column goes, but conditions must still be well formed.
 */
export type Filters<T = unknown> = FiltersOn<Path<T>>;

type FiltersOn<P extends string> = {
  Conditions?: ConditionOn<P>[];
  Pagination?: { Skip: number; Count: number };
  /** At most this many rows, without paging. */
  Limit?: number;
  /** The first entry decides first. */
  Sort?: SortOn<P>[];
  Hierarchy?: HierarchyOn<P>;
  GroupBy?: { Groups: GroupOn<P>[] };
  /** Several aggregates in one call; the first row answers them all. */
  UnionAll?: FiltersOn<P>[];
  Distinct?: P[];
  Relations?: ({ Name: string; Level?: number; SortLevel?: number } | string)[];
  /** Switches of single queries. */
  Args?: Record<string, unknown> | null;
  Ins?: { ColumnName: P; Strings: string[] }[];
  In?: unknown;
  SnakeCols?: unknown;
  SkipPkSort?: unknown;
};

/** A column, or a dotted path through related records, up to three steps long. */
export type Path<T, Depth extends 1[] = [1, 1]> = unknown extends T
  ? string
  : {
      [Key in keyof T & string]: Key extends '__typename'
        ? never
        : NonNullable<T[Key]> extends Related
          ? Depth extends [1, ...infer Rest extends 1[]]
            ? `${Key}.${Path<NonNullable<T[Key]>, Rest>}`
            : never
          : Key;
    }[keyof T & string];
type Related = { [key: string]: unknown } & { length?: never };

/** A path as conditions take it; `date(…)` compares the calendar day alone. */
type Column<T = unknown> = ColumnOn<Path<T>>;
type ColumnOn<P extends string> = P | `date(${P})`;

export type Operator = '=' | '!=' | '>' | '<' | '>=' | '<=' | 'ilike' | 'like' | 'contains' | 'monthday';
/** `Status,=,New`, or what stands between such comparisons. */
export type Condition<T = unknown> = ConditionOn<Path<T>>;
type ConditionOn<P extends string> = 'and' | 'or' | '(' | ')' | `${ColumnOn<P>},${Operator},${string}`;

export type Sort<T = unknown> = SortOn<Path<T>>;
type SortOn<P extends string> = { Field: P; Order: 'asc' | 'desc' };

type GroupOn<P extends string> = {
  Cols?: P[];
  SelCols?: P[] | P | '';
  Aggregate: 'Count' | 'Sum';
  /** The field of the rows that brings the aggregate. */
  RetCol: string;
  /** One aggregate over all rows. */
  SkipGroup?: boolean;
};

export type Hierarchy<T = unknown> = HierarchyOn<Path<T>>;
type HierarchyOn<P extends string> = {
  QType: 'Under';
  Fields: P[];
  HType: string;
  UserName: string;
  Id: string;
};

/** Only rows that one of these columns ties to the signed-in user or to somebody below. */
export const under = <T = unknown>(...columns: Path<T>[]): Hierarchy<T> => ({
  QType: 'Under',
  Fields: columns,
  HType: '',
  UserName: '',
  Id: '',
});

/** The column equals one of the values. Three entries in a row say so. */
export const anyOf = <T = unknown>(column: Column<T>, values: readonly string[]): Condition<T>[] =>
  [column, 'anyof', values.join(',')] as unknown as Condition<T>[];

/** Numbers are stored bare; one that was copied from a call or a chat reads "+91 98765 43210". */
const soughtIn = (column: string, term: string) =>
  column.endsWith('Mobile') && /^[\d\s()+-]+$/.test(term) ? mobileIn(term) : term;

/**
 * What was typed as it may stand in a condition. A sign that means something there, or that phones write in several ways,
 * stands for any letters: "D’Souza" is sought as "D%Souza".
 */
export const termOf = (typed: string): string =>
  typed.replace(/[%,\\'‘’]+/g, '%').replace(/^[%\s]+|[%\s]+$/g, '');

/** The column contains what was typed, each part of it where a sign lies between. */
export const contains = (column: string, typed: string): Condition[] =>
  termOf(typed)
    .split('%')
    .flatMap((part): Condition[] => ['and', `${column},contains,${soughtIn(column, part.trim())}`])
    .slice(1);

/** One of the columns does. An empty text asks for nothing. */
export const containing = (typed: string, ...columns: string[]): Condition[] =>
  termOf(typed)
    ? ['(', ...columns.flatMap((column): Condition[] => ['or', ...contains(column, typed)]).slice(1), ')']
    : [];

export type FilterOption = {
  label?: string;
  value?: unknown;
  /** Replaces the field's operator for this choice. */
  op?: Operator;
  /** Replaces the value written for this choice. */
  condValue?: string | number | boolean;
};

/** One field of a filter panel: what the conditions need of it. */
export type FilterField<T = unknown> = {
  type: 'DateRange' | 'Select' | 'AsyncSelect' | 'MultiSelect' | 'Sort';
  operation?: Operator;
  options?: FilterOption[];
  /** The member of the chosen record that is compared. */
  itemKey?: string;
  /** The members compared in its place once `dispQuery`, the path of their relation, is there. */
  display?: string[];
  dispQuery?: string;
} & (
  | { /** Where the value is kept, and the column. */ name: Column<T>; filName?: undefined | '' }
  | { name: string; /** The column, where it has another name than the value. */ filName: Column<T> }
);

export type FieldValues = Readonly<Record<string, unknown>>;

type Moment = dayjs.ConfigType;
/** Midnight in the phone's time zone. */
const startOfDay = (moment: Moment, daysLater = 0) =>
  dayjs(moment ?? undefined)
    .startOf('day')
    .add(daysLater, 'day')
    .format('YYYY-MM-DD[T]00:00:00Z');

const isMissing = (value: unknown) =>
  value === undefined || value === null || value === '' || (Array.isArray(value) && !value.length);

/** The conditions of one field, null when it has no value. */
export function getCond(field: FilterField, value: unknown): Condition[] | null {
  if (isMissing(value)) return null;
  const column = field.filName || field.name;
  // Long-lived descriptions show the operator that is in force.
  field.operation ??= '=';
  const { operation } = field;

  switch (field.type) {
    case 'DateRange': {
      const { startDate, endDate } = value as { startDate?: Moment; endDate?: Moment };
      return [`${column},>=,${startOfDay(startDate)}`, 'and', `${column},<,${startOfDay(endDate, 1)}`];
    }
    case 'Select': {
      const option = field.options?.find((entry) => entry.value === value);
      return [`${column},${option?.op || operation},${String(option?.condValue ?? value)}`];
    }
    case 'AsyncSelect': {
      if (field.dispQuery === undefined) {
        return [`${column},=,${String(getValForKey(value, field.itemKey))}`];
      }
      const prefix = field.dispQuery && `${field.dispQuery}.`;
      const comparisons = (field.display ?? []).flatMap((member): Condition[] => {
        const part = plainText(getValForKey(value, member));
        const sought = operation === 'ilike' ? termOf(part) : part;
        return part ? ['or', `${prefix}${member},${operation},${sought}`] : [];
      });
      // An empty pair of brackets would say nothing.
      return comparisons.length ? ['(', ...comparisons.slice(1), ')'] : null;
    }
    default:
      return [`${column},=,${String(value)}`];
  }
}

/** The `Conditions` of a list for the values chosen in its filter fields. */
export function filterValToConds(fields: readonly FilterField[], values?: FieldValues | null): Condition[] {
  const conditions: Condition[] = [];
  for (const field of fields) {
    const entries = getCond(field, getValForKey(values, field.name));
    if (entries) conditions.push(...(conditions.length ? (['and'] as const) : []), ...entries);
  }
  return conditions;
}

// No screen uses what follows.

/** The same, with the choices of "MultiSelect" fields as lists of values. */
export function filters(
  fields: readonly FilterField[],
  values?: FieldValues | null,
): Pick<Filters, 'Conditions' | 'Ins'> {
  const isList = (field: FilterField) => field.type === 'MultiSelect';
  const Conditions = filterValToConds(
    fields.filter((field) => !isList(field)),
    values,
  );
  const Ins = fields.filter(isList).flatMap((field) => {
    const chosen = getValForKey(values, field.name);
    if (!Array.isArray(chosen) || !chosen.length) return [];
    return [{ ColumnName: field.name, Strings: [...new Set(chosen.map(String))] }];
  });
  return { ...(Conditions.length && { Conditions }), ...(Ins.length && { Ins }) };
}
