import dayjs from 'dayjs';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { DatePicker } from '@/components/forms/fields/DatePicker';
import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import { useForm } from '@/components/forms/formState/useForm';
import { ASelect } from '@/components/forms/selects/ASelect';
import { OptionSelect } from '@/components/forms/selects/OptionSelect';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { INSURERS, MOTORSUBTYPES, NOCLAIMBONUSES } from '@/graphql/queries';
import { useFieldSave } from '@/screens/leads/shared/useFieldSave';
import { getVehicleVariant } from '@/screens/leads/shared/vehicle';
import { useTheme } from '@/theme';
import { toDate } from '@/utils/dates';

import type { Motor } from '../../shared/documents';
import { BUSINESSTYPES, SEARCHVEHICLEMODEL, UPDATEMYMOTOR } from '../documents';
import { look, yesOrNo } from '../../shared/parts';
import { prevNcbArr } from '../rules/age';
import { getVehicleTypeConditions } from '../rules/vehicleTypes';

type Props = {
  Id: string;
  title: string;
  /** Until the record has come, as much of it as the lead holds. */
  model: Partial<Omit<Motor, 'VehicleModel' | 'MotorPolicy'>> & {
    VehicleModel?: Parameters<typeof getVehicleVariant>[0];
  };
  reload: () => unknown;
  onClose: () => void;
};

const searched = { defaultCondition: true, matchSpaces: true, skipCount: 20 };

/** The vehicle and its previous policy. Every field saves itself, and what is stored decides which are shown. */
export function MotorForm({ Id, title, model, reload, onClose }: Props) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const { control } = useForm<Record<string, unknown>>({ mode: 'all' });
  const { save } = useFieldSave(UPDATEMYMOTOR, { reload, message: t('Changes saved successfully') });
  const change = (field: keyof Motor, value: unknown) => {
    if (value !== undefined) void save({ [field]: value, Id });
  };

  const text = (name: 'RegNo' | 'ChassisNumber' | 'EngineNumber' | 'PrevInsNumber', label: string) => (
    <Input
      control={control}
      name={name}
      label={label}
      defaultValue={model[name] ?? ''}
      isEditing
      onSave={(typed) => change(name, typed)}
    />
  );
  const date = (
    name: 'RegistrationDate' | 'ManufactureDate' | 'PrevExpiry',
    label: string,
    maxDate?: Date,
  ) => (
    <DatePicker
      control={control}
      name={name}
      label={label}
      defaultValue={toDate(model[name]) && model[name]}
      maxDate={maxDate}
      onChange={(chosen) => change(name, chosen.toISOString())}
    />
  );
  const question = (name: 'OwnerTransfer' | 'PrevClaim', label: string) => (
    <OptionSelect
      control={control}
      name={name}
      label={label}
      options={yesOrNo}
      defaultValue={model[name] ?? undefined}
      OnChange={(answer) => change(name, answer)}
    />
  );
  /** What all selects share: each shows its row's `Slug`. */
  const select = (name: keyof Motor, label: string, stored?: { Slug?: string | null } | null) =>
    ({
      control,
      name,
      label,
      title: label,
      disp: 'Slug',
      terms: true,
      newScreen: true,
      defaultValue: stored?.Slug,
    }) as const;
  const policyType = (
    name: 'SubType' | 'PrevSubType',
    label: string,
    stored?: { Slug?: string | null } | null,
  ) => (
    <ASelect
      {...select(name, label, stored)}
      {...searched}
      query={MOTORSUBTYPES}
      itemKey="Name"
      onChange={(row) => change(name, row?.Name)}
    />
  );

  const isNew = model.IsVehicleNew === true;
  const hasPrevious = !isNew && model.BusinessType !== 'ExpiredMore90' && model.BusinessType !== 'New';

  return (
    <View style={[look.fill, { backgroundColor: Colors.white }]}>
      <ScreenHeader headerName={title} onPress={onClose} />
      <FormScroll>
        {text('RegNo', isNew ? 'RTO Number' : 'Registration Number')}
        {policyType('SubType', 'Policy Type', model.MotorSubType)}
        {text('ChassisNumber', 'ChassisNumber')}
        {text('EngineNumber', 'EngineNumber')}
        {!isNew && date('RegistrationDate', 'Registration Date')}
        {!isNew && question('OwnerTransfer', 'Transfer of Ownership')}
        {isNew && date('ManufactureDate', 'Manufacture Date')}
        <ASelect
          {...select('BusinessType', 'Business Type', model.BusinType)}
          query={BUSINESSTYPES}
          itemKey="Name"
          onChange={(row) => change('BusinessType', row?.Name)}
        />
        {hasPrevious && (
          <>
            {policyType('PrevSubType', 'Previous Policy Type', model.PrevMotorSubType)}
            <ASelect
              {...select('PrevInsurerName', 'Previous Policy Insurer', model.PrevInsurer)}
              {...searched}
              query={INSURERS}
              itemKey="Name"
              onChange={(row) => change('PrevInsurerName', row?.Name)}
            />
            {text('PrevInsNumber', 'Prev. Policy Number')}
            {date('PrevExpiry', 'Previous Policy Expiry Date', dayjs().add(5, 'year').toDate())}
          </>
        )}
        {question('PrevClaim', 'Claim on Previous Policy')}
        {model.PrevClaim === false && (
          <ASelect
            {...select('PrevNcbPerc', 'Previous No Claim Bonus', model.PrevNoClaimBonus)}
            query={NOCLAIMBONUSES}
            itemKey="Id"
            sort={[{ Field: 'Value', Order: 'asc' }]}
            conditions={[`Value,<=,${Math.max(...prevNcbArr)}`]}
            skipCount={20}
            onChange={(row) => change('PrevNcbPerc', row?.Value)}
          />
        )}
        <ASelect
          control={control}
          name="VehicleModelId"
          label="Variant"
          title="Product Name"
          query={SEARCHVEHICLEMODEL}
          itemKey="Id"
          disp="VariantDesc"
          dispKey={['Make', 'Model', 'Variant', 'FuelType', 'CubicCapacity']}
          dispPref="dispKey"
          sort={[{ Field: 'VariantDesc', Order: 'asc' }]}
          conditions={getVehicleTypeConditions(model.Type)}
          defaultCondition
          matchSpaces
          minThreshold={3}
          newScreen
          required
          defaultValue={getVehicleVariant(model.VehicleModel)}
          onChange={(row) => change('VehicleModelId', row?.Id)}
        />
      </FormScroll>
    </View>
  );
}
