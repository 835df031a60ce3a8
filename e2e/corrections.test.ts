import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page, Route } from 'playwright-core';

import { userOf } from '../local-platform/data/users';
import { openRoute } from './harness';
import { addVisit } from './records';
import { back, button, text } from './steps';
import { openWorkspace } from './workspace';
import { shareWorld } from './world';

const world = await shareWorld();
const db = () => world.platform.core.db;
const field = (page: Page, name: string) => page.getByRole('textbox', { name }).last();

type Form = {
  as: string;
  /** Makes the record, and goes from home to the page behind its form. It gives what is stored in the two fields. */
  start: (page: Page) => Promise<() => unknown[]>;
  /** The button that opens it. */
  entry: RegExp;
  /** Two fields, and what is entered in them one after the other. */
  fields: [name: string, ...values: string[]][];
  save: string;
  /** How the form says that it has saved, and is gone. */
  finish: (page: Page) => Promise<unknown>;
  /** It says in a dialog why it has not saved. */
  hasDialogs?: true;
  /** What the page behind reads. A form that asks for its record itself does not open without it. */
  reads?: string;
  sends: string;
};

const forms: Record<string, Form> = {
  'a prospect': {
    as: 'partner',
    async start(page) {
      const OwnerId = userOf(db(), 'partner').Id;
      const { Id } = db().insert('Contact', { FullName: 'Kavya Menon', Mobile: '9840077001', OwnerId });
      await openWorkspace(page, 'Prospects');
      await button(page, 'View Prospects').click();
      return () => [db().get('Contact', Id)?.Email, String(db().get('Contact', Id)?.MonthlyIncome)];
    },
    entry: /^Edit Kavya Menon$/,
    fields: [
      ['Email', 'first@example.in', 'second@example.in'],
      ['Monthly Income', '60000', '70000'],
    ],
    save: 'Update Prospect',
    finish: (page) => button(page, 'OK').click(),
    hasDialogs: true,
    reads: 'MyContacts',
    sends: 'UpdateMyContact',
  },
  'a site visit': {
    as: 'partner',
    async start(page) {
      const { Id } = addVisit(db());
      await button(page, /^Site Visit,/).click();
      await button(page, /^View All, See/).click();
      return () => [db().get('SiteVisit', Id)?.CustomerName, db().get('SiteVisit', Id)?.CustomerMobile];
    },
    entry: /^Edit .*, Lakeview/,
    fields: [
      ['Customer Name', 'Indira Sen', 'Indira Sene'],
      ['Customer Mobile', '9811100005', '9811100006'],
    ],
    save: 'Save Changes',
    finish: (page) => text(page, 'Success').last().waitFor(),
    reads: 'SiteVisits',
    sends: 'UpdateSiteVisit',
  },
  'the bank details of a KYC': {
    as: 'rejectedkyc',
    async start(page) {
      const UserId = userOf(db(), 'rejectedkyc').Id;
      await button(page, /^Menu/).click();
      await button(page, 'KYC Journey').click();
      await button(page, /Rejected/).click();
      return () => [db().find('Kyc', { UserId })?.AccHolder, db().find('Kyc', { UserId })?.BankAccNo];
    },
    entry: /^Bank Details/,
    fields: [
      ['Bank Account holder name', 'Gokul A', 'Gokul Anand K'],
      ['Bank account number', '123456789013', '123456789014'],
    ],
    save: 'Submit',
    finish: (page) => text(page, 'Banking details updated Successfully!!').last().waitFor(),
    reads: 'Me',
    sends: 'UpdateMyKyc',
  },
  'an approved vendor': {
    as: 'admin',
    async start(page) {
      const { Id: EntityId } = db().find('CompanyVendor', { ApprovalStatus: 'Approved' })!;
      await openRoute(page, 'VendorDetail', { vendorId: EntityId });
      return () => {
        const change = db().find('AccountingApproval', { EntityId, Status: 'Pending' })?.PendingData;
        const { City, Remarks } = change as Record<string, unknown>;
        return [City, Remarks];
      };
    },
    entry: /^Edit Vendor$/,
    fields: [
      ['City', 'Kochi', 'Kollam'],
      ['Remarks', 'Pays late', 'Pays in time'],
    ],
    save: 'Update Vendor',
    finish: (page) => text(page, 'Vendor updated successfully').last().waitFor(),
    sends: 'ModifyCompanyVendor',
  },
  'a payout': {
    as: 'admin',
    async start(page) {
      const { Id } = db()
        .where('Payout', { ApprovalStatus: false })
        .find(({ CompanyVendorId }) => CompanyVendorId)!;
      await openRoute(page, 'PayoutDetail', { payoutId: Id });
      return () => [String(db().get('Payout', Id)?.TdsPercent), db().get('Payout', Id)?.Notes];
    },
    entry: /^Edit Payout$/,
    fields: [
      ['TDS % (optional)', '3', '4'],
      ['Notes', 'First half', 'Second half'],
    ],
    save: 'Update Payout',
    finish: (page) => text(page, 'Payout updated successfully').last().waitFor(),
    sends: 'ModifyPayout',
  },
  'a task plan': {
    as: 'tl',
    async start(page) {
      const { Id, Name } = db()
        .where('TaskSchedule', { CreatedById: userOf(db(), 'tl').Id, Type: 'Daily' })
        .at(-1)!;
      await openRoute(page, 'TaskPlan', { Id, Name: Name ?? '' });
      return () => [db().get('TaskSchedule', Id)?.Name, db().get('TaskSchedule', Id)?.Notes];
    },
    entry: /^Edit$/,
    fields: [
      ['Task Name', 'Society visits', 'Visits to societies'],
      ['Notes', 'Meet the secretary', 'Meet the treasurer'],
    ],
    save: 'Submit',
    finish: (page) => text(page, 'Task Assigned successfully').last().waitFor(),
    sends: 'InsertMyTaskSchedule',
  },
};

