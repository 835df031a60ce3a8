import assert from 'node:assert/strict';
import { test } from 'node:test';

import dayjs from 'dayjs';
import type { Locator, Page } from 'playwright-core';

import { userOf } from '../local-platform/data/users';
import {
  addDays,
  addMonths,
  daysFrom,
  firstOfMonth,
  fiscalYearOf,
  lastOfMonth,
  today,
} from '../local-platform/engine/clock';
import { dateOf, kindOfDay } from '../local-platform/rules/hr.days';
import { mobileOf } from './rows';
import { button, down, openMenu, scrollUntil, text } from './steps';
import { shareWorld } from './world';

const world = await shareWorld();
const { db } = world.platform.core;
const { EmployeeId } = userOf(db, 'tc');
/** Nobody takes leave on a free day. */
const workdaysOf = (month: string) =>
  daysFrom(firstOfMonth(month), lastOfMonth(month)).filter(
    (day) => kindOfDay(db, db.get('Employee', EmployeeId)!, day).IsWorkingDay,
  );
const titleOf = (monthsBack: number) => dayjs(addMonths(today(), -monthsBack)).format('MMMM YYYY');
const writeDay = (day: string) => dayjs(day).format('DD MMM YYYY');

const press = (within: Page | Locator, name: string) =>
  within.getByRole('button', { name, exact: true }).click();
const sheet = (page: Page, name: string) => page.getByRole('dialog', { name, exact: true });
const card = (page: Page, name: string) => page.getByRole('group', { name });
const answer = (page: Page, name: string) => press(page.getByRole('alertdialog'), name);

async function open(key: string, entry: string) {
  const page = await world.openPhone({ as: mobileOf(key), size: 'small', zone: 'America/New_York' });
  await openMenu(page, 'HRMS');
  await button(page, new RegExp(`^${entry},`)).click();
  return page;
}

async function switchTo(page: Page, entry: string) {
  await button(page, /^(Go )?back$/i).click();
  await button(page, new RegExp(`^${entry},`)).click();
}

async function takeSelfie(page: Page) {
  const buffer = await page.screenshot({ clip: { x: 0, y: 0, width: 80, height: 80 } });
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), press(page, 'Open Camera')]);
  await chooser.setFiles({ name: 'me.png', mimeType: 'image/png', buffer });
}

test('a refused position shows its box; with one, a telecaller punches in and, after five minutes, out', async () => {
  const page = await open('tc', 'My Dashboard');
  await text(page, 'Today: Not Marked').waitFor();
  await page.context().grantPermissions(['geolocation']);
  await page.context().setGeolocation({ latitude: 13.04183, longitude: 80.23412 });
  await page.evaluate('navigator.geolocation.getCurrentPosition = (_, fail) => fail({ code: 1 }); undefined');
  await press(page, 'Mark Attendance');
  await text(page, 'Location permission denied').waitFor();

  await page.evaluate('delete navigator.geolocation.getCurrentPosition');
  await press(page, 'Try Again');
  await text(page, 'Location captured (13.0418, 80.2341)').waitFor();
  await takeSelfie(page);
  // The month cannot be read again after it.
  await world.control('fail', { call: 'MyAttendances', error: 'ERR_SERVER' });
  await button(page, 'Mark Check-In').dblclick();
  await text(page, 'Today: Checked In').waitFor();
  assert.ok(await button(page, /^Punch Out$/).isDisabled());

  // The last seconds of the five minutes pass while the page is open.
  const { Id } = db.find('Attendance', { EmployeeId, Date: dateOf(today()) })!;
  db.update('Attendance', Id, { CheckInTime: new Date(Date.now() - 296_000).toISOString() });
  await switchTo(page, 'Attendance');
  await press(page, 'Punch Out');
  await takeSelfie(page);
  await page.getByLabel('Notes (optional)').fill('Left for a customer');
  // The phone ends the app, and the next run must not take the punch of this morning for the one that is under way.
  await page.reload();
  await takeSelfie(page);
  await press(page, 'Confirm Punch Out');
  await text(page, /^Work hours: 0h [56]m$/).waitFor();
  assert.equal(db.get('Attendance', Id)?.Notes, 'Left for a customer');
  await page.close();
});

