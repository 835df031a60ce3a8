import type { ApolloClient, ObservableQuery } from '@apollo/client';
import { Kind, type DocumentNode } from 'graphql';

import { ME } from '@/utils/me';
import { isObject } from '@/utils/string';

import { findList } from './builder';
import type { Filters } from './filters';
import { valueIn, type Values } from './merge';
import type { Source } from './wishes';

/** Some mutations do not name the `Id` of what they change, but whose it is and its time. */
const isKey = ([name]: [string, unknown]) => /(Id|Time|Month)$/.test(name);

/** What an input says about its record, beside which one it is. */
export const saidIn = (input: Values): Values =>
  input.Id ? input : Object.fromEntries(Object.entries(input).filter((entry) => !isKey(entry)));

/** Whether a record of an answer is the one that an input is about. Where that names none, it is the user. */
function isMeant(input: Values, record: Values, asked: object) {
  if (input.Id) return record.Id === input.Id;
  const keys = Object.entries(input).filter(isKey);
  // What a question names is not always in its answer.
  const facts = [...Object.values(record), ...Object.values(asked)];
  return keys.length ? keys.every(([, key]) => facts.includes(key)) : record.Id === ME()?.Id;
}

function* recordsIn(value: unknown): Generator<Values> {
  if (!isObject(value)) return;
  if (!Array.isArray(value)) yield value;
  for (const part of Object.values(value)) yield* recordsIn(part);
}

/** "UpdateMyProfile" changes the "Profile" of a user. As long as he has none, all in it is empty. */
function withPart(record: Values, mutation: string, input: Values): Values {
  const part = record[mutation.replace(/^[A-Z][a-z]+(My)?/, '')];
  if (part === null)
    return { ...Object.fromEntries(Object.keys(input).map((name) => [name, null])), ...record };
  return isObject(part) ? { ...part, ...record } : record;
}

/** What a mutation changes, in an answer: of the records with one identifier, the one that knows most of its fields. */
function recordFor(mutation: string, input: Values, answer: unknown, asked: object = {}) {
  const found = [...recordsIn(answer)]
    .filter((record) => isMeant(input, record, asked))
    .map((own) => {
      const record = withPart(own, mutation, input);
      const isKnown = ([name, value]: [string, unknown]) => valueIn(record, name, value) !== undefined;
      return { record, known: Object.entries(input).filter(isKnown).length };
    });
  return found.sort((one, other) => other.known - one.known)[0];
}

const takesFilters = ({ definitions }: DocumentNode) =>
  definitions.some(
    (part) =>
      part.kind === Kind.OPERATION_DEFINITION &&
      part.variableDefinitions?.some(({ variable }) => variable.name.value === 'Filters'),
  );

/** Asks again for what a screen shows, of a long list only for the row that is meant. */
async function askAgain(
  client: ApolloClient,
  shown: ObservableQuery,
  isRow: (row: unknown) => boolean,
): Promise<unknown> {
  const { query, fetchPolicy } = shown.options;
  // An answer that is not cached reaches its screen only by its own query.
  if (fetchPolicy === 'no-cache') return (await shown.refetch()).data;
  const { rows = [] } = findList(shown.getCurrentResult().data) ?? {};
  const row = rows.length > 1 && takesFilters(query) ? (rows.find(isRow) as Values | undefined) : undefined;
  const { Filters, ...others } = shown.variables as { Filters?: Filters };
  const one = { Hierarchy: Filters?.Hierarchy, Conditions: [`Id,=,${String(row?.Id)}`] };
  const { data } = await client.query({
    query,
    variables: row?.Id ? { ...others, Filters: one } : shown.variables,
    fetchPolicy: 'network-only',
    // The empty data of an error would take the place of the answer in the cache.
    errorPolicy: 'none',
    context: { silent: true },
  });
  return data;
}

/** The record that the form of a mutation was made from: the one on the open screens that knows most of its fields. */
export function sourceOnShow(client: ApolloClient, mutation: string, input: Values): Source | undefined {
  const sights = [...client.getObservableQueries('active')].flatMap((shown) => {
    const find = (answer: unknown) => recordFor(mutation, input, answer, shown.variables);
    const found = find(shown.getCurrentResult().data);
    return found ? [{ ...found, shown, find }] : [];
  });
  const [best] = sights.sort((one, other) => other.known - one.known);
  if (!best) return undefined;
  const { record, shown, find } = best;
  return {
    before: record,
    read: async () => find(await askAgain(client, shown, (row) => !!find(row)))?.record,
  };
}
