import type { routes } from '../../src/screens/gallery/routes';
import type { Rows } from '../rows';

export const rows: Rows<typeof routes> = {
  Gallery: {},
};
