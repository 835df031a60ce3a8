import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { knownInvestors } from '../local-platform/data/funds';
import { userOf } from '../local-platform/data/users';
import { unitsHeld } from '../local-platform/rules/funds.ledger';
import { mobileOf } from './rows';
import { button, openInvestments, openMenu, letServerFinish, scrollUntil, text } from './steps';
import { shareWorld } from './world';

const world = await shareWorld();
const db = () => world.platform.core.db;
const { full } = knownInvestors;
const client = () => db().find('MfUser', { Pan: full.Pan })!;
const customer = () => db().find('MfUser', { UserId: userOf(db(), 'waiting').Id })!;
const plan = (PrefName: string) => db().find('MfuScheme', { PrefName })!;
const lines = (MfUserId: string, fund: string) =>
  db().where('MfFolio', { MfUserId, MfuSchemeId: plan(fund).Id });
const units = (MfUserId: string, fund: string) =>
  lines(MfUserId, fund).reduce((sum, folio) => sum + unitsHeld(db(), folio), 0);
const livePlans = (MfUserId: string, fund: string, SipType: string) =>
  lines(MfUserId, fund).flatMap(({ Id }) =>
    db().where('MfSipReg', { MfFolioId: Id, SipType, Status: 'Live' }),
  );
const account = (MfCanId: unknown, DefaultAccFlag = 'Y') =>
  db().find('MfBank', { MfCanId: String(MfCanId), DefaultAccFlag })!;

const tap = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last().click();
const chip = (page: Page, name: string) => page.getByRole('radio', { name, exact: true }).click();
const option = (page: Page, name: string | RegExp) => page.getByRole('option', { name }).first();
const box = (page: Page, name: string | RegExp) => page.getByRole('textbox', { name });
/** Begin to wait before the tap that asks: the answer may come before the tap has ended. */
const answerOf = async (page: Page, field: string) =>
  (
    await page.waitForResponse((response) => response.request().postData()?.includes(field) ?? false)
  ).finished();

async function pick(page: Page, field: RegExp, entry: string | RegExp) {
  await button(page, field).click();
  await option(page, entry).click();
  await page.getByRole('option').first().waitFor({ state: 'hidden' });
}

async function open(as: string, link: 'Search Funds' | 'Mf Transact', tile?: string) {
  const page = await world.openPhone({ as: mobileOf(as), size: 'small' });
  await openInvestments(page, as === 'waiting');
  await tap(page, link);
  if (tile) await tap(page, tile);
  return page;
}

async function chooseClient(page: Page) {
  await page.getByPlaceholder('Search by name or CAN…').fill(full.Pan);
  await option(page, new RegExp(`^${full.FullName}, PAN: ${full.Pan} · Mob: \\d{10}$`)).click();
  await button(page, 'Clear client').waitFor();
}

async function chooseAnotherClient(page: Page) {
  await page.getByPlaceholder('Search by name or CAN…').fill('');
  await page.getByRole('option').filter({ hasNotText: full.FullName }).first().click();
  await button(page, 'Clear client').waitFor();
}

async function payInside(page: Page) {
  const portal = page.frameLocator('iframe >> nth=-1');
  await portal.getByRole('button', { name: 'Pay now' }).click();
  await portal.getByText('Payment received').waitFor();
  await portal.getByRole('button', { name: 'Back to the app' }).click();
}

/** Presses a button that opens a page outside the app, and agrees there. */
async function agreeOutside(page: Page, opener: string, agree: string, outcome: string) {
  const [outside] = await Promise.all([page.context().waitForEvent('page'), tap(page, opener)]);
  await tap(outside, agree);
  await outside.getByText(outcome).waitFor();
  await outside.close();
}

async function startBuying(page: Page, fund: string, kind: string) {
  await page.getByPlaceholder('Search fund name...').fill(`${fund} regular growth`);
  await button(page, `${fund} Regular Plan Growth`).click();
  await text(page, 'Fund Overview').waitFor();
  await tap(page, 'Buy');
  await tap(page, kind);
}

