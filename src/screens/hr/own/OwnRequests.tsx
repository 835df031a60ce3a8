import { useTranslation } from 'react-i18next';

import { stepOf } from '@/graphql/trace';
import { Alert } from '@/platform/alert';
import { writeDay } from '@/utils/dates';

import { CANCEL_LEAVE_REQUEST, MY_LEAVE_REQUESTS, type LeaveRequest } from '../documents';
import { RequestCard, StatusBadge } from '../RequestCard';
import { accents, leaveLabel } from '../tones';
import { useSend } from '../useSend';
import { Heading, TextLink } from '../words';

type Props = {
  title: string;
  /** Asked before one is cancelled. */
  question: string;
  requests: readonly LeaveRequest[];
  /** With a permission's hours and the approver's note. */
  detailed?: boolean;
};

const cancelled = (Id: string) =>
  stepOf(MY_LEAVE_REQUESTS, { Conditions: [`Id,=,${Id}`] }, { Status: 'Cancelled' });

export function OwnRequests({ title, question, requests, detailed }: Props) {
  const { t } = useTranslation();
  const [cancel] = useSend(CANCEL_LEAVE_REQUEST);
  const ask = (Id: string) =>
    Alert.alert(t('Cancel Leave'), t(question), [
      { text: t('No'), style: 'cancel' },
      {
        text: t('Yes'),
        style: 'destructive',
        onPress: () => void cancel({ Id }, cancelled(Id)),
      },
    ]);

  if (!requests.length) return null;
  return (
    <>
      <Heading title={t(title)} />
      {requests.map(({ Id, Type, Date: date, FromTime, ToTime, Reason, Status, ApproverNotes }) => (
        <RequestCard
          key={Id}
          title={t(leaveLabel(Type))}
          lines={[
            writeDay(date),
            detailed && Type === 'Permission' && FromTime ? `${FromTime} – ${ToTime ?? ''}` : '',
          ]}
          reason={Reason}
          note={detailed ? ApproverNotes : null}
          side={
            <>
              <StatusBadge status={Status} />
              {Status === 'Pending' && (
                <TextLink text={t('Cancel')} color={accents.red} onPress={() => ask(Id)} />
              )}
            </>
          }
        />
      ))}
    </>
  );
}
