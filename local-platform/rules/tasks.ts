import { dayOf, daysBetween, hourMs, timeOf, timeOfDay } from '../engine/clock';
import type { Draft } from '../engine/records';
import { invalid, refuse, type Reason } from '../engine/refusal';
import type { Api, Arguments, Call } from '../engine/rules';
import { asInput, asList, asText, type Input } from '../engine/values';
import { sendAlert } from './chat.alerts';
import { campaigns } from './tasks.campaigns';
import { taskEntries } from './tasks.entries';
import {
  assigneesOf,
  daysOf,
  filesOf,
  hoursIn,
  isCampaign,
  keepRoom,
  moveEntries,
  occurrencesOf,
  recount,
  spanOf,
  statusIdOf,
} from './tasks.occurrences';

const frequencies = new Set(['OneTime', 'Daily', 'Weekly', 'Monthly']);
const longestPlan = 5 * 366;

const conditionsOf = (args: Arguments) => asList(asInput(args.Filters).Conditions).map(asText);

/** The app sends its dates six hours late. */
function daySent(value: unknown) {
  const time = timeOf(value);
  return time === undefined ? invalid('Please choose a date') : dayOf(time - 6 * hourMs);
}

function hoursSent(value: unknown) {
  const time = asText(value);
  return /^([01]\d|2[0-3]):[0-5]\d(:00)?$/.test(time) ? hoursIn(time) : invalid('Please choose a time');
}

function numberUpTo(value: unknown, highest: number, missing: Reason) {
  const number = Number(value);
  return Number.isInteger(number) && number >= 1 && number <= highest ? number : invalid(missing);
}

/** When a plan falls. The form also sends the fields that its frequency hides. */
function scheduleOf(input: Input): Draft<'TaskSchedule'> {
  const Type = asText(input.Type);
  if (!frequencies.has(Type)) invalid('Please choose a frequency');
  const first = daySent(input.StartDate);
  const last = Type === 'OneTime' ? first : daySent(input.EndDate);
  if (last < first) invalid('The end date lies before the start date');
  if (daysBetween(first, last) > longestPlan) invalid('A plan can last five years at most');
  return {
    Type,
    ...spanOf(first, last, hoursSent(input.StartTime), hoursSent(input.EndTime)),
    WeekDay: Type === 'Weekly' ? numberUpTo(input.WeekDay, 7, 'Please choose a week day') : null,
    MonthDay:
      Type === 'Monthly' ? String(numberUpTo(input.MonthDay, 31, 'Please choose a day of the month')) : null,
  };
}

/** The counts of the buckets as the app's conditions cut them: "Overdue" goes by the day in UTC. */
function countsOf(list: unknown) {
  const rows = asInput(list).TaskSchedules as Draft<'TaskSchedule'>[];
  const utcToday = new Date().toISOString().slice(0, 10);
  const having = (status: string) => rows.filter(({ Task }) => (Task?.TaskStatus ?? 'Pending') === status);
  const pending = having('Pending');
  return {
    Total: rows.length,
    Pending: pending.length,
    Progress: having('Progress').length,
    Completed: having('Completed').length,
    Overdue: pending.filter(({ TaskCalendar }) => (dayOf(TaskCalendar?.CalendarDate) ?? '') < utcToday)
      .length,
  };
}