async function chooseHolding(page: Page, fund: string) {
  const house = fund.split(' ')[0]!;
  const held = db().where('MfFolio', { MfUserId: client().Id });
  const { FolioNo } = held.find(({ MfuSchemeId }) => db().get('MfuScheme', MfuSchemeId)?.PrefName === fund)!;
  await button(page, /^Fund \(AMC\) Name/).click();
  await page.getByPlaceholder('Search Select Fund').fill(house.slice(1, 5));
  await option(page, house).click();
  await page.getByRole('option').first().waitFor({ state: 'hidden' });
  await pick(page, /^Folio No/, FolioNo!);
  await pick(page, /^(Source )?Scheme,/, fund);
}

async function choosePlanDates(page: Page) {
  for (const field of [/^Start Date/, /^End Date/]) {
    await button(page, field).click();
    await page.getByTestId('dateTimePicker').getByText('15', { exact: true }).click();
  }
}

test('a customer searches, reads a fund and pays a purchase; a refused order keeps its form', async () => {
  const fund = 'Sahyadri Mid Cap Fund';
  const page = await open('waiting', 'Search Funds');
  const choosePayment = async () => {
    await pick(page, /^Folio No/, 'NEW');
    await pick(page, /^Source account no/, account(customer().MfCanId).AccountNo!);
    await chip(page, 'UPI');
  };
  await startBuying(page, fund, 'Lumpsum (One-Time)');
  await chip(page, '₹500');
  await text(page, 'Minimum amount is 1000').waitFor();
  await chip(page, 'Monthly SIP');
  await text(page, 'Day of SIP is required.').waitFor();
  assert.equal(await text(page, /^Minimum amount/).count(), 0);
  await chip(page, 'One Time');
  await chip(page, '₹5000');
  await tap(page, 'Buy');
  await tap(page, 'Pay');
  await text(page, 'Folio No is required').waitFor();
  await choosePayment();

  await world.control('fail', { call: 'UserMfTransact', error: 'ERR_ORDER: The bank is closed' });
  await tap(page, 'Pay');
  await page.getByText('The bank is closed').waitFor();
  await button(page, 'Pay').dblclick();
  await page.frameLocator('iframe').getByText('₹5,000', { exact: true }).waitFor();
  assert.equal(units(customer().Id, fund), 0);

  // The phone ends the app over the payment, and he orders the same from the home.
  await page.goto(world.platform.url);
  await openInvestments(page, true);
  await tap(page, 'Search Funds');
  await startBuying(page, fund, 'Lumpsum (One-Time)');
  await chip(page, '₹5000');
  await tap(page, 'Buy');
  await choosePayment();
  await tap(page, 'Pay');
  await text(
    page,
    /^You have already sent this one.\s+Purchase of ₹5,000 for .*, Sahyadri Mid Cap.* · /,
  ).waitFor();
  await tap(page, 'Open its payment');
  await payInside(page);
  await page.goto(world.platform.url);
  await openInvestments(page, true);
  await tap(page, 'My Folios');
  await button(page, 'View Folios').click();
  await scrollUntil(page, button(page, new RegExp(`^${fund}`)));
  assert.equal(db().where('MfTransact', { MfCanId: customer().MfCanId }).length, 1);
});

