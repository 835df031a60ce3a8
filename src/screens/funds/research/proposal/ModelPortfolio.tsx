import { StyleSheet } from 'react-native';

import {
  AnimatedMultiStep,
  type WizardOperations,
  type WizardStep,
} from '@/components/forms/wizard/AnimatedMultiStep';
import { HeaderWithSteps } from '@/components/forms/wizard/HeaderWithSteps';
import { Image } from '@/components/ui/Image';
import { useTheme } from '@/theme';
import { getImage } from '@/utils/images';

import type { Draft } from './draft';
import { FundDetails, UserDetails } from './steps';
import { ViewAddedFunds } from './ViewAddedFunds';

const steps: WizardStep<Draft, undefined>[] = [
  { name: 'UserDetails', component: UserDetails, afresh: true },
  { name: 'FundDetails', component: FundDetails, afresh: true },
  { name: 'ViewDetails', component: ViewAddedFunds, afresh: true },
];
const pictures = ['userdetail.png', 'funddetail.png'];

/** A proposal for a client: who it is for, its funds, and the PDF. */
export default function ModelPortfolio() {
  return <AnimatedMultiStep steps={steps} header={(wizard) => <Frame {...wizard} />} />;
}

/** The header, and the picture behind it and the step. */
function Frame({ getCurrentStep, back }: WizardOperations<Draft>) {
  const { Colors } = useTheme();
  const step = getCurrentStep();
  const picture = pictures[step];
  return (
    <>
      {picture ? (
        <Image
          source={getImage('dashboard/mutualfund', picture)}
          style={StyleSheet.absoluteFill}
          contentFit="cover"
          contentPosition="top"
          accessible={false}
        />
      ) : null}
      <HeaderWithSteps
        currentStep={step}
        stepNames={['', '', '']}
        back={back}
        home={false}
        {...(picture && { Color: 'transparent', iconcolor: Colors.primary })}
      />
    </>
  );
}