test('a late position leaves the next opening alone, and a punch whose answer is lost shows all the same', async () => {
  const page = await open('tl', 'Attendance');
  await page.evaluate(
    'fixes = []; navigator.geolocation.getCurrentPosition = (tell) => fixes.push(tell); undefined',
  );
  const fix = (search: number) =>
    page.evaluate(`fixes[${search}]({ coords: { latitude: ${10 + search}, longitude: 80 } })`);
  await press(page, 'Mark Attendance');
  await press(sheet(page, 'Mark Attendance'), 'Close');
  await sheet(page, 'Mark Attendance').waitFor({ state: 'detached' });
  await press(page, 'Mark Attendance');
  await page.waitForFunction('fixes.length === 2');
  await fix(1);
  await takeSelfie(page);
  await text(page, 'Selfie captured').waitFor();
  await fix(0);

  await world.control('drop', { call: 'MarkAttendance', after: true });
  await world.control('fail', { call: 'MyAttendances', ...down });
  await press(page, 'Mark Check-In');
  await answer(page, 'OK');
  await page.getByRole('dialog').first().waitFor({ state: 'detached' });
  await text(page, "Today's Attendance").waitFor();
  const row = db.find('Attendance', { EmployeeId: userOf(db, 'tl').EmployeeId, Date: dateOf(today()) });
  assert.deepEqual(row?.$inAt, { Latitude: 11, Longitude: 80 });
  await page.close();
});

test('a punch-out that comes back on the next morning is a check-in', async () => {
  const ofToday = { EmployeeId: userOf(db, 'sm').EmployeeId, Date: dateOf(today()) };
  for (const { Id } of db.where('Attendance', ofToday)) db.remove('Attendance', Id);
  const CheckInTime = new Date(Date.now() - 360_000).toISOString();
  const { Id } = db.insert('Attendance', { ...ofToday, CheckInTime });
  const page = await open('sm', 'Attendance');
  await press(page, 'Punch Out');
  await sheet(page, 'Punch Out').getByText('GPS Location', { exact: true }).waitFor();
  // The new day has no punch yet.
  db.remove('Attendance', Id);
  await page.reload();
  await sheet(page, 'Mark Attendance').getByText('GPS Location', { exact: true }).waitFor();
  await page.close();
});

test('leave is asked for, cancelled, approved and rejected, and the employee sees each outcome', async () => {
  // Both days lie in this month, since the next one cannot be opened.
  const others = workdaysOf(today()).filter((day) => day !== today());
  const [sickDay, errandDay] = [others.find((day) => day > today()) ?? others.at(-1)!, today()];
  for (const { Id } of db.where('LeaveRequest', { EmployeeId, Date: dateOf(sickDay) }))
    db.remove('LeaveRequest', Id);
  const tc = await open('tc', 'My Dashboard');
  await press(tc, 'Apply Leave');
  await tc.getByRole('radio', { name: 'WFH' }).click();
  await press(sheet(tc, 'Apply Leave'), writeDay(today()));
  // Its answer is lost, but the request is found.
  await world.control('drop', { call: 'ApplyLeave', after: true });
  await press(tc, 'Submit Request');
  await press(card(tc, `WFH, ${writeDay(today())}`), 'Cancel');
  await answer(tc, 'Yes');
  await card(tc, `WFH, ${writeDay(today())}`)
    .getByText('Cancelled')
    .waitFor();

  await switchTo(tc, 'Attendance');
  for (const [type, day] of [
    ['SL', sickDay],
    ['Permission', errandDay],
  ] as const) {
    await press(tc, 'Apply Leave');
    await tc.getByRole('radio', { name: type }).click();
    await tc.getByLabel('Date (YYYY-MM-DD)').fill('4 March');
    await press(tc, 'Submit Request');
    await text(tc, 'Please enter a valid date as YYYY-MM-DD').waitFor();
    await answer(tc, 'OK');
    await tc.getByLabel('Date (YYYY-MM-DD)').fill(day);
    await press(tc, 'Submit Request');
    await sheet(tc, 'Apply Leave').waitFor({ state: 'detached' });
  }

  db.insert('LeaveRequest', {
    EmployeeId,
    Type: 'LOP',
    Status: 'Pending',
    Date: dateOf(addDays(today(), 40)),
  });
  const tl = await open('tl', 'My Dashboard');
  await press(card(tl, 'Bala Subramanian, Permission'), 'Reject');
  await tl.getByLabel('Rejection notes (optional)').fill('Month-end calls');
  await press(sheet(tl, 'Reject Leave'), 'Reject');
  await card(tl, 'Bala Subramanian, Permission').waitFor({ state: 'detached' });
  await press(tl, '+3 more — View All');
  await press(card(tl, 'Bala Subramanian, Loss of Pay'), 'Review');
  await tl.getByLabel('Notes (optional)').fill('Meant for somebody else');
  await press(sheet(tl, 'Review Leave Request'), 'Close');
  await answer(tl, 'Discard');
  await press(card(tl, 'Bala Subramanian, Sick Leave'), 'Review');
  await press(sheet(tl, 'Review Leave Request'), 'Approve');
  await text(tl, 'Approved!').waitFor();
  const { Status, ApproverNotes } = db.find('LeaveRequest', { EmployeeId, Date: dateOf(sickDay) })!;
  assert.deepEqual([Status, ApproverNotes], ['Approved', '']);

  await switchTo(tc, 'Attendance');
  await card(tc, `Permission, ${writeDay(errandDay)}`)
    .getByText('Note: Month-end calls')
    .waitFor();
  await card(tc, `Sick Leave, ${writeDay(sickDay)}`)
    .getByText('Approved')
    .waitFor();
  // He is told without looking for it.
  await button(tc, /^Home$/).click();
  await button(tc, /^Notifications, \d+ unread/).click();
  await tc.getByText(`Permission on ${errandDay}, by Nandini Raman: Month-end calls`).waitFor();
  await Promise.all([tc.close(), tl.close()]);
});

