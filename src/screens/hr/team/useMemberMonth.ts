import { useApolloClient } from '@apollo/client/react';

import { failureOf } from '@/graphql/failure';
import type { ResultOf } from '@/graphql/tada';
import { useRead } from '@/hooks/useRead';

import { daysOf } from '../days';
import { inMonth, type Month } from '../time';
import { TEAM_ATTENDANCES } from './documents';

function monthIn(data: ResultOf<typeof TEAM_ATTENDANCES> | undefined) {
  const attendances = data?.TeamAttendances?.Attendances ?? [];
  const requests = data?.TeamAttendances?.LeaveRequests ?? [];
  return { attendances, requests, dayAt: daysOf(attendances, requests) };
}

/** One month of somebody below a manager. */
export function useMemberMonth(EmployeeId: string | null, month: Month) {
  const client = useApolloClient();
  const variables = { EmployeeId: EmployeeId ?? '', Filters: inMonth(month) };
  const reading = useRead(TEAM_ATTENDANCES, variables, { skip: !EmployeeId });
  /** The month as the server has it now, also for a sheet that closes meanwhile. Nothing when it cannot be asked. */
  const ask = () =>
    client.query({ query: TEAM_ATTENDANCES, variables, errorPolicy: 'none', context: { silent: true } }).then(
      ({ data }) => monthIn(data),
      (error: Error) => (failureOf(error) ? undefined : monthIn(undefined)),
    );
  return { reading, ask, ...monthIn(reading.data) };
}
