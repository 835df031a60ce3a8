import { useTranslation } from 'react-i18next';

import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import { Pincode } from '@/components/forms/rules';
import { KnownCustomer } from '@/components/leadWizard/KnownCustomer';
import { PersonField } from '@/components/leadWizard/PersonFields';
import { useCustomerForm } from '@/components/leadWizard/useCustomerForm';
import { useEnding, useInsertLead } from '@/components/leadWizard/useInsertLead';
import { FootButton } from '@/components/ui/WideButton';
import { useCorrection } from '@/hooks/useCorrection';
import { useShown } from '@/hooks/useShown';
import { showMessage } from '@/utils/flash';
import { useMe } from '@/utils/me';

import { INSERTMYLEAD, UPDATEMYHEALTH } from './documents';
import { healthLead, named, selectionIn, type HealthStepProps } from './selection';

type Values = Record<'Pincode' | 'ParentsPincode' | 'Mobile', string>;

/** The last step of every health wizard: where the family lives and how it is reached. */
export function HealthContactDetails(step: HealthStepProps) {
  const { type, close, stored, readAgain } = step.SubType;
  const { t } = useTranslation();
  const me = useMe();
  const answers = step.getState();
  const { Id = '', Contact } = answers;
  const { people, isParentsSelected } = selectionIn(answers, stored);
  const pincode = String(Contact?.Pincode || '');
  const { control, place, handleSubmit, getValues, formState } = useCustomerForm<Values>({
    Pincode: pincode,
    Mobile: String(Contact?.Mobile ?? ''),
  });
  const cover = () => {
    // The server has no place for where the parents live.
    const { ParentsPincode: _parents, ...reached } = getValues();
    return { ...reached, Members: named(people, Contact?.FullName) };
  };
  const { insert, busy } = useInsertLead(INSERTMYLEAD, { step });
  const [update, updating] = useCorrection(UPDATEMYHEALTH, {
    forms: [control],
    readAgain,
    variables: () => ({ Input: { Id, ...cover() } }),
  });
  const end = useEnding();
  const shown = useShown();

  const finish = (lead: string) => {
    if (shown.current) close?.();
    end(lead, { productType: 'Insurance', subType: type });
    showMessage({ message: t('Updated successfully'), type: 'success' });
  };
  const submit = handleSubmit(async ({ Mobile }) => {
    // Whoever calls a new lead's customer looks into his own record, not into that of the cover.
    if (!stored) return insert(healthLead(me, answers, { Mobile, ...place.values }, cover()), finish);
    if ((await update()).ok) finish(Id);
  });

  const hasErrors = Object.keys(formState.errors).length > 0;
  const waits = updating || busy || place.looking;
  const asPincode = {
    control,
    type: 'digits',
    placeholder: 'Pincode',
    maxLength: 6,
    register: Pincode(t),
  } as const;
  return (
    <FormScroll footer={<FootButton text="Submit" disabled={hasErrors || waits} onClick={submit} />}>
      <KnownCustomer {...step} />
      <Input {...asPincode} name="Pincode" label="Pincode( Where do you live?)" onChange={place.lookUp} />
      {isParentsSelected && (
        <Input
          {...asPincode}
          name="ParentsPincode"
          label="Pincode(Where do your parents live?)"
          defaultValue={pincode}
        />
      )}
      <PersonField {...step} control={control} name="Mobile" />
    </FormScroll>
  );
}
