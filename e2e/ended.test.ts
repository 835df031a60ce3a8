import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page, Request } from 'playwright-core';

import { healthLead } from '../local-platform/data/health';
import { userOf } from '../local-platform/data/users';
import { choose as pick, openAccounts } from './accountingSteps';
import { openRoute } from './harness';
import { leadOf, mobileOf } from './rows';
import { addCustomer, button, by, choose, down, fill, letServerFinish, press, text, turnAway } from './steps';
import { openWorkspace } from './workspace';
import { shareWorld } from './world';

const world = await shareWorld();

const db = () => world.platform.core.db;
const [field, heading, tick] = [by('textbox'), by('heading'), by('checkbox')];
const isSave = (request: Request) => Boolean(request.postData()?.includes('mutation'));
const thisYear = new Date().getFullYear();

/** Saves something, and waits until that is on its way. Neither this one is answered nor any later one. */
async function saveUnanswered(page: Page, save: () => Promise<unknown>) {
  const sent = page.waitForRequest(isSave);
  await page.route('**/graphql', (route) => !isSave(route.request()) && route.fallback());
  await save();
  await sent;
}

async function pickBirthday(page: Page, years: number, at = 0) {
  await page
    .getByRole('button', { name: /Date of Birth/ })
    .nth(at)
    .click();
  await press(page, /choose a year$/, String(thisYear - years), 'Mar', `15 March ${thisYear - years}`);
  await page.getByTestId('dateTimePicker').waitFor({ state: 'detached' });
}

async function chooseKnown(page: Page, mobile: string, name: string) {
  await press(page, /^Mobile/);
  await page.getByPlaceholder(/^Search Name/).fill(mobile);
  await press(page, new RegExp(`^${name}, `));
}

const seed = (FullName: string, Mobile: string, more = {}) =>
  db().insert('Contact', { FullName, Mobile, OwnerId: userOf(db(), 'partner').Id, ...more });

/** The product's record of the only lead of this customer. */
function productOf<Type extends 'Health' | 'Term' | 'Travel'>(Mobile: string, type: Type) {
  const contact = db().find('Contact', { Mobile })!;
  const leads = db().where('Lead', { ContactId: contact.Id });
  assert.equal(leads.length, 1);
  return { contact, product: db().get(type, leads[0]!.Id)! };
}

const partnersLead = () => leadOf(db(), userOf(db(), 'partner'), 'Credit Card');
const partnersCar = () =>
  db()
    .where('Lead', { ReferrerId: userOf(db(), 'partner').Id, ProductType: 'Motor Insurance' })
    .find(({ ParentId }) => ParentId)!;
const correct = (changes: object) => db().update('Contact', partnersLead().ContactId!, changes);

type Step = (page: Page) => Promise<unknown>;
type Case = {
  title: string;
  route: string;
  params?: () => Record<string, unknown>;
  /** Half fills the screen. Then the phone ends the app behind another one. */
  begin: Step;
  /** The same screen stands there again. */
  finish: Step;
};

