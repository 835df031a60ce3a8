import type { routes } from '../../src/screens/landing/routes';
import type { Rows } from '../rows';

export const rows: Rows<typeof routes> = {
  Pos: {},
  User: { as: 'waiting' },
  Sell: { noWayBack: 'nothing opens it' },
  Rewards: {},
  Insurance: {},
  Varomax: { as: 'waiting' },
  UserCheck: { as: 'waiting' },
  Products: {},
};
