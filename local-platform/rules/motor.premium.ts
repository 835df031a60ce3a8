import { rounded } from '../engine/amounts';
import type { Draft, Rec } from '../engine/records';
import { asInput, type Input } from '../engine/values';

export interface Tariff {
  /** Own-damage premium as a share of the insured value. */
  rate: number;
  /** How it values a vehicle beside the others, and how far a customer may leave that. */
  value: number;
  leeway: number;
  /** How long it takes to answer. */
  ms: number;
  lacks: string[];
  /** Comes with every own-damage cover. */
  includes?: string;
  /** Costs nothing when it is chosen. */
  gives?: string;
  /** A share of the own-damage premium. */
  discount?: number;
  /** Takes neither commercial vehicles nor those of this age. */
  oldest?: number;
}

export const tariffs: Record<string, Tariff> = {
  Reliance: {
    rate: 0.0165,
    value: 1,
    leeway: 0.12,
    ms: 350,
    lacks: ['RimProtection', 'TyreProtection'],
    includes: 'RoadSideAssistance',
  },
  'Go Digit': {
    rate: 0.019,
    value: 0.96,
    leeway: 0.2,
    ms: 900,
    lacks: ['KeyAndLockProtect', 'VoluntaryDeductible'],
    gives: 'Consumables',
    discount: 0.18,
    oldest: 10,
  },
  'United India': {
    rate: 0.0148,
    value: 1.04,
    leeway: 0.1,
    ms: 1900,
    lacks: ['EngineProtection', 'RimProtection', 'Consumables'],
  },
  'HDFC Ergo': { rate: 0.0182, value: 1.02, leeway: 0.15, ms: 600, lacks: ['RimProtection'] },
  'ICICI Lombard': { rate: 0.0176, value: 0.98, leeway: 0.15, ms: 600, lacks: ['TyreProtection'] },
  'Tata AIG': { rate: 0.0171, value: 1, leeway: 0.1, ms: 600, lacks: ['Consumables'] },
};

const year = 365.25 * 86_400_000;
const bonuses = [0, 20, 25, 35, 45, 50];
/** What is left of the price, by age in years. */
const worth = [0.95, 0.8, 0.7, 0.6, 0.5, 0.45, 0.4, 0.36, 0.32, 0.29, 0.26];
/** Add-ons by their share of the insured value. */
const addonRates: Record<string, number> = {
  PartsDepreciation: 0.0055,
  RoadSideAssistance: 0.0005,
  EngineProtection: 0.0016,
  TyreProtection: 0.0014,
  RimProtection: 0.0009,
  KeyAndLockProtect: 0.0006,
  Consumables: 0.0011,
};

const hundreds = (amount: number) => Math.round(amount / 100) * 100;
const sum = (amounts: Record<string, number>) => Object.values(amounts).reduce((all, one) => all + one, 0);

function ageOf(motor: Rec<'Motor'>): number {
  const since = Date.parse(motor.RegistrationDate ?? '');
  return motor.IsVehicleNew || !(since > 0) ? 0 : Math.max(0, Math.floor((Date.now() - since) / year));
}

/** The next step of the ladder, for a year without a claim that was insured to its end by the same owner. */
function bonusOf(motor: Rec<'Motor'>): number {
  const isLost = motor.PrevClaim || motor.OwnerTransfer || motor.BusinessType === 'ExpiredMore90';
  if (isLost || motor.IsVehicleNew || motor.PrevSubType === '0OD_1TP') return 0;
  return bonuses.find((step) => step > (motor.PrevNcbPerc ?? 0)) ?? 50;
}

/** A year's cover against third parties, which the law prices by the engine. */
function liabilityOf(type: unknown, cc: number): number {
  if (type === 'Two Wheeler') return cc <= 150 ? 714 : cc <= 350 ? 1366 : 2804;
  if (type === 'Pvt Car') return cc <= 1000 ? 2094 : cc <= 1500 ? 3416 : 7897;
  return cc <= 500 ? 4492 : 16_049;
}

/** Why an insurer gives no quote; nothing when it gives one. */
export function reasonsAgainst(motor: Rec<'Motor'>, { oldest }: Tariff): string[] {
  if (!motor.VehicleModelId) return ['The make and model of the vehicle are missing'];
  if (!oldest) return [];
  return [
    ...(motor.Type === 'Commercial Vehicle' ? ['Commercial vehicles are not covered'] : []),
    ...(ageOf(motor) >= oldest ? [`Vehicles of ${oldest} years and more are not covered`] : []),
  ];
}

/** The sum that an accessory or a passenger is insured for; nothing when it is not chosen. */
function sumOf(choice: unknown, otherwise: number): number {
  const { Selection, Value } = asInput(choice);
  return Selection ? Math.max(Number(Value), 0) || otherwise : 0;
}

