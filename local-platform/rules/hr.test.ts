import { userOf } from '../data/users';
import { addDays, addMonths, daysFrom, fiscalYearOf, today } from '../engine/clock';
import { platform, sharePlatform } from '../testing';
import { dateOf, kindOfDay } from './hr.days';

sharePlatform();

const user = (key: string) => userOf(platform.core.db, key);

async function run(key: string, query: string, variables = {}) {
  const { data, errors } = await platform.core.graph.run(
    { query, variables },
    platform.core.callFor(user(key)),
  );
  const [answer] = Object.values(data ?? {}) as { Id: string; Count: number }[];
  return { ...answer, error: errors?.[0]?.message };
}
const send = (key: string, name: string, Input: object) =>
  run(key, `mutation ($Input: Map) { ${name}(Input: $Input) { Id } }`, { Input });
const decide = (key: string, name: string, Id?: string) =>
  run(key, `mutation ($Id: Id!) { ${name}(Id: $Id) { Id } }`, { Id });
/** One of the telecaller's working days from a day on; 0 is the first. */
function workdayFrom(first: string, count: number) {
  const { db } = platform.core;
  const employee = db.get('Employee', user('tc').EmployeeId)!;
  const isWorkday = (day: string) => kindOfDay(db, employee, day).IsWorkingDay;
  return daysFrom(first, addDays(first, 30)).filter(isWorkday)[count]!;
}
const later = (days: number) => workdayFrom(addDays(today(), 30), days);

test.each([
  ['sm', 45],
  ['tl', 11],
  ['tc', 0],
])('%s has %i employees', async (key, count) => {
  const Filters = { Conditions: ['EmployeeId,!='] };
  expect(
    await run(key, 'query ($Filters: Filters) { MyUsers(Filters: $Filters) { Count } }', { Filters }),
  ).toEqual({ Count: count });
});

test.each([
  ['tc', { Type: 'CL', Date: '2031-02-30' }, /valid date/],
  ['tc', { Type: 'CL', Date: '1999-03-04' }, /too far back/],
  ['tc', { Type: 'CL', Date: `${fiscalYearOf(today()) + 1}-08-15` }, /free anyway/],
  ['tc', { Type: 'Permission', FromTime: '09:00', ToTime: '25:99' }, /valid time/],
  ['tc', { Type: 'Permission', FromTime: '11:00', ToTime: '09:00' }, /end after/],
  ['tl', { Type: 'WFH' }, /not allowed/],
  ['partner', { Type: 'CL' }, /ERR_PERMISSION/],
])('refuses leave of %s with %j', async (key, input, reason) => {
  expect((await send(key, 'ApplyLeave', { Date: later(0), ...input })).error).toMatch(reason);
});

test('waiting requests use up the balance; loss of pay has no limit', async () => {
  const ask = (Type: string, day: number) =>
    send('tc', 'ApplyLeave', { Type, Date: workdayFrom(`${fiscalYearOf(today()) + 2}-05-01`, day) });
  for (let day = 0; day < 8; day++) expect((await ask('SL', day)).error).toBeUndefined();
  expect((await ask('SL', 8)).error).toMatch(/No days of this leave/);
  expect((await ask('LOP', 0)).error).toMatch(/already/);
  expect((await ask('LOP', 8)).error).toBeUndefined();
});

test('only the employee cancels, only somebody above decides, and only once', async () => {
  const { Id } = await send('tc', 'ApplyLeave', { Type: 'LOP', Date: later(1) });
  expect((await decide('tl', 'CancelLeaveRequest', Id)).error).toBe('ERR_PERMISSION');
  for (const key of ['tc', 'hr'])
    expect((await decide(key, 'ApproveLeaveRequest', Id)).error).toBe('ERR_PERMISSION');
  expect((await decide('sm', 'ApproveLeaveRequest', Id)).error).toBeUndefined();
  expect((await decide('tc', 'CancelLeaveRequest', Id)).error).toMatch(/decided already/);
  expect(
    platform.core.db.where('InboxAlert', { UserId: user('tc').Id, Title: 'Leave approved' }),
  ).toMatchObject([{ Message: expect.stringMatching(/^\w+ on [\d-]+, by Vikram /) as string }]);
});