test('a manager without an employee file finds the requests, and no refusal above them', async () => {
  const page = await world.phoneOf('bc');
  await button(page, /^Menu/).waitFor();
  // An alert leads there: the menu has no such entry for who is no employee. The app hears it once it knows its user.
  while (!(await text(page, 'My Dashboard').count())) {
    await page.evaluate(() =>
      dispatchEvent(
        new CustomEvent('push:opened', {
          detail: { data: { AndroidLink: 'quilmora://quilmora/HRMS/MyDashboard' } },
        }),
      ),
    );
    await page.waitForTimeout(500);
  }
  await button(page, /^Approve$/)
    .first()
    .click();
  await answer(page, 'Approve');
  await text(page, 'Leave approved!').waitFor();
  assert.equal(await text(page, /^You are not allowed|^Today: /).count(), 0);
  await page.close();
});

test('a team leader records leave and asks for an override, which the sales manager approves', async () => {
  // As early as leave can still be recorded: a fiscal year's books close a month after its end.
  const back = [3, 2, 1].find((months) => {
    const [then, latest] = [addMonths(today(), -months), addMonths(today(), -1)];
    return fiscalYearOf(then) === fiscalYearOf(latest);
  })!;
  const [leaveDay, workDay] = workdaysOf(addMonths(today(), -back)).slice(7) as [string, string];
  const tl = await open('tl', 'Team Attendance');
  const bala = tl.getByRole('group', { name: 'Bala Subramanian', exact: true });
  await scrollUntil(tl, bala);
  await press(bala, 'Bala Subramanian');
  for (let month = 0; month < back; month++) await press(bala, 'Previous month');
  await press(bala, writeDay(leaveDay));
  await text(tl, `Bala Subramanian · ${writeDay(leaveDay)}`).waitFor();
  await tl.getByRole('tab', { name: 'Apply Leave' }).click();
  await press(tl, 'Apply CL');
  await bala.getByText('● Leave: 1').waitFor();

  await press(bala, writeDay(workDay));
  await tl.getByLabel('Check-in Time (IST)').fill('9:30');
  await press(tl, 'Submit Request');
  await text(tl, 'Enter check-in time in HH:MM format').waitFor();
  // Each answer comes while the sheet of another day is open, and leaves that one alone.
  const call = 'CreateAttendanceOverrideRequest';
  const submitAndGoOn = async () => {
    await tl.getByLabel('Check-in Time (IST)').fill('09:30');
    await tl.getByLabel('Check-out Time (IST, optional)').fill('18:35');
    await press(tl, 'Submit Request');
    await button(tl, /^Close$/).click();
    await press(bala, writeDay(leaveDay));
  };
  await world.control('delay', { call, ms: 2500, times: 2 });
  await world.control('fail', { call, error: 'ERR_SERVER', times: 1 });
  await submitAndGoOn();
  await answer(tl, 'OK');
  await button(tl, /^Close$/).click();
  await press(bala, writeDay(workDay));
  await submitAndGoOn();
  await text(tl, 'Override request submitted for approval!').waitFor();
  await button(tl, /^Close$/).click();

  const sm = await open('sm', 'My Dashboard');
  const approve = async () => {
    await press(card(sm, `Bala Subramanian, ${writeDay(workDay)}`), 'Approve');
    await answer(sm, 'Approve');
    await card(sm, `Bala Subramanian, ${writeDay(workDay)}`).waitFor({ state: 'detached' });
  };
  // The next correction is entered before the first is approved, and leaves that one alone.
  await press(bala, writeDay(workDay));
  await tl.getByLabel('Check-out Time (IST, optional)').fill('18:45');
  await press(tl, 'Submit Request');
  await text(tl, /waiting for approval already$/).waitFor();
  await approve();
  await press(tl, 'Submit Request');
  await sheet(tl, 'Edit Attendance').waitFor({ state: 'detached' });
  await switchTo(sm, 'My Dashboard');
  await approve();
  await press(bala, writeDay(workDay));
  await text(tl, 'Current: In 09:30 AM  Out 06:45 PM').waitFor();
  assert.equal(await tl.getByLabel('Check-in Time (IST)').inputValue(), '09:30');
  await press(tl, 'Cancel');

  const tc = await open('tc', 'Attendance');
  for (let month = 1; month <= back; month++) {
    await press(tc, 'Previous month');
    await text(tc, titleOf(month)).waitFor();
    await text(tc, /^Attendance Log \(\d+\)$/).waitFor();
  }
  await text(tc, '9h 15m worked').waitFor();
  await card(tc, `Casual Leave, ${writeDay(leaveDay)}`)
    .getByText('Approved')
    .waitFor();

  await switchTo(tc, 'Salary Slips');
  await button(tc, new RegExp(`^${titleOf(1)},`)).click();
  await text(tc, /^Rupees .+ Thousand.* Only$/).waitFor();
  await Promise.all([tc.close(), tl.close(), sm.close()]);
});

