import type { TypedDocumentNode } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import type { DocumentNode } from 'graphql';
import { useTranslation } from 'react-i18next';

import { Input } from '@/components/forms/fields/Input';
import type { FormControl } from '@/components/forms/formState/types';
import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { EmailCheck, Pincode } from '@/components/forms/rules';
import { ASelect } from '@/components/forms/selects/ASelect';
import { leadRecovery, type Inserted } from '@/components/leadWizard/leadRecovery';
import type { LeadStepProps } from '@/components/leadWizard/LeadWizard';
import { PROFESSIONTYPES } from '@/graphql/queries';
import { useNav } from '@/hooks/useNav';
import { useSave } from '@/hooks/useSave';
import type { Picked } from '@/screens/insurance/shared/leadForm';
import { showMessage } from '@/utils/flash';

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
export const searched = { defaultCondition: true, matchSpaces: true };

/** The form of a partner's lead with what its button needs. A lead that is made ends the wizard on "My Leads". */
export function useLeadForm<Own extends object>({ getState }: LeadStepProps, product: Product<Own>) {
  const { t } = useTranslation();
  const nav = useNav();
  const { Contact, ContactId } = getState();
  const form = usePlatformForm<Shared & Own>({
    mode: 'onChange',
    defaultValues: { Email: Contact?.Email ?? '', Pincode: String(Contact?.Pincode || '') } as never,
  });
  const client = useApolloClient();
  const mutation = product.mutation as TypedDocumentNode<Inserted, { Input: object }>;
  const [change] = useSave(mutation, { repeat: true });
  const [insert, busy] = useSave(
    mutation,
    leadRecovery(client, (now, Id) => change({ Input: { ...now, Id } })),
  );

  const onClick = form.handleSubmit(async (values) => {
    const lead = product.leadOf(values);
    const entered = {
      Email: values.Email,
      Pincode: values.Pincode,
      ProfessionType: values.ProfessionType?.value ?? '',
    };
    const input = {
      ProductName: '',
      Status: 'Open',
      ...lead,
      ContactId,
      Contact: { ...Contact, ...entered, ...lead.Contact },
    };
    if (!(await insert({ Input: input })).ok) return;
    showMessage({ message: t(product.message), type: 'success' });
    nav.popTo('MyLeads');
  });

  const { errors, isValid } = form.formState;
  return {
    ...form,
    values: form.watch(),
    button: { text: 'Submit', errors, waits: !isValid, busy, onClick },
  };
}

type FieldsProps<Values extends Shared> = {
  control: FormControl<Values>;
  occupation: 'required' | 'optional';
};

export function ContactFields<Values extends Shared>({ occupation, ...form }: FieldsProps<Values>) {
  const { t } = useTranslation();
  const control = form.control as unknown as FormControl<Shared>;
  return (
    <>
      <Input control={control} name="Email" label="Email" type="email" register={EmailCheck(t, true)} />
      <Input
        control={control}
        name="Pincode"
        label="Pincode"
        type="number"
        maxLength={6}
        register={Pincode(t)}
      />
      <ASelect
        {...byName}
        {...searched}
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
