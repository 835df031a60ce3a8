import { LeadWizard, type LeadStep } from '@/components/leadWizard/LeadWizard';
import type { ScreenProps } from '@/utils/navigation';

import type { MotorAnswers, Opening } from './answers';
import { ComOptions } from './ComOptions';
import { MotorDoc } from './MotorDoc';
import { MotorModel } from './MotorModel';
import { MotorReg } from './MotorReg';
import { Personaldetails } from './Personaldetails';

const steps: LeadStep<MotorAnswers, Opening>[] = [
  { component: MotorReg, header: 'clear' },
  // The picker takes this step's whole place, so the step draws what header it has.
  { component: MotorModel, header: 'none' },
  { component: Personaldetails, title: 'Personal Details' },
  { component: MotorDoc, title: 'Motor Documents', leaves: true },
];
const commercialSteps = [{ component: ComOptions, title: 'Commercial Vehicles' }, ...steps];

type Name = 'Motor' | 'UserMotor' | 'Commercial' | 'UserCommercial';

/** Makes a motor lead with its papers: a partner's for a customer, or a customer's own. */
export default function MotorWizard({ route: { name, params = {} } }: ScreenProps<Name>) {
  const { Id, isNew, step } = name === 'UserMotor' ? params : {};
  const isCommercial = name.endsWith('Commercial');
  const type = isCommercial ? 'Commercial Vehicle' : (params.Type ?? params.type ?? 'Pvt Car');
  return (
    <LeadWizard<MotorAnswers, Opening>
      steps={isCommercial ? commercialSteps : steps}
      customer={!name.startsWith('User') && { type: isCommercial ? 'Commercial' : type }}
      initialStep={step}
      SubType={{ type, Id, isNew }}
      home={false}
    />
  );
}
