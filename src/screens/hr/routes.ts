import type { RouteTable } from '@/utils/navigation';

export const routes = {
  HrmsDashboard: () => import('./HrmsDashboard'),
  HrmsMyDashboard: () => import('./own/HrmsMyDashboard'),
  HrmsAttendance: () => import('./own/HrmsAttendance'),
  HrmsTeamAttendance: () => import('./team/HrmsTeamAttendance'),
  HrmsMyEmployees: () => import('./team/HrmsMyEmployees'),
  HrmsSalarySlips: () => import('./slips/HrmsSalarySlips'),
} satisfies RouteTable;

declare module '@/utils/navigation' {
  interface Routes {
    HrmsDashboard: undefined;
    HrmsMyDashboard: undefined;
    HrmsAttendance: undefined;
    HrmsTeamAttendance: undefined;
    HrmsMyEmployees: undefined;
    HrmsSalarySlips: undefined;
  }
}
