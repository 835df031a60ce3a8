import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { userOf } from '../local-platform/data/users';
import { applyForLoan } from './loanSteps';
import { answered, by, openMenu, text } from './steps';
import { shareWorld } from './world';

const world = await shareWorld();

const db = () => world.platform.core.db;
const { phoneOf } = world;
const button = by('button');
const option = by('option');
const radio = by('radio');
const field = by('textbox');
const back = (page: Page) => button(page, 'Back').click();
const leadOf = (key: string, ProductType = 'Loan') =>
  db().find('Lead', { ReferrerId: userOf(db(), key).Id, ProductType })!;

async function saveText(page: Page, label: string, value: string) {
  await field(page, label).fill(value);
  await button(page, `Save ${label}`).click();
  await button(page, `Save ${label}`).waitFor({ state: 'detached' });
}

async function choose(page: Page, label: string, name: string) {
  await button(page, new RegExp(`^${label}, `)).click();
  await page
    .getByPlaceholder(/^Search/)
    .last()
    .fill(name);
  await option(page, name).click();
}

/** Moves a lead to the top of the user's list, and opens its product from home. */
async function openSection(key: string, Id: string, title: string) {
  const now = new Date().toISOString();
  const FullName = `Kala ${title}`;
  const { ContactId } = db().update('Lead', Id, { CreatedAt: now, UpdatedAt: now });
  db().update('Contact', ContactId!, { FullName });
  const page = await phoneOf(key);
  await text(page, 'My Leads').click();
  await page
    .getByRole('button', { name: new RegExp(`^${FullName}, ${title}`) })
    .first()
    .click();
  await button(page, /Loan|CreditFix/.test(title) ? title : 'Finance').click();
  return page;
}
const openDetails = async (product: string) => {
  const { Id } = leadOf('partner', product);
  const page = await openSection('partner', Id, product);
  await button(page, `${product} Details`).click();
  return { page, Id };
};

test('a partner changes an EMI, files a protected PDF and converts the loan lead once', async () => {
  const { Id, ContactId } = leadOf('partner');
  db().update('Loan', Id, { SubType: 'Personal', ExistingEMI: 0, Process: 'Fresh' });
  db().update('Contact', ContactId!, { MonthlyIncome: 50_000, Pincode: 600_017 });
  const programmes = () => db().where('Lead', { ContactId, ProductType: 'CreditFix' });
  for (const earlier of programmes()) db().update('Lead', earlier.Id, { Status: 'Cancelled' });
  const before = programmes().length;
  const page = await openSection('partner', Id, 'Personal Loan');
  await text(page, '15,73,426').waitFor();
  await text(page, 'Serviceable Banks').waitFor();

  await button(page, 'Personal Loan Details').click();
  // The page stays, though the loan is called otherwise now.
  await choose(page, 'Type', 'Business');
  await saveText(page, 'Monthly EMI', '10000');
  await world.control('fail', { call: 'UpdateMyLoan', error: 'ERR_PERMISSION' });
  await answered(page, 'UpdateMyLoan', () => choose(page, 'Loan Process', 'Top Up'));
  await button(page, 'Loan Process, Fresh').waitFor();
  await choose(page, 'Status', 'Declined');
  await button(page, /^Reason, /).waitFor();
  await back(page);
  await text(page, '20.00%').waitFor();
  await text(page, '11,23,876').waitFor();

  await button(page, 'Upload Documents').click();
  await button(page, /Pay Slip/).click();
  const chooser = page.waitForEvent('filechooser');
  await button(page, 'Click to Upload your files here').click();
  const buffer = Buffer.from('%PDF-1.4\ntrailer << /Root 1 0 R /Encrypt 5 0 R >>');
  await (await chooser).setFiles({ name: 'march.PDF', mimeType: 'application/pdf', buffer });
  await page.getByPlaceholder('Enter password').fill('KALA1990');
  await button(page, 'Submit').click();
  await text(page, 'Files uploaded successfully').waitFor();
  assert.ok(world.platform.core.files.has(`chat/loan/${Id}/march.PDF`));
  await button(page, 'Delete march.PDF').click();
  await text(page, 'Files deleted successfully').waitFor();
  assert.ok(!world.platform.core.files.has(`chat/loan/${Id}/march.PDF`));
  await page.getByRole('dialog', { name: 'Upload Documents' }).getByRole('button', { name: 'Close' }).click();
  await back(page);

  for (const outcome of ['Lead converted varomax successfully!!', 'Lead Already Exists']) {
    await button(page, 'Varomax Service').click();
    await button(page, 'Yes').click();
    await text(page, outcome).waitFor();
    await button(page, 'Yes').waitFor({ state: 'detached' });
  }
  assert.equal(programmes().length, before + 1);
  await page.context().close();
});

