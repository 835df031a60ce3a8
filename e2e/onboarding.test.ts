import assert from 'node:assert/strict';
import { join } from 'node:path';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { questions } from '../local-platform/data/training.syllabus';
import { userOf } from '../local-platform/data/users';
import { button, openMenu, text } from './steps';
import { shareWorld } from './world';

const world = await shareWorld();
const { db } = world.platform.core;
const { phoneOf } = world;
const picture = join(import.meta.dirname, '../src/theme/assets/images/drawer/profile.png');
const back = (page: Page) => button(page, /^Back$/).click();

/** Waits until the platform has done something by itself. */
async function until(isDone: () => unknown) {
  const giveUp = Date.now() + 45_000;
  while (!isDone() && Date.now() < giveUp) await new Promise((resolve) => setTimeout(resolve, 100));
  assert.ok(isDone());
}

async function addPicture(page: Page, side = 0) {
  const chooser = page.waitForEvent('filechooser');
  await button(page, 'Click to Upload').nth(side).click();
  await button(page, 'Gallery').click();
  await (await chooser).setFiles(picture);
  await button(page, 'Gallery').waitFor({ state: 'detached' });
}

async function openJourney(page: Page) {
  await button(page, /^Menu/).click();
  await button(page, 'KYC Journey').click();
}

async function openTraining(page: Page) {
  await openMenu(page, 'Advisor Toolkit');
  await button(page, /^Training/).click();
}

async function handInPapers(page: Page) {
  const submit = async (section: string) => {
    await button(page, 'Submit').click();
    await button(page, `${section} Details, Processing`).waitFor();
  };
  // All of it is there already.
  await button(page, 'Personal Details, Pending').click();
  await page.getByTestId('Profile tap.save').click();
  await text(page, /^PAN, Aadhaar, Education and Bank details pending/).waitFor();

  const fillPan = async () => {
    await button(page, 'PAN Details, Pending').click();
    await page.getByPlaceholder('Enter your PAN number').fill('ABCPP1234K');
    assert.ok(await button(page, 'Submit').isDisabled());
    await addPicture(page);
  };
  await fillPan();
  // Who doesn't wait for the answer still hears of a refusal.
  await world.control('delay', { call: 'UpdateMyKyc', ms: 2000, times: 1 });
  await world.control('fail', { call: 'UpdateMyKyc', error: 'PAN_IMG_UNCLEAR', times: 1 });
  await button(page, 'Submit').click();
  await back(page);
  await text(page, 'PAN image is not clear.').waitFor();
  await button(page, 'OK').click();
  await fillPan();
  await submit('PAN');

  await button(page, 'Aadhaar Details, Pending').click();
  await addPicture(page, 0);
  await addPicture(page, 1);
  await page.getByPlaceholder('Enter your Aadhaar number').fill('234567890123');
  await submit('Aadhaar');

  await button(page, 'Education Details, Pending').click();
  await addPicture(page);
  await button(page, /Qualification/).click();
  await text(page, 'UG').click();
  await submit('Education');

  await button(page, 'Bank Details, Pending').click();
  await addPicture(page);
  await page.getByPlaceholder('Enter bank account holder name').fill('Ravi Pillai');
  await page.getByPlaceholder('Enter bank account Number').fill('123456789012');
  await button(page, 'Search your Bank & IFSC code').click();
  await page.getByRole('option', { name: 'Axis Bank' }).click();
  await page.getByRole('option', { name: /Adyar/ }).click();
  await button(page, 'Save').click();
  await world.control('fail', { call: 'UpdateMyKyc', error: 'BANK_IMG_UNCLEAR', times: 1 });
  await button(page, 'Submit').click();
  await text(page, 'Banking details image is not clear.').waitFor();
  await button(page, 'Submit').click();
  await text(page, 'Banking details updated Successfully!!').waitFor();
}

/** Answers every question, and stops before "Submit". */
async function answerAll(page: Page, rightly: boolean) {
  await button(page, 'Start Now').click();
  for (const [at, [, right, wrong]] of questions.entries()) {
    if (at) await button(page, 'Next').click();
    await page.getByRole('radio', { name: rightly ? right : wrong, exact: true }).click();
  }
}

test('a new partner goes from the KYC through course and exam to the letter and the terms', async () => {
  const page = await phoneOf('newpartner');
  const me = () => userOf(db, 'newpartner');
  await openJourney(page);
  await button(page, 'Start KYC').click();
  await handInPapers(page);
  await until(() => me().Status === 'Course');
  assert.equal(db.find('Kyc', { UserId: me().Id })?.Education, 'Graduation');
  await button(page, 'Back to Home').click();
  await button(page, /^Menu/).click();
  await text(page, 'Verified').waitFor();
  await button(page, 'KYC Journey').click();
  await text(page, 'KYC is Verified').waitFor();
  await button(page, 'Back to Home').click();

  await openTraining(page);
  assert.ok(await button(page, 'Motor Insurance Essentials').isDisabled());
  await button(page, 'POSP Certification Training').click();
  for (const Title of ['Welcome to insurance', 'How insurance works', 'The duties of a POSP']) {
    await button(page, `${Title}, 0%`).click();
    const SessionId = db.find('CourseSession', { Title })?.Id;
    await until(() => db.find('SessionAttempt', { UserId: me().Id, SessionId })?.Completed);
    await back(page);
    await button(page, `${Title}, 100%`).waitFor();
  }
  await page.waitForFunction(() => localStorage.getItem('me')?.includes('"Status":"Quiz"'));
  await back(page);

  await button(page, 'Take Test').click();
  await answerAll(page, false);
  await button(page, 'Submit').click();
  await text(page, 'You Lost the Exam!').waitFor();
  await page.getByRole('link', { name: 'Click to Review Answers' }).click();
  await page.getByLabel('Right answer: IRDAI').waitFor();
  await page.getByLabel('Your answer: SEBI').waitFor();
  await back(page);
  await button(page, 'Reattempt').click();
  await answerAll(page, true);
  await button(page, 'Submit').click();
  await button(page, /^close$/).click();
  await text(page, '100%').waitFor();
  await button(page, 'View Certificate').click();
  await text(page, "You're now a verified Referral Partner").waitFor();
  await button(page, 'Back to Home').click();

  await openTraining(page);
  await button(page, 'View Certificate').click();
  await page.getByText(`Your POSP code is ${me().PosId}.`).waitFor();
  await button(page, /^Home$/).click();

  await openMenu(page, 'Advisor Toolkit');
  await button(page, /^Insurance/).click();
  await button(page, /^Health/)
    .first()
    .click();
  await button(page, 'Accept').click();
  await text(page, 'I hereby declare that:').waitFor({ state: 'detached' });
  assert.equal(db.find('PosInsurance', { UserId: me().Id })?.TermsAgreed, true);
});

