import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { openRoute } from './harness';
import { button, down, press } from './steps';
import { shareWorld } from './world';

const world = await shareWorld();

const db = () => world.platform.core.db;
const field = (page: Page, name: string) => page.getByRole('textbox', { name });

async function fillIn(page: Page) {
  await openRoute(page, 'Gallery', { page: 'Lead' });
  await button(page, /^Mobile/).click();
  await page.getByPlaceholder(/^Search Name/).fill('9876501234');
  await button(page, 'Add "9876501234"').click();
  await field(page, 'Full Name').fill('Meena Iyer');
  await button(page, 'Add Customer').click();
  await field(page, 'Pincode').fill('999999');
  await page.getByText('Invalid Pincode').waitFor();
  await field(page, 'Pincode').fill('600017');
}

test('a new customer gets one lead, and a second try is offered the first', async () => {
  const page = await world.openPhone({ as: '9000000007', size: 'small' });
  await fillIn(page);
  await button(page, 'Submit').dblclick();
  await button(page, 'Update Status').waitFor();
  const contact = db().find('Contact', { Mobile: '9876501234' })!;
  assert.deepEqual([contact.Pincode, contact.District], [600017, 'Chennai']);

  await page.reload();
  await fillIn(page);
  await button(page, 'Submit').click();
  await page.getByText('Lead Already Exists', { exact: true }).waitFor();
  await button(page, 'Track').click();
  await button(page, /^Meena Iyer, /).waitFor();
  assert.equal(db().where('Lead', { ContactId: contact.Id }).length, 1);
});

const corrections: Record<string, [mobile: string, name: string, correct: (page: Page) => Promise<void>]> = {
  'the name that was corrected since': [
    '9876501236',
    'Mala Iyer',
    async (page) => {
      await field(page, 'Full Name').fill('Mala Iyer');
      await button(page, 'Add Customer').click();
    },
  ],
  'the customer who was picked from the list since': [
    '9876501237',
    'Kala Iyer',
    async (page) => {
      await button(page, /^Mobile/).click();
      await page.getByText('Kala Iyer').last().click();
    },
  ],
};
for (const [what, [mobile, name, correct]] of Object.entries(corrections)) {
  test(`a lead whose answer was lost takes ${what}, and the pincode`, async () => {
    const page = await world.openPhone({ as: '9000000007', size: 'small' });
    await openRoute(page, 'EquityForm');
    await button(page, /^Mobile/).click();
    await page.getByPlaceholder(/^Search Name/).fill(mobile);
    await button(page, `Add "${mobile}"`).click();
    await field(page, 'Full Name').fill('Kala Iyer');
    await button(page, 'Add Customer').click();
    await field(page, 'Estimated Amount').fill('12');
    await field(page, 'Pincode').fill('600017');
    await world.control('drop', { call: 'InsertMyLead', after: true, times: 1 });
    await world.control('fail', { call: 'MyLeads', times: 1, ...down });
    await button(page, 'Submit').click();
    await page.getByText(/may or may not/).waitFor();
    await button(page, 'Back').click();
    await correct(page);
    await field(page, 'Pincode').fill('560034');
    await field(page, 'Estimated Amount').fill('20');
    await button(page, 'Submit').click();
    await button(page, new RegExp(`^${name}, `)).waitFor();
    const [contact, ...others] = db().where('Contact', { Mobile: mobile });
    assert.deepEqual([contact?.FullName, contact?.Pincode, others.length], [name, 560034, 0]);
    const leads = db().where('Lead', { ContactId: contact?.Id });
    assert.deepEqual(
      leads.map(({ Id }) => db().get('Equity', Id)?.EstimatedAmount),
      [20],
    );
  });
}

test('the cursor stays in the field that the partner has gone to after adding a customer', async () => {
  const page = await world.openPhone({ as: '9000000007', size: 'small' });
  await page.clock.install();
  await openRoute(page, 'Loan', { type: 'Personal' });
  await button(page, /^Mobile/).click();
  const search = page.getByPlaceholder(/^Search Name/);
  await search.fill('9876501235');
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 5000));
  await button(page, 'Add "9876501235"').dispatchEvent('click');
  await search.waitFor({ state: 'detached' });
  await field(page, 'Pan').focus();
  await page.clock.runFor(1000);
  await page.keyboard.type('ABCDE');
  assert.equal(await field(page, 'Pan').inputValue(), 'ABCDE');
});

