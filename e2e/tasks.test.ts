import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { test } from 'node:test';

import dayjs from 'dayjs';
import type { Page } from 'playwright-core';

import { largestPlan } from '../local-platform/data/tasks';
import { addDays, today } from '../local-platform/engine/clock';
import { button, down, openTool, letServerFinish, scrollUntil, text } from './steps';
import { shareWorld } from './world';

const world = await shareWorld();
const { phoneOf } = world;
const tab = (page: Page, name: string | RegExp) => page.getByRole('tab', { name });
const back = (page: Page) =>
  button(page, /^(go.)?back$/i)
    .last()
    .click();

async function choose(page: Page, opener: RegExp, file: { name: string; mimeType: string; buffer: Buffer }) {
  const chooser = page.waitForEvent('filechooser');
  await button(page, opener).click();
  await (await chooser).setFiles(file);
}

test('a weekly plan is made, edited, worked, followed and deleted', async () => {
  const { db } = world.platform.core;
  const stored = () => db.find('TaskSchedule', { Name: 'Society visits' });
  const [leader, partner] = [await phoneOf('tl'), await phoneOf('partner')];

  await openTool(leader, /^Tasks/);
  await button(leader, /^New Plan$/).click();
  await button(leader, 'Submit').click();
  await text(leader, 'Task Name is required.').waitFor();
  await leader.getByRole('textbox', { name: 'Task Name' }).fill('Society visits');
  await button(leader, /^Users/).click();
  for (const name of ['Asha Natarajan', 'Bala Subramanian']) {
    await leader.getByPlaceholder(/^Search/).fill(name);
    // Until the others have gone, a tap can meet his neighbour.
    await leader.getByRole('checkbox').nth(1).waitFor({ state: 'hidden' });
    await leader.getByRole('checkbox', { name }).click();
  }
  await back(leader);
  for (const [field, option] of [
    [/^Frequency/, 'Weekly'],
    [/^Week Day/, 'Wednesday'],
  ] as const) {
    await button(leader, field).click();
    await leader.getByRole('dialog').getByText(option).click();
  }
  await button(leader, /^End Date/).click();
  const last = button(leader, new RegExp(`^${dayjs(addDays(today(), 13)).format('D MMMM YYYY')}`));
  await leader.getByTestId('dateTimePicker').waitFor();
  if (addDays(today(), 13).slice(0, 7) !== today().slice(0, 7)) await button(leader, /next month/i).click();
  await last.click();
  await button(leader, 'Submit').click();

  await button(leader, /^Society visits,/).click();
  await text(leader, '0 of 4 completed').waitFor();
  const { StartDate, EndDate, WeekDay } = stored()!;
  await button(leader, /^Edit$/).click();
  await leader.getByRole('textbox', { name: 'Notes' }).fill('Meet the secretary');
  await button(leader, 'Submit').click();
  await tab(leader, 'Entries, 4').waitFor();
  assert.deepEqual(
    [stored()?.StartDate, stored()?.EndDate, stored()?.WeekDay, stored()?.Notes],
    [StartDate, EndDate, WeekDay, 'Meet the secretary'],
  );

  await button(partner, /^Notifications/).click();
  await button(partner, /^New task, Society visits/).click();
  const entry = button(partner, /^Society visits,/).first();
  await entry.click();
  await choose(partner, /^Upload$/, {
    name: 'visit.txt',
    mimeType: 'text/plain',
    buffer: Buffer.from('Met them'),
  });
  await text(partner, 'Attachments (1)').waitFor();
  // The leader's notes, which he takes out of his own entry.
  await partner.getByRole('textbox', { name: 'Notes' }).fill('');
  // The answer comes when the entry is open for the second time, and leaves it so.
  await world.control('delay', { call: 'UpdateMyTask', ms: 2500, times: 1 });
  await button(partner, 'Save Changes').click();
  await button(partner, 'Cancel').click();
  await entry.click();
  await text(partner, 'Task updated successfully').waitFor();
  await text(partner, 'Attachments (1)').waitFor();
  await partner.getByRole('radio', { name: 'Completed' }).click();
  await button(partner, /^Chat$/).click();
  await partner.getByRole('textbox', { name: /message/i }).fill('The first visit is done');
  await button(partner, /^Send$/).click();
  await partner.getByText('The first visit is done').waitFor();
  await back(partner);
  await button(partner, 'Save Changes').click();
  await button(partner, /^Society visits,.*Completed$/).waitFor();
  assert.deepEqual(
    db.where('Task', { SchedId: stored()!.Id }).map(({ TaskNotes }) => TaskNotes),
    [''],
  );
  await back(partner);
  await button(partner, /^New task, Society visits/).waitFor();

  await button(leader, /^Chat$/).click();
  await leader.getByText('The first visit is done').first().waitFor();
  await back(leader);
  await tab(leader, 'Entries, 4').waitFor();
  await back(leader);
  await button(leader, /^Society visits,/).click();
  await text(leader, '1 of 4 completed').waitFor();
  await tab(leader, 'Users, 2').click();
  await text(leader, '1/2 done').waitFor();
  await tab(leader, 'Files, 1').click();
  await button(leader, 'Remove visit.txt').click();
  await button(leader, /^Remove$/).click();
  await text(leader, 'No files uploaded yet').waitFor();

  await button(leader, /^Edit$/).click();
  await button(leader, /^Delete$/).click();
  await button(leader, 'YES').click();
  await tab(leader, 'Task Plans').waitFor();
  assert.equal(stored(), undefined);
  assert.equal(await button(leader, /^Society visits,/).count(), 0);
});

