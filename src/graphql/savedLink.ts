import { ApolloLink, isReference, type ApolloCache } from '@apollo/client';
import type { StoreObject } from '@apollo/client/cache';
import { OperationTypeNode } from 'graphql';
import { tap } from 'rxjs';

import { isIdNull, isObject } from '@/utils/string';

import { isLate, wishesOf } from './wishes';

type Values = Record<string, unknown>;
export type Saved = StoreObject & { Id: string };

const isSaved = (answer: unknown): answer is Saved => isObject(answer) && Boolean(answer.Id);

const isSame = (
  { __typename: type, Id }: StoreObject,
  { __typename: otherType, Id: otherId }: Readonly<StoreObject>,
) => otherType === type && otherId === Id;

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
  const stored = cache.extract() as Record<string, StoreObject>;
  const others = Object.keys(stored).filter((place) => isSame(saved, stored[place]!));
  return new Set([cache.identify(saved), ...others]);
}

/**
 * What is stored by now. Where both say something, it is the answer. What that lacks and nobody has sent may stand in
 * another place all the same: a plan has no day of its own.
 */
function storedBy(sent: Values, answer: Values): Values {
  const told = Object.entries(answer).filter(([name, value]) => value !== null || name in sent);
  return { ...sent, ...Object.fromEntries(told) };
}

/** Sets the fields that the cached record has, and no others: an input may carry secrets, files and commands. */
function lay(cache: ApolloCache, id: string | undefined, sent: Values, answer: Values) {
  const values = storedBy(sent, answer);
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

const listeners = new Set<(saved: Saved) => void>();

/** Tells of each record that was saved, for an answer that lies in no cache. */
export function whenSaved(listener: (saved: Saved) => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** The same answer with the plain values that were saved of a record. Related ones come with the next answer. */
export function withSaved<Part>(part: Part, saved: Saved): Part {
  if (!isObject(part) && !Array.isArray(part)) return part;
  const isIt = isSame(saved, part as StoreObject);
  const entries = Object.entries(part).map(([name, kept]: [string, unknown]) => {
    const value = isIt ? saved[name] : undefined;
    const isNews = value !== undefined && isPlain(value) && isPlain(kept);
    return [name, kept, isNews ? inKindOf(kept, value) : withSaved(kept, saved)] as const;
  });
  // What has not changed stays the same object, and is not drawn again.
  if (entries.every(([, kept, now]) => kept === now)) return part;
  if (Array.isArray(part)) return entries.map(([, , now]) => now) as Part;
  return Object.fromEntries(entries.map(([name, , now]) => [name, now])) as Part;
}

/** The records that were saved: what was sent of each, and what the server has answered. */
const savesIn = ({ variables }: ApolloLink.Operation, { data, errors }: ApolloLink.Result) =>
  Object.values((!errors?.length && data) || {})
    .filter(isSaved)
    .flatMap((answer) => {
      const sent = Object.values(variables).find((given) => isObject(given) && given.Id === answer.Id);
      return sent ? [{ sent: sent as Values, answer }] : [];
    });

/**
 * The record with nothing but what was sent of it, in the server's words where it has any, and the records that this names;
 * then those inside it.
 */
function changesOf({ sent, answer }: { sent: Values; answer: Saved }): Saved[] {
  const told = Object.entries(answer).filter(
    ([name, value]) =>
      name === '__typename' || (name in sent ? isPlain(sent[name]) : value !== null && `${name}Id` in sent),
  );
  const own = { ...sent, ...Object.fromEntries(told), Id: answer.Id };
  const inside = Object.entries(sent).flatMap(([name, part]) =>
    isObject(part) && isSaved(answer[name]) ? changesOf({ sent: part, answer: answer[name] }) : [],
  );
  return [own, ...inside];
}

/** What a mutation has changed, record by record, without the rest that its answer tells of them. */
export const changesIn = (operation: ApolloLink.Operation, result: ApolloLink.Result) =>
  savesIn(operation, result).flatMap(changesOf);

/** Writes them into the cached records once more, over an older answer. */
export function keepChanges(operation: ApolloLink.Operation, changes: readonly Saved[]) {
  if (isLate(wishesOf(operation))) return;
  const { cache } = operation.client;
  const update = () => {
    for (const change of changes) for (const id of placesOf(cache, change)) lay(cache, id, change, {});
  };
  cache.batch({ update });
}

/** Writes what was saved into the cached record, once the server has accepted it. */
function keepSaved(operation: ApolloLink.Operation, result: ApolloLink.Result) {
  const { data, errors } = result;
  // The next user's cache is not for the records of the one before.
  if (!data || errors?.length || isLate(wishesOf(operation))) return;
  const { cache } = operation.client;
  const saves = savesIn(operation, result);
  cache.batch({
    update: () => {
      writeAnswer(cache, operation, data);
      for (const { sent, answer } of saves)
        for (const id of placesOf(cache, answer)) lay(cache, id, sent, answer);
    },
  });
  for (const { sent, answer } of saves) {
    const saved = storedBy(sent, answer) as Saved;
    listeners.forEach((listener) => listener(saved));
  }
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