test('a leader files a lead in the name of a referrer', async () => {
  const page = await world.openPhone({ as: '9000000004', size: 'small' });
  const referrer = db().find('User', { Mobile: '9000000005' })!;
  await fillIn(page);
  await button(page, /^Referrer/).click();
  await page.getByPlaceholder('Search Referrer').fill(referrer.UserName!);
  await page.getByRole('option', { name: referrer.UserName!, exact: true }).click();
  await button(page, `Referrer, ${referrer.UserName}`).waitFor();
  await button(page, 'Submit').click();
  await page.getByText('Lead added successfully').waitFor();
  const contacts = db().where('Contact', { Mobile: '9876501234' });
  assert.ok(contacts.some(({ Id }) => db().find('Lead', { ContactId: Id, ReferrerId: referrer.Id })));
});

test('papers of two kinds keep their own files, five at most', async () => {
  const page = await world.openPhone({ as: '9000000007', size: 'small' });
  await openRoute(page, 'Gallery', { page: 'Tiles' });
  await button(page, 'Upload Documents').click();
  const close = page.getByRole('dialog', { name: 'Upload Documents' }).getByRole('button', { name: 'Close' });
  const pick = async (name: string) => {
    const chooser = page.waitForEvent('filechooser');
    await button(page, 'Click to Upload your files here').click();
    await (await chooser).setFiles({ name, mimeType: 'image/jpeg', buffer: Buffer.from(name) });
  };
  await button(page, /Kyc File/).click();
  await pick('scan.jpg');
  await button(page, 'Delete scan.jpg').waitFor();
  await close.click();

  await button(page, /Pay Slip/).click();
  await pick('scan.jpg');
  await button(page, 'Delete scan (2).jpg').waitFor();
  for (let count = await button(page, /^Delete /).count(); count < 5; count++) {
    await pick(`slip ${count}.jpg`);
    await button(page, `Delete slip ${count}.jpg`).waitFor();
  }
  await pick('sixth.jpg');
  await page.getByText('Maximum upload limit reached (5 files)').waitFor();
  await button(page, 'Delete scan (2).jpg').click();
  await button(page, 'Delete scan (2).jpg').waitFor({ state: 'detached' });
  await close.click();
  await button(page, '4 - Pay Slip Uploaded').waitFor();
  await button(page, /Kyc File/).click();
  await button(page, 'Delete scan.jpg').waitFor();
});

/** Fills fields by their whole names; a select takes the option. */
async function enter(page: Page, values: Record<string, string>) {
  for (const [name, value] of Object.entries(values)) {
    const text = page.getByRole('textbox', { name, exact: true });
    const select = button(page, new RegExp(`^${name.replace('*', '.')}(,|$)`));
    await text.or(select).last().waitFor();
    if (await text.count()) await text.last().fill(value);
    else {
      await select.last().click();
      const choice = page.getByRole('radio', { name: value }).or(page.getByRole('option', { name: value }));
      await choice.last().click();
      await choice.last().waitFor({ state: 'detached' });
    }
  }
}

