import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Locator, Page } from 'playwright-core';

import { calledTwice } from '../local-platform/data/calls';
import { userOf } from '../local-platform/data/users';
import { countDrawings, drawnByScrolling } from './drawings';
import { back, button, choose, openMenu, letServerFinish, scrollUntil, text } from './steps';
import { shareWorld } from './world';

const world = await shareWorld();
const { db } = world.platform.core;

const countOn = async (card: Locator) => Number((await card.getAttribute('aria-label'))?.split(', ')[1]);

async function openTool(key: string, tile: string) {
  const page = await world.openPhone({ as: userOf(db, key).Mobile!, size: 'small' });
  await openMenu(page, 'Advisor Toolkit');
  await button(page, new RegExp(`^${tile}`)).click();
  return page;
}

/** Taps something that a list draws only once it is scrolled to. */
async function reach(page: Page, row: Locator) {
  await scrollUntil(page, row);
  await row.click();
}

/** Agrees to call back on the 15th of the next month. */
async function callBackAt(page: Page, time: string) {
  await button(page, 'Followup At, Set Time').click();
  await button(page, 'Next month').click();
  await button(page, /^15 \w+ \d{4}/).click();
  await page.locator('input[type=time]').fill(time);
  await button(page, 'Done').click();
}

test('a telecaller dials a lead, sends a template, agrees on a time and sees the counts move', async () => {
  const page = await openTool('tc', 'Lead Calls');
  const fresh = button(page, /^New, \d/);
  await scrollUntil(page, fresh);
  const before = await countOn(fresh);
  assert.ok(before > 30);
  await fresh.click();
  await button(page, /^Call /)
    .first()
    .click();
  // The templates that could not be fetched with the screen come with the dialog.
  await world.control('fail', { call: 'RuzuraroTemplates' });
  const failed = page.waitForResponse((answer) =>
    Boolean(answer.request().postData()?.includes('RuzuraroTemplates')),
  );
  await button(page, 'End call').click();
  await failed;

  await button(page, 'SMS').click();
  await choose(page, 'Template', 'Thank you');
  await button(page, /^Choose$/).click();
  await page
    .getByRole('alertdialog', { name: /^SMS to \d{10}$/ })
    .getByText(/^Bala Subramanian here.*Bala Subramanian\.$/)
    .waitFor();
  await button(page, 'OK').click();

  await button(page, /^Status/).click();
  await page.getByRole('option', { name: 'Busy' }).waitFor();
  await page
    .getByRole('searchbox')
    .or(page.getByRole('textbox', { name: /search/i }))
    .last()
    .fill('f');
  await page.getByRole('option', { name: 'Busy' }).waitFor({ state: 'detached' });
  await page.getByRole('option', { name: 'Followup' }).click();
  await page.getByRole('textbox', { name: 'Notes' }).fill('After the festival');
  assert.ok(await button(page, 'Submit').isDisabled());
  await callBackAt(page, '16:30');

  // A failure keeps the form, and only then is there a way out.
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await page.keyboard.press('Escape');
  assert.equal(await button(page, /^(Go )?back$/i).count(), 0);
  await world.control('fail', { call: 'InsertMyLeadCall', times: 1, status: 500 });
  await button(page, 'Submit').click();
  await button(page, /^(Go )?back$/i).waitFor();
  await button(page, /^Followup At, 15\/\d\d\/\d{4} 04:30 pm$/).waitFor();
  await button(page, 'Submit').click();
  // The server may have recorded the call before it broke down.
  await button(page, 'No, send it').click();

  await button(page, /^Call /)
    .first()
    .waitFor();
  await back(page);
  await button(page, `New, ${before - 1}`).waitFor();
  const [call, ...others] = db.all('LeadCall');
  assert.deepEqual([call?.Status, call?.Notes, others], ['Followup', 'After the festival', []]);
  assert.match(call?.CallbackAt ?? '', /-15T11:00:00\.000Z$/);
  assert.ok(call?.Duration);
});

test('a telecaller finds the agreed time among his follow-ups, and the partner his note in the history', async () => {
  const page = await openTool('tc', 'Lead Calls');
  await reach(page, button(page, /^RNR, \d/));
  await button(page, /^Call /)
    .first()
    .click();
  await button(page, 'End call').click();
  await choose(page, 'Status', 'Followup');
  await page.getByRole('textbox', { name: 'Notes' }).fill('Ask for his brother');
  await callBackAt(page, '09:15');
  await button(page, 'Submit').click();
  await button(page, /^Call /)
    .first()
    .waitFor();
  const lead = db.get('Lead', db.find('LeadCall', { Notes: 'Ask for his brother' })?.LeadId)!;
  const name = db.get('Contact', lead.ContactId)!.FullName!;

  await back(page);
  await back(page);
  await button(page, /^FollowUps/).click();
  await reach(page, button(page, new RegExp(`^${name}, Status: Open, Call \\| \\w+ 15th, 9:15 am`)));
  await choose(page, 'Status', 'Completed');
  await text(page, 'Changes saved successfully!!').waitFor();
  await back(page);
  await button(page, new RegExp(`^${name}, Status: Completed, Call \\| \\w+ 15th, 9:15 am`)).waitFor();

  const partner = await world.openPhone({ as: db.get('User', lead.ReferrerId)!.Mobile!, size: 'small' });
  await text(partner, 'My Leads').click();
  await reach(partner, button(partner, new RegExp(`^${name}, .*Followup`)));
  await button(partner, 'History').click();
  await text(partner, 'BALA (TC)').first().waitFor();
  await text(partner, 'Ask for his brother').last().waitFor();
  await text(partner, /^15 \w+ \d{4}, 09:15 am$/).waitFor();
});

