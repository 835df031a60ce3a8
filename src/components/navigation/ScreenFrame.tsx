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
import { beginTry } from '@/utils/flash';

import { Frozen } from './Frozen';

/** What never changes while the app runs, and what is not the server's. */
const lasting = new Set(['cache-first', 'cache-only', 'standby']);

/** Before what could not be read is asked again. Each further pause is twice as long. */
const FIRST_PAUSE = 10_000;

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

  /** What a save, or a rest, has made old, and what could not be read since. */
  const old = new Set<ObservableQuery>();
  let isReading = false;
  let pause = FIRST_PAUSE;
  let timer: ReturnType<typeof setTimeout> | undefined;
  /** One reading at a time, however many saves follow each other. */
  const readAgain = async (): Promise<void> => {
    if (isReading || !old.size || !isInFront()) return;
    const asked = [...old];
    old.clear();
    isReading = true;
    const unread = await reloadQuietly(client, asked);
    isReading = false;
    if (!unread.length) return readAgain();
    for (const query of unread) old.add(query);
    lookLater();
    pause *= 2;
  };
  const readFailed = () => {
    for (const query of onShow()) if (isUnread(query)) old.add(query);
    void readAgain();
  };
  /** For when the screen may be asking by itself, such as for a list to which it has just added something. */
  const lookLater = () => {
    clearTimeout(timer);
    timer = setTimeout(readFailed, pause);
  };
  const age = () => {
    for (const query of onShow()) old.add(query);
    pause = FIRST_PAUSE;
    void readAgain();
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
    lookLater,
    /** The user is back, perhaps after a while. */
    comeBack(isLate: boolean) {
      if (isLate) age();
      else readFailed();
      lookLater();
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
    const stops = [
      onSave((askedOn) => {
        if (askedOn !== routeKey || !navigation.isFocused()) own.age();
        else own.lookLater();
      }),
      onLongRest(own.age),
      navigation.addListener('blur', () => {
        leftAt = Date.now();
      }),
      navigation.addListener('focus', () => {
        own.comeBack(Date.now() - leftAt > LONG_REST);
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
