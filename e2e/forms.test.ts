import assert from 'node:assert/strict';
import { EventEmitter, once } from 'node:events';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { openRoute } from './harness';
import { mobileOf } from './rows';
import { button } from './steps';
import { shareWorld } from './world';

const world = await shareWorld();

const partner = '9000000007';
const db = () => world.platform.core.db;
const card = (page: Page, customer: string | RegExp) =>
  button(page, new RegExp(`^${typeof customer === 'string' ? customer : customer.source}, [^,]+, [^,]+$`));

test('a list is narrowed to a customer who is searched by typing, also after a restart of the app', async () => {
  const me = db().find('User', { Mobile: partner })!;
  const newestFirst = db()
    .where('Lead', { ReferrerId: me.Id })
    .toSorted((a, b) => String(b.CreatedAt).localeCompare(String(a.CreatedAt)));
  const customers = newestFirst.map(({ ContactId }) => db().get('Contact', ContactId)!);
  const { FullName: name = '' } = customers.at(-1)!;
  const other = customers.find(({ FullName }) => FullName !== name)!;

  const page = await world.openPhone({ as: partner, size: 'small' });
  await openRoute(page, 'MyLeads');
  await card(page, other.FullName!).first().waitFor();
  await button(page, 'Contact').click();
  const search = page.getByPlaceholder('Search Contact');
  const asked: string[] = [];
  page.on('request', (request) => {
    const body = request.postData() ?? '';
    if (body.includes('MyContacts')) asked.push(body);
  });
  await search.pressSequentially(name!, { delay: 20 });
  await page
    .getByRole('option', { name: new RegExp(`^${name}, `) })
    .first()
    .click();
  // It asks when the typing pauses, not for each letter.
  assert.ok(asked.length < name!.length / 2, `${asked.length} questions for ${name}`);

  await card(page, name!).first().waitFor();
  await card(page, other.FullName!).first().waitFor({ state: 'detached' });
  await page.reload();
  await openRoute(page, 'MyLeads');
  await card(page, name!).first().waitFor();
  assert.equal(await card(page, other.FullName!).count(), 0);
  await button(page, 'Reset All').click();
  await card(page, other.FullName!).first().waitFor();
});

test('a form says what is wrong where it stands, and keeps its entries when the server fails', async () => {
  const page = await world.openPhone({ as: partner, size: 'small' });
  await openRoute(page, 'Profile');
  await button(page, 'Edit Profile').click();
  const address = page.getByRole('textbox', { name: 'Address' });
  await address.fill('No 5');
  await page.getByRole('textbox', { name: 'Pincode' }).focus();
  await page.getByText('Minimum 10 characters are required').waitFor();
  await address.fill('5, Lake View Road');
  await page.getByText('Minimum 10 characters are required').waitFor({ state: 'detached' });
  await page.getByRole('textbox', { name: 'Pincode' }).fill('625001');
  await page.waitForFunction(() =>
    [...document.querySelectorAll('input')].some(({ value }) => value === 'Madurai'),
  );

  await world.control('fail', { call: 'UpdateMyProfile', error: 'The server is busy' });
  await button(page, 'Save').click();
  await page.getByText('The server is busy').waitFor();
  assert.equal(await address.inputValue(), '5, Lake View Road');
  await button(page, 'Save').click();
  await page.getByText('Profile saved successfully!').waitFor();
  await page.getByText(/5, Lake View Road/).waitFor();
});

