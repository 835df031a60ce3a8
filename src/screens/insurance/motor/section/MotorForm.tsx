import dayjs from 'dayjs';

import { INSURERS, MOTORSUBTYPES, NOCLAIMBONUSES } from '@/graphql/queries';
import type { Reading } from '@/hooks/useRead';
import { DetailsPage, type PageProps } from '@/screens/leads/shared/Details';
import { fieldsOf, SavedDate, SavedOption, SavedSelect } from '@/screens/leads/shared/savedFields';
import { SavedText } from '@/screens/leads/shared/SavedText';
import { useChange, useUnderway } from '@/screens/leads/shared/useChange';
import { getVehicleVariant } from '@/screens/leads/shared/vehicle';

import { yesOrNo } from '../../shared/yesOrNo';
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
const answers = { options: yesOrNo, inSight: true } as const;

/** The vehicle and its previous policy. Every field saves itself, and what is stored decides which are shown. */
export function MotorForm({ Id, model, reload, ...page }: Props) {
  const of = fieldsOf(model, useChange(UPDATEMYMOTOR, Id, { reload }));
  const chosen = useUnderway(UPDATEMYMOTOR)({ ...model, Id });

  const isNew = model.IsVehicleNew === true;
  const hasPrevious = !isNew && model.BusinessType !== 'ExpiredMore90' && model.BusinessType !== 'New';
  const dayOfVehicle = (name: 'RegistrationDate' | 'ManufactureDate', label: string) => (
    <SavedDate
      {...of(name, label)}
      fields={(day) => ({ [name]: day.toISOString(), ...following(chosen, { registeredYear: day }) })}
    />
  );

  return (
    <DetailsPage {...page}>
      <SavedText {...of('RegNo', isNew ? 'RTO Number' : 'Registration Number')} autoCapitalize="characters" />
      <SavedSelect
        {...of('SubType', 'Policy Type', model.MotorSubType?.Slug)}
        {...bySlug}
        query={MOTORSUBTYPES}
      />
      <SavedText {...of('ChassisNumber', 'ChassisNumber')} />
      <SavedText {...of('EngineNumber', 'EngineNumber')} />
      {!isNew && dayOfVehicle('RegistrationDate', 'Registration Date')}
      {!isNew && <SavedOption {...of('OwnerTransfer', 'Transfer of Ownership')} {...answers} />}
      {isNew && dayOfVehicle('ManufactureDate', 'Manufacture Date')}
      <SavedSelect
        {...of('BusinessType', 'Business Type', model.BusinType?.Slug)}
        {...bySlug}
        query={BUSINESSTYPES}
      />
      {hasPrevious && (
        <>
          <SavedSelect
            {...of('PrevSubType', 'Previous Policy Type', model.PrevMotorSubType?.Slug)}
            {...bySlug}
            query={MOTORSUBTYPES}
          />
          <SavedSelect
            {...of('PrevInsurerName', 'Previous Policy Insurer', model.PrevInsurer?.Slug)}
            {...bySlug}
            query={INSURERS}
          />
          <SavedText {...of('PrevInsNumber', 'Prev. Policy Number')} />
          <SavedDate
            {...of('PrevExpiry', 'Previous Policy Expiry Date')}
            maxDate={dayjs().add(5, 'year').toDate()}
          />
        </>
      )}
      <SavedOption {...of('PrevClaim', 'Claim on Previous Policy')} {...answers} />
      {model.PrevClaim === false && (
        <SavedSelect
          {...of('PrevNcbPerc', 'Previous No Claim Bonus', model.PrevNoClaimBonus?.Slug)}
          {...bySlug}
          query={NOCLAIMBONUSES}
          itemKey="Id"
          sort={[{ Field: 'Value', Order: 'asc' }]}
          conditions={[`Value,<=,${Math.max(...prevNcbArr)}`]}
          fields={({ Value }) => ({ PrevNcbPerc: Value })}
        />
      )}
      <SavedSelect
        {...of('VehicleModelId', 'Variant', getVehicleVariant(model.VehicleModel))}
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
        fields={(vehicle) => ({ VehicleModelId: vehicle.Id, ...following(chosen, { vehicle }) })}
      />
    </DetailsPage>
  );
}
