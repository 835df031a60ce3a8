import { dueOf } from './campaign/activities';
import { fixOf } from './campaign/evidence';
import type { Schedule } from './documents';
import { complaintOf, planInput } from './form/planInput';
import { daysRemaining, paceOf, projectionOf } from './goal/standing';
import { stateOf } from './hub/planStates';
import { entryItems, fileItems, userItems, withEntries } from './plan/planRows';
import { andBucket, getFromToDate } from './ranges';
import { notesOf, statusOf, toneFor } from './status';
import { daySpan, namesOf, timeOfDay, timeSpan } from './wording';

const now = Date.parse('2026-03-15T10:00:00Z');
const inHours = (hours: number) => new Date(now + hours * 3_600_000).toISOString();

test.each([
  ['Today', '2026-12-31', '2026-12-31', '2027-01-01'],
  ['This Week', '2026-03-15', '2026-03-15', '2026-03-21'],
  ['This Week', '2026-03-21', '2026-03-15', '2026-03-21'],
  ['ThisMonth', '2026-12-31', '2026-12-01', '2027-01-01'],
  ['LastMonth', '2028-03-15', '2028-02-14', '2028-03-16'],
  ['Two Months', '2026-01-10', '2025-12-01', '2026-01-31'],
  ['Yesterday', '2026-01-01', '2025-12-31', '2026-01-01'],
  ['constructor', '2026-12-31', '2026-12-31', '2027-01-01'],
] as const)('%s on %s runs from %s to %s', (range, today, FromDate, ToDate) => {
  expect(getFromToDate(range, new Date(`${today}T00:30`))).toEqual({ FromDate, ToDate });
});

test('the overdue bucket goes by the day in UTC', () => {
  expect(andBucket('Overdue', new Date('2026-03-15T01:00:00+05:30'))[1]).toMatch(/,<,2026-03-14$/);
});

test.each([
  ['Progress', inHours(-1), 'Progress'],
  ['completed', inHours(-1), 'completed'],
  ['', inHours(-1), 'Overdue'],
  ['', inHours(1), 'Pending'],
  ['On Hold', 'no date', 'On Hold'],
])('an entry "%s" that ends at %s reads %s', (TaskStatus, EndDateTime, status) => {
  expect(statusOf({ Task: { TaskStatus }, EndDateTime }, now)).toBe(status);
});

test('a status of the server’s own keeps its name and one of the spare tones', () => {
  expect(toneFor('abc')).toMatchObject({ label: 'abc', dot: '#84cc16' });
  expect(toneFor('constructor').label).toBe('constructor');
});

test.each([
  [3, 3, -48, -24, 'Done'],
  [0, 0, -48, -24, 'Overdue'],
  [3, 0, 24, 48, 'Upcoming'],
  [3, 2, -24, 24, 'Active'],
])('a plan of %i with %i done, from hour %i to %i, is %s', (TaskCount, CompletedCount, from, to, state) => {
  expect(stateOf({ TaskCount, CompletedCount, StartDate: inHours(from), EndDate: inHours(to) }, now)).toBe(
    state,
  );
});

test('rows shorten their names and days', () => {
  expect(
    namesOf(
      ['A', '', 'B', 'C', 'D'].map((UserName) => ({ UserName })),
      2,
    ),
  ).toBe('A, B +2');
  expect(daySpan('2026-01-05T01:00', '2026-01-05T23:00')).toBe('Jan 5, 2026');
  expect(daySpan('2026-01-05T22:00', '2026-01-06T02:00', 'MMM D')).toBe('Jan 5, 2026 → Jan 6');
});

test.each([
  '09:05:00',
  '0000-01-01T09:05:00Z',
  '2026-01-05T09:05',
  '2026-01-05T03:35:00Z',
  '0001-01-01T00:00:00Z',
])('a plan that begins at %s', (stored) => {
  expect(timeSpan(timeOfDay(stored), null)).toBe(stored.startsWith('0001') ? '' : '9:05 AM');
});

test('the leader’s notes stand until the assignee has written his own, or has emptied them', () => {
  const Notes = 'Meet the secretary';
  const entry = { Id: 'e', TaskNotes: '' };
  expect([null, entry].map((Task) => notesOf({ Task, Notes }))).toEqual([Notes, '']);
});

