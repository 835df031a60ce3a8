import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { healthLead } from '../local-platform/data/health';
import { userOf } from '../local-platform/data/users';
import { openRoute } from './harness';
import { addFollowup, addVisit } from './records';
import { answered, button, choose, press, scrollUntil, text, turnAway } from './steps';
import { openWorkspace } from './workspace';
import { shareWorld } from './world';

const world = await shareWorld();
const db = () => world.platform.core.db;
const field = (page: Page, name: string | RegExp) => page.getByRole('textbox', { name }).last();

/** Who he is, and how he opens the form. */
type Person = { as: string; open: (page: Page) => Promise<unknown> };

/** A record that is open on two phones. The other one saves his part first. */
type Form = Person & {
  /** The other one, where he comes another way. */
  other?: Person;
  /** What each of them enters. */
  mine: (page: Page) => Promise<unknown>;
  his: (page: Page) => Promise<unknown>;
  save: (page: Page) => Promise<unknown>;
  /** What is stored of both at the end. */
  stored: () => unknown[];
  expected: unknown[];
};

const fill = (name: string | RegExp, value: string) => (page: Page) => field(page, name).fill(value);
const saveBy = (name: string, done: string | RegExp) => async (page: Page) => {
  await button(page, name).last().click();
  await text(page, done).last().waitFor();
};

