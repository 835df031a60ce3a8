/*
 * Drives real forms in a browser phone, changes one value there and back again, and compares the
 * database with what was entered. Each entry of the table yields a form, and one loop turns the
 * entries into tests: open once, then store and read four times. That works only if storing ends
 * where the next round can enter a value. The tests read and write the database of the shared
 * world directly. The last test follows a birthday through three saves in the same way.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { healthLead } from '../local-platform/data/health';
import { userOf } from '../local-platform/data/users';
import { openRoute } from './harness';
import { addFollowup } from './records';
import { answered, back, button, by, openMenu, press, text } from './steps';
import { openWorkspace } from './workspace';
import { shareWorld } from './world';

const world = await shareWorld();
const db = () => world.platform.core.db;
const idOf = (key: string) => userOf(db(), key).Id;
/**
 * The last match is taken, so where several fields fit the name, the one furthest down the page is
 * filled.
 */
const field = (page: Page, name: string | RegExp) => by('textbox')(page, name).last();

/** A form of each kind: what its user stores there, and then what he puts back. */
type Form = {
  as: string;
  /** Goes to the form. */
  open: (page: Page) => Promise<unknown>;
  /** Enters it and sees it saved, and is at the form again. */
  store: (page: Page, value: string) => Promise<unknown>;
  /**
   * Read afresh after each save and compared strictly with the entered text, so numbers have to
   * come back as strings.
   */
  stored: () => unknown;
  /** What stands there first, what he changes it to. */
  values: [string, string];
};

/**
 * Waits for the message to come and also to go. Otherwise the message of this save could still
 * stand there in the next round and pass for the answer to that one.
 */
const saveAs = (name: string | RegExp, done: string) => async (page: Page) => {
  await button(page, name).last().click();
  await text(page, done).last().waitFor();
  await text(page, done).last().waitFor({ state: 'detached' });
};

/**
 * Entries are functions, so the records that a form needs are written when its own test runs and
 * not while the table is built.
 */
