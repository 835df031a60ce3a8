import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { openRoute } from './harness';
import { answered, button } from './steps';
import { shareWorld } from './world';

const world = await shareWorld();

const db = () => world.platform.core.db;
const user = (Mobile: string) => db().find('User', { Mobile })!;
const option = (page: Page, name: string | RegExp) => page.getByRole('option', { name });
const saved = (page: Page) => page.getByText('Changes saved Successfully!!').waitFor();

/** The name below its label in the lead's overview. */
const executive = (page: Page, name: string) =>
  page.getByText('Ser. Executive').locator('xpath=../..').getByText(name);

/** The newest lead of a partner for a product, with its customer's name. */
function leadOf(mobile: string, ProductType: string) {
  const own = db().where('Lead', { ReferrerId: user(mobile).Id, ProductType });
  const lead = own.toSorted((a, b) => String(b.CreatedAt).localeCompare(String(a.CreatedAt)))[0]!;
  return { ...lead, name: db().get('Contact', lead.ContactId)!.FullName! };
}

test('a partner finds a lead, moves it on and corrects its customer', async () => {
  const page = await world.openPhone({ as: '9000000007', size: 'small' });
  const { Id, ContactId, name } = leadOf('9000000007', 'Credit Card');
  await openRoute(page, 'MyLeads');
  await button(page, 'Product Type').click();
  await option(page, 'Credit Card').click();
  await page.getByText('Reset All').waitFor();
  await button(page, /, (?!Credit Card)[^,]+, [^,]+$/).waitFor({ state: 'detached' });
  const card = button(page, new RegExp(`^${name}, Credit Card`)).first();
  // Its reason goes with the status that it was given for.
  db().update('Lead', Id, { StatusReason: 'Age Norms' });
  await card.click();

  await button(page, 'Update Status').click();
  await button(page, /^Status,/).click();
  await page.getByPlaceholder(/^Search/).fill('pending');
  // What is on its way stands there at once, also in the page that was left.
  await world.control('delay', { call: 'UpdateMyLead', ms: 3000 });
  await option(page, 'Pending Documents').click();
  await button(page, 'Back').click();
  await page.getByText('Pending Documents').last().waitFor();
  await button(page, 'Update Status').click();
  await button(page, 'Status, Pending Documents').waitFor();
  assert.notEqual(db().get('Lead', Id)!.Status, 'Pending Documents');
  await saved(page);
  const { Status, StatusReason } = db().get('Lead', Id)!;
  assert.deepEqual([Status, StatusReason], ['Pending Documents', null]);
  await button(page, 'Back').click();

  await button(page, /^Finance$/).click();
  await button(page, 'Personal Details').click();
  const email = page.getByRole('textbox', { name: 'Email' });
  await email.fill('not an address');
  await email.blur();
  await page.getByText('Invalid Email.').waitFor();
  assert.equal(await button(page, 'Save Email').count(), 0);
  await email.fill('new.address@example.in');
  // Saving one field must not take away what stands in another.
  const address = page.getByRole('textbox', { name: 'Address' });
  await address.fill('12, Half of an addr');
  await button(page, 'Save Email').click();
  await saved(page);
  assert.equal(await address.inputValue(), '12, Half of an addr');
  assert.equal(await page.getByText('Mobile Number is required.').count(), 0, 'about a field left as it was');
  await page.getByRole('textbox', { name: 'Pincode' }).fill('625001');
  await button(page, 'Save Pincode').click();
  await page.waitForFunction(() =>
    [...document.querySelectorAll('input')].some(({ value }) => value === 'Madurai'),
  );
  await assert.doesNotReject(async () => {
    while (db().get('Contact', ContactId)!.District !== 'Madurai') await page.waitForTimeout(50);
  });
  assert.equal(db().get('Contact', ContactId)!.Email, 'new.address@example.in');

  // Of all that was typed, only the address is not saved.
  await button(page, 'Back').click();
  await button(page, 'Discard').click();
  await button(page, 'Back').click();
  await page.getByText('Madurai, Tamil Nadu').waitFor();
  await button(page, 'Back').click();
  await button(page, `${name}, Credit Card, Pending Documents`).waitFor();
  await button(page, 'Reset All').click();
  await button(page, /, Personal Loan,/)
    .first()
    .waitFor();
});