test('a feedback without an answer comes back until its caller knows that it went through', async () => {
  const page = await openTool('tc', 'Lead Calls');
  await reach(page, button(page, /^RNR, \d/));
  const before = db.all('LeadCall').length;
  const dial = button(page, /^Call /).first();
  const who = (await dial.getAttribute('aria-label'))!;
  await dial.click();
  await button(page, 'End call').click();
  await world.control('drop', { call: 'InsertMyLeadCall', times: 1, after: true });
  await button(page, 'Submit').click();
  await text(page, /may or may not/).waitFor();
  await letServerFinish(page);
  await button(page, 'Submit').click();
  await button(page, "I'll check first").click();
  await back(page);

  const again = async () => {
    await button(page, who).click();
    await button(page, 'Cancel').click();
  };
  await again();
  await button(page, 'Submit').click();
  await button(page, 'Yes, it did').click();
  await again();
  await button(page, who).click();
  await button(page, 'End call').click();
  await button(page, 'Submit').click();
  await button(page, who).waitFor();
  assert.equal(db.all('LeadCall').length, before + 2);
});

test('a call is asked about though the phone has ended the app during it, before any list is there', async () => {
  const page = await openTool('tc', 'Lead Calls');
  await reach(page, button(page, /^RNR, \d/));
  const before = db.all('LeadCall').length;
  await button(page, /^Call /)
    .first()
    .click();
  await button(page, 'End call').waitFor();
  await world.control('fail', { call: 'MyLeads', times: 1, error: 'ERR_SERVER' });
  await page.reload();
  await button(page, 'Submit').click();
  await button(page, /^Call /)
    .first()
    .waitFor();
  assert.equal(db.all('LeadCall').length, before + 1);
});

test('skips and calls through a campaign status until nobody is left', async () => {
  const page = await openTool('tc', 'Campaign Calls');
  await reach(page, button(page, 'Login, 2'));
  const number = text(page, /^\d{10}$/).last();
  const skipped = await number.innerText();
  await button(page, 'Skip').click();
  await text(page, skipped).waitFor({ state: 'detached' });

  // The call keeps its status and is offered again, but its feedback is not.
  await button(page, 'Call now').click();
  await button(page, 'End call').click();
  await button(page, 'Submit').click();
  await button(page, 'Call now').click();
  await button(page, 'Cancel').click();
  await button(page, 'Call now').click();
  await button(page, 'End call').click();
  await choose(page, 'Status', 'Interested');
  await button(page, 'Submit').click();
  await text(page, 'No More Calls').waitFor();

  await back(page);
  await scrollUntil(page, button(page, /^Interested, 13$/));
  assert.equal(await button(page, /^Login, /).count(), 0);
});

test('a feedback that was not touched is asked for after each end of the app, until it is refused', async () => {
  const page = await openTool('tc', 'Campaign Calls');
  const openStatus = async (status: RegExp) => {
    await openMenu(page, 'Advisor Toolkit');
    await button(page, /^Campaign Calls/).click();
    await reach(page, button(page, status));
  };
  await reach(page, button(page, /^Line Busy, \d/));
  const number = await text(page, /^\d{10}$/)
    .last()
    .innerText();
  await button(page, 'Call now').click();
  await button(page, 'End call').click();
  await button(page, 'Submit').waitFor();
  // Only the browser does not tell by itself that its user is back from a call.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));

  // He comes back from the call to its feedback. Once he was there, it waits for him in the calls.
  await page.goto(world.platform.url);
  await button(page, 'Submit').waitFor();
  await text(page, number).last().waitFor();

  // Another status offers another call.
  await page.goto(world.platform.url);
  await openStatus(/^Interested, \d/);
  await button(page, 'Submit').waitFor();
  await text(page, number).last().waitFor();
  await world.control('fail', { call: 'UpdateMyRuzuraro', times: 1, error: 'ERR_PERMISSION' });
  await choose(page, 'Status', 'Interested');
  await button(page, 'Submit').click();
  await back(page);

  await page.goto(world.platform.url);
  await openStatus(/^RNR, \d/);
  await button(page, 'Call now').waitFor();
  await page.waitForTimeout(1000);
  assert.equal(await button(page, 'Submit').count(), 0);
});

