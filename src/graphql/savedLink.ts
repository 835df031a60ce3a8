import { ApolloLink, isReference, type ApolloCache } from '@apollo/client';
import type { StoreObject } from '@apollo/client/cache';
import { OperationTypeNode } from 'graphql';
import { tap } from 'rxjs';

import { isIdNull, isObject } from '@/utils/string';

import { isLate, wishesOf } from './wishes';

type Values = Record<string, unknown>;
type Saved = StoreObject & { Id: string };

const isSaved = (answer: unknown): answer is Saved => isObject(answer) && Boolean(answer.Id);

/** Makes what the server has answered known to every screen, also where the caller wants nothing cached. */
function writeAnswer(cache: ApolloCache, { query, variables }: ApolloLink.Operation, result: Values) {
  cache.write({ query, variables, result, dataId: 'ROOT_MUTATION' });
  cache.modify({
    id: 'ROOT_MUTATION',
    fields: (value: unknown, { fieldName, DELETE }) => (fieldName === '__typename' ? value : DELETE),
  });
}

const isPlain = (value: unknown): boolean => (Array.isArray(value) ? value.every(isPlain) : !isObject(value));

/** The value as the record would hold it: forms send numbers as texts. */
function inKindOf(kept: unknown, value: unknown) {
  if (typeof kept === 'string' && typeof value === 'number') return String(value);
  if (typeof kept !== 'number' || typeof value !== 'string') return value;
  return value ? Number(value.replaceAll(',', '')) : null;
}

/**
 * Where the record lies. Some are stored under more than their `Id`: a vehicle under its old number and its new one, a
 * task plan once more for each of its days.
 */
function placesOf(cache: ApolloCache, saved: Saved) {
  const { __typename: type, Id } = saved;
  const isSame = ({ __typename: other, Id: otherId }: StoreObject) => other === type && otherId === Id;
  const stored = cache.extract() as Record<string, StoreObject>;
  return new Set([cache.identify(saved), ...Object.keys(stored).filter((place) => isSame(stored[place]!))]);
}

/**
 * Sets the fields that the cached record has, and no others: an input may carry secrets, files and commands. Where both
 * say something, the answer is what is stored. What it lacks and nobody has sent may stand in another place all the
 * same: a plan has no day of its own.
 */
function lay(cache: ApolloCache, id: string | undefined, sent: Values, answer: Values) {
  const told = Object.entries(answer).filter(([name, value]) => value !== null || name in sent);
  const values = { ...sent, ...Object.fromEntries(told) };
  cache.modify({
    id,
    fields: (kept: unknown, { storeFieldName: name, readField, toReference, canRead }) => {
      const value = values[name] instanceof Date ? values[name].toJSON() : values[name];
      if (value !== undefined && isPlain(value)) return isPlain(kept) ? inKindOf(kept, value) : kept;
      if (Array.isArray(kept)) return kept;

      // A related record is named by an identifier beside it, or stands inside with values of its own.
      const part = { ...(sent[name] as Values), ...(value as Values) };
      const relatedId = (part.Id ?? values[`${name}Id`]) as string | null | undefined;
      if (relatedId !== undefined && isIdNull(relatedId)) return null;
      const type = isObject(kept) ? readField<string>('__typename', kept as StoreObject) : name;
      const related = relatedId ? toReference({ __typename: type, ...part, Id: relatedId }) : kept;
      if (!canRead(related as StoreObject)) return kept;
      if (isReference(related) && isObject(sent[name]))
        lay(cache, cache.identify(related), sent[name], (answer[name] as Values) ?? {});
      return related;
    },
  });
}

/** Writes what was saved into the cached record, once the server has accepted it. */
export function keepSaved(operation: ApolloLink.Operation, { data, errors }: ApolloLink.Result) {
  // The next user's cache is not for the records of the one before.
  if (!data || errors?.length || isLate(wishesOf(operation))) return;
  const { cache } = operation.client;
  cache.batch({
    update: () => {
      writeAnswer(cache, operation, data);
      for (const answer of Object.values(data).filter(isSaved)) {
        const sent = Object.values(operation.variables).find(
          (given) => isObject(given) && given.Id === answer.Id,
        ) as Values | undefined;
        if (!sent) continue;
        for (const id of placesOf(cache, answer)) lay(cache, id, sent, answer);
      }
    },
  });
}

/**
 * Shows every screen at once what was saved. The lists behind would otherwise hold the old record until they are read
 * again, and a form filled from it would undo this correction with its next save.
 */
export const savedLink = new ApolloLink((operation, forward) =>
  operation.operationType === OperationTypeNode.MUTATION
    ? forward(operation).pipe(tap((result) => keepSaved(operation, result)))
    : forward(operation),
);