const cases: Case[] = [
  {
    title: 'a profile can be saved',
    route: 'Profile',
    async begin(page) {
      await press(page, 'Edit Profile');
      await fill(page, { Address: '12, Second Cross, Gandhi Road', Pincode: '625001' });
    },
    async finish(page) {
      await press(page, 'Save');
      await text(page, 'Profile saved successfully!').waitFor();
      const profile = db().find('Profile', { UserId: userOf(db(), 'partner').Id });
      assert.deepEqual([profile?.Address, profile?.District], ['12, Second Cross, Gandhi Road', 'Madurai']);
    },
  },
  {
    title: 'a smoker stays one, and a known customer is read anew',
    route: 'Termform',
    async begin(page) {
      seed('Revathi Anand', '9876502002', { Pincode: 600_017, Email: 'old@example.in' });
      await chooseKnown(page, '9876502002', 'Revathi Anand');
      await pickBirthday(page, 40);
      await choose(page, 'Profession Type', 'Doctor');
      await fill(page, { 'Monthly Income': '85000', Pincode: '625001' });
      await tick(page, 'Smoking or Chewing tobacco').click();
    },
    async finish(page) {
      await press(page, 'Submit');
      await text(page, 'Complete information about this lead').waitFor();
      const { contact, product } = productOf('9876502002', 'Term');
      assert.deepEqual(
        [product.Smoking, contact.MonthlyIncome, contact.DoB],
        [true, 85_000, `${thisYear - 40}-03-15T00:00:00.000Z`],
      );
    },
  },
  {
    title: 'a family keeps its birthdays, though nothing was typed',
    route: 'Healthform',
    async begin(page) {
      seed('Arun Prasad', '9876502222', { Pincode: 600_017 });
      await chooseKnown(page, '9876502222', 'Arun Prasad');
      await press(page, 'Next');
      await tick(page, 'Wife').click();
      await press(page, 'Next');
      await pickBirthday(page, 38);
    },
    async finish(page) {
      await pickBirthday(page, 36, 1);
      await press(page, 'Submit');
      await field(page, 'Pincode( Where do you live?)').waitFor();
      assert.deepEqual(
        productOf('9876502222', 'Health')
          .product.Members?.filter(({ Insure }) => Insure)
          .map(({ Dob }) => Dob),
        [38, 36].map((years) => `${thisYear - years}-03-15T00:00:00.000Z`),
      );
    },
  },
  {
    title: 'another customer gets nothing of the first',
    route: 'Lifeform',
    async begin(page) {
      seed('Farida Begum', '9876502003');
      await addCustomer(page, '9876502004', 'Uma Iyer');
      await fill(page, { Email: 'uma@example.in', 'Affordable Premium': '25000', Pincode: '600017' });
      await choose(page, 'Insurer', 'Max Life');
    },
    async finish(page) {
      await heading(page, 'Life Insurance').waitFor();
      assert.equal(await field(page, 'Email').inputValue(), 'uma@example.in');
      await press(page, 'Back');
      await chooseKnown(page, '9876502003', 'Farida Begum');
      await heading(page, 'Life Insurance').waitFor();
      for (const name of ['Email', 'Affordable Premium', 'Pincode'])
        assert.equal(await field(page, name).inputValue(), '');
    },
  },
  {
    title: 'a customer who is corrected and chosen again keeps what the later steps know',
    route: 'Travelform',
    async begin(page) {
      await addCustomer(page, '9876502005', 'Latha Mohan');
      await fill(page, { 'From Country *': 'India', 'To Country *': 'Japan' });
      await press(page, 'Next');
      await field(page, 'Nominee Name').waitFor();
      await press(page, 'Back');
      await fill(page, { 'Full Name': 'Latha Mohanan' });
      await press(page, 'Back');
    },
    async finish(page) {
      await chooseKnown(page, '9876502005', 'Latha Mohan');
      assert.equal(await field(page, 'From Country *').inputValue(), 'India');
      await fill(page, { 'To Country *': 'Nepal' });
      await press(page, 'Next');
      await field(page, 'Nominee Name').waitFor();
      assert.equal(productOf('9876502005', 'Travel').product.ToCountry, 'Nepal');
    },
  },
  {
    title: 'a follow-up has the day that was picked alone',
    route: 'AddFollowup',
    async begin(page) {
      const words = { day: 'numeric', month: 'long', year: 'numeric' } as const;
      const today = await page.evaluate((how) => new Date().toLocaleDateString('en-GB', how), words);
      await press(page, /^Pick Date/, today);
      await text(page, 'Still to choose: Type').waitFor();
    },
    finish: (page) => text(page, 'Still to choose: Type').waitFor(),
  },
  {
    title: 'a choice that was being saved is not saved again, over a colleague’s',
    route: 'LeadView',
    params: () => ({ Id: partnersLead().Id }),
    async begin(page) {
      correct({ EmploymentType: '' });
      await press(page, 'Finance', 'Personal Details');
      await saveUnanswered(page, () => choose(page, 'EmploymentType', 'Salaried'));
      correct({ EmploymentType: 'NRI' });
    },
    async finish(page) {
      const saves: unknown[] = [];
      page.on('request', (request) => isSave(request) && saves.push(request.postData()));
      await text(page, /^The app closed while this was being saved/).waitFor();
      await button(page, 'EmploymentType, NRI').waitFor();
      assert.deepEqual(saves, []);
    },
  },
  {
    title:
      'texts that wait for their tick stand there, also an emptied one, whatever a colleague has written',
    route: 'LeadView',
    params: () => ({ Id: partnersLead().Id }),
    async begin(page) {
      correct({ Email: 'old@example.in', Address: '1, Old Street' });
      await press(page, 'Finance', 'Personal Details');
      await fill(page, { Email: 'typed@example.in', Address: '' });
      correct({ Email: 'colleague@example.in', Address: '2, Colleague Street' });
    },
    async finish(page) {
      await press(page, 'Save Email');
      await text(page, /saved successfully/i).waitFor();
      assert.equal(db().get('Contact', partnersLead().ContactId!)!.Email, 'typed@example.in');
      assert.equal(await field(page, 'Address').inputValue(), '');
    },
  },
  {
    title: 'the reason for having no owner’s cover is the one that was chosen',
    route: 'PolicyEdit',
    params: () => ({ Id: partnersCar().Id, section: 'Addons' }),
    async begin(page) {
      await tick(page, 'Personal Accident Cover').click();
      await by('radio')(page, /driving license/).click();
    },
    async finish(page) {
      await press(page, 'Update Reason', 'Confirm');
      await text(page, 'Changes saved successfully').waitFor();
      assert.equal(db().get('Motor', partnersCar().Id)!.CpaExReason, 'No Driving License');
    },
  },
];

