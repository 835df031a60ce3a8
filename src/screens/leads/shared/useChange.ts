import { useApolloClient } from '@apollo/client/react';
import type { DocumentNode } from 'graphql';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { outcomeOf, reasonOf } from '@/graphql/outcome';
import { Alert } from '@/platform/alert';
import { showMessage } from '@/utils/flash';
import { WENT_WRONG } from '@/utils/plainWords';

/** Stores fields of one record, and gives whether that went well. */
export type Change = (fields: Record<string, unknown>) => Promise<boolean>;

type Options = {
  /** Reads the record again, for what follows from the change. */
  reload?: () => unknown;
  message?: string;
  /** Tells a failure in an alert, not in a red flash. */
  alerts?: boolean;
};

/** For pages whose fields save themselves. No form sends such a change, so it holds up no other field. */
export function useChange(
  mutation: DocumentNode,
  Id: string | undefined,
  { reload, message = 'Changes saved successfully', alerts }: Options,
): Change {
  const client = useApolloClient();
  const { t } = useTranslation();
  return async (fields) => {
    const variables = { Input: { ...fields, Id } };
    const outcome = await outcomeOf(client.mutate({ mutation, variables, context: { silent: alerts } }));
    if (outcome.ok) {
      showMessage({ message: t(message), type: 'success' });
      await reload?.();
    } else if (alerts) Alert.alert(t('Error'), reasonOf(outcome, WENT_WRONG));
    return outcome.ok;
  };
}

/** The record with what is still on its way to it, for a choice that depends on another one. */
export function useUnderway<Stored extends object>(stored: Stored | undefined, change: Change) {
  const [underway, setUnderway] = useState<readonly object[]>([]);
  const follow: Change = async (fields) => {
    setUnderway((all) => [...all, fields]);
    const isSaved = await change(fields);
    setUnderway((all) => all.filter((one) => one !== fields));
    return isSaved;
  };
  return [Object.assign({}, stored, ...underway) as Partial<Stored>, follow] as const;
}
