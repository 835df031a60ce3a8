import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { planningCustomer } from '../local-platform/data/goals';
import { userOf } from '../local-platform/data/users';
import { crossSellCustomer, freshCustomers } from '../local-platform/data/workspaceCustomers';
import { customersOf, lapsedSipsOf } from '../local-platform/rules/workspaceCustomers.holdings';
import { mobileOf } from './rows';
import { answered, button, press, scrollUntil, text } from './steps';
import { openWorkspace, tab } from './workspace';
import { shareWorld } from './world';

const world = await shareWorld();
const db = () => world.platform.core.db;
const asPartner = () => world.platform.core.callFor(userOf(db(), 'partner'));
const customers = () => customersOf(db(), asPartner());

const starting = (words: unknown) => new RegExp(`^${String(words)}`);
const back = (page: Page) =>
  button(page, /^Back$/)
    .first()
    .click();
const card = (page: Page, name: string) => page.getByRole('group', { name });
const chip = (page: Page, name: string) => page.getByRole('radio', { name });
const search = (page: Page, words: string) => page.getByPlaceholder('Search by name or mobile…').fill(words);

async function open(tabName?: string, as = 'partner') {
  const page = await world.openPhone({ as: mobileOf(as), size: 'small' });
  await openWorkspace(page, tabName);
  return page;
}

/** From the list to a customer's page. */
async function openCustomer(page: Page, name: unknown) {
  await search(page, String(name));
  await text(page, '1 result').waitFor();
  await button(page, starting(name)).click();
}

test('on a quiet day the home offers health cover for as many customers as its list holds', async () => {
  const page = await open(undefined, 'quietpartner');
  await button(page, /^Offer Health Cover, 4$/)
    .last()
    .click();
  await page.getByLabel('4 Customers').waitFor();
});

