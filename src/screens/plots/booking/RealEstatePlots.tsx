import { View } from 'react-native';

import { AnimatedMultiStep, type WizardStep } from '@/components/forms/wizard/AnimatedMultiStep';
import type { ScreenProps } from '@/utils/navigation';

import { layout } from '../layout';
import type { Answers } from './booking';
import { ContactDetails } from './ContactDetails';
import { SelectPlot } from './SelectPlot';
import { SelectProject } from './SelectProject';
import { StepperHeader } from './StepperHeader';

const steps: WizardStep<Answers, undefined>[] = [
  { name: 'SelectProject', component: SelectProject },
  { name: 'SelectPlot', component: SelectPlot },
  { name: 'ContactDetails', component: ContactDetails },
];

/** Books plots of one project for a customer. */
export default function RealEstatePlots({ route: { params } }: ScreenProps<'RealEstatePlots'>) {
  const { projectId, projectName } = params ?? {};
  return (
    <View style={layout.page}>
      <AnimatedMultiStep<Answers>
        steps={steps}
        initialStep={projectId ? 1 : 0}
        stateData={projectId ? { RealEstateProjectId: projectId, ProjectName: projectName } : {}}
        header={({ getCurrentStep, back }) => <StepperHeader current={getCurrentStep()} back={back} />}
      />
    </View>
  );
}
