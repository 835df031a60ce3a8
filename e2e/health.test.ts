import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Locator, Page } from 'playwright-core';

import { healthLead } from '../local-platform/data/health';
import { openRoute } from './harness';
import { mobileOf } from './rows';
import {
  addCustomer,
  answered,
  by,
  choose,
  chooseReferrer,
  openMenu,
  press,
  restAWhile,
  scrollUntil,
  text,
} from './steps';
import { shareWorld } from './world';

const world = await shareWorld();

const db = () => world.platform.core.db;
const { phoneOf } = world;
const [button, radio, option, field, tick, heading, group] = [
  by('button'),
  by('radio'),
  by('option'),
  by('textbox'),
  by('checkbox'),
  by('heading'),
  by('group'),
];
const thisYear = new Date().getFullYear();

const told = (page: Page, message: string) => text(page, message).waitFor();

/** Picks the 15th of March, so many years back. */
async function pickBirthday(page: Page, opener: Locator, years: number) {
  await opener.click();
  await press(page, /choose a year$/, String(thisYear - years), 'Mar', `15 March ${thisYear - years}`);
  await page.getByTestId('dateTimePicker').waitFor({ state: 'detached' });
}
const birthday = (years: number) => `${thisYear - years}-03-15T00:00:00.000Z`;

async function startLead(page: Page, mobile: string) {
  await openMenu(page, 'Advisor Toolkit');
  await press(page, /^Insurance, /, 'Health');
  await addCustomer(page, mobile, 'Arun Prasad');
  await field(page, 'Pincode').fill('600017');
}

function leadFor(Mobile: string | undefined) {
  const leads = db()
    .where('Contact', { Mobile })
    .flatMap(({ Id }) => db().where('Lead', { ContactId: Id, ProductType: 'Health Insurance' }));
  assert.equal(leads.length, 1);
  return leads[0]!;
}
const membersOf = (Id: string) => db().get('Health', Id)!.Members!;

/** From home to the health section of one of the partner's leads. */
async function openSection(page: Page, which: Parameters<typeof healthLead>[1]) {
  const Id = healthLead(db(), which);
  // The newest lead stands first in the list.
  db().update('Lead', Id, { CreatedAt: new Date().toISOString(), UpdatedAt: new Date().toISOString() });
  const card = button(
    page,
    new RegExp(`^${db().get('Contact', db().get('Lead', Id)!.ContactId)!.FullName}, Health`),
  );
  await text(page, 'My Leads').click();
  await scrollUntil(page, card);
  await card.click();
  await press(page, 'Health Insurance');
  return Id;
}

async function upload(page: Page, caption: string, name: string, mimeType: string) {
  await press(page, caption);
  const chooser = page.waitForEvent('filechooser');
  await press(page, 'Document');
  await (await chooser).setFiles({ name, mimeType, buffer: Buffer.from(caption) });
  await button(page, 'Gallery').waitFor({ state: 'detached' });
}

async function measure(page: Page, card: Locator, [feet, inches, weight]: readonly number[]) {
  await button(card, /^Height \(Inch\)/).waitFor();
  await page
    .getByRole('button', { name: /^Height \(Inch\)/ })
    .nth(1)
    .waitFor({ state: 'hidden' });
  await choose(page, 'Employment Type', 'BUSINESS/TRADERS');
  await choose(page, 'Height \\(Feet\\)', `${feet} Feet`);
  await choose(page, 'Height \\(Inch\\)', `${inches} Inch`);
  await field(card, 'Weight in Kgs').fill(String(weight));
}

