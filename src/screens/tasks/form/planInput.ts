import type { TimeValue } from '@/components/forms/fields/TimePickerComponent';
import type { Submitted } from '@/components/forms/formState/useForm';
import { toDate } from '@/utils/dates';

export type PlanValues = {
  Users: { Id: string; UserName: string | null }[];
  Name: string;
  Notes: string;
  Type: string;
  WeekDay: number;
  MonthDay: string;
  StartDate: Date;
  EndDate: Date;
  StartTime: TimeValue;
  EndTime: TimeValue;
};
export type Entered = Submitted<Partial<PlanValues>>;

export function complaintOf({ Name, Users, Type, EndDate }: Entered): string | undefined {
  if (!Name?.trim()) return 'Task Name is required.';
  if (!Users?.length) return 'At least one user is required.';
  return Type === 'OneTime' || EndDate ? undefined : 'End Date is required.';
}

const SIX_HOURS = 6 * 3_600_000;

/** The server expects a plan's dates six hours late. */
function late(moment: string | undefined) {
  const date = toDate(moment);
  return date ? new Date(date.getTime() + SIX_HOURS).toISOString() : null;
}

const clockOf = (time: TimeValue | undefined) => time && `${time.hour}:${time.minute}:00`;

/** The whole plan, with the week day or month day that its frequency hides. A single day is its own end. */
export const planInput = (entered: Entered, Id = '') => ({
  Id,
  Status: 'Pending',
  Name: entered.Name,
  Type: entered.Type,
  Notes: entered.Notes ?? '',
  Users: entered.Users?.map((user) => ({ Id: user.Id, UserName: user.UserName })),
  StartDate: late(entered.StartDate),
  EndDate: late(entered.Type === 'OneTime' ? entered.StartDate : entered.EndDate),
  StartTime: clockOf(entered.StartTime),
  EndTime: clockOf(entered.EndTime),
  MonthDay: entered.MonthDay ?? undefined,
  WeekDay: entered.WeekDay ?? undefined,
});