/** Task plans. Their occurrences are worked out when asked for, never stored. */
export default function tasks(api: Api) {
  const { db, files, list, mutation, query, record, run } = api;
  const plansOf = ({ me }: Call) => db.where('TaskSchedule', { CreatedById: me.Id });

  record('TaskSchedule', {
    see: (plan, call) => [plan.CreatedById, ...assigneesOf(plan)].some((id) => call.isMine(id)),
    edit: () => false,
    fields: {
      CreatedUser: (plan) => db.get('User', plan.$leaderId ?? plan.CreatedById),
      Users: (plan) => assigneesOf(plan).flatMap((id) => db.get('User', id) ?? []),
      // As the app has sent them.
      StartTime: ({ StartTime }) => StartTime && `${timeOfDay(StartTime)}:00`,
      EndTime: ({ EndTime }) => EndTime && `${timeOfDay(EndTime)}:00`,
    },
  });

  list('MyTaskSchedules', 'TaskSchedule', {
    rows: (call) => plansOf(call).toSorted((a, b) => (b.CreatedAt ?? '').localeCompare(a.CreatedAt ?? '')),
  });
  list('MyTasks', 'TaskSchedule', {
    rows: ({ me }) =>
      db
        .all('TaskSchedule')
        .filter((plan) => assigneesOf(plan).includes(me.Id))
        .flatMap((plan) => occurrencesOf(db, plan, [me.Id])),
  });
  list('AssignedTasks', 'TaskSchedule', {
    rows(call, args) {
      const [only = '', ...more] = conditionsOf(args);
      const named = more.length ? undefined : db.get('TaskSchedule', /^Id,=,(.+)$/.exec(only)?.[1]);
      const plans = named && call.isMine(named.CreatedById) ? [named] : plansOf(call);
      return plans.flatMap((plan) => occurrencesOf(db, plan));
    },
  });

  query('MyTaskEntryStats', async (args, call) => {
    const rows = `(Filters: { Conditions: ${JSON.stringify(conditionsOf(args))} }) {
      TaskSchedules { TaskCalendar { CalendarDate } Task { TaskStatus } }
    }`;
    const { MyTasks, AssignedTasks } = await run(`{ MyTasks${rows} AssignedTasks${rows} }`, call);
    return { AssignedToMe: countsOf(MyTasks), AssignedByMe: countsOf(AssignedTasks) };
  });

  function ownPlan(id: unknown, { me }: Call) {
    const plan = db.get('TaskSchedule', id) ?? refuse('ERR_NO_RECORDS');
    return plan.CreatedById === me.Id && !isCampaign(plan) ? plan : refuse('ERR_PERMISSION');
  }

  mutation('InsertMyTaskSchedule', ({ Input: given }, call) => {
    const input = asInput(given);
    const old = input.Id ? ownPlan(input.Id, call) : undefined;
    const known = old ? assigneesOf(old) : [];
    const Name = asText(input.Name).trim() || invalid('Please name the task');
    const $userIds = [...new Set(asList(input.Users).map((user) => asText(asInput(user).Id)))];
    if (!$userIds.length) invalid('Please choose at least one user');
    const newcomers = $userIds.filter((id) => !known.includes(id));
    if (newcomers.some((id) => !db.get('User', id) || !call.isMine(id))) refuse('ERR_PERMISSION');

    const StatusId = statusIdOf(db, 'Pending');
    const values = { ...scheduleOf(input), Name, Notes: asText(input.Notes), StatusId, $userIds };
    const plan = old
      ? db.update('TaskSchedule', old.Id, values)
      : db.insert('TaskSchedule', { ...values, CreatedById: call.me.Id });
    // The app reaches a plan through its occurrences: one without any could never be changed or deleted.
    if (!daysOf(plan).length) invalid('The chosen day does not fall between the start date and the end date');
    moveEntries(db, plan);
    keepRoom(db, plan);
    const Message = `${Name}, from ${call.me.FullName}`;
    for (const id of newcomers) {
      if (id !== call.me.Id)
        sendAlert(api, id, { Type: 'task', TypeId: plan.Id, Title: 'New task', Message });
    }
    return recount(db, plan);
  });

  mutation('DeleteMyTaskSchedule', ({ Input: given }, call) => {
    const plan = ownPlan(asInput(given).Id, call);
    for (const entry of db.where('Task', { SchedId: plan.Id })) {
      for (const { path } of filesOf(entry)) files.remove(path);
      db.remove('Task', entry.Id);
    }
    for (const { Id } of db.where('ChatEntry', { TypeId: plan.Id })) db.remove('ChatEntry', Id);
    db.remove('ChatRoom', plan.Id);
    db.remove('TaskSchedule', plan.Id);
    return plan;
  });

  taskEntries(api);
  campaigns(api);
}