test('a customer registers a mandate and, after a reload, starts a SIP on it from the cart', async () => {
  const fund = 'Peepal Flexi Cap Fund';
  const second = account(customer().MfCanId, 'N');
  const page = await open('waiting', 'Mf Transact');
  await world.control('fail', { call: 'MyMfUser', error: 'ERR_INTERNAL' });
  await tap(page, 'Mandate Registration');
  await tap(page, 'Try again');
  await pick(page, /^Select Bank/, second.AccountNo!);
  await chip(page, second.AvailableEmandate === 'D' ? 'Debit Card' : 'Internet Banking');
  await agreeOutside(page, 'Register Mandate', 'Approve', 'Mandate registered');

  await tap(page, 'SIP');
  await startBuying(page, fund, 'Monthly SIP');
  await chip(page, '4');
  await box(page, 'Invest Amount').fill('30000');
  await tap(page, 'Buy');
  await pick(page, /^Folio No/, 'NEW');
  // Nobody is told that a mandate is missing while the list of them is on its way.
  await world.control('delay', { call: 'MyPayeezzs', ms: 1500, times: 1 });
  await pick(page, /^Source account no/, second.AccountNo!);
  await chip(page, 'Net Banking');
  await tap(page, 'Add to Cart');
  await text(page, 'No one-time funds in your cart.').waitFor();

  await page.goto(world.platform.url);
  await openInvestments(page, true);
  await tap(page, 'Search Funds');
  await button(page, /^Himagiri Bluechip/).click();
  await tap(page, 'Cart, 1');
  await page.getByRole('tab', { name: 'Monthly SIP, 1' }).click();
  await text(page, 'Monthly SIP · Day 4').waitFor();
  await tap(page, 'Start SIP');
  await payInside(page);
  await text(page, 'No Funds Chosen').waitFor();
  assert.deepEqual(
    livePlans(customer().Id, fund, 'SIP').map(({ Amount }) => Amount),
    [30_000],
  );
});

test('a closed plan gives way to an open one of its fund, where there is one', async () => {
  const page = await open('waiting', 'Search Funds');
  await page.getByPlaceholder('Search fund name...').fill('telecom regular');
  await button(page, /^Zephyr Media/).click();
  await tap(page, 'Buy');
  await text(page, 'Select investment type').waitFor();
  assert.equal(await button(page, /^(Monthly SIP|Lumpsum)/).count(), 0);
  await tap(page, 'Cancel');
  await tap(page, 'Search');
  await page.getByPlaceholder('Search fund name...').fill('institutional');
  await button(page, /^Himagiri Bluechip Fund Institutional/).click();
  await tap(page, 'Buy');
  await text(page, 'Switched to an open plan').waitFor();
  await text(page, 'Himagiri Bluechip Fund Regular Plan Growth').waitFor();
});

test('a cart goes on after a refused order, and opens its payments one by one', async () => {
  const { Id, MfCanId, UserId } = customer();
  const Can = db().get('MfCan', MfCanId)?.CanId;
  const group = (fund: string, Amount: number) => {
    const { SchemeCode: Scheme, FundCode: FundName } = plan(fund);
    const Purchase = [{ FolioNo: 'NEW', Scheme, FundName, SchemeName: fund, Amount }];
    const BankId = account(MfCanId).Id;
    return [{ TempId: fund, TxnType: 'Purchase', TotalAmount: Amount, MfCanId, Can, BankId, Purchase }];
  };
  const [first, second] = ['Zephyr Gold Fund', 'Pournami ELSS Tax Saver Fund'] as const;
  const cart = { a: group(first, 1000), b: group('Banyan Liquid Fund', 10), c: group(second, 2000) };
  const page = await open('waiting', 'Search Funds');
  await page.evaluate(([key, stored]) => localStorage.setItem(key, stored), [
    UserId!,
    JSON.stringify(cart),
  ] as const);
  await button(page, /^Himagiri Bluechip/).click();
  await tap(page, 'Cart, 3');
  await tap(page, 'Buy Now');
  await text(page, 'Submitted 2, failed 1').waitFor();
  await payInside(page);
  await page.frameLocator('iframe >> nth=-1').getByText(second).waitFor();
  // Left unpaid, its page is found again in the cart.
  await button(page, 'Back').last().click();
  await text(page, second).waitFor();
  await tap(page, 'Open its payment');
  await payInside(page);
  await text(page, 'Not paid yet').waitFor({ state: 'hidden' });
  await text(page, /^Banyan Liquid Fund: This is below the minimum/).waitFor();
  assert.ok(units(Id, first) > 0 && units(Id, second) > 0);
  await tap(page, 'Remove Banyan Liquid Fund');
  await text(page, 'No Funds Chosen').waitFor();
});

