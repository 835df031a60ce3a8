import { useMemo, useState } from 'react';

import { findGone } from '@/graphql/readRows';
import { stepOf } from '@/graphql/trace';
import { together, useRead } from '@/hooks/useRead';

import { useSend } from '../useSend';
import {
  APPROVE_ATTENDANCE_OVERRIDE_REQUEST,
  APPROVE_LEAVE_REQUEST,
  PENDING_OVERRIDE_APPROVALS,
  REJECT_ATTENDANCE_OVERRIDE_REQUEST,
  REJECT_LEAVE_REQUEST,
  TEAM_LEAVE_REQUESTS,
} from './documents';

export type Kind = 'Leave' | 'Override';
type Decision = { Id: string; Notes?: string };
export type Rejection = { kind: Kind; Id: string; about: string };

/** The team's leave requests that wait, and the two answers to them. */
export function usePendingLeave() {
  const reading = useRead(TEAM_LEAVE_REQUESTS, { Filters: { Conditions: ['Status,=,Pending'] } });
  const [approve, approving] = useSend(APPROVE_LEAVE_REQUEST);
  const [reject, rejecting] = useSend(REJECT_LEAVE_REQUEST);
  const { answer } = reading;
  // A decided request changes in the cache before its list has been read again.
  const rows = useMemo(
    () => answer?.LeaveRequests?.filter(({ Status }) => Status === 'Pending') ?? [],
    [answer],
  );
  const traceOf = ({ Id }: Decision, Status: string) =>
    stepOf(TEAM_LEAVE_REQUESTS, { Conditions: [`Id,=,${Id}`] }, { Status });
  return {
    reading,
    rows,
    approve: (decision: Decision) => approve(decision, traceOf(decision, 'Approved')),
    reject: (decision: Decision) => reject(decision, traceOf(decision, 'Rejected')),
    busy: approving || rejecting,
  };
}

function usePendingOverrides() {
  const reading = useRead(PENDING_OVERRIDE_APPROVALS, {});
  const [approve, approving] = useSend(APPROVE_ATTENDANCE_OVERRIDE_REQUEST);
  const [reject, rejecting] = useSend(REJECT_ATTENDANCE_OVERRIDE_REQUEST);
  // Whatever the list holds waits, under any status, but for what was decided here since it was read.
  const [decided, setDecided] = useState<string[]>([]);
  const rows = reading.answer?.AttendanceOverrideRequests?.filter(({ Id }) => !decided.includes(Id)) ?? [];
  const decide = (send: typeof approve) => async (decision: Decision) => {
    const { Id } = decision;
    const isDone = await send(decision, { find: findGone(PENDING_OVERRIDE_APPROVALS, {}, Id) });
    if (isDone) setDecided((others) => [...others, Id]);
    return isDone;
  };
  return {
    reading,
    rows,
    approve: decide(approve),
    reject: decide(reject),
    busy: approving || rejecting,
  };
}

/** All that waits for a manager's decision on the dashboard. */
export function useApprovals(onDecided: (message: string) => void) {
  const lists = { Leave: usePendingLeave(), Override: usePendingOverrides() };
  const [rejection, setRejection] = useState<Rejection>();

  return {
    lists,
    reading: together(lists.Leave.reading, lists.Override.reading),
    /** Goes when its request has been decided after all, here without an answer or by somebody else. */
    rejection: lists[rejection?.kind ?? 'Leave'].rows.some(({ Id }) => Id === rejection?.Id)
      ? rejection
      : undefined,
    setRejection,
    approve: async (kind: Kind, Id: string) => {
      if (await lists[kind].approve({ Id })) onDecided(`${kind} approved!`);
    },
    reject: async ({ kind, Id }: Rejection, Notes: string) => {
      if (!(await lists[kind].reject({ Id, Notes }))) return;
      setRejection((now) => (now?.Id === Id ? undefined : now));
      onDecided(`${kind} rejected.`);
    },
  };
}

export type ApprovalsProps = { approvals: ReturnType<typeof useApprovals> };
