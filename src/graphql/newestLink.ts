import { ApolloLink } from '@apollo/client';
import { OperationTypeNode } from 'graphql';
import { concat, defer, EMPTY, finalize, from, lastValueFrom, mergeMap, of } from 'rxjs';

import { inTime } from '@/utils/inTime';

import { holdsNothing } from './builder';
import { changesIn, keepChanges, withSaved, type Saved } from './savedLink';

const LONGEST_WAIT = 8000;

/** A mutation that was carried out: the types of its records, and what it has changed. */
type Save = { types: string[]; changes: Saved[] };

/** For each request that is on its way, what was saved meanwhile. */
const underWay = new Set<Save[]>();

const typesIn = (data: object) =>
  Object.values(data).flatMap((value) => {
    const { __typename: type } = (value ?? {}) as { __typename?: string };
    return type ? [type] : [];
  });

/** Whether the answer holds a record of such a type, or none at all and may lack one. */
function mayBeOld({ data }: ApolloLink.Result, saves: readonly Save[]) {
  if (!saves.length || !data) return false;
  const text = JSON.stringify(data);
  return (
    holdsNothing(data) ||
    saves.flatMap(({ types }) => types).some((type) => text.includes(`"__typename":"${type}"`))
  );
}

/** The answer with what was saved meanwhile. The records which that names are in the cache alone, and follow there. */
function withSaves(operation: ApolloLink.Operation, answer: ApolloLink.Result, saves: readonly Save[]) {
  const changes = saves.flatMap((save) => save.changes);
  return concat(
    of({ ...answer, data: changes.reduce(withSaved, answer.data) }),
    defer(() => {
      if (changes.length) keepChanges(operation, changes);
      return EMPTY;
    }),
  );
}

/**
 * Asks once more where a record was saved while the answer was on its way: the server may have read it before. A late
 * answer would show the value before the save, and everybody who asks the same meanwhile waits for that one answer.
 */
export const newestLink = new ApolloLink((operation, forward) => {
  const saves: Save[] = [];
  underWay.add(saves);
  const end = finalize<ApolloLink.Result>(() => underWay.delete(saves));
  if (operation.operationType === OperationTypeNode.MUTATION)
    return forward(operation).pipe(
      mergeMap((answer) => {
        const save = { types: typesIn(answer.data ?? {}), changes: changesIn(operation, answer) };
        // Its answer holds the whole record, of which others may have changed the rest.
        const newest = withSaves(operation, answer, saves.length ? [...saves, save] : []);
        for (const others of underWay) others.push(save);
        return newest;
      }),
      end,
    );
  return forward(operation).pipe(
    mergeMap((answer) => {
      if (!mayBeOld(answer, saves)) return of(answer);
      const known = saves.length;
      return from(inTime(LONGEST_WAIT, lastValueFrom(forward(operation)))).pipe(
        mergeMap((newer) =>
          newer ? withSaves(operation, newer, saves.slice(known)) : withSaves(operation, answer, saves),
        ),
      );
    }),
    end,
  );
});
