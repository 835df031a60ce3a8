import type { Condition, Filters } from '@/graphql/filters';

export const newestFirst: Filters['Sort'] = [{ Field: 'CreatedAt', Order: 'desc' }];

/** The active records that meet a condition, newest first. */
export const activeWhere = (condition: Condition): Filters => ({
  Conditions: [condition, 'and', 'Status,=,Active'],
  Sort: newestFirst,
});

export const whereEqual = (column: string, value: string): { Filters: Filters } => ({
  Filters: { Conditions: [`${column},=,${value}`] },
});
