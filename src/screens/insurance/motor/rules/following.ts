import { toDate } from '@/utils/dates';

import type { Motor } from '../../shared/documents';
import type { Vehicle } from '../documents';
import { choicesOf, runsOnGas } from './addons';
import { ageOf, assumedPrevNcb, isOlder, ncbSteps, type Moment } from './age';
import { COMPREHENSIVE, OWN_DAMAGE_ONLY, tpYearsFromPolicyType } from './policyTypes';

/** As much of a record as there is. */
export type Stored = Partial<Omit<Motor, 'VehicleModel' | 'MotorPolicy'>>;

/** The day of registration; for a new vehicle that of its making. */
export const dayOf = ({ IsVehicleNew, ManufactureDate, RegistrationDate }: Stored) =>
  toDate(IsVehicleNew ? ManufactureDate : RegistrationDate);

/** A type of policy or a bonus that was chosen stands, as long as a vehicle of this age can have it. */
function followingDay(motor: Stored, day: Date) {
  const { BusinessType, PrevClaim, PrevNcbPerc, PrevSubType, RegistrationDate, SubType, Type } = motor;
  const coverAt = (date: Moment) => (isOlder(Type, date) ? COMPREHENSIVE : OWN_DAMAGE_ONLY);
  const cover = coverAt(day);
  const coverAfter = (chosen: string | null | undefined) =>
    cover === OWN_DAMAGE_ONLY || chosen === coverAt(RegistrationDate) ? cover : chosen;
  // Whatever was sold for several years was the vehicle's first policy.
  const hadFirst = tpYearsFromPolicyType(PrevSubType ?? '') > 1;

  const hasLost = PrevClaim || BusinessType === 'ExpiredMore90';
  const bonusAt = (date: Moment) => (hasLost ? 0 : (assumedPrevNcb(date) ?? 0));
  const bonus = PrevNcbPerc ?? 0;
  const isChosen = bonus !== bonusAt(RegistrationDate) && ncbSteps(ageOf(day) + 1).includes(bonus);
  return {
    SubType: coverAfter(SubType),
    PrevSubType: hadFirst ? PrevSubType : coverAfter(PrevSubType),
    PrevNcbPerc: isChosen ? bonus : bonusAt(day),
  };
}

/** What is stored with a corrected day or model, because it follows from that or made sense with the one before. */
export function following(
  motor: Stored,
  { registeredYear: day, vehicle }: { registeredYear?: Date; vehicle?: Pick<Vehicle, 'Id' | 'FuelType'> },
) {
  const isOther = vehicle && vehicle.Id !== motor.VehicleModelId;
  const hasOtherAge = day && ageOf(day) !== ageOf(dayOf(motor) ?? '');
  const { BiFuel, ...Addons } = choicesOf(motor);
  const changes: Stored = {
    ...(day && !motor.IsVehicleNew && followingDay(motor, day)),
    // It was chosen within what the vehicle was worth.
    ...(motor.VehicleIdv && (isOther || hasOtherAge) && { VehicleIdv: 0 }),
    // What runs on gas needs no kit for it.
    ...(BiFuel && runsOnGas(vehicle?.FuelType) && { Addons }),
  };
  const isNews = ([name, value]: [string, unknown]) => value !== motor[name as keyof Stored];
  return Object.fromEntries(Object.entries(changes).filter(isNews)) as Stored;
}