const forms: Record<string, () => Form> = {
  'a payout'() {
    const { Id: payoutId } = db()
      .where('Payout', { ApprovalStatus: false })
      .find(({ CompanyVendorId }) => CompanyVendorId)!;
    const stored = () => db().get('Payout', payoutId);
    return {
      as: 'admin',
      open: (page) => openRoute(page, 'CreatePayout', { payoutId }),
      mine: fill('Notes', 'Paid by cheque'),
      his: fill('Rate (₹)', '777'),
      save: saveBy('Update Payout', 'Payout updated successfully'),
      stored: () => [stored()?.Notes, db().find('PayoutItem', { PayoutId: payoutId })?.Rate],
      expected: ['Paid by cheque', 777],
    };
  },
  'a vendor'() {
    const { Id: vendorId } = db().find('CompanyVendor', { ApprovalStatus: 'Approved' })!;
    return {
      as: 'admin',
      open: (page) => openRoute(page, 'CreateVendor', { vendorId }),
      mine: fill('Remarks', 'Pays late'),
      his: fill('Bank Account Number', '123123123123'),
      save: saveBy('Update Vendor', 'Vendor updated successfully'),
      stored() {
        const change = db().find('AccountingApproval', { EntityId: vendorId, Status: 'Pending' });
        const { Remarks, BankAccountNo } = (change?.PendingData ?? {}) as Record<string, unknown>;
        return [Remarks, BankAccountNo];
      },
      expected: ['Pays late', '123123123123'],
    };
  },
  'a task'() {
    const entry = () =>
      db()
        .where('Task', { UserId: userOf(db(), 'partner').Id })
        .find(({ TaskNotes }) => TaskNotes === 'Bring the file');
    return {
      as: 'partner',
      async open(page) {
        await openRoute(page, 'MyTask');
        await button(page, /, (Pending|Overdue)$/)
          .first()
          .click();
        await button(page, 'Save Changes').waitFor();
      },
      mine: (page) => page.getByRole('radio', { name: 'Completed' }).click(),
      his: fill('Notes', 'Bring the file'),
      save: saveBy('Save Changes', 'Task updated successfully'),
      stored: () => [entry()?.TaskStatus],
      expected: ['Completed'],
    };
  },
  'a task that one has given the other'() {
    const { Id, Name } = db().find('TaskSchedule', { Name: 'Collect pending KYC papers' })!;
    const { Id: UserId, FullName } = userOf(db(), 'partner');
    const entry = () => db().find('Task', { SchedId: Id, UserId });
    db().update('Task', entry()!.Id, { TaskStatus: 'Pending' });
    const openBy = (route: 'MyTask' | 'TaskPlan', row: RegExp) => async (page: Page) => {
      await openRoute(page, route, { Id });
      await button(page, row).first().click();
      await button(page, 'Save Changes').waitFor();
    };
    return {
      as: 'tl',
      open: openBy('TaskPlan', new RegExp(FullName!)),
      other: { as: 'partner', open: openBy('MyTask', new RegExp(Name!)) },
      mine: (page) => page.getByRole('radio', { name: 'Completed' }).click(),
      his: fill('Notes', 'Two papers are missing'),
      save: saveBy('Save Changes', 'Task updated successfully'),
      stored: () => [entry()?.TaskStatus, entry()?.TaskNotes],
      expected: ['Completed', 'Two papers are missing'],
    };
  },
  "a campaign's call"() {
    const Mobile = '9840077004';
    const { Id: TcallerId } = userOf(db(), 'tc');
    const call = db().insert('Ruzuraro', {
      TcallerId,
      TcontactId: db().insert('Tcontact', { FullName: 'Esha Bhat', Mobile, AssigneeId: TcallerId }).Id,
      Status: 'Pending',
      ProductType: 'Loan',
    });
    const stored = () => db().get('Ruzuraro', call.Id);
    const person = (page: Page) => button(page, /Esha Bhat/).first();
    const open = async (page: Page) => {
      await openRoute(page, 'CampTcUpdate');
      await fill('Mobile', Mobile)(page);
      await button(page, 'Search').click();
      await person(page).click();
      await button(page, 'Submit').waitFor();
    };
    return {
      as: 'tc',
      open,
      other: { as: 'tl', open },
      mine: fill('Notes', 'Ask for his papers'),
      his: (page) => choose(page, 'Status', 'Interested'),
      async save(page) {
        await button(page, 'Submit').click();
        await person(page).waitFor();
      },
      stored: () => [stored()?.Notes, stored()?.Status],
      expected: ['Ask for his papers', 'Interested'],
    };
  },
  'a follow-up'() {
    const { Id } = addFollowup(db(), 'Kavya Menon');
    return {
      as: 'partner',
      async open(page) {
        await openWorkspace(page, 'Prospects');
        await button(page, /^Follow-ups$/).click();
        await button(page, /Kavya Menon/)
          .first()
          .click();
        await button(page, 'Save Changes').waitFor();
      },
      mine: fill(/Notes|notes/, 'Wants a SIP'),
      async his(page) {
        await choose(page, 'Status', 'Rescheduled');
      },
      save: saveBy('Save Changes', 'Follow-up updated'),
      stored: () => [db().get('Followup', Id)?.Notes, db().get('Followup', Id)?.Status],
      expected: ['Wants a SIP', 'Rescheduled'],
    };
  },
  'a profile'() {
    const { Id: UserId } = userOf(db(), 'partner');
    return {
      as: 'partner',
      async open(page) {
        await openRoute(page, 'Profile');
        await button(page, /Edit/).last().click();
      },
      mine: fill('Full Name', 'Asha N Rao'),
      async his(page) {
        await fill('Address', '14 Race Course')(page);
        await fill('Pincode', '641001')(page);
      },
      save: saveBy('Save', 'Profile saved successfully!'),
      stored() {
        const { Address, District } = db().find('Profile', { UserId })!;
        return [db().get('User', UserId)?.FullName, Address, District];
      },
      expected: ['Asha N Rao', '14 Race Course', 'Coimbatore'],
    };
  },
  'the bank details of a KYC'() {
    const { Id: UserId } = userOf(db(), 'rejectedkyc');
    return {
      as: 'rejectedkyc',
      async open(page) {
        await button(page, /^Menu/).click();
        await button(page, 'KYC Journey').click();
        await button(page, /Rejected/).click();
        await button(page, /^Bank Details/).click();
      },
      mine: fill('Bank Account holder name', 'Gokul A'),
      his: fill('Bank account number', '123456789013'),
      save: saveBy('Submit', 'Banking details updated Successfully!!'),
      stored: () => [db().find('Kyc', { UserId })?.AccHolder, db().find('Kyc', { UserId })?.BankAccNo],
      expected: ['Gokul A', '123456789013'],
    };
  },
  'a fund goal'() {
    const goal = () => db().find('MfGoalPlan', { Reason: 'Retirement' });
    return {
      as: 'partner',
      async open(page) {
        await openRoute(page, 'MyLumoras');
        await button(page.getByRole('group', { name: 'Retirement' }) as never, 'Edit').click();
      },
      mine: fill(/^Title/, 'Late years'),
      his: fill(/^Target amount/, '2,50,000'),
      save: saveBy('Save', 'Lumora updated'),
      stored: () => [goal()?.Title, goal()?.TargetAmount],
      expected: ['Late years', 250_000],
    };
  },
  "the month's goals"() {
    const { Id: UserId } = userOf(db(), 'partner');
    const target = (key: string) =>
      db()
        .find('MonthlyGoalSet', { UserId })
        ?.Targets?.find(({ MetricKey }) => MetricKey === key)?.Target;
    return {
      as: 'partner',
      async open(page) {
        await openWorkspace(page, 'More');
        await button(page, 'Monthly Goals').click();
      },
      mine: fill('Monthly Earnings Target', '61000'),
      async his(page) {
        await button(page, /^Customer/).click();
        await fill('New Prospects Meetings', '17')(page);
      },
      save: saveBy('Submit Monthly Commitment', 'Goals Submitted!'),
      stored: () => [target('earn_target'), target('cust_meetings')],
      expected: [61_000, 17],
    };
  },
  'the add-ons of a vehicle'() {
    const ReferrerId = userOf(db(), 'partner').Id;
    const { Id } = db().find('Lead', { ReferrerId, ProductType: 'Motor Insurance' })!;
    const addons = () => db().get('Motor', Id)?.Addons as Record<string, unknown>;
    return {
      as: 'partner',
      open: (page) => openRoute(page, 'PolicyEdit', { Id, section: 'Addons' }),
      mine: (page) => page.getByRole('radio', { name: '2500', exact: true }).click(),
      his: (page) => page.getByRole('checkbox', { name: 'Paid Driver' }).first().click(),
      save: saveBy('Confirm', 'Changes saved successfully'),
      stored: () => [addons().VoluntaryDeductible, addons().PaidDriver],
      expected: [2500, true],
    };
  },
  'a vehicle'() {
    const { Id: ReferrerId } = userOf(db(), 'partner');
    const { Id } = db().find('Lead', { ReferrerId, ProductType: 'Motor Insurance' })!;
    const motor = () => db().get('Motor', Id);
    const VehicleModelId = db()
      .all('VehicleModel')
      .find((model) => model.Id !== motor()?.VehicleModelId)!.Id;
    return {
      as: 'partner',
      async open(page) {
        await openRoute(page, 'VehicleDetails', { Id });
        await button(page, /^Registration Date, \w/).waitFor();
      },
      async mine(page) {
        await button(page, /^Registration Date/).click();
        for (const name of ['2021', 'March', '14'])
          await page.getByRole('radio', { name, exact: true }).click();
      },
      his: async () => db().update('Motor', Id, { VehicleModelId }),
      save: saveBy('Update', 'Changes saved successfully'),
      stored: () => [motor()?.RegistrationDate?.slice(0, 4), motor()?.VehicleModelId],
      expected: ['2021', VehicleModelId],
    };
  },
  'the terms of a health cover'() {
    const Id = healthLead(db(), 'family');
    const take = (label: string, entry: string) => async (page: Page) => {
      await choose(page, label, entry);
      await text(page, 'Changes saved successfully').last().waitFor();
    };
    return {
      as: 'partner',
      async open(page) {
        await openRoute(page, 'HealthQuotes', { Id });
        await text(page, /^Sum Assured/).waitFor();
      },
      mine: take('Sum Insured', '₹10,00,000'),
      his: take('Policy Period', '3 Years'),
      save: async () => {},
      stored: () => [db().get('Health', Id)?.CoverAmount, db().get('Health', Id)?.Term],
      expected: [1_000_000, 3],
    };
  },
  'the folios of a fund goal'() {
    const { Id: GoalId } = db().find('MfGoalPlan', { Reason: 'Retirement' })!;
    const folios = () =>
      db()
        .where('MfGoalFolioMap', { GoalId })
        .map(({ FolioNo }) => FolioNo);
    const [first] = folios();
    return {
      as: 'partner',
      async open(page) {
        await openRoute(page, 'LumoraFolioMap', { goalId: GoalId });
        await button(page, 'Unlink').first().waitFor();
      },
      mine: (page) => button(page, 'Unlink').last().click(),
      async his(page) {
        await button(page, 'Change').first().click();
        await page.getByRole('option', { disabled: false }).last().click();
      },
      save: saveBy('Save Mappings', 'Mappings saved'),
      stored: () => [folios()[0] !== first, folios().at(-1)],
      expected: [true, ''],
    };
  },
  'the proposer of a health policy'() {
    const Id = healthLead(db(), 'proposed');
    const { ContactId } = db().get('Lead', Id)!;
    return {
      as: 'partner',
      open: (page) => openRoute(page, 'HealthProposal', { Id, Insurer: 'Star', Product: 'Assure', step: 0 }),
      mine: fill('Full Name', 'Mohan Verma'),
      his: fill('Pincode', '641001'),
      async save(page) {
        await button(page, 'Submit').last().click();
        await page.getByRole('heading', { name: 'Ckyc Details' }).waitFor();
      },
      stored() {
        const { FullName, Pincode, District } = db().get('Contact', ContactId)!;
        return [FullName, Pincode, District];
      },
      expected: ['Mohan Verma', 641_001, 'Coimbatore'],
    };
  },
  'the nominee of a health policy'() {
    const Id = healthLead(db(), 'proposed');
    return {
      as: 'partner',
      open: (page) => openRoute(page, 'HealthProposal', { Id, Insurer: 'Star', Product: 'Assure', step: 4 }),
      mine: fill('Nominee Name', 'Ravi Kumar'),
      his: async () => db().update('Health', Id, { NomRelation: 'Brother' }),
      save: async (page) => {
        await button(page, 'Next').last().click();
        await text(page, 'Details updated successfully!!').last().waitFor();
      },
      stored: () => [db().get('Health', Id)?.NomineeName, db().get('Health', Id)?.NomRelation],
      expected: ['Ravi Kumar', 'Brother'],
    };
  },
  'a prospect'() {
    const OwnerId = userOf(db(), 'partner').Id;
    const { Id } = db().insert('Contact', {
      FullName: 'Tara Bose',
      Mobile: '9840077002',
      MonthlyIncome: 50_000,
      OwnerId,
    });
    return {
      as: 'partner',
      async open(page) {
        await openWorkspace(page, 'Prospects');
        await button(page, 'View Prospects').click();
        await button(page, 'Edit Tara Bose').click();
      },
      mine: fill('Email', 'tara@example.in'),
      his: fill('Monthly Income', '60000'),
      save: saveBy('Update Prospect', 'Prospect updated successfully.'),
      stored: () => [db().get('Contact', Id)?.Email, db().get('Contact', Id)?.MonthlyIncome],
      expected: ['tara@example.in', 60_000],
    };
  },
  'a site visit'() {
    const { Id } = addVisit(db());
    return {
      as: 'partner',
      async open(page) {
        await openRoute(page, 'SiteVisit');
        await button(page, /^View All/).click();
        await button(page, /^Edit .*, Lakeview/)
          .first()
          .click();
      },
      mine: fill('Customer Name', 'Indira Sen'),
      his: fill('Customer Mobile', '9811100005'),
      save: saveBy('Save Changes', 'Success'),
      stored: () => [db().get('SiteVisit', Id)?.CustomerName, db().get('SiteVisit', Id)?.CustomerMobile],
      expected: ['Indira Sen', '9811100005'],
    };
  },
  'a task plan'() {
    const { Id, Name } = db()
      .where('TaskSchedule', { CreatedById: userOf(db(), 'tl').Id, Type: 'Daily' })
      .at(-1)!;
    return {
      as: 'tl',
      async open(page) {
        await openRoute(page, 'TaskPlan', { Id, Name: Name ?? '' });
        await button(page, /^Edit$/).click();
      },
      mine: fill('Task Name', 'Society visits'),
      his: fill('Notes', 'Meet the secretary'),
      save: saveBy('Submit', 'Task Assigned successfully'),
      stored: () => [db().get('TaskSchedule', Id)?.Name, db().get('TaskSchedule', Id)?.Notes],
      expected: ['Society visits', 'Meet the secretary'],
    };
  },
  'an application for a loan'() {
    const { Id: ReferrerId } = userOf(db(), 'highscore');
    const { Id } = db().find('Lead', { ReferrerId, Status: 'Interested' })!;
    const cust = () => db().get('Loan', Id)?.CustDetails;
    db().update('Loan', Id, {
      CustDetails: { ...cust(), Education: 'Graduate', FatherName: 'Ram Iyer', MotherName: 'Sita Iyer' },
    });
    return {
      as: 'highscore',
      open: (page) => openRoute(page, 'UpdatePersonalDetails', { Id, type: 'Loan', step: 0 }),
      mine: fill(/^Father/, 'Raman Iyer'),
      his: fill(/^Mother/, 'Leela Iyer'),
      save: saveBy('Next', 'Details submitted successfully'),
      stored: () => [cust()?.FatherName, cust()?.MotherName],
      expected: ['Raman Iyer', 'Leela Iyer'],
    };
  },
};

