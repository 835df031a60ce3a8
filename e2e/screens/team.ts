import type { routes } from '../../src/screens/team/routes';
import type { Rows } from '../rows';

export const rows: Rows<typeof routes> = { MyTeam: { as: 'sm' }, Refer: {} };
