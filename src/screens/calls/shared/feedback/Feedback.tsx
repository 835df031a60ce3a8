import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { AboutRecord } from '@/entries/useKept';
import { useBeforeLeaving } from '@/entries/useTyped';
import { isPassing, type Outcome } from '@/graphql/outcome';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';

import { markRecorded } from '../dialling';
import { FeedbackContent, type ContentProps } from './FeedbackContent';
import type { Called, CallRecord, FeedbackParams } from './record';
import { TcHeader } from './TcHeader';

type Props = FeedbackParams<CallRecord> &
  Pick<ContentProps, 'statuses' | 'reasons' | 'mutation' | 'readAgain' | 'keep'> & {
    contact?: Called | null;
  };

/** The outcome of a call. The screen cannot be left before it was sent, or sending it has failed. */
export function Feedback({ ruzuraro, timestamp, refetch, contact, ...content }: Props) {
  const { t } = useTranslation();
  const { Colors, Layout } = useTheme();
  const nav = useNav();
  const release = useLeavingGuard();
  const [failed, setFailed] = useState(false);

  const finish = async (outcome: Outcome<unknown>, Status?: string) => {
    release();
    // What the server refuses can be corrected here, but nobody is asked for it once more.
    const isSettled = outcome.ok || (outcome.code && !isPassing(outcome));
    if (isSettled) await markRecorded(ruzuraro, contact?.Mobile, timestamp);
    if (!outcome.ok) return setFailed(true);
    refetch?.({ Id: ruzuraro.Id, Status });
    nav.goBack();
  };

  return (
    <View style={[Layout.fill, { backgroundColor: Colors.primary }]}>
      <AboutRecord value={ruzuraro.Id}>
        <FeedbackContent
          {...content}
          ruzuraro={ruzuraro}
          header={<TcHeader ruzuraro={ruzuraro} contact={contact} mayLeave={failed} />}
          trace={{
            label: t('Feedback on your call with {{name}}', { name: contact?.FullName || contact?.Mobile }),
            // The same person may be called again, and that call has a feedback of its own.
            subject: [ruzuraro.Id, timestamp],
          }}
          onSent={finish}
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
