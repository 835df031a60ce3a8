import type { OperationVariables, TypedDocumentNode } from '@apollo/client';
import { useQuery } from '@apollo/client/react';

import { findList, type RowOf } from '@/graphql/builder';
import { termOf } from '@/graphql/filters';
import { readingOf } from '@/hooks/useRead';

/** Rows that stand for a make, a model or an office may share an identifier: in the cache they would be one record. */
export const distinctRows = { fetchPolicy: 'no-cache' } as const;

/** What is found for a text, once there is one. While the user types on, the rows of the text before stay. */
export function useSearch<Data, Variables extends OperationVariables>(
  document: TypedDocumentNode<Data, Variables>,
  text: string | undefined,
  variablesOf: (text: string) => NoInfer<Variables>,
) {
  const { data, previousData, loading, error, refetch } = useQuery(document as TypedDocumentNode<Data>, {
    variables: variablesOf(termOf(text ?? '')),
    skip: text === undefined,
    ...distinctRows,
  });
  const rows = (findList(data ?? previousData)?.rows ?? []) as RowOf<Data>[];
  return { rows, ...readingOf({ rows, loading, error, reload: () => refetch().catch(() => undefined) }) };
}
