import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { userOf } from '../local-platform/data/users';
import { openRoute } from './harness';
import { mobileOf } from './rows';
import {
  addCustomer,
  answered,
  by,
  choose,
  chooseReferrer,
  fill,
  openMenu,
  press,
  scrollUntil,
  text,
} from './steps';
import { shareWorld } from './world';

const world = await shareWorld();

const db = () => world.platform.core.db;
const { phoneOf } = world;
const [button, field, radio, option] = [by('button'), by('textbox'), by('radio'), by('option')];

/** Takes the first day of the month that the calendar opens on. */
const chooseDay = (page: Page, label: string) => press(page, new RegExp(`^${label}`), /^1 \w+ \d{4}$/);

async function saveField(page: Page, label: string, value: string, root: string) {
  await field(page, label).fill(value);
  await answered(page, root, () => press(page, `Save ${label}`));
}

async function pickFile(page: Page, opener: string, name: string, content: string) {
  const chooser = page.waitForEvent('filechooser');
  await press(page, opener);
  await (await chooser).setFiles({ name, mimeType: 'application/pdf', buffer: Buffer.from(content) });
}

/** The address that "Download Policy" opens outside the app. */
async function download(page: Page) {
  await page.evaluate(`window.opened = ''; window.open = (address) => void (window.opened = address)`);
  await press(page, 'Download Policy');
  return String(await (await page.waitForFunction('window.opened')).jsonValue());
}

async function openProduct(page: Page, product: string, isCustomer = false) {
  if (!isCustomer) await openMenu(page, 'Advisor Toolkit');
  await press(page, isCustomer ? 'Insurance' : /^Insurance, /, 'See all', product);
}

/** Begins a partner's lead for a new customer, or with a name for a known one. */
async function startLead(product: string, mobile: string, known?: string, key = 'partner') {
  const page = await phoneOf(key);
  if (key === 'superadmin') {
    // The landing page opens its wizards only to those who have agreed to the terms of selling.
    await text(page, 'My Leads').last().waitFor();
    await openRoute(page, `${product}form`);
  } else await openProduct(page, product);
  if (known) {
    await press(page, /^Mobile/);
    await page.getByPlaceholder(/^Search Name/).fill(mobile);
    await press(page, new RegExp(`^${known}, `));
  } else await addCustomer(page, mobile, 'Meena Iyer');
  await page.getByRole('heading', { name: `${product} Insurance` }).waitFor();
  return page;
}

function leadFor(Mobile: string | undefined, ProductType: string) {
  const leads = db()
    .where('Lead', { ProductType })
    .filter(({ ContactId }) => db().get('Contact', ContactId)?.Mobile === Mobile);
  assert.equal(leads.length, 1);
  return { Id: leads[0]!.Id, contact: db().get('Contact', leads[0]!.ContactId)! };
}

function seedCustomer(FullName: string, Mobile: string, more = {}) {
  db().insert('Contact', { FullName, Mobile, OwnerId: userOf(db(), 'partner').Id, ...more });
}

/** One of the partner's seeded leads, moved to the top of the list, opened as far as its tiles. */
async function openSection(key: string, ProductType: string, card: string | RegExp, changes = {}) {
  const { Id: ReferrerId } = userOf(db(), 'partner');
  const { Id, ContactId } = db().find('Lead', { ReferrerId, ProductType })!;
  db().update('Lead', Id, { CreatedAt: new Date().toISOString(), ...changes });
  const page = await phoneOf(key);
  await text(page, 'My Leads').click();
  const name = new RegExp(`^${db().get('Contact', ContactId)!.FullName}, `);
  await page.getByRole('button', { name }).first().click();
  await press(page, card);
  return { page, Id };
}

