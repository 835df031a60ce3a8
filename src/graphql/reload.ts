import {
  ApolloLink,
  type ApolloClient,
  type ErrorLike,
  type ObservableQuery,
  type OperationVariables,
} from '@apollo/client';
import type { DocumentNode } from 'graphql';
import { of, throwError, type Observable } from 'rxjs';

import { stayOffline } from '@/entries/offlineScreens';
import { getCurrentRoute } from '@/utils/navigation';
import { equals } from '@/utils/string';

import { beforeSave, besideScreens, failureOf, isFinal } from './failure';
import { wishesOf } from './wishes';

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

/** Gives a screen's question the answer that was read beside it. */
export const answeredLink = new ApolloLink(
  (operation, forward) => wishesOf(operation).answer ?? forward(operation),
);

function giveAnswer(shown: ObservableQuery, answer: Observable<ApolloLink.Result>) {
  const { context } = shown.options;
  shown.options.context = { ...context, queryDeduplication: false, answer };
  shown.refetch().catch(() => undefined);
  shown.options.context = context;
}

/**
 * Asks again without a word for what an open screen shows, and answers whether that was read: until then all stands there
 * as it was.
 */
export async function reloadQuietly(client: ApolloClient, shown: ObservableQuery): Promise<boolean> {
  // A screen that asks again by itself, such as on its return, does so at the same moment.
  await Promise.resolve();
  if (shown.getCurrentResult().loading) return true;
  const { variables } = shown;
  const { query, fetchPolicy, context } = shown.options;
  const isCached = fetchPolicy !== 'no-cache';
  // A query that fails empties its screen, so this one is asked beside it.
  const { data, error } = await client
    .query<object>({
      query,
      variables,
      fetchPolicy: isCached ? 'network-only' : 'no-cache',
      // The empty data of an error would take the place of the answer in the cache.
      errorPolicy: 'none',
      context: { ...context, ...besideScreens, isRepeated: true },
    })
    .catch((failure: ErrorLike) => ({ data: undefined, error: failure }));
  if (error && !isFinal(error)) return false;
  // It draws from the cache by itself, unless it has failed before.
  const hasIt = !error && isCached && !shown.getCurrentResult().error;
  if (!hasIt && equals(shown.variables, variables))
    giveAnswer(shown, error ? throwError(() => error) : of({ data }));
  return true;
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
