import assert from 'node:assert/strict';
import { join } from 'node:path';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { cards, choose, openAccounts } from './accountingSteps';
import { openRoute } from './harness';
import { leadOf } from './rows';
import { back, button, by, fill, press, text } from './steps';
import { openWorkspace } from './workspace';
import { shareWorld } from './world';

const world = await shareWorld();
const { db } = world.platform.core;

/** Closes something in the given way, first by mistake and then for good. */
async function closeAfterQuestion(page: Page, close: () => Promise<unknown>) {
  const question = text(page, 'Discard your changes?');
  await close();
  await question.waitFor();
  await press(page, 'Cancel');
  await question.waitFor({ state: 'hidden' });
  await close();
  await press(page, 'Discard');
  await question.waitFor({ state: 'hidden' });
}

test('a saved status takes no description with it that was only typed', async () => {
  const page = await world.phoneOf('partner');
  const { Id, Description } = leadOf(db, db.find('User', { Mobile: '9000000007' })!, 'Credit Card');
  await openRoute(page, 'LeadView', { Id });
  await press(page, 'Update Status');
  const description = by('textbox')(page, 'Description');
  await description.fill('Asks for a card without a yearly fee');
  await press(page, /^Status,/);
  await page.getByPlaceholder(/^Search/).fill('pending');
  await by('option')(page, 'Pending Documents').click();
  await page.getByText(/saved successfully/i).waitFor();
  await button(page, 'Home').last().click();
  await text(page, 'Discard your changes?').waitFor();
  await press(page, 'Cancel');

  // What stands there as before is no loss.
  await description.fill(Description ?? '');
  await back(page);
  await button(page, 'Update Status').waitFor();
});

test('a form, a sheet and a dialog ask, whatever closes them', async () => {
  const page = await openAccounts(world, 'accountant', /^Vendors,/);
  await press(page, 'Add Vendor');
  await page.getByPlaceholder('Enter vendor name').fill('Kaveri Stationery');
  await page.getByPlaceholder('Enter state').fill('Kerala');
  await closeAfterQuestion(page, () => press(page, 'Cancel'));
  await button(page, 'Add Vendor').waitFor();

  const queue = await openAccounts(world, 'admin', /^Approvals,/);
  const comment = queue.getByPlaceholder(/^Enter comment/);
  for (const close of [
    () => press(queue, 'Close'),
    () => queue.mouse.click(180, 20),
    () => queue.keyboard.press('Escape'),
  ]) {
    // oxlint-disable-next-line no-await-in-loop -- one sheet at a time
    await cards(queue, /./).first().getByRole('button', { name: 'Verify' }).click();
    // oxlint-disable-next-line no-await-in-loop
    await comment.fill('The invoice lacks its number');
    // oxlint-disable-next-line no-await-in-loop
    await closeAfterQuestion(queue, close);
    // oxlint-disable-next-line no-await-in-loop
    await comment.waitFor({ state: 'hidden' });
  }
});

test('the home button leads home where it has no icon, too, and asks first', async () => {
  const page = await world.phoneOf('partner');
  await openRoute(page, 'ModelPortfolio');
  await fill(page, {
    'Full Name': 'Nila Raman',
    'Investment Period(in Years)': '10',
    'Assumed RoI(%)': '12',
  });
  await press(page, 'Next');
  await by('heading')(page, 'Add Fund').waitFor();
  await closeAfterQuestion(page, () => press(page, 'Home'));
  await button(page, /^Menu/).waitFor();
});

test('a saved photo, an invoice on its way and a refused sign-in are left without a question', async () => {
  const page = await world.phoneOf('partner');
  await openRoute(page, 'Profile');
  const chooser = page.waitForEvent('filechooser');
  await press(page, 'Change photo', 'Gallery');
  await (await chooser).setFiles(join(import.meta.dirname, '../src/theme/assets/images/drawer/profile.png'));
  await text(page, 'Profile picture changed successfully!').waitFor();
  await back(page);
  await button(page, 'Change photo').waitFor({ state: 'detached' });

  const books = await openAccounts(world, 'accountant', /^Invoices,/);
  await press(books, 'Create');
  await choose(books, /^Company \*/, /^ORN/);
  await choose(books, /^Customer \*/, /./);
  await press(books, 'Add Item');
  await by('textbox')(books, 'Description').fill('Calendars for the oil mill at Erode');
  await world.control('delay', { call: 'SaveInvoice', times: 1, ms: 3000 });
  await press(books, 'Save Invoice', 'Back');
  await button(books, /^Create$/).waitFor();

  const visitor = await world.openPhone();
  await visitor.getByTestId('login.Link').click();
  await visitor.getByTestId('registered.Username').fill('bala');
  await visitor.getByTestId('registered.Password').fill('wrong');
  await visitor.getByTestId('signIn.Button').click();
  await text(visitor, /Wrong user name or password/).waitFor();
  await back(visitor);
  await visitor.getByTestId('login.Link').waitFor();
});

test('a task that was only marked as completed is not left as if it were', async () => {
  const page = await world.phoneOf('partner');
  await openRoute(page, 'MyTask');
  await button(page, /, (Pending|In Progress|Overdue)/)
    .first()
    .click();
  await page.getByRole('radio', { name: 'Completed' }).click();
  await closeAfterQuestion(page, () => back(page));
  await text(page, 'Update Task').waitFor({ state: 'hidden' });
});

test('a target asks before it is lost, also in a folded group, and not once it is committed', async () => {
  const page = await world.phoneOf('partner');
  await openWorkspace(page, 'More');
  await press(page, 'Monthly Goals');
  const income = by('textbox')(page, 'Monthly Earnings Target');
  await income.fill('150000');
  await press(page, /^Earnings, 1 metric/);
  await income.waitFor({ state: 'detached' });
  await back(page);
  await text(page, 'Discard your changes?').waitFor();
  await press(page, 'Cancel', /^Earnings, 1 metric/);
  await income.fill('170000');
  await press(page, 'Submit Monthly Commitment', 'Back to Goals');
  await back(page);
  await press(page, 'Monthly Goals');
  assert.equal(await income.inputValue(), '170000');
});
