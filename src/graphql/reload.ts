import type { ApolloClient, ObservableQuery, OperationVariables } from '@apollo/client';
import type { DocumentNode } from 'graphql';

import { stayOffline } from '@/entries/offlineScreens';
import { getCurrentRoute } from '@/utils/navigation';

import { beforeSave, failureOf, isFinal } from './failure';

/** Runs while the screen in front stays, also without a network: nobody asked for these requests. */
export async function stayingOffline<Result>(task: () => Promise<Result>): Promise<Result> {
  const route = getCurrentRoute();
  const release = route && stayOffline(route.key, 'view');
  return task().finally(release);
}

type Question = { query: DocumentNode; variables?: OperationVariables };

/** Asks again for what the cache holds, without a word about a failure. Whoever shows it follows. */
export const readQuietly = (client: ApolloClient, { query, variables }: Question) =>
  stayingOffline(() =>
    client.query({
      query,
      variables,
      fetchPolicy: 'network-only',
      // The empty data of an error would take the place of the answer in the cache.
      errorPolicy: 'none',
      context: beforeSave,
    }),
  );

/** Whether the server has said what stands there now, be it that it shows it no longer. */
const isTold = (error: unknown) => !error || isFinal(error);

const askItself = (shown: ObservableQuery) => shown.refetch().then(({ error }) => isTold(error), isTold);

/** A query that fails empties its screen, so this one is asked beside it. */
async function askBeside(client: ApolloClient, shown: ObservableQuery) {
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
  // The others draw from the cache, which has the answer. Only asking it itself takes a question's failure away.
  return isTold(error) && (error || !isCached || shown.getCurrentResult().error ? askItself(shown) : true);
}

/** Asks again without a word, and answers what is still to be read: until then it stands there as it was. */
export const reloadQuietly = (client: ApolloClient, queries: readonly ObservableQuery[]) =>
  stayingOffline(async () => {
    // A screen that asks again by itself on its return does so at the same moment.
    await Promise.resolve();
    const [first, ...others] = queries.filter(
      (shown) => shown.hasObservers() && !shown.getCurrentResult().loading,
    );
    if (!first) return [];
    // It tries the connection for all, and another one does the next time.
    if (!(await askBeside(client, first))) return [...others, first];
    // One that has failed is asked beside too, or each further failure would be told anew.
    const isAskedAlone = (shown: ObservableQuery) =>
      shown.options.fetchPolicy === 'no-cache' && !shown.getCurrentResult().error;
    const areRead = await Promise.all(
      others.map((shown) => (isAskedAlone(shown) ? askItself(shown) : askBeside(client, shown))),
    );
    return others.filter((_shown, index) => !areRead[index]);
  });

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
