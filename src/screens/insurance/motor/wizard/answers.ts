import { customerPart, isAdvisor, leadInput } from '@/components/leadWizard/leadInput';
import type { LeadAnswers, LeadStepProps } from '@/components/leadWizard/LeadWizard';
import type { Me } from '@/utils/me';

import type { Registration } from '../documents';
import { assumedNcb, assumedPrevNcb } from '../rules/age';
import { COMPREHENSIVE } from '../rules/policyTypes';
import { atOffice } from '../rules/vehicleTypes';
import type { VehicleData } from '../vehicle/vehicleData';

/** How the running policy stands. */
export type Band = { Name: string | null; Slug: string | null };

type Stated = {
  regNo: string;
  isNew: boolean;
  Type: string;
  data: VehicleData;
  found?: Registration;
  band?: Band;
};

/** The future motor record. Every key is there on each pass, so that nothing stays of an earlier vehicle. */
export function vehicleFields({ regNo, isNew, Type, data, found, band }: Stated) {
  const { manufacturer, model, variant, registeredYear } = data;
  const date = registeredYear?.toISOString() ?? '';
  const isLapsed = band?.Name === 'ExpiredMore90';
  // A correction that stopped before the variant still holds the identifier of the vehicle before it.
  const isHalfPicked = manufacturer && !variant;
  const shared = {
    VehicleModelId: isHalfPicked ? undefined : data.vehicleId || found?.VehicleModelId,
    VehicleType: Type,
    Type,
    RtoCitySlug: data.rtoCity,
    VehicleModel: (!isHalfPicked && data.vehicle) || {
      Make: manufacturer,
      Model: model,
      Variant: variant,
      CubicCapacity: found?.VehicleModel?.CubicCapacity,
    },
  };
  const business = isNew ? { Name: 'New', Slug: 'New' } : band;
  return {
    ...shared,
    RegNo: isNew ? data.rto : atOffice(regNo, data.rto),
    IsVehicleNew: isNew || undefined,
    ManufactureDate: isNew ? date : undefined,
    RegistrationDate: isNew ? undefined : date,
    SubType: isNew ? (Type === 'Two Wheeler' ? '1OD_5TP' : '1OD_3TP') : (data.policyType ?? COMPREHENSIVE),
    PrevNcbPerc: isNew || isLapsed ? 0 : assumedPrevNcb(date),
    NcbPerc: isNew ? 0 : isLapsed ? 20 : assumedNcb(date),
    ChassisNumber: isNew ? undefined : found?.ChassisNumber,
    EngineNumber: isNew ? undefined : found?.EngineNumber,
    Addons: isNew ? undefined : { PersonalAccident: true },
    PolicyExpiry: business?.Name,
    BusinessType: business?.Name,
    BusinType: business,
  };
}

export type MotorAnswers = ReturnType<typeof vehicleFields> & {
  /** As it was typed. */
  regNo: string;
  new: boolean;
  PolicyExpiryLabel: string | null;
};

/** What a wizard was opened with; `Id` and `isNew` when it begins at the papers of a stored lead. */
export type Opening = { type: string; Id?: string; isNew?: boolean };
export type MotorStepProps = LeadStepProps<MotorAnswers, Opening>;

/** The lead that the answers make, for the customer as entered. */
export function motorLead(
  me: Me | null,
  answers: Partial<LeadAnswers & MotorAnswers>,
  entered: Record<string, unknown>,
  SubType = '',
) {
  const date = answers.RegistrationDate ?? '';
  const Motor = {
    Type: answers.Type,
    RegNo: answers.regNo,
    // Also what there is nothing of: a correction must not leave that of the vehicle before.
    VehicleModelId: answers.VehicleModelId ?? null,
    ChassisNumber: answers.ChassisNumber || null,
    EngineNumber: answers.EngineNumber || null,
    EngineSize: null,
    PrevInsNumber: null,
    PrevExpiry: null,
    PrevNcbPerc: answers.PrevNcbPerc ?? 0,
    SubType,
    ...(answers.new
      ? { BusinessType: 'New', RegistrationDate: date || null, ManufactureDate: date }
      : { BusinessType: answers.PolicyExpiry, RegistrationDate: date }),
  };
  const given = isAdvisor(me) ? { ...answers, ReferrerId: answers.ReferrerId ?? me?.Id } : answers;
  // For a new customer the server gets all answers, as it always has.
  const customer = answers.ContactId
    ? customerPart(me, given, entered)
    : leadInput(me, given, entered, ['Email']);
  const ProductType = 'Motor Insurance';
  return {
    ProductName: '',
    Insurance: { Type: ProductType, SubType: answers.Type, Motor, ProductType },
    ProductType,
    Status: 'Open',
    Vertical: 'Insurance',
    ...customer,
  };
}
