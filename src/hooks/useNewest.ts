import { useApolloClient, useFragment, useQuery } from '@apollo/client/react';
import { Kind, type DocumentNode, type SelectionSetNode } from 'graphql';
import { useMemo, useState } from 'react';

import { readQuietly } from '@/graphql/reload';
import { equals } from '@/utils/string';

import { useInSlot, useKeeping, useSlot } from './useKept';
import { useOpenForm } from './useOpenForm';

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

/**
 * What stands in a form once its record is a newer one: the user's own entries, and the newer ones for all else. A list is one
 * entry: nobody knows which of its lines is which once some were added or removed.
 */
export function withNewer<Entries extends object>(now: Entries, before: Entries, newer: Entries): Entries {
  const names = Object.keys(newer) as (keyof Entries)[];
  const values = names.map((name) => [name, equals(now[name], before[name]) ? newer[name] : now[name]]);
  return { ...now, ...(Object.fromEntries(values) as Entries) };
}

/**
 * The entries of a form that begin as a stored record has them. What the user has left alone follows a newer one, and he is
 * asked before a correction is lost.
 */
export function useEntries<Stored, Entries extends object>(
  record: Stored,
  entriesOf: (record: Stored) => Entries,
) {
  const [{ shown, stored }, setStored] = useState(() => ({ shown: record, stored: entriesOf(record) }));
  const slot = useSlot(stored);
  const [entries, setEntries] = useInSlot(slot, stored);
  if (shown !== record) {
    const newer = entriesOf(record);
    setStored({ shown: record, stored: newer });
    setEntries(withNewer(entries, stored, newer));
  }
  const read = () => ({ before: stored, now: entries });
  useKeeping(slot, read, { corrects: Boolean(record) });
  useOpenForm(read, () => setStored({ shown: record, stored: entries }), slot.known);
  return [entries, setEntries, stored] as const;
}
