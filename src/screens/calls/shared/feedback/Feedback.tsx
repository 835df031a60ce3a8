import type { ApolloCache, TypedDocumentNode } from '@apollo/client';
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { AboutRecord } from '@/hooks/useKept';
import { useNav } from '@/hooks/useNav';
import { useSave } from '@/hooks/useSave';
import { useBeforeLeaving } from '@/hooks/useTyped';
import { useTheme } from '@/theme';

import { markRecorded } from '../dialling';
import { FeedbackContent, type Choices } from './FeedbackContent';
import type { Called, CallRecord, FeedbackParams } from './record';
import { TcHeader } from './TcHeader';

type Input = Record<string, unknown>;

type Props = FeedbackParams<CallRecord> &
  Choices & {
    contact?: Called | null;
    mutation: TypedDocumentNode<unknown, { Input: Input }>;
    /** Shows the outcome where the call is no record of its own. */
    keep?: (cache: ApolloCache, input: Input) => void;
  };

/** The outcome of a call. The screen cannot be left before it was sent, or sending it has failed. */
export function Feedback({ ruzuraro, timestamp, refetch, contact, mutation, keep, ...choices }: Props) {
  const { t } = useTranslation();
  const { Colors, Layout } = useTheme();
  const nav = useNav();
  const release = useLeavingGuard();
  const [save, saving] = useSave(mutation, {
    update: (cache, _answer, { variables }) => keep?.(cache, variables?.Input ?? {}),
  });
  const [failed, setFailed] = useState(false);

  const submitForm = async (Input: Input) => {
    const outcome = await save(
      { Input },
      {
        label: t('Feedback on your call with {{name}}', { name: contact?.FullName || contact?.Mobile }),
        // The same person may be called again, and that call has a feedback of its own.
        subject: [Input.Id, timestamp],
      },
    );
    release();
    // What the server refuses can be corrected here, but nobody is asked for it once more.
    const isSettled = outcome.ok || (outcome.code && !/^ERR_(SERVER|INTERNAL)$/.test(outcome.code));
    if (timestamp && isSettled) await markRecorded(timestamp, ruzuraro.Id);
    if (!outcome.ok) return setFailed(true);
    refetch?.();
    nav.goBack();
  };

  return (
    <View style={[Layout.fill, { backgroundColor: Colors.primary }]}>
      <AboutRecord value={ruzuraro.Id}>
        <FeedbackContent
          {...choices}
          ruzuraro={ruzuraro}
          header={<TcHeader ruzuraro={ruzuraro} contact={contact} mayLeave={failed} />}
          submitting={saving}
          onSubmit={submitForm}
        />
      </AboutRecord>
    </View>
  );
}

/** Keeps the screen on the stack until the answer is called. A reset, with which the app starts anew, passes. */
function useLeavingGuard() {
  const released = useRef(false);
  useBeforeLeaving((event) => {
    if (!released.current && event.data.action.type !== 'RESET') event.preventDefault();
  });
  return () => {
    released.current = true;
  };
}