for (const [what, make] of Object.entries(forms))
  test(`two people who change ${what} keep what each has entered`, async () => {
    const { other, mine, his, save, stored, expected, ...self } = make();
    const openOn = async ({ as, open }: Person) => {
      const page = await world.phoneOf(as);
      await open(page);
      return page;
    };
    const [me, colleague] = await Promise.all([openOn(self), openOn(other ?? self)]);
    await mine(me);
    await his(colleague);
    await save(colleague);
    await save(me);
    assert.deepEqual(stored(), expected);
  });

const setClock = (label: RegExp) => (time: string) => async (page: Page) => {
  await button(page, label).click();
  await page.getByLabel('Choose a time').last().fill(time);
  await button(page, 'Done').click();
};

const callTomorrow = (time: string) => async (page: Page) => {
  await choose(page, 'Status', 'Callback');
  await button(page, /^Callback At/).click();
  await page.getByRole('dialog', { name: 'Choose a date' }).waitFor();
  await page.keyboard.press('ArrowRight');
  await page.keyboard.press('Enter');
  await page.getByLabel('Choose a time').last().fill(time);
  await button(page, 'Done').click();
};

/** What both enter in the same field, and what the second one reads. */
const clashes: [
  what: string,
  enter: (value: string) => Form['mine'],
  his: string,
  mine: string,
  told: RegExp,
][] = [
  ['a site visit', setClock(/^Visit Time/), '10:15', '11:45', /Visit Time “10\.15 AM”/],
  [
    "the month's goals",
    (target) => fill('Monthly Earnings Target', target),
    '71000',
    '72000',
    /Monthly Earnings Target “₹71,000”/,
  ],
  [
    'a task',
    (status) => (page) => page.getByRole('radio', { name: status }).click(),
    'In Progress',
    'Completed',
    /Status “In Progress”/,
  ],
  ["a campaign's call", callTomorrow, '10:15', '11:45', /– Callback At “.*, 10\.15 AM”/],
];

