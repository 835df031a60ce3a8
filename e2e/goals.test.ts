import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Locator, Page } from 'playwright-core';

import { knownInvestors } from '../local-platform/data/funds';
import { planningCustomer } from '../local-platform/data/goals';
import { userOf } from '../local-platform/data/users';
import { mobileOf } from './rows';
import { button, openInvestments, openMenu, text } from './steps';
import { shareWorld } from './world';

const world = await shareWorld();
const db = () => world.platform.core.db;

const tap = (within: Page | Locator, name: string | RegExp) =>
  within.getByRole('button', { name, exact: true }).last().click();
const box = (page: Page, name: RegExp) => page.getByRole('textbox', { name });
const card = (page: Page, name: string | RegExp) => page.getByRole('group', { name });
const option = (page: Page, name: string | RegExp) => page.getByRole('option', { name }).first();
const back = (page: Page) =>
  button(page, /^Back$/)
    .first()
    .click();

async function openHome(as = 'partner') {
  const page = await world.openPhone({ as: mobileOf(as), size: 'small' });
  await openInvestments(page, as === 'waiting');
  return page;
}

async function openGoals() {
  const page = await openHome();
  await tap(page, 'Fund Research');
  await tap(page, 'Ze Devevur');
  return page;
}

async function outsideOf(page: Page, name: string) {
  const [outside] = await Promise.all([page.context().waitForEvent('page'), tap(page, name)]);
  return outside;
}

test('a wealth goal for a new contact ends in a placed order', async () => {
  const page = await world.openPhone({ as: mobileOf('partner'), size: 'small' });
  await openMenu(page, 'Advisor Toolkit');
  await button(page, /^Goal Planner/).click();
  await tap(page, '+ New');
  await box(page, /^Full name/).fill('Nila Raman');
  await box(page, /^Mobile/).fill('91234-00077');
  await tap(page, 'Create & select');
  await text(page, /^Not on contact record/).waitFor();
  await box(page, /^Age/).fill('60');
  await tap(page, 'Change');
  await button(page, /^Nila Raman/).click();
  await tap(page, 'Continue');
  await text(page, 'What is the goal?').waitFor();
  await back(page);
  await page.getByPlaceholder(/^Search by name/).fill('Nila');
  await button(page, /^Nila Raman/).click();
  assert.equal(await box(page, /^Age/).inputValue(), '60');
  await tap(page, 'Continue');
  await tap(page, 'Wealth Creation');
  await text(page, '→ 10 years of investment (120 months)').waitFor();
  await tap(page, 'Continue');
  await box(page, /^One-time investment/).fill('2,50,000');
  await text(page, '₹7,76,462').waitFor();
  await tap(page, 'Home');
  await text(page, 'Current age').waitFor();
  await tap(page, 'Continue');
  await page.getByRole('radio', { name: 'Monthly SIP' }).click();
  await box(page, /^Monthly SIP amount/).fill('5,000');
  await tap(page, 'See recommended baskets');
  await tap(page, 'Take Test');
  for (let number = 1; number <= 6; number += 1) {
    await text(page, `Question ${number} of 12`).waitFor();
    await page.getByRole('radio', { name: /^C\./ }).click();
    // The phone ends the app.
    if (number === 3) await page.reload();
    await tap(page, number < 6 ? 'Next' : 'Finish (6)');
  }
  await tap(page, 'Save & Continue');
  const basket = card(page, 'Wealth Creation');
  await basket.getByText('🧬 DNA Pick').waitFor();
  await tap(basket, 'Time Machine');
  await basket.getByText('₹6,00,000').waitFor();
  const [report] = await Promise.all([
    page.waitForResponse((response) => !!response.request().postData()?.includes('MfGoalPlanReport')),
    outsideOf(page, 'Download full report (PDF)'),
  ]);
  const { data } = (await report.json()) as { data: { MfGoalPlanReport: { PdfUrl: string } } };
  assert.match(await (await fetch(data.MfGoalPlanReport.PdfUrl)).text(), /^%PDF/);

  await tap(basket, 'Load to Cart');
  await page.getByRole('tab', { name: 'Monthly SIP, 4' }).click();
  await tap(page, 'Start SIP');
  const { Pan, FullName } = knownInvestors.full;
  await page.getByPlaceholder('Search by name or CAN…').fill(Pan);
  await option(page, new RegExp(`^${FullName}`)).click();
  const { AccountNo } = db().find('MfBank', {
    MfCanId: db().find('MfUser', { Pan })!.MfCanId,
    DefaultAccFlag: 'Y',
  })!;
  for (const [field, entry] of [
    [/^Source Bank/, AccountNo!],
    [/^Mandate Bank/, AccountNo!],
    [/^PRN/, /max ₹25000$/],
  ] as const) {
    await button(page, field).click();
    await option(page, entry).click();
    await page.getByRole('option').first().waitFor({ state: 'hidden' });
  }
  await outsideOf(page, 'Place order');
  await text(page, 'No Funds Chosen').waitFor();
  await tap(page, 'Home');
  await button(page, /^Menu/).waitFor();
});

