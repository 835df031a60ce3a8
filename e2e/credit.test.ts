import assert from 'node:assert/strict';
import { EventEmitter, once } from 'node:events';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { openRoute } from './harness';
import { mobileOf } from './rows';
import { button } from './steps';
import { shareWorld } from './world';

const world = await shareWorld();

/** Opens each factor of the report in front, reads what it comes down to, and goes back. */
async function readFactors(page: Page) {
  const factors: [factor: RegExp, verdict: RegExp, figure: string][] = [
    [/^Payment History/, /^History is$/, 'On-time Payments'],
    [/^Credit Card Utilisation/, /^Your Credit Utilisation$/, 'Total credit limit'],
    [/^Total Accounts/, /^Your Number of$/, 'Closed account(s)'],
    [/^Credit Age/, /^Your age of credit$/, 'Age of oldest active account'],
    [/^Credit Enquiries/, /^You have \d+ new credit enquiries$/, 'Total Enquiries'],
  ];
  for (const [factor, verdict, figure] of factors) {
    await page.getByRole('button', { name: factor }).click();
    await page.getByText(verdict).first().waitFor();
    await page.getByText(figure, { exact: true }).waitFor();
    await page.getByRole('button', { name: 'Back' }).last().click();
    await page.getByText(figure, { exact: true }).waitFor({ state: 'hidden' });
  }
}

test('a customer asks for a credit report and reads its five factors', async () => {
  const page = await world.openPhone({ as: mobileOf('waiting') });
  await page.getByRole('button', { name: 'Loan', exact: true }).click();
  const invitation = page.getByRole('button', { name: 'Get your free credit report' });
  // The form knows the user all the same.
  await world.control('fail', { call: 'Me', times: 1 });
  await invitation.click();

  const address = page.getByRole('textbox', { name: 'Address', exact: true });
  await address.fill('12');
  await page.getByRole('button', { name: 'Next' }).click();
  await page.getByText('Minimum 10 characters are required').waitFor();
  await address.fill('12, Temple Street');
  const district = page.getByRole('textbox', { name: 'District' });
  assert.equal(await district.inputValue(), 'Chennai');
  await page.getByRole('textbox', { name: 'Pincode' }).fill('560034');
  await page.locator('input[value="Bengaluru"]').waitFor();
  await page.getByRole('button', { name: 'Next' }).click();
  // Looking back changes nothing.
  await page.getByRole('button', { name: 'Back' }).last().click();
  await page.getByRole('button', { name: 'Next' }).click();

  const answered = page.waitForResponse(
    (response) => response.request().postData()?.includes('ExpRequest') ?? false,
  );
  // On a weak network the score comes long after the loans home.
  for (const call of ['Me', 'MyCreditReports']) await world.control('delay', { call, times: 1, ms: 2000 });
  await page.getByRole('button', { name: 'Submit' }).click();
  const { variables } = (await answered).request().postDataJSON() as {
    variables: { Input: { CreditReport: Record<string, unknown> } };
  };
  const { Pincode, City, State } = variables.Input.CreditReport;
  assert.deepEqual([Pincode, City, State], ['560034', 'Bengaluru', '29']);

  await page.getByRole('heading', { name: 'Loans' }).waitFor();
  assert.equal(await invitation.count(), 0);
  await page.getByRole('img', { name: /^Credit score [3-9]\d\d$/ }).waitFor();
  await page.getByRole('button', { name: 'View Credit Report' }).click();
  await page.getByText('hey Latha Iyer').waitFor();
  await readFactors(page);

  const file = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Download credit report' }).click();
  assert.match((await file).suggestedFilename(), /\.pdf$/);
  await page.getByText('File downloaded successfully').waitFor();

  // Going back leads past the answered form. What another screen covers cannot be pressed.
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'View Credit Report' }).click({ trial: true });
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'Loan', exact: true }).click({ trial: true });
});

test('the answer to a request that was left moves nobody', async () => {
  const page = await world.openPhone({ as: mobileOf('tl') });
  await openRoute(page, 'ApplyForCreditScore');
  await button(page, 'Next').click();
  const arrived = new EventEmitter();
  await page.route('**/graphql', async (route) => {
    if (route.request().postData()?.includes('ExpRequest')) await once(arrived, 'now');
    await route.continue();
  });
  const asked = page.waitForRequest((request) => request.postData()?.includes('ExpRequest') ?? false);
  await button(page, 'Submit').click();
  await asked;
  await button(page, /^Home$/).click();
  await button(page, /^Menu/).waitFor();
  // The user's record is read again once the request has been taken.
  const taken = page.waitForResponse((answer) => /\bMe\(/.test(answer.request().postData() ?? ''));
  arrived.emit('now');
  await taken;
  await button(page, /^Menu/).click({ trial: true });
});

test('a partner gets the credit report of a lead, after a refusal', async () => {
  const { db } = world.platform.core;
  const partner = db.find('User', { Mobile: mobileOf('partner') });
  const lead = db
    .where('Lead', { OwnerId: partner?.Id, ProductType: 'Loan' })
    .find(({ Id }) => !db.get('CreditReport', Id));
  const name = db.get('Contact', lead?.ContactId)?.FullName;
  assert.ok(lead?.ContactId && name);
  db.update('Contact', lead.ContactId, { Pincode: 600017, District: 'Chennai', State: 'Tamil Nadu' });

  const page = await world.openPhone({ as: partner?.Mobile ?? '' });
  await openRoute(page, 'AddCreditReport', { Id: lead.Id });
  const pan = page.getByRole('textbox', { name: 'Pan' });
  const submit = page.getByRole('button', { name: 'Submit' });
  const pincode = page.getByRole('textbox', { name: 'Pincode' });
  // Neither one key too many nor another pincode there takes the district away.
  await pincode.pressSequentially('5');
  assert.equal(await page.getByRole('textbox', { name: 'District' }).inputValue(), 'Chennai');
  for (const other of ['600040', '600017']) {
    await pincode.fill(other);
    await page.locator('input[value="Chennai"]').waitFor();
  }
  await pan.fill('ABC');
  await submit.click();
  await page.getByRole('button', { name: 'Reset' }).click();
  await page.getByRole('button', { name: 'Reset' }).waitFor({ state: 'hidden' });
  await pan.fill('ABCPK1234L');
  await submit.click();

  await page.getByText('The customer has to confirm the request.').waitFor();
  await world.control('confirmCredit');
  await page.getByText(`hey ${name}`).waitFor();
  await readFactors(page);
  assert.deepEqual(world.faults, []);
});

test('the telecaller of a lead reads its report', async () => {
  const { db } = world.platform.core;
  const caller = db.find('User', { Mobile: mobileOf('tc') });
  const request = db.all('ExpReq').find((entry) => entry.HtmlReport && db.get('Lead', entry.CreditReportId));
  assert.ok(caller && request?.CreditReportId);
  db.update('Lead', request.CreditReportId, { TcallerId: caller.Id });

  const page = await world.openPhone({ as: caller.Mobile ?? '' });
  await openRoute(page, 'ViewReport', { Id: request.CreditReportId });
  await page.getByRole('button', { name: /^Payment History/ }).waitFor();
});
