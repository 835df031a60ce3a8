import type { ApolloClient, ObservableQuery } from '@apollo/client';
import { ApolloProvider, useApolloClient } from '@apollo/client/react';
import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { Suspense, use, useEffect, useState, type ReactElement } from 'react';

import { LoadingPage } from '@/components/ui/LoadingPage';
import { holdsTyped } from '@/entries/typed';
import { shelfOf } from '@/entries/unsent';
import { ShelfContext } from '@/entries/useKept';
import { useAskFirst } from '@/entries/useTyped';
import { isRefused, outcomeOf } from '@/graphql/outcome';
import { inPlace, reloadQuietly } from '@/graphql/reload';
import { savesSoFar } from '@/graphql/saves';
import { LONG_REST, onLongRest } from '@/hooks/onLongRest';
import { beginTry } from '@/utils/flash';

import { Frozen } from './Frozen';

/** What never changes while the app runs, and what is not the server's. */
const lasting = new Set(['cache-first', 'cache-only', 'standby']);

/** What each query belongs to: the innermost of the screens around it. */
const owners = new WeakMap<ObservableQuery, object>();

/**
 * The client as one screen uses it: it remembers which queries the screen watches, and reads them again when the server
 * refuses what the user asked for. Somebody else may have done it before, or removed the record.
 */
function watched(client: ApolloClient, askedOn: string | undefined) {
  const queries = new Set<ObservableQuery>();
  const watchQuery: ApolloClient['watchQuery'] = (options) => {
    const query = client.watchQuery({ ...options, context: { askedOn, ...options.context } });
    queries.add(query as ObservableQuery);
    owners.set(query as ObservableQuery, queries);
    return query;
  };
  const onShow = () => {
    for (const query of queries)
      if (!query.hasObservers() || owners.get(query) !== queries) queries.delete(query);
    return [...queries].filter(({ options }) => !lasting.has(options.fetchPolicy ?? ''));
  };
  /** Asks again for everything on show. A failure has been reported already, and old rows stay. */
  const reload = () => Promise.all(onShow().map((query) => query.refetch().catch(() => undefined)));
  const mutate = (options: ApolloClient.MutateOptions) => {
    // What asks for silence runs beside what the user does.
    if (!options.context?.silent) beginTry();
    const sent = client.mutate({ ...options, context: { askedOn, ...options.context } });
    void outcomeOf(sent).then((outcome) => (isRefused(outcome) ? inPlace(reload) : undefined));
    return sent;
  };
  return {
    client: Object.create(client, {
      watchQuery: { value: watchQuery },
      mutate: { value: mutate },
    }) as ApolloClient,
    reload,
    /** The same where nobody has asked for it. */
    reloadQuietly: () => reloadQuietly(client, onShow()),
  };
}

/**
 * Stands around every screen. One that was left rests, and when the user comes back after something was saved, or
 * after a while, its queries are read again: no count or list stays old, and no screen has to think of it.
 */
export function ScreenFrame({ children }: { children: ReactElement }) {
  const client = useApolloClient();
  const route = use(NavigationRouteContext);
  const routeKey = route?.key;
  const [own] = useState(() => watched(client, routeKey));
  const navigation = use(NavigationContext);
  useEffect(() => {
    let left: { saves: number; at: number } | undefined;
    const stops = [
      navigation?.addListener('blur', () => {
        left = { saves: savesSoFar(), at: Date.now() };
      }),
      navigation?.addListener('focus', () => {
        if (left && left.saves !== savesSoFar()) void own.reload();
        else if (left && Date.now() - left.at > LONG_REST) void own.reloadQuietly();
        left = undefined;
      }),
    ];
    return () => stops.forEach((stop) => stop?.());
  }, [navigation, own]);

  useEffect(
    () =>
      onLongRest(() => {
        // A form is left as the user left it.
        if (navigation?.isFocused() && routeKey && !holdsTyped(routeKey)) void own.reloadQuietly();
      }),
    [navigation, own, routeKey],
  );

  useAskFirst();

  return (
    <ApolloProvider client={own.client}>
      <ShelfContext value={routeKey === undefined ? undefined : shelfOf(routeKey)}>
        <Frozen>
          <Suspense fallback={<LoadingPage />}>{children}</Suspense>
        </Frozen>
      </ShelfContext>
    </ApolloProvider>
  );
}