test("a second goal leaves the first one's funds in the cart; for the same goal, the user says which basket it replaces", async () => {
  const page = await openGoals();
  /** Each group with its rupees. */
  const inCart = async () => {
    const stored = await page.evaluate((key) => localStorage.getItem(key)!, userOf(db(), 'partner').Id);
    return Object.entries(JSON.parse(stored) as object).map(([group, orders]) => {
      const amounts = JSON.stringify(orders).matchAll(/"Amount":([\d.]+)/g);
      return `${group} ${Math.round(Array.from(amounts).reduce((sum, [, amount]) => sum + Number(amount), 0))}`;
    });
  };
  const load = async (mode: string, amount: string, answer?: string) => {
    await page.getByRole('radio', { name: mode }).click();
    await box(page, /^(Monthly SIP amount|One-time investment)/).fill(amount);
    await tap(page, 'See recommended baskets');
    await tap(page, /^(Continue|Skip) →$/);
    await tap(card(page, 'Growth'), 'Load to Cart');
    if (answer) await page.getByRole('option', { name: answer, exact: true }).click();
    await page.getByRole('tab', { name: /^One-Time/ }).waitFor();
    await back(page);
  };
  await button(page, 'New goal for this customer').first().click();
  await tap(page, 'Buy a Car');
  await load('Monthly SIP', '10,000');
  const change = async (mode: string, amount: string, answer: string) => {
    await back(page);
    await back(page);
    await load(mode, amount, answer);
  };
  await change('Monthly SIP', '12,000', 'Replace it, Growth · 3 yr · Monthly SIP: ₹10,000');
  await change('Lumpsum', '90,000', 'Add to it');
  assert.deepEqual(await inCart(), ['Sip-GOAL 12000', 'Purchase-GOAL 90000']);

  for (const title of [
    /DNA Test$/,
    'Your investment',
    'What is the goal?',
    'Select customer',
    'Ze Devevur',
  ]) {
    await back(page);
    await page.getByRole('heading', { name: title }).waitFor();
  }
  await button(page, 'New goal for this customer').first().click();
  await tap(page, 'Buy a Car');
  await load('Monthly SIP', '5,000', 'Add to it');
  assert.deepEqual(await inCart(), ['Sip-GOAL 17000', 'Purchase-GOAL 90000']);

  // The elder child's goal, and on the way back from the cart the younger one's.
  for (const [beginsAt, answer] of [['17 years'], ['21 years', 'Add to it']] as const) {
    while (!(await text(page, 'What is the goal?').count())) await back(page);
    await tap(page, 'Child Education');
    await page.getByRole('radio', { name: beginsAt }).click();
    await tap(page, 'Continue');
    await load('Monthly SIP', '5,000', answer);
  }
  await change('Monthly SIP', '6,000', 'Replace it, Growth · 15 yr · Monthly SIP: ₹5,000');
  assert.deepEqual(await inCart(), ['Sip-GOAL 28000', 'Purchase-GOAL 90000']);
});

