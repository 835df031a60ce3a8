import { andBucket, rangeConditions } from '../../src/screens/tasks/ranges';
import { dayOf, hourMs } from '../engine/clock';
import { ask, db, idOf, sharePlatform } from '../testing';

sharePlatform();

type Plan = { Id: string; StartDate: string; EndDate: string; TaskCount: number; CompletedCount: number };
const send = (key: string, field: string, Input: object) =>
  ask<Plan>(
    key,
    `mutation ($Input: Map) { ${field}(Input: $Input) { Id StartDate EndDate TaskCount CompletedCount } }`,
    { Input },
  );
type Listed = { Count: number; TaskSchedules: { StartDateTime: string; Task: unknown }[] };
const list = (key: string, field: string, Conditions: string[]) =>
  ask<Listed>(
    key,
    `query ($Filters: Filters) { ${field}(Filters: $Filters) { Count TaskSchedules { StartDateTime Task { TaskStatus } } } }`,
    { Filters: { Conditions } },
  );

const late = (moment: string) => new Date(Date.parse(moment) + 6 * hourMs).toISOString();
const plan = (changes: object = {}) => ({
  Name: 'Reviews',
  Type: 'Monthly',
  MonthDay: '31',
  Users: [{ Id: idOf('partner') }],
  StartDate: late('2031-01-01T23:45:00+05:30'),
  EndDate: late('2031-03-31T00:00:00+05:30'),
  StartTime: '09:00:00',
  EndTime: '09:00:00',
  ...changes,
});

test.each([
  [{}, ['2031-01-31', '2031-02-28', '2031-03-31']],
  [{ Type: 'OneTime', EndDate: null }, ['2031-01-01']],
  [{ Type: 'Weekly', WeekDay: 1, EndDate: late('2031-01-13T00:00:00+05:30') }, ['2031-01-05', '2031-01-12']],
])('a plan with %j falls on %j', async (changes, days) => {
  const { Id } = await send('tl', 'InsertMyTaskSchedule', plan(changes));
  const { TaskSchedules } = await list('partner', 'MyTasks', [`Id,=,${Id}`]);
  expect(TaskSchedules.map(({ StartDateTime }) => dayOf(StartDateTime))).toEqual(days);
});

test.each([
  [{ EndDate: '2030-01-01T00:00:00Z' }, 'end date'],
  [{ Type: 'Weekly' }, 'week day'],
  [{ MonthDay: undefined }, 'day of the month'],
  [{ Type: 'Weekly', WeekDay: 1, EndDate: late('2031-01-04T00:00:00+05:30') }, 'does not fall between'],
])('a plan with %j is refused', async (changes, why) => {
  expect(await send('tl', 'InsertMyTaskSchedule', plan(changes))).toMatch(why);
});

test('saving again moves no day, entries outlive new times, and only their people write', async () => {
  expect(await send('tc', 'InsertMyTaskSchedule', plan())).toBe('ERR_PERMISSION');
  const made = await send('tl', 'InsertMyTaskSchedule', plan());
  const { Id } = made;
  const entry = {
    SchedId: Id,
    UserId: idOf('partner'),
    TaskStartTime: '2031-02-28T09:00:00+05:30',
    TaskStatus: 'Completed',
  };
  expect(await send('bl', 'UpdateMyTask', entry)).toBe('ERR_PERMISSION');
  const TaskStartTime = '2031-04-30T09:00:00+05:30';
  expect(await send('partner', 'UpdateMyTask', { ...entry, TaskStartTime })).toMatch('ERR_INVALID');
  await send('partner', 'UpdateMyTask', entry);

  const again = plan({
    Id,
    StartDate: late(made.StartDate),
    EndDate: late(made.EndDate),
    StartTime: '02:00:00',
  });
  expect(await send('sm', 'InsertMyTaskSchedule', again)).toBe('ERR_PERMISSION');
  expect(await send('tl', 'InsertMyTaskSchedule', again)).toEqual({ ...made, CompletedCount: 1 });

  const seenBy = async (key: string) => (await list(key, 'AssignedTasks', [`Id,=,${Id}`])).Count;
  expect([await seenBy('sm'), await seenBy('partner'), await seenBy('hr')]).toEqual([3, 0, 0]);
  expect(await send('partner', 'DeleteMyTaskSchedule', { Id })).toBe('ERR_PERMISSION');
  await send('tl', 'DeleteMyTaskSchedule', { Id });
  expect([db().where('Task', { SchedId: Id }), db().get('ChatRoom', Id)]).toEqual([[], undefined]);
});