for (const [what, enter, his, mine, told] of clashes)
  test(`who changes the same of ${what} as somebody else reads what stands there, as its field shows it`, async () => {
    const { as, open, save } = forms[what]!();
    const phones = await Promise.all([world.phoneOf(as), world.phoneOf(as)]);
    await Promise.all(phones.map(open));
    const [me, other] = phones;
    await enter(his)(other);
    await enter(mine)(me);
    await save(other);
    const tapAgain = async () => {
      await me.getByText(told).last().waitFor();
      await button(me, /^(Save Changes|Submit( Monthly Commitment)?)$/)
        .last()
        .click();
    };
    await Promise.all([save(me), tapAgain()]);
  });

test('the note of a telecaller leaves a lead as far as his colleague has taken it', async () => {
  const { Id: TcallerId } = userOf(db(), 'tc');
  const page = await world.phoneOf('tc');
  await openRoute(page, 'LeadDash');
  const list = button(page, /^New, \d/);
  await scrollUntil(page, list);
  await list.click();
  await button(page, /^Call /)
    .first()
    .click();
  await button(page, 'End call').click();
  await fill('Notes', 'Will send his papers')(page);
  // It is the first of the list, of which only his number is on show.
  const mobile = (
    await text(page, /^\d{10}$/)
      .last()
      .innerText()
  ).trim();
  const contacts = db().where('Contact', { Mobile: mobile });
  const lead = db()
    .where('Lead', { TcallerId, Status: 'New' })
    .find(({ ContactId }) => contacts.some(({ Id }) => Id === ContactId))!;
  db().update('Lead', lead.Id, { Status: 'Docs Collected' });
  await button(page, 'Submit').click();
  await button(page, /^Call /)
    .first()
    .waitFor();
  assert.equal(db().get('Lead', lead.Id)?.Status, 'Docs Collected');
  assert.equal(db().find('LeadCall', { LeadId: lead.Id })?.Notes, 'Will send his papers');
});

