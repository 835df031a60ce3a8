import type { ApolloClient, ObservableQuery } from '@apollo/client';
import { ApolloProvider, useApolloClient } from '@apollo/client/react';
import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent, useState, type ReactElement } from 'react';

import { savesSoFar } from '@/graphql/saves';
import { useDiscard } from '@/hooks/useTyped';
import { forgetTyped, holdsTyped, isGoingBack } from '@/utils/typed';

import { Frozen } from './Frozen';

/** What never changes while the app runs, and what is not the server's. */
const lasting = new Set(['cache-first', 'cache-only', 'standby']);

/** The client as one screen uses it: it remembers which queries the screen watches. */
function watched(client: ApolloClient) {
  const queries = new Set<ObservableQuery>();
  const watchQuery: ApolloClient['watchQuery'] = (options) => {
    const query = client.watchQuery(options);
    queries.add(query as ObservableQuery);
    return query;
  };
  return {
    client: Object.create(client, { watchQuery: { value: watchQuery } }) as ApolloClient,
    /** Asks again for everything on show. A failure has been reported already, and old rows stay. */
    reread() {
      for (const query of queries) {
        if (!query.hasObservers()) queries.delete(query);
        else if (!lasting.has(query.options.fetchPolicy ?? '')) void query.refetch().catch(() => undefined);
      }
    },
  };
}

/**
 * Stands around every screen. One that was left rests, and when the user comes back after something was saved, its
 * queries are read again: no count or list stays old, and no screen has to think of it. The key that closes the
 * keyboard is easily pressed once too often: a screen with typed texts asks before it closes.
 */
export function ScreenFrame({ children }: { children: ReactElement }) {
  const client = useApolloClient();
  const [own] = useState(() => watched(client));
  const navigation = use(NavigationContext);
  useEffect(() => {
    let left: number | undefined;
    const stops = [
      navigation?.addListener('blur', () => {
        left = savesSoFar();
      }),
      navigation?.addListener('focus', () => {
        if (left !== undefined && left !== savesSoFar()) own.reread();
        left = undefined;
      }),
    ];
    return () => stops.forEach((stop) => stop?.());
  }, [navigation, own]);

  const routeKey = use(NavigationRouteContext)?.key;
  const discard = useEffectEvent(useDiscard());
  useEffect(() => {
    if (!navigation || !routeKey) return;
    let isOpen = true;
    const stop = navigation.addListener('beforeRemove', (event) => {
      if (event.defaultPrevented || !isGoingBack() || !holdsTyped(routeKey)) return;
      event.preventDefault();
      discard(() => isOpen && navigation.dispatch(event.data.action));
    });
    return () => {
      isOpen = false;
      stop();
      forgetTyped(routeKey);
    };
  }, [navigation, routeKey]);

  return (
    <ApolloProvider client={own.client}>
      <Frozen>{children}</Frozen>
    </ApolloProvider>
  );
}
