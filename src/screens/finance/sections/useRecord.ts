import type { TypedDocumentNode } from '@apollo/client';
import { useQuery } from '@apollo/client/react';

import { getModelsFromRes, type RowOf } from '@/graphql/builder';
import { failureOf } from '@/graphql/failure';
import { under, type Filters } from '@/graphql/filters';

export type Read<Row = unknown> = {
  record?: Row;
  /** Neither the record is here nor the knowledge that there is none. */
  loading: boolean;
  failed: boolean;
  reload: () => Promise<unknown>;
};

type Options = {
  /** The lead has brought the record along. */
  skip?: boolean;
  /** False for a list that takes no `Hierarchy`. */
  ownOnly?: boolean;
};

/** The product record of a lead, which carries the lead's `Id`. */
export function useRecord<Data>(
  document: TypedDocumentNode<Data, { Filters?: Filters | null }>,
  Id: string,
  { skip, ownOnly = true }: Options = {},
): Read<RowOf<Data>> {
  const hierarchy = ownOnly && { Hierarchy: under('Lead.OwnerId', 'Lead.ReferrerId') };
  const { data, previousData, loading, error, refetch } = useQuery(document, {
    variables: { Filters: { Conditions: [`Id,=,${Id}`], ...hierarchy } },
    skip,
  });
  // A failed reload leaves no data: what was read before then stays.
  const [record] = getModelsFromRes((error ? previousData : data) as Data);
  return {
    record,
    loading: loading && !record,
    failed: !record && Boolean(failureOf(error)),
    reload: async () => skip || refetch().catch(() => undefined),
  };
}
