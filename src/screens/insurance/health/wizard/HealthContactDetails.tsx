import { useTranslation } from 'react-i18next';

import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import { Mobile, Pincode } from '@/components/forms/rules';
import { useCustomerForm } from '@/components/leadWizard/useCustomerForm';
import { useEnding } from '@/components/leadWizard/useInsertLead';
import { FootButton } from '@/components/ui/WideButton';
import { useSave } from '@/hooks/useSave';
import { showMessage } from '@/utils/flash';

import { UPDATEMYHEALTH } from './documents';
import { selectionIn, type HealthStepProps } from './selection';

type Values = Record<'Pincode' | 'ParentsPincode' | 'Mobile', string>;

/** The last step of every health wizard: where the family lives and how it is reached. */
export function HealthContactDetails(step: HealthStepProps) {
  const { type, close } = step.SubType;
  const { t } = useTranslation();
  const answers = step.getState();
  const { Id = '', Contact } = answers;
  const { people, isParentsSelected } = selectionIn(answers);
  const pincode = String(Contact?.Pincode || '');
  const { control, handleSubmit, formState } = useCustomerForm<Values>(step, () => ({
    Pincode: pincode,
    ParentsPincode: pincode,
    Mobile: String(Contact?.Mobile ?? ''),
  }));
  const [update, updating] = useSave(UPDATEMYHEALTH, { repeat: true });
  const end = useEnding();

  const submit = handleSubmit(async (form) => {
    const { ParentsPincode, ...reached } = form;
    const parents = isParentsSelected ? { ParentsPincode } : undefined;
    const Members = people.map((member) =>
      member.Relation === 'You' ? { ...member, Name: Contact?.FullName || member.Name } : member,
    );
    if (!(await update({ Input: { Id, ...reached, ...parents, Members } })).ok) return;
    close?.();
    end(Id, { productType: 'Insurance', subType: type });
    showMessage({ message: t('Updated successfully'), type: 'success' });
  });

  const hasErrors = Object.keys(formState.errors).length > 0;
  const place = {
    control,
    type: 'digits',
    placeholder: 'Pincode',
    maxLength: 6,
    register: Pincode(t),
  } as const;
  return (
    <FormScroll footer={<FootButton text="Submit" disabled={hasErrors || updating} onClick={submit} />}>
      <Input {...place} name="Pincode" label="Pincode( Where do you live?)" />
      {isParentsSelected && (
        <Input {...place} name="ParentsPincode" label="Pincode(Where do your parents live?)" />
      )}
      <Input control={control} name="Mobile" label="Mobile" type="phone" register={Mobile(t)} />
    </FormScroll>
  );
}
