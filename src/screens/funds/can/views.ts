import type { ComponentType } from 'react';

import { Can } from './Can';
import { CanInput } from './CanInput';
import { CanOpts } from './CanOpts';
import { CanStatus } from './CanStatus';

/** The CAN screens by their `activeButton` of "MfContent". Each draws its own header. */
export const canViews: Record<string, ComponentType> = {
  Can: CanOpts,
  Registration: Can,
  CanStatus,
  CanImport: CanInput,
};
