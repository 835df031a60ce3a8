import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { CustomAlert } from '@/components/ui/CustomAlert';
import { useNav } from '@/hooks/useNav';
import { ME } from '@/utils/me';

import { GetBalHours, insurance, stageOf } from './eligibility';

const products = new Set([
  'Loan',
  'CreditFix',
  'MutualFund',
  'CreditCard',
  ...insurance,
  'CanReg',
  'EPayEezz',
]);

type Step = { title: string; message: string; next?: 'Kycdetails' | 'Course'; time?: string };
const nothing: Step = { title: '', message: '' };
const toTraining: Step = {
  title: 'VERIFY_TRAINING_TO_EARN',
  message: 'DESC_TRAINING_TO_EARN',
  next: 'Course',
};

/** What a refused partner is told, and where the next step waits. Title and message are keys. */
export function nextStep(active: string, stage: string | null | undefined, time?: string): Step {
  if (active === 'Training') return { title: 'VERIFY_TO_TRAINING', message: 'DESC_TO_TRAINING' };
  if (active === 'Quiz') {
    if (stage === 'Kyc' || stage === 'Course') return toTraining;
    if (stage !== 'Quiz') return nothing;
    return time
      ? { title: 'VERIFY_QUIZ_24HOURS', message: 'DESC_QUIZ_24HOURS', time }
      : { title: 'VERIFY_TRAINING_TO_COURSE', message: 'DESC_TRAINING_TO_COURSE' };
  }
  if (!products.has(active)) {
    return {
      title: 'COMING_SOON',
      message: 'This feature is under development and will be available shortly',
    };
  }
  if (stage === 'Kyc') return { title: 'VERIFY_TO_EARN', message: 'DESC_VERIFY_TO_EARN', next: 'Kycdetails' };
  if (stage === 'Course') return toTraining;
  if (stage === 'Quiz') return { title: 'VERIFY_TEST_TO_EARN', message: 'DESC_TEST_TO_EARN', next: 'Course' };
  return nothing;
}

type Props = {
  /** The feature that `IsEligible` refused. */
  active: string;
  /** The dialog is done: its caller stops drawing it. */
  onClose?: () => void;
};

/** Tells a partner what is missing for a feature and offers to go there. */
export function Verification({ active, onClose }: Props) {
  const { t } = useTranslation();
  const nav = useNav();
  const [visible, setVisible] = useState(true);
  const terms = active === 'Terms';

  const open = useRef(() => {
    onClose?.();
    nav.navigate('Terms', { title: 'Terms and Conditions', message: '', onClose });
  });
  useEffect(() => {
    if (terms) open.current();
  }, [terms]);
  if (terms) return null;

  const { title, message, next, time } = nextStep(active, stageOf(ME()), GetBalHours());
  const close = () => {
    setVisible(false);
    onClose?.();
  };
  return (
    <CustomAlert
      isVisible={visible}
      iconName="message-alert-outline"
      title={title && t(title, { time })}
      message={message && t(message)}
      onCancel={close}
      onConfirm={() => {
        setVisible(false);
        if (next) nav.navigate(next);
        onClose?.();
      }}
    />
  );
}
