import type { Condition } from '@/graphql/filters';

/** One of the columns contains the term. An empty term asks for nothing. */
export const containing = (term: string, ...columns: string[]): Condition[] =>
  term
    ? ['(', ...columns.flatMap((column): Condition[] => ['or', `${column},contains,${term}`]).slice(1), ')']
    : [];
