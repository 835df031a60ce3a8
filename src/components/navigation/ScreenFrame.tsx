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
import { inTime } from '@/utils/inTime';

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
 * The client as one screen uses it. It remembers which queries the screen watches, and `age` reads them again, once the
 * user sees them and the server answers.
 */
function watched(client: ApolloClient, askedOn: string | undefined, isInFront: () => boolean) {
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
    return [...queries].filter((query) => !lasting.has(query.options.fetchPolicy ?? '') || isUnread(query));
  };

  /** What is to be read again, and since when: since the last save, or rest. */
  const old = new WeakMap<ObservableQuery, object>();
  /** Those that were just asked again, over this connection. */
  let asked = new WeakSet<ObservableQuery>();
  /** Each by itself: one that fails, or gets no answer, holds up no other. */
  const readAgain = async (query: ObservableQuery): Promise<void> => {
    if (asked.has(query)) return;
    asked.add(query);
    const since = old.get(query);
    const reading = reloadQuietly(client, query).then((isRead) => {
      if (isRead && old.get(query) === since) old.delete(query);
      return isRead;
    });
    // One that was lost on its way does not keep the next one waiting.
    const isRead = await inTime(FIRST_PAUSE, reading);
    asked.delete(query);
    // Something was saved meanwhile.
    if (isRead && old.has(query) && isInFront()) await readAgain(query);
  };
  let timer: ReturnType<typeof setTimeout> | undefined;
  const rest = () => clearTimeout(timer);
  const lookLater = (pause = FIRST_PAUSE) => {
    rest();
    timer = setTimeout(lookAgain, pause, Math.min(2 * pause, LONGEST_PAUSE));
  };
  /** Reads what is to be read by now, and looks again for as long as something is, or may still fail. */
  const lookAgain = (pause: number) => {
    const shown = onShow();
    const unread = shown.filter((query) => old.has(query) || isUnread(query));
    for (const query of unread) void readAgain(query);
    if (unread.length || shown.some((query) => query.getCurrentResult().loading)) lookLater(pause);
  };
  const look = () => {
    if (!isInFront()) return;
    lookAgain(FIRST_PAUSE);
    // The screen may only be about to ask.
    lookLater();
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
    // Somebody else may have done it before, or removed the record.
    void outcomeOf(sent).then((outcome) => isRefused(outcome) && age());
    return sent;
  };
  return {
    client: Object.create(client, {
      watchQuery: { value: watchQuery },
      mutate: { value: mutate },
    }) as ApolloClient,
    age,
    look,
    lookLater,
    rest,
    /** What was asked over the connection before is lost. */
    reconnect() {
      asked = new WeakSet();
      look();
    },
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
      onSave((askedOn) => {
        if (askedOn !== routeKey || !navigation.isFocused()) own.age();
        // What a screen has saved it reads again by itself.
        else own.lookLater();
      }),
      onLongRest(own.age),
      onConnection((isOnline) => isOnline && own.reconnect()),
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
