import type { ApolloCache, ApolloClient } from '@apollo/client';

import type { Condition, Filters } from '@/graphql/filters';
import { isSince, readRows } from '@/graphql/readRows';

import { isLive, punchesOf } from './days';
import { MY_ATTENDANCES, MY_LEAVE_REQUESTS, type Attendance, type LeaveRequest } from './documents';
import { MY_OVERRIDE_REQUESTS, type TEAM_LEAVE_REQUESTS } from './team/documents';
import { inMonth, monthOfDay } from './time';

// What the server holds of a day, for a save whose answer was lost.

type Sent = { Input?: unknown };
type Day = { Date: string; EmployeeId?: string | null };

const on = ({ Date: day, EmployeeId }: Day): Filters => {
  const days: Condition[] = [`Date,>=,${day}`, 'and', `Date,<=,${day}`];
  return { Conditions: EmployeeId ? [`EmployeeId,=,${EmployeeId}`, 'and', ...days] : days };
};

export const findCheckIn =
  (client: ApolloClient) =>
  async ({ Input }: Sent) =>
    (await readRows(client, MY_ATTENDANCES, on(Input as Day)))?.filter((row) => punchesOf(row).checkIn);

export const findCheckOut =
  (client: ApolloClient) =>
  async ({ Input }: Sent) => {
    const { AttendanceId } = Input as { AttendanceId: string };
    const rows = await readRows(client, MY_ATTENDANCES, { Conditions: [`Id,=,${AttendanceId}`] });
    return rows?.filter((row) => punchesOf(row).checkOut);
  };

/** Both lists answer alike. */
export const findLeave =
  (client: ApolloClient, requests: typeof MY_LEAVE_REQUESTS | typeof TEAM_LEAVE_REQUESTS) =>
  async ({ Input }: Sent, sentAt: unknown) => {
    const asked = Input as Day & { Type: string };
    const rows = await readRows(client, requests as typeof MY_LEAVE_REQUESTS, on(asked));
    return rows?.filter((row) => row.Type === asked.Type && isLive(row) && isSince(row.CreatedAt, sentAt));
  };

export const findOverride =
  (client: ApolloClient) =>
  async ({ Input }: Sent, sentAt: unknown) =>
    (await readRows(client, MY_OVERRIDE_REQUESTS, on(Input as Day)))?.filter(
      ({ Status, RequestedAt }) => Status === 'Pending' && isSince(RequestedAt, sentAt),
    );

// What was saved stands in its month at once. The month is read again after it, but over a weak network that comes
// late or not at all, and until then the day would read as not marked or not asked for.

type Saved = { Id: string; Date: string | null };

const monthOf = ({ Date: date }: Saved) => ({ Filters: inMonth(monthOfDay(date?.slice(0, 10) ?? '')) });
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