test('a daily action leads to a customer without health cover, the policy, folios, a goal and a health lead', async () => {
  const contact = crossSellCustomer(db());
  const { user, investor, life } = customers().find(({ contacts }) => contacts.includes(contact))!;

  const page = await open('More');
  await button(page, 'Daily Actions').click();
  await button(page, /Lumora Care – Health/).click();
  await text(page, /^Cross-sell · customers without health insurance/).waitFor();
  const uncovered = customers().filter((one) => !one.health.length).length;
  await page.getByLabel(`${uncovered} Customers`, { exact: true }).waitFor();
  await openCustomer(page, user.FullName);

  await card(page, 'Lumora Care Life').getByRole('button').click();
  await text(page, life[0]!.PolicyNum!).waitFor();
  await back(page);

  await page.getByLabel(/^AUM, ₹\d/).waitFor();
  await button(page, 'View Folios').click();
  await text(page, /^\d+ Folios?$/).waitFor();
  await text(page, `PAN: ${investor!.Pan}`).last().waitFor();
  await back(page);

  await button(page, /^Child Education, ₹0 of ₹30,80,000, 0\//).click();
  await button(page, 'Save Mappings').waitFor();
  await back(page);

  await button(page, 'Add a policy: Health').click();
  await page.getByRole('textbox', { name: 'Pincode' }).fill('600017');
  await press(page, 'Next', 'Next', 'Submit');
  await text(page, 'Lead added successfully').waitFor();
  assert.equal(db().all('Lead').at(-1)?.ContactId, contact.Id);
  await page.getByRole('textbox', { name: /^Pincode\(/ }).waitFor();
  await press(page, 'Submit');
  await button(page, 'Health Insurance').waitFor();
  await back(page);
  await text(page, 'Customer Profile').waitFor();
  await back(page);
  await text(page, '1 result').waitFor();
  await back(page);
  await button(page, /Lumora Care – Health/).waitFor();
});

test('a customer with every product shows each policy, and a mapped or deleted goal on return', async () => {
  const { contact } = planningCustomer(db());
  const { motor, health, life } = customers().find(({ contacts }) => contacts.includes(contact))!;
  const page = await open('Customers');
  await openCustomer(page, contact.FullName);
  for (const [title, policy] of [
    ['Lumora Care Motor', motor[0]],
    ['Lumora Care Health', health[0]],
    ['Lumora Care Life', life[0]],
  ] as const) {
    await card(page, title).getByRole('button').first().click();
    await text(page, policy!.PolicyNum!).waitFor();
    await back(page);
  }

  await button(page, /^Buy a Home, ₹0 of ₹25,70,000, 0\//).click();
  await button(page, 'Save Mappings').click();
  await button(page, /^Buy a Home, ₹[1-9]/).waitFor();

  await button(page, 'Lumoras, Manage').click();
  await card(page, 'Retirement').getByRole('button', { name: 'Delete' }).click();
  await text(page, 'Delete Lumora?').waitFor();
  await press(page, 'Delete');
  await text(page, 'Lumora deleted').waitFor();
  await back(page);
  await button(page, /^Buy a Home, /).waitFor();
  await button(page, /^Retirement, /).waitFor({ state: 'detached' });

  await button(page, 'Add a policy: 2 Wheeler').click();
  await page.getByRole('progressbar', { name: /^Step 2 of/ }).waitFor();
  await back(page);
  await text(page, 'Select customer for Two Wheeler').waitFor();
});

test("an investor without a contact is not shown other people's goals", async () => {
  const { user } = customers().find(({ investor, contacts }) => investor && !contacts.length)!;
  const page = await open('Customers');
  await search(page, user.Mobile!);
  await text(page, '1 result').waitFor();
  await button(page, starting(user.FullName)).click();
  await button(page, 'Lumoras, New Lumora').click();
  await text(page, 'No lumoras yet').waitFor();
});

test('the list pages to its end, and chips and the search narrow it', async () => {
  const all = customers();
  const last = all
    .map(({ user }) => user.FullName!)
    .toSorted((a, b) => a.localeCompare(b))
    .at(-1);
  const page = await open('Customers');
  await text(page, '50 results').waitFor();
  await chip(page, 'Life').click();
  await text(page, `${all.filter(({ life }) => life.length).length} results`).waitFor();
  await search(page, "no', such");
  await text(page, 'No customers found').waitFor();
  await search(page, '');
  await chip(page, 'All').click();
  await text(page, '50 results').waitFor();
  await scrollUntil(page, button(page, starting(last)).first());
  await back(page);
  await tab(page, 'Home').and(page.locator('[aria-selected=true]')).waitFor();
});

test('a call is planned for a fresh customer, but not for one without a contact', async () => {
  const page = await open('Customers');
  await openCustomer(page, freshCustomers.withoutContact);
  await button(page, /^Follow Up/).click();
  await text(page, 'No contact linked to this customer yet.').waitFor();
  await press(page, 'OK');
  await back(page);

  await search(page, freshCustomers.known);
  // A load that fails says nothing about the contact: each tap asks again.
  await world.control('fail', { call: 'CustomerDetail', times: 2, error: 'ERR_INTERNAL' });
  await answered(page, 'CustomerDetail', () => button(page, starting(freshCustomers.known)).click());
  await text(page, 'Something went wrong. Please try again.').waitFor();
  await button(page, /^Schedule/).click();
  await text(page, 'Could not load this customer. Please try again.').waitFor();
  await button(page, /^Schedule/).click();
  await text(page, /^Abirami Sekar \(\d{10}\)$/).waitFor();
  const start = new Date(Date.now() + 1_800_000);
  const day = start.toLocaleDateString('en-GB', { dateStyle: 'long', timeZone: 'Asia/Kolkata' });
  await press(page, 'Start Date', day, 'Save Follow-up', 'OK');
  await text(page, 'A fresh start for Abirami').waitFor();
  const { Type, ContactId } = db().all('Followup').at(-1)!;
  assert.deepEqual([Type, db().get('Contact', ContactId)?.FullName], ['Call', freshCustomers.known]);
});

test('the daily actions lead to the closed SIPs, and one of them to its customer', async () => {
  const sips = lapsedSipsOf(db(), asPartner());
  const page = await open('More');
  await button(page, 'Daily Actions').click();
  await button(page, `Customers with Policy/SIP Lapse, ${sips.length} customers`).click();
  const { CustomerId, CustomerName } = sips.find((sip) => sip.CustomerId)!;
  await button(page, starting(`${CustomerName} · `))
    .first()
    .click();
  await text(page, db().get('User', CustomerId)!.Mobile!).waitFor();
  await back(page);
  await scrollUntil(page, button(page, / · Quarterly, .*₹2,000, /));
  await back(page);
  await text(page, 'Total Tasks').waitFor();
});

test('a failed load says so in its place, and what was read stays', async () => {
  const page = await open('More');
  const retry = async (call: string, go: () => Promise<unknown>, wrong: string) => {
    await world.control('fail', { call, times: 1, error: 'ERR_INTERNAL' });
    await go();
    await button(page, 'Try again').waitFor();
    assert.equal(await text(page, wrong).count(), 0);
    await button(page, 'Try again').click();
  };
  await retry('MyDailyActions', () => button(page, 'Daily Actions').click(), 'Total Tasks');
  await retry('MyLapsedSips', () => button(page, /^Customers with Policy/).click(), 'No closed SIPs');
  await retry('CustomerDetail', () => text(page, 'View customer').first().click(), 'No products yet');

  await button(page, 'View Folios').click();
  await world.control('fail', { call: 'CustomerDetail', times: 1, error: 'ERR_INTERNAL' });
  await answered(page, 'CustomerDetail', () => back(page));
  await page.getByLabel(/^AUM, ₹\d/).waitFor();
});

test('a new partner has no customers and no closed SIPs', async () => {
  const page = await open('Customers', 'newpartner');
  await text(page, 'No customers found').waitFor();
  await tab(page, 'More').click();
  await button(page, 'Daily Actions').click();
  await button(page, /^Customers with Policy\/SIP Lapse, 0 /).click();
  await text(page, 'No closed SIPs').waitFor();
});