test('who changes what somebody else has changed sees that first, and then has his way', async () => {
  const { Id: payoutId } = db()
    .where('Payout', { ApprovalStatus: false })
    .find(({ CompanyVendorId }) => CompanyVendorId)!;
  const phones = await Promise.all([world.phoneOf('admin'), world.phoneOf('admin')]);
  await Promise.all(phones.map((page) => openRoute(page, 'CreatePayout', { payoutId })));
  const [me, other] = phones;
  await fill('Notes', 'Paid in cash')(me);
  await fill('TDS % (optional)', '7')(me);
  await fill('Notes', 'Stopped')(other);
  await fill('Rate (₹)', '850')(other);
  await saveBy('Update Payout', 'Payout updated successfully')(other);
  await button(me, 'Update Payout').click();
  await text(me, /^Not saved yet\. .* Notes “Stopped”/).waitFor();
  assert.equal(db().get('Payout', payoutId)?.Notes, 'Stopped');
  await saveBy('Update Payout', 'Payout updated successfully')(me);
  const { Notes, TdsPercent } = db().get('Payout', payoutId)!;
  assert.deepEqual([Notes, TdsPercent], ['Paid in cash', 7]);
  assert.equal(db().find('PayoutItem', { PayoutId: payoutId })?.Rate, 850);
});

