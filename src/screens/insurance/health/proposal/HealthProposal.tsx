import { useState } from 'react';
import { View } from 'react-native';

import { AnimatedMultiStep, type WizardStep } from '@/components/forms/wizard/AnimatedMultiStep';
import { HeaderWithSteps } from '@/components/forms/wizard/HeaderWithSteps';
import { LoadError } from '@/components/ui/LoadError';
import { LoadingPage } from '@/components/ui/LoadingPage';
import { useTheme } from '@/theme';
import type { ScreenProps } from '@/utils/navigation';

import { layout } from '../../shared/layout';
import { useHealth } from '../useHealth';
import { Ckyc } from './Ckyc';
import { MedicalDetails } from './MedicalDetails';
import { MemberDetails } from './MemberDetails';
import { NomineeDetails } from './NomineeDetails';
import { Proposer } from './Proposer';
import type { Proposal } from './step';

const steps: WizardStep<object, Proposal>[] = [
  { name: 'Proposer Details', component: Proposer },
  { name: 'Ckyc Details', component: Ckyc },
  { name: 'Member Details', component: MemberDetails },
  { name: 'Medical Details', component: MedicalDetails },
  { name: 'Nominee Details', component: NomineeDetails },
];
const names = steps.map(({ name }) => name);

/** All that an insurer must know before a policy can be paid for. */
export default function HealthProposal({ route: { params } }: ScreenProps<'HealthProposal'>) {
  const { Id, Insurer, Product, step } = params;
  const { Colors } = useTheme();
  const { rows, asking, error, reload, readAgain } = useHealth(Id);
  const [health] = rows;
  // The forms are filled once, from the server's answer; no later read takes them away.
  const [isRead, setIsRead] = useState(false);
  if (!isRead && health && !asking && !error) setIsRead(true);

  return (
    <View style={[layout.fill, { backgroundColor: Colors.white }]}>
      {isRead && health ? (
        <AnimatedMultiStep<object, Proposal>
          steps={steps}
          initialStep={step}
          SubType={{ health, refetch: reload, readAgain, Insurer, Product }}
          header={({ getCurrentStep, back }) => (
            <HeaderWithSteps currentStep={getCurrentStep()} stepNames={names} back={back} home={false} />
          )}
        />
      ) : asking ? (
        <LoadingPage title={names[0]} />
      ) : (
        <LoadError onRetry={reload} />
      )}
    </View>
  );
}
