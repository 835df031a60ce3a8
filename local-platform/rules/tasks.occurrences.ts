import {
  addDays,
  dayOf,
  daysFrom,
  endOf,
  lastOfMonth,
  momentOf,
  timeOfDay,
  weekdayOf,
} from '../engine/clock';
import type { Draft, Rec } from '../engine/records';
import type { Db } from '../engine/store';

type Plan = Rec<'TaskSchedule'>;

/** A file of an entry, and where the store keeps it. */
type KeptFile = { path: string; FileName: string; UploadedBy: string; UploadedAt: string };

export const assigneesOf = (plan: Plan) => (plan.$userIds ?? []) as string[];
export const filesOf = (entry: Rec<'Task'>) => (entry.$files ?? []) as KeptFile[];
export const isCampaign = (plan: Plan) => Boolean(plan.TaskSubType);

/** The four columns of a plan that say when, from its days and hours (18.5 is half past six). */
export const spanOf = (first: string, last: string, from: number, until: number) => ({
  StartDate: momentOf(first),
  EndDate: endOf(last),
  StartTime: momentOf(first, from),
  EndTime: momentOf(first, until),
});

/** The days on which a plan falls. */
export function daysOf(plan: Plan): string[] {
  const [first, last] = [dayOf(plan.StartDate), dayOf(plan.EndDate)];
  if (!first || !last || isCampaign(plan)) return [];
  const days = daysFrom(first, last);
  if (plan.Type === 'Weekly') return days.filter((day) => weekdayOf(day) + 1 === plan.WeekDay);
  if (plan.Type !== 'Monthly') return days;
  const dateOf = (day: string) => Number(day.slice(8));
  return days.filter((day) => dateOf(day) === Math.min(Number(plan.MonthDay), dateOf(lastOfMonth(day))));
}

/** The hours of "18:30" or "18:30:00". */
export const hoursIn = (time: string) => Number(time.slice(0, 2)) + Number(time.slice(3, 5)) / 60;

/** An end before the start lies in the next day. */
export function timesOn(plan: Plan, day: string) {
  const from = hoursIn(timeOfDay(plan.StartTime ?? 0));
  const until = hoursIn(timeOfDay(plan.EndTime ?? 0));
  return {
    StartDateTime: momentOf(day, from),
    EndDateTime: momentOf(until < from ? addDays(day, 1) : day, until),
  };
}

/** Entries go by their day, so they outlive a change of the plan's times. */
function entriesOf(db: Db, plan: Plan) {
  const entries = db.where('Task', { SchedId: plan.Id });
  return new Map(entries.map((entry) => [`${entry.UserId} ${String(entry.$day)}`, entry]));
}

/** What one day of a plan stands for: the task itself, or that of the day, week or month. */
function turnOf({ Type }: Plan, day: string) {
  if (Type === 'OneTime') return 'the task';
  if (Type === 'Weekly') return `week of ${addDays(day, -weekdayOf(day))}`;
  return Type === 'Monthly' ? day.slice(0, 7) : day;
}

/** The day that a task has now. Who opened it before its plan was changed names the day that it had. */
export function dayNow(plan: Plan, day: string) {
  const turn = turnOf(plan, day);
  return daysOf(plan).find((one) => turnOf(plan, one) === turn);
}

/** What was recorded for a task goes with it when the changed plan gives it another day. */
export function moveEntries(db: Db, plan: Plan) {
  for (const { Id, UserId, $day } of db.where('Task', { SchedId: plan.Id })) {
    const day = dayNow(plan, String($day));
    // A daily task that becomes a weekly one has several entries for one day.
    if (day && !db.find('Task', { SchedId: plan.Id, UserId, $day: day }))
      db.update('Task', Id, { $day: day });
  }
}

/** A row for each day and assignee, or for those of `userIds` alone. */
export function occurrencesOf(db: Db, plan: Plan, userIds = assigneesOf(plan)): Draft<'TaskSchedule'>[] {
  const entries = entriesOf(db, plan);
  return daysOf(plan).flatMap((day) => {
    const onThisDay = { ...plan, ...timesOn(plan, day), TaskCalendar: { CalendarDate: momentOf(day) } };
    return userIds.map((UserId) => ({
      ...onThisDay,
      UserId,
      UserTask: { UserId },
      Task: entries.get(`${UserId} ${day}`) ?? null,
    }));
  });
}

/** Stores how many occurrences a plan has, and how many of them are completed. */
export function recount(db: Db, plan: Plan): Plan {
  const rows = occurrencesOf(db, plan);
  const CompletedCount = rows.filter(({ Task }) => Task?.TaskStatus === 'Completed').length;
  return db.update('TaskSchedule', plan.Id, { TaskCount: rows.length, CompletedCount });
}

export function keepRoom(db: Db, plan: Plan) {
  const room = { Name: plan.Name, UserIds: [...new Set([plan.CreatedById ?? '', ...assigneesOf(plan)])] };
  if (db.get('ChatRoom', plan.Id)) db.update('ChatRoom', plan.Id, room);
  else db.insert('ChatRoom', { ...room, Id: plan.Id });
}

export const statusIdOf = (db: Db, Status: string) => db.find('TaskStatus', { Status })?.Id;
