import type { ComponentType } from 'react';

/** The CAN screens by their `activeButton` of "MfContent". Each draws its own header. */
export const canViews: Record<string, ComponentType> = {};