const openPayout = async (page: Page) => {
  const { Id } = db()
    .where('Payout', { ApprovalStatus: false, Status: 'Draft' })
    .find(({ CompanyVendorId }) => CompanyVendorId)!;
  await openRoute(page, 'CreatePayout', { payoutId: Id });
  await field(page, 'Notes').waitFor();
  return Id;
};
const ratesOf = (PayoutId: string) =>
  db()
    .where('PayoutItem', { PayoutId })
    .map(({ Rate }) => Rate);
const addLine = (PayoutId: string, Rate: number) => {
  const { Id: _other, ...line } = db().find('PayoutItem', { PayoutId })!;
  db().insert('PayoutItem', { ...line, Rate });
};

test("a colleague's new line stays with a payout, and is shown before it goes", async () => {
  const page = await world.phoneOf('admin');
  const payoutId = await openPayout(page);
  const [first] = ratesOf(payoutId);
  addLine(payoutId, 250);
  await fill('Notes', 'Paid by cheque')(page);
  await saveBy('Update Payout', 'Payout updated successfully')(page);
  assert.deepEqual(ratesOf(payoutId), [first, 250]);
  await openRoute(page, 'CreatePayout', { payoutId });
  await page.getByRole('textbox', { name: 'Rate (₹)' }).first().fill('999');
  addLine(payoutId, 350);
  await button(page, 'Update Payout').click();
  await text(page, /^Not saved yet\. .* × ₹350, /).waitFor();
  assert.deepEqual(ratesOf(payoutId), [first, 250, 350]);
  await saveBy('Update Payout', 'Payout updated successfully')(page);
  assert.deepEqual(ratesOf(payoutId), [999, 250]);
});

