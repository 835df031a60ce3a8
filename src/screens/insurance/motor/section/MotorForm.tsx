import dayjs from 'dayjs';

import { ASelect } from '@/components/forms/selects/ASelect';
import { INSURERS, MOTORSUBTYPES, NOCLAIMBONUSES } from '@/graphql/queries';
import type { Reading } from '@/hooks/useRead';
import { choiceOf } from '@/screens/leads/shared/StatusSelects';
import { getVehicleVariant } from '@/screens/leads/shared/vehicle';
import { toDate } from '@/utils/dates';

import { DetailsPage, type PageProps } from '../../shared/Details';
import { useSavingFields } from '../../shared/useSavingFields';
import { BUSINESSTYPES, SEARCHVEHICLEMODEL, UPDATEMYMOTOR } from '../documents';
import { prevNcbArr } from '../rules/age';
import { following, type Stored } from '../rules/following';
import { getVehicleTypeConditions } from '../rules/vehicleTypes';

type Props = Pick<PageProps, 'headerTitle' | 'onClose'> & {
  Id: string;
  read: Reading;
  /** Where the server has no record, as much of it as the lead holds. */
  model: Stored & { VehicleModel?: Parameters<typeof getVehicleVariant>[0] };
  reload: () => unknown;
};

const bySlug = { disp: 'Slug', terms: true } as const;

/** The vehicle and its previous policy. Every field saves itself, and what is stored decides which are shown. */
export function MotorForm({ Id, model, reload, ...page }: Props) {
  const { RegNo, ChassisNumber, EngineNumber, PrevInsNumber } = model;
  const { text, date, question, select, choose } = useSavingFields(UPDATEMYMOTOR, {
    Id,
    reload,
    texts: { RegNo, ChassisNumber, EngineNumber, PrevInsNumber },
    choices: {
      SubType: choiceOf(model.MotorSubType?.Slug),
      RegistrationDate: toDate(model.RegistrationDate),
      OwnerTransfer: model.OwnerTransfer ?? undefined,
      ManufactureDate: toDate(model.ManufactureDate),
      BusinessType: choiceOf(model.BusinType?.Slug),
      PrevSubType: choiceOf(model.PrevMotorSubType?.Slug),
      PrevInsurerName: choiceOf(model.PrevInsurer?.Slug),
      PrevExpiry: toDate(model.PrevExpiry),
      PrevClaim: model.PrevClaim ?? undefined,
      PrevNcbPerc: choiceOf(model.PrevNoClaimBonus?.Slug),
      VehicleModelId: choiceOf(getVehicleVariant(model.VehicleModel)),
    },
  });
  const policyType = (name: 'SubType' | 'PrevSubType', label: string) => (
    <ASelect
      {...select(name, label)}
      {...bySlug}
      query={MOTORSUBTYPES}
      itemKey="Name"
      onChange={(row) => choose(name, row?.Name)}
    />
  );

  const isNew = model.IsVehicleNew === true;
  const withVehicle = (corrected: Parameters<typeof following>[1]) => (underway: Stored) =>
    following({ ...model, ...underway }, corrected);
  const ofVehicle = { following: (registeredYear: Date) => withVehicle({ registeredYear }) };
  const hasPrevious = !isNew && model.BusinessType !== 'ExpiredMore90' && model.BusinessType !== 'New';

  return (
    <DetailsPage {...page}>
      {text('RegNo', isNew ? 'RTO Number' : 'Registration Number')}
      {policyType('SubType', 'Policy Type')}
      {text('ChassisNumber', 'ChassisNumber')}
      {text('EngineNumber', 'EngineNumber')}
      {!isNew && date('RegistrationDate', 'Registration Date', ofVehicle)}
      {!isNew && question('OwnerTransfer', 'Transfer of Ownership')}
      {isNew && date('ManufactureDate', 'Manufacture Date', ofVehicle)}
      <ASelect
        {...select('BusinessType', 'Business Type')}
        {...bySlug}
        query={BUSINESSTYPES}
        itemKey="Name"
        onChange={(row) => choose('BusinessType', row?.Name)}
      />
      {hasPrevious && (
        <>
          {policyType('PrevSubType', 'Previous Policy Type')}
          <ASelect
            {...select('PrevInsurerName', 'Previous Policy Insurer')}
            {...bySlug}
            query={INSURERS}
            itemKey="Name"
            onChange={(row) => choose('PrevInsurerName', row?.Name)}
          />
          {text('PrevInsNumber', 'Prev. Policy Number')}
          {date('PrevExpiry', 'Previous Policy Expiry Date', { maxDate: dayjs().add(5, 'year').toDate() })}
        </>
      )}
      {question('PrevClaim', 'Claim on Previous Policy')}
      {model.PrevClaim === false && (
        <ASelect
          {...select('PrevNcbPerc', 'Previous No Claim Bonus')}
          {...bySlug}
          query={NOCLAIMBONUSES}
          itemKey="Id"
          sort={[{ Field: 'Value', Order: 'asc' }]}
          conditions={[`Value,<=,${Math.max(...prevNcbArr)}`]}
          onChange={(row) => choose('PrevNcbPerc', row?.Value)}
        />
      )}
      <ASelect
        {...select('VehicleModelId', 'Variant')}
        title="Product Name"
        query={SEARCHVEHICLEMODEL}
        itemKey="Id"
        disp="VariantDesc"
        dispKey={['Make', 'Model', 'Variant', 'FuelType', 'CubicCapacity']}
        dispPref="dispKey"
        sort={[{ Field: 'VariantDesc', Order: 'asc' }]}
        conditions={getVehicleTypeConditions(model.Type)}
        matchSpaces
        minThreshold={3}
        onChange={(row) => choose('VehicleModelId', row?.Id, withVehicle({ vehicle: row }))}
      />
    </DetailsPage>
  );
}
