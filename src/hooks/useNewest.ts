import { useApolloClient, useFragment, useQuery } from '@apollo/client/react';
import { Kind, type DocumentNode, type SelectionSetNode } from 'graphql';
import { useMemo } from 'react';

import { readQuietly } from '@/graphql/reload';

const isRecord = ({ selections }: SelectionSetNode) =>
  selections.some((part) => part.kind !== Kind.FIELD || part.name.value === 'Id');

/** What a query asks of a record: the first of its selections that has an identifier. */
function recordIn(selectionSet: SelectionSetNode): SelectionSetNode {
  if (isRecord(selectionSet)) return selectionSet;
  const inner = selectionSet.selections.flatMap((part) =>
    part.kind === Kind.FIELD && part.selectionSet ? [part.selectionSet] : [],
  );
  return inner[0] ? recordIn(inner[0]) : selectionSet;
}

function fragmentOf(query: DocumentNode, type: string): DocumentNode {
  const definitions = query.definitions.map((definition) =>
    definition.kind === Kind.OPERATION_DEFINITION
      ? ({
          kind: Kind.FRAGMENT_DEFINITION,
          name: { kind: Kind.NAME, value: 'Newest' },
          typeCondition: { kind: Kind.NAMED_TYPE, name: { kind: Kind.NAME, value: type } },
          selectionSet: recordIn(definition.selectionSet),
        } as const)
      : definition,
  );
  return { kind: Kind.DOCUMENT, definitions };
}

/** What a query is asked for one record alone. */
function only(query: DocumentNode, record: object | undefined) {
  const isList = query.definitions.some(
    (part) => part.kind === Kind.OPERATION_DEFINITION && part.variableDefinitions?.length,
  );
  return isList && record && 'Id' in record
    ? { Filters: { Conditions: [`Id,=,${String(record.Id)}`] } }
    : undefined;
}

/** A record, and how it is read again for the save that changes it. */
type Newest<Stored> = [record: Stored, readAgain: (() => Promise<unknown>) | undefined];

/**
 * A record that came from another screen, as the query that read it would answer by now: a save of it may have been on
 * its way when this screen opened. After the phone has ended the app it is read again.
 */
export function useNewest<Stored extends object>(query: DocumentNode, record: Stored): Newest<Stored>;
export function useNewest<Stored extends object>(
  query: DocumentNode,
  record?: Stored,
): Newest<Stored | undefined>;
export function useNewest<Stored extends object>(query: DocumentNode, record?: Stored) {
  const client = useApolloClient();
  const { __typename: type = '' } = (record ?? {}) as { __typename?: string };
  const { data, complete } = useFragment<Stored>({
    fragment: useMemo(() => fragmentOf(query, type), [query, type]),
    fragmentName: 'Newest',
    from: (type ? record : null) as never,
  });
  const variables = only(query, record);
  useQuery(query, { variables, skip: !type || complete, context: { silent: true, inPlace: true } });
  const readAgain = () => readQuietly(client, { query, variables });
  return [complete ? (data as Stored) : record, type ? readAgain : undefined];
}