test('a card-for-card asks for the previous card, and a refused save is told in an alert', async () => {
  const { page, Id } = await openDetails('Credit Card');
  await answered(page, 'UpdateMyCreditCard', () => choose(page, 'Institution', 'Chola Finance'));
  await button(page, /^Institution, Cholamandalam /).waitFor();
  // Another bank offers its own cards while its save is still on its way.
  await world.control('delay', { call: 'UpdateMyCreditCard', ms: 2000 });
  await choose(page, 'Institution', 'ICICI Bank');
  await answered(page, 'UpdateMyCreditCard', () => choose(page, 'Product', 'ICICI Bank Travel Card'));
  await choose(page, 'Card Type', 'Card For Card');
  await saveText(page, 'Previous Card Amount', '80000');
  await choose(page, 'Previous Card Institution', 'Other');
  await saveText(page, 'Previous Card Institution Name', 'Town Co-operative');
  const { Type, PrevCardAmount, PrevOtherInstitution } = db().get('CreditCard', Id)!;
  assert.deepEqual(
    [Type, PrevCardAmount, PrevOtherInstitution],
    ['Card For Card', 80_000, 'Town Co-operative'],
  );
  // Another type that was tapped by mistake leaves the previous card where it was.
  for (const type of ['RuPay', 'Card For Card'])
    await answered(page, 'UpdateMyCreditCard', () => choose(page, 'Card Type', type));
  await field(page, 'Previous Card Amount').waitFor();
  assert.equal(db().get('CreditCard', Id)?.PrevCardAmount, 80_000);
  // What is saved at once can be replaced, and no tap beside it removes it.
  assert.equal(await page.getByRole('button', { name: /^Clear / }).count(), 0);

  await world.control('fail', { call: 'UpdateMyCreditCard', error: 'ERR_PERMISSION' });
  await choose(page, 'Card Type', 'RuPay');
  await page.getByRole('alertdialog').getByRole('button').click();
  await button(page, 'Card Type, Card For Card').waitFor();
  await page.context().close();
});

test("a fund's bank and branch are saved together, and go back when they are refused", async () => {
  const { page, Id } = await openDetails('Mutual Fund');
  const pick = async (bank: string) => {
    await button(page, /^Bank Name, /).click();
    await option(page, bank).click();
    await option(page, /^Branch: Adyar/).click();
    await answered(page, 'UpdateMyMutualFund', () => button(page, 'Save').click());
  };
  await pick('Axis Bank');
  await world.control('fail', { call: 'UpdateMyMutualFund', error: 'ERR_PERMISSION' });
  await pick('HDFC Bank');
  await button(page, 'Bank Name, Axis Bank').waitFor();
  const { BankName, BankBranch } = db().get('MutualFund', Id)!;
  assert.deepEqual([BankName, BankBranch], ['Axis Bank', 'Adyar, Chennai']);
  await page.context().close();
});

for (const [product, label, value, column] of [
  ['Equity', 'Estimated Amount', '123000.5', 'EstimatedAmount'],
  ['CreditFix', 'Payment Status', 'Half paid', 'PaymentStatus'],
] as const) {
  test(`${product}: "${label}" is saved by its tick`, async () => {
    const { page, Id } = await openDetails(product);
    await saveText(page, label, value);
    assert.equal(String((db().get(product, Id) as Record<string, unknown>)[column]), value);
    await page.context().close();
  });
}

test('a bond is found among a thousand and saved', async () => {
  const { page, Id } = await openDetails('Bonds');
  const { ISIN } = db()
    .all('AvailableBonds')
    .findLast(({ IsYTC }) => IsYTC)!;
  await button(page, 'Change Bond').click();
  await page.getByText('(1000 of 1000)').waitFor();
  await page.keyboard.type(ISIN!.toLowerCase());
  await page.getByText('(1 of 1000)').waitFor();
  await option(page, new RegExp(`^${ISIN}`)).click();
  await text(page, new RegExp(`^${ISIN} — .* YTC\\)$`)).waitFor();
  assert.ok(db().get('Bonds', Id)?.TypeOfBond?.startsWith(ISIN!));
  await page.context().close();
});

test('a telecaller has nine tiles, opens both calculators and duplicates the lead', async () => {
  const { Id } = leadOf('highscore');
  db().update('Lead', Id, { TcallerId: userOf(db(), 'tc').Id });
  // A telecaller reads a report through its lead; one that the customer keeps for herself stays hers.
  const report = db().find('CreditReport', { OwnerId: userOf(db(), 'highscore').Id })!;
  const { ExpScore } = db().update('CreditReport', report.Id, { LeadId: Id });
  const page = await openSection('tc', Id, 'Personal Loan');
  for (const tile of [
    'Personal Details',
    'Personal Loan Details',
    'Upload Documents',
    'Varomax Service',
    'Company Category',
  ]) {
    await button(page, tile).waitFor();
  }
  for (const [tile, title] of Object.entries({
    'EMI Calculator': 'Emi Calculator',
    'Eligibility Calculator': 'Foir Calculator',
  })) {
    await button(page, tile).click();
    await text(page, title).waitFor();
    await back(page);
  }
  await button(page, 'View Credit Report').click();
  await text(page, String(ExpScore)).first().waitFor();
  await back(page);
  await button(page, 'Lead Duplicate').click();
  await button(page, 'Yes').click();
  await text(page, 'Lead duplicated successfully!!').waitFor();
  assert.equal(db().where('Lead', { ParentId: Id }).length, 1);
  await page.context().close();
});

