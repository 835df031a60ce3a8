import { useFragment, useQuery } from '@apollo/client/react';
import { Kind, type DocumentNode, type SelectionSetNode } from 'graphql';
import { useMemo, useState } from 'react';

import { equals, isObject } from '@/utils/string';

import { useInSlot, useKeeping, useSlot } from './useKept';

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

/**
 * A record that came from another screen, as the query that read it would answer by now: a save of it may have been on
 * its way when this screen opened. After the phone has ended the app it is read again.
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
  useQuery(query, {
    variables: only(query, record),
    skip: !type || complete,
    context: { silent: true, inPlace: true },
  });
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
  useKeeping(slot, () => ({ before: stored, now: entries }), { corrects: Boolean(record) });
  return [entries, setEntries, stored] as const;
}