test('leave that is being entered comes back with the app, and not once it was discarded', async () => {
  const reason = 'Stays with a sick child';
  const enterReason = async (page: Page) => {
    await page.getByLabel('Reason (optional)').fill(reason);
    await page.reload();
    await page.getByLabel('Reason (optional)').waitFor();
    assert.equal(await page.getByLabel('Reason (optional)').inputValue(), reason);
    await page.getByLabel('Reason (optional)').fill(`${reason} until Friday`);
    await button(page, /^Close$/).click();
    await answer(page, 'Discard');
    await page.getByRole('dialog').first().waitFor({ state: 'detached' });
    await page.reload();
    await button(page, /^Menu/).waitFor();
    await page.close();
  };
  const tl = await open('tl', 'Team Attendance');
  const bala = tl.getByRole('group', { name: 'Bala Subramanian', exact: true });
  await scrollUntil(tl, bala);
  await press(bala, 'Bala Subramanian');
  await press(bala, writeDay(firstOfMonth(today())));
  await tl.getByRole('tab', { name: 'Apply Leave' }).click();
  await enterReason(tl);

  const tc = await open('tc', 'My Dashboard');
  await press(tc, 'Apply Leave');
  await enterReason(tc);
});

test('the sales manager opens three levels, and pages and searches the employees', async () => {
  const page = await open('sm', 'Team Attendance');
  const person = (name: string) => page.getByRole('group', { name, exact: true });
  const executive = db.find('User', { ReferrerId: userOf(db, 'tl').Id, Role: 'SE' })!;
  await scrollUntil(page, person('Nandini Raman'));
  await press(person('Nandini Raman'), '11 Team');
  await scrollUntil(page, person(executive.FullName!));
  await person(executive.FullName!)
    .getByRole('button', { name: / Team$/ })
    .click();
  await scrollUntil(page, person(db.find('User', { ReferrerId: executive.Id, Role: 'TC' })!.FullName!));

  await switchTo(page, 'My Employees');
  await page.getByLabel('Total: 45').waitFor();
  const inactive = db.where('Employee', { Status: 'Inactive' }).length;
  await scrollUntil(page, page.getByLabel(`Active: ${45 - inactive}`, { exact: true }));
  await page.getByPlaceholder(/^Search by name/).fill('NANDINI');
  await page.getByLabel('Total: 1', { exact: true }).waitFor();
  await button(page, /^Nandini Raman, #/).click();
  await sheet(page, 'Nandini Raman').getByText('Joined').waitFor();
  await page.close();
});

test('a failed read is not shown as an absence', async () => {
  await world.control('fail', { call: 'MyTeamDayAttendances', error: 'ERR_SERVER' });
  const page = await open('tl', 'Team Attendance');
  await button(page, /^\d+ Team$/)
    .first()
    .waitFor();
  await text(page, 'This could not be loaded').waitFor();
  assert.equal(await text(page, 'Absent').count(), 0);
  await press(page, 'Try again');
  await page.getByLabel(/^Present: \d+$/).waitFor();
});
