import assert from 'node:assert/strict';
import { once } from 'node:events';
import { readFile } from 'node:fs/promises';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { userOf } from '../local-platform/data/users';
import { addDays, momentOf, today } from '../local-platform/engine/clock';
import { readSheet, sheetType, writeSheets } from '../local-platform/engine/sheets';
import { addFollowup } from './records';
import { back, button, down, text } from './steps';
import { openWorkspace } from './workspace';
import { shareWorld } from './world';

const world = await shareWorld();

const db = () => world.platform.core.db;
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });

async function enter(key: string, tabName = 'Prospects') {
  const page = await world.openPhone({ as: userOf(db(), key).Mobile!, size: 'small' });
  await openWorkspace(page, tabName);
  return page;
}

async function told(page: Page, words: string | RegExp) {
  await page.getByRole('alertdialog', { name: words }).waitFor();
  await button(page, /^OK$/).click();
}

async function choose(page: Page, label: string, name: string, role: 'option' | 'checkbox' = 'option') {
  await button(page, new RegExp(`^${label}(,|$)`)).click();
  await page
    .getByPlaceholder(/^Search/)
    .last()
    .fill(name);
  const option = page.getByRole(role, { name }).first();
  await option.click();
  await option.waitFor({ state: 'detached' });
}

const soon = addDays(today(), 2);

async function pickDay(page: Page, label: string, day: string) {
  await button(page, new RegExp(`^${label}`)).click();
  if (day.slice(0, 7) !== today().slice(0, 7)) await button(page, 'Next month').click();
  const written = new Date(day).toLocaleDateString('en-GB', { dateStyle: 'long', timeZone: 'UTC' });
  await button(page, new RegExp(`^${written}`)).click();
}

async function pickTime(page: Page, label: string, time: string) {
  await button(page, new RegExp(`^${label}`)).click();
  await page.locator('input[type=time]').fill(time);
  await button(page, 'Done').click();
}

async function saveFollowup(page: Page) {
  await button(page, 'Save Follow-up').dblclick();
  await told(page, 'Follow-up added successfully.');
}

test('the success of one prospect is not told over the form of the next while that is saved', async () => {
  const page = await enter('partner');
  const add = async (name: string, mobile: string, ms: number) => {
    await button(page, /^Add Prospect$/).click();
    await field(page, 'Full Name').fill(name);
    await field(page, 'Mobile Number').fill(mobile);
    await world.control('delay', { call: 'CreateContact', ms, times: 1 });
    await button(page, 'Save Prospect').click();
    await text(page, 'Saving…').waitFor();
  };
  const isStored = async (Mobile: string) => {
    while (!db().find('Contact', { Mobile })) await page.waitForTimeout(200);
  };
  await add('Kamala Rao', '9840077101', 8000);
  await back(page);
  await add('Vimala Rao', '9840077102', 12_000);
  await isStored('9840077101');
  await page.waitForTimeout(1500);
  assert.equal(await page.getByRole('alertdialog').count(), 0);
  await isStored('9840077102');
  await told(page, 'Prospect added successfully.');
  assert.equal(await page.getByRole('alertdialog').count(), 0);
});