/** Answers the calls of one name in another way, until the function that it gives is called. */
async function disturb(page: Page, name: string, answer: (route: Route) => Promise<unknown>) {
  const isMeant = new RegExp(`\\b${name}\\(`);
  const handle = async (route: Route) => {
    await (isMeant.test(route.request().postData() ?? '') ? answer(route) : route.fallback());
  };
  await page.route('**/graphql', handle);
  return () => page.unroute('**/graphql', handle);
}

for (const [what, { as, start, entry, fields, save, finish, hasDialogs, reads, sends }] of Object.entries(
  forms,
))
  test(`the second correction of ${what} leaves the first one alone`, async () => {
    const page = await world.phoneOf(as);
    const stored = await start(page);
    const enter = (at: number, round: number) => field(page, fields[at]![0]).fill(fields[at]![round]!);
    const open = () => button(page, entry).first().click();
    const saveAll = async () => {
      await button(page, save).click();
      await finish(page);
      await button(page, entry).first().waitFor();
    };

    // The page behind cannot be read again after the first one.
    await open();
    await enter(0, 1);
    const fail = (route: Route) =>
      route.fulfill({ json: { data: null, errors: [{ message: 'ERR_SERVER' }] } });
    const goOn = reads && (await disturb(page, reads, fail));
    await saveAll();
    await open();
    await enter(1, 1);
    await saveAll();
    assert.deepEqual(stored(), [fields[0]![1], fields[1]![1]]);
    if (goOn) await goOn();

    // The form is opened again while the first one is still on its way.
    await open();
    await enter(0, 2);
    let send = () => {};
    const released = new Promise<void>((resolve) => {
      send = resolve;
    });
    await disturb(page, sends, (route) => released.then(() => route.fallback()));
    // On a phone the cursor stays in its box. What is corrected now would be lost, and so nothing takes it.
    await button(page, save).dispatchEvent('click');
    await page.keyboard.type('1');
    await field(page, fields[0]![0]).tap({ force: true });
    await page.keyboard.type('1');
    assert.equal(await field(page, fields[0]![0]).inputValue(), fields[0]![2]);
    await back(page);
    await open();
    await enter(1, 2);
    await button(page, save).click();
    await text(page, /^Your change before this one is still being saved/).waitFor();
    if (hasDialogs) await button(page, 'OK').click();
    send();
    await finish(page);
    await page.waitForFunction(
      (value) => [...document.querySelectorAll('input')].some((box) => box.value === value),
      fields[0]![2],
    );
    await saveAll();
    assert.deepEqual(stored(), [fields[0]![2], fields[1]![2]]);
  });
