import type { ErrorLike, OperationVariables, TypedDocumentNode, WatchQueryFetchPolicy } from '@apollo/client';
import { useQuery } from '@apollo/client/react';
import { NavigationRouteContext } from '@react-navigation/native';
import { use, useCallback, useEffect, useEffectEvent, useMemo, useState } from 'react';

import { getModelsFromRes, holdsNothing, type RowOf } from '@/graphql/builder';
import { besideScreens, failureOf } from '@/graphql/failure';
import { askAnew, readQuietly, retryFailed } from '@/graphql/reload';
import { whenSaved, withSaved } from '@/graphql/savedLink';
import { isUnanswered } from '@/graphql/transport';

export type ReadState = 'loading' | 'failed' | 'empty' | 'content';

/** What a page needs to know of one reading, or of several. */
export type Reading = {
  /** "loading" and "failed" mean that nothing is known: an absence must never be read from them. */
  state: ReadState;
  /** A request is on its way, also while an earlier answer is shown. */
  asking: boolean;
  /** Why the newest request failed, also while an earlier answer is shown. */
  error?: ErrorLike;
  /** Asks again, also for whatever else has failed. It never throws: a failure shows here. */
  reload: () => Promise<unknown>;
};

type Options = {
  /** Nothing is asked; the reading is empty. */
  skip?: boolean;
  fetchPolicy?: WatchQueryFetchPolicy;
  /** No flash message for a failure, since the screen shows it. */
  silent?: boolean;
  /** It belongs to no screen: its failure is told nowhere, and takes no screen away. */
  beside?: boolean;
  /** A save is made of the answer: it comes whole or not at all. */
  forSave?: boolean;
};

/** The rows of an answer without repeats. A record that comes twice is one and the same object there. */
export function rowsOf<Data>(data: Data): RowOf<Data>[] {
  const rows = getModelsFromRes(data);
  const found = new Set(rows);
  return found.size === rows.length ? rows : [...found];
}

/**
 * A screen's query: `const leads = useRead(MYLEADS, { Filters })`, then `leads.rows` or `leads.data`, and `<Loaded
 * read={leads}>` around what is drawn of them. An answer stays while it is asked for again, and when that fails;
 * other variables are another question.
 */
export function useRead<Data, Variables extends OperationVariables>(
  document: TypedDocumentNode<Data, Variables>,
  variables?: NoInfer<Variables>,
  { skip = false, fetchPolicy, silent, beside, forSave }: Options = {},
) {
  const askedOn = use(NavigationRouteContext)?.key;
  const answer = useQuery(document as TypedDocumentNode<Data>, {
    variables,
    skip,
    fetchPolicy,
    // The empty data of a refusal would take the place of the answer in the cache.
    errorPolicy: 'none',
    notifyOnNetworkStatusChange: true,
    // Named here too: other variables bring a new context, which takes the place of the one that the screen has completed.
    context: { ...(beside ? besideScreens : { silent, repeat: true, ...(askedOn && { askedOn }) }), forSave },
  });
  const { client, loading, observable, refetch } = answer;
  const error = failureOf(answer.error);
  // That there are no records comes as an error, beside the answer before.
  const hasNone = !error && Boolean(answer.error);
  const [laid, setLaid] = useState<{ over: unknown; data: Data }>();
  const fresh = hasNone ? undefined : laid && laid.over === answer.data ? laid.data : answer.data;
  const lay = useEffectEvent((saved: Parameters<typeof withSaved>[1]) => {
    if (fresh !== undefined) setLaid({ over: answer.data, data: withSaved(fresh, saved) });
  });
  // What was saved shows at once, also where no cache tells of it.
  useEffect(() => (fetchPolicy === 'no-cache' ? whenSaved((saved) => lay(saved)) : undefined), [fetchPolicy]);
  const settled = fresh !== undefined || (!loading && !error);

  const asked = JSON.stringify(variables ?? {});
  const [last, setLast] = useState<{ asked: string; data?: Data }>();
  if (settled && !skip && (last?.asked !== asked || last.data !== fresh)) setLast({ asked, data: fresh });
  const known = settled || last?.asked === asked;
  const data = settled ? fresh : known ? last?.data : undefined;

  const reload = useCallback(async () => {
    const own = skip ? undefined : askAnew(observable);
    await Promise.all([own, retryFailed(client)]);
  }, [client, observable, skip]);

  const readAgain = () =>
    fetchPolicy === 'no-cache' ? refetch() : readQuietly(client, { query: document, variables });

  const rows = useMemo(() => rowsOf(data), [data]) as RowOf<Data>[];
  const state: ReadState = known
    ? holdsNothing(data)
      ? 'empty'
      : 'content'
    : loading
      ? 'loading'
      : 'failed';
  const reading: Reading = { state, asking: loading, error, reload };
  return {
    ...reading,
    /** Asks this question alone again, for a repeat that no user wished for. */
    refetch,
    /** The same without a word about a failure, for `useCorrection`. */
    readAgain,
    data,
    rows,
    /** What the query's first field holds, where it has only one. */
    answer: (Object.values(data ?? {})[0] ?? undefined) as NonNullable<Data[keyof Data]> | undefined,
  };
}

/** Whether an absence may be read from it. */
export const isKnown = ({ state }: Pick<Reading, 'state'>) => state === 'content' || state === 'empty';

/** Whether the server has said what it says, be it that it refuses: asking again would bring nothing else. */
export const isAnswered = (reading: Reading) =>
  isKnown(reading) || (reading.state === 'failed' && !isUnanswered(reading.error));

/** A list of `usePagedList` as a reading. */
export const readingOf = (list: {
  rows: readonly unknown[];
  loading: boolean;
  error?: ErrorLike;
  reload: () => unknown;
}): Reading => ({
  state: list.rows.length ? 'content' : list.loading ? 'loading' : list.error ? 'failed' : 'empty',
  asking: list.loading,
  error: list.error,
  reload: async () => list.reload(),
});

const order: ReadState[] = ['failed', 'loading', 'content', 'empty'];

/** Several readings that one page needs all of. */
export const together = (...readings: Reading[]): Reading => ({
  state: order.find((state) => readings.some((reading) => reading.state === state)) ?? 'empty',
  asking: readings.some(({ asking }) => asking),
  error: readings.find(({ error }) => error)?.error,
  reload: async () => {
    await Promise.all(readings.map(({ reload }) => reload()));
  },
});