test('a life lead for a new customer, and its section', async () => {
  const page = await startLead('Life', '9876502001');
  await fill(page, { Email: 'meena@example.in', 'Affordable Premium': '25000', Pincode: '999999' });
  await chooseDay(page, 'Date of Birth');
  await choose(page, 'Insurer', 'SBI Life');
  await choose(page, 'Product Name', 'SBI Life Golden Years');
  await choose(page, 'Insurer', 'Max Life');
  assert.equal(await text(page, 'SBI Life Golden Years').count(), 0);
  await choose(page, 'Product Name', 'Max Life Assured Savings');
  await choose(page, 'Premium Paying Term', '10 Years');
  await choose(page, 'Purpose of Insurance Plan', 'Retirement');
  await text(page, 'Invalid Pincode').waitFor();
  assert.ok(await button(page, 'Submit').isDisabled());
  await fill(page, { Pincode: '600017' });
  await press(page, 'Submit', 'Life Insurance', 'Life Insurance Details');

  const { Id, contact } = leadFor('9876502001', 'Life Insurance');
  const life = () => db().get('Life', Id)!;
  assert.deepEqual(
    [life().Premium, life().PremiumTerm, life().ProductName, life().Purpose, contact.District],
    [25_000, '10 Years', 'Max Life Assured Savings', 'Retirement', 'Chennai'],
  );
  assert.match(contact.DoB ?? '', /-01T00:00:00.000Z$/);

  await saveField(page, 'Application Number', 'A100', 'UpdateMyLifeInsurance');
  await text(page, 'Pending Approval').waitFor();
  await saveField(page, 'Policy Number', 'P100', 'UpdateMyLifeInsurance');
  await answered(page, 'UpdateMyLifeInsurance', () => choose(page, 'Purpose of Insurance Plan', 'Savings'));
  await button(page, /^Purpose of Insurance Plan, Savings Plan$/).waitFor();
  assert.deepEqual(
    [life().Purpose, db().find('LifePolicy', { LifeId: Id })?.PolicyNum],
    ['Savings Plan', 'P100'],
  );
});

test('a term lead for a known customer fills her blanks; a second one is a duplicate', async () => {
  seedCustomer('Revathi Anand', '9876502002', { DoB: '0001-01-01T00:00:00Z', Pincode: 600_017 });
  const apply = async (isFirst: boolean) => {
    const page = await startLead('Term', '9876502002', 'Revathi Anand');
    if (isFirst) await chooseDay(page, 'Date of Birth');
    await choose(page, 'Profession Type', 'Doctor');
    await fill(page, { 'Monthly Income': '85000' });
    await by('checkbox')(page, 'Smoking or Chewing tobacco').click();
    await press(page, 'Submit');
    return page;
  };
  const page = await apply(true);
  await world.control('fail', { call: 'MyTermInsurances', error: 'ERR_INTERNAL' });
  await press(page, 'Insurance', 'Term Insurance Details');
  await button(page, 'Try again').waitFor();
  assert.equal(await radio(page, 'No').count(), 0);
  await press(page, 'Try again');
  const smokes = page.getByRole('radio', { name: 'Yes', checked: true });
  await smokes.waitFor();

  await world.control('fail', { call: 'UpdateMyTermInsurance', error: 'ERR_INTERNAL' });
  await answered(page, 'UpdateMyTermInsurance', () => radio(page, 'No').click());
  await smokes.waitFor();
  await radio(page, 'No').click();
  await text(page, 'Changes saved successfully').waitFor();

  const again = await apply(false);
  await text(again, 'Lead Already Exists').waitFor();
  await press(again, 'Track');
  await button(again, /^Revathi Anand, Term Insurance/).waitFor();
  const { Id, contact } = leadFor('9876502002', 'Term Insurance');
  assert.deepEqual([db().get('Term', Id)?.Smoking, contact.MonthlyIncome], [false, 85_000]);
  assert.doesNotMatch(contact.DoB ?? '0001', /^0001/);
});

test('a travel lead is corrected by going back, and kept up in its section', async () => {
  const page = await startLead('Travel', '9876502003');
  await fill(page, { 'From Country *': 'India', 'To Country *': 'Japn' });
  await press(page, 'Next');
  await fill(page, { 'Insured PED Existing': 'Diabetes' });
  await press(page, 'Back');
  await fill(page, { 'To Country *': 'Japan' });
  // With a corrected customer the form begins anew, but not without what was typed in it.
  await press(page, 'Back');
  await fill(page, { 'Full Name': 'Meena Ayyar' });
  await press(page, 'Add Customer');
  assert.equal(await field(page, 'Full Name').inputValue(), 'Meena Ayyar');
  await press(page, 'Next', 'Submit', 'Travel Insurance', 'Travel Insurance Details');

  await saveField(page, 'Nominee Name', 'Ravi Iyer', 'UpdateMyTravelInsurance');
  await answered(page, 'UpdateMyTravelInsurance', () => chooseDay(page, 'Departure Date'));
  const trip = db().get('Travel', leadFor('9876502003', 'Travel Insurance').Id)!;
  assert.deepEqual(
    [
      trip.ToCountry,
      trip.InsuredPEDexisting,
      trip.NomineeName,
      Boolean(trip.DepartureDate),
      trip.ArrivalDate,
    ],
    ['Japan', 'Diabetes', 'Ravi Iyer', true, null],
  );
});

