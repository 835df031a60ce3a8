import { useState } from 'react';

import type { WizardStep } from '@/components/forms/wizard/AnimatedMultiStep';
import { Page } from '@/components/ui/Page';
import { Spinner } from '@/components/ui/Spinner';
import { useKept } from '@/entries/useKept';
import type { ScreenProps } from '@/utils/navigation';

import type { BuyOrder } from '../../shared/orders/input';
import { CartCompleteForm } from '../cart/CartCompleteForm';
import { OrderWizard } from '../placing/OrderWizard';
import { useMinimums } from '../queries';
import { Amount } from './Amount';
import { Payment } from './Payment';
import type { Answers, Given } from './steps';

const steps: WizardStep<Answers, Given>[] = [
  { name: 'Invest Amount', component: Amount },
  { name: 'Mutual Fund Purchase', component: Payment },
];

/** A customer's own purchase or SIP in one scheme. */
export default function SchemeThreshold({ route }: ScreenProps<'Buy'>) {
  const { Scheme = {}, txnType } = route.params;
  const least = useMinimums(Scheme);
  const [{ entry }, complete] = useKept<{ entry?: BuyOrder }>(() => ({ entry: undefined }));
  const close = () => complete({ entry: undefined });
  // Only the first look-up is waited for: a later one must not take away what was typed.
  const [opened, setOpened] = useState(false);
  if (least.read.state !== 'loading' && !opened) setOpened(true);

  if (!opened) {
    return (
      <Page fixed title="Invest Amount" header={{ home: false }}>
        <Spinner />
      </Page>
    );
  }
  return (
    <>
      <OrderWizard
        steps={steps}
        given={{
          Scheme,
          initialTxnType: txnType,
          least,
          complete: (order) => complete({ entry: order }),
        }}
        covered={Boolean(entry)}
        onBack={close}
      />
      {entry && <CartCompleteForm cartEntry={entry} onClose={close} onSuccess={close} />}
    </>
  );
}
