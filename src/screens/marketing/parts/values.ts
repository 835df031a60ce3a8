import type { Condition, Filters } from '@/graphql/filters';

export const newestFirst: Filters['Sort'] = [{ Field: 'CreatedAt', Order: 'desc' }];

/** The active records that meet a condition, newest first. */
export const activeWhere = (condition: Condition): Filters => ({
  Conditions: [condition, 'and', 'Status,=,Active'],
  Sort: newestFirst,
});

/** A query's options for the records with one value in a column. Without the value nothing is asked. */
export const whereEqual = (column: string, value: string | undefined) => ({
  variables: { Filters: { Conditions: [`${column},=,${value}`] } satisfies Filters },
  skip: !value,
});

/** What a JSON text holds; nothing when it is none. Other values are taken as they come. */
export function fromJson(value: unknown): unknown {
  if (typeof value !== 'string') return value;
  try {
    return JSON.parse(value);
  } catch {
    return undefined;
  }
}

export function objectFromJson(value: unknown): Record<string, unknown> {
  const read = fromJson(value);
  return read && typeof read === 'object' && !Array.isArray(read) ? { ...read } : {};
}