test.each([
  [{ Type: 'OneTime' }, '2031-01-01', { StartDate: late('2031-01-20T10:00:00+05:30') }, '2031-01-20'],
  [{ Type: 'Weekly', WeekDay: 4 }, '2031-01-08', { WeekDay: 1 }, '2031-01-05'],
  [{ MonthDay: '31' }, '2031-02-28', { MonthDay: '15' }, '2031-02-15'],
  [{ Type: 'Daily' }, '2031-01-02', { EndDate: late('2031-05-01T10:00:00+05:30') }, '2031-01-02'],
  [{ Type: 'Daily' }, '2031-01-02', { Type: 'OneTime' }, '2031-01-01'],
])('of a plan with %j, what was done on %s is there after %j, on %s', async (kind, day, changes, newDay) => {
  const { Id } = await send('tl', 'InsertMyTaskSchedule', plan(kind));
  const entry = { SchedId: Id, UserId: idOf('partner'), TaskStartTime: `${day}T09:00:00+05:30` };
  await send('partner', 'UpdateMyTask', { ...entry, TaskStatus: 'Progress' });
  await send('tl', 'InsertMyTaskSchedule', plan({ ...kind, Id, ...changes }));
  // He still has it open as it was.
  await send('partner', 'UpdateMyTask', { ...entry, TaskStatus: 'Completed' });
  const { TaskSchedules } = await list('partner', 'MyTasks', [`Id,=,${Id}`]);
  const done = TaskSchedules.filter(({ Task }) => Task);
  expect(done).toMatchObject([{ Task: { TaskStatus: 'Completed' } }]);
  expect(done.map(({ StartDateTime }) => dayOf(StartDateTime))).toEqual([newDay]);
});

test.each([
  ['partner', 'MyTasks', 'AssignedToMe'],
  ['tl', 'AssignedTasks', 'AssignedByMe'],
])('each count of %s equals its list', async (key, field, side) => {
  const Conditions = rangeConditions('Two Months');
  const counts = await ask<Record<string, Record<string, number>>>(
    key,
    `query ($Filters: Filters) { MyTaskEntryStats(Filters: $Filters) { ${side} { Total Pending Progress Completed Overdue } } }`,
    { Filters: { Conditions } },
  );
  for (const bucket of [undefined, 'Pending', 'Progress', 'Completed', 'Overdue'] as const) {
    const { Count } = await list(key, field, [...Conditions, ...andBucket(bucket)]);
    expect(Count).toBeGreaterThan(0);
    expect(counts[side]?.[bucket ?? 'Total']).toBe(Count);
  }
});

test('evidence counts with a good position and a new photo, up to the target', async () => {
  const { Id } = db().find('TaskSchedule', {
    CreatedById: idOf('partner'),
    TaskSubType: 'TrainingCompletion',
  })!;
  const submit = (key: string, GpsAccuracyM: number, photo: string) =>
    ask(
      key,
      `mutation ($Input: SubmitMilestoneEvidenceInput!, $Photo: Upload!) {
        SubmitMilestoneEvidence(Input: $Input, Photo: $Photo) { ProgressCount AutoApproved AssignmentCompleted }
      }`,
      {
        Input: {
          TaskScheduleId: Id,
          GpsLat: 13,
          GpsLng: 80,
          GpsAccuracyM,
          GpsPermission: true,
          CapturedAt: new Date().toISOString(),
        },
        Photo: { name: 'a.jpg', type: 'image/jpeg', body: Buffer.from(photo) },
      },
    );
  expect(await submit('bl', 5, 'one')).toBe('ERR_PERMISSION');
  expect(await submit('partner', 30, 'one')).toMatchObject({ ProgressCount: 2, AutoApproved: true });
  for (const [accuracy, photo] of [
    [5, 'one'],
    [0, 'two'],
    [30.4, 'three'],
  ] as const) {
    expect(await submit('partner', accuracy, photo)).toMatchObject({ ProgressCount: 2, AutoApproved: false });
  }
  expect(await submit('partner', 5, 'four')).toMatchObject({ AssignmentCompleted: true });
  expect(await submit('partner', 5, 'five')).toMatch('has been reached');
  expect(db().get('TaskSchedule', Id)?.ActualCommission).toBe(600);
  expect(await send('partner', 'DeleteMyTaskSchedule', { Id })).toBe('ERR_PERMISSION');
  expect(await ask('tl', '{ PospPlans { Count } }')).toEqual({ Count: 0 });
});
