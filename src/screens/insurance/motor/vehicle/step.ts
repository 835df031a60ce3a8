import type { VehicleData } from './vehicleData';

export type PickerStepProps = {
  vehicleData: VehicleData;
  /** Lays a pick over the data. */
  change: (part: Partial<VehicleData>) => void;
  motorType: string;
  next: () => void;
};