test('a cart whose order got no answer says so, and asks before it sends it again', async () => {
  const page = await open('waiting', 'Search Funds');
  await startBuying(page, 'Sahyadri Mid Cap Fund', 'Lumpsum (One-Time)');
  await chip(page, '₹5000');
  await tap(page, 'Buy');
  await pick(page, /^Folio No/, 'NEW');
  await pick(page, /^Source account no/, account(customer().MfCanId).AccountNo!);
  await chip(page, 'UPI');
  await tap(page, 'Add to Cart');
  const orders = db().all('MfTransact').length;
  await world.control('drop', { call: 'UserMfTransact', after: true });
  await tap(page, 'Buy Now');
  await text(page, /^Sahyadri Mid Cap.*may or may not have been saved/)
    .first()
    .waitFor();
  await tap(page, 'Buy Now');
  // It is no use to look before the server has done with it.
  await text(page, /^No answer came\. Checking/).waitFor();
  assert.equal(await button(page, "I'll check first").count(), 0);
  await letServerFinish(page);
  await tap(page, "I'll check first");
  assert.equal(db().all('MfTransact').length, orders + 1);
});

test('a partner places a SIP from the hub, and cannot leave while it is on its way', async () => {
  const fund = 'Kaveri Large & Mid Cap Fund';
  const page = await open('partner', 'Mf Transact', 'SIP');
  await chooseClient(page);
  await tap(page, 'Continue');
  await world.control('fail', { call: 'MfuThresholds', error: 'ERR_SERVER', times: 1 });
  await tap(page, `${fund} Regular Plan Growth`);
  await text(page, 'The least amount of this fund could not be read').waitFor();
  await tap(page, 'Try again');
  await chip(page, '3');
  await box(page, 'Amount (min ₹500)').fill('2,500');
  await tap(page, 'Continue');
  await text(page, 'Monthly SIP · ₹2,500').waitFor();
  await pick(page, /^Folio No/, 'NEW');
  await chip(page, 'PayEezz');
  await pick(page, /^Source Account/, account(client().MfCanId, 'N').AccountNo!);
  await tap(page, 'Submit for Payment');
  await text(page, 'Mandate not available').waitFor();
  await tap(page, 'OK');
  const { Id: BankId, AccountNo } = account(client().MfCanId);
  await Promise.all([answerOf(page, `BankId,=,${BankId}`), pick(page, /^Source Account/, AccountNo!)]);
  await world.control('delay', { call: 'AddTransact', ms: 1500 });
  await tap(page, 'Submit for Payment');
  await button(page, 'Back').first().click();
  await payInside(page);
  await tap(page, 'Submit for Payment');
  await text(page, 'Place another order?').waitFor();
  assert.deepEqual(
    livePlans(client().Id, fund, 'SIP').map(({ Amount }) => Amount),
    [2500],
  );
});

test("another client's order begins anew, and the same client's goes on", async () => {
  const fund = 'Kaveri Large & Mid Cap Fund Regular Plan Growth';
  const page = await open('partner', 'Mf Transact', 'SIP');
  await chooseClient(page);
  await tap(page, 'Continue');
  await tap(page, fund);
  const amount = box(page, 'Amount (min ₹500)');
  await amount.fill('7,500');
  const changeClient = async (choice: () => Promise<void>) => {
    await button(page, 'Back').first().click();
    await tap(page, 'Clear client');
    await choice();
    await tap(page, 'Continue');
  };
  await changeClient(() => chooseClient(page));
  assert.equal(await amount.inputValue(), '7,500');
  await changeClient(() => chooseAnotherClient(page));
  await button(page, fund).waitFor();
  assert.equal(await amount.count(), 0);
});

