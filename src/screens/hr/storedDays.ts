import type { ApolloCache, ApolloClient } from '@apollo/client';

import type { Condition, Filters } from '@/graphql/filters';
import { readRows } from '@/graphql/readRows';
import { storedIn } from '@/graphql/trace';
import { i18n } from '@/translations';
import { writeDay } from '@/utils/dates';

import { punchesOf } from './days';
import { MY_ATTENDANCES, MY_LEAVE_REQUESTS, type Attendance, type LeaveRequest } from './documents';
import { MY_OVERRIDE_REQUESTS, type TEAM_LEAVE_REQUESTS } from './team/documents';
import { inMonth, monthOfDay } from './time';

// What the server holds of a day, for a save whose answer was lost.

type Day = { Date: string; EmployeeId?: string | null };

const on = ({ Date: day, EmployeeId }: Day): Filters => {
  const days: Condition[] = [`Date,>=,${day}`, 'and', `Date,<=,${day}`];
  return { Conditions: EmployeeId ? [`EmployeeId,=,${EmployeeId}`, 'and', ...days] : days };
};

export const findCheckIn = (day: string) => async (client: ApolloClient) =>
  (await readRows(client, MY_ATTENDANCES, on({ Date: day })))?.filter((row) => punchesOf(row).checkIn);

export const findCheckOut = (AttendanceId: string) => async (client: ApolloClient) => {
  const rows = await readRows(client, MY_ATTENDANCES, { Conditions: [`Id,=,${AttendanceId}`] });
  return rows?.filter((row) => punchesOf(row).checkOut);
};

/** A request for leave, in the list that shows it. Both lists answer alike. */
export const leaveTrace = (
  requests: typeof MY_LEAVE_REQUESTS | typeof TEAM_LEAVE_REQUESTS,
  { Type, ...day }: Day & { Type: string },
) => ({
  label: i18n.t('{{type}} on {{day}}', { type: i18n.t(Type), day: writeDay(day.Date) }),
  subject: [day.EmployeeId, day.Date],
  find: storedIn(requests as typeof MY_LEAVE_REQUESTS, { Filters: on(day) }, { Type }),
});

export const overrideTrace = ({ Date: day, EmployeeId, CheckInTime }: Day & { CheckInTime: string }) => ({
  label: i18n.t('Attendance on {{day}}', { day: writeDay(day) }),
  subject: [EmployeeId, day],
  find: storedIn(MY_OVERRIDE_REQUESTS, {}, { EmployeeId, Date: day, RequestedCheckInTime: CheckInTime }),
});

// What was saved stands in its month at once. The month is read again after it, but over a weak network that comes
// late or not at all, and until then the day would read as not marked or not asked for.

type Saved = { Id: string; Date: string | null };

const monthOf = ({ Date: date }: Saved) => ({ Filters: inMonth(monthOfDay(date ?? '')) });
const joined = <Row extends Saved>(rows: readonly Row[] | null, row: Row) => [
  ...(rows ?? []).filter(({ Id }) => Id !== row.Id),
  row,
];

export function showCheckIn(cache: ApolloCache, punch?: Attendance | null) {
  if (!punch?.Date) return;
  cache.updateQuery({ query: MY_ATTENDANCES, variables: monthOf(punch) }, (known) => {
    const list = known?.MyAttendances;
    const Attendances = list && joined(list.Attendances, punch);
    return Attendances && { MyAttendances: { ...list, Count: Attendances.length, Attendances } };
  });
}

export function showLeave(cache: ApolloCache, request?: LeaveRequest | null) {
  if (!request?.Date) return;
  cache.updateQuery({ query: MY_LEAVE_REQUESTS, variables: monthOf(request) }, (known) => {
    const list = known?.MyLeaveRequests;
    const LeaveRequests = list && joined(list.LeaveRequests, request);
    return LeaveRequests && { MyLeaveRequests: { ...list, Count: LeaveRequests.length, LeaveRequests } };
  });
}