test('counts follow a save, and a plan that cannot be read offers no form', async () => {
  const page = await phoneOf('tl');
  await openTool(page, /^Tasks/);
  await world.control('fail', { call: 'AssignedTasks', error: 'ERR_SERVER', times: 1 });
  await button(page, /^Team Tasks, [1-9]/).click();
  await button(page, 'Try again').click();
  const all = tab(page, /^All, [1-9]/);
  const before = await all.getAttribute('aria-label');

  await world.control('fail', { call: 'MyTaskSchedules', error: 'ERR_SERVER', times: 1 });
  await button(page, /, (Pending|Overdue|Completed|In Progress)$/)
    .first()
    .click();
  await button(page, 'Try again').waitFor();
  assert.equal(await button(page, 'Submit').count(), 0);
  await button(page, 'Try again').click();
  await button(page, /^Delete$/).click();
  // The answer is lost, but the plan is gone.
  await world.control('drop', { call: 'DeleteMyTaskSchedule', after: true });
  await button(page, 'YES').click();
  await tab(page, /^Tasks$/).waitFor();
  await page.getByRole('tab', { name: before!, exact: true }).waitFor({ state: 'detached' });

  // Another range's figures would be wrong ones. The screen may still be reading its own again.
  await world.control('delay', { call: 'MyTaskEntryStats', times: 2, ms: 4000 });
  await page.getByRole('radio', { name: 'Today' }).click();
  await tab(page, 'All, –').waitFor();
  await all.waitFor();
});

test('a campaign assignment among the plans leads to its card', async () => {
  const page = await phoneOf('partner');
  await openTool(page, /^Tasks/);
  await button(page, /^Task Plans, [1-9]/).click();
  const row = button(page, /^Pamphlets in Anna Nagar,/);
  await scrollUntil(page, row);
  await row.click();
  await text(page, 'Active Assignments').waitFor();
});

test('a plan whose answer is lost is in the list when its form is left', async () => {
  const page = await phoneOf('tl');
  await openTool(page, /^Tasks/);
  await button(page, /^New Plan$/).click();
  await page.getByRole('textbox', { name: 'Task Name' }).fill('Call the builders');
  await button(page, /^Users/).click();
  await page.getByRole('checkbox').first().click();
  await back(page);
  await world.control('drop', { call: 'InsertMyTaskSchedule', after: true });
  await world.control('fail', { call: 'MyTaskSchedules', ...down });
  await button(page, 'Submit').click();
  await page.getByText(/may or may not/).waitFor();
  await back(page);
  await button(page, /^Call the builders,/).waitFor();

  // The same plan for somebody else is another one, which never reached the server at first.
  await button(page, /^New Plan$/).click();
  await page.getByRole('textbox', { name: 'Task Name' }).fill('Call the builders');
  await button(page, /^Users/).click();
  await page.getByRole('checkbox').nth(1).click();
  await back(page);
  await world.control('drop', { call: 'InsertMyTaskSchedule' });
  await button(page, 'Submit').click();
  // Nobody has told him yet that the first one was saved.
  await button(page, 'Save this too').click();
  await page.getByText(/^No answer came\. Checking/).waitFor();
  await letServerFinish(page);
  await page.getByText(/this was not saved/).waitFor();
  await button(page, 'Submit').click();
  await text(page, 'Task Assigned successfully').waitFor();
  const plans = world.platform.core.db.where('TaskSchedule', { Name: 'Call the builders' });
  assert.equal(plans.length, 2);

  // A single day does not say when many end.
  await button(page, /^Call the builders,/)
    .first()
    .click();
  await button(page, /^Edit$/).click();
  await button(page, /^Frequency/).click();
  await page.getByRole('dialog').getByText('Daily').click();
  await button(page, 'Submit').click();
  await text(page, 'End Date is required.').waitFor();
});

