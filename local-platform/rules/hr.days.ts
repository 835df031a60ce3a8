import { fiscalYearOf, weekdayOf } from '../engine/clock';
import type { Rec } from '../engine/records';
import type { Db } from '../engine/store';

type Dated = { Date?: string | null };

/** Days of leave for a fiscal year. The other types have no limit. */
export const allowances: Record<string, number> = { CL: 12, PL: 15, SL: 8 };

/** A day as the `Date` columns hold it, and back. */
export const dateOf = (day: string) => `${day}T00:00:00+05:30`;
export const dayIn = (row: Dated) => row.Date?.slice(0, 10) ?? '';

export const inOrder = <Row extends Dated>(rows: readonly Row[]) =>
  rows.toSorted((one, other) => dayIn(one).localeCompare(dayIn(other)));

/** What an override is called while it waits for its decision. The app may count on no word for it. */
export const overrideWaits = 'Sent to manager';

export const isLive = ({ Status }: Rec<'LeaveRequest'>) => Status === 'Pending' || Status === 'Approved';

export const minutesBetween = (from: string, to?: string | null) =>
  to ? Math.floor((Date.parse(to) - Date.parse(from)) / 60_000) : 0;

/** What a day is for an employee. */
export function kindOfDay(db: Db, { CompanyId, WorkSaturdays, WorkSundays }: Rec<'Employee'>, day: string) {
  const holiday = db.find('Holiday', { CompanyId, Date: dateOf(day) });
  if (holiday) return { IsWorkingDay: false, Source: 'Holiday', HolidayName: holiday.Name };
  const weekday = weekdayOf(day);
  const off = (weekday === 6 && !WorkSaturdays) || (weekday === 0 && !WorkSundays);
  return { IsWorkingDay: !off, Source: off ? 'WeeklyOff' : 'Default', HolidayName: '' };
}

/** An employee's requests of one type in the fiscal year of a day. */
export const requestsOfYear = (db: Db, EmployeeId: string, type: string, day: string) =>
  db
    .where('LeaveRequest', { EmployeeId })
    .filter((request) => request.Type === type && fiscalYearOf(dayIn(request)) === fiscalYearOf(day));
