import type { View } from 'react-native';

/** A turn of the wheel as the factor of a pinch, and the place inside the view. */
export type WheelZoom = (factor: number, x: number, y: number) => void;

/** Phones have fingers, and no wheel. */
export const followWheel = (_view: View | null, _zoom: WheelZoom): (() => void) | undefined => undefined;
