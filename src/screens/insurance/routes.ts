import type { Customer } from '@/components/leadWizard/customer';
import type { LeadSections, RouteTable } from '@/utils/navigation';

const motorWizard = () => import('./motor/wizard/MotorWizard');
const lifeWizard = () => import('./life/Lifeform');
const termWizard = () => import('./term/Termform');
const travelWizard = () => import('./travel/Travelform');
const othersWizard = () => import('./other/Othersform');
const vehiclePicker = () => import('./motor/vehicle/VehicleEdit');

export const routes = {
  Motor: motorWizard,
  UserMotor: { load: motorWizard, identity: ['Id'] },
  Commercial: motorWizard,
  UserCommercial: motorWizard,
  ViewQuotes: { load: () => import('./motor/desk/ViewQuotes'), identity: ['Id'] },
  PolicyEdit: { load: () => import('./motor/editors/PolicyEdit'), identity: ['Id', 'section'] },
  VehicleDetails: { load: () => import('./motor/vehicle/VehicleDetails'), identity: ['Id'] },
  // Names that older links know. Nothing in the app opens them.
  VehicleEdit: vehiclePicker,
  VehiclePop: vehiclePicker,

  Lifeform: lifeWizard,
  UserLife: lifeWizard,
  Termform: termWizard,
  UserTerm: termWizard,
  Travelform: travelWizard,
  UserTravel: travelWizard,
  Othersform: othersWizard,
  UserOthers: othersWizard,

  AddMotorPolicy: { load: () => import('./policies/AddMotorPolicy'), identity: ['Id'] },
  AddHealthPolicy: { load: () => import('./policies/AddHealthPolicy'), identity: ['Id'] },
  MotorPolicyView: { load: () => import('./policies/MotorPolicyView'), identity: ['Id'] },
  HealthPolicyView: { load: () => import('./policies/HealthPolicyView'), identity: ['Id'] },
  LifePolicyView: { load: () => import('./policies/LifePolicyView'), identity: ['Id'] },
  // Only links open these two.
  TermInsurance: termWizard,
  Quote: () => import('./policies/PosView'),
} satisfies RouteTable;

export const leadSections = {
  'Motor Insurance': () => import('./motor/section/MotorView'),
  'Life Insurance': () => import('./life/LifeView'),
  GroupTermLife: () => import('./life/GroupTermLifeLeadView'),
  'Term Insurance': () => import('./term/TermIns'),
  'Travel Insurance': () => import('./travel/TravelIns'),
  'Other Insurance': () => import('./other/OtherIns'),
} satisfies LeadSections;

type MotorWizardParams =
  | {
      /** The vehicle type, under either name. */
      Type?: string;
      type?: string;
      selectedContact?: Customer;
      /** A customer's wizard can begin at the papers of a stored lead. */
      step?: number;
      Id?: string;
      isNew?: boolean;
    }
  | undefined;

type WizardParams = { Type?: string; type?: string; selectedContact?: Customer } | undefined;
/** `Id` is the policy's own or its lead's. The other two are shown before what the record says. */
type PolicyParams = { Id: string; InsurerSlug?: string | null; VehicleModel?: string | null };

declare module '@/utils/navigation' {
  interface Routes {
    Motor: MotorWizardParams;
    UserMotor: MotorWizardParams;
    Commercial: MotorWizardParams;
    UserCommercial: MotorWizardParams;
    /** The `Id` of a motor record is its lead's. */
    ViewQuotes: { Id?: string; Type?: string | null };
    PolicyEdit: { Id: string; section: 'Insured Value' | 'Addons' | 'Previous Insurance Details' };
    VehicleDetails: { Id: string; motorType?: string | null };
    VehicleEdit: undefined;
    VehiclePop: undefined;

    Lifeform: WizardParams;
    UserLife: WizardParams;
    Termform: WizardParams;
    UserTerm: WizardParams;
    Travelform: WizardParams;
    UserTravel: WizardParams;
    Othersform: WizardParams;
    UserOthers: WizardParams;

    AddMotorPolicy: { Id: string };
    AddHealthPolicy: { Id: string };
    MotorPolicyView: PolicyParams;
    HealthPolicyView: PolicyParams;
    LifePolicyView: PolicyParams;
    TermInsurance: undefined;
    Quote: undefined;
  }
}
