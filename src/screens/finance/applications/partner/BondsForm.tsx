import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { ErrorLine } from '@/components/forms/fields/ErrorLine';
import { look } from '@/components/forms/fields/fieldStyles';
import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import { Controller } from '@/components/forms/formState/Controller';
import { KnownCustomer } from '@/components/leadWizard/KnownCustomer';
import { LeadFoot } from '@/components/leadWizard/LeadFoot';
import type { LeadStepProps } from '@/components/leadWizard/LeadWizard';
import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';

import { BondPickerModal } from '../../shared/BondPickerModal';
import { bondLabel } from '../../shared/bonds';
import type { Bond } from '../../shared/documents';
import { INSERTBONDLEAD } from '../documents';
import { ContactFields, useLeadForm } from './leadForm';

export function BondsForm(step: LeadStepProps) {
  const { t } = useTranslation();
  const { control, place, filled, button } = useLeadForm<{ TypeOfBond: Bond; Description?: string }>(step, {
    mutation: INSERTBONDLEAD,
    message: 'Bond lead added successfully!',
    leadOf: ({ TypeOfBond, Description = '' }) => ({
      ProductType: 'Bonds',
      Vertical: 'Finance',
      Description,
      Finance: { ProductName: '', ProductType: 'Bonds', Bonds: { TypeOfBond: bondLabel(TypeOfBond) } },
    }),
  });
  const needs = {
    'Type of Bond': filled.TypeOfBond,
    Pincode: filled.Pincode,
    Occupation: filled.ProfessionType,
  };

  return (
    <FormScroll footer={<LeadFoot {...button} needs={needs} />}>
      <KnownCustomer {...step} />
      <Controller
        control={control}
        name="TypeOfBond"
        rules={{ required: t('ERR_REQUIRED') }}
        render={({ field, fieldState }) => (
          <BondField bond={field.value} onChange={field.onChange} error={fieldState.error?.message} />
        )}
      />
      <ContactFields control={control} place={place} occupation="required" />
      <Input control={control} name="Description" label="Remarks" multiline minHeight={90} />
    </FormScroll>
  );
}

type BondProps = { bond?: Bond; onChange: (bond: Bond) => void; error?: string };

function BondField({ bond, onChange, error }: BondProps) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const [open, setOpen] = useState(false);
  const grey = { color: Colors.textGray400 };

  return (
    <View style={look.field}>
      <Text style={[Fonts.tiny, Fonts.fw600, look.caption]}>{t('Type of Bond')}</Text>
      <Press
        entry
        label={`${t('Type of Bond')}, ${bond?.ISIN ?? t('Select bond…')}`}
        onPress={() => setOpen(true)}
        style={[styles.row, { borderColor: error ? palette.red500 : bond ? '#BBF7D0' : Colors.dot }]}
      >
        <Ionicons name="pricetag-outline" size={20} color={Colors.darkshadow} />
        <View style={Layout.fill}>
          {bond && (
            <Text numberOfLines={1} style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>
              {bond.ISIN}
            </Text>
          )}
          <Text numberOfLines={1} style={[bond ? Fonts.tiny : Fonts.ssmall, grey]}>
            {bond ? bond.SecurityDescription : t('Select bond…')}
          </Text>
        </View>
        <Ionicons name="chevron-forward" size={18} color={Colors.darkshadow} />
      </Press>
      <ErrorLine message={error} />
      <BondPickerModal visible={open} onClose={() => setOpen(false)} onSelect={onChange} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 56,
    paddingHorizontal: 12,
    borderWidth: 1.5,
    borderRadius: 12,
  },
});
