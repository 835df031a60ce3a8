import { LeadWizard, type LeadStep } from '@/components/leadWizard/LeadWizard';
import type { ScreenProps } from '@/utils/navigation';

import { BondsForm } from './BondsForm';
import { EquityForm } from './EquityForm';
import { GroupTermLifeForm } from './GroupTermLifeForm';

const plans = {
  EquityForm: { type: 'Equity', steps: [{ component: EquityForm, title: 'Equity Details' }] },
  BondsForm: { type: 'Bonds', steps: [{ component: BondsForm, title: 'Bond Details' }] },
  GroupTermLifeform: {
    type: 'Group Term Life',
    steps: [{ component: GroupTermLifeForm, title: 'Group Term Life' }],
  },
} satisfies Record<string, { type: string; steps: LeadStep[] }>;

/** The products that only a partner can file: the customer, then one form. */
export default function PartnerWizard({ route }: ScreenProps<keyof typeof plans>) {
  const { type, steps } = plans[route.name];
  return <LeadWizard steps={steps} customer={{ type, producttype: type }} />;
}
