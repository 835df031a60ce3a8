import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { userOf } from '../local-platform/data/users';
import { applyForLoan, tellIncome } from './loanSteps';
import { addCustomer, by, openMenu, press, scrollUntil, text } from './steps';
import { shareWorld } from './world';

const world = await shareWorld();

const db = () => world.platform.core.db;
const { phoneOf } = world;
const button = by('button');
const field = (page: Page, name: string | RegExp) => page.getByRole('textbox', { name });
const fill = async (page: Page, values: Record<string, string>) => {
  for (const [name, value] of Object.entries(values)) await field(page, new RegExp(`^${name}`)).fill(value);
};
const pickFirst = async (page: Page, label: string) => {
  await press(page, new RegExp(`^${label}`));
  await page.getByRole('option').first().click();
};
const newest = (key: string) =>
  db()
    .where('Lead', { ReferrerId: userOf(db(), key).Id })
    .at(-1)!;

test('a new customer applies for a personal loan, takes it up again and tracks it', async () => {
  const page = await phoneOf('firstloan');
  // The bureau's answer is lost: the application stands, and nothing says otherwise.
  await world.control('drop', { call: 'ExpRequest', after: true, times: 1 });
  await applyForLoan(page, { band: '50k - 1Lakh', amount: '5L', emi: '4,500' });
  await press(page, 'Continue your application');
  assert.equal(await page.getByText(/^No answer came/).count(), 0);
  const { Id } = newest('firstloan');
  assert.equal(db().get('Loan', Id)?.ExistingEMI, 4500);

  await press(page, /^Qualification/);
  await page.getByRole('radio', { name: 'Diploma' }).click();
  await fill(page, { Father: 'Raman Iyer', Mother: 'Meera Raman' });
  await world.control('drop', { call: 'UpdateMyLoanCust', times: 1 });
  await press(page, 'Next');
  await page.getByText('Details submitted successfully').waitFor();
  await page.getByRole('radio', { name: 'Own house' }).click();
  await page.getByRole('radio', { name: 'Stay with Family' }).click();
  await fill(page, {
    Address: '12/3, Lake Road',
    Pincode: '600017',
    '.*current address': '05',
    '.*current city': '9',
  });
  const saved = page.waitForResponse((answer) =>
    Boolean(answer.request().postData()?.includes('12/3, Lake Road')),
  );
  await press(page, 'Next');
  await saved;
  await press(page, 'Home');
  // The bureau's report is known, though its answer was lost.
  await text(page, 'Credit').last().click();
  await button(page, /^Payment History/).waitFor();
  await press(page, 'Back');

  await text(page, 'Appns').last().click();
  await press(page, /^Continue, Personal Loan/);
  // What was typed stays while the other address is corrected, and a copy follows the correction.
  await fill(page, { Address: '7, Hill Street' });
  const correct = async (Address: string) => {
    await press(page, 'Back');
    await page.getByRole('heading', { name: 'Present Address' }).waitFor();
    await fill(page, { Address });
    await press(page, 'Next');
    await page.getByRole('heading', { name: 'Permanent Address' }).waitFor();
  };
  await correct('14, Lake Road');
  assert.equal(await field(page, /^Address/).inputValue(), '7, Hill Street');
  await page.getByRole('checkbox', { name: 'Same As Present Address' }).click();
  await correct('15, Lake Road');
  await press(page, 'Next');
  await page.getByRole('heading', { name: 'Company Details' }).waitFor();
  // Nor is the stored copy left behind.
  await press(page, 'Back');
  await page.getByRole('heading', { name: 'Permanent Address' }).waitFor();
  await correct('16, Lake Road');
  assert.equal(db().get('Loan', Id)!.CustDetails!.PermAddress?.Address, '16, Lake Road');
  await press(page, 'Next');
  await fill(page, {
    'Company Address': '1, Mill Road, Guindy',
    Pincode: '600032',
    Current: '2',
    Total: '6',
  });
  await press(page, 'Submit', /PaySlip$/);
  const chooser = page.waitForEvent('filechooser');
  await press(page, 'Click to Upload your files here');
  await (await chooser).setFiles({ name: 'may.jpg', mimeType: 'image/jpeg', buffer: Buffer.from('may') });
  await button(page, 'Delete may.jpg').waitFor();
  await press(page, 'Close');
  await button(page, /^1\D+PaySlip/).waitFor();
  await press(page, 'Submit');

  await text(page, 'Rs. 500000').waitFor();
  const { PresentAddress, PermAddress, FatherName } = db().get('Loan', Id)!.CustDetails!;
  assert.deepEqual(
    [FatherName, PermAddress?.YearsStayAddr, PermAddress?.Address],
    ['Raman Iyer', 5, '16, Lake Road'],
  );
  assert.deepEqual(PermAddress, PresentAddress);
  await press(page, 'View History');
  await text(page, 'Rs. 500000').waitFor({ state: 'hidden' });
  await press(page, 'Back');
  await text(page, 'Rs. 500000').waitFor();
  await press(page, 'Chat');
  await field(page, 'Text message').fill('When will I hear from the bank?');
  await press(page, 'Send');
  await text(page, 'No messages yet').waitFor({ state: 'hidden' });
  await page.getByText('When will I hear from the bank?').first().waitFor();
  await page.context().close();
});