test('an other-insurance lead for a known customer: its type and its papers', async () => {
  seedCustomer('Sundar Raman', '9876502004');
  const page = await startLead('Other', '9876502004', 'Sundar Raman');
  await fill(page, { Pincode: '999999', Description: 'Godown' });
  await choose(page, 'Insurance Type', 'Fire');
  await press(page, 'Next', 'Insurance', 'Other Insurance Details');
  // The list draws only the rows in sight.
  await press(page, 'Type, Fire');
  await option(page, 'Fire').waitFor();
  await scrollUntil(page, option(page, 'Marine'));
  await option(page, 'Marine').click();
  await button(page, 'Type, Marine').waitFor();

  await press(page, 'Back', 'Upload Documents');
  for (const kind of ['Kyc File', 'Others']) {
    await press(page, `Upload ${kind}`);
    await pickFile(page, 'Click to Upload your files here', 'scan.pdf', kind);
    await button(page, /^Delete scan/).waitFor();
    await press(page, 'Close');
  }
  await press(page, '1 - Kyc File Uploaded', 'Delete scan.pdf');
  await text(page, 'Deleted successfully').waitFor();
  const { Id } = leadFor('9876502004', 'Other Insurance');
  const { Type, KycFile, Others } = db().get('OtherInsurance', Id)!;
  assert.deepEqual([Type, KycFile, Others?.[0]?.FileName], ['Marine', [], 'scan (2).pdf']);
});

test('a telecaller finds the papers of a lead that she calls', async () => {
  const { Id: TcallerId } = userOf(db(), 'tc');
  const { page } = await openSection('tc', 'Other Insurance', 'Insurance', { TcallerId });
  await press(page, 'Upload Documents');
  await button(page, '1 - Kyc File Uploaded').waitFor();
});

test("a group's cover is edited field by field", async () => {
  const { page, Id } = await openSection('partner', 'GroupTermLife', 'Insurance');
  await press(page, 'GroupTermLife Details');
  await saveField(page, 'Policy Term', '3 Years', 'UpdateGroupTermLife');
  await answered(page, 'UpdateGroupTermLife', () => choose(page, 'Product Name', 'HDFC Life Golden Years'));
  const { PolicyTerm, ProductName } = db().find('GroupTermLife', { LeadId: Id })!;
  assert.deepEqual([PolicyTerm, ProductName], ['3 Years', 'HDFC Life Golden Years']);
});

test('a customer applies for life and for term insurance, and finds both among her applications', async () => {
  const apply = async (product: string, answer: (page: Page) => Promise<void>) => {
    const page = await phoneOf('waiting');
    await openProduct(page, product, true);
    await fill(page, { Pincode: '641001' });
    await chooseDay(page, 'Date of Birth');
    assert.equal(
      await field(page, 'Mobile')
        .or(button(page, /^(Insurer|Referrer)/))
        .count(),
      0,
    );
    await answer(page);
    await button(page, 'Submit').dblclick();
    await button(page, 'Submit').waitFor({ state: 'hidden' });
    await page.getByText(`${product} Insurance`).filter({ visible: true }).first().waitFor();
    return leadFor(mobileOf('waiting'), `${product} Insurance`);
  };
  const life = await apply('Life', async (page) => {
    await fill(page, { Email: 'latha@example.in', 'Affordable Premium': '12000' });
    await choose(page, 'Premium Paying Term', '10 Years');
    await choose(page, 'Purpose of Insurance Plan', 'Retirement');
  });
  assert.deepEqual([db().get('Life', life.Id)?.Premium, life.contact.District], [12_000, 'Coimbatore']);
  const term = await apply('Term', async (page) => {
    await choose(page, 'Profession Type', 'Doctor');
    await fill(page, { 'Monthly Income': '60000' });
  });
  assert.equal(db().get('Term', term.Id)?.Smoking, false);
});

for (const [place, leader] of ['tl', 'superadmin'].entries()) {
  test(`the ${leader} files a term lead in a partner's name`, async () => {
    const partner = userOf(db(), 'partner');
    const mobile = `987650201${place}`;
    const page = await startLead('Term', mobile, undefined, leader);
    await fill(page, { 'Monthly Income': '60000', Pincode: '600017' });
    await chooseReferrer(page, partner.UserName!);
    await chooseDay(page, 'Date of Birth');
    await choose(page, 'Profession Type', 'Doctor');
    await press(page, 'Submit');
    await button(page, /^Meena Iyer|^Update Status/).waitFor();
    assert.equal(db().get('Lead', leadFor(mobile, 'Term Insurance').Id)?.ReferrerId, partner.Id);
  });
}

test('a customer applies for travel insurance', async () => {
  const page = await phoneOf('waiting');
  await openProduct(page, 'Travel', true);
  await fill(page, { 'Full Name': 'Latha Iyer', 'From Country *': 'India', 'To Country *': 'Nepal' });
  assert.equal(await field(page, 'Mobile').count(), 0);
  await press(page, 'Next');
  await fill(page, { 'Nominee Name': 'Hari Iyer' });
  await press(page, 'Submit');
  await text(page, 'Travel Insurance details updated successfully').waitFor();
  await page.getByText(/Application Received for\s+Travel Insurance/).waitFor();
  assert.equal(
    db().get('Travel', leadFor(mobileOf('waiting'), 'Travel Insurance').Id)?.NomineeName,
    'Hari Iyer',
  );
});