test('a lead given to another user shows its new owner everywhere', async () => {
  const page = await world.openPhone({ as: '9000000006' });
  const { Id, name } = leadOf('9000000007', 'Equity');
  await openRoute(page, 'MyLeads');
  await page.getByText('View Lead').first().waitFor();
  await openRoute(page, 'LeadView', { Id });
  await button(page, 'Update Status').click();
  const handTo = async (login: string) => {
    await button(page, /^Service Executive,/).click();
    await page.getByPlaceholder(/^Search/).fill(login);
    await option(page, new RegExp(`^${login}`)).click();
  };
  // Somebody whom the app does not know yet, while the lead cannot be read again.
  await world.control('fail', { call: 'MyLeads' });
  await answered(page, 'MyLeads', () => handTo('ravi'));
  const mobile = page.getByRole('textbox', { name: 'Service Executive Mobile' });
  assert.equal(await mobile.inputValue(), '9000000008');
  await handTo('asha');
  await saved(page);
  await button(page, /^Service Executive, asha/).waitFor();
  await button(page, 'Back').click();
  await executive(page, 'Asha Natarajan').waitFor();
  assert.equal(db().get('Lead', Id)!.OwnerId, user('9000000007').Id);

  await button(page, 'Back').click();
  await button(page, 'Assignee').click();
  await page.getByPlaceholder(/^Search/).fill('asha');
  await option(page, /^asha/).click();
  await button(page, new RegExp(`^${name}, Equity`))
    .first()
    .waitFor();

  const partner = await world.openPhone({ as: '9000000007' });
  await openRoute(partner, 'LeadView', { Id });
  await executive(partner, 'Asha Natarajan').waitFor();
});

test('only the super administrator deletes a lead, and it leaves the list', async () => {
  const { Id, name } = leadOf('9000000007', 'Plots');
  const partner = await world.openPhone({ as: '9000000007' });
  await openRoute(partner, 'LeadView', { Id });
  await button(partner, 'Update Status').waitFor();
  assert.equal(await button(partner, 'Delete Lead').count(), 0);

  const page = await world.openPhone({ as: '9000000001', size: 'small' });
  await openRoute(page, 'MyLeads', { resetFilter: true });
  await button(page, 'Product Type').click();
  await option(page, 'Plots').click();
  await page.getByText('Reset All').waitFor();
  await openRoute(page, 'LeadView', { Id });
  await button(page, 'Delete Lead').click();
  await page.getByText(/The plot booking/).waitFor();
  await button(page, 'Delete').last().click();
  await page.getByText('Lead deleted successfully.').waitFor();
  await page.getByText('View Lead').first().waitFor();
  assert.equal(db().get('Lead', Id), undefined);
  assert.equal(await button(page, new RegExp(`^${name}, Plots`)).count(), 0);
  // Nobody has taken the filter away.
  await page.getByText('Reset All').waitFor();
});

test('"Back" does not lead to a deleted lead that was opened without the list', async () => {
  const page = await world.openPhone({ as: '9000000001' });
  await openRoute(page, 'LeadView', { Id: leadOf('9000000007', 'Loan').Id });
  await button(page, 'Delete Lead').click();
  await button(page, 'Delete').last().click();
  await page.getByText('View Lead').first().waitFor();
  await button(page, 'Back').last().click();
  await button(page, /menu/i).first().waitFor();
});

test('a customer’s birthday is saved as a day', async () => {
  const page = await world.openPhone({ as: '9000000007' });
  const { Id, ContactId } = leadOf('9000000007', 'Credit Card');
  db().update('Contact', ContactId!, { DoB: '1990-05-04T00:00:00Z' });
  await openRoute(page, 'LeadView', { Id });
  await button(page, /^Finance$/).click();
  await button(page, 'Personal Details').click();
  await button(page, /^Date of Birth/).click();
  await button(page, '15 May 1990').click();
  await saved(page);
  assert.equal(Date.parse(String(db().get('Contact', ContactId)!.DoB)), Date.UTC(1990, 4, 15));
});

test('a lead, its status and its history read in Tamil', async () => {
  const lead = leadOf('9000000007', 'Credit Card');
  db().update('Lead', lead.Id, { Status: 'Declined' });
  db().insert('LeadHistory', {
    LeadId: lead.Id,
    UserId: lead.ReferrerId,
    Action: 'Update',
    Value: { StatusReason: 'Low Credit Score' },
  });
  const page = await world.openPhone({ as: '9000000007', size: 'small', language: 'ta' });
  await openRoute(page, 'LeadView', { Id: lead.Id });
  await button(page, 'நிலையை மாற்று').waitFor();
  await page.getByText('மறுக்கப்பட்டது').waitFor();
  await button(page, 'வரலாறு').click();
  await page.getByText('குறைந்த கிரெடிட் ஸ்கோர்').last().waitFor();
});

test('a status whose answer is lost is still shown as saved', async () => {
  const { Id } = leadOf('9000000007', 'Bonds');
  const page = await world.openPhone({ as: '9000000007', size: 'small' });
  await openRoute(page, 'LeadView', { Id });
  await button(page, 'Update Status').click();
  await world.control('drop', { call: 'UpdateMyLead', after: true, times: 1 });
  await button(page, /^Status,/).click();
  await option(page, 'Call Back').click();
  await saved(page);
  await button(page, 'Status, Call Back').waitFor();
  assert.equal(db().get('Lead', Id)!.Status, 'Call Back');
});
