import type { routes } from '../../src/screens/customers/routes';
import type { Rows } from '../rows';

export const rows: Rows<typeof routes> = {
  AddCustomer: {},
};
