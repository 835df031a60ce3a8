import type { Condition } from '@/graphql/filters';

const goods = ['Trailer', 'Goods Carrying', 'Miscellaneous'];

/** The catalogue's own vehicle types for each type or kind of a lead. */
const catalogueTypes: [kinds: string[], types: string[]][] = [
  [
    ['Scooter', 'MotorBike', 'Two Wheeler'],
    ['MotorBike', 'Scooter', 'Two Wheeler'],
  ],
  [['Pvt Car'], ['Pvt Car', 'Vehicle']],
  [
    ['Truck', 'Tipper'],
    [...goods, 'Vehicle'],
  ],
  [['Van'], ['Goods Carrying', 'Passenger Carrying', 'Miscellaneous']],
  [['Taxi'], ['Pvt Car', 'Passenger Carrying', 'Miscellaneous']],
  [
    ['Auto', 'Pas Bus', 'School Bus'],
    ['Passenger Carrying', 'Miscellaneous'],
  ],
  [['Tempo', 'GC Tractor', 'Tractor', 'Tanker'], goods],
  [['Other Motor'], [...goods, 'Pvt Car', 'MotorBike', 'Scooter']],
];

const getVehicleTypes = (kind: string | null | undefined): string[] =>
  catalogueTypes.find(([kinds]) => kinds.includes(kind ?? ''))?.[1] ?? [];

/** Narrows the catalogue to a lead's kind of vehicle; not at all for a kind that the table lacks. */
export function getVehicleTypeConditions(kind: string | null | undefined): Condition[] {
  const types = getVehicleTypes(kind).flatMap((type): Condition[] => ['or', `VehicleType,=,${type}`]);
  return types.length ? ['(', ...types.slice(1), ')'] : [];
}

/** The same, and further conditions that must all hold. */
export function ofKind(kind: string | null | undefined, ...more: Condition[]): Condition[] {
  const groups = [getVehicleTypeConditions(kind), ...more.map((one) => [one])].filter(({ length }) => length);
  return groups.flatMap((group, index): Condition[] => (index ? ['and', ...group] : group));
}

/** The type under which a looked-up vehicle is insured. A commercial lead stays one whatever is found. */
export function typeOfFound(asked: string, found: string | null | undefined): string {
  if (asked === 'Commercial Vehicle') return asked;
  if (found === 'MotorBike' || found === 'Scooter') return 'Two Wheeler';
  return found === 'Pvt Car' ? found : asked;
}

/** A number at another office. Anything but a code of four characters leaves it as it is. */
export const atOffice = (regNo: string, rto: string): string =>
  // Without a series nothing parts the office's digits from the number's last four.
  rto.length === 4 ? rto + regNo.replace(/^[a-z]+(\d{1,3}(?=[a-z]|\d{4}$|$)|\d{1,2})/i, '') : regNo;

// No screen uses what follows.

/** Whether a model of the catalogue is of the lead's type. */
export function checkVehicleType(
  type: string | null | undefined,
  model: { VehicleType?: string | null } | null | undefined,
): boolean {
  const found = model?.VehicleType ?? '';
  if (type === 'Two Wheeler') return found === 'MotorBike' || /Scooter|M-Cycle|scooter|motor/.test(found);
  return type === 'Pvt Car' && found === 'Pvt Car';
}
