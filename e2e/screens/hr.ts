import type { routes } from '../../src/screens/hr/routes';
import type { Rows } from '../rows';

export const rows: Rows<typeof routes> = {
  HrmsDashboard: { as: 'tl' },
  HrmsMyDashboard: { as: 'sm' },
  HrmsAttendance: { as: 'tl' },
  HrmsTeamAttendance: { as: 'tl' },
  HrmsMyEmployees: { as: 'sm' },
  HrmsSalarySlips: { as: 'tl' },
};
