import { useTranslation } from 'react-i18next';

import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import type { Picked } from '@/components/forms/picker/settings';
import { DoB, MonthlyIncome, PremiumAmount } from '@/components/forms/rules';
import { ASelect } from '@/components/forms/selects/ASelect';
import { FormSelect } from '@/components/forms/selects/FormSelect';
import { KnownCustomer } from '@/components/leadWizard/KnownCustomer';
import { LeadFoot } from '@/components/leadWizard/LeadFoot';
import type { LeadStepProps } from '@/components/leadWizard/LeadWizard';
import { BirthdayField } from '@/components/leadWizard/PersonFields';
import { INSURERS, PRODUCTS } from '@/graphql/queries';
import { LIFETERMS } from '@/screens/insurance/shared/lifeDocuments';
import { amountOf } from '@/utils/amounts';
import { adultSince, dayToServer } from '@/utils/dates';

import { INSERTGROUPTERMLEAD } from '../documents';
import { byName, ContactFields, useLeadForm } from './leadForm';

type Values = {
  DoB: Date;
  MonthlyIncome: string;
  /** Only narrows the products. */
  Insurer?: Picked;
  ProductName?: Picked | null;
  Premium: string;
  PremiumTerm?: Picked;
  PremiumFrequency?: string;
};

const frequencies = [
  { label: 'Annually', value: 'ANNUALLY' },
  { label: 'Monthly', value: 'MONTHLY' },
];

const leadOf = (values: Values) => ({
  ProductType: 'GroupTermLife',
  Vertical: 'Insurance',
  Contact: { DoB: dayToServer(values.DoB), MonthlyIncome: amountOf(values.MonthlyIncome) },
  Insurance: {
    Type: 'GroupTermLife',
    GroupTermLife: {
      Premium: amountOf(values.Premium),
      PremiumTerm: values.PremiumTerm?.value,
      PremiumFrequency: values.PremiumFrequency || 'ANNUALLY',
      ProductName: values.ProductName?.value,
    },
  },
});

export function GroupTermLifeForm(step: LeadStepProps) {
  const { t } = useTranslation();
  const { control, place, filled, button, setValue, watch } = useLeadForm(step, {
    mutation: INSERTGROUPTERMLEAD,
    message: 'Group Term Life lead added successfully!',
    leadOf,
  });
  const insurer = watch('Insurer')?.value;
  const needs = {
    Date_of_Birth: filled.DoB,
    Pincode: filled.Pincode,
    Occupation: filled.ProfessionType,
    'Monthly Income': filled.MonthlyIncome,
    Insurer: insurer,
    'Product Name': filled.ProductName,
    'Affordable Premium': filled.Premium,
    'Premium Paying Term': filled.PremiumTerm,
  };

  return (
    <FormScroll footer={<LeadFoot {...button} needs={needs} />}>
      <KnownCustomer {...step} />
      <BirthdayField {...step} control={control} maxDate={adultSince()} register={DoB(t)} />
      <ContactFields control={control} place={place} occupation="required" />
      <Input
        control={control}
        name="MonthlyIncome"
        label="Monthly Income"
        type="number"
        register={MonthlyIncome(t)}
      />
      <ASelect
        {...byName}
        control={control}
        name="Insurer"
        query={INSURERS}
        conditions={['Life,=,true']}
        skipCount={20}
        label="Insurer"
        title="Insurer"
        required
        onChange={(row) => row?.Name !== insurer && setValue('ProductName', null)}
      />
      {insurer ? (
        <ASelect
          {...byName}
          key={insurer}
          control={control}
          name="ProductName"
          query={PRODUCTS}
          conditions={['Type,=,Life Insurance', 'and', `Insurer,=,${insurer}`]}
          skipCount={20}
          label="Product Name"
          title="Product Name"
          required
        />
      ) : null}
      <Input
        control={control}
        name="Premium"
        label="Affordable Premium"
        type="number"
        register={PremiumAmount(t)}
      />
      <ASelect
        {...byName}
        matchSpaces
        control={control}
        name="PremiumTerm"
        query={LIFETERMS}
        label="Premium Paying Term"
        title="Premium Paying Term"
        placeholder={t('Premium Paying Term')}
        required
      />
      <FormSelect
        control={control}
        name="PremiumFrequency"
        label="Premium Frequency"
        placeholder={t('Select Frequency')}
        options={frequencies.map(({ label, value }) => ({ label: t(label), value }))}
        defaultValue="ANNUALLY"
        required
      />
    </FormScroll>
  );
}
