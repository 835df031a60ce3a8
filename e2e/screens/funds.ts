import type { routes } from '../../src/screens/funds/routes';
import type { Rows } from '../rows';

export const rows: Rows<typeof routes> = {
  MutualFunds: {},
  MfContent: { params: () => ({}) },
};