test('a partner adds a prospect, is told of a duplicate, and edits it', async () => {
  const page = await enter('partner');
  const known = db().find('Contact', { OwnerId: userOf(db(), 'partner').Id })!;
  await button(page, /^Add Prospect$/).click();
  await field(page, 'Full Name').fill('Kavya Menon');
  await field(page, 'Mobile Number').fill('98400 7700');
  assert.ok(await button(page, 'Save Prospect').isDisabled());
  await field(page, 'Mobile Number').fill(known.Mobile!);
  await field(page, 'Age').fill('35');
  await page.getByText('Provisional DOB from age 35').waitFor();
  await field(page, 'Monthly Income').fill('85000');
  await choose(page, 'Preferred Language', 'Tamil');
  await choose(page, 'Interested Products', 'Equity', 'checkbox');
  await choose(page, 'Interested Products', 'Bonds', 'checkbox');
  await button(page, 'Remove Equity').click();
  await choose(page, 'Interested Products', 'Credit Card', 'checkbox');
  await choose(page, 'Source', 'Referral');
  await field(page, 'Referred by (existing customer)').fill("a,'");
  await page.getByRole('option').first().click();
  await button(page, 'Save Prospect').click();
  await told(page, /already exists/);
  // Home asks before it drops a form.
  await button(page, 'Workspace home').last().click();
  await button(page, 'Cancel').click();
  await field(page, 'Mobile Number').fill('98400-77009');
  await world.control('drop', { call: 'CreateContact', after: true });
  await world.control('fail', { call: 'MyContacts', ...down });
  await button(page, 'Save Prospect').click();
  await told(page, /^No answer came/);
  await field(page, 'Mobile Number').fill('+91 98400-77001');
  await button(page, 'Save Prospect').click();
  await told(page, 'Prospect added successfully.');
  assert.equal(db().find('Contact', { Mobile: '9840077009' }), undefined);
  await button(page, 'Call Kavya Menon').waitFor();
  const saved = () => db().find('Contact', { Mobile: '9840077001' })!;
  assert.deepEqual(saved().InterestedProducts, [{ ProductType: 'Bonds' }, { ProductType: 'Credit Card' }]);
  assert.deepEqual(
    [saved().Language, saved().SourceName, saved().MonthlyIncome],
    ['Tamil', 'Referral', 85_000],
  );
  assert.ok(db().get('User', saved().ReferredById));

  await button(page, 'View Prospects').click();
  await field(page, 'Search name, mobile or PAN…').or(page.getByRole('searchbox')).fill('77001');
  await text(page, '1 total').waitFor();
  await button(page, 'Edit Kavya Menon').click();
  await field(page, 'Full Name').fill('Kavya Nair');
  await field(page, 'Age').fill('');
  await field(page, 'Monthly Income').fill('');
  await button(page, 'Update Prospect').click();
  await told(page, 'Prospect updated successfully.');
  await button(page, 'Edit Kavya Nair').click();
  await text(page, 'Tap to pick date').waitFor();
  assert.equal(await field(page, 'Monthly Income').inputValue(), '');
});

test('a form that was opened from home asks before it is left', async () => {
  const page = await enter('partner', 'Home');
  await button(page, 'Recommend Solutions').click();
  await field(page, 'Full Name').fill('Kavya Menon');
  await field(page, 'Email').fill('kavya@example.in');
  await page.keyboard.press('Escape');
  await button(page, 'Cancel').click();
  await button(page, 'Back').last().click();
  await button(page, 'Discard').click();
  await button(page, 'Recommend Solutions').waitFor();
});

test('a partner imports from the phone book and from the template', async () => {
  const page = await enter('partner');
  db().insert('Contact', { FullName: 'Aarthi', Mobile: '9841055201', OwnerId: userOf(db(), 'partner').Id });
  await button(page, 'Upload Contacts').click();
  await button(page, 'Allow Permission').click();
  await text(page, 'Select Contacts (9/9)').waitFor();
  await page.getByRole('checkbox', { name: /^Balaji/ }).click();
  await world.control('fail', { call: 'CreateContact', times: 8, error: 'ERR_SERVER' });
  await button(page, 'Import 8 Contacts').click();
  await told(page, 'Failed to import contacts.');
  await button(page, 'Import 8 Contacts').click();
  await text(page, '7 added, 1 duplicate.').waitFor();
  assert.equal(await page.getByText(/already exists/).count(), 0);
  await button(page, 'Go to Prospects').click();
  await button(page, 'Call Rohit Deshpande').waitFor();

  await button(page, 'Upload Contacts').click();
  const downloaded = new Promise<string>((resolve) => {
    page.context().on('page', (tab) => tab.on('download', (file) => resolve(file.path())));
    page.on('download', (file) => resolve(file.path()));
  });
  await page.getByRole('link', { name: 'Download Template' }).click();
  const { head } = (await readSheet(await readFile(await downloaded)))!;
  const upload = async (buffer: Buffer) => {
    const chooser = page.waitForEvent('filechooser');
    await button(page, 'Choose File').click();
    await (await chooser).setFiles({ name: 'contacts.xlsx', mimeType: sheetType, buffer });
  };
  await upload(Buffer.from('no sheet'));
  await told(page, /not the contact template/);
  const rows = [
    ['Zoya Khan', 9_840_077_020],
    ['Aarthi', '9841055201'],
    ['Short', '12'],
  ];
  const sheet = (await writeSheets({ name: 'Contacts', head, rows })).body;
  await world.control('drop', { call: 'ImportContacts', after: true });
  await upload(sheet);
  await told(page, /^No answer came/);
  await upload(sheet);
  await text(
    page,
    '0 added, 2 duplicate, 1 failed. Duplicates may have been added by your last try.',
  ).waitFor();
  await button(page, 'Go to Prospects').click();
  await button(page, 'Call Zoya Khan').waitFor();
});

