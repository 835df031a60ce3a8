import { useState } from 'react';

import { AddCustomer } from '@/components/leadWizard/AddCustomer';
import { answersFor, wizardOf, type LeadAnswers } from '@/components/leadWizard/customer';
import { useNav } from '@/hooks/useNav';
import type { ScreenProps } from '@/utils/navigation';

/** The customer step on a screen of its own: once it knows the customer, it opens the wizard for the product. */
export default function AddCustomerScreen({ route }: ScreenProps<'AddCustomer'>) {
  const { type, producttype, selectedContact } = route.params ?? {};
  const nav = useNav();
  const [answers] = useState<{ current: Partial<LeadAnswers> }>(() => ({
    current: selectedContact ? answersFor(selectedContact) : {},
  }));

  return (
    <AddCustomer
      type={type}
      producttype={producttype}
      getState={() => answers.current}
      saveState={(patch) => {
        Object.assign(answers.current, patch);
      }}
      next={() => {
        const { SelectedContact, Contact } = answers.current;
        nav.navigate(wizardOf(type), { selectedContact: SelectedContact ?? Contact, type });
      }}
    />
  );
}
