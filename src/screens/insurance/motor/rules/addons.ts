import { odYearsFromPolicyType, tpYearsFromPolicyType } from './policyTypes';

/** `name` is the key in the `Addons` of a record or a quote, `slug` the label. */
export type Addon = {
  name: string;
  slug: string;
  /** The part of a policy with which it is offered: own damage, third party. */
  valid: { od?: boolean; tp?: boolean };
  options?: readonly string[];
  customValue?: boolean;
};

const od = { od: true };
const tp = { tp: true };
const both = { od: true, tp: true };

const catalogue = {
  probableAddons: [
    { name: 'PartsDepreciation', slug: 'Zero Depreciation', valid: od },
    { name: 'RoadSideAssistance', slug: 'Roadside Assistance', valid: od },
    { name: 'EngineProtection', slug: 'Engine Protection', valid: od },
    { name: 'TyreProtection', slug: 'Tyre Protection', valid: od },
    { name: 'RimProtection', slug: 'Rim Protection', valid: od },
    { name: 'KeyAndLockProtect', slug: 'Key and Lock Protection', valid: od },
    { name: 'Consumables', slug: 'Consumables', valid: od },
    { name: 'PersonalBelonging', slug: 'Loss of Personal Belongings', valid: {} },
  ],
  probableAccessories: [
    { name: 'Electrical', slug: 'Electrical Accessories', valid: od },
    { name: 'NonElectrical', slug: 'Non-Electrical Accessories', valid: od },
    { name: 'BiFuel', slug: 'External Bi Fuel Kit', valid: both, options: ['CNG', 'LPG'] },
  ],
  additionalCovers: [
    { name: 'PersonalAccident', slug: 'Personal Accident Cover', valid: both },
    { name: 'PaidDriver', slug: 'Paid Driver Cover', valid: both },
    { name: 'UnnamedPax', slug: 'Unnamed Passenger PA Cover', valid: both, customValue: true },
    { name: 'LiabilityToPaidDriver', slug: 'Liability To Paid Driver', valid: tp },
  ],
  voluntaryDiscounts: [{ name: 'VoluntaryDeductible', slug: 'Voluntary Deductible', valid: od }],
  antiTheftDiscounts: [{ name: 'IsAntiTheftDeviceFitted', slug: 'Anti-theft device discount', valid: od }],
  otherDiscounts: [{ name: 'BrokerDiscount', slug: 'Other Discount', valid: od }],
  biFuel: [
    { name: 'BiFuelKit', slug: 'Bi Fuel Kit', valid: od },
    { name: 'BiFuelKitTP', slug: 'Bi Fuel Liability', valid: tp },
  ],
} satisfies Record<string, Addon[]>;

export const discounts: Addon[] = [
  ...catalogue.antiTheftDiscounts,
  ...catalogue.voluntaryDiscounts,
  ...catalogue.otherDiscounts,
];

/** Insurers who sell nothing to a customer whose running policy is theirs. */
export const nonRenewInsurers: ReadonlySet<string> = new Set([
  'Future Generali',
  'Future Generali India Insurance Company Limited',
]);

export const isKeyExists = (entries: readonly Addon[], key: string): boolean =>
  entries.some(({ name }) => name === key);

const offered = (entries: Addon[], policyType: string) =>
  entries.filter(
    ({ valid }) =>
      (valid.od && odYearsFromPolicyType(policyType) > 0) ||
      (valid.tp && tpYearsFromPolicyType(policyType) > 0),
  );

export const runsOnGas = (fuel: string | null | undefined) => fuel === 'LPG' || fuel === 'CNG';

/** What a policy type offers of one group. A vehicle that runs on gas needs no kit for it. */
export const getAddons = (group: keyof typeof catalogue, policyType: string, fuel?: string | null): Addon[] =>
  offered(catalogue[group], policyType).filter(({ name }) => name !== 'BiFuel' || !runsOnGas(fuel));

export const getAllAddons = (policyType: string): Addon[] =>
  offered(Object.values(catalogue).flat(), policyType);

/** A choice with a sum: an accessory, or the cover for passengers. */
export type Entry = { Selection?: boolean; Value?: number | null; Type?: string };
/** What was chosen for a vehicle: ticks, the deductible, and entries. */
export type Choices = Readonly<Record<string, boolean | number | Entry | null | undefined>>;
/** What an insurer made of it. */
export type Covers = Readonly<Record<string, Cover | null | undefined>>;
type Cover = {
  Selection?: boolean;
  CoverAvailability?: boolean;
  Included?: boolean;
  NetPremium?: number | null;
};

export const choicesOf = (motor?: { Addons?: unknown }): Choices => (motor?.Addons ?? {}) as Choices;
export const entryOf = (choice: Choices[string]): Entry => (typeof choice === 'object' && choice) || {};
export const isCovered = (cover: Covers[string]): boolean =>
  Boolean(cover?.Selection && cover.CoverAvailability);

/** How many add-ons are chosen; the discounts are none. */
export const getAddonsCount = (motor?: { Addons?: unknown }): number =>
  Object.entries(choicesOf(motor)).filter(([name, choice]) =>
    choice === true ? name !== 'IsAntiTheftDeviceFitted' : entryOf(choice).Selection === true,
  ).length;

/** What a quote makes of the chosen add-ons, and what it brings unasked. */
export function coverageOf(covers: Covers, chosen: Choices, policyType: string) {
  return getAllAddons(policyType).flatMap(({ name, slug }) => {
    const choice = chosen[name];
    const covered = isCovered(covers[name]);
    // A gas kit comes back under the two names of the last group.
    const isChosen = typeof choice === 'object' ? name !== 'BiFuel' && choice?.Selection : Number(choice) > 0;
    const isExtra = !choice && name !== 'BrokerDiscount' && covered;
    return isChosen || isExtra ? [{ slug, covered }] : [];
  });
}
