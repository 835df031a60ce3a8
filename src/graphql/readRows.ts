import type { ApolloClient, DocumentNode, TypedDocumentNode } from '@apollo/client';

import { isObject } from '@/utils/string';

import { findList, type RowOf } from './builder';
import { beforeSave, failureOf } from './failure';
import type { Filters } from './filters';
import { isUnanswered } from './transport';

/** The records of a list, or the one that was asked for. */
function recordsIn(data: unknown): unknown[] {
  const [answer] = Object.values(data ?? {}) as unknown[];
  return isObject(answer) && 'Id' in answer ? [answer] : (findList(data)?.rows ?? []);
}

/** What the server holds now, asked for without a word. Throws its refusal, or the failure of the line. */
export async function readRecords(client: ApolloClient, query: DocumentNode, variables: object) {
  const { data, error } = await client.query({
    query,
    variables,
    fetchPolicy: 'no-cache',
    context: beforeSave,
  });
  if (failureOf(error)) throw error;
  return recordsIn(data);
}

/** The rows of a list that the server holds now. Nothing when it cannot be asked. */
export const readRows = <Data>(
  client: ApolloClient,
  document: TypedDocumentNode<Data, { Filters: Filters }>,
  Filters: Filters,
) => readRecords(client, document, { Filters }).catch(() => undefined) as Promise<RowOf<Data>[] | undefined>;

/** The same, where a refusal only means that this user sees none of them. Nothing when the answer was lost. */
export const readVisibleRows = <Data>(
  client: ApolloClient,
  document: TypedDocumentNode<Data, { Filters: Filters }>,
  Filters: Filters,
) =>
  readRecords(client, document, { Filters }).catch((error: unknown) =>
    isUnanswered(error) ? undefined : [],
  ) as Promise<RowOf<Data>[] | undefined>;

/** The `find` of what takes a record out of a list. Its answer is a yes to any such mutation, with what else it `says`. */
export const findGone =
  (document: DocumentNode, variables: object, Id: string, says?: object) =>
  async (client: ApolloClient): Promise<never[]> => {
    const rows = await readRecords(client, document, variables);
    const stands = rows.some((row) => isObject(row) && row.Id === Id);
    return (stands ? [] : [{ Success: true, Message: null, Id, ...says }]) as never[];
  };
