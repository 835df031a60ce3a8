import { dayOf, isDay, timeOf } from './clock';
import { asText, noRecord } from './values';

/** One comparison of a list condition: what a column holds against the text that was sent. */

export const operators = [
  '=',
  '!=',
  '>',
  '<',
  '>=',
  '<=',
  'like',
  'ilike',
  'contains',
  'monthday',
  'anyof',
] as const;
export type Operator = (typeof operators)[number];

const fold = (text: string) => text.toLowerCase();

/** "%" stands for any run of characters; everything else for itself. */
function matchesPattern(text: string, pattern: string): boolean {
  const pieces = pattern.split('%');
  const first = pieces[0] ?? '';
  const last = pieces.at(-1) ?? '';
  if (pieces.length === 1) return text === pattern;
  if (!text.startsWith(first) || text.length < first.length + last.length || !text.endsWith(last))
    return false;
  let from = first.length;
  for (const piece of pieces.slice(1, -1)) {
    const at = text.indexOf(piece, from);
    if (at < 0) return false;
    from = at + piece.length;
  }
  return from <= text.length - last.length;
}

/** Negative, zero or positive as the column lies before, at or after the value; nothing when they don't compare. */
function order(column: unknown, value: string, byDay: boolean): number | undefined {
  if (typeof column === 'number') {
    const number = value.trim() === '' ? Number.NaN : Number(value);
    return Number.isNaN(number) ? undefined : column - number;
  }
  const text = asText(column);
  if (byDay || isDay(value)) {
    const [left, right] = [dayOf(text), dayOf(value)];
    if (left && right) return left < right ? -1 : Number(left > right);
  }
  const [left, right] = [timeOf(text), timeOf(value)];
  if (left !== undefined && right !== undefined) return left - right;
  return text < value ? -1 : Number(text > value);
}

const isEmpty = (column: unknown) => column === null || column === undefined;

function equals(column: unknown, value: string, options: MatchOptions): boolean {
  if (value === 'null') return isEmpty(column);
  if (typeof column === 'boolean' || options.boolean) return asText(column ?? false) === fold(value);
  if (isEmpty(column)) return value === '' || value === noRecord;
  if (options.ignoreCase) return fold(asText(column)) === fold(value);
  return order(column, value, options.byDay ?? false) === 0;
}

interface MatchOptions {
  /** `date(column)`: only the calendar day counts. */
  byDay?: boolean;
  /** The column is a yes or no, where nothing stored means no. */
  boolean?: boolean;
  /** Role names are sent as "Tc" and "Pos". */
  ignoreCase?: boolean;
}

const single: Record<Operator, (column: unknown, value: string, options: MatchOptions) => boolean> = {
  '=': equals,
  // In SQL nothing can be said of an empty column, unless it is asked whether it is empty.
  '!=': (column, value, options) =>
    (!isEmpty(column) || Boolean(options.boolean)) && !equals(column, value, options),
  '>': (column, value, { byDay = false }) => !isEmpty(column) && (order(column, value, byDay) ?? 0) > 0,
  '<': (column, value, { byDay = false }) => !isEmpty(column) && (order(column, value, byDay) ?? 0) < 0,
  '>=': (column, value, { byDay = false }) => !isEmpty(column) && (order(column, value, byDay) ?? -1) >= 0,
  '<=': (column, value, { byDay = false }) => !isEmpty(column) && (order(column, value, byDay) ?? 1) <= 0,
  like: (column, value) => matchesPattern(asText(column), value),
  ilike: (column, value) => matchesPattern(fold(asText(column)), fold(value)),
  contains: (column, value) => fold(asText(column)).includes(fold(value)),
  monthday: (column, value) => {
    const day = dayOf(asText(column));
    return day !== undefined && day.slice(5) === dayOf(value)?.slice(5);
  },
  anyof: (column, value, options) => value.split(',').some((entry) => equals(column, entry, options)),
};

/** A column reached through a list holds several values: one of them has to match, and for "!=" all. */
export function matches(
  column: unknown,
  operator: Operator,
  value: string,
  options: MatchOptions = {},
): boolean {
  const test = single[operator];
  if (!Array.isArray(column)) return test(column, value, options);
  if (!column.length) return test(null, value, options);
  return operator === '!='
    ? column.every((entry) => test(entry, value, options))
    : column.some((entry) => test(entry, value, options));
}
