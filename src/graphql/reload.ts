import type { ApolloClient, ObservableQuery, OperationVariables } from '@apollo/client';
import type { DocumentNode } from 'graphql';

import { stayOffline } from '@/entries/offlineScreens';
import { getCurrentRoute } from '@/utils/navigation';

import { beforeSave, besideScreens, failureOf, isFinal } from './failure';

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

/**
 * Asks again without a word for what an open screen shows, and answers whether that was read: until then all stands there
 * as it was.
 */
export async function reloadQuietly(client: ApolloClient, shown: ObservableQuery): Promise<boolean> {
  // A screen that asks again by itself, such as on its return, does so at the same moment.
  await Promise.resolve();
  if (shown.getCurrentResult().loading) return true;
  const { query, fetchPolicy, context } = shown.options;
  const isCached = fetchPolicy !== 'no-cache';
  // A query that fails empties its screen, so this one is asked beside it.
  const error: unknown = await client
    .query({
      query,
      variables: shown.variables,
      fetchPolicy: isCached ? 'network-only' : 'no-cache',
      // The empty data of an error would take the place of the answer in the cache.
      errorPolicy: 'none',
      context: { ...context, ...besideScreens, isRepeated: true },
    })
    .then(
      (answer) => answer.error,
      (failure: unknown) => failure,
    );
  if (!isTold(error)) return false;
  // It draws from the cache, which has the answer. Only asking it itself takes a failure away.
  if (!error && isCached && !shown.getCurrentResult().error) return true;
  return stayingOffline(() => shown.refetch().then((answer) => isTold(answer.error), isTold));
}

/** Asks again for its user, and waits for no earlier request: that one may be lost. A failure shows in the query's result. */
export function askAnew<Data, Variables extends OperationVariables>(shown: ObservableQuery<Data, Variables>) {
  shown.options.context = { ...shown.options.context, queryDeduplication: false };
  return shown.refetch().catch(() => undefined);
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
      .map(askAnew),
  );
