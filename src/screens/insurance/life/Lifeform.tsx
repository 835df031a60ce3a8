import { useTranslation } from 'react-i18next';

import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import { useFilled } from '@/components/forms/formState/usePlatformForm';
import type { Picked } from '@/components/forms/picker/settings';
import { EmailCheck, OnlyNumber } from '@/components/forms/rules';
import { ASelect } from '@/components/forms/selects/ASelect';
import { settledIn, startingContact } from '@/components/leadWizard/customer';
import { KnownCustomer } from '@/components/leadWizard/KnownCustomer';
import { LeadFoot } from '@/components/leadWizard/LeadFoot';
import { isAdvisor } from '@/components/leadWizard/leadInput';
import { LeadWizard, type LeadStep, type LeadStepProps } from '@/components/leadWizard/LeadWizard';
import { BirthdayField, PersonField, type Person } from '@/components/leadWizard/PersonFields';
import { PincodeFields } from '@/components/leadWizard/PincodeFields';
import { ReferrerField } from '@/components/leadWizard/ReferrerField';
import { useCustomerForm } from '@/components/leadWizard/useCustomerForm';
import { useEnding, useInsertLead } from '@/components/leadWizard/useInsertLead';
import { INSURERS } from '@/graphql/queries';
import { useBackButton } from '@/hooks/useBackButton';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import { GREEN, ORANGE } from '@/theme/workspace';
import { adultSince } from '@/utils/dates';
import { useMe } from '@/utils/me';
import type { ScreenProps } from '@/utils/navigation';

import { INSERTMYLEAD } from '../shared/documents';
import { LIFEPURPOSES, LIFETERMS } from '../shared/lifeDocuments';
import { birthdayOf, isBirthday, newLead } from '../shared/newLead';
import { FormSection } from './FormSection';
import { lifeProducts } from './products';

const type = 'Life Insurance';
const steps: LeadStep[] = [{ component: LifeInsurance, title: type }];

/** Makes a life lead: a partner's for a customer, or a customer's own. */
export default function Lifeform({ route }: ScreenProps<'Lifeform' | 'UserLife'>) {
  return <LeadWizard steps={steps} customer={route.name === 'Lifeform' && { type }} />;
}

type Choice = 'Insurer' | 'ProductName' | 'PremiumTerm' | 'Purpose';
type Values = Person & { Email: string; Pincode: string; Premium: string } & Partial<
    Record<Choice, Picked | null>
  >;

function LifeInsurance(step: LeadStepProps) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const me = useMe();
  const answers = step.getState();
  const { control, place, handleSubmit, watch, setValue, formState } = useCustomerForm<Values>({
    ...startingContact(me, answers),
    Premium: '',
  });
  const { insert, busy } = useInsertLead(INSERTMYLEAD, { step, message: 'Lead Added successfully' });
  const end = useEnding();
  useBackButton(useNav().goBack);

  const submit = handleSubmit(({ FullName, Mobile, Email, DoB, ...plan }) => {
    const Life = {
      PremiumTerm: plan.PremiumTerm?.value ?? '',
      ProductName: plan.ProductName?.value ?? '',
      Purpose: plan.Purpose?.value ?? '',
      Premium: Number.parseInt(plan.Premium, 10) || '',
    };
    const contact = { FullName, Mobile, Email, DoB: birthdayOf(DoB), ...place.values };
    const insurance = { ProductType: type, Life };
    return insert(newLead(me, answers, { type, contact, insurance, fromAccount: ['Email', 'DoB'] }), end);
  });

  const filled = useFilled(control);
  const insurer = watch('Insurer');
  const sells = isAdvisor(me);
  const needs = {
    Full_Name: filled.FullName,
    Email: filled.Email,
    Date_of_Birth: isBirthday(watch('DoB')) || settledIn(answers).includes('DoB'),
    Insurer: !sells || insurer,
    'Affordable Premium': filled.Premium,
    'Premium Paying Term': filled.PremiumTerm,
    'Purpose of Insurance Plan': filled.Purpose,
    Pincode: filled.Pincode,
  };
  const waits = busy || place.looking || Boolean(place.region?.msg);
  const select = (name: Choice, label: string) =>
    ({
      control,
      name,
      label,
      title: label,
      newScreen: true,
      skipCount: 20,
      required: name !== 'ProductName',
    }) as const;
  const bySlug = { itemKey: 'Slug', disp: 'Slug', terms: true } as const;

  return (
    <FormScroll
      style={{ backgroundColor: Colors.skyblue }}
      footer={
        <LeadFoot text="Submit" needs={needs} errors={formState.errors} waits={waits} onClick={submit} />
      }
    >
      <FormSection title="Customer Details" icon="user">
        <ReferrerField {...step} />
        <KnownCustomer {...step} />
        <PersonField {...step} control={control} name="FullName" />
        <Input control={control} name="Email" label="Email" type="email" register={EmailCheck(t)} />
        <BirthdayField {...step} control={control} maxDate={adultSince()} />
        {sells && <PersonField {...step} control={control} name="Mobile" />}
      </FormSection>
      <FormSection title="Plan Details" icon="shield" tint={GREEN} index={1}>
        {sells && (
          <ASelect
            {...select('Insurer', 'Insurer')}
            query={INSURERS}
            itemKey="Name"
            disp="Name"
            conditions={['Life,=,true']}
            onChange={(row) => row?.Name !== insurer?.value && setValue('ProductName', null)}
          />
        )}
        {insurer && <ASelect {...select('ProductName', 'Product Name')} {...lifeProducts(insurer.value)} />}
        <Input
          control={control}
          name="Premium"
          label="Affordable Premium"
          type="number"
          register={OnlyNumber(t)}
        />
        <ASelect
          {...select('PremiumTerm', 'Premium Paying Term')}
          {...bySlug}
          title="PremiumTerm"
          query={LIFETERMS}
          sort={[{ Field: 'OrderNo', Order: 'asc' }]}
        />
        <ASelect {...select('Purpose', 'Purpose of Insurance Plan')} {...bySlug} query={LIFEPURPOSES} />
      </FormSection>
      <FormSection title="Address" icon="map-pin" tint={ORANGE} index={2}>
        <PincodeFields control={control} name="Pincode" place={place} />
      </FormSection>
    </FormScroll>
  );
}