test('a partner insures a family: lead, cover, proposal, payment and policy', async () => {
  const page = await phoneOf('partner');
  await startLead(page, '9876502222');
  assert.equal(await button(page, /^Referrer/).count(), 0);
  await press(page, 'Next');
  await tick(page, 'Wife').click();
  await press(page, 'Son', 'Son: one more', 'Next', 'Submit');
  await text(page, 'Date of Birth is required').first().waitFor();
  const dates = page.getByRole('button', { name: /\(Date of Birth\)/ });
  for (const [place, years] of [38, 36, 12, 9].entries()) await pickBirthday(page, dates.nth(place), years);
  await press(page, 'Submit');
  await field(page, 'Pincode( Where do you live?)').waitFor();

  // The father is remembered late: the lead that was made takes him in, and no birthday is asked twice.
  await press(page, 'Back');
  await heading(page, 'Family Details').waitFor();
  await press(page, 'Back');
  await tick(page, 'Father').click();
  await press(page, 'Next');
  await button(page, /^Father \(Date/).waitFor();
  assert.equal(await text(page, 'Date of Birth is required').count(), 0);
  await pickBirthday(page, button(page, /^Father \(Date/), 66);
  await press(page, 'Submit');
  await told(page, 'Lead updated successfully');
  // His own pincode is corrected once more, and not that of his parents.
  await field(page, 'Pincode(Where do your parents live?)').fill('641001');
  await press(page, 'Back', 'Back', 'Back');
  await field(page, 'Pincode').fill('625001');
  await press(page, 'Next', 'Next', 'Submit');
  assert.equal(await field(page, 'Pincode(Where do your parents live?)').inputValue(), '641001');
  await press(page, 'Submit', 'Health Insurance');
  const { Id, ContactId } = leadFor('9876502222');
  assert.equal(db().get('Health', Id)!.Pincode, 625_001);
  assert.deepEqual(
    membersOf(Id).map(({ Dob }) => Dob),
    [38, 36, 12, 9, 66].map(birthday),
  );

  await press(page, 'View Quotes');
  await choose(page, 'Sum Insured', '₹10,00,000');
  await text(page, 'Sum Assured: ₹1000000').waitFor();
  await press(page, /^₹\d+$/);
  await radio(page, /^2 Year/).click();
  await text(page, '2 year(s)').waitFor();
  await press(page, 'Proceed to Proposal');

  await heading(page, 'Proposer Details').waitFor();
  await press(page, 'Submit');
  await text(page, 'Select Gender is required').waitFor();
  await radio(page, 'Male').click();
  await pickBirthday(page, button(page, /^Date of Birth/), 38);
  await field(page, 'Address').fill('12, Lake View Road');
  await field(page, 'Pan').fill('ABCPP1234K');
  await choose(page, 'Employment Type', 'Salaried');
  await field(page, 'Pincode').fill('641001');
  await press(page, 'Submit');

  await radio(page, /^Upload Combined/).click();
  await upload(page, 'Take Aadhaar front and back', 'card.pdf', 'application/pdf');
  await upload(page, 'Take photoGraph', 'me.png', 'image/png');
  await field(page, 'Aadhaar').fill('456789012345');
  await field(page, 'Father').fill('Prasad Rao');
  await press(page, 'Continue');
  await told(page, 'Kyc Details uploaded successfully');
  const card = await fetch(`${world.platform.url}store/chat/health/${Id}/Aadhaar_front_back.jpg`);
  assert.equal(card.headers.get('content-type'), 'application/pdf');

  await press(page, 'Continue');
  await button(page, 'Father, incomplete').waitFor();
  const family = [
    ['', [5, 8, 72.5]],
    ['Uma Prasad', [5, 0, 52]],
    ['Ravi Prasad', [4, 9, 38]],
    ['Hari Prasad', [4, 2, 28]],
    ['Prasad Rao', [5, 5, 130]],
  ] as const;
  for (const [place, [name, build]] of family.entries()) {
    const member = page.getByRole('group').nth(place);
    if (name) {
      await button(member, /, incomplete$/).click();
      await field(member, 'Full Name').fill(name);
    }
    await measure(page, member, build);
  }
  await press(page, 'Continue');
  await heading(page, 'BMI Failure').waitFor();
  await press(page, 'Cancel');
  await field(page, 'Weight in Kgs').fill('68');
  await press(page, 'Continue');

  const main = group(page, /any health diseases/);
  await tick(main, 'Prasad Rao (Father)').click();
  await tick(group(page, /diabetes/), 'Prasad Rao (Father)').click();
  await press(page, 'Submit');
  await text(page, 'Please answer all visible questions before continuing.').waitFor();
  await press(page, 'OK');
  await tick(group(page, /hypertension/), 'Not Applicable').click();
  await tick(group(page, /other illness/), 'Prasad Rao (Father)').click();
  await page.getByPlaceholder('Please specify illness').fill('Asthma');
  await tick(group(page, /cancer/), 'Uma Prasad (Spouse)').click();
  await press(page, 'Submit');
  await text(page, /^Based on your medical declaration/).waitFor();
  await press(page, 'OK');
  await tick(group(page, /cancer/), 'Not Applicable').click();
  await press(page, 'Submit');

  await tick(page, 'Someone Else').waitFor();
  await tick(page, 'Uma Prasad (Spouse)').click();
  assert.ok(await button(page, 'Relation, Spouse').isDisabled());
  await tick(page, 'Someone Else').click();
  await press(page, /^Relation, /);
  await option(page, 'Daughter').click();
  await field(page, 'Nominee Name').fill('Anu Prasad');
  await pickBirthday(page, button(page, /^Nominee DOB/), 10);
  await field(page, 'Appointee Full Name').fill('Leela Rao');
  await choose(page, 'Relationship to Nominee', 'Grand Mother');
  await field(page, 'Appointee Age').fill('61');
  await press(page, 'Next');

  await text(page, '5 feet 0 inch').waitFor();
  await text(page, '72 kg').waitFor();
  await press(page, 'Proceed to Payment');
  await page.frameLocator('iframe').getByRole('button', { name: 'Pay now' }).click();
  await page.frameLocator('iframe').getByRole('button', { name: 'Done' }).click();
  await page.locator('iframe').waitFor({ state: 'detached' });
  for (const title of ['Summary', 'Nominee Details', 'Medical Details', 'Member Details', 'Ckyc Details']) {
    await heading(page, title).waitFor();
    await press(page, 'Back');
  }
  await heading(page, 'Proposer Details').waitFor();
  await press(page, 'Back');
  await button(page, 'Proceed to Proposal').waitFor();
  await press(page, 'Back');
  await button(page, 'Policy Period, 2 Years').waitFor();
  await press(page, 'Back');
  await button(page, 'Edit Policy').waitFor();

  const { District, FatherName, Ckyc } = db().get('Contact', ContactId)!;
  assert.deepEqual([District, FatherName, Boolean(Ckyc)], ['Coimbatore', 'Prasad Rao', true]);
  assert.equal(db().get('Health', Id)!.AppointeeRelationship, 'grand mother');
  assert.ok(db().find('HealthMedicalAnswer', { LeadId: Id, Value: 'Asthma' }));
});

test('nothing is corrected while the lead is being made, and what is corrected then makes no second lead', async () => {
  const page = await phoneOf('partner');
  // Without the directory's answer there is no district, but still a lead.
  await world.control('fail', { call: 'ContPincodes', error: 'ERR_INTERNAL' });
  await startLead(page, '9876502333');
  await press(page, 'Next');
  await radio(page, 'Female').click();
  await press(page, 'Next');
  await pickBirthday(page, button(page, /^You \(Date/), 38);
  let answer = () => {};
  const held = new Promise<void>((resolve) => (answer = resolve));
  await page.route('**', async (route) => {
    if (route.request().method() === 'POST') await held;
    await route.fallback();
  });
  await press(page, 'Submit', 'Back');
  await text(page, /^This is still being sent/).waitFor();
  answer();
  await told(page, 'Lead added successfully');

  await field(page, 'Pincode( Where do you live?)').waitFor();
  const { Id, ContactId } = leadFor('9876502333');
  assert.equal(db().get('Contact', ContactId)!.Sex, 'F');
  await press(page, 'Back', 'Back');
  await radio(page, 'Male').click();
  await tick(page, 'Wife').click();
  await press(page, 'Next');
  await pickBirthday(page, button(page, /^Spouse \(Date/), 36);
  await press(page, 'Submit');
  await told(page, 'Lead updated successfully');
  assert.equal(db().get('Contact', ContactId)!.Sex, 'M');
  assert.equal(membersOf(Id).length, 2);
});

test('a partner edits the members from the lead, and again from the product page', async () => {
  const page = await phoneOf('partner');
  const Id = await openSection(page, 'family');
  const finish = async () => {
    await press(page, 'Next', 'Submit');
    await field(page, 'Pincode( Where do you live?)').fill('600017');
    await field(page, 'Pincode(Where do your parents live?)').fill('641001');
    await field(page, 'Mobile').fill('9876503333');
    await press(page, 'Submit');
    await button(page, 'View Quotes').waitFor();
  };

  await press(page, 'Member Details');
  assert.ok(await radio(page, 'Female').isChecked());
  await tick(page, 'Father').click();
  await finish();

  await press(page, 'View Quotes', /^₹\d+$/);
  await text(page, /^You \(37\), Spouse \(35\), Daughter \(8\), Mother \(60\)$/).waitFor();
  await press(page, 'Edit members', 'Daughter: one less');
  await tick(page, 'Husband').click();
  await finish();
  await button(page, 'Personal Details').waitFor();
  assert.deepEqual(
    membersOf(Id).map(({ Relation, Name }) => Name || Relation),
    ['Revathi Sundaram', 'Mother'],
  );
});

test('a declaration that is opened again while it is being saved follows the save', async () => {
  const page = await phoneOf('partner');
  const Id = healthLead(db(), 'proposed');
  const illness = page.getByPlaceholder('Please specify illness');
  const open = () => openRoute(page, 'HealthProposal', { Id, Insurer: 'Star', Product: 'Assure', step: 3 });
  await open();
  for (const [question, answer] of [
    [/any health diseases/, /Spouse/],
    [/diabetes/, 'Not Applicable'],
    [/hypertension/, 'Not Applicable'],
    [/other illness/, /Spouse/],
  ] as const)
    await tick(group(page, question), answer).click();
  await illness.fill('Asthma');
  let send = () => {};
  const released = new Promise<void>((resolve) => (send = resolve));
  await page.route('**/graphql', async (route) => {
    if (route.request().postData()?.includes('InsertStarHealthAnswers')) await released;
    await route.fallback();
  });
  await press(page, 'Submit', 'Back');
  await text(page, /^This is still being sent/).waitFor();
  // A message of the phone leads him out of it.
  await page.evaluate(() => {
    (globalThis as unknown as { showRoute: (name: string) => void }).showRoute('CommonDashboard');
  });
  await heading(page, 'Medical Details').waitFor({ state: 'detached' });
  await open();
  await tick(group(page, /any health diseases/), 'Not Applicable').waitFor();
  send();
  await illness.waitFor();
  assert.equal(await illness.inputValue(), 'Asthma');
});

test('a plan without medical questions, and answers that may not be read, lead on to the nominee', async () => {
  const page = await phoneOf('partner');
  const Id = healthLead(db(), 'proposed');
  const open = (Product: string) =>
    openRoute(page, 'HealthProposal', { Id, Insurer: 'Star', Product, step: 3 });
  await world.control('fail', { call: 'StarMedQuestions', times: 1, error: 'ERR_SERVER' });
  await open('Young Star');
  await button(page, 'Submit').waitFor();
  await world.control('delay', { call: 'StarMedQuestions', ms: 2000 });
  await press(page, 'Try again');
  await button(page, 'Try again').waitFor({ state: 'detached' });
  assert.ok(await button(page, 'Submit').isDisabled());
  await press(page, 'Submit');
  await heading(page, 'Nominee Details').waitFor();

  await world.control('fail', { call: 'MyHealthStarMedicalAnswers', times: 9, error: 'ERR_PERMISSION' });
  await open('Assure');
  for (const question of [/any health diseases/, /cancer/])
    await tick(group(page, question), 'Not Applicable').click();
  await press(page, 'Submit');
  await heading(page, 'Nominee Details').waitFor();
  assert.equal(db().where('HealthMedicalAnswer', { LeadId: Id }).length, 2);
  await world.control('reset');
});

test('stored medical answers that could not be read are neither emptied nor replaced unseen', async () => {
  const page = await phoneOf('partner');
  const Id = healthLead(db(), 'proposed');
  const [, spouse] = membersOf(Id);
  const [answer] = db().where('HealthMedicalAnswer', { LeadId: Id });
  db().update('HealthMedicalAnswer', answer!.Id, { MemberId: spouse!.Id, Value: '' });
  const stored = () => db().where('HealthMedicalAnswer', { LeadId: Id });
  const before = stored();
  let saves = 0;
  page.on('request', (request) => {
    if (request.postData()?.includes('InsertStarHealthAnswers(')) saves += 1;
  });
  const refuse = (call: string, times: number) => world.control('fail', { call, times, error: 'ERR_SERVER' });
  const open = (Product: string) =>
    openRoute(page, 'HealthProposal', { Id, Insurer: 'Star', Product, step: 3 });

  await refuse('MyHealthStarMedicalAnswers', 1);
  await open('Young Star');
  await press(page, 'Submit');
  await heading(page, 'Nominee Details').waitFor();

  // They come before his first answers go out.
  await refuse('MyHealthStarMedicalAnswers', 1);
  await open('Assure');
  for (const question of [/any health diseases/, /cancer/])
    await tick(group(page, question), 'Not Applicable').click();
  await press(page, 'Submit');
  await text(page, /Shanthi Raghavan \(Spouse\).*Save again to put yours in it/).waitFor();
  assert.deepEqual([saves, stored()], [0, before]);
  await press(page, 'Submit');
  await heading(page, 'Nominee Details').waitFor();
  assert.equal(saves, 1);
});

test('a family that could not be read is not replaced by the customer alone, nor a cover by a default', async () => {
  const page = await phoneOf('partner');
  await page.route('**/graphql', async (route) => {
    if (!route.request().postData()?.includes('MyHealths(')) return route.fallback();
    const response = await route.fetch();
    const json = (await response.json()) as { data: { MyHealths: { Healths: [{ Members: unknown }] } } };
    json.data.MyHealths.Healths[0].Members = null;
    const errors = [{ message: 'ERR_BUSY', path: ['MyHealths', 'Healths', 0, 'Members'] }];
    return route.fulfill({ response, json: { ...json, errors } });
  });
  await openSection(page, 'family');
  await press(page, 'View Quotes');
  await button(page, /^₹\d+$/).waitFor();
  assert.ok(await button(page, /^Sum Insured/).isDisabled());
  await press(page, 'Back', 'Member Details');
  await button(page, 'Try again').waitFor();
  await page.unroute('**/graphql');
  await press(page, 'Try again');
  await radio(page, 'Female').waitFor();
  assert.ok(await tick(page, 'Husband').isChecked());
});

test('members who are passed unchanged keep their build and their medical answers', async () => {
  const page = await phoneOf('partner');
  const Id = await openSection(page, 'proposed');
  const stored = () => [membersOf(Id), db().where('HealthMedicalAnswer', { LeadId: Id }).length];
  const before = stored();
  await press(page, 'Member Details', 'Next', 'Submit');
  await field(page, 'Pincode( Where do you live?)').fill('600017');
  await field(page, 'Mobile').fill('9876503333');
  await press(page, 'Submit');
  await button(page, 'View Quotes').waitFor();
  assert.deepEqual(stored(), before);
});

test('a customer who is corrected on another phone stays so, and is insured so', async () => {
  const page = await phoneOf('partner');
  const Id = healthLead(db(), 'proposed');
  const customer = db().get('Lead', Id)!.ContactId!;
  await openRoute(page, 'HealthProposal', { Id, Insurer: 'Star', Product: 'Assure', step: 2 });
  await button(page, /^Date of Birth/).waitFor();
  db().update('Contact', customer, { DoB: birthday(46) });
  await restAWhile(page);
  await button(page, `Date of Birth, 15/03/${thisYear - 46}`).waitFor();
  await press(page, 'Continue');
  await heading(page, 'Medical Details').waitFor();
  assert.deepEqual([db().get('Contact', customer)!.DoB, membersOf(Id)[0]!.Dob], [birthday(46), birthday(46)]);
});

test('what is shown is what is priced, and the BMI notice leads back to the plans', async () => {
  const page = await phoneOf('partner');
  const refuse = (call: string) => world.control('fail', { call, times: 1, error: 'ERR_PERMISSION' });
  const Id = await openSection(page, 'proposed');
  // What was corrected of the customer is priced, too.
  await press(page, 'Personal Details');
  await pickBirthday(page, button(page, /^Date of Birth/), 45);
  await told(page, 'Changes saved Successfully!!');
  await press(page, 'Back');
  await refuse('HealthQuotes');
  await press(page, 'View Quotes', 'Try again');
  assert.equal(membersOf(Id)[0]!.Dob, birthday(45));
  await text(page, 'Sum Assured: ₹1000000').waitFor();
  await refuse('UpdateMyHealth');
  let pricings = 0;
  page.on('request', (request) => {
    if (request.postData()?.includes('HealthQuotes(')) pricings += 1;
  });
  await answered(page, 'MyHealths', () => choose(page, 'Sum Insured', '₹5,00,000'));
  await press(page, 'OK');
  assert.equal(pricings, 0);
  await button(page, 'Sum Insured, ₹10,00,000').waitFor();

  await press(page, /^₹\d+$/);
  await choose(page, 'Cover Amount', '15 Lakhs');
  await press(page, 'Proceed to Proposal');
  await heading(page, 'Proposer Details').waitFor();
  await field(page, 'Full Name').fill('Mohan Varma');
  // A proposal goes no further than what is stored of its customer.
  await refuse('UpdateMyHealth');
  await press(page, 'Submit');
  await told(page, 'Permission denied to perform this action');
  await heading(page, 'Proposer Details').waitFor();
  await press(page, 'Submit');
  await heading(page, 'Ckyc Details').waitFor();
  await press(page, 'Continue');
  await button(page, 'Mohan Varma').waitFor();
  await field(page, 'Weight in Kgs').fill('heavy');
  await text(page, 'Invalid Value').waitFor();
  await field(page, 'Weight in Kgs').fill('150');
  // It stays while the proposer is corrected.
  for (const title of ['Ckyc Details', 'Proposer Details']) {
    await press(page, 'Back');
    await heading(page, title).waitFor();
  }
  await field(page, 'Full Name').fill('Mohan Verma');
  await radio(page, 'Female').click();
  await press(page, 'Submit');
  await heading(page, 'Ckyc Details').waitFor();
  await press(page, 'Continue');
  await button(page, 'Mohan Verma').waitFor();
  assert.equal(await field(page, 'Weight in Kgs').inputValue(), '150');
  await pickBirthday(page, button(page, /^Date of Birth/).first(), 50);
  await press(page, 'Continue');
  await heading(page, 'BMI Failure').waitFor();
  // Whoever cancels while the members are being stored is not led away.
  await world.control('delay', { call: 'UpdateMyHealth', ms: 2000 });
  await answered(page, 'UpdateMyHealth', () => press(page, 'View Plans', 'Cancel'));
  await press(page, 'Continue', 'View Plans');
  await text(page, 'Sum Assured: ₹1500000').waitFor();
  // The other plans are priced for those who are there, and ask nothing twice.
  const [{ Weight, Dob } = {}] = membersOf(Id);
  assert.deepEqual([Weight, Dob], [150, birthday(50)]);
  // The proposer is insured as "You": what is corrected of the one follows in the other, and the spouse's sex with it.
  assert.equal(db().get('Contact', db().get('Lead', Id)!.ContactId)!.DoB, birthday(50));
  assert.deepEqual(
    membersOf(Id).map(({ Gender }) => Gender),
    ['FEMALE', 'MALE'],
  );

  // The notice hands on nothing of the lead but its identifier.
  await press(page, /^₹\d+$/, 'Edit members');
  assert.ok(await tick(page, 'Husband').isChecked());
  await press(page, 'Back');
  await button(page, 'Proceed to Proposal').waitFor();
});

test('a customer asks for cover for herself, and is not left in the wizard', async () => {
  const page = await phoneOf('waiting');
  await press(page, 'Insurance', 'Health');
  await field(page, 'Pincode').fill('999999');
  await text(page, 'Invalid Pincode').waitFor();
  assert.equal(await field(page, 'Mobile').count(), 0);
  await field(page, 'Pincode').fill('600017');
  await press(page, 'Next');
  await radio(page, 'Female').click();
  await tick(page, 'Husband').waitFor();
  await press(page, 'Next');
  await pickBirthday(page, button(page, /^You \(Date/), 30);
  await press(page, 'Submit');
  await told(page, 'Lead added successfully');
  await field(page, 'Pincode( Where do you live?)').waitFor();
  await press(page, 'Submit');
  await page.getByText(/Application Received for\s+Health Insurance/).waitFor();

  const { Id, ContactId } = leadFor(mobileOf('waiting'));
  const [{ Name, Gender } = {}] = membersOf(Id);
  assert.deepEqual([Name, Gender], ['Latha Iyer', 'FEMALE']);
  // Her cover is priced by her own record.
  assert.equal(db().get('Contact', ContactId)!.DoB, birthday(30));
});

test("a team leader names a referrer, and finds no quotes on a partner's lead", async () => {
  const page = await phoneOf('tl');
  const partner = db().find('User', { Mobile: mobileOf('partner') })!;
  await startLead(page, '9876504444');
  await chooseReferrer(page, partner.UserName!);
  await press(page, 'Next');
  await tick(page, 'You').waitFor();
  await press(page, 'Next');
  await pickBirthday(page, button(page, /^You \(Date/), 41);
  await press(page, 'Submit');
  await told(page, 'Lead added successfully');
  await field(page, 'Pincode( Where do you live?)').waitFor();
  await press(page, 'Submit');
  await button(page, 'Health Insurance').waitFor();
  assert.equal(leadFor('9876504444').ReferrerId, partner.Id);

  const later = await phoneOf('tl');
  await openSection(later, 'quoted');
  await button(later, 'Member Details').waitFor();
  assert.equal(await button(later, /^(View Quotes|Add Policy)$/).count(), 0);
});