test('a document is tested, opened with its password and sent again after a failure', async () => {
  const page = await world.openPhone({ as: partner, size: 'small' });
  // The browser shows the body of an upload only to those who could change it.
  await page.route('**/graphql', (route) => route.continue());
  await openRoute(page, 'Gallery', { page: 'Upload' });
  const pick = async (name: string, body: string | Buffer) => {
    const chooser = page.waitForEvent('filechooser');
    await button(page, /Bank Statement/).click();
    const mimeType = name.endsWith('.pdf') ? 'application/pdf' : 'application/octet-stream';
    await (await chooser).setFiles({ name, mimeType, buffer: Buffer.from(body) });
  };
  await pick('statement.exe', 'MZ');
  await page.getByText('Invalid file type').waitFor();
  await pick('statement.pdf', Buffer.alloc(3 * 1024 * 1024 + 1));
  await page.getByText('File size should not be greater than 3 MB').waitFor();

  const pdf = '%PDF-1.7\ntrailer << /Root 1 0 R /Encrypt 2 0 R >>\nstartxref\n9\n%%EOF';
  await pick('../May #1.pdf', pdf);
  const password = page.getByRole('textbox', { name: 'Enter password' });
  await password.fill('half');
  // A tap beside the prompt closes it.
  await page.mouse.click(20, 600);
  await password.waitFor({ state: 'detached' });
  await button(page, 'Try again').click();
  assert.equal(await password.inputValue(), '');
  await password.fill('Asha0107');

  await world.control('fail', { call: 'UploadLoanDoc', error: 'ERR_INVALID_FILE' });
  const sent = page.waitForRequest((request) => !!request.postData()?.includes('galleryUpload'));
  await page.getByRole('dialog').getByRole('button', { name: 'Submit' }).click();
  assert.match((await sent).postData() ?? '', /"Pass":"Asha0107"/);
  await button(page, 'Try again').waitFor();
  await button(page, 'Try again').click();
  await password.fill('Asha0107');
  await page.getByRole('dialog').getByRole('button', { name: 'Submit' }).click();
  await button(page, '1 - Bank Statement Uploaded').waitFor();

  const loan = db()
    .all('Loan')
    .find(({ BankStatement }) => BankStatement?.some(({ FileName }) => FileName === 'May #1.pdf'));
  const stored = await fetch(`${world.platform.url}store/chat/loan/${loan!.Id}/May%20%231.pdf`);
  assert.equal(await stored.text(), pdf);
});

test('a bank and its branch are found, and only the answer to the current text is offered', async () => {
  const page = await world.openPhone({ as: partner, size: 'small' });
  const option = (name: string | RegExp) => page.getByRole('option', { name });
  await openRoute(page, 'Gallery', { page: 'Choices' });
  await button(page, 'Search Bank Name').click();
  await option('ICICI Bank').waitFor();

  const network = new EventEmitter();
  await page.route('**/graphql', async (route) => {
    if (route.request().postData()?.includes('Canara')) await once(network, 'free');
    await route.continue().catch(() => undefined);
  });
  const bank = page.getByPlaceholder('Search Bank Name');
  await bank.fill('kotak');
  await option('Kotak Mahindra Bank').waitFor();
  await bank.fill('Canara');
  await option('Kotak Mahindra Bank').waitFor({ state: 'detached' });
  await bank.fill('Federal');
  await option('Federal Bank').waitFor();
  network.emit('free');
  await bank.fill('');
  await option('Axis Bank').click();

  // This branch is not among the first ten.
  await page.getByPlaceholder('Search Branch Name').fill('hauz');
  await option(/Hauz Khas/).click();
  await bank.fill('Axis');
  await button(page, 'Save').waitFor({ state: 'detached' });
  await option('Axis Bank').click();
  await option(/Adyar/).click();
  await button(page, 'Save').click();
  await page.getByText('UTIB0000103', { exact: true }).waitFor();
});

test('what a button waits for comes into sight, above the keyboard too', async () => {
  /** Nothing lies over the message. */
  const isRead = (page: Page, message: string) =>
    page.waitForFunction((words) => {
      const lines = [...document.querySelectorAll('[aria-live]')];
      const { left, bottom, width } = lines
        .find((line) => line.textContent?.includes(words))!
        .getBoundingClientRect();
      return document.elementFromPoint(left + width / 2, bottom - 9)?.textContent?.includes(words);
    }, message);

  const books = await world.openPhone({ as: mobileOf('accountant'), size: 'small' });
  await openRoute(books, 'CreateCustomer');
  const days = books.getByRole('textbox', { name: 'Credit Period' });
  await days.click();
  await books.setViewportSize({ width: 360, height: 390 });
  await days.fill('30.9');
  await button(books, 'Create Customer').click();
  await isRead(books, 'Enter Valid Number');

  const page = await world.openPhone({ as: partner, size: 'small' });
  const me = db().find('User', { Mobile: partner })!;
  await openRoute(page, 'GroupTermLifeform', { selectedContact: db().find('Contact', { OwnerId: me.Id }) });
  const submit = await button(page, 'Submit').boundingBox();
  await page.mouse.click(submit!.x + 20, submit!.y + 20);
  await isRead(page, 'Occupation is required');
});
