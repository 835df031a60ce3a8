import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { userOf } from '../local-platform/data/users';
import { openRoute } from './harness';
import { addFollowup, addVisit } from './records';
import { back, button, press, restAWhile, text } from './steps';
import { openWorkspace } from './workspace';
import { shareWorld } from './world';

const world = await shareWorld();
const db = () => world.platform.core.db;
const field = (page: Page, name: string | RegExp) => page.getByRole('textbox', { name }).last();

/** Each call takes a second, as it does on a weak network. */
const slowDown = (page: Page) =>
  page.route('**/graphql', async (route) => {
    await new Promise((resolve) => setTimeout(resolve, 1000));
    await route.continue().catch(() => undefined);
  });

/** A stored record of which a user changes one thing, and his colleague another. */
type Form = {
  as: string;
  /** Goes to the list in which it stands. */
  list: (page: Page) => Promise<unknown>;
  /** From there to its form. */
  open: (page: Page) => Promise<unknown>;
  entry: string | RegExp;
  save: string;
  read: () => unknown;
  values: [string, string];
  /** Changes something else, and tells what is stored of it. */
  colleague: () => () => unknown;
};

const forms: Record<string, () => Form> = {
  'a site visit'() {
    const { Id } = addVisit(db());
    return {
      as: 'partner',
      async list(page) {
        await openRoute(page, 'SiteVisit');
        await press(page, /^View All/);
      },
      open: (page) =>
        button(page, /^Edit .*, Lakeview/)
          .first()
          .click(),
      entry: 'Customer Name',
      save: 'Save Changes',
      read: () => db().get('SiteVisit', Id)?.CustomerName,
      values: ['Indra Sen', 'Indira Sen'],
      colleague() {
        db().update('SiteVisit', Id, { CustomerMobile: '9811100005' });
        return () => db().get('SiteVisit', Id)?.CustomerMobile === '9811100005';
      },
    };
  },
  'a fund goal'() {
    const goal = () => db().find('MfGoalPlan', { Reason: 'Retirement' })!;
    const { TargetAmount, Id } = goal();
    return {
      as: 'partner',
      list: (page) => openRoute(page, 'MyLumoras'),
      open: (page) => button(page.getByRole('group', { name: 'Retirement' }) as never, 'Edit').click(),
      entry: /^Target amount/,
      save: 'Save',
      read: () => String(goal().TargetAmount),
      values: [String(TargetAmount), '250000'],
      colleague() {
        db().update('MfGoalPlan', Id, { Status: 'Achieved' });
        return () => goal().Status === 'Achieved';
      },
    };
  },
  'a follow-up'() {
    const { Id } = addFollowup(db(), 'Kavya Menon');
    return {
      as: 'partner',
      async list(page) {
        await openWorkspace(page, 'Prospects');
        await press(page, /^Follow-ups$/);
      },
      open: (page) => press(page, /Kavya Menon/),
      entry: /notes/i,
      save: 'Save Changes',
      read: () => db().get('Followup', Id)?.Notes,
      values: ['Wants a SIP', 'Wants a loan'],
      colleague() {
        db().update('Followup', Id, { Status: 'Rescheduled' });
        return () => db().get('Followup', Id)?.Status === 'Rescheduled';
      },
    };
  },
  "a member's task"() {
    const { Id } = db().find('TaskSchedule', { Name: 'Collect pending KYC papers' })!;
    const { Id: UserId, FullName } = userOf(db(), 'partner');
    const task = () => db().find('Task', { SchedId: Id, UserId })!;
    return {
      as: 'tl',
      list: (page) => openRoute(page, 'TaskPlan', { Id }),
      open: (page) => button(page, new RegExp(FullName!)).first().click(),
      entry: 'Notes',
      save: 'Save Changes',
      read: () => task().TaskNotes,
      values: ['Call first', 'Bring the file'],
      colleague() {
        db().update('Task', task().Id, { TaskStatus: 'Completed' });
        return () => task().TaskStatus === 'Completed';
      },
    };
  },
  'a payout'() {
    const { Id: payoutId } = db()
      .where('Payout', { ApprovalStatus: false })
      .find(({ CompanyVendorId }) => CompanyVendorId)!;
    db().update('Payout', payoutId, { Notes: 'By bank' });
    return {
      as: 'admin',
      list: async () => {},
      open: (page) => openRoute(page, 'CreatePayout', { payoutId }),
      entry: 'Notes',
      save: 'Update Payout',
      read: () => db().get('Payout', payoutId)?.Notes,
      values: ['By bank', 'By cheque'],
      colleague() {
        const line = () => db().find('PayoutItem', { PayoutId: payoutId })!;
        db().update('PayoutItem', line().Id, { Rate: 777 });
        return () => line().Rate === 777;
      },
    };
  },
};

for (const [what, make] of Object.entries(forms))
  test(`on a slow line ${what} is stored as it was entered last, and keeps what a colleague has changed`, async () => {
    const { as, list, open, entry, save, read, values, colleague } = make();
    const [first, other] = values;
    const page = await world.phoneOf(as);
    await list(page);
    await slowDown(page);
    const answers: Promise<unknown>[] = [];
    const change = async (value: string) => {
      await open(page);
      // The record that still stands there may hold the same.
      await field(page, entry).clear();
      await field(page, entry).fill(value);
      const saved = page.waitForResponse((response) => {
        const asked = response.request().postData() ?? '';
        return asked.includes('mutation') && asked.includes(value);
      });
      answers.push(saved);
      await button(page, save).last().click();
      // He does not wait for the answer.
      await page.waitForTimeout(500);
      await page.keyboard.press('Escape');
      await field(page, entry).waitFor({ state: 'detached' });
    };
    await change(other);
    await change(first);
    await Promise.all(answers);
    assert.equal(read(), first);

    const isKept = colleague();
    await change(other);
    await Promise.all(answers);
    assert.equal(read(), other);
    assert.ok(isKept());
    assert.equal(await text(page, /^Not saved yet/).count(), 0);
  });

test('a save and the next screen wait for no question that was lost', async () => {
  /** The user comes back to the app, and the line takes along all that it has connections for. */
  const loseLine = async (page: Page) => {
    await world.control('delay', { call: 'graphql', times: 6, ms: 12_000 });
    await restAWhile(page);
    await page.waitForTimeout(500);
  };
  const soon = { timeout: 6000 };

  const leader = await world.phoneOf('tl');
  await openRoute(leader, 'HrmsMyDashboard');
  const approve = button(leader, /^Approve$/);
  await approve.first().waitFor();
  await loseLine(leader);
  await approve.first().click();
  await press(leader, 'Approve');
  await text(leader, 'Leave approved!').waitFor(soon);

  const partner = await world.phoneOf('partner');
  const lead = button(partner, /, Quotes Sent/).first();
  await text(partner, 'My Leads').click();
  await lead.waitFor();
  await back(partner);
  await lead.waitFor({ state: 'detached' });
  await loseLine(partner);
  await text(partner, 'My Leads').click();
  await lead.waitFor(soon);
});
