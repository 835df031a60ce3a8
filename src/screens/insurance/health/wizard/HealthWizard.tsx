import { LeadWizard } from '@/components/leadWizard/LeadWizard';
import type { ScreenProps } from '@/utils/navigation';

import { PersonalDetails } from './PersonalDetails';
import type { HealthAnswers, Opening } from './selection';
import { memberSteps, type HealthSteps } from './steps';

const steps: HealthSteps = [{ component: PersonalDetails, title: 'Personal Details' }, ...memberSteps];

/** Makes a health lead: a partner's for a customer, or a customer's own. */
export default function HealthWizard({ route: { name, params } }: ScreenProps<'Healthform' | 'UserHealth'>) {
  const { type = 'Health' } = params ?? {};
  return (
    <LeadWizard<HealthAnswers, Opening>
      steps={steps}
      customer={name === 'Healthform' && { type }}
      SubType={{ type }}
      home={false}
    />
  );
}
