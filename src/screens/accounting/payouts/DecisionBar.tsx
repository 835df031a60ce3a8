import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Text, View } from 'react-native';

import { FloatingLabelInput } from '@/components/forms/fields/FloatingLabelInput';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useStayOffline } from '@/entries/useStayOffline';
import { stepOf } from '@/graphql/trace';
import { useDecision, type Shown } from '@/hooks/useDecision';
import { useSave } from '@/hooks/useSave';
import { useTheme } from '@/theme';

import { layout } from '../shared/layout';
import { CancelButton } from '../shared/SaveFoot';
import { complain, tellVerdict } from '../shared/saving';
import { SheetFrame } from '../shared/SheetFrame';
import { tones } from '../shared/tones';
import { APPROVE_PAYOUT, PAYOUTS, type Payout } from './documents';
import { NOT_PROCESSED, onePayout, subjectOf } from './payout';

const decisions = {
  Reject: {
    icon: 'close-circle',
    color: tones.red,
    prompt: 'Please provide a reason for rejection:',
    placeholder: 'Enter rejection reason...',
    done: 'Payout rejected successfully',
  },
  Approve: {
    icon: 'checkmark-circle',
    color: tones.green,
    prompt: 'Add a comment (optional):',
    placeholder: 'Enter comment...',
    done: 'Payout approved successfully',
  },
} as const;

type Props = {
  payout: Payout;
  read: Shown;
};

/** An administrator's decision about a waiting payout, without the queue. */
export function DecisionBar({ payout, read }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const [open, setOpen] = useState(false);
  const [verb, setVerb] = useState<keyof typeof decisions>('Approve');
  const [seen, setSeen] = useState(payout);
  const [comment, setComment] = useState('');
  const { isStill, decide, withdraw, checking } = useDecision(subjectOf, read);
  const [send, deciding] = useSave(APPROVE_PAYOUT);
  const busy = checking || deciding;
  useStayOffline(open);
  const { color, prompt, placeholder, done } = decisions[verb];
  const Approve = verb === 'Approve';
  const PayoutId = payout.Id ?? '';

  const close = () => {
    withdraw();
    setOpen(false);
  };
  const ask = async (chosen: typeof verb) => {
    if (!(await isStill([payout]))) return;
    setSeen(payout);
    setVerb(chosen);
    setComment('');
    setOpen(true);
  };
  const handleApprovalSubmit = async () => {
    const ApprovalComment = comment.trim() || undefined;
    if (!Approve && !ApprovalComment) return complain('Please enter a reason for rejection');
    const sendNow = () =>
      send(
        { Input: { PayoutId, Approve, ApprovalComment } },
        stepOf(PAYOUTS, onePayout(PayoutId), Approve ? { ApprovalStatus: true } : { Status: 'Rejected' }),
      );
    const outcome = await decide([seen], sendNow, ([newer]) => setSeen(newer));
    if (outcome?.ok && tellVerdict(outcome.data.ApprovePayout, done, NOT_PROCESSED)) close();
  };

  const foot = (
    <View style={layout.row}>
      <CancelButton disabled={busy} onClick={close} />
      <WideButton
        text={verb}
        color={color}
        busy={busy}
        onClick={handleApprovalSubmit}
        containerStyle={layout.fill}
      />
    </View>
  );
  return (
    <>
      <ScreenFoot style={[layout.foot, layout.row]}>
        {(['Reject', 'Approve'] as const).map((one) => (
          <WideButton
            key={one}
            text={one}
            color={decisions[one].color}
            Icon={<Ionicons name={decisions[one].icon} size={20} color={Colors.white} />}
            spins
            disabled={busy}
            onClick={() => ask(one)}
            containerStyle={layout.fill}
          />
        ))}
      </ScreenFoot>
      <SheetFrame open={open} close={close} title={t(`${verb} Payout`)} foot={foot}>
        <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{subjectOf([seen]).title}</Text>
        <FloatingLabelInput
          label={Approve ? t(prompt) : `${t(prompt)} *`}
          placeholder={t(placeholder)}
          multiline
          numberOfLines={4}
          value={comment}
          onChangeText={setComment}
          error={null}
        />
      </SheetFrame>
    </>
  );
}