for (const { title, route, params, begin, finish } of cases) {
  test(`after the phone has ended the app ${title}`, async () => {
    const page = await world.phoneOf('partner');
    await openRoute(page, route, params?.());
    await begin(page);
    await page.reload();
    await finish(page);
  });
}

const partnersFollowup = () => db().find('Followup', { OwnerId: userOf(db(), 'partner').Id })!;

for (const [title, open, save, shown] of [
  [
    'a person, whose name is not what was sent',
    (page) => openRoute(page, 'FollowupView', { Id: partnersFollowup().Id }),
    (page) => choose(page, 'Owner', /./),
    /^Owner, /,
  ],
  [
    'a choice that stands in no form',
    (page) => openRoute(page, 'HealthQuotes', { Id: healthLead(db(), 'family') }),
    (page) => choose(page, 'Sum Insured', '₹10,00,000'),
    /^Sum Insured, /,
  ],
  [
    'a page of the workspace',
    async (page) => {
      await openWorkspace(page, 'More');
      await press(page, 'Monthly Goals');
      await fill(page, { 'Monthly Earnings Target': '61000' });
    },
    (page) => press(page, 'Submit Monthly Commitment'),
    'Submit Monthly Commitment',
  ],
] satisfies [string, Step, Step, string | RegExp][]) {
  test(`whoever was saving when the phone ended the app finds his screen, with a word: ${title}`, async () => {
    const page = await world.phoneOf('partner');
    await open(page);
    await saveUnanswered(page, () => save(page));
    // The browser would find the screen by its address.
    await page.goto(world.platform.url);
    await text(page, /^The app closed while this was being saved/).waitFor();
    await button(page, shown).waitFor();
  });
}

test('two half-filled screens come back one over the other, also when the phone ends the app twice', async () => {
  const page = await world.phoneOf('partner');
  await openRoute(page, 'Profile');
  await press(page, 'Edit Profile');
  await fill(page, { Address: '7, Temple Street, Mylapore' });
  await openRoute(page, 'Lifeform');
  await addCustomer(page, '9876502006', 'Devi Shankar');
  await fill(page, { 'Affordable Premium': '25000' });
  for (let ends = 0; ends < 2; ends += 1) {
    await page.reload();
    await heading(page, 'Life Insurance').waitFor();
    assert.equal(await field(page, 'Affordable Premium').inputValue(), '25000');
  }
  await press(page, 'Back', 'Back', 'Discard');
  assert.equal(await field(page, 'Address').inputValue(), '7, Temple Street, Mylapore');
});

test('an invoice comes back with the proformas that its advance was summed from', async () => {
  const page = await openAccounts(world, 'accountant', /^Invoices,/);
  const customer = db().find('CompanyCustomer', { CustomerName: 'Annapoorna Textiles' })!;
  const party = { CompanyId: customer.CompanyId, CompanyCustomerId: customer.Id };
  db().insert('Proforma', { ...party, ProformaNo: 'Paid in May', AdvanceReceived: 100 });
  db().insert('Proforma', { ...party, ProformaNo: 'Paid in June', AdvanceReceived: 50.5 });
  await press(page, 'Create');
  await pick(page, /^Company \*/, /^ORN/);
  await pick(page, /^Customer \*/, /^Annapoorna Textiles/);
  await press(page, 'Add Item', 'Pick from proformas');
  await tick(page, 'Paid in May').click();
  await page.reload();
  await press(page, 'Pick from proformas');
  await tick(page, 'Paid in June').click();
  assert.equal(await field(page, 'Advance Received').inputValue(), '150.50');
});

