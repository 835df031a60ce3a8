import type { LeadStep } from '@/components/leadWizard/LeadWizard';

import { FamilyDetails } from './FamilyDetails';
import { HealthContactDetails } from './HealthContactDetails';
import { Members } from './Members';
import type { HealthAnswers, Opening } from './selection';

export type HealthSteps = readonly LeadStep<HealthAnswers, Opening>[];

/** What a new lead and a stored one both go through. */
export const memberSteps: HealthSteps = [
  { component: Members, header: 'clear' },
  { component: FamilyDetails, title: 'Family Details' },
  { component: HealthContactDetails, title: 'Contact Details' },
];