test('an emergency fund is saved, mapped and reopened; a failed read allows no saving', async () => {
  const page = await openGoals();
  await tap(card(page, 'Retirement'), 'New goal for this customer');
  await tap(page, 'Emergency Fund');
  await box(page, /^Monthly salary/).fill('50,000');
  await tap(page, 'Continue');
  await text(page, 'Target corpus: ₹3,00,000').waitFor();
  await tap(page, 'See recommended baskets');
  await tap(page, 'Continue →');
  await button(page, 'Needs 2 years or more').waitFor();
  await tap(page, 'Save as Lumora & Map Folios');
  await tap(page, 'Save');
  await card(page, /^Himagiri Liquid/)
    .getByText('AUTO')
    .waitFor();
  await tap(card(page, /^Banyan Corporate/), 'Change');
  await option(page, /^Tamarai Liquid/).click();
  await page.reload();
  await card(page, /^Banyan Corporate/)
    .getByText(/^Tamarai Liquid/)
    .waitFor();
  await tap(page, 'Save Mappings');
  await text(page, 'Mappings saved').waitFor();
  assert.equal(
    db().find('MfGoalPlan', { Reason: 'Emergency Fund' })?.ContactId,
    planningCustomer(db()).contact.Id,
  );

  const again = await openGoals();
  await world.control('fail', { call: 'MfGoalFolioMaps', error: 'ERR_INTERNAL' });
  await tap(card(again, 'Emergency Fund'), 'Map Folios');
  await text(again, 'This could not be loaded').waitFor();
  assert.ok(await button(again, 'Save Mappings').isDisabled());
  await tap(again, 'Try again');
  await card(again, /^Banyan Corporate/)
    .getByText(/^Tamarai Liquid/)
    .waitFor();
});

test('a goal is edited, also after a refusal, and deleted', async () => {
  const page = await openGoals();
  await tap(card(page, 'Retirement'), 'Edit');
  await box(page, /^Target amount/).fill('2,50,000');
  await world.control('fail', { call: 'UpdateMfGoalPlan', error: 'ERR_INTERNAL' });
  await tap(page, 'Save');
  await text(page, 'Could not update').waitFor();
  await tap(page, 'Save');
  await card(page, 'Retirement').getByText('₹2,50,000').waitFor();
  await tap(card(page, 'Retirement'), 'Delete');
  await text(page, 'Delete Lumora?').waitFor();
  await tap(page, 'Delete');
  await card(page, 'Retirement').waitFor({ state: 'hidden' });
  assert.equal(db().find('MfGoalPlan', { Reason: 'Retirement' }), undefined);
});

test('an answer that comes late changes neither the customer nor the goal that is open by then', async () => {
  const page = await openGoals();
  await world.control('delay', { call: 'UpdateMfGoalPlan', ms: 2000, times: 1 });
  const [first, second] = [page.getByRole('group').first(), page.getByRole('group').nth(1)];
  await tap(first, 'Edit');
  await tap(page, 'Save');
  await tap(page, 'Cancel');
  await tap(second, 'Edit');
  await text(page, 'Lumora updated').waitFor();
  await box(page, /^Target amount/).fill('9,00,000');
  await tap(page, 'Cancel');
  await tap(page, 'Discard');

  await tap(page, 'New Lumora');
  const create = async (name: string, mobile: string) => {
    await tap(page, '+ New');
    await box(page, /^Full name/).fill(name);
    await box(page, /^Mobile/).fill(mobile);
    await tap(page, 'Create & select');
    await tap(page, 'Back to search');
  };
  await world.control('delay', { call: 'CreateContact', ms: 2000, times: 2 });
  await create('Aadhira Late', '9123400078');
  await page
    .getByRole('button', { name: / · \d{10}/ })
    .first()
    .click();
  await button(page, 'Change').waitFor();
  await page.waitForTimeout(2500);
  assert.equal(await text(page, 'Aadhira Late').count(), 0);
  await tap(page, 'Change');
  await text(page, 'Aadhira Late').waitFor();

  await world.control('fail', { call: 'CreateContact', error: 'ERR_SERVER' });
  await create('Aadhira Lost', '9123400079');
  await text(page, /^Aadhira Lost: /).waitFor();
});

