import type { ApolloClient, ObservableQuery } from '@apollo/client';
import { ApolloProvider, useApolloClient } from '@apollo/client/react';
import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { Suspense, use, useEffect, useState, type ReactElement } from 'react';

import { LoadingPage } from '@/components/ui/LoadingPage';
import { shelfOf } from '@/entries/unsent';
import { ShelfContext } from '@/entries/useKept';
import { useAskFirst } from '@/entries/useTyped';
import { isFinal } from '@/graphql/failure';
import { isRefused, outcomeOf } from '@/graphql/outcome';
import { reloadQuietly } from '@/graphql/reload';
import { onSave } from '@/graphql/saves';
import { LONG_REST, onLongRest } from '@/hooks/onLongRest';
import { onConnection } from '@/platform/connection';
import { beginTry } from '@/utils/flash';

import { Frozen } from './Frozen';

/** What never changes while the app runs, and what is not the server's. */
const lasting = new Set(['cache-first', 'cache-only', 'standby']);

/** Before what could not be read is asked again. Each further pause is twice as long, up to the longest. */
const FIRST_PAUSE = 10_000;
const LONGEST_PAUSE = 40_000;

const isUnread = (query: ObservableQuery) => {
  const { error } = query.getCurrentResult();
  return Boolean(error) && !isFinal(error);
};

/** What each query belongs to: the innermost of the screens around it. */
const owners = new WeakMap<ObservableQuery, object>();

/**
 * The client as one screen uses it. It knows the queries that the screen watches, and `age` reads them again, once the user
 * sees them and the server answers.
 */
function watched(client: ApolloClient, askedOn: string | undefined, isInFront: () => boolean) {
  const owner = {};
  const watchQuery: ApolloClient['watchQuery'] = (options) => {
    const query = client.watchQuery({ ...options, context: { askedOn, repeat: true, ...options.context } });
    owners.set(query as ObservableQuery, owner);
    return query;
  };
  // Those of a wizard's step are gone while it is out of sight.
  const onShow = () =>
    [...client.getObservableQueries('active')].filter(
      (query) =>
        owners.get(query) === owner && (!lasting.has(query.options.fetchPolicy ?? '') || isUnread(query)),
    );

  /** What is to be read again, and since when: since the last save, or rest. */
  const old = new WeakMap<ObservableQuery, object>();
  const beingRead = new WeakSet<ObservableQuery>();
  /** Each by itself: one that fails holds up no other. */
  const readAgain = async (query: ObservableQuery) => {
    if (beingRead.has(query)) return;
    beingRead.add(query);
    const since = old.get(query);
    const isRead = await reloadQuietly(client, query);
    beingRead.delete(query);
    if (!isRead) return;
    if (old.get(query) === since) old.delete(query);
    // Something was saved meanwhile.
    else look();
  };
  let timer: ReturnType<typeof setTimeout> | undefined;
  const rest = () => clearTimeout(timer);
  /** Reads what is to be read by now, and looks again later: that may fail, and the screen may ask more at any time. */
  const look = (pause = FIRST_PAUSE) => {
    rest();
    if (!isInFront()) return;
    const shown = onShow();
    for (const query of shown) if (old.has(query) || isUnread(query)) void readAgain(query);
    // At first it may only be about to ask.
    if (shown.length || pause === FIRST_PAUSE)
      timer = setTimeout(look, pause, Math.min(2 * pause, LONGEST_PAUSE));
  };
  const age = () => {
    const now = {};
    for (const query of onShow()) old.set(query, now);
    look();
  };

  const mutate = (options: ApolloClient.MutateOptions) => {
    // What asks for silence runs beside what the user does.
    if (!options.context?.silent) beginTry();
    const sent = client.mutate({ ...options, context: { askedOn, ...options.context } });
    // Where it was refused, somebody else may have done it before, or removed the record.
    void outcomeOf(sent).then((outcome) => (isRefused(outcome) ? age() : look()));
    return sent;
  };
  return {
    client: Object.create(client, {
      watchQuery: { value: watchQuery },
      mutate: { value: mutate },
    }) as ApolloClient,
    age,
    look,
    rest,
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
  const navigation = use(NavigationContext);
  const [own] = useState(() => watched(client, routeKey, () => navigation?.isFocused() ?? true));
  useEffect(() => {
    if (!navigation) return undefined;
    let leftAt = Infinity;
    // Inside a navigator whose code came late, no screen hears of the first focus.
    own.look();
    const stops = [
      own.rest,
      // What a screen has saved it reads again by itself.
      onSave((askedOn) => (askedOn !== routeKey || !navigation.isFocused()) && own.age()),
      onLongRest(own.age),
      onConnection((isOnline) => isOnline && own.look()),
      navigation.addListener('blur', () => {
        leftAt = Date.now();
        own.rest();
      }),
      navigation.addListener('focus', () => {
        if (Date.now() - leftAt > LONG_REST) own.age();
        else own.look();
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