test('what a client takes out waits for his return, and is not what another one does', async () => {
  const page = await open('partner', 'Mf Transact', 'SWP');
  const amount = box(page, 'Amount');
  const clear = async () => {
    await tap(page, 'Clear client');
    await amount.waitFor({ state: 'detached' });
    await button(page, /^Search client/).click();
  };
  await chooseClient(page);
  await chooseHolding(page, 'Kaveri Long Duration Fund');
  await amount.fill('777');
  await clear();
  await chooseClient(page);
  assert.equal(await amount.inputValue(), '777');
  await clear();
  await chooseAnotherClient(page);
  await clear();
  await chooseClient(page);
  await button(page, /^Fund \(AMC\) Name, Select Fund/).waitFor();
  assert.equal(await amount.count(), 0);
});

test("a partner buys more from a folio's details, into that folio", async () => {
  const fund = 'Himagiri Bluechip Fund';
  const before = units(client().Id, fund);
  const page = await world.openPhone({ as: mobileOf('partner'), size: 'small' });
  await openMenu(page, 'Advisor Toolkit');
  await button(page, /^Mutual Funds/).click();
  await tap(page, 'P&L');
  await button(page, 'Select Folio').click();
  await page.getByPlaceholder(/^Search select/).fill(full.FullName);
  await option(page, new RegExp(`^${full.FullName} \\|`)).click();
  // On a weak network the investor comes late, and the order must still be theirs.
  await world.control('delay', { call: 'MyMfUser', ms: 1500 });
  await button(page, /^Himagiri Bluechip/)
    .first()
    .click();
  await tap(page, 'Transact');
  await tap(page, 'Lumpsum (One-Time)');
  await chip(page, '₹10,000');
  await tap(page, 'Continue');
  await button(page, `Folio No, ${lines(client().Id, fund)[0]?.FolioNo}`).waitFor();
  await pick(page, /^Source Account/, /Bank/);
  await chip(page, 'NEFT');
  await tap(page, 'Submit for Payment');
  await payInside(page);
  assert.equal(lines(client().Id, fund).length, 1);
  assert.ok(units(client().Id, fund) > before);
});

test('a partner switches, and a refused switch leads back to its form', async () => {
  const target = 'Banyan Liquid Fund';
  const page = await open('partner', 'Mf Transact', 'Switch');
  await chooseClient(page);
  await chooseHolding(page, 'Banyan Corporate Bond Fund');
  await text(page, 'Available Position').scrollIntoViewIfNeeded();
  await pick(page, /^Target Scheme/, `${target} - Regular`);
  await chip(page, 'Specific Amount');
  await box(page, 'Amount').fill('99,00,000');
  await tap(page, 'Review Switch');
  await tap(page, 'Confirm');
  await page.getByText('That is more than the folio holds').waitFor();
  await tap(page, 'Back');
  await box(page, 'Amount').fill('2,500');
  await tap(page, 'Review Switch');
  await text(page, '₹2500').waitFor();
  // The answer comes while a notification's screen lies over the order.
  await world.control('delay', { call: 'AddTransact', ms: 2500, times: 1 });
  const answered = answerOf(page, 'AddTransact');
  await tap(page, 'Confirm');
  await page.evaluate(() =>
    dispatchEvent(
      new CustomEvent('push:opened', { detail: { data: { AndroidLink: 'quilmora://quilmora/Profile' } } }),
    ),
  );
  await text(page, /^Mobile: /).waitFor();
  await answered;
  await page.waitForTimeout(500);
  await tap(page, 'Back');
  await agreeOutside(page, 'Open', 'Approve', 'Order approved');
  assert.ok(units(client().Id, target) > 0);
  await tap(page, 'Done');
  await button(page, /^Menu/).waitFor();
});

