// Links from outside: the ones that start the app, and the ones that push messages carry.
/* oxlint-disable no-await-in-loop -- a phone shows one screen after the other */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { largestPlan } from '../local-platform/data/tasks';
import { userOf } from '../local-platform/data/users';
import { debris, leadOf, mobileOf } from './rows';
import { button, openMenu, text } from './steps';
import { shareWorld } from './world';

const world = await shareWorld();
const { db } = world.platform.core;

const partner = userOf(db, 'partner');
const isOwn = (leadId?: string | null) => db.get('Lead', leadId)?.ReferrerId === partner.Id;
const nameOf = ({ ContactId }: { ContactId?: string | null }) => db.get('Contact', ContactId)!.FullName!;
const lead = leadOf(db, partner, 'Loan');
const followup = db.all('Followup').find(({ LeadId }) => isOwn(LeadId))!;
const message = db
  .all('ChatEntry')
  .findLast(({ Type, TypeId, Text }) => Type === 'lead' && isOwn(TypeId) && Text)!;
const plan = db.find('TaskSchedule', { Name: largestPlan })!;
const invoice = db.all('Invoice').find(({ InvoiceNo }) => InvoiceNo)!;
const payout = db.all('Payout').find(({ PayoutNo }) => PayoutNo)!;
const vendor = db.all('CompanyVendor')[2]!;
const customer = db.all('CompanyCustomer')[0]!;
const submission = db.find('LeadFormSubmission', { SalesPersonId: partner.Id })!;

/** The path, a user with the right, what that user reads there, and what a stranger reads instead. */
const links: [path: string, as: string, read: string, refusal: string][] = [
  [`LMS/LeadView/${lead.Id}/Loan`, 'partner', nameOf(lead), 'No application found'],
  [`LMS/FollowupView/${followup.Id}`, 'partner', nameOf(followup), 'Follow-up not found'],
  ['Profile', 'partner', `Mobile: ${partner.Mobile}`, `Mobile: ${mobileOf('waiting')}`],
  [`Task/MyTasks/${plan.Id}`, 'partner', largestPlan, 'My Tasks'],
  ['Task/AssignTasks', 'tl', 'By: Nandini Raman', 'No Task found'],
  [`Task/TaskPlan/${plan.Id}`, 'tl', largestPlan, 'My Tasks'],
  [`invoice/${invoice.Id}`, 'accountant', invoice.InvoiceNo!, 'Invoice not found'],
  [`payout/${payout.Id}`, 'accountant', payout.PayoutNo!, 'Payout not found'],
  [`vendor/${vendor.Id}`, 'admin', vendor.Pan!, 'Vendor not found'],
  [`customer/${customer.Id}`, 'admin', customer.Pan!, 'Customer not found'],
  [`LeadFormSubmission/${submission.Id}`, 'partner', submission.Mobile!, 'Submission not found'],
  [`chat/lead/${message.TypeId}`, 'partner', message.Text!, 'Chat'],
  ['LMS/MotorRenewals', 'partner', 'Create Renewal Lead', 'No policies expiring soon'],
  ['LMS/Renewals', 'partner', 'Renew Now', 'Pending Renewals'],
  ['Accounts/Approvals', 'admin', 'Changes Preview', 'No pending approvals'],
  ['Accounts/TdsForms', 'partner', 'Cert ', 'No TDS certificates yet'],
];

/** Runs in the page: what can be read on it, fields included. */
const isShown = (words: string) =>
  document.body.innerText.includes(words) ||
  [...document.querySelectorAll('input')].some(({ value }) => value === words);
const sees = (page: Page, words: string) => page.waitForFunction(isShown, words);

const back = (page: Page) => page.getByRole('button', { name: 'Back', exact: true }).click();

async function startBy(path: string, as: string) {
  const page = await world.openPhone({ as: mobileOf(as), size: 'small', path });
  await page.waitForFunction(
    () => 'showRoute' in globalThis && !document.querySelector('[data-testid=splash]'),
  );
  return page;
}

/** Nothing lies behind a screen that a link has opened: back leads home, from a task's screens by way of their hub. */
async function leavesForHome(page: Page, byHub = false) {
  assert.doesNotMatch(await page.locator('body').innerText(), debris);
  await back(page);
  if (byHub) {
    await page.getByRole('heading', { name: 'Tasks', exact: true }).waitFor();
    await back(page);
  }
  await button(page, /^Menu/).waitFor();
}

for (const [path, as, read, refusal] of links) {
  test(`${path.replace(/\/[\da-f-]{36}.*/, '')} starts the app on its screen, and shows a stranger nothing`, async () => {
    const [own, other] = await Promise.all([startBy(path, as), startBy(path, 'waiting')]);
    await sees(own, read);
    await leavesForHome(own, /^Task\/(AssignTasks|TaskPlan)/.test(path));
    await sees(other, refusal);
    assert.equal(await other.evaluate(isShown, read), false);
    await leavesForHome(other, path === 'Task/AssignTasks');
  });
}

test('a link leads nobody past the sign-in, nor past the page for users without a place', async () => {
  const path = `LMS/LeadView/${lead.Id}`;
  await (await startBy(path, 'nobody')).getByTestId('login.MobileInput').waitFor();
  await sees(await startBy(path, 'user'), 'You are not registered');
});

const push = (page: Page, event: 'message' | 'opened', path: string) =>
  page.evaluate(
    ([name, AndroidLink]) =>
      dispatchEvent(new CustomEvent(`push:${name}`, { detail: { body: 'News', data: { AndroidLink } } })),
    [event, `quilmora://quilmora/${path}`],
  );

/** The app listens only a moment after its start. */
async function showNotice(page: Page, path: string) {
  const view = page.getByRole('alertdialog').getByRole('button', { name: 'View' });
  for (let tries = 0; tries < 100 && !(await view.count()); tries += 1) {
    await push(page, 'message', path);
    await page.waitForTimeout(150);
  }
  return view;
}

const pushed = [
  ...links,
  ['HRMS/MyDashboard', 'tl', 'Attendance'],
  [`ApproveReferral/${userOf(db, 'waiting').Id}`, 'partner', 'Latha Iyer'],
] as const;

for (const user of new Set(pushed.map(([, as]) => as))) {
  test(`each notification of the ${user} opens its screen once, over the one that is open`, async () => {
    const page = await startBy('', user);
    await showNotice(page, '');
    await button(page, 'Dismiss').click();
    await openMenu(page, 'Help & Support');
    for (const [path, , read] of pushed.filter(([, as]) => as === user)) {
      await text(page, 'Raise a Request').waitFor();
      await push(page, 'opened', path);
      await sees(page, read);
      await back(page);
    }
    await text(page, 'Raise a Request').waitFor();
  });
}

test('a notice about somebody new shows him on the list that stands open already', async () => {
  const page = await startBy('', 'partner');
  await openMenu(page, 'Advisor Toolkit');
  await button(page, /^Referral Approvals/).click();
  await text(page, 'Latha Iyer').waitFor();
  const { Id: _, ...waiting } = userOf(db, 'waiting');
  const { Id } = db.insert('User', { ...waiting, FullName: 'Nila Kumar', Mobile: '9811100077' });
  await push(page, 'opened', `ApproveReferral/${Id}`);
  await text(page, 'Nila Kumar').waitFor();
});

test('a notice opens its screen in front of the side menu', async () => {
  const page = await startBy('', 'partner');
  await button(page, /^Menu/).click();
  await (await showNotice(page, 'Accounts/TdsForms')).click();
  await sees(page, 'Cert ');
  await leavesForHome(page);
});
