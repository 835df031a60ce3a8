import { joined } from '@/utils/string';

type Part = string | number | null;
type Vehicle = { Make?: Part; Model?: Part; Variant?: Part; FuelType?: Part; CubicCapacity?: Part };

/** A vehicle in one line: make, model, variant, fuel, engine. */
export const getVehicleVariant = (vehicle?: Vehicle | null): string =>
  joined(' ', vehicle?.Make, vehicle?.Model, vehicle?.Variant, vehicle?.FuelType, vehicle?.CubicCapacity);
