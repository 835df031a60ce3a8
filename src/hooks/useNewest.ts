import type { ApolloClient } from '@apollo/client';
import { useApolloClient, useFragment } from '@apollo/client/react';
import { NavigationRouteContext } from '@react-navigation/native';
import { Kind, type DocumentNode, type SelectionSetNode } from 'graphql';
import { use, useMemo, useState } from 'react';

import { outcomeOf } from '@/graphql/outcome';
import { equals, isObject } from '@/utils/string';

import { setRetry } from './retries';
import { ShelfContext, useKeeping, useSlot } from './useKept';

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

const readings = new WeakMap<object, Promise<void>>();

/** Reads a record into the cache, once, however often its user has to try. */
function readNewest(client: ApolloClient, query: DocumentNode, record: object, routeKey: string) {
  const isList = query.definitions.some(
    (part) => part.kind === Kind.OPERATION_DEFINITION && part.variableDefinitions?.length,
  );
  const variables =
    isList && 'Id' in record ? { Filters: { Conditions: [`Id,=,${String(record.Id)}`] } } : {};
  const read = async (): Promise<void> => {
    const { ok } = await outcomeOf(client.query({ query, variables, context: { silent: true } }));
    if (ok) return;
    await new Promise<void>((resolve) => setRetry(routeKey, resolve));
    setRetry(routeKey);
    await read();
  };
  const reading = readings.get(record) ?? read();
  readings.set(record, reading);
  return reading;
}

/**
 * A record that came from another screen, as the query that read it would answer by now: a save of it may have been on
 * its way when this screen opened. When the phone has ended the app over a form, its record is read before anything else:
 * what was entered comes back only to the same one.
 */
export function useNewest<Stored extends object>(query: DocumentNode, record: Stored): Stored;
export function useNewest<Stored extends object>(query: DocumentNode, record?: Stored): Stored | undefined;
export function useNewest<Stored extends object>(query: DocumentNode, record?: Stored) {
  const { __typename: type = '' } = (record ?? {}) as { __typename?: string };
  const { data, complete } = useFragment<Stored>({
    fragment: useMemo(() => fragmentOf(query, type), [query, type]),
    fragmentName: 'Newest',
    from: (type ? record : null) as never,
  });
  const client = useApolloClient();
  const { shelf } = use(ShelfContext);
  const routeKey = use(NavigationRouteContext)?.key ?? '';
  if (record && !complete && shelf?.isWaiting) use(readNewest(client, query, record, routeKey));
  return complete ? (data as Stored) : record;
}

type Row = { id: string };
const isRows = (value: unknown): value is Row[] =>
  Array.isArray(value) && value.every((row) => isObject(row) && typeof row.id === 'string');

/** Lines follow one by one, unless the newer record has more or fewer: then it is not known which is which. */
function followed(now: unknown, before: unknown, newer: unknown): unknown {
  if (equals(now, before)) return newer;
  if (!isRows(now) || !isRows(before) || !isRows(newer) || before.length !== newer.length) return now;
  return now.map((row) => {
    const at = before.findIndex(({ id }) => id === row.id);
    const [old, stored] = [before[at], newer[at]];
    return old && stored ? withNewer(row, old, stored) : row;
  });
}

/** What stands in a form once its record is a newer one: the user's own entries, and the newer ones for all else. */
export function withNewer<Entries extends object>(now: Entries, before: Entries, newer: Entries): Entries {
  const names = Object.keys(newer) as (keyof Entries)[];
  const values = names.map((name) => [name, followed(now[name], before[name], newer[name])]);
  return { ...now, ...(Object.fromEntries(values) as Entries) };
}

/** `useKept` for entries that begin as a stored record has them. What the user has left alone follows a newer one. */
export function useEntries<Stored, Entries extends object>(
  record: Stored,
  entriesOf: (record: Stored) => Entries,
) {
  const [{ shown, stored }, setStored] = useState(() => ({ shown: record, stored: entriesOf(record) }));
  const slot = useSlot(stored);
  const [entries, setEntries] = useState(slot.restored ?? stored);
  if (shown !== record) {
    const newer = entriesOf(record);
    setStored({ shown: record, stored: newer });
    setEntries(withNewer(entries, stored, newer));
  }
  useKeeping(slot, () => ({ before: stored, now: entries }));
  return [entries, setEntries, stored] as const;
}