test('an import without a connection claims nothing, and one whose page is left still tells its outcome', async () => {
  const page = await enter('bl');
  await button(page, 'Upload Contacts').click();
  await button(page, 'Allow Permission').click();
  await text(page, 'Select Contacts (9/9)').waitFor();
  await page.context().setOffline(true);
  await button(page, 'Import 9 Contacts').click();
  await told(page, /^No connection/);
  await page.context().setOffline(false);

  const gate = new EventTarget();
  const left = once(gate, 'left');
  await page.route('**/*', async (route) => {
    if (route.request().postData()?.includes('CreateContact')) await left;
    await route.continue();
  });
  await button(page, 'Import 9 Contacts').click();
  await button(page, /^Back$/).click();
  await page.getByText('Sync Phone Contacts').waitFor({ state: 'detached' });
  gate.dispatchEvent(new Event('left'));
  await text(page, 'Contacts Imported! 9 added.').waitFor();
});

test('a partner plans a follow-up, updates it and filters for it', async () => {
  const OwnerId = userOf(db(), 'partner').Id;
  const { Id: ContactId } = db().insert('Contact', { FullName: 'Tara Bose', Mobile: '9840077030', OwnerId });
  const page = await enter('partner');
  await button(page, 'Follow up Tara Bose').click();
  await text(page, 'Tara Bose (9840077030)').waitFor();
  await choose(page, 'Follow-up Type', 'Custom');
  await field(page, 'Custom Type').fill(' Tea at home ');
  await button(page, 'Save Follow-up').click();
  await told(page, 'Please pick a start date and time.');
  await pickDay(page, 'Start Date', soon);
  await pickTime(page, 'Start Time', '11:00');
  await button(page, 'End Time, 11:30 AM').waitFor();
  await saveFollowup(page);
  const planned = () => db().where('Followup', { ContactId });
  assert.deepEqual(
    planned().map((row) => [row.OwnerId, row.CustomType, Date.parse(row.StartDate!)]),
    [[OwnerId, 'Tea at home', Date.parse(momentOf(soon, 11))]],
  );

  await button(page, /^Follow-ups$/).click();
  await button(page, /^Tara Bose, Tea at home/).click();
  await choose(page, 'Status', 'Rescheduled');
  await choose(page, 'Feedback', 'Needs Time');
  await pickTime(page, 'Start Time', '15:00');
  await button(page, 'Save Changes').click();
  await told(page, 'End time must be after the start time.');
  await pickTime(page, 'End Time', '16:00');
  await field(page, 'Notes').fill('Bring the forms');
  await button(page, 'Save Changes').click();
  await text(page, 'Follow-up updated').waitFor();
  assert.equal(planned()[0]?.Notes, 'Bring the forms');
  // A return that fails leaves the rows where they are, with what was saved.
  await world.control('fail', { call: 'MyFollowups', times: 1, error: 'ERR_SERVER' });
  await button(page, /^Back$/).click();
  await page.getByText('Something went wrong').waitFor();
  const card = button(page, /^Tara Bose, Tea at home, .*3:00 PM, Rescheduled, Needs Time/);
  await card.waitFor();

  await choose(page, 'Type', 'Lumora Review');
  await text(page, 'No follow-ups yet').waitFor();
  await button(page, 'Reset All').click();
  await card.click();
  await button(page, /^Back$/).click();
  await card.waitFor();

  // One that a colleague has removed since is not asked for over and over.
  db().remove('Followup', planned()[0]!.Id);
  let asked = 0;
  page.on('request', (request) => {
    if (request.postData()?.includes('MyFollowups(')) asked += 1;
  });
  await card.click();
  await button(page, 'Save Changes').waitFor();
  await page.waitForTimeout(1500);
  assert.ok(asked < 3, `asked ${asked} times`);
});

