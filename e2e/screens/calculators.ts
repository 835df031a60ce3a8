import type { routes } from '../../src/screens/calculators/routes';
import type { Rows } from '../rows';

export const rows: Rows<typeof routes> = {
  Calc: {},
  EmiCalc: { forgets: 'look-up' },
  // A report exists only in the page that made it: this is the viewer of one that is gone.
  Emipdf: { params: () => ({ file: 'blob:gone' }) },
};