test('a partner registers an STP and an SWP', async () => {
  const fund = 'Kaveri Long Duration Fund';
  const count = (SipType: string) => db().where('MfSipReg', { InvName: full.FullName, SipType }).length;
  const [transfers, withdrawals] = [count('STP'), count('SWP')];
  const page = await open('partner', 'Mf Transact', 'STP');
  await chooseClient(page);
  await chooseHolding(page, 'Kaveri Gold Savings Fund');
  await text(page, 'Stp-Out is not allowed for this scheme').waitFor();
  await pick(page, /^Source Scheme, Select/, fund);
  await pick(page, /^Target Scheme/, 'Kaveri Small Cap Fund - Regular');
  await box(page, 'Amount').fill('1000');
  await chip(page, '10');
  await choosePlanDates(page);
  await chip(page, 'Weekly');
  assert.ok(await button(page, 'Review Stp').isDisabled());
  await chip(page, 'Tuesday');
  await tap(page, 'Review Stp');
  await tap(page, 'Confirm');
  await text(page, 'Transaction Submitted').waitFor();
  assert.equal(count('STP'), transfers);
  await agreeOutside(page, 'Open', 'Approve', 'Order approved');
  assert.equal(count('STP'), transfers + 1);

  await tap(page, 'Done');
  await openInvestments(page);
  await tap(page, 'Mf Transact');
  await tap(page, 'SWP');
  await chooseClient(page);
  await chooseHolding(page, fund);
  await box(page, 'Amount').fill('500');
  await page.getByRole('checkbox', { name: 'Payout to bank' }).click();
  await pick(page, /^Payout Bank Account/, /Bank/);
  await chip(page, '2');
  await choosePlanDates(page);
  await tap(page, 'Review Swp');
  await tap(page, 'Confirm');
  await text(page, 'No payment link').waitFor();
  assert.equal(count('SWP'), withdrawals + 1);
});

test('an SWP whose answer was lost is asked about before the next, and none is sent without a connection', async () => {
  const count = () => db().where('MfSipReg', { InvName: full.FullName, SipType: 'SWP' }).length;
  const before = count();
  const page = await open('partner', 'Mf Transact', 'SWP');
  await chooseClient(page);
  await chooseHolding(page, 'Kaveri Long Duration Fund');
  await box(page, 'Amount').fill('600');
  await chip(page, '3');
  await choosePlanDates(page);
  await tap(page, 'Review Swp');
  await world.control('drop', { call: 'AddTransact', after: true });
  await tap(page, 'Confirm');
  await page.getByText(/may or may not have been saved/).waitFor();
  await letServerFinish(page);
  await tap(page, 'Back');
  await tap(page, 'Review Swp');
  await tap(page, 'Confirm');
  const question = text(
    page,
    /^SWP of ₹600 for .*, Kaveri Long Duration Fund.* the app cannot tell\. A request for approval/,
  );
  await question.waitFor();
  await tap(page, "I'll check first");
  assert.equal(count(), before + 1);

  // Another amount is another order, also after the app was closed.
  await page.reload();
  await page.getByRole('button', { name: 'Review Swp', disabled: false }).waitFor();
  // The phone has its right time again.
  await letServerFinish(page);
  assert.equal(await box(page, 'Amount').inputValue(), '600');
  await box(page, 'Amount').fill('700');
  await tap(page, 'Review Swp');
  await page.context().setOffline(true);
  await tap(page, 'Confirm');
  await page.getByText(/^No connection/).waitFor();
  await page.context().setOffline(false);
  await tap(page, 'Confirm');
  await question.waitFor();
  await tap(page, 'Yes, send this too');
  await text(page, 'Transaction Submitted').waitFor();
  assert.equal(count(), before + 2);
});