/** Applies anew, for so little that the bureau is not asked: the result rests on the report that there is. */
async function openResult(key: string, band: string) {
  for (const { Id } of db().where('Lead', { ReferrerId: userOf(db(), key).Id, ProductType: 'Loan' })) {
    db().update('Lead', Id, { Status: 'Cancelled' });
  }
  const page = await phoneOf(key);
  await applyForLoan(page, { band, amount: '1L', emi: '8000' });
  return page;
}

/** Moves a lead to the top of the user's searches, and goes on to its offers. */
async function openOffers(page: Page, Id: string) {
  db().update('Lead', Id, { CreatedAt: new Date().toISOString() });
  await openMenu(page, 'My Searches');
  await page
    .getByRole('button', { name: /^Continue, / })
    .first()
    .click();
}

test('a high score shows the largest loan and its calculator, and back leads home', async () => {
  const page = await openResult('highscore', '50k - 1Lakh');
  await text(page, '₹20,00,499').waitFor();
  await by('link')(page, 'Check EMI Using Calculator').click();
  await text(page, 'Emi Calculator').waitFor();
  await back(page);
  await text(page, 'Emi Calculator').waitFor({ state: 'detached' });
  await back(page);
  await button(page, /^Menu/).waitFor();
  await page.context().close();
});

test('a low score leads to Varomax, and no report to an acknowledgement', async () => {
  const low = await openResult('lowscore', '25k - 50k');
  await button(low, 'Fix now').click();
  await button(low, 'Yes').click();
  await text(low, 'Lead added successfully').waitFor();
  assert.equal(db().get('CreditFix', leadOf('lowscore', 'CreditFix').Id)?.PaymentStatus, 'Pending');
  await low.context().close();

  const unknown = await openResult('firstloan', '25k - 50k');
  await button(unknown, 'Track Application').waitFor();
  await unknown.context().close();
});

test('offers are sorted and follow the sliders; a refused value goes back and a late answer is dropped', async () => {
  const { Id } = leadOf('highscore');
  const page = await phoneOf('highscore');
  await openOffers(page, Id);
  const emi = () =>
    page
      .getByText(/^₹ [\d,]+$/)
      .first()
      .innerText();
  const dearest = Math.max(
    ...db()
      .all('LoanProduct')
      .map(({ IntRateMin }) => IntRateMin ?? 0),
  );
  await button(page, 'Sort').click();
  await radio(page, 'High to Low').click();
  await button(page, 'Apply').click();
  await page.getByRole('dialog').first().waitFor({ state: 'detached' });
  const top = await text(page, `Int. Rate : ${dearest}%`).first().boundingBox();
  assert.ok(top && top.y < 150);

  await button(page, 'Filter').click();
  await text(page, '4.5 lakhs').waitFor();
  const slider = by('slider');
  await world.control('fail', { call: 'UpdateMyLoan', error: 'ERR_PERMISSION' });
  await answered(page, 'MyLoanProducts', () => slider(page, 'Choose Tenure').fill('6'));
  await text(page, '4 Years').waitFor();

  // The answer for 2 lakhs is held back until the one for 12 has come.
  let release: (() => Promise<void>) | undefined;
  const held = new Promise<void>((resolve) => {
    void page.route('**/*', async (route) => {
      if (release || !route.request().postData()?.includes('MyLoanProducts(')) return route.fallback();
      const response = await route.fetch();
      release = () => route.fulfill({ response });
      return resolve();
    });
  });
  await slider(page, 'Loan Amount').fill('2');
  await held;
  await slider(page, 'Loan Amount').fill('12');
  await page
    .getByText(/^₹ 3\d,\d{3}$/)
    .first()
    .waitFor();
  const latest = await emi();
  await release!();
  await page.getByRole('dialog', { name: 'Filter' }).getByRole('button', { name: 'Close' }).click();
  await page.getByRole('dialog').first().waitFor({ state: 'detached' });
  assert.equal(await emi(), latest);
  assert.equal(db().get('Loan', Id)?.RequestedAmt, 1_200_000);
  await page.context().close();
});

test("a customer reaches the card page from home, and opens an offered card's features", async () => {
  const page = await phoneOf('waiting');
  await button(page, 'Cards').click();
  await button(page, /^What is a credit card/).click();
  await page.getByText(/You pay the bank back/).waitFor();

  await back(page);
  await openOffers(page, leadOf('waiting', 'Credit Card').Id);
  const [card] = db().all('CreditCardProduct');
  await button(page, `View features, ${card?.Slug}`).click();
  await text(page, card!.Highlights![0]!).waitFor();
  await page.context().close();
});

test('the toolkit leads a partner to the card page', async () => {
  const page = await phoneOf('partner');
  await openMenu(page, 'Advisor Toolkit');
  await button(page, /^Credit Cards, /).click();
  await button(page, 'Apply Now').waitFor();
  await page.context().close();
});
