/** What a day means. The three calendars colour it differently on purpose. */

import type { Attendance, LeaveRequest, WorkDayCalendarEntry } from './documents';
import { fmtTime } from './time';
import { accents, tones, type Tone } from './tones';

export type Request = Pick<LeaveRequest, 'Type' | 'Status'>;

export type Day = {
  entry?: Pick<WorkDayCalendarEntry, 'IsWorkingDay' | 'HolidayName'>;
  attendance?: Pick<Attendance, 'CheckInTime' | 'CheckOutTime'>;
  leave?: Request;
};

type Dated = { Date: string | null };

/** Of two records of one day the later holds. */
export const byDay = <Row extends Dated>(rows: readonly Row[]) =>
  new Map(rows.flatMap((row) => (row.Date ? [[row.Date.slice(0, 10), row] as const] : [])));

/** A rejected or cancelled request says nothing about its day, and must not hide another one. */
export const isLive = ({ Status }: Request) => Status !== 'Rejected' && Status !== 'Cancelled';

export function daysOf<Row extends Dated & Day['attendance']>(
  attendances: readonly Row[],
  requests: readonly (Dated & Request)[],
  entries: readonly (Dated & Day['entry'])[] = [],
) {
  const [rows, leaves, kinds] = [byDay(attendances), byDay(requests.filter(isLive)), byDay(entries)];
  return (day: string) => ({ attendance: rows.get(day), leave: leaves.get(day), entry: kinds.get(day) });
}

export const isApproved = (leave: Request | undefined, type?: string) =>
  leave?.Status === 'Approved' && (!type || leave.Type === type);

const permissionTone = ({ attendance }: Day): Tone =>
  attendance ? { ...tones.present, ring: accents.amber } : tones.permission;

export function monthPageTone(day: Day, date: string, today: string): Tone {
  const { entry, attendance, leave } = day;
  if (entry?.HolidayName) return tones.holiday;
  if (!entry?.IsWorkingDay) return tones.weekend;
  if (isApproved(leave, 'Permission')) return permissionTone(day);
  if (isApproved(leave)) return tones.leave;
  if (leave?.Status === 'Pending') return tones.pending;
  if (attendance) return tones.present;
  return date < today ? tones.absent : tones.open;
}

export function dashboardTone(day: Day, date: string, today: string): Tone {
  const tone = monthPageTone(day, date, today);
  return tone === tones.leave && day.leave?.Type === 'WFH' ? tones.home : tone;
}

/** A manager is not told a member's weekends and holidays. */
export function memberTone(day: Day, date: string, today: string): Tone {
  if (isApproved(day.leave, 'Permission')) return permissionTone(day);
  if (isApproved(day.leave, 'WFH')) return tones.memberAtHome;
  if (isApproved(day.leave)) return tones.leave;
  if (day.attendance) return tones.present;
  return date <= today ? tones.absent : tones.open;
}

export const punchesOf = (attendance: Day['attendance']) => ({
  checkIn: fmtTime(attendance?.CheckInTime),
  checkOut: fmtTime(attendance?.CheckOutTime),
});

export function statusOf({ entry, attendance, leave }: Day): string {
  const { checkIn, checkOut } = punchesOf(attendance);
  const atHome = isApproved(leave, 'WFH');
  if (entry?.HolidayName) return 'Holiday';
  if (isApproved(leave) && !atHome) return 'On Leave';
  if (checkOut) return atHome ? 'Present (WFH)' : 'Present';
  if (checkIn) return 'Checked In';
  return atHome ? 'WFH' : 'Not Marked';
}

/** The working days up to today, which counts as absent until the punch. */
export function countDays(dates: readonly string[], dayAt: (date: string) => Day, today: string) {
  const counts = { present: 0, absent: 0, leaves: 0 };
  for (const date of dates) {
    const { entry, attendance, leave } = dayAt(date);
    if (!entry?.IsWorkingDay || entry.HolidayName || date > today) continue;
    const away = isApproved(leave) && leave?.Type !== 'WFH' && leave?.Type !== 'Permission';
    counts[away ? 'leaves' : attendance ? 'present' : 'absent'] += 1;
  }
  return counts;
}