type Pass = Record<string, string>;
const wizards: {
  name: string;
  as: string;
  route: [string, Record<string, unknown>?];
  passes: [Pass, Pass];
  /** From the form to the step behind the lead, which shows `behind`. */
  on: (page: Page, isFirst: boolean) => Promise<void>;
  behind: RegExp;
  /** Steps back to the form. */
  back: number;
  /** What is corrected on the step behind the lead. */
  last?: Pass;
  contact: object;
  product: (Id: string) => unknown;
  stored: object;
}[] = [
  {
    name: 'a partner, travel',
    as: '9000000007',
    route: ['UserTravel'],
    passes: [
      {
        'Full Name': 'Tara Pilai',
        Mobile: '9876503001',
        Email: 'tara@mail.in',
        'From Country *': 'India',
        'To Country *': 'Japn',
      },
      {
        'Full Name': 'Tara Pillai',
        Mobile: '9876503002',
        Email: '',
        'From Country *': 'Nepal',
        'To Country *': 'Japan',
      },
    ],
    on: (page) => button(page, 'Next').last().click(),
    behind: /^Nominee Name/,
    back: 1,
    // What was typed here can be taken back here.
    contact: { FullName: 'Tara Pillai', Mobile: '9876503002', Email: '' },
    product: (Id) => db().get('Travel', Id),
    stored: { FromCountry: 'Nepal', ToCountry: 'Japan' },
  },
  {
    name: 'a customer for somebody else, other insurance',
    as: '9000000014',
    route: ['UserOthers'],
    passes: [
      { 'Full Name': 'Hari Iyr', Pincode: '600017', Description: 'Shop', 'Insurance Type': 'Shop' },
      { 'Full Name': 'Hari Iyer', Pincode: '641001', Description: 'Godown', 'Insurance Type': 'Fire' },
    ],
    on: (page) => button(page, 'Next').last().click(),
    behind: /Upload KycFile/,
    back: 1,
    contact: { FullName: 'Hari Iyer', Mobile: '9000000014', Pincode: 641_001, District: 'Coimbatore' },
    product: (Id) => db().get('OtherInsurance', Id),
    stored: { Type: 'Fire' },
  },
  {
    name: 'a partner, health',
    as: '9000000007',
    route: ['Healthform', { type: 'Health' }],
    passes: [
      { 'Full Name': 'Arun Prasd', Mobile: '9876503003', Pincode: '600017', 'Marital Status': 'Single' },
      { 'Full Name': 'Arun Prasad', Mobile: '9876503004', Pincode: '641001', 'Marital Status': 'Married' },
    ],
    // Who is taken away on the second pass is not insured.
    async on(page, isFirst) {
      await press(page, 'Next');
      await page.getByRole('checkbox', { name: 'Wife' }).click();
      if (isFirst) await press(page, 'Son: one more', 'Son: one more');
      else await press(page, 'Son: one less');
      await press(page, 'Next', /^You \(Date/, /^1 \w+ \d{4}$/);
      if (isFirst) await press(page, /^Spouse \(Date/, /^2 \w+ \d{4}$/);
      for (const son of await button(page, /^Son \(Date/).all()) {
        await son.click();
        await press(page, /^3 \w+ \d{4}$/);
      }
      await press(page, 'Submit');
    },
    behind: /^Pincode\( Where/,
    back: 3,
    last: { 'Pincode( Where do you live?)': '560034', Mobile: '9876503005' },
    contact: { FullName: 'Arun Prasad', Mobile: '9876503005', Pincode: 560_034, MaritalStatus: 'Married' },
    product(Id) {
      const { Members } = db().get('Health', Id)!;
      return { Name: Members?.[0]?.Name, family: Members?.map(({ Relation }) => Relation) };
    },
    stored: { Name: 'Arun Prasad', family: ['You', 'Son'] },
  },
];

for (const { name, as, route, passes, on, behind, back, last, contact, product, stored } of wizards) {
  test(`what is corrected after the lead was made is stored with it: ${name}`, async () => {
    const before = new Set(
      db()
        .all('Lead')
        .map(({ Id }) => Id),
    );
    const page = await world.openPhone({ as, size: 'small' });
    await openRoute(page, ...route);
    if (route[0] === 'Healthform') {
      await button(page, /^Mobile/).click();
      await page.getByPlaceholder(/^Search Name/).fill('9876503003');
      await button(page, 'Add "9876503003"').click();
      await field(page, 'Full Name').fill('Arun Prasd');
      await button(page, 'Add Customer').click();
    }
    const next = page.getByRole('textbox', { name: behind }).or(button(page, behind)).last();
    for (const answers of passes) {
      await enter(page, answers);
      await on(page, answers === passes[0]);
      await next.waitFor();
      if (answers === passes[0])
        for (let step = 0; step < back; step++) await button(page, 'Back').last().click();
    }
    if (last) {
      await enter(page, last);
      await button(page, 'Submit').last().click();
      await button(page, 'Update Status').waitFor();
    }

    const made = db()
      .all('Lead')
      .filter(({ Id }) => !before.has(Id));
    assert.equal(made.length, 1);
    const { Id, ContactId } = made[0]!;
    const pick = (record: unknown, like: object) =>
      Object.fromEntries(Object.keys(like).map((key) => [key, (record as Record<string, unknown>)[key]]));
    assert.deepEqual(pick(db().get('Contact', ContactId), contact), contact);
    assert.deepEqual(pick(product(Id), stored), stored);
    await page.context().close();
  });
}
