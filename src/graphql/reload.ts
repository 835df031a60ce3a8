import type { ApolloClient, ObservableQuery, OperationVariables } from '@apollo/client';
import type { DocumentNode } from 'graphql';

import { holdScreen } from '@/entries/heldScreens';
import { getCurrentRoute } from '@/utils/navigation';

import { failureOf, isFinal } from './failure';
import { isUnanswered } from './transport';

let unread: ObservableQuery[] = [];
let reading = false;

/** Runs with the screen in front kept in place: nobody asked for these requests. */
export async function inPlace<Result>(task: () => Promise<Result>): Promise<Result> {
  const route = getCurrentRoute();
  const release = route && holdScreen(route.key, 'view');
  return task().finally(release);
}

type Question = { query: DocumentNode; variables?: OperationVariables };

/** Asks again for what the cache holds, without a word about a failure. Whoever shows it follows. */
export const readQuietly = (client: ApolloClient, { query, variables }: Question) =>
  inPlace(() =>
    client.query({
      query,
      variables,
      fetchPolicy: 'network-only',
      // The empty data of an error would take the place of the answer in the cache.
      errorPolicy: 'none',
      context: { silent: true },
    }),
  );

/**
 * Whether the server has answered. A query that fails empties its screen, so this one is asked beside it. Where it
 * `matters`, the screen then shows the failure too.
 */
async function reloadOne(client: ApolloClient, shown: ObservableQuery, matters = true) {
  const { query, fetchPolicy } = shown.options;
  const isCached = fetchPolicy !== 'no-cache';
  const error: unknown = await client
    .query({
      query,
      variables: shown.variables,
      fetchPolicy: isCached ? 'network-only' : 'no-cache',
      // The empty data of an error would take the place of the answer in the cache.
      errorPolicy: 'none',
      context: { silent: true },
    })
    .then(
      (answer) => answer.error,
      (failure: unknown) => failure,
    );
  if (isUnanswered(error)) return false;
  // The others draw from the cache, which has the answer.
  if (error ? matters || isFinal(error) : !isCached) await shown.refetch().catch(() => undefined);
  return true;
}

/** Asks again without a word, and gives up when the server cannot be reached: what is shown stays. */
export const reloadQuietly = (client: ApolloClient, queries: readonly ObservableQuery[]) =>
  inPlace(async () => {
    // A screen that asks again by itself on its return does so at the same moment.
    await Promise.resolve();
    const resting = queries.filter((shown) => !shown.getCurrentResult().loading);
    let isReached = false;
    for (const shown of resting) {
      if (!shown.hasObservers()) continue;
      // An answer that is not cached has to be asked for by its own query: beside it only to try the connection.
      const isOwn = isReached && shown.options.fetchPolicy === 'no-cache';
      // oxlint-disable-next-line no-await-in-loop -- one at a time, for a weak network
      if (isOwn) await shown.refetch().catch(() => undefined);
      // oxlint-disable-next-line no-await-in-loop -- the same
      else if (!(await reloadOne(client, shown, false))) return;
      isReached = true;
    }
  });

/** Goes on with what the screens still have to ask again, now that the server can be reached. */
export async function reloadRest(client: ApolloClient) {
  if (reading || !unread.length) return;
  reading = true;
  await inPlace(async () => {
    for (let shown = unread.pop(); shown; shown = unread.pop()) {
      // oxlint-disable-next-line no-await-in-loop -- one at a time, for a weak network
      if (!shown.hasObservers() || (await reloadOne(client, shown))) continue;
      unread.push(shown);
      break;
    }
  });
  reading = false;
}

/**
 * What the open screens show may be older than a mutation that nobody answered. They ask again, the latest first,
 * and those that cannot do so now when the server next answers.
 */
export function reloadOpen(client: ApolloClient) {
  unread = [...client.getObservableQueries('active')];
  void reloadRest(client);
}

/**
 * Asks again for everything that failed on the open screens. Small things are read beside a screen's main query, and
 * have no way of their own to try again.
 */
export const retryFailed = (client: ApolloClient): Promise<unknown> =>
  Promise.all(
    [...client.getObservableQueries('active')]
      .filter((query) => {
        const { error, loading } = query.getCurrentResult();
        return !loading && failureOf(error);
      })
      .map((query) => query.refetch().catch(() => undefined)),
  );
