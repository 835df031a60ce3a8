import type { ApolloClient } from '@apollo/client';

import type { Condition, Filters } from '@/graphql/filters';
import { isSince, readRows } from '@/graphql/readRows';

import { isLive, punchesOf } from './days';
import { MY_ATTENDANCES, type MY_LEAVE_REQUESTS } from './documents';
import { MY_OVERRIDE_REQUESTS, type TEAM_LEAVE_REQUESTS } from './team/documents';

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