test('a form comes back at once, also when its record cannot be read', async () => {
  const page = await world.phoneOf('partner');
  seed('Kavya Menon', '9876502007');
  await openWorkspace(page, 'Prospects');
  await press(page, 'View Prospects', 'Edit Kavya Menon');
  await fill(page, { Email: 'kavya.menon@example.in' });
  let fails = true;
  await page.route('**/graphql', (route) =>
    fails && /\bMyContacts\(/.test(route.request().postData() ?? '')
      ? route.fulfill({ json: { data: null, errors: [{ message: 'ERR_SERVER' }] } })
      : route.fallback(),
  );
  await page.reload();
  await press(page, 'Back', 'Cancel');
  assert.equal(await field(page, 'Email').inputValue(), 'kavya.menon@example.in');
  fails = false;
  await press(page, 'Update Prospect');
  await text(page, 'Prospect updated successfully.').waitFor();
  assert.equal(db().find('Contact', { Mobile: '9876502007' })?.Email, 'kavya.menon@example.in');
  // The way back leads through the workspace, as before.
  await button(page, 'Edit Kavya Menon').waitFor();
});

async function beginLead(page: Page, mobile: string) {
  await openRoute(page, 'Lifeform');
  await addCustomer(page, mobile, 'Devi Shankar');
  await fill(page, { 'Affordable Premium': '25000' });
}

test('what was entered waits for its user when the session ends before it is back', async () => {
  const [page, mobile] = [await world.phoneOf('partner'), mobileOf('partner')!];
  await beginLead(page, '9876502008');
  await world.control('endSessions', { mobile });
  await page.reload();
  await page.getByTestId('login.MobileInput').fill(mobile);
  const { text: captcha } = await world.control<{ text?: string }>('captcha');
  if (captcha) await field(page, 'Captcha').fill(captcha);
  await page.getByTestId('login.SubmitButton').click();
  // Before that there is no code.
  await page.getByTestId('otp.OtpInput').waitFor();
  await page.getByTestId('otp.OtpInput').fill(await world.lastCode(mobile));
  await page.getByTestId('otp.SubmitButton').click();
  await heading(page, 'Life Insurance').waitFor();
  assert.equal(await field(page, 'Affordable Premium').inputValue(), '25000');
});

test('what was left lies below the screen that a link opens', async () => {
  const page = await world.phoneOf('partner');
  await openRoute(page, 'Profile');
  await press(page, 'Edit Profile');
  await fill(page, { Address: '7, Temple Street, Mylapore' });
  await beginLead(page, '9876502009');
  await page.goto(new URL('/Profile', page.url()).href);
  assert.equal(await field(page, 'Address').inputValue(), '7, Temple Street, Mylapore');
  await press(page, 'Back', 'Discard', 'Back');
  await heading(page, 'Life Insurance').waitFor();
  assert.equal(await field(page, 'Affordable Premium').inputValue(), '25000');
});

for (const [title, mobile, pattern] of [
  ['nobody can read what it has stored', '9876502010', '.{9}$'],
  ['an earlier version has stored it in another form', '9876502015', '"kept"'],
] as const) {
  test(`the app opens when ${title}`, async () => {
    const page = await world.phoneOf('partner');
    await beginLead(page, mobile);
    await page.addInitScript((spoilt) => {
      const key = Object.keys(localStorage).find((name) => name.startsWith('unsent'));
      if (key) localStorage.setItem(key, localStorage.getItem(key)!.replace(new RegExp(spoilt), '"left"'));
    }, pattern);
    await page.reload();
    await button(page, /^Menu/).waitFor();
  });
}

test('what was saved behind the back of its user is told when the app is opened again', async () => {
  const page = await world.phoneOf('partner');
  await openRoute(page, 'Termform');
  await addCustomer(page, '9876502014', 'Uma Iyer');
  await pickBirthday(page, 40);
  await choose(page, 'Profession Type', 'Doctor');
  await fill(page, { 'Monthly Income': '85000', Pincode: '625001' });
  await world.control('delay', { call: 'InsertMyLead', ms: 1500, times: 1 });
  await press(page, 'Submit');
  await turnAway(page);
  await text(page, 'Lead added successfully').waitFor();
  const told = text(page, /^Saved at \d\d:\d\d: Lead for Term Insurance, Uma Iyer$/);
  await page.reload();
  await told.waitFor();
  await page.reload();
  await text(page, 'Complete information about this lead').waitFor();
  assert.equal(await told.count(), 0);
});

for (const [title, mobile, after, message, income] of [
  ['is made once', '9876502012', false, 'No answer came. Checking whether this was saved…', 85_000],
  ['is not made again', '9876502011', true, /^No answer came. This may or may not/, 85_000],
  [
    'takes what is corrected before it is sent again',
    '9876502013',
    true,
    /^No answer came. This may/,
    95_000,
  ],
] as const) {
  test(`a lead that nobody knew to be saved when the phone ended the app ${title}`, async () => {
    const page = await world.phoneOf('partner');
    await openRoute(page, 'Termform');
    await addCustomer(page, mobile, 'Kavitha Raman');
    await pickBirthday(page, 40);
    await choose(page, 'Profession Type', 'Doctor');
    await fill(page, { 'Monthly Income': '85000', Pincode: '625001' });
    await world.control('drop', { call: 'InsertMyLead', times: 1, after });
    if (after) await world.control('fail', { call: 'MyLeads', times: 1, ...down });
    await press(page, 'Submit');
    await text(page, message).waitFor();
    await page.reload();
    await text(page, /^The app closed while this was being saved/).waitFor();
    await fill(page, { 'Monthly Income': `${income}` });
    await press(page, 'Submit');
    await letServerFinish(page);
    await text(page, 'Lead added successfully').waitFor();
    assert.equal(productOf(mobile, 'Term').contact.MonthlyIncome, income);
  });
}
