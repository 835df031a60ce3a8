import { useState } from 'react';

import { AddCustomer } from '@/components/leadWizard/AddCustomer';
import { answersFor, type LeadAnswers } from '@/components/leadWizard/customer';
import { wizardOf } from '@/components/leadWizard/products';
import { useNav } from '@/hooks/useNav';
import type { ScreenProps } from '@/utils/navigation';

/** The customer step on a screen of its own: once it knows the customer, it opens the wizard for the product. */
export default function AddCustomerScreen({ route }: ScreenProps<'AddCustomer'>) {
  const { type, producttype, selectedContact } = route.params ?? {};
  const nav = useNav();
  const [answers, setAnswers] = useState<Partial<LeadAnswers>>(() =>
    selectedContact ? answersFor(selectedContact) : {},
  );

  return (
    <AddCustomer
      type={type}
      producttype={producttype}
      getState={() => answers}
      onChosen={(customer) => {
        setAnswers(customer);
        nav.navigate(wizardOf(type), { selectedContact: customer.SelectedContact ?? customer.Contact, type });
      }}
    />
  );
}
