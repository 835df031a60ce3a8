/** How the people of a team stand today and in a month. */

import dayjs from 'dayjs';

import { palette } from '@/theme/palette';
import { isIdNull } from '@/utils/string';

import { isApproved, isLive, type Request } from '../days';
import { fmtTime } from '../time';
import { accents, tones, type Tone } from '../tones';
import type { Member, Reportee, TeamDay, TeamMonth } from './documents';

/** `text` is looked up in the translations; `time` follows it. */
export type Chip = { text: string; time?: string; tone: Tone };

type OfEmployee = { EmployeeId: string | null };
type Punch = OfEmployee & { CheckInTime: string | null };
type SmallDay = {
  Attendances: readonly Punch[] | null;
  LeaveRequests: readonly (OfEmployee & Request)[] | null;
};

const lastOf = <Row extends OfEmployee>(rows: readonly Row[] | null | undefined, id: string | null) =>
  rows?.filter(({ EmployeeId }) => id && EmployeeId === id).at(-1);

/** On the dashboard, where a request counts as soon as it is made. */
export function dashboardChip(day: SmallDay | undefined, id: string | null): Chip {
  const leave = lastOf(day?.LeaveRequests?.filter(isLive), id);
  const time = fmtTime(lastOf(day?.Attendances, id)?.CheckInTime);
  if (isApproved(leave, 'WFH')) return { text: time ? 'WFH ✓' : 'WFH', tone: tones.home };
  if (leave) return { text: leave.Type === 'Permission' ? 'Permission' : 'On Leave', tone: tones.leave };
  return time ? { text: '', time, tone: tones.present } : { text: 'Absent', tone: tones.absent };
}

const treeTones = {
  present: { ...tones.present, dot: palette.green600 },
  leave: { ground: palette.red100, ink: palette.red700, dot: accents.red },
  permission: { ground: '#fff3cd', ink: '#854d0e', dot: accents.amber },
  pending: { ...tones.leave, dot: accents.amber },
  off: { ground: '#ecfeff', ink: '#0e7490', dot: palette.cyan500 },
  none: { ...tones.neutral, dot: '#9ca3af' },
};

type FullDay = SmallDay & {
  Employees: readonly Omit<NonNullable<TeamDay['Employees']>[number], 'FullName'>[] | null;
  Holidays: readonly { CompanyId: string | null }[] | null;
};

/** In the tree, which also knows holidays and weekly offs. */
export function treeChip(day: FullDay | undefined, id: string | null, today: string): Chip {
  const requests = day?.LeaveRequests?.filter(({ EmployeeId }) => id && EmployeeId === id) ?? [];
  if (requests.some((one) => isApproved(one) && one.Type !== 'Permission'))
    return { text: 'On Leave', tone: treeTones.leave };

  const punch = lastOf(day?.Attendances, id);
  const time = fmtTime(punch?.CheckInTime) ?? undefined;
  if (punch) return { text: time ? 'In' : 'Present', time, tone: treeTones.present };

  const request = requests.find(({ Status }) => Status === 'Approved' || Status === 'Pending');
  if (isApproved(request)) return { text: 'Permission', tone: treeTones.permission };
  if (request) return { text: 'Pending', tone: treeTones.pending };

  const employee = lastOf(day?.Employees, id);
  if (employee && day?.Holidays?.some(({ CompanyId }) => CompanyId === employee.CompanyId))
    return { text: 'Holiday', tone: treeTones.off };
  const weekday = dayjs(today).day();
  const isOff =
    employee && ((weekday === 0 && !employee.WorkSundays) || (weekday === 6 && !employee.WorkSaturdays));
  return isOff ? { text: 'Weekly Off', tone: treeTones.off } : { text: 'Absent', tone: treeTones.none };
}

/** Those of a person's counts that are above zero. */
export function monthCounts(month: TeamMonth | undefined, id: string | null) {
  const requests = (status: string) =>
    (month?.LeaveRequests ?? [])
      .filter(({ EmployeeId, Status }) => EmployeeId === id && Status === status)
      .reduce((sum, { Count }) => sum + (Count ?? 0), 0);
  return [
    { text: 'Present', count: lastOf(month?.Attendances, id)?.Count ?? 0, tone: tones.present },
    { text: 'Leave', count: requests('Approved'), tone: tones.leave },
    { text: 'Pending', count: requests('Pending'), tone: tones.absent },
  ].filter(({ count }) => count > 0);
}

/** The employees of one level, the largest teams first. */
export function levelOf(rows: readonly Reportee[], parentId: string): Reportee[] {
  const level = rows.filter(({ UserId, User }) => UserId !== parentId && !isIdNull(User?.EmployeeId));
  level.sort(
    (one, other) =>
      (other.DescendantCount ?? 0) - (one.DescendantCount ?? 0) ||
      (one.UserName ?? '').localeCompare(other.UserName ?? ''),
  );
  return level;
}

export const nameOf = ({ Employee, FullName }: Member) => Employee?.FullName || FullName || '';
