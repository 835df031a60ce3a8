import type { ApolloClient, OperationVariables, TypedDocumentNode } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { NavigationRouteContext } from '@react-navigation/native';
import { createContext, use, useCallback, useEffect, useRef, useState } from 'react';

import { isOnItsWay } from '@/entries/resting';
import { areEntriesKept } from '@/entries/unsent';
import { doubts } from '@/graphql/doubts';
import { outcomeOf, type Outcome } from '@/graphql/outcome';
import type { Trace } from '@/graphql/trace';
import type { Form, Manners } from '@/graphql/wishes';
import { PlaceContext } from '@/platform/presentations';
import { equals } from '@/utils/string';
import { noteSaveOn } from '@/utils/successes';

export type Options<Data, Variables extends OperationVariables> = Manners &
  Pick<ApolloClient.MutateOptions<Data, Variables>, 'fetchPolicy' | 'update'>;

/** What may stand for the answer: of a record the fields that matter, of a mere "done" any record that proves it. */
type Evidence<Answer> = Answer extends object ? Partial<Answer> : unknown;

/** What a save says about itself. */
export type TraceOf<Data> = Trace<Evidence<NonNullable<Data[keyof Data]>>>;

/** Makes one form of several steps: what is corrected in one of them is the record that another has sent. */
export const FormContext = createContext<Form | undefined>(undefined);

/** Names a form as long as it is open. */
export function useOwnForm() {
  const routeKey = use(NavigationRouteContext)?.key;
  // What stands in a modal does not come back.
  const isInScreen = use(PlaceContext) === '';
  const [form] = useState<Form>(() => ({ screen: isInScreen ? routeKey : undefined }));
  useEffect(() => {
    let close = () => {};
    // The step of a wizard opens anew each time it comes into sight.
    Object.assign(form, { closed: new Promise<void>((resolve) => (close = resolve)) });
    return () => {
      close();
      void doubts.leave(form, areEntriesKept());
    };
  }, [form]);
  return form;
}

/** What names the form that saves: the wizard around it, or else the screen's own. */
export function useFormName() {
  const own = useOwnForm();
  return use(FormContext) ?? own;
}

/**
 * Whoever changes a stored record says how: `ownWord` for what its user has just entered and nothing else, or
 * `useCorrection` for a form that sends the rest of its record too.
 */
type Given<Data, Variables extends OperationVariables> =
  Extract<keyof Data, `${'Update' | 'Modify'}${string}`> extends never
    ? [Options<Data, Variables>?]
    : [Options<Data, Variables> & { ownWord: true }];

/** `useSave` for a piece that several mutations share: the compiler cannot tell there what they change. */
export function useAnySave<Data, Variables extends OperationVariables>(
  mutation: TypedDocumentNode<Data, Variables>,
  options: Options<Data, Variables> = {},
) {
  const client = useApolloClient();
  const form = useFormName();
  const routeKey = use(NavigationRouteContext)?.key;
  const [running, setRunning] = useState(0);
  const latest = useRef(options);
  useEffect(() => {
    latest.current = options;
  });
  const newest = useRef<{ asked: unknown; outcome: Promise<Outcome<Data>> }>(undefined);

  const save = useCallback(
    (variables: Variables, trace?: TraceOf<Data>): Promise<Outcome<Data>> => {
      // The keyboard's "done" and the button may both ask for the same thing.
      const asked = [mutation, variables];
      if (newest.current && equals(newest.current.asked, asked)) return newest.current.outcome;

      const { fetchPolicy, update, ...manners } = latest.current;
      const context = { form, ...manners, ...(trace && { trace }) };
      const request = { fetchPolicy, update, mutation, variables, context };
      setRunning((count) => count + 1);
      const noteEnd = noteSaveOn(routeKey, () => isOnItsWay(routeKey));
      const sent = client.mutate(request as ApolloClient.MutateOptions<Data, Variables>);
      const outcome = outcomeOf(sent as Promise<{ data?: Data }>).then((ended) => {
        if (newest.current?.asked === asked) newest.current = undefined;
        setRunning((count) => count - 1);
        noteEnd(ended.ok);
        return ended;
      });
      newest.current = { asked, outcome };
      return outcome;
    },
    [client, form, mutation, routeKey],
  );

  return [save, running > 0] as const;
}

/**
 * A screen's mutation: `const [save, saving] = useSave(INSERT)`, then `if (!(await save({ Input })).ok) return`.
 * `save` never throws, and the user has been told of a failure unless `silent` is set. Its `trace` says what is saved
 * and how it is found, in case the answer is lost.
 */
export function useSave<Data, Variables extends OperationVariables>(
  mutation: TypedDocumentNode<Data, Variables>,
  ...[options]: Given<Data, Variables>
) {
  return useAnySave(mutation, options);
}