test('updates a call picked from the recent ones, and finds a company', async () => {
  const waiting = db.where('Ruzuraro', { Status: 'RNR' });
  const { Id } = waiting.find(({ TcontactId }) => db.get('Tcontact', TcontactId)?.Mobile === calledTwice)!;
  db.update('Ruzuraro', Id, { UpdatedAt: new Date(Date.now() - 29 * 86_400_000).toISOString() });
  const page = await openTool('tc', 'Campaign Call List');
  await page.getByRole('group', { name: 'TOTAL CALLS 120' }).waitFor();
  const completed = await page.getByRole('group', { name: /^COMPLETED/ }).getAttribute('aria-label');
  await button(page, /^RNR, 10/).click();
  await button(page, 'Call now').click();
  await button(page, 'End call').click();
  await button(page, 'Submit').click();
  await button(page, 'Call now').waitFor();
  await back(page);

  await button(page, 'UPDATE').click();
  assert.ok(await button(page, 'Search').isDisabled());
  await button(page, 'Recent Call History').click();
  await button(page, new RegExp(`^${calledTwice}`)).click();
  await button(page, 'Search').click();
  await button(page, /^RNR, Loan, Gopal Varma/).waitFor();
  await button(page, /^Pending, Loan, Gopal Varma/).click();
  await choose(page, 'Status', 'Not Interested');
  await button(page, 'Submit').click();
  await button(page, /^Not Interested, Loan, Gopal Varma/).waitFor();
  await back(page);
  await page.getByRole('group', { name: `COMPLETED ${Number(completed?.split(' ')[1]) + 1}` }).waitFor();

  await button(page, 'Find Company').click();
  await page.getByRole('textbox', { name: 'Company' }).fill('textiles');
  await button(page, 'Search').click();
  const last = db.all('LoanBankCompanies').findLast(({ CompanyName }) => CompanyName?.includes('TEXTILES'));
  await scrollUntil(page, text(page, last!.CompanyCode!));
});

for (const tile of ['Lead Calls', 'Campaign Calls', 'Campaign Call List']) {
  test(`scrolling "${tile}" draws nothing again`, async () => {
    const page = await world.openPhone({ as: userOf(db, 'tc').Mobile!, size: 'small' });
    await countDrawings(page);
    await openMenu(page, 'Advisor Toolkit');
    await button(page, new RegExp(`^${tile}`)).click();
    await button(page, /^RNR, \d/).waitFor();
    assert.equal(await drawnByScrolling(page, button(page, /^RNR, \d/)), 0);
  });
}

const policies = (page: Page) => button(page, /, (\d+ Days|EXPIRED)/);

test('a partner filters the renewals, renews one, and is refused a second time', async () => {
  const page = await openTool('partner', 'Renewals');
  const due = db.all('MotorPolicy').filter(({ LeadId, PolicyExpiry }) => {
    const days = (Date.parse(PolicyExpiry!) - Date.now()) / 86_400_000;
    return db.get('Lead', LeadId)?.ReferrerId === userOf(db, 'partner').Id && days > -60 && days < 90;
  });
  await button(page, `Motor Renewals, ${due.length}`).click();
  await text(page, 'Renewal status :').first().waitFor({ state: 'attached' });
  assert.equal(await button(page, /^Referrer/).count(), 0);
  await choose(page, 'Renewal Status', '(No Renewal)');
  await text(page, 'Renewal status :').first().waitFor({ state: 'detached' });

  const renew = async () => {
    // No second tap reaches what has come under the finger: the dialog, and then the card below it.
    await button(page, 'Create Renewal Lead').first().dblclick();
    await button(page, /^Renew$/).dblclick();
  };
  await renew();
  await button(page, /^OK$/).click();
  await text(page, 'Renewal From Previous Lead').waitFor();
  await back(page);
  await renew();
  await text(page, 'Renewal Lead Exists').waitFor();

  // Without an answer the list is read again, and both policies have left those without a renewal.
  const second = await policies(page).nth(1).getAttribute('aria-label');
  await world.control('drop', { call: 'InsertRenewalMotorPolicyLead', after: true });
  await button(page, 'Create Renewal Lead').nth(1).click();
  await button(page, /^Renew$/).click();
  await text(page, /^No answer came/).waitFor();
  await button(page, second!).waitFor({ state: 'detached' });
});

test('a sales partner also filters them by referrer', async () => {
  const page = await openTool('bl', 'Renewals');
  await button(page, /^Motor Renewals, \d/).click();
  await button(page, /, EXPIRED/)
    .first()
    .waitFor();
  await choose(page, 'Referrer', /Farah Khan/);
  await button(page, /, 65 Days/).waitFor();
  assert.equal(await policies(page).count(), 3);
});
