import type { OperationVariables, TypedDocumentNode } from '@apollo/client';
import { Kind, type DocumentNode } from 'graphql';

import { useRead } from './useRead';

/** How the query is asked for the record alone, by the variables that it takes. */
function variablesFor(query: DocumentNode, Id: unknown) {
  const all = {
    Filters: { Conditions: [`Id,=,${String(Id)}`] },
    // The server may hold an older copy of the signed-in user.
    Force: true,
  };
  const taken = query.definitions.flatMap((part) =>
    part.kind === Kind.OPERATION_DEFINITION
      ? (part.variableDefinitions?.map(({ variable }) => variable.name.value) ?? [])
      : [],
  );
  return Object.fromEntries(Object.entries(all).filter(([name]) => taken.includes(name)));
}

/** A record, and how it is read again for the save that changes it. */
type Newest<Stored> = [record: Stored, readAgain: (() => Promise<unknown>) | undefined];

/**
 * A record that came from another screen, as the query that read it answers by now: somebody may have changed it since,
 * or a save of it was on its way when this screen opened. Until the answer comes it stands as it was handed over.
 */
export function useNewest<Stored extends object>(query: DocumentNode, record: Stored): Newest<Stored>;
export function useNewest<Stored extends object>(
  query: DocumentNode,
  record?: Stored,
): Newest<Stored | undefined>;
export function useNewest(query: DocumentNode, record?: { Id?: unknown }): Newest<object | undefined> {
  const { rows, answer, readAgain } = useRead(
    query as TypedDocumentNode<Record<string, { Id?: unknown }>, OperationVariables>,
    variablesFor(query, record?.Id),
    // The cache may hold an older one than what was handed over.
    { skip: !record, fetchPolicy: 'no-cache', beside: true, forSave: true },
  );
  const newest = [answer, ...(rows as { Id?: unknown }[])].find((read) => read && read.Id === record?.Id);
  return [newest ?? record, record && readAgain];
}