test('she applies for a card, a SIP and Varomax, and a second time is offered the first', async () => {
  const page = await phoneOf('firstloan');
  const filterBy = async (status: string) => {
    await press(page, /^Status/);
    await page
      .getByPlaceholder(/^Search/)
      .last()
      .fill(status);
    await page.getByRole('option', { name: status, exact: true }).click();
  };
  await text(page, 'Appns').last().click();
  await filterBy('Disbursed');
  await text(page, 'No application found').waitFor();
  await press(page, 'Home', 'Cards', 'Apply Now');
  await tellIncome(page, { band: '25k - 50k' });
  await press(page, 'Submit');
  const applied = page.getByText(/applied for\s+Credit Card$/);
  await applied.waitFor();
  // The filter of another day hides nothing that is new, and the list stays as it was left.
  await page.keyboard.press('Escape');
  await button(page, /^Track, Credit Card/).waitFor();
  await filterBy('Open');
  await press(page, /^Track, Credit Card/);
  await applied.waitFor();
  await page.keyboard.press('Escape');
  await press(page, 'Reset All', 'Home');

  await press(page, 'Invest', 'Add a Lead', /^SIP/);
  await field(page, 'Amount').fill('1,50,000');
  await press(page, '+ ₹ 500', 'Next');
  await fill(page, { 'Monthly Income': '40000' });
  await press(page, 'Submit');
  await text(page, 'Rs. 150500').waitFor();
  assert.equal(db().get('MutualFund', newest('firstloan').Id)?.SipDate, '5');
  await press(page, 'Go to Home');

  await openMenu(page, 'Products');
  await press(page, 'Credit Fix', 'Submit');
  await page.getByText(/Application Received for\s+CreditFix/).waitFor();
  await press(page, 'Back', 'Credit Fix', 'Submit', 'Track');
  await button(page, /^Track, CreditFix/).waitFor();
  await page.context().close();
});

test('25 applications are paged and filtered, and a search leads through an offer into the details', async () => {
  const page = await phoneOf('highscore');
  await text(page, 'Appns').last().click();
  await button(page, /^Continue, Personal Loan/).waitFor();
  await scrollUntil(page, button(page, 'Track, Credit Card, Completed'));
  await press(page, /^Status/);
  await page
    .getByPlaceholder(/^Search/)
    .last()
    .fill('Rejected');
  await page.getByRole('option', { name: 'Rejected', exact: true }).click();
  await press(page, 'Track, Personal Loan, Rejected');
  await text(page, 'Rejected reason : High Existing Obligations').waitFor();
  await press(page, 'Go to Home');

  await openMenu(page, 'My Searches');
  await page.getByRole('button', { name: 'Continue, Personal Loan' }).first().click();
  await page
    .getByRole('button', { name: /^Apply/ })
    .first()
    .click();
  await field(page, /^Father/).waitFor();
  await page.context().close();
});

async function fromToolkit(...taps: (string | RegExp)[]) {
  const page = await phoneOf('partner');
  await openMenu(page, 'Advisor Toolkit');
  await press(page, ...taps);
  return page;
}

