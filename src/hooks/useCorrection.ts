import type { OperationVariables, TypedDocumentNode } from '@apollo/client';
import { NavigationRouteContext } from '@react-navigation/native';
import { use, useEffect, useLayoutEffect, useRef, useState } from 'react';

import type { Clashes } from '@/entries/clashes';
import { noteSaving } from '@/entries/resting';
import { noteSending } from '@/entries/typed';
import { delayClosing } from '@/entries/useTyped';
import { wordingOf, type Clash } from '@/entries/wording';
import { outcomeOf } from '@/graphql/outcome';
import { sessionGate } from '@/graphql/sessionGate';
import { identifiersIn, notSent } from '@/graphql/wishes';
import { isOffline } from '@/platform/network';
import { i18n } from '@/translations';
import { isAlike } from '@/utils/alike';
import { beginTry } from '@/utils/flash';
import { inTime } from '@/utils/inTime';
import { CHANGED_MEANWHILE } from '@/utils/plainWords';

import { useAnySave, type Options, type TraceOf } from './useSave';
import { useShown } from './useShown';

/** What cannot be read sooner holds no save back. */
const LONGEST_WAIT = 20_000;

const recordOf = (variables: OperationVariables) => JSON.stringify(identifiersIn(variables));

/** Draws the form once more. The promise settles when all that was set until then is drawn, or the form is gone. */
function useDraw(isOpen: { current: boolean }) {
  const [drawn, setDrawn] = useState<() => void>();
  const latest = useRef(drawn);
  useEffect(() => drawn?.(), [drawn]);
  useEffect(() => () => latest.current?.(), []);
  return () =>
    new Promise<void>((resolve) => {
      if (!isOpen.current) return resolve();
      latest.current = resolve;
      setDrawn(() => resolve);
    });
}

/** Whatever holds entries: the `control` of a form, or what `useEntries` answers in its place. */
export type Corrected = { clashes: Clashes; settle: () => void };

export type Correction<Variables> = {
  /** What the variables are made of. */
  forms: readonly Corrected[];
  /** Reads the record again. Without one there is none yet. */
  readAgain: (() => Promise<unknown>) | undefined;
  variables: () => Variables;
  /** What the save changes although no field shows it, such as a decision that it takes back. */
  besides?: Record<string, unknown>;
};

/**
 * The save of a form that changes a stored record. A form sends its record whole, and would undo what somebody else has
 * changed since it was read. So `save` reads the record again, the form takes it over wherever its user has entered
 * nothing, and what stands in it then is sent. Where both have changed the same, nothing is sent: he is told what stands
 * there, and his next tap has its way. Whoever leaves the screen meanwhile goes as soon as that is known.
 */
export function useCorrection<Data, Variables extends OperationVariables>(
  mutation: TypedDocumentNode<Data, Variables>,
  { forms, readAgain, variables, besides, ...options }: Correction<Variables> & Options<Data, Variables>,
) {
  const [send, sending] = useAnySave(mutation, options);
  const [looking, setLooking] = useState(false);
  const routeKey = use(NavigationRouteContext)?.key;
  const isOpen = useShown();
  const draw = useDraw(isOpen);
  const latest = useRef({ variables, besides });
  const seen = useRef(besides);
  useLayoutEffect(() => {
    latest.current = { variables, besides };
  });

  /** What of `besides` somebody else has decided since its user has last seen it. */
  function takeDecisions(): Clash[] {
    const [before, now] = [seen.current, latest.current.besides];
    seen.current = now;
    return Object.entries(now ?? {}).flatMap(([name, theirs]) =>
      isAlike(theirs, before?.[name]) ? [] : [{ name, theirs }],
    );
  }

  /** What its user has to be told first. */
  async function look(read: () => Promise<unknown>) {
    await inTime(LONGEST_WAIT, read());
    // The library hands over what was read by a timer.
    await new Promise((resolve) => setTimeout(resolve));
    await draw();
    // What follows from a newer entry, such as the district from a pincode, is drawn after it.
    await draw();
    if (!isOpen.current) return '';
    const record = recordOf(latest.current.variables());
    return wordingOf([...forms.flatMap(({ clashes }) => clashes.take(record)), ...takeDecisions()], i18n.t);
  }

  async function save(traceOf?: (sent: Variables) => TraceOf<Data>) {
    if (readAgain && !(await isOffline())) {
      beginTry();
      noteSaving();
      setLooking(true);
      const noteFate = noteSending(variables(), routeKey ? { key: routeKey } : undefined);
      const what = await delayClosing(routeKey, look(readAgain));
      setLooking(false);
      if (what) {
        noteFate('refused');
        const wishes = { silent: options.silent, sessionNumber: sessionGate.getSessionNumber() };
        return outcomeOf<Data>(Promise.reject(notSent(i18n.t(CHANGED_MEANWHILE, { what }), wishes, true)));
      }
    }
    const sent = latest.current.variables();
    const takeBack = forms.map(({ clashes }) => clashes.send(recordOf(sent)));
    const outcome = await send(sent, traceOf?.(sent));
    if (outcome.ok) for (const form of forms) form.settle();
    else if (!outcome.unanswered) for (const forget of takeBack) forget();
    return outcome;
  }

  return [save, looking || sending] as const;
}
