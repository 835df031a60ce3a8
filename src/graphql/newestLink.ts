import { ApolloLink } from '@apollo/client';
import { OperationTypeNode } from 'graphql';
import {
  catchError,
  concat,
  defer,
  EMPTY,
  finalize,
  mergeMap,
  Observable,
  of,
  tap,
  timeout,
  type Subscriber,
} from 'rxjs';

import { equals } from '@/utils/string';

import { holdsNothing } from './builder';
import { changesIn, keepChanges, withSaved, type Saved } from './savedLink';
import { wishesOf } from './wishes';

const LONGEST_WAIT = 8000;
/** Something may be saved each time. */
const MOST_REPEATS = 3;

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

/** Who waits for an answer, in the order in which they have asked. */
const askers = new Map<ApolloLink.Operation, Subscriber<ApolloLink.Result>>();

function askTheSame(one: ApolloLink.Operation, other: ApolloLink.Operation) {
  const [wishes, others] = [wishesOf(one), wishesOf(other)];
  return (
    one.query === other.query &&
    wishes.sessionNumber === others.sessionNumber &&
    // That one comes whole or not at all.
    Boolean(wishes.forSave) === Boolean(others.forSave) &&
    equals(one.variables, other.variables)
  );
}

/** Gives an answer also to those who have asked the same before: their own would be older. */
function answerEarlier(operation: ApolloLink.Operation, answer: ApolloLink.Result) {
  if (answer.errors) return;
  for (const [earlier, asker] of askers) {
    if (earlier === operation) return;
    if (askTheSame(earlier, operation)) {
      asker.next(answer);
      asker.complete();
    }
  }
}

/**
 * Lets the newest answer count. A question is asked again where a record was saved while its answer was on the way: the
 * server may have read it before. A late answer would show the value before the save, and everybody who asks the same
 * meanwhile waits for that one answer.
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
  const settle = (answer: ApolloLink.Result, left = MOST_REPEATS): Observable<ApolloLink.Result> => {
    const since = saves.splice(0);
    if (!mayBeOld(answer, since)) return of(answer);
    const completed = defer(() => withSaves(operation, answer, [...since, ...saves]));
    if (!left) return completed;
    return forward(operation).pipe(
      timeout(LONGEST_WAIT),
      mergeMap((newer) => settle(newer, left - 1)),
      catchError(() => completed),
    );
  };
  return new Observable((asker) => {
    askers.set(operation, asker);
    asker.add(() => askers.delete(operation));
    forward(operation)
      .pipe(
        mergeMap((answer) => settle(answer)),
        tap((answer) => answerEarlier(operation, answer)),
        end,
      )
      .subscribe(asker);
  });
});
