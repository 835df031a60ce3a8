import { useStayOffline } from '@/entries/useStayOffline';
import { isKnown, together, useRead } from '@/hooks/useRead';
import { useMe } from '@/utils/me';
import { isIdNull } from '@/utils/string';

import { daysOf } from '../days';
import { MY_ATTENDANCES, MY_LEAVE_BALANCES, MY_LEAVE_REQUESTS, MY_WORK_DAY_CALENDAR } from '../documents';
import { inMonth, numbersOf } from '../time';

/** One month of the signed-in employee. */
export function useMyMonth(month: string) {
  const me = useMe();
  const Filters = inMonth(month);
  const punches = useRead(MY_ATTENDANCES, { Filters });
  const calendar = useRead(MY_WORK_DAY_CALENDAR, numbersOf(month));
  const balances = useRead(MY_LEAVE_BALANCES, {});
  const leaves = useRead(MY_LEAVE_REQUESTS, { Filters });
  // Each part of the page says itself what it lacks. What was just saved, and the month, stay when the network goes.
  useStayOffline(isKnown(balances), 'view');

  const attendances = punches.answer?.Attendances ?? [];
  const requests = leaves.answer?.LeaveRequests ?? [];
  const entries = calendar.answer?.Entries ?? [];
  const days = together(punches, calendar, leaves);
  return {
    attendances,
    requests,
    entries,
    balances,
    dayAt: daysOf(attendances, requests, entries),
    /** What a day was can be said only from all three answers. */
    days,
    daysKnown: isKnown(days),
    punchesKnown: isKnown(punches),
    /** An alert or a link leads others here, too: they have nothing to mark or to apply for. */
    isEmployee: !isIdNull(me?.EmployeeId),
    reload: together(punches, calendar, balances, leaves).reload,
  };
}

export type MyMonth = ReturnType<typeof useMyMonth>;
