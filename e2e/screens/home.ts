import type { routes } from '../../src/screens/home/routes';
import type { Rows } from '../rows';

export const rows: Rows<typeof routes> = {
  CommonDashboard: ['partner', 'waiting', 'tc', 'accountant'].map((as) => ({ as })),
  OfflineScreen: { noWayBack: 'it takes the place of a screen, and returns to it' },
};