/** What the chosen covers cost beside the own-damage premium, and what is taken off it. */
function ownDamageLines(chosen: Input, idv: number, premium: number, tariff: Tariff) {
  const extras: Record<string, number> = {};
  const discounts: Record<string, number> = {};
  for (const [name, rate] of Object.entries(addonRates)) {
    if (name === tariff.includes) extras[name] = 0;
    else if (chosen[name] === true) extras[name] = name === tariff.gives ? 0 : idv * rate;
  }
  for (const [name, line] of Object.entries({
    Electrical: 'Electrical',
    NonElectrical: 'NonElectrical',
    BiFuel: 'BiFuelKit',
  })) {
    const value = sumOf(chosen[name], 10_000);
    if (value) extras[line] = value * 0.04;
  }
  const deductible = Number(chosen.VoluntaryDeductible);
  if (chosen.IsAntiTheftDeviceFitted === true)
    discounts.IsAntiTheftDeviceFitted = Math.min(premium / 40, 500);
  if (deductible > 0) discounts.VoluntaryDeductible = Math.min(premium / 5, deductible / 4);
  if (tariff.discount) discounts.BrokerDiscount = premium * tariff.discount;
  return { extras, discounts };
}

function coverLines(chosen: Input, hasLiability: boolean, fuel: unknown) {
  const lines: Record<string, number> = {};
  if (chosen.PersonalAccident === true) lines.PersonalAccident = 375;
  if (chosen.PaidDriver === true) lines.PaidDriver = 100;
  if (sumOf(chosen.UnnamedPax, 1)) lines.UnnamedPax = sumOf(chosen.UnnamedPax, 100_000) / 400;
  if (!hasLiability) return lines;
  if (chosen.LiabilityToPaidDriver === true) lines.LiabilityToPaidDriver = 50;
  if (sumOf(chosen.BiFuel, 1) || fuel === 'CNG' || fuel === 'LPG') lines.BiFuelKitTP = 60;
  return lines;
}

/** An insurer's price for a vehicle. Its lines add up to `NetPremium`. */
export function priceOf(
  motor: Rec<'Motor'>,
  vehicle: Rec<'VehicleModel'> | undefined,
  PolicyType: string,
  tariff: Tariff,
) {
  const [odYears = 0, tpYears = 0] = PolicyType.split('_').map((part) => Number.parseInt(part, 10));
  const DefIdv = hundreds(Number(vehicle?.$price ?? 500_000) * (worth[ageOf(motor)] ?? 0.22) * tariff.value);
  const MinIdv = hundreds(DefIdv * (1 - tariff.leeway));
  const MaxIdv = hundreds(DefIdv * (1 + tariff.leeway));
  const Idv = Math.min(Math.max(motor.VehicleIdv || DefIdv, MinIdv), MaxIdv);

  const OwnDamage = rounded(Idv * tariff.rate * odYears);
  const ThirdPartyLiability = liabilityOf(motor.Type, vehicle?.CubicCapacity ?? 0) * tpYears;
  const CurrentNCB = odYears ? bonusOf(motor) : 0;
  const NCBDiscount = rounded((OwnDamage * CurrentNCB) / 100);
  const InspectionCharges = odYears && motor.BusinessType?.startsWith('Expired') ? 250 : 0;

  const chosen = asInput(motor.Addons);
  const Addons: Record<string, object> = {};
  /** Enters lines into the quote and gives the sum of those that the insurer offers. */
  const enter = (lines: Record<string, number> = {}) => {
    const amounts: Record<string, number> = {};
    for (const [name, amount] of Object.entries(lines)) {
      const CoverAvailability = !tariff.lacks.includes(name);
      const NetPremium = (amounts[name] = CoverAvailability ? rounded(amount) : 0);
      Addons[name] = { Selection: true, CoverAvailability, Included: name === tariff.includes, NetPremium };
    }
    return sum(amounts);
  };
  const own = odYears ? ownDamageLines(chosen, Idv, OwnDamage, tariff) : undefined;
  const OdNet = rounded(
    OwnDamage + InspectionCharges + enter(own?.extras) - NCBDiscount - enter(own?.discounts),
  );
  const TpNet = rounded(ThirdPartyLiability + enter(coverLines(chosen, tpYears > 0, vehicle?.FuelType)));
  const NetPremium = rounded(OdNet + TpNet);
  const TotalTax = rounded(NetPremium * 0.18);

  const start = Math.max(Date.now(), Date.parse(motor.PrevExpiry ?? '') || 0);
  return {
    PolicyType,
    PolicyHolderType: 'Individual',
    QuotationDate: new Date().toISOString(),
    StartDate: new Date(start).toISOString(),
    EndDate: new Date(start + year).toISOString(),
    Idv,
    DefIdv,
    MinIdv,
    MaxIdv,
    OwnDamage,
    ThirdPartyLiability,
    CurrentNCB,
    NCBDiscount,
    InspectionCharges,
    Addons,
    OdNet,
    TpNet,
    NetPremium,
    TotalTax,
    Igst: TotalTax,
    Sgst: 0,
    GrossPremium: rounded(NetPremium + TotalTax),
    Lps: rounded(OdNet * 0.12 + TpNet * 0.02),
  } satisfies Draft<'MotorQuote'>;
}