test('a partner completes a cart for a client', async () => {
  const fund = 'Pournami Multi Asset Fund';
  const partner = db().find('MfUser', { UserId: userOf(db(), 'partner').Id })!;
  const page = await open('partner', 'Search Funds');
  await startBuying(page, fund, 'Monthly SIP');
  await chip(page, '2');
  await chip(page, '₹1000');
  await tap(page, 'Buy');
  await pick(page, /^Folio No/, 'NEW');
  await Promise.all([
    answerOf(page, 'MyPayeezzs'),
    pick(page, /^Source account no/, account(partner.MfCanId).AccountNo!),
  ]);
  await chip(page, 'UPI');
  await tap(page, 'Add to Cart');
  await page.getByRole('tab', { name: 'Monthly SIP, 1' }).click();
  await tap(page, 'Start SIP');
  await chooseClient(page);
  const { AccountNo } = account(client().MfCanId);
  await pick(page, /^Source Bank/, AccountNo!);
  await pick(page, /^Mandate Bank/, AccountNo!);
  await pick(page, /^PRN/, /max ₹25000$/);
  await box(page, 'Amount #1').fill('400');
  await tap(page, 'Place order');
  await page.getByText(/^Each SIP leg must be ≥ ₹500\. #1 Pournami.* is ₹400\./).waitFor();
  await box(page, 'Amount #1').fill('2,500');
  await agreeOutside(page, 'Place order', 'Pay now', 'Payment received');
  await text(page, 'No Funds Chosen').waitFor();
  // Nobody tells the app what became of a page outside it.
  await text(page, 'Sent for payment').waitFor();
  assert.deepEqual(
    livePlans(client().Id, fund, 'SIP').map(({ Amount }) => Amount),
    [2500],
  );
});

test('an administrator redeems all units, told when an answer is lost, and cancels a SIP', async () => {
  const fund = 'Banyan Equity Hybrid Fund';
  const page = await open('admin', 'Mf Transact', 'SIP Cancellation');
  // The registrations that can be read show what they are, also while others of them cannot.
  await world.control('fail', { call: 'MySchemes' });
  await chooseClient(page);
  await button(page, /^Cancel This, Himagiri Liquid/).waitFor();
  await tap(page, 'Try again');
  const cancel = button(page, /^Cancel This, Tamarai Flexi Cap/);
  await cancel.scrollIntoViewIfNeeded();
  await cancel.click();
  await tap(page, 'Service issue');
  await page.getByText(/^Cancel request raised\. GORN: \d+$/).waitFor();
  await button(page, /^Cancel This, Himagiri Liquid/).waitFor();
  assert.equal(await cancel.count(), 0);
  assert.equal(livePlans(client().Id, 'Tamarai Flexi Cap Fund', 'SIP').length, 0);
  await world.control('drop', { call: 'CancelScheme', after: true });
  const unanswered = button(page, /^Cancel(ling…| This), Himagiri Liquid/);
  await unanswered.click();
  await tap(page, 'Service issue');
  await unanswered.waitFor({ state: 'detached' });
  await tap(page, 'Clear client');
  await button(page, /^Cancel This/)
    .first()
    .waitFor({ state: 'detached' });

  await tap(page, 'Back');
  await tap(page, 'Redemption');
  await chooseClient(page);
  await chooseHolding(page, fund);
  await text(page, 'Available Position').waitFor();
  await chip(page, 'All Units');
  await tap(page, 'Review Redeem');
  await text(page, 'Available Position').waitFor({ state: 'hidden' });
  await text(page, String(units(client().Id, fund))).waitFor();
  const orders = db().all('MfTransact').length;
  await world.control('drop', { call: 'AddTransact', after: true });
  await tap(page, 'Confirm');
  await page.getByText(/may or may not have been saved/).waitFor();
  assert.equal(db().all('MfTransact').length, orders + 1);
  await letServerFinish(page);
  await tap(page, 'Confirm');
  await tap(page, 'No, send it');
  await agreeOutside(page, 'Open', 'Approve', 'Order approved');
  assert.equal(units(client().Id, fund), 0);
});