test('every tile and sheet of the home leads to its screen', async () => {
  const page = await openHome();
  const roads = [
    ...[
      'My Folios',
      'Family Folios',
      'Referrals Folios',
      'Search Funds',
      'Mf Transact',
      'Himagiri Bluechip Fund',
    ].map((tile) => [tile]),
    ...['AUM', 'P&L', 'Capital Gains'].map((entry) => ['Folios P&L', entry]),
    ...[
      'Compare Funds',
      'Lumora Grow',
      'Model Portfolio',
      'Download Factsheet',
      'NAV Trend',
      'Calculators',
    ].map((entry) => ['Fund Research', entry]),
    ...['SIP', 'Lumpsum'].map((entry) => ['Add a Lead', entry]),
    [/^View ledger/],
    [/^Wealth\sCalculators/],
  ];
  for (const road of roads) {
    for (const name of road) await tap(page, name);
    await button(page, 'Add a Lead').waitFor({ state: 'hidden' });
    await page.getByRole('dialog').first().waitFor({ state: 'hidden' });
    await back(page);
  }
  for (const entry of ['Insure', 'Credit Score', 'Loan']) {
    await tap(page, 'Add');
    await page.getByRole('menuitem', { name: entry }).click();
    await button(page, 'Add a Lead').waitFor({ state: 'hidden' });
    await page.goto(world.platform.url);
    await openInvestments(page);
  }
});

test("a customer sees the cart's badge; a newcomer is invited", async () => {
  const page = await world.openPhone({ as: mobileOf('waiting'), size: 'small' });
  const cart = JSON.stringify({ a: [{}, {}], b: [{}] });
  await page.evaluate(([key, stored]) => localStorage.setItem(key, stored), [
    userOf(db(), 'waiting').Id,
    cart,
  ] as const);
  await openInvestments(page, true);
  await page.getByRole('tab', { name: 'Cart' }).getByText('3').waitFor();

  const newcomer = await openHome('newpartner');
  await text(newcomer, /^Grow your wealth/).waitFor();
  assert.equal(await button(newcomer, 'Fund Research').count(), 0);
});

test('a goal whose answer was lost is found, and no second one is made unnoticed', async () => {
  const page = await openGoals();
  await button(page, 'New goal for this customer').first().click();
  // What was planned for another reason is none of its plan.
  await tap(page, 'Emergency Fund');
  await box(page, /^Monthly salary/).fill('80,000');
  await tap(page, 'Continue');
  await text(page, 'Target corpus: ₹4,80,000').waitFor();
  await tap(page, 'Back');
  await tap(page, 'Buy a Car');
  await box(page, /^One-time investment/).fill('77,000');
  await tap(page, 'See recommended baskets');
  await tap(page, /^(Continue|Skip) →$/);
  await world.control('drop', { call: 'SaveMfGoalPlan', after: true });
  const saveBasket = (name: string) => tap(card(page, name), 'Save as Lumora & Map Folios');
  await saveBasket('Balanced');
  await tap(page, 'Save');
  await text(page, 'Map to Folios').waitFor();

  await back(page);
  await saveBasket('Balanced');
  await text(page, 'Map to Folios').waitFor();
  await back(page);
  await saveBasket('Growth');
  await text(page, 'Save another Lumora?').waitFor();
  await tap(page, 'Cancel');
  assert.deepEqual(
    db()
      .where('MfGoalPlan', { Amount: 77_000 })
      .map(({ Mode, TargetAmount }) => [Mode, TargetAmount]),
    [['Lumpsum', 108_179]],
  );
});
