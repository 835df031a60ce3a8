import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { openRoute } from './harness';
import { down, press } from './steps';
import { shareWorld } from './world';

const world = await shareWorld();

/** Chooses a row of the picker that a field opens. */
async function choose(page: Page, field: RegExp, row: string | RegExp) {
  await press(page, field);
  await page.getByRole('option', { name: row }).first().click();
}

test('a follow-up is planned, survives a failed save and a lost answer, and is finished', async () => {
  const { db } = world.platform.core;
  const partner = db.find('User', { Mobile: '9000000007' });
  const lead = db.find('Lead', { ReferrerId: partner?.Id });
  assert.ok(lead);
  const planned = db.where('Followup', { LeadId: lead.Id }).length;

  // A manager hands it to the partner below.
  const page = await world.openPhone({ as: '9000000006', size: 'small' });
  await openRoute(page, 'LeadView', { Id: lead.Id });
  await press(page, 'Add Followup');
  await page.getByText(new RegExp(`^${planned} Follow-Ups?$`)).waitFor();
  await page.getByText(lead.RefNo!, { exact: true }).waitFor();
  await press(page, 'Add Follow-Up');

  await choose(page, /^Type,/, 'Call');
  await choose(page, /^Service Executive,/, /^asha/);
  await press(page, /^Pick Date,/);
  await page.getByRole('dialog', { name: 'Choose a date' }).waitFor();
  await page.keyboard.press('ArrowRight');
  await page.keyboard.press('Enter');
  await press(page, /^Pick Time,/);
  await page.getByRole('dialog').getByLabel('Choose a time').fill('15:30');
  await press(page, 'Done');
  await page.getByText('Tomorrow at 3:30 PM').waitFor();

  await world.control('fail', { call: 'InsertMyFollowup', times: 1, error: 'ERR_BUSY: Please try again' });
  await press(page, 'Submit');
  await page.getByText('Please try again').first().waitFor();
  await world.control('drop', { call: 'InsertMyFollowup', after: true, times: 1 });
  await world.control('fail', { call: 'MyFollowups', times: 1, ...down });
  await press(page, 'Submit');
  await page.getByText(/may or may not/).waitFor();
  await press(page, 'Submit');
  await page.getByText('Followup added successfully').waitFor();
  await page.getByText(`${planned + 1} Follow-Ups`).waitFor();

  await press(page, /^Asha, Call \| .*3:30 pm, Open$/);
  await choose(page, /^Status,/, 'Completed');
  await page.getByText('Changes saved successfully!!').waitFor();
  await press(page, 'Back');
  await page.getByRole('button', { name: /^Asha, Call \| .*3:30 pm, Completed$/ }).waitFor();
  await press(page, 'Back');
  await page.getByRole('button', { name: `${planned + 1} Followups` }).waitFor();
});

test('the list of all follow-ups shows what became of the one that was opened', async () => {
  const page = await world.openPhone({ as: '9000000007' });
  await openRoute(page, 'FollowUps');
  const card = page.getByRole('button', { name: /Status: / }).first();
  const [customer = ''] = ((await card.getAttribute('aria-label')) ?? '').split(',');
  await card.click();
  await page.getByText(customer).last().waitFor();
  await choose(page, /^Status,/, 'Rescheduled');
  await page.getByText('Changes saved successfully!!').waitFor();
  // The network goes before the list can read what was saved: its rows and the place in it stay.
  await world.control('offline');
  await press(page, 'Back');
  await page
    .getByText(/^No connection/)
    .first()
    .waitFor()
    .finally(() => world.control('offline', { on: false }));
  await page.getByRole('button', { name: new RegExp(`^${customer}, Status: Rescheduled`) }).waitFor();
});

test('a customer is found while the answers are slow, or added with a name that passes', async () => {
  const { db } = world.platform.core;
  const partner = db.find('User', { Mobile: '9000000007' });
  const known = db.find('Contact', { OwnerId: partner?.Id });
  assert.ok(known?.FullName && known.Mobile);
  const page = await world.openPhone({ as: '9000000007', size: 'small' });
  await openRoute(page, 'AddCustomer', { type: 'Personal', producttype: 'Loan' });
  await press(page, /^Mobile,/);
  const search = page.getByPlaceholder('Search Name/Mobile/Pan..');
  await page
    .getByRole('button', { name: /, \d{10}$/ })
    .nth(3)
    .waitFor();

  await world.control('delay', { call: 'MyContacts', times: 1, ms: 1500 });
  await search.fill('+91 98765 00000');
  await page.getByText('Searching…').waitFor();
  assert.ok(await page.getByRole('button', { name: /, \d{10}$/ }).count(), 'the list stays meanwhile');
  await press(page, /^Add as a new customer/);

  await page.getByRole('button', { name: 'Mobile, 9876500000' }).waitFor();
  const add = page.getByRole('button', { name: 'Add Customer', exact: true });
  const name = page.getByRole('textbox', { name: 'Full Name' });
  // The cursor goes there by itself once the list has closed.
  await name.and(page.locator(':focus')).waitFor();
  await name.fill('Meena');
  await page.getByRole('textbox', { name: 'Pan' }).fill('ABCPM1234');
  await name.focus();
  await page.getByText('Invalid PAN Number.').waitFor();
  await page.getByText(/Firstname and Lastname/).waitFor();
  assert.ok(await add.isDisabled());
  await name.fill('Meena Iyer');
  await page.getByRole('textbox', { name: 'Pan' }).fill('ABCPM1234L');
  // Clicks only once the button takes it.
  await add.click({ trial: true });

  await press(page, /^Mobile,/);
  await search.fill(known.Mobile);
  await press(page, `${known.FullName}, ${known.Mobile}`);
  // The wizard for the product goes on with him; the step below it knows him too.
  await page.getByText('Select customer for Personal').last().waitFor({ state: 'attached' });
});

test('a follow-up or lead that is not there says so, and a failed read can be tried again', async () => {
  const page = await world.openPhone({ as: '9000000007' });
  await openRoute(page, 'FollowupView', { Id: 'gone' });
  await page.getByText('Follow-up not found').waitFor();
  await world.control('fail', { call: 'MyLeads', error: 'ERR_INTERNAL', times: 1 });
  await openRoute(page, 'FollowUpLeadView', { Id: 'gone' });
  await press(page, 'Try again');
  await page.getByText('Lead not found').waitFor();
});