test('nobody reads or records the days of somebody who is not below', async () => {
  const { EmployeeId } = user('tl');
  for (const key of ['tc', 'tl']) {
    expect((await send(key, 'ApplyLeaveForEmployee', { EmployeeId, Type: 'CL', Date: later(2) })).error).toBe(
      'ERR_PERMISSION',
    );
    expect((await run(key, `{ TeamAttendances(EmployeeId: "${EmployeeId}") { Count } }`)).error).toBe(
      'ERR_PERMISSION',
    );
  }
  expect((await run('sm', '{ MySalarySlips { Count } }')).Count).toBe(12);
});

test('an override changes the day only when the manager of its requester approves', async () => {
  const day = addMonths(today(), -4);
  const { EmployeeId } = user('tc');
  const row = () => platform.core.db.find('Attendance', { EmployeeId, Date: dateOf(day) });
  const ask = (out?: string, from = '09:30') =>
    send('tl', 'CreateAttendanceOverrideRequest', {
      EmployeeId,
      Date: day,
      CheckInTime: `${day}T${from}`,
      ...(out && { CheckOutTime: `${day}T${out}` }),
    });
  expect((await ask('25:99')).error).toMatch(/valid time/);
  expect((await ask('08:00')).error).toMatch(/after the check-in/);
  const { Id } = await ask('18:00');
  const alerts = platform.core.db.where('InboxAlert', { UserId: user('sm').Id });
  expect(alerts.map(({ TypeId }) => TypeId)).toEqual(['/HRMS/MyDashboard']);
  expect((await decide('tl', 'ApproveAttendanceOverrideRequest', Id)).error).toBe('ERR_PERMISSION');
  expect(row()).toBeUndefined();
  await decide('sm', 'ApproveAttendanceOverrideRequest', Id);
  expect(row()).toMatchObject({ CheckInTime: `${day}T04:00:00.000Z`, WorkHoursMinutes: 510 });
  // One that names no check-out takes away a wrong one, but not a punch that has come since.
  await decide('sm', 'ApproveAttendanceOverrideRequest', (await ask(undefined, '09:00')).Id);
  expect(row()).toMatchObject({ CheckOutTime: null, WorkHoursMinutes: 0 });
  const last = await ask(undefined, '09:30');
  const CheckOutTime = new Date(Date.now() + 1000).toISOString();
  platform.core.db.update('Attendance', row()!.Id, { CheckOutTime });
  await decide('sm', 'ApproveAttendanceOverrideRequest', last.Id);
  expect(row()).toMatchObject({ CheckInTime: `${day}T04:00:00.000Z`, CheckOutTime });
});

test('a punch needs today, a position and a selfie; punching out one’s own row and five minutes', async () => {
  const place = { Latitude: 13, Longitude: 80 };
  const punch = async (Input: object) => (await send('tc', 'MarkAttendance', Input)).error;
  expect(await punch({ Date: addDays(today(), -1), ...place })).toMatch(/today only/);
  expect(await punch({ Date: today() })).toMatch(/location/);
  expect(await punch({ Date: today(), ...place })).toMatch(/selfie/);

  const row = {
    EmployeeId: user('tc').EmployeeId,
    Date: dateOf(today()),
    CheckInTime: new Date().toISOString(),
  };
  const AttendanceId = platform.core.db.insert('Attendance', row).Id;
  expect(await punch({ Date: today(), ...place })).toMatch(/already/);
  expect((await send('tl', 'PunchOut', { AttendanceId, ...place })).error).toBe('ERR_PERMISSION');
  expect((await send('tc', 'PunchOut', { AttendanceId, ...place })).error).toMatch(/5 minutes/);
});

test('the month counts of a team are those of its records', async () => {
  const month = addMonths(today(), -2).slice(0, 7);
  const { db, graph } = platform.core;
  const query = `{ MyTeamMonthAttendances(Month: ${Number(month.slice(5))}, Year: ${month.slice(0, 4)}) {
    LeaveRequests { EmployeeId Count } } }`;
  const { data } = await graph.run({ query }, platform.core.callFor(user('tl')));
  const { LeaveRequests } = data!.MyTeamMonthAttendances as {
    LeaveRequests: { EmployeeId: string; Count: number }[];
  };
  const { EmployeeId } = user('tc');
  const counted = LeaveRequests.filter((row) => row.EmployeeId === EmployeeId).reduce(
    (sum, row) => sum + row.Count,
    0,
  );
  expect(counted).toBe(
    db.where('LeaveRequest', { EmployeeId }).filter((row) => row.Date?.startsWith(month)).length,
  );
});