async function pickBirthday(page: Page) {
  await press(page, /^Date of Birth/, /choose a year$/, '2000', 'Mar', '15 March 2000');
}

async function findInMyLeads(page: Page, name: string) {
  await button(page, 'Update Status').waitFor();
  await press(page, 'Home');
  await text(page, 'My Leads').last().click();
  await button(page, new RegExp(`^${name}, `)).waitFor();
  await page.context().close();
}

test('a partner files a loan for a new customer, and another for her as a known one', async () => {
  const page = await fromToolkit(/^Loans, /, 'Personal');
  await addCustomer(page, '9876500001', 'Kavya Menen', 'ABCPM1234K');
  await tellIncome(page, { band: '25k - 50k', amount: '5L' });
  await fill(page, { Email: 'kavya@example.com', Pincode: '600017' });
  await pickBirthday(page);
  // Nothing else is asked again when her name is mended.
  for (const heading of ['Required Loan Amount', /^Select your monthly/, /^Tell us about/, /^Add customer/]) {
    await press(page, 'Back');
    await page.getByRole('heading', { name: heading }).waitFor();
  }
  await fill(page, { 'Full Name': 'Kavya Menon' });
  await press(page, 'Add Customer', 'Next', 'Next', 'Next', 'Submit');
  await findInMyLeads(page, 'Kavya Menon');
  const { ContactId } = newest('partner');
  const stored = () => db().get('Contact', ContactId);
  assert.deepEqual([stored()?.District, stored()?.MonthlyIncome], ['Chennai', 35_000]);

  // What is known exactly outlasts the band in which it lies.
  db().update('Contact', ContactId!, { MonthlyIncome: 42_500 });
  const again = await fromToolkit(/^Loans, /, 'Business', /^Mobile/);
  await again.getByPlaceholder(/^Search Name/).fill('9876500001');
  await again.getByText('Kavya Menon').last().click();
  await tellIncome(again, { band: '25k - 50k', amount: '30L' });
  await press(again, 'Submit');
  await findInMyLeads(again, 'Kavya Menon');
  assert.equal(stored()?.MonthlyIncome, 42_500);
  assert.deepEqual(
    db()
      .where('Lead', { ContactId })
      .map(({ Id }) => db().get('Loan', Id)?.RequestedAmt),
    [500_000, 3_000_000],
  );
});

const others: Record<string, [way: (string | RegExp)[], answer: (page: Page) => Promise<void>]> = {
  'Credit Card': [[/^Credit Cards, /, 'Apply Now'], (page) => tellIncome(page, { band: '25k - 50k' })],
  CreditFix: [[/^Products, /, 'Credit Fix'], async () => {}],
  'Mutual Fund': [
    [/^Products, /, 'Debt', 'Lumpsum'],
    async (page) => {
      await press(page, '+ ₹ 5000', 'Next');
      await fill(page, { 'Monthly Income': '40000', Pan: 'ABCPM1234K' });
    },
  ],
  Equity: [[/^Equity, /], (page) => fill(page, { Estimated: '12.5' })],
  Bonds: [
    [/^Bonds, /],
    async (page) => {
      await pickFirst(page, 'Type of Bond');
      await pickFirst(page, 'Occupation');
    },
  ],
  GroupTermLife: [
    [/^Insurance, /, 'See all', /^Group\s+Term Life/],
    async (page) => {
      await pickBirthday(page);
      for (const label of ['Occupation', 'Insurer', 'Product Name', 'Premium Paying Term'])
        await pickFirst(page, label);
      await fill(page, { 'Monthly Income': '40000', Affordable: '12000' });
    },
  ],
};

for (const [index, [product, [way, answer]]] of Object.entries(others).entries()) {
  test(`a partner files a lead for ${product}`, async () => {
    const page = await fromToolkit(...way);
    await addCustomer(page, `987650010${index}`, 'Tara Pillai');
    await answer(page);
    await fill(page, { Email: 'tara@example.com', Pincode: '600017' });
    await press(page, 'Submit');
    // The first three end on the lead itself.
    if (index < 3) await findInMyLeads(page, 'Tara Pillai');
    else await button(page, /^Tara Pillai, /).waitFor();
    assert.equal(newest('partner').ProductType, product);
    await page.context().close();
  });
}
