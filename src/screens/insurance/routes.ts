import type { Customer } from '@/components/leadWizard/customer';
import type { LeadSections, RouteTable } from '@/utils/navigation';

const motorWizard = () => import('./motor/wizard/MotorWizard');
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
} satisfies RouteTable;

export const leadSections = {
  'Motor Insurance': () => import('./motor/section/MotorView'),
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
  }
}
