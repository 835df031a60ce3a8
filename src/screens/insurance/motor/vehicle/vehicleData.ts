import type { Motor } from '../../shared/documents';
import type { Vehicle } from '../documents';
import { isOlder } from '../rules/age';
import { dayOf, type Stored } from '../rules/following';
import { OWN_DAMAGE_ONLY } from '../rules/policyTypes';
import { atOffice } from '../rules/vehicleTypes';

/** A vehicle as the user states it. A screen owns it, and the picker changes it step by step. */
export type VehicleData = {
  /** The whole number as it was known, or the code of the office that was picked. */
  rto: string;
  rtoCity: string;
  manufacturer: string;
  model: string;
  variant: string;
  vehicleId: string;
  /** The catalogue's row, once it was picked. */
  vehicle?: Vehicle;
  /** The day of registration; for a new vehicle the first of the month in which it was made. */
  registeredYear?: Date;
  policyType?: string;
};

export const noVehicle: VehicleData = {
  rto: '',
  rtoCity: '',
  manufacturer: '',
  model: '',
  variant: '',
  vehicleId: '',
};

export const pickerSteps = { city: 0, manufacturer: 1, model: 2, variant: 3, year: 4, month: 5, day: 6 };

export const namesOf = (vehicle?: Pick<Vehicle, 'Id' | 'Make' | 'Model' | 'Variant'> | null) => ({
  vehicleId: vehicle?.Id ?? '',
  manufacturer: vehicle?.Make ?? '',
  model: vehicle?.Model ?? '',
  variant: vehicle?.Variant ?? '',
});

/** A young vehicle still has its first cover against third parties, and needs only the one for own damage. */
export const registeredOn = (registeredYear: Date | undefined, motorType: string): Partial<VehicleData> => ({
  registeredYear,
  policyType: isOlder(motorType, registeredYear) ? undefined : OWN_DAMAGE_ONLY,
});

export const isComplete = (data: VehicleData, isNew: boolean): boolean =>
  Boolean(data.manufacturer && data.model && data.variant && data.registeredYear && (data.rto || !isNew));

export const dataOfMotor = (motor: Motor): VehicleData => ({
  ...namesOf(motor.VehicleModel),
  rto: motor.RegNo ?? '',
  rtoCity: motor.RtoCitySlug ?? '',
  registeredYear: dayOf(motor),
});

/** The vehicle as the check saves it. */
export function changesOf(data: VehicleData, motor?: Stored) {
  const date = data.registeredYear?.toISOString();
  const shared = { VehicleModelId: data.vehicleId, RtoCitySlug: data.rtoCity };
  if (motor?.IsVehicleNew) return { ...shared, ManufactureDate: date, RegNo: data.rto };
  const isMoved = motor?.RegNo && data.rto.length === 4;
  return {
    ...shared,
    RegistrationDate: date,
    ...(isMoved && { RegNo: atOffice(motor.RegNo ?? '', data.rto) }),
  };
}