test('a plan is sent six hours late, with what its frequency hides', () => {
  const user = { Id: 'u', UserName: 'asha', Mobile: '9' };
  const entered = {
    Name: 'Calls',
    Type: 'Monthly',
    WeekDay: 4,
    MonthDay: '15',
    Users: [user],
    StartDate: '2026-01-10T23:45:00+05:30',
    EndDate: '2026-03-10T23:45:00+05:30',
    StartTime: { hour: '07', minute: '05' },
  };
  const input = planInput(entered);
  const [StartDate, EndDate] = ['2026-01-11T00:15:00.000Z', '2026-03-11T00:15:00.000Z'];
  expect(input).toMatchObject({ Id: '', WeekDay: 4, StartDate, EndDate, StartTime: '07:05:00' });
  expect(input.Users).toEqual([{ Id: 'u', UserName: 'asha' }]);
  // What was the end of many days is none of a single one.
  expect(planInput({ ...entered, Type: 'OneTime' })).toMatchObject({ StartDate, EndDate: StartDate });
});

test.each([
  [{ Name: ' ' }, 'Task Name is required.'],
  [{ Users: [] }, 'At least one user is required.'],
  [{ Type: 'Daily' }, 'End Date is required.'],
  [{ Type: 'Daily', EndDate: '2026-03-10' }, undefined],
  [{}, undefined],
])('a one-time plan with %j lacks: %s', (changes, complaint) => {
  const entered = { Name: 'Calls', Type: 'OneTime', Users: [{ Id: 'u', UserName: 'asha' }] };
  expect(complaintOf({ ...entered, ...changes })).toBe(complaint);
});

test('a plan’s rows are grouped by day, counted by user, and their files listed newest first', () => {
  const Users = [{ Id: 'a' }, { Id: 'b' }];
  const rowOn = (StartDateTime: string | null) =>
    ({ Users, UserId: 'a', User: { Id: 'a' }, StartDateTime, Task: null }) as Schedule;
  const file = (FileName: string, UploadedAt: string | null) => ({
    FileName,
    UploadedAt,
    Url: '',
    FileType: '',
    UploadedBy: '',
  });
  const Attachments = [file('undated', null), file('old', inHours(-5)), file('new', inHours(-1))];
  const entry = {
    Id: 'e',
    UserId: 'a',
    TaskStartTime: '2026-01-05T09:00',
    TaskStatus: 'Completed',
    TaskNotes: '',
    Attachments,
  };
  const rows = withEntries([rowOn('2026-01-05T09:00'), rowOn('2026-01-06T09:00'), rowOn(null)], [entry]);

  expect(entryItems(rows).flatMap((item) => (item.kind === 'day' ? [item.day] : []))).toEqual([
    '',
    '2026-01-06',
    '2026-01-05',
  ]);
  expect(userItems(rows)).toMatchObject([{ tally: { total: 3, Completed: 1 } }, { tally: { total: 0 } }]);
  expect(fileItems(rows)).toMatchObject(
    ['new', 'old', 'undated'].map((FileName) => ({ file: { FileName } })),
  );
});

test.each([
  [2, 'Due tomorrow amber', '1 day remaining red'],
  [72, '3 days left amber', '3 days remaining red'],
  [73, '4 days left green', '4 days remaining red'],
  [30 * 24, '30 days left green', '30 days remaining amber'],
  [31 * 24, '31 days left green', '31 days remaining green'],
  [-2, 'Due today amber', 'Due today red'],
  [-25, 'Overdue by 1 day red', 'Overdue by 1 day red'],
  [-49, 'Overdue by 2 days red', 'Overdue by 2 days red'],
])('%i hours ahead is "%s" on a card and "%s" in the goal', (hours, ...words) => {
  const dues = [dueOf(inHours(hours), now), daysRemaining(inHours(hours), now)];
  expect(dues.map(({ label, palette }) => `${label} ${palette}`)).toEqual(words);
});

test('a position is trusted above 0 and up to 30 metres', () => {
  const confidences = [0, 30, 30.4].map(
    (accuracy) => fixOf({ latitude: 1, longitude: 2, accuracy }).confidence,
  );
  expect(confidences).toEqual(['low', 'high', 'low']);
});

test.each([
  [120_000, 100_000, 'Projection: ₹1,20,000 by deadline · +₹20,000 above target'],
  [90_000, 100_000, 'Projection: ₹90,000 by deadline'],
  [70_000, 100_000, 'Projection: ₹70,000 by deadline · short ₹30,000'],
  [69_999, 100_000, 'Projection: ₹69,999 by deadline · talk to your Leader'],
  [0, 0, 'Projection: ₹0 by deadline'],
])('a projection of %i against %i', (projected, amount, line) => {
  expect(projectionOf({ projected, amount, status: paceOf(projected, amount) })).toBe(line);
});