test('a customer applies for other insurance with a protected PDF', async () => {
  const page = await phoneOf('waiting');
  // The browser shows the body of an upload only to those who could change it.
  await page.route('**/graphql', (route) => route.continue());
  await openProduct(page, 'Other', true);
  await fill(page, { 'Full Name': 'Latha Iyer', Pincode: '600017' });
  await choose(page, 'Insurance Type', 'Shop');
  await press(page, 'Next', '0 Upload KycFile');
  const opener = 'Click to Upload your files here';
  await pickFile(page, opener, 'stock.xlsx', 'PK');
  await text(page, 'Only jpg, jpeg, pdf files are allowed').waitFor();
  await pickFile(page, opener, 'PAN.PDF', '%PDF-1.7\ntrailer << /Encrypt 2 0 R >>\nstartxref\n9\n%%EOF');
  await fill(page, { 'Enter password': 'Latha1212' });
  const upload = page.waitForRequest((request) => Boolean(request.postData()?.includes('UploadOtherInsDoc')));
  await press(page, 'Submit');
  assert.match((await upload).postData() ?? '', /"Pass":"Latha1212"/);
  await button(page, 'Delete PAN.PDF').waitFor();
  await press(page, 'Close');
  await button(page, '1 KycFile Uploaded').waitFor();
  await press(page, 'Submit');
  await page.getByText(/Application Received for\s+Other Insurance/).waitFor();
  leadFor(mobileOf('waiting'), 'Other Insurance');
});

test('a mapped life lead is locked for the partner and open for an administrator; its policy is read', async () => {
  const open = async (key: string) => {
    const section = await openSection(key, 'Life Insurance', 'Life Insurance');
    await press(section.page, 'Life Insurance Details');
    await text(section.page, 'Mapped').waitFor();
    return section;
  };
  const { page, Id } = await open('partner');
  assert.equal(await field(page, 'Policy Number').isEditable(), false);
  assert.equal(await field(page, 'Application Number').isEditable(), false);
  assert.ok(await button(page, /^Product Name/).isDisabled());
  assert.equal(await field(page, 'Plvc Status').inputValue(), 'Completed');
  await saveField((await open('admin')).page, 'Policy Number', 'L777', 'UpdateMyLifeInsurance');

  // Only the advisor's workspace leads to a life policy.
  await openRoute(page, 'LifePolicyView', { Id: db().find('LifePolicy', { LifeId: Id })!.Id });
  await text(page, 'L777').waitFor();
  await text(page, 'Policy Copy').waitFor();
  assert.match(await download(page), /life\/[\w-]+\/PolicyCopy$/);
});

const recorded = [
  {
    line: 'Motor',
    card: /^(Pvt Car|Two Wheeler|Commercial Vehicle) Insurance$/,
    insurer: 'Insurer',
    total: '₹11,800',
    premiums: { 'TP Premium(Without GST)': '4000', 'OD Premium(Without GST)': '6000' },
  },
  {
    line: 'Health',
    card: 'Health Insurance',
    insurer: 'Institution',
    total: '₹18,500',
    premiums: { Premium: '18500' },
  },
] as const;

for (const { line, card, insurer, premiums, total } of recorded) {
  test(`a ${line.toLowerCase()} policy is recorded with its copy and downloaded`, async () => {
    const quoted = { Status: 'Quotes Sent', OwnerId: userOf(db(), 'partner').Id };
    const { page, Id } = await openSection('partner', `${line} Insurance`, card, quoted);
    await press(page, 'Add Policy');
    await fill(page, { 'Policy Number': 'N-4471', ...premiums });
    await press(page, 'Next');
    await text(page, /Please choose the insurer/).waitFor();
    await choose(page, insurer, 'Go Digit');
    await pickFile(page, 'Select a Policy Copy', 'policy.pdf', `%PDF ${line}`);
    await button(page, 'policy.pdf').waitFor();
    await world.control('drop', { call: `InsertMy${line}Policy`, after: true });
    await button(page, 'Next').dblclick();
    await text(page, /Policy added successfully/).waitFor();
    await press(page, 'Back', 'Edit Policy');
    await text(page, total).waitFor();
    const copy = await download(page);
    assert.ok(copy.endsWith(`${Id}/PolicyCopy`));
    assert.equal(await (await fetch(copy)).text(), `%PDF ${line}`);
  });
}
