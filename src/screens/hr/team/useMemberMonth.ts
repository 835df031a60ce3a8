import { useRead } from '@/hooks/useRead';

import { daysOf } from '../days';
import { inMonth } from '../time';
import { TEAM_ATTENDANCES } from './documents';

/** One month of somebody below a manager. */
export function useMemberMonth(EmployeeId: string | null, month: string) {
  const variables = { EmployeeId: EmployeeId ?? '', Filters: inMonth(month) };
  const reading = useRead(TEAM_ATTENDANCES, variables, { skip: !EmployeeId });
  const attendances = reading.data?.TeamAttendances?.Attendances ?? [];
  const requests = reading.data?.TeamAttendances?.LeaveRequests ?? [];
  return { reading, attendances, requests, dayAt: daysOf(attendances, requests) };
}
