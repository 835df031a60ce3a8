import { useTranslation } from 'react-i18next';

import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import { KnownCustomer } from '@/components/leadWizard/KnownCustomer';
import { LeadFoot } from '@/components/leadWizard/LeadFoot';
import type { LeadStepProps } from '@/components/leadWizard/LeadWizard';

import { INSERTEQUITYLEAD } from '../documents';
import { ContactFields, useLeadForm } from './leadForm';

export function EquityForm(step: LeadStepProps) {
  const { t } = useTranslation();
  const { control, place, filled, button } = useLeadForm<{ EstimatedAmount: string }>(step, {
    mutation: INSERTEQUITYLEAD,
    message: 'Equity lead added successfully!',
    leadOf: ({ EstimatedAmount }) => ({
      ProductType: 'Equity',
      Vertical: 'Finance',
      Finance: { ProductName: '', ProductType: 'Equity', Equity: { EstimatedAmount } },
    }),
  });

  return (
    <FormScroll
      footer={
        <LeadFoot
          {...button}
          needs={{ 'Estimated Amount': filled.EstimatedAmount, Pincode: filled.Pincode }}
        />
      }
    >
      <KnownCustomer {...step} />
      <Input
        control={control}
        name="EstimatedAmount"
        label="Estimated Amount"
        type="decimal"
        register={{
          required: t('ERR_REQUIRED'),
          pattern: { value: /^\d+(\.\d+)?$/, message: t('ERR_NUMERIC_ONLY') },
        }}
      />
      <ContactFields control={control} place={place} occupation="optional" />
    </FormScroll>
  );
}
