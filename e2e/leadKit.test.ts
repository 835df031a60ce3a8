import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { openRoute } from './harness';
import { shareWorld } from './world';

const world = await shareWorld();

const db = () => world.platform.core.db;
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const field = (page: Page, name: string) => page.getByRole('textbox', { name });

async function fillIn(page: Page) {
  await openRoute(page, 'Gallery', { page: 'Lead' });
  await button(page, /^Mobile/).click();
  await page.getByPlaceholder(/^Search Name/).fill('9876501234');
  await button(page, 'Add "9876501234"').click();
  await field(page, 'Full Name').fill('Meena Iyer');
  await button(page, 'Add Customer').click();
  await field(page, 'Pincode').fill('999999');
  await page.getByText('Invalid Pincode').waitFor();
  await field(page, 'Pincode').fill('600017');
}

test('a new customer gets one lead, and a second try is offered the first', async () => {
  const page = await world.openPhone({ as: '9000000007', size: 'small' });
  await fillIn(page);
  await button(page, 'Submit').dblclick();
  await button(page, 'Update Status').waitFor();
  const contact = db().find('Contact', { Mobile: '9876501234' })!;
  assert.deepEqual([contact.Pincode, contact.District], [600017, 'Chennai']);

  await page.reload();
  await fillIn(page);
  await button(page, 'Submit').click();
  await page.getByText('Lead Already Exists', { exact: true }).waitFor();
  await button(page, 'Track').click();
  await button(page, /^Meena Iyer, /).waitFor();
  assert.equal(db().where('Lead', { ContactId: contact.Id }).length, 1);
});

test('the cursor stays in the field that the partner has gone to after adding a customer', async () => {
  const page = await world.openPhone({ as: '9000000007', size: 'small' });
  await page.clock.install();
  await openRoute(page, 'Loan', { type: 'Personal' });
  await button(page, /^Mobile/).click();
  const search = page.getByPlaceholder(/^Search Name/);
  await search.fill('9876501235');
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 5000));
  await button(page, 'Add "9876501235"').dispatchEvent('click');
  await search.waitFor({ state: 'detached' });
  await field(page, 'Pan').focus();
  await page.clock.runFor(1000);
  await page.keyboard.type('ABCDE');
  assert.equal(await field(page, 'Pan').inputValue(), 'ABCDE');
});

test('a leader files a lead in the name of a referrer', async () => {
  const page = await world.openPhone({ as: '9000000004', size: 'small' });
  const referrer = db().find('User', { Mobile: '9000000005' })!;
  await fillIn(page);
  await button(page, /^Referrer/).click();
  await page.getByPlaceholder('Search Referrer').fill(referrer.UserName!);
  await page.getByRole('option', { name: referrer.UserName!, exact: true }).click();
  await button(page, `Referrer, ${referrer.UserName}`).waitFor();
  await button(page, 'Submit').click();
  await page.getByText('Lead added successfully').waitFor();
  const contacts = db().where('Contact', { Mobile: '9876501234' });
  assert.ok(contacts.some(({ Id }) => db().find('Lead', { ContactId: Id, ReferrerId: referrer.Id })));
});

test('papers of two kinds keep their own files, five at most', async () => {
  const page = await world.openPhone({ as: '9000000007', size: 'small' });
  await openRoute(page, 'Gallery', { page: 'Tiles' });
  await button(page, 'Upload Documents').click();
  const close = page.getByRole('dialog', { name: 'Upload Documents' }).getByRole('button', { name: 'Close' });
  const pick = async (name: string) => {
    const chooser = page.waitForEvent('filechooser');
    await button(page, 'Click to Upload your files here').click();
    await (await chooser).setFiles({ name, mimeType: 'image/jpeg', buffer: Buffer.from(name) });
  };
  await button(page, /Kyc File/).click();
  await pick('scan.jpg');
  await button(page, 'Delete scan.jpg').waitFor();
  await close.click();

  await button(page, /Pay Slip/).click();
  await pick('scan.jpg');
  await button(page, 'Delete scan (2).jpg').waitFor();
  for (let count = await button(page, /^Delete /).count(); count < 5; count++) {
    await pick(`slip ${count}.jpg`);
    await button(page, `Delete slip ${count}.jpg`).waitFor();
  }
  await pick('sixth.jpg');
  await page.getByText('Maximum upload limit reached (5 files)').waitFor();
  await button(page, 'Delete scan (2).jpg').click();
  await button(page, 'Delete scan (2).jpg').waitFor({ state: 'detached' });
  await close.click();
  await button(page, '4 - Pay Slip Uploaded').waitFor();
  await button(page, /Kyc File/).click();
  await button(page, 'Delete scan.jpg').waitFor();
});
