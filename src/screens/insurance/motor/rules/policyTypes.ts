import { toDate } from '@/utils/dates';

import { ageOf, type Moment } from './age';

/** A code counts the years of own-damage cover and those against third parties. */
const policyTypes = {
  '1OD_1TP': { label: 'Comprehensive - OD + TP for 1 Year', short: 'Comprehensive ' },
  '0OD_1TP': { label: 'TP only for 1 Year', short: 'TP only' },
  '1OD_0TP': { label: 'OD only for 1 Year', short: 'OD only' },
  '1OD_5TP': { label: '1 Year OD + 5 Years TP', short: '1Y OD + 5Y TP' },
  '1OD_3TP': { label: '1 Year OD + 3 Years TP', short: '1Y OD + 3Y TP' },
};

type Code = keyof typeof policyTypes;
export type PolicyOption = { value: string; label: string };

export const COMPREHENSIVE = '1OD_1TP';
export const THIRD_PARTY_ONLY = '0OD_1TP';
export const OWN_DAMAGE_ONLY = '1OD_0TP';

const basic: Code[] = [COMPREHENSIVE, THIRD_PARTY_ONLY, OWN_DAMAGE_ONLY];
const options = (...codes: Code[]): PolicyOption[] =>
  codes.map((value) => ({ value, label: policyTypes[value].label }));

export const shortLabelOf = (code: string): string =>
  Object.hasOwn(policyTypes, code) ? policyTypes[code as Code].short : code;

/** A code that doesn't say counts as one year. */
function yearsOf(code: string, place: number, marker: string): number {
  const pieces = code.split('_');
  const [years = '', ...rest] = (pieces[place] ?? '').split(marker);
  return pieces.length < 2 || !rest.length ? 1 : Number.parseInt(years, 10);
}

export const odYearsFromPolicyType = (code: string): number => yearsOf(code, 0, 'OD');
export const tpYearsFromPolicyType = (code: string): number => yearsOf(code, 1, 'TP');

// Not the day of `isOlderVehicle`: the choice of policy types has always counted from this one.
const LONG_COVER_SINCE = new Date(2018, 9, 1);

type Insured = { Type?: string | null; IsVehicleNew?: boolean | null; RegistrationDate?: Moment };

/** The types that a vehicle's new policy may have. */
export function getPolicyTypeOptions({ Type, IsVehicleNew, RegistrationDate }: Insured = {}): PolicyOption[] {
  if (IsVehicleNew) return options(Type === 'Pvt Car' ? '1OD_3TP' : '1OD_5TP');
  const date = toDate(RegistrationDate);
  const coveredYears = Type === 'Two Wheeler' ? 4 : Type === 'Pvt Car' ? 2 : 0;
  const isCovered = date && date >= LONG_COVER_SINCE && ageOf(date) < coveredYears;
  return isCovered ? options(OWN_DAMAGE_ONLY) : options(...basic);
}

/** The types that its last one may have had. */
export const getPrevPolicyTypeOptions = (motorType: string | null | undefined): PolicyOption[] =>
  options(...basic, motorType === 'Two Wheeler' ? '1OD_5TP' : '1OD_3TP');