test('what was saved stands in its list at once, whatever else fails there', async () => {
  // Tall enough for all entries of a day.
  const openList = async (user: string, tile: RegExp) => {
    const page = await phoneOf(user);
    await page.setViewportSize({ width: 360, height: 4000 });
    await openTool(page, /^Tasks/);
    await button(page, tile).click();
    await page.getByRole('radio', { name: 'Today' }).click();
    await world.control('drop', { call: 'MyTaskEntryStats', times: 100 });
    return page;
  };
  const leader = await openList('tl', /^Team Tasks,/);
  await button(leader, /^New Plan$/).click();
  await leader.getByRole('textbox', { name: 'Task Name' }).fill('Call the plumbers');
  await button(leader, /^Users/).click();
  await leader.getByRole('checkbox', { name: 'Asha Natarajan' }).click();
  await back(leader);
  await button(leader, 'Submit').click();
  await text(leader, 'Task Assigned successfully').waitFor();
  await button(leader, /^Call the plumbers,/).waitFor({ timeout: 5000 });

  const partner = await openList('partner', /^My Tasks,/);
  await button(partner, /^Call the plumbers,/).click();
  await partner.getByRole('radio', { name: 'Completed' }).click();
  // The app itself asks five times.
  await world.control('drop', { call: 'UpdateMyTask', times: 5, after: true });
  await button(partner, 'Save Changes').click();
  // A spinner takes the place of the words until it has given up.
  await text(partner, 'Save Changes').waitFor({ state: 'hidden' });
  await text(partner, 'Save Changes').waitFor();
  await button(partner, 'Cancel').click();
  await button(partner, 'Discard').click();
  await button(partner, /^Call the plumbers,.*Completed$/).waitFor({ timeout: 5000 });
  await world.control('reset');
});

test('a large plan loads to its last row', async () => {
  const page = await phoneOf('tl');
  await openTool(page, /^Tasks/);
  await button(page, /^Task Plans, 2\d/).click();
  const row = button(page, new RegExp(`^${largestPlan},`));
  await scrollUntil(page, row);
  await row.click();
  await text(page, '7 assignees').waitFor();
  await scrollUntil(page, tab(page, 'Entries, 126'));
});

test('a partner proves work with a good, a poor and no position, and sees the goal grow', async () => {
  const picture = (name: string) => ({
    name,
    mimeType: 'image/png',
    buffer: readFileSync(join(import.meta.dirname, '../src/theme/assets/images/drawer', name)),
  });
  async function photograph(accuracy: number | undefined, photo: string) {
    const page = await phoneOf('partner');
    await page.context().grantPermissions(accuracy ? ['geolocation'] : []);
    if (accuracy) await page.context().setGeolocation({ latitude: 13.085, longitude: 80.2101, accuracy });
    await openTool(page, /^My Goal/);
    await text(page, 'Plan status: On track').waitFor();
    await button(page, 'View all').click();
    await button(page, /^Pamphlets in Anna Nagar/).click();
    await choose(page, /^Capture$/, picture(photo));
    return page;
  }

  const refused = await photograph(undefined, 'profile.png');
  await text(refused, 'GPS denied — enable location to submit').waitFor();
  assert.ok(await button(refused, 'Enable location to submit').isDisabled());

  const poor = await photograph(250, 'profile.png');
  await text(poor, 'Low confidence · 250m — will go to reviewer').waitFor();
  await button(poor, 'Capture & Submit').click();
  await text(poor, 'Submitted — pending review (3/10)').waitFor();

  const good = await photograph(12, 'drawer.png');
  await good.getByText('13.0850° N, 80.2101° E').waitFor();
  await world.control('fail', { call: 'SubmitMilestoneEvidence', error: 'ERR_SERVER', times: 1 });
  await button(good, 'Capture & Submit').click();
  await text(good, 'Submit failed').waitFor();
  await button(good, /^OK$/i).click();
  await button(good, 'Capture & Submit').click();
  await text(good, 'Submitted and counted (4/10)').waitFor();

  await button(good, /^Pamphlets in Anna Nagar, 4 of 10/).waitFor();
  await back(good);
  await text(good, '₹26,610').waitFor();
});
