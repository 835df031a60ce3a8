import type { Customer } from '@/components/leadWizard/customer';
import type { LeadRecord } from '@/screens/leads/shared/section';
import type { LeadSections, RouteTable } from '@/utils/navigation';

const motorWizard = () => import('./motor/wizard/MotorWizard');
const healthWizard = () => import('./health/wizard/HealthWizard');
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

  Healthform: healthWizard,
  UserHealth: healthWizard,
  HealthQuotes: { load: () => import('./health/quotes/QuotesScreen'), identity: ['Id'] },
  HealthProducts: {
    load: () => import('./health/quotes/HealthProductDetail'),
    identity: ['Id', 'Insurer', 'Product'],
  },
  HealthProposal: {
    load: () => import('./health/proposal/HealthProposal'),
    identity: ['Id', 'Insurer', 'Product'],
  },
  HealthSummary: {
    load: () => import('./health/quotes/HealthSummary'),
    identity: ['LeadId', 'Insurer', 'Product'],
  },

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
  'Health Insurance': () => import('./health/section/Health'),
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

type HealthPlan = { Insurer: string; Product: string };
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

    Healthform: WizardParams;
    UserHealth: WizardParams;
    /** The `Id` of a health record is its lead's too. With `lead`, editing the members ends on the lead's tiles. */
    HealthQuotes: { Id: string; lead?: LeadRecord };
    HealthProducts: HealthPlan & { Id: string; lead?: LeadRecord };
    HealthProposal: HealthPlan & { Id: string; step?: number };
    HealthSummary: HealthPlan & { LeadId: string };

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
