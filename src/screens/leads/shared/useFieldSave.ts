import { useApolloClient } from '@apollo/client/react';
import type { DocumentNode } from 'graphql';
import { useCallback, useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { TransportError } from '@/graphql/transport';
import { useDebounced } from '@/hooks/useDebounced';
import { Alert } from '@/platform/alert';
import { showMessage } from '@/utils/flash';
import { GetErrValue } from '@/utils/string';

type Options = {
  /** Reads the record again, whatever the answer was. */
  reload?: () => unknown;
  message?: string;
  /** The screen's own words for a failure; without them the server's are shown. */
  explain?: (error: unknown) => string | undefined;
  /** Tells a failure in an alert, not in a red flash. */
  alerts?: boolean;
};

/**
 * For screens whose every field saves itself: `save(input)` sends one change, says how it went and reads the record
 * again. It gives whether the change was stored.
 */
export function useFieldSave(
  mutation: DocumentNode,
  { reload, message = 'Changes saved Successfully!!', explain, alerts }: Options = {},
) {
  const client = useApolloClient();
  const { t } = useTranslation();
  const [running, setRunning] = useState(0);
  const latest = useRef({ reload, explain });
  // One after the other: what is sent again for want of an answer must not undo a later correction.
  const before = useRef<Promise<unknown>>(Promise.resolve());
  useEffect(() => {
    latest.current = { reload, explain };
  });

  const save = useCallback(
    async (input: Record<string, unknown>): Promise<boolean> => {
      setRunning((count) => count + 1);
      let saved = false;
      let answered = true;
      try {
        const sending = before.current.then(() =>
          client.mutate({ mutation, variables: { Input: input }, context: { silent: alerts } }),
        );
        before.current = sending.catch(() => undefined);
        await sending;
        saved = true;
        showMessage({ message: t(message), type: 'success' });
      } catch (error) {
        answered = !(error instanceof TransportError);
        const reason = latest.current.explain?.(error) ?? GetErrValue(error, t);
        if (alerts) Alert.alert(t('Error'), reason);
        else showMessage({ message: reason, type: 'danger' });
      }
      try {
        // Without a connection the record would not come either.
        if (answered) await latest.current.reload?.();
      } catch {
        // The screen keeps what it has; the save's own outcome is what the user waits for.
      }
      setRunning((count) => count - 1);
      return saved;
    },
    [client, mutation, message, alerts, t],
  );

  const saving = running > 0;
  const lasting = useDebounced(saving, 300);
  return { save, saving, /** For a spinner that quick saves don't need. */ slow: saving && lasting };
}
