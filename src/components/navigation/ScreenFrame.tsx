import type { ApolloClient, ObservableQuery } from '@apollo/client';
import { ApolloProvider, useApolloClient } from '@apollo/client/react';
import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { Suspense, use, useEffect, useState, type ReactElement } from 'react';

import { LoadingPage } from '@/components/ui/LoadingPage';
import { shelfOf } from '@/entries/unsent';
import { ShelfContext } from '@/entries/useKept';
import { useAskFirst } from '@/entries/useTyped';
import { isRefused, outcomeOf } from '@/graphql/outcome';
import { inPlace, reloadQuietly } from '@/graphql/reload';
import { onSave } from '@/graphql/saves';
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
 * Stands around every screen. One that was left rests. Its queries are read again when the user comes back after
 * something was saved, or after a while, and in front of him when something was saved elsewhere: no count or list stays
 * old, and no screen has to think of it.
 */
export function ScreenFrame({ children }: { children: ReactElement }) {
  const client = useApolloClient();
  const routeKey = use(NavigationRouteContext)?.key;
  const [own] = useState(() => watched(client, routeKey));
  const navigation = use(NavigationContext);
  useEffect(() => {
    if (!navigation) return undefined;
    let isOld = false;
    let isReading = false;
    let leftAt = Infinity;
    /** One reading at a time, however many saves follow each other. */
    const follow = () => {
      if (!isOld || isReading || !navigation.isFocused()) return;
      isOld = false;
      isReading = true;
      void own.reloadQuietly().finally(() => {
        isReading = false;
        follow();
      });
    };
    const stops = [
      onSave((askedOn) => {
        if (askedOn === routeKey && navigation.isFocused()) return;
        isOld = true;
        follow();
      }),
      onLongRest(() => navigation.isFocused() && void own.reloadQuietly()),
      navigation.addListener('blur', () => {
        leftAt = Date.now();
      }),
      navigation.addListener('focus', () => {
        if (isOld) void inPlace(own.reload);
        else if (Date.now() - leftAt > LONG_REST) void own.reloadQuietly();
        isOld = false;
        leftAt = Infinity;
      }),
    ];
    return () => stops.forEach((stop) => stop());
  }, [navigation, own, routeKey]);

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
