import type { ApolloClient, TypedDocumentNode } from '@apollo/client';
import dayjs from 'dayjs';

import { getModelsFromRes, type RowOf } from './builder';
import { failureOf } from './failure';
import type { Filters } from './filters';

/** The rows that the server holds now, for the `find` of a save. Nothing when it cannot be asked. */
export async function readRows<Data>(
  client: ApolloClient,
  document: TypedDocumentNode<Data, { Filters: Filters }>,
  Filters: Filters,
) {
  const answer = await client
    .query({ query: document, variables: { Filters }, fetchPolicy: 'no-cache', context: { silent: true } })
    .catch(() => undefined);
  return !answer || failureOf(answer.error) ? undefined : (getModelsFromRes(answer.data) as RowOf<Data>[]);
}

/** Whether a record was made since a save was sent. The server's clock and the phone's need not agree to the minute. */
export const isSince = (CreatedAt: string | null | undefined, sentAt: unknown) =>
  dayjs(CreatedAt).isAfter(dayjs(sentAt as number).subtract(1, 'hour'));

/** The `find` of a deletion: what it would have answered, once the list that held the record lacks it. */
export const findGone =
  <Data>(client: ApolloClient, document: TypedDocumentNode<Data, { Filters: Filters }>) =>
  async ({ Input }: { Input?: unknown }) => {
    const { Id } = Input as { Id: string };
    const rows = await readRows(client, document, { Conditions: [`Id,=,${Id}`] });
    return rows && (rows.length ? [] : [{ Id }]);
  };
