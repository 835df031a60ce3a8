import assert from 'node:assert/strict';
import { describe, test } from 'node:test';

import type { Page } from 'playwright-core';

import { openRoute } from './harness';
import { button, down, passTime } from './steps';
import { shareWorld } from './world';

const partner = '9000000007';
const customer = '9000000014';

const world = await shareWorld();

/** The questions that the page sends from now on, by their first field. */
function listen(page: Page) {
  const asked: string[] = [];
  page.on('request', (request) => {
    if (!request.url().endsWith('/graphql')) return;
    const { query } = request.postDataJSON() as { query: string };
    asked.push(/\{\s*(\w+)/.exec(query)?.[1] ?? query);
  });
  return asked;
}

describe("the partner's home", () => {
  test('asks each question once, leads to the day’s work, and opens with the last figures', async () => {
    const page = await world.openPhone({ as: partner, size: 'small', wholeSplash: true });
    const asked = listen(page);
    await page.getByRole('heading', { name: 'Asha' }).waitFor();
    await button(page, /^Plot Bookings: [1-9]/).waitFor();
    const total = await button(page, /^Total Commission: ₹[1-9]/).getAttribute('aria-label');
    await button(page, /^Lakeview Meadows, \d+ Available$/).waitFor();
    const [followup] = await page.getByText("Today's Follow-ups").locator('../..').getByRole('button').all();
    assert.ok(followup, 'no follow-up is due today');
    const figures = [
      'MyLeads',
      'MyPlotUserCommissions',
      'RealEstateProjs',
      'Plots',
      'MyFollowups',
      'MyContacts',
    ];
    assert.deepEqual(
      figures.map((name) => asked.filter((one) => one === name).length),
      figures.map(() => 1),
    );

    await followup.click();
    await page.getByRole('button', { name: 'Back', exact: true }).waitFor();
    await page.getByRole('button', { name: 'Home', exact: true }).last().click();
    await button(page, /^Plot Bookings/)
      .last()
      .waitFor();

    // The browser's own way back, from a page that was loaded anew.
    await followup.click();
    await page.getByRole('button', { name: 'Back', exact: true }).waitFor();
    await page.reload();
    await page.getByRole('button', { name: 'Back', exact: true }).waitFor();
    await page.goBack();
    await button(page, /^Plot Bookings: [1-9]/).waitFor();
    await button(page, total ?? '').waitFor();
    // The figures are kept once they have settled.
    await page.waitForTimeout(1000);

    for (const call of ['MyLeads', 'MyPlotUserCommissions', 'MyFollowups', 'RealEstateProjs']) {
      await world.control('delay', { call, times: 1, ms: 8000 });
    }
    await page.reload();
    await page.getByRole('heading', { name: 'Asha' }).waitFor();
    // Long before the server answers.
    await button(page, total ?? '').waitFor({ timeout: 3000 });
    await button(page, /^Lakeview Meadows/).waitFor({ timeout: 500 });
    assert.equal(await page.getByText('Loading follow-ups...').count(), 0);
  });

  test('calls no project sold out whose free plots are unknown', async () => {
    await world.control('fail', { call: 'Plots' });
    const page = await world.openPhone({ as: partner, size: 'small' });
    await button(page, 'Lakeview Meadows').waitFor();
    assert.equal(await page.getByText('0 Available').count(), 0);
  });

  test('shows a live alert on the bell', async () => {
    const page = await world.openPhone({ as: partner });
    const bell = button(page, /^Notifications/);
    await button(page, /^Plot Bookings: [1-9]/).waitFor();
    await page.waitForTimeout(1000);
    const unread = async () => Number(/\d+/.exec((await bell.getAttribute('aria-label')) ?? '')?.[0] ?? 0);
    const earlier = await unread();
    const alert = { _id: 'live', title: '', message: 'A new lead', type: 'lead', typeId: '', read: false };
    await world.control('push', { mobile: partner, name: 'alert', data: JSON.stringify(alert) });
    await button(page, `Notifications, ${earlier + 1} unread`).waitFor();
  });
});

test("the customer's home leads into the products and the blog, page by page", async () => {
  const page = await world.openPhone({ as: customer, size: 'small', wholeSplash: true });
  const pages: string[] = [];
  page.on('request', (request) => {
    const number = /wp-json.*[?&]page=(\d+)/.exec(request.url())?.[1];
    if (number) pages.push(number);
  });
  await page.getByRole('heading', { name: 'OUR PRODUCTS' }).waitFor();
  for (const name of ['Loan', 'Insurance', 'Cards', 'Invest', 'Refer and Earn', 'Check Offers']) {
    await page.getByRole('button', { name, exact: true }).waitFor();
  }
  const first = page.getByRole('link', {
    name: 'Five smart ways to save money on your home loan EMI every month',
  });
  await first.waitFor();
  const last = page.getByRole('link', { name: 'Reading a fund fact sheet' });
  await first.scrollIntoViewIfNeeded();
  await first.hover();
  for (let turn = 0; turn < 40 && !(await last.count()); turn++) {
    await page.mouse.wheel(900, 0);
    await page.waitForTimeout(150);
  }
  assert.deepEqual(pages, ['1', '2', '3']);
  await last.click();
  await page.frameLocator('iframe').getByRole('heading', { name: 'Reading a fund fact sheet' }).waitFor();
});

test('without a network the screen gives way, and comes back with what it showed', async () => {
  const page = await world.openPhone({ as: partner });
  await button(page, /^Plot Bookings: [1-9]/).waitFor();
  const { db } = world.platform.core;
  const lead = db.find('Lead', { ReferrerId: db.find('User', { Mobile: partner })?.Id });
  assert.ok(lead);
  const offline = page.getByRole('heading', { name: "Oops! You're Offline" });

  await world.control('offline');
  await openRoute(page, 'HistoryView', { leadId: lead.Id });
  await offline.waitFor({ timeout: 60_000 });
  await page.keyboard.press('Escape');
  await offline.waitFor();

  await world.control('offline', { on: false });
  const answer = page.waitForResponse(
    (response) => !!response.request().postData()?.includes(`LeadId,=,${lead.Id}`),
  );
  await button(page, 'Try Again').click();
  await answer;
  await page.getByRole('heading', { name: 'History' }).waitFor();
});

test('the figures stay when their user comes back without a network, long after a save', async () => {
  const page = await world.openPhone({ as: partner, size: 'small' });
  await button(page, /^Plot Bookings: [1-9]/).waitFor();
  await openRoute(page, 'FollowUps');
  await button(page, /, Status: /)
    .first()
    .click();
  await button(page, /^Status,/)
    .last()
    .click();
  await page.getByRole('option', { name: 'Rescheduled' }).first().click();
  await page.getByText('Changes saved successfully!!').waitFor();
  await passTime(page, 40_000);
  await world.control('offline');
  await button(page, 'Home').last().click();
  await page
    .getByText(/^No connection/)
    .first()
    .waitFor({ timeout: 45_000 })
    .finally(() => world.control('offline', { on: false }));
  await button(page, /^Plot Bookings: [1-9]/).waitFor();
});

test('a figure that was missed on a bad line follows as soon as there is a better one', async () => {
  const page = await world.openPhone({ as: partner });
  const bookings = button(page, /^Plot Bookings: [1-9]/);
  const count = Number(/\d+/.exec((await bookings.getAttribute('aria-label'))!));
  const { db } = world.platform.core;
  const { Id: ReferrerId } = db.find('User', { Mobile: partner })!;
  const missed = page.waitForResponse((response) => response.status() === 503);
  await world.control('fail', { call: 'MyLeads', times: 1, ...down });
  await page.reload();
  await missed;
  await page.waitForLoadState('networkidle');
  db.insert('Lead', { ...db.find('Lead', { ReferrerId, ProductType: 'Plots' }), Id: undefined });
  await page.context().setOffline(true);
  await page.context().setOffline(false);
  await button(page, `Plot Bookings: ${count + 1}`).waitFor();
});

test('without a network the notifications stay over a home that lacks its answers, and it asks again on return', async () => {
  const page = await world.openPhone({ as: partner });
  await button(page, /^Plot Bookings: [1-9]/).waitFor();
  await world.control('offline');
  const asked = listen(page);
  await page.reload();
  await button(page, /^Notifications/).click();
  const figures = ['MyLeads', 'MyPlotUserCommissions', 'RealEstateProjs', 'Plots', 'MyFollowups'];
  const attempts = (name: string) => asked.filter((question) => question === name).length;
  while (figures.some((name) => attempts(name) < 5)) await page.waitForTimeout(100);
  await page.waitForTimeout(500);
  await page.getByRole('heading', { name: 'Notifications' }).click();

  await world.control('offline', { on: false });
  const answer = page.waitForResponse(
    (response) => !!response.request().postData()?.includes('MyPlotUserCommissions'),
  );
  await button(page, /back/i).click();
  await answer;
});
