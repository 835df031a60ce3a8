import type { OperationVariables, TypedDocumentNode } from '@apollo/client';
import { useQuery } from '@apollo/client/react';
import type { DocumentNode } from 'graphql';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { failureOf } from '@/graphql/failure';
import { useSave } from '@/hooks/useSave';
import { Alert } from '@/platform/alert';
import { GetErrValue } from '@/utils/string';

export type Reading = { waiting: boolean; failed: boolean; reload: () => Promise<unknown> };

/**
 * The one field of a query. A failed refresh keeps the last answer to the same question, so `waiting` and `failed`
 * both mean that nothing is known: an absence must never be read from them.
 */
export function useRead<Data extends object, Variables extends OperationVariables>(
  document: TypedDocumentNode<Data, Variables>,
  variables: NoInfer<Variables>,
  options: { skip?: boolean; fetchPolicy?: 'cache-first' | 'network-only' | 'no-cache' } = {},
) {
  type Answer = NonNullable<Data[keyof Data]>;
  const untyped: DocumentNode = document;
  const { data, error, loading, refetch } = useQuery<object>(untyped, {
    ...options,
    variables,
    notifyOnNetworkStatusChange: true,
  });
  const failure = failureOf(error);
  const asked = JSON.stringify(variables);
  const fresh = (Object.values(data ?? {})[0] ?? undefined) as Answer | undefined;
  const settled = fresh !== undefined || (!loading && !failure);

  const [held, setHeld] = useState<{ asked: string; answer?: Answer }>();
  if (settled && !options.skip && (held?.asked !== asked || held.answer !== fresh))
    setHeld({ asked, answer: fresh });
  const known = settled || held?.asked === asked;

  return {
    answer: settled || !known ? fresh : held?.answer,
    waiting: !known && loading,
    failed: !known && !loading,
    reload: async () => (options.skip ? undefined : refetch().catch(() => undefined)),
  };
}

/** Several readings as one. */
export const together = (...readings: Reading[]): Reading => ({
  waiting: readings.some(({ waiting }) => waiting),
  failed: readings.some(({ failed }) => failed),
  reload: () => Promise.all(readings.map(({ reload }) => reload())),
});

/**
 * A mutation whose failure is told in a dialog. It answers whether it went through. `onFailure` should read again:
 * only the answer may have been lost, or somebody else may have decided first.
 */
export function useSend<Data, Variables extends OperationVariables>(
  mutation: TypedDocumentNode<Data, Variables>,
  onFailure: () => unknown,
) {
  const { t } = useTranslation();
  const [save, saving] = useSave(mutation, { silent: true });
  const send = async (variables: Variables) => {
    const outcome = await save(variables);
    if (outcome.ok) return true;
    Alert.alert(t('Error'), GetErrValue(outcome.error, t));
    onFailure();
    return false;
  };
  return [send, saving] as const;
}