const forms: Record<string, () => Form> = {
  'a form that stays open'() {
    // The new record has the notes "Wants a SIP", which is also the first of the two values below.
    // The two must agree, or the last round would not put back what stood there.
    const { Id } = addFollowup(db(), 'Meena Das');
    return {
      as: 'partner',
      async open(page) {
        await openWorkspace(page, 'Prospects');
        await press(page, /^Follow-ups$/, /Meena Das/);
      },
      async store(page, value) {
        await field(page, /notes/i).fill(value);
        await saveAs('Save Changes', 'Follow-up updated')(page);
      },
      stored: () => db().get('Followup', Id)?.Notes,
      values: ['Wants a SIP', 'Wants a loan'],
    };
  },
  'a sheet'() {
    return {
      as: 'partner',
      open: (page) => openRoute(page, 'MyLumoras'),
      async store(page, value) {
        // Several goals may have an Edit button, so the search is narrowed to the group of this
        // one. The cast lets a locator stand where the helper takes a page.
        await button(page.getByRole('group', { name: 'Retirement' }) as never, 'Edit').click();
        await field(page, /^Target amount/).fill(value);
        await saveAs('Save', 'Lumora updated')(page);
      },
      stored: () => String(db().find('MfGoalPlan', { Reason: 'Retirement' })?.TargetAmount),
      values: [String(db().find('MfGoalPlan', { Reason: 'Retirement' })?.TargetAmount), '250000'],
    };
  },
  'a step of a wizard'() {
    // The lead and its loan share one Id, so what is found as a lead is read and updated as a
    // loan.
    const { Id } = db().find('Lead', { ReferrerId: idOf('highscore'), Status: 'Interested' })!;
    const details = () => db().get('Loan', Id)?.CustDetails;
    // The spread keeps the customer's other details. The father's name has to equal the first
    // value below.
    db().update('Loan', Id, {
      CustDetails: { ...details(), Education: 'Graduate', FatherName: 'Ram Iyer', MotherName: 'Sita Iyer' },
    });
    return {
      as: 'highscore',
      open: (page) => openRoute(page, 'UpdatePersonalDetails', { Id, type: 'Loan', step: 0 }),
      async store(page, value) {
        await field(page, /^Father/).fill(value);
        await answered(page, 'UpdateMyLoanCust', () => button(page, 'Next').last().click());
        // The landmark belongs to the next step. Once it is there, going back leads to the
        // father's name again, ready for another round.
        await field(page, 'Landmark').waitFor();
        await back(page);
        await field(page, /^Father/).waitFor();
      },
      stored: () => details()?.FatherName,
      values: ['Ram Iyer', 'Raman Iyer'],
    };
  },
  'what a form asks for a minor alone'() {
    const Id = healthLead(db(), 'proposed');
    db().update('Health', Id, {
      AppointeeName: 'Leela Rao',
      AppointeeAge: 61,
      AppointeeRelationship: 'aunt',
    });
    // A nominee born on 15 March ten years ago is nine or ten today, so still a minor, whatever
    // year the test runs in.
    const year = new Date().getFullYear() - 10;
    return {
      as: 'partner',
      async open(page) {
        await openRoute(page, 'HealthProposal', { Id, Insurer: 'Star', Product: 'Assure', step: 4 });
        await press(page, /^Nominee DOB/, /choose a year$/, String(year), 'Mar', `15 March ${year}`);
      },
      async store(page, value) {
        // The birthday is chosen only on opening. In later rounds this field is there only if the
        // form still knows the nominee as a minor after going back.
        await field(page, 'Appointee Age').fill(value);
        await press(page, 'Next');
        await by('heading')(page, 'Summary').waitFor();
        await back(page);
      },
      stored: () => String(db().get('Health', Id)?.AppointeeAge),
      values: ['61', '62'],
    };
  },
  'the lines of a form'() {
    const { Id: payoutId } = db()
      .where('Payout', { ApprovalStatus: false })
      .find(({ CompanyVendorId }) => CompanyVendorId)!;
    const rate = () => String(db().find('PayoutItem', { PayoutId: payoutId })?.Rate);
    return {
      as: 'admin',
      // Nothing to do here, as each round of storing opens the payout anew.
      open: async () => {},
      async store(page, value) {
        await openRoute(page, 'CreatePayout', { payoutId });
        await field(page, 'Rate (₹)').fill(value);
        await saveAs('Update Payout', 'Payout updated successfully')(page);
      },
      stored: rate,
      values: [rate(), '777'],
    };
  },
  'a slider that saves itself'() {
    const { Id } = db().find('Lead', { ReferrerId: idOf('highscore'), ProductType: 'Loan' })!;
    // The slider counts in units of 100,000: 300,000 stands there as 3, and 12 is stored as
    // 1,200,000.
    db().update('Loan', Id, { RequestedAmt: 300_000 });
    return {
      as: 'highscore',
      async open(page) {
        // Dated now and set to Interested, because the first button that begins with "Continue" is
        // pressed below, whichever lead it belongs to.
        db().update('Lead', Id, { CreatedAt: new Date().toISOString(), Status: 'Interested' });
        await openMenu(page, 'My Searches');
        await button(page, /^Continue, /)
          .first()
          .click();
        await button(page, 'Filter').click();
      },
      store: (page, value) =>
        answered(page, 'MyLoanProducts', () => by('slider')(page, 'Loan Amount').fill(value)),
      stored: () => String(Number(db().get('Loan', Id)?.RequestedAmt) / 100_000),
      values: ['3', '12'],
    };
  },
  'a question of an exam'() {
    const { Id: AttemptId } = db()
      .where('QuizAttempt', { UserId: idOf('examinee') })
      .find(({ Result }) => !Result)!;
    // Remembers for each stored answer Id the choice that was made when the Id first appeared.
    const answers = new Map<unknown, string>();
    let chosen = '';
    return {
      as: 'examinee',
      open: (page) => openRoute(page, 'Test', { id: AttemptId }),
      async store(page, value) {
        const choose = () => page.getByRole('radio').nth(Number(value)).click();
        await answered(page, 'UpdateUserQuestionAnswer', choose);
        chosen = value;
      },
      // The choices go 1, 0, 1, 0. The first Id is noted as 1 and the second as 0, and the third
      // round must bring the first Id back. Had a save been lost, the old Id would return the old
      // choice and the comparison would fail. This needs exactly one reading after each save.
      stored() {
        const { UserAnswerId } = db()
          .where('UserQuestion', { AttemptId })
          .find((question) => question.UserAnswerId)!;
        // Each choice is another answer, and the same one again the same answer.
        if (!answers.has(UserAnswerId)) answers.set(UserAnswerId, chosen);
        return answers.get(UserAnswerId);
      },
      values: ['0', '1'],
    };
  },
};

for (const [what, make] of Object.entries(forms))
  test(`who changes ${what} and changes it back has it stored as it stands there`, async () => {
    const { as, open, store, stored, values } = make();
    const [first, other] = values;
    const page = await world.phoneOf(as);
    await open(page);
    // The second round is the crucial one: a form that compares with what it held on opening would
    // take the first value for unchanged and leave the other one stored. The third and fourth
    // repeat this on a form that has already saved.
    for (const value of [other, first, other, first]) {
      await store(page, value);
      assert.equal(stored(), value);
    }
    assert.equal(await text(page, /^Not saved yet/).count(), 0);
  });

test('a birthday that is corrected after the step before has named it stays so with the next save', async () => {
  const Id = healthLead(db(), 'proposed');
  const page = await world.phoneOf('partner');
  await openRoute(page, 'HealthProposal', { Id, Insurer: 'Star', Product: 'Assure', step: 0 });
  await press(page, 'Submit', 'Continue');
  const year = new Date().getFullYear() - 45;
  await press(page, /^Date of Birth/, /choose a year$/, String(year), 'Mar', `15 March ${year}`);
  // A different weight each time gives every save something new to store, while the birthday is
  // not touched again and has to survive all three.
  for (const weight of ['72', '73', '74']) {
    await field(page, 'Weight in Kgs').fill(weight);
    await press(page, 'Continue');
    await by('heading')(page, 'Medical Details').waitFor();
    // Without members the empty default makes both fields undefined, so the comparison below
    // reports it.
    const [{ Dob, Weight } = {}] = db().get('Health', Id)!.Members!;
    assert.deepEqual([Dob, Weight], [`${year}-03-15T00:00:00.000Z`, Number(weight)]);
    await back(page);
  }
});