test('a payout that was rejected meanwhile is put up for approval again only by a second tap', async () => {
  const page = await world.phoneOf('admin');
  const payoutId = await openPayout(page);
  await fill('Notes', 'To be paid in cash')(page);
  db().update('Payout', payoutId, { Status: 'Rejected', ApprovalStatus: null });
  await button(page, 'Update Payout').click();
  await text(page, /^Not saved yet\. .* Status “Rejected”/).waitFor();
  assert.equal(db().get('Payout', payoutId)?.Status, 'Rejected');
});

test('a form that came back with the app undoes nothing, and tells what both have changed', async () => {
  const OwnerId = userOf(db(), 'partner').Id;
  const { Id } = db().insert('Contact', { FullName: 'Uma Sen', Mobile: '9840077003', OwnerId });
  const page = await world.phoneOf('partner');
  await openWorkspace(page, 'Prospects');
  await button(page, 'View Prospects').click();
  await button(page, 'Edit Uma Sen').click();
  await fill('Email', 'uma@example.in')(page);
  await fill('Pincode', '600017')(page);
  db().update('Contact', Id, { MonthlyIncome: 60_000, Pincode: 641_001 });
  await turnAway(page);
  await page.reload();
  await button(page, 'Update Prospect').click();
  await text(page, /^Not saved yet\. .* Pincode “641001”/).waitFor();
  await button(page, 'OK').click();
  await saveBy('Update Prospect', 'Prospect updated successfully.')(page);
  const { Email, MonthlyIncome, Pincode } = db().get('Contact', Id)!;
  assert.deepEqual([Email, MonthlyIncome, Pincode], ['uma@example.in', 60_000, 600_017]);
});

test('an answer of an exam can be changed', async () => {
  const { Id: UserId } = userOf(db(), 'examinee');
  const { Id: AttemptId } = db()
    .where('QuizAttempt', { UserId })
    .find(({ Result }) => !Result)!;
  const page = await world.phoneOf('examinee');
  await openRoute(page, 'Test', { id: AttemptId });
  const given = new Set<unknown>();
  for (const at of [0, 1, 2]) {
    await answered(page, 'UpdateUserQuestionAnswer', () => page.getByRole('radio').nth(at).click());
    given.add(
      db()
        .where('UserQuestion', { AttemptId })
        .find(({ UserAnswerId }) => UserAnswerId)?.UserAnswerId,
    );
  }
  assert.equal(given.size, 3);
  // Whoever is home by then is told, too.
  await world.control('drop', { call: 'UpdateUserQuestionAnswer', times: 5 });
  await page.getByRole('radio').first().click();
  await press(page, 'Home');
  await text(page, 'Your answer may not be saved').waitFor();
});
