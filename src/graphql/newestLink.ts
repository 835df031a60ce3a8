import { ApolloLink } from '@apollo/client';
import { OperationTypeNode } from 'graphql';
import { concat, defer, EMPTY, finalize, from, lastValueFrom, mergeMap, of } from 'rxjs';

import { inTime } from '@/utils/inTime';

import { holdsNothing } from './builder';
import { changesIn, keepSaved, withSaved, type Saved } from './savedLink';

const LONGEST_WAIT = 8000;

/** A mutation that was carried out: the types of its records, their changes, and what writes them into the cache once more. */
type Save = { types: string[]; changes: Saved[]; keep: () => void };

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

const changesOf = (saves: readonly Save[]) => saves.flatMap(({ changes }) => changes);

const withChanges = (answer: ApolloLink.Result, changes: readonly Saved[]): ApolloLink.Result => ({
  ...answer,
  data: changes.reduce(withSaved, answer.data),
});

/** The answer with these changes, then what only the cache can add to it: the records that they name. */
const answerWith = (answer: ApolloLink.Result, changes: readonly Saved[], saves: readonly Save[]) =>
  concat(
    of(withChanges(answer, changes)),
    defer(() => {
      for (const { keep } of saves) keep();
      return EMPTY;
    }),
  );

/** The answer to a mutation holds the whole record, of which others may have changed the rest meanwhile. */
function answerToSave(
  operation: ApolloLink.Operation,
  answer: ApolloLink.Result,
  meanwhile: readonly Save[],
) {
  const changes = changesIn(operation, answer);
  const text = JSON.stringify(answer);
  const others = changesOf(meanwhile).filter(({ Id }) => text.includes(Id));
  const newer = others.length ? [...others, ...changes] : [];
  const keep = () => keepSaved(operation, withChanges(answer, newer), newer);
  const save = { types: typesIn(answer.data ?? {}), changes, keep };
  const answers = answerWith(answer, newer, newer.length ? [save] : []);
  for (const saves of underWay) saves.push(save);
  return answers;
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
      mergeMap((answer) => answerToSave(operation, answer, saves)),
      end,
    );
  return forward(operation).pipe(
    mergeMap((answer) => {
      if (!mayBeOld(answer, saves)) return of(answer);
      const known = saves.length;
      return from(inTime(LONGEST_WAIT, lastValueFrom(forward(operation)))).pipe(
        mergeMap((newer) => {
          const unknown = newer ? saves.slice(known) : saves;
          return answerWith(newer ?? answer, changesOf(unknown), unknown);
        }),
      );
    }),
    end,
  );
});