test('a quiz session is graded only with every answer, also one whose save failed, and outlasts a lost result', async () => {
  const page = await phoneOf('examinee');
  await openTraining(page);
  await button(page, 'POSP Certification Training').click();
  await button(page, 'Certification test').click();
  await world.control('fail', { call: 'UpdateUserQuestionAnswer', error: 'ERR_SERVER', times: 1 });
  for (const [at, [, right]] of questions.entries()) {
    if (at) await button(page, 'Next').click();
    if (at === questions.length - 2)
      await world.control('delay', { call: 'UpdateUserQuestionAnswer', ms: 5000, times: 1 });
    if (at === questions.length - 1) {
      await button(page, 'Submit').click();
      await text(page, 'Please answer all questions...').waitFor();
      await button(page, 'OK').click();
      await world.control('delay', { call: 'UpdateUserQuestionAnswer', ms: 1500, times: 1 });
    }
    await page.getByRole('radio', { name: right, exact: true }).click();
    if (!at) await button(page, 'OK').click();
  }
  // The last answer but one came late. The test would open again at the last one all the same.
  const attempt = () => db.where('QuizAttempt', { UserId: userOf(db, 'examinee').Id }).at(-1)!;
  const late = db.where('UserQuestion', { AttemptId: attempt().Id }).at(-2)!;
  await until(() => db.get('UserQuestion', late.Id)?.UserAnswerId);
  await until(() => attempt().CurQuestion === questions.length - 1);
  // The app itself asks five times.
  await world.control('drop', { call: 'UpdateMyResult', after: true, times: 5 });
  await button(page, 'Submit').dblclick();
  await button(page, 'OK').click();
  assert.ok(await page.getByRole('radio').first().isDisabled());
  await button(page, 'Submit').click();
  await button(page, /^close$/).click();
  await text(page, '100%').waitFor();
});

test('a customer becomes a partner and goes on with the new token', async () => {
  const page = await phoneOf('waiting');
  await openMenu(page, 'Become a Partner');
  await page.getByRole('tab', { name: 'Earn upto 1 Lakh' }).click();
  await button(page, 'Get Started').click();
  await button(page, 'Start Earning Now').click();
  const token = () => page.evaluate(() => localStorage.getItem('token'));
  const before = await token();
  await button(page, 'Continue').click();
  await button(page, /^Close$/).click();
  await button(page, 'Continue').click();
  await button(page, 'Yes').click();
  await text(page, 'KYC is Verified').waitFor();
  await button(page, 'Back to Home').click();
  await openTraining(page);
  const opened = page.waitForRequest((request) => Boolean(request.postData()?.includes('MyCourseAttempt(')));
  await button(page, 'POSP Certification Training').click();
  assert.notEqual(await token(), before);
  assert.equal((await opened).headers().authorization, `Bearer ${await token()}`);
  await text(page, 'Course Content').waitFor();
});

test('a live training is joined inside its window only, and the list sorts courses by progress', async () => {
  const page = await phoneOf('partner');
  await openTraining(page);
  await button(page, 'Join now').nth(1).click();
  assert.equal(await text(page, 'Topic : Health plans for senior citizens').count(), 1);
  await text(page, /^Please wait to join\. Meeting will open in 1 day 23 hrs/).waitFor();
  const room = page.context().waitForEvent('page');
  await button(page, 'Join now').first().click();
  await (await room).getByText('Closing a motor renewal on the first call').waitFor();
  await (await room).close();

  await button(page, 'Learn Loans').click();
  await page.getByRole('tab', { name: 'In progress' }).click();
  await button(page, 'Selling Health Cover').waitFor({ state: 'detached' });
  await button(page, 'Motor Insurance Essentials').click();
  await button(page, 'Renewals and claims, 40%').click();

  // Failed reloads leave the lists as they were.
  for (const call of ['MySessions', 'MyCourseAttempts'])
    await world.control('fail', { call, error: 'ERR_SERVER', times: 20 });
  for (let count = 0; count < 2; count += 1)
    await page.waitForResponse((answer) => Boolean(answer.request().postData()?.includes('MySessions(')));
  await back(page);
  await button(page, /^Renewals and claims/).waitFor();
  await back(page);
  await button(page, 'Motor Insurance Essentials').waitFor();
});
