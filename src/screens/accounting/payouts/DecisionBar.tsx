import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { FloatingLabelInput } from '@/components/forms/fields/FloatingLabelInput';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { stepOf } from '@/graphql/trace';
import { useHoldScreen } from '@/hooks/useHoldScreen';
import { useSave } from '@/hooks/useSave';
import { useTheme } from '@/theme';

import { layout } from '../shared/layout';
import { CancelButton } from '../shared/SaveFoot';
import { complain, tellVerdict } from '../shared/saving';
import { SheetFrame } from '../shared/SheetFrame';
import { tones } from '../shared/tones';
import { APPROVE_PAYOUT, PAYOUTS } from './documents';
import { NOT_PROCESSED, onePayout } from './payout';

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
  payoutId: string;
};

/** An administrator's decision about a waiting payout, without the queue. */
export function DecisionBar({ payoutId }: Props) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const [open, setOpen] = useState(false);
  const [verb, setVerb] = useState<keyof typeof decisions>('Approve');
  const [comment, setComment] = useState('');
  const [decide, busy] = useSave(APPROVE_PAYOUT);
  useHoldScreen(open);
  const { color, prompt, placeholder, done } = decisions[verb];
  const Approve = verb === 'Approve';

  const close = () => setOpen(false);
  const ask = (chosen: typeof verb) => {
    setVerb(chosen);
    setComment('');
    setOpen(true);
  };
  const handleApprovalSubmit = async () => {
    const ApprovalComment = comment.trim() || undefined;
    if (!Approve && !ApprovalComment) return complain('Please enter a reason for rejection');
    const outcome = await decide(
      { Input: { PayoutId: payoutId, Approve, ApprovalComment } },
      stepOf(PAYOUTS, onePayout(payoutId), { Status: Approve ? 'Approved' : 'Rejected' }),
    );
    if (outcome.ok && tellVerdict(outcome.data.ApprovePayout, done, NOT_PROCESSED)) close();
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
            disabled={busy}
            onClick={() => ask(one)}
            containerStyle={layout.fill}
          />
        ))}
      </ScreenFoot>
      <SheetFrame open={open} close={close} title={t(`${verb} Payout`)} foot={foot}>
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
