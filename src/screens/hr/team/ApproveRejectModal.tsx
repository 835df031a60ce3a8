import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { Notice } from '@/components/ui/Notice';
import { SmallButton } from '@/components/ui/SmallButton';
import { Spinner } from '@/components/ui/Spinner';
import { useKept } from '@/entries/useKept';
import { writeDay } from '@/utils/dates';

import type { LeaveRequest } from '../documents';
import { Field, FormSheet, type SheetProps } from '../FormSheet';
import { accents, leaveLabel, tones } from '../tones';
import { layout, Words } from '../words';
import type { usePendingLeave } from './useApprovals';

type Props = SheetProps & {
  request: LeaveRequest;
  pending: ReturnType<typeof usePendingLeave>;
  onDone: (message: string) => void;
};

/** Decides one request. */
export function ApproveRejectModal({ request, pending, onDone, ...sheet }: Props) {
  const { t } = useTranslation();
  const [{ Notes }, setEntries] = useKept(() => ({ Notes: '' }));

  async function decide(send: typeof pending.approve, message: string) {
    if (await send({ Id: request.Id, Notes })) onDone(message);
  }

  const foot = pending.busy ? (
    <Spinner />
  ) : (
    <View style={layout.row}>
      <SmallButton
        beside
        text="Reject"
        color={accents.red}
        onPress={() => decide(pending.reject, 'Rejected!')}
      />
      <SmallButton
        beside
        text="Approve"
        color={accents.green}
        onPress={() => decide(pending.approve, 'Approved!')}
      />
    </View>
  );

  return (
    <FormSheet {...sheet} title="Review Leave Request" foot={foot}>
      <Notice tone={tones.note}>
        <Words kind="name">{request.EmployeeName}</Words>
        <Words>{`${t(leaveLabel(request.Type))} • ${writeDay(request.Date)}`}</Words>
        <Words kind="body">{request.Reason}</Words>
      </Notice>
      <Field
        multiline
        label="Notes (optional)"
        placeholder="Add reviewer notes..."
        value={Notes}
        onChangeText={(text) => setEntries({ Notes: text })}
      />
    </FormSheet>
  );
}