test('feedback is taken back, also where the server shows no follow-up by itself', async () => {
  const { Id } = addFollowup(db(), 'Lata Bhat');
  const page = await enter('partner');
  await page.route('**/*', (route) =>
    route.request().postData()?.includes(`Id,=,${Id}`)
      ? route.fulfill({ json: { errors: [{ message: 'ERR_SERVER' }] } })
      : route.continue(),
  );
  const save = async () => {
    await button(page, 'Save Changes').click();
    await text(page, 'Follow-up updated').waitFor();
    await text(page, 'Follow-up updated').waitFor({ state: 'detached' });
    return db().get('Followup', Id)?.Feedback;
  };
  await button(page, /^Follow-ups$/).click();
  await button(page, /^Lata Bhat, Call/).click();
  await choose(page, 'Feedback', 'Needs Time');
  assert.equal(await save(), 'Needs Time');
  await button(page, 'Clear Feedback').click();
  assert.equal(await save(), '');
});

test('a question about two follow-ups with one customer tells them apart', async () => {
  const OwnerId = userOf(db(), 'partner').Id;
  db().insert('Contact', { FullName: 'Mira Sen', Mobile: '9840077031', OwnerId });
  const page = await enter('partner');
  const plan = async (type: string, time: string) => {
    await choose(page, 'Follow-up Type', type);
    await pickDay(page, 'Start Date', soon);
    await pickTime(page, 'Start Time', time);
    await button(page, 'Save Follow-up').click();
  };
  await world.control('delay', { call: 'InsertMyFollowup', ms: 12_000, after: true });
  await button(page, 'Follow up Mira Sen').click();
  await plan('Meeting', '10:00');
  await text(page, 'Saving…').waitFor();
  await back(page);
  await button(page, 'Follow up Mira Sen').click();
  await button(page, 'Add Followup').click();
  await plan('Call', '15:00');
  await page
    .getByText(/^Follow-up with Mira Sen: Meeting · .*10:00.* save this too: Call · .*15:00/)
    .waitFor();
  await button(page, "I'll check first").click();
});

test('a leader plans a follow-up for a team member, whose home names the prospect', async () => {
  const partner = userOf(db(), 'partner');
  const OwnerId = userOf(db(), 'bl').Id;
  const { Id: ContactId } = db().insert('Contact', { FullName: 'Yamini Rao', Mobile: '9840077040', OwnerId });
  const page = await enter('bl');
  await button(page, /^Follow-ups$/).click();
  await button(page, 'Add Followup').click();
  await choose(page, 'Contact', 'Yamini Rao');
  await choose(page, 'Follow-up Type', 'Meeting');
  await pickDay(page, 'Start Date', soon);
  await button(page, 'Save Follow-up').click();
  await told(page, 'Please select a service executive.');
  await choose(page, 'Service Executive', partner.Mobile!);
  await saveFollowup(page);
  await button(page, /^Yamini Rao, Meeting/).waitFor();
  const followup = db().find('Followup', { ContactId })!;
  assert.equal(followup.OwnerId, partner.Id);

  // The home lists what starts on this day.
  db().update('Followup', followup.Id, { StartDate: new Date(momentOf(today(), 12)).toISOString() });
  const member = await world.openPhone({ as: partner.Mobile!, size: 'small' });
  await button(member, /^Yamini Rao, Meeting/).click();
  await text(member, '9840077040').waitFor();
  assert.equal(await button(member, 'View Lead').count(), 0);
});

test('a new partner finds empty pages, and a failure is not taken for one', async () => {
  const page = await enter('newpartner');
  await text(page, 'No follow-ups yet').waitFor();
  await text(page, 'No prospects yet').waitFor();
  await world.control('fail', { call: 'MyContacts', times: 1, error: 'ERR_SERVER' });
  await button(page, 'View Prospects').click();
  await button(page, 'Try again').click();
  await text(page, 'No prospects yet. Add or import to get started.').waitFor();
});
