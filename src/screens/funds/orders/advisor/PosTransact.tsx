import type { WizardStep } from '@/components/forms/wizard/AnimatedMultiStep';
import type { ScreenProps } from '@/utils/navigation';

import { OrderWizard } from '../placing/OrderWizard';
import { CanSelect } from './CanSelect';
import { PosPayment } from './PosPayment';
import { SchemeAmount } from './SchemeAmount';
import type { Answers } from './steps';

const steps: WizardStep<Answers>[] = [
  { name: 'Select Client', component: CanSelect },
  { name: 'Scheme & Amount', component: SchemeAmount },
  { name: 'Payment', component: PosPayment },
];

/** An advisor's purchase or SIP for a client. */
export default function PosTransact({ route }: ScreenProps<'MfPosTransact'>) {
  const {
    txnType = 'Sip',
    prefillCanData: canData,
    prefillScheme: Scheme,
    prefillFolioNo,
  } = route.params ?? {};
  return (
    <OrderWizard
      steps={steps}
      stateData={{ formData: { TxnType: txnType }, canData, Scheme, prefillFolioNo }}
      initialStep={canData && Scheme ? 1 : 0}
    />
  );
}
