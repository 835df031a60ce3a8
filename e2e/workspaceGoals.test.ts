import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { userOf } from '../local-platform/data/users';
import { mobileOf } from './rows';
import { back, button, down, scrollUntil, text } from './steps';
import { openWorkspace } from './workspace';
import { shareWorld } from './world';

const world = await shareWorld();

const field = (page: Page, name: string) => page.getByRole('textbox', { name });
const failOnce = (call: string) => world.control('fail', { call, error: 'ERR_SERVER', times: 1 });

/** From home to a tile of the More page. */
async function openMore(key: string, tile?: string) {
  const page = await world.openPhone({ as: mobileOf(key), size: 'small' });
  await openWorkspace(page, 'More');
  if (tile) await button(page, tile).click();
  return page;
}

test('the home’s card opens the progress of each group', async () => {
  const page = await world.openPhone({ as: mobileOf('partner'), size: 'small' });
  await openWorkspace(page);
  await button(page, /^Monthly progress, [1-9]/).click();
  await text(page, 'across all goal plans').waitFor();
  for (const state of ['On Track', 'Needs Push', 'Behind']) await text(page, state).first().waitFor();
  await button(page, /^SIP Business/).click();
  await text(page, 'Total SIP Amount').waitFor();
  await button(page, /^Earnings, 1 metric$/).click();
  await text(page, 'Total SIP Amount').waitFor({ state: 'detached' });
});

test('goals are submitted, rejected, submitted again, approved and then locked', async () => {
  const partner = await openMore('partner', 'Monthly Goals');
  const income = field(partner, 'Monthly Earnings Target');
  const submit = button(partner, 'Submit Monthly Commitment');
  async function reopen() {
    await back(partner);
    await submit.waitFor({ state: 'detached' });
    await button(partner, 'Monthly Goals').click();
  }
  async function commit() {
    await submit.click();
    await text(partner, 'Goals Submitted!').waitFor();
    await button(partner, 'Back to Goals').click();
    await text(partner, 'Pending').waitFor();
  }

  await text(partner, 'Over halfway there! 🎉').waitFor();
  await income.fill('1,50,000');
  await failOnce('SubmitMonthlyGoals');
  await submit.click();
  await text(partner, 'Could not submit goals. Please try again.').waitFor();
  assert.equal(await income.inputValue(), '1,50,000');
  await commit();

  const leader = await openMore('bl', 'Goal Approvals');
  const approve = button(leader, 'Approve, Asha Natarajan');
  await button(leader, /^Asha Natarajan, .* 13 targets/).click();
  await text(leader, '₹1,50,000').waitFor();
  // What is locked for the month is what the leader has seen.
  await income.fill('60,000');
  await commit();
  await approve.dblclick();
  await leader
    .getByText(/^This has changed since you read it.*Earnings Target: ₹1,50,000\s→ ₹60,000$/s)
    .waitFor();
  await button(leader, 'OK').click();
  await text(leader, '₹60,000').waitFor();
  // Who leaves the page before that is checked has decided all the same.
  await world.control('delay', { call: 'MyPendingGoalApprovals', ms: 1500, times: 1 });
  await button(leader, 'Reject, Asha Natarajan').click();
  await back(leader);
  await text(leader, 'Goals rejected').waitFor();

  await reopen();
  await text(partner, 'Rejected').waitFor();
  await income.fill('175000');
  await commit();

  await button(leader, 'Goal Approvals').click();
  await failOnce('ReviewMonthlyGoalSet');
  await approve.click();
  await text(leader, 'Could not update. Please try again.').waitFor();
  // The approval stands, but neither its answer nor the list comes through.
  await world.control('drop', { call: 'ReviewMonthlyGoalSet', after: true });
  let isSent = false;
  await leader.route('**/*', (route) => {
    const asked = route.request().postData() ?? '';
    isSent ||= asked.includes('ReviewMonthlyGoalSet');
    return isSent && asked.includes('MyPendingGoalApprovals')
      ? route.fulfill({ status: down.status, json: down.answer })
      : route.fallback();
  });
  await approve.click();
  await text(leader, /^No answer came/).waitFor();
  await approve.and(leader.locator(':enabled')).waitFor();
  await leader.unroute('**/*');
  await approve.click();
  await text(leader, 'Goals approved').waitFor();

  await reopen();
  await text(partner, 'Commitment Approved — locked for this month').waitFor();
  assert.deepEqual([await income.inputValue(), await income.isEditable()], ['175000', false]);
});

test('a partner reads her earnings, widens the range and opens a ledger', async () => {
  const page = await openMore('partner', 'My Earnings');
  const funds = button(page, /^MF Loyalty, [1-9]/);
  const thisMonth = await funds.getAttribute('aria-label');
  await button(page, /^From, 01 /).click();
  await button(page, 'Previous month').click();
  await button(page, /^1 \w+ \d{4}$/)
    .first()
    .click();
  await funds.and(page.locator(`:not([aria-label="${thisMonth}"])`)).waitFor();
  await button(page, /^Life Loyalty/).click();
  await text(page, 'Insurer Breakdown').waitFor();
  await back(page);
  await funds.click({ trial: true });
});

test('a leader reads the pipeline and goes on to refer', async () => {
  const page = await openMore('bl', 'Recruitment Pipeline');
  await button(page, 'Call Ravi Pillai').waitFor();
  await scrollUntil(page, button(page, 'Message Asha Natarajan'));
  await button(page, 'Share referral link').click();
  await text(page, /^Refer (&|and) Earn/i)
    .first()
    .waitFor();
});

test('a manager drills two levels down, searches, and climbs back', async () => {
  const page = await openMore('sm', 'Review LP');
  const subject = (name: string) => page.getByRole('heading', { name });
  await button(page, 'Team of Nandini Raman').click();
  await subject('Nandini Raman').waitFor();
  await button(page, 'Team of Farah Khan').click();
  await button(page, 'Team of Asha Natarajan').waitFor();
  await page.getByPlaceholder('Search LP by name or mobile').last().fill('nobody at all');
  await text(page, 'No LP matches your search.').waitFor();
  await back(page);
  await subject('Farah Khan').waitFor({ state: 'detached' });
  await back(page);
  await subject('Vikram Shetty').waitFor();
});

test('a large team comes page by page', async () => {
  const { db } = world.platform.core;
  const names = db.where('User', { ReferrerId: userOf(db, 'zonalhead').Id }).map(({ FullName }) => FullName!);
  const page = await openMore('zonalhead', 'Review LP');
  await scrollUntil(page, text(page, names.toSorted((one, other) => one.localeCompare(other))[35]!).first());
});

test('a new partner sees the empty pages, and a failure is not one of them', async () => {
  const page = await openMore('newpartner');
  await failOnce('MyPendingGoalApprovals');
  await button(page, 'Goal Approvals').click();
  await button(page, 'Try again').click();
  await text(page, 'All caught up').waitFor();
  await back(page);

  await failOnce('MyEarnings');
  await button(page, 'My Earnings').click();
  await button(page, 'Try again').click();
  await button(page, /^MF Loyalty, 0,/).waitFor();
  await back(page);

  // The home has read the goals, and they stay.
  await failOnce('MyMonthlyProgress');
  await button(page, 'Monthly Goals').click();
  assert.equal(await field(page, 'Monthly Earnings Target').inputValue(), '50000');
  assert.equal(await text(page, /^Over halfway|^Pending$|^Couldn’t/).count(), 0);
});
