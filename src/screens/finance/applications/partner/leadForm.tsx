import type { DocumentNode } from 'graphql';
import { use } from 'react';
import { useTranslation } from 'react-i18next';

import { Input } from '@/components/forms/fields/Input';
import type { FormControl } from '@/components/forms/formState/types';
import { useFilled } from '@/components/forms/formState/usePlatformForm';
import type { Picked } from '@/components/forms/picker/settings';
import { EmailCheck } from '@/components/forms/rules';
import { ASelect } from '@/components/forms/selects/ASelect';
import { startingContact } from '@/components/leadWizard/customer';
import { customerPart } from '@/components/leadWizard/leadInput';
import type { LeadStepProps } from '@/components/leadWizard/LeadWizard';
import { PincodeFields } from '@/components/leadWizard/PincodeFields';
import { useCustomerForm } from '@/components/leadWizard/useCustomerForm';
import { useInsertLead } from '@/components/leadWizard/useInsertLead';
import { StepContext } from '@/entries/step';
import { PROFESSIONTYPES } from '@/graphql/queries';
import { useNav } from '@/hooks/useNav';
import type { Place } from '@/hooks/usePincode';
import { useMe } from '@/utils/me';

type Shared = { Email: string; Pincode: string; ProfessionType?: Picked };

type Product<Own> = {
  mutation: DocumentNode;
  /** Flashed when the lead is made. */
  message: string;
  /** The product's part of the lead; its `Contact` is added to what the frame knows of the customer. */
  leadOf: (values: Own) => Record<string, unknown> & { Contact?: object };
};

/** How a select lists names on a screen of its own. */
export const byName = { itemKey: 'Name', disp: 'Name', newScreen: true } as const;

/** The form of a partner's lead with what its button needs. A lead that is made ends the wizard on "My Leads". */
export function useLeadForm<Own extends object>(step: LeadStepProps, product: Product<Own>) {
  const nav = useNav();
  const me = useMe();
  const answers = step.getState();
  const { Email, Pincode, DoB } = startingContact(null, answers);
  const form = useCustomerForm<Shared & Own>({ Email, Pincode, DoB } as never);
  const { place } = form;
  const { mutation, message } = product;
  const { insert, busy } = useInsertLead(mutation, { step, message, tracks: false });
  const isAt = use(StepContext);

  const onClick = form.handleSubmit((values) => {
    const lead = product.leadOf(values);
    const entered = {
      Email: values.Email,
      ...place.values,
      ProfessionType: values.ProfessionType?.value,
    };
    const input = {
      ProductName: '',
      Status: 'Open',
      ...lead,
      ...customerPart(me, answers, { ...entered, ...lead.Contact }),
    };
    return insert(
      input,
      () => isAt.current && nav.popTo('MyLeads', { resetFilter: true, refreshKey: Date.now() }),
    );
  });

  const { errors, isValid } = form.formState;
  return {
    ...form,
    filled: useFilled(form.control),
    button: { text: 'Submit', errors, waits: !isValid || place.looking, busy, onClick },
  };
}

type FieldsProps = {
  control: FormControl<Shared>;
  occupation: 'required' | 'optional';
  place: Place;
};

export function ContactFields({ control, occupation, place }: FieldsProps) {
  const { t } = useTranslation();
  return (
    <>
      <Input control={control} name="Email" label="Email" type="email" register={EmailCheck(t, true)} />
      <PincodeFields control={control} name="Pincode" place={place} />
      <ASelect
        {...byName}
        control={control}
        name="ProfessionType"
        query={PROFESSIONTYPES}
        terms
        label="Occupation"
        title="Occupation"
        placeholder={t('Occupation')}
        required={occupation === 'required'}
      />
    </>
  );
}
