import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page, Request } from 'playwright-core';

import { userOf } from '../local-platform/data/users';
import { openRoute } from './harness';
import { tellIncome } from './loanSteps';
import { addCustomer, by, down, press } from './steps';
import { shareWorld } from './world';

const world = await shareWorld();

const db = () => world.platform.core.db;
const [button, field, option, radio] = [by('button'), by('textbox'), by('option'), by('radio')];

/** Fills fields by their whole names; a select takes the option, or the first one. */
async function enter(page: Page, values: Record<string, string>) {
  for (const [name, value] of Object.entries(values)) {
    const box = field(page, name);
    const select = button(page, new RegExp(`^${name}(,|$)`));
    await box.or(select).last().waitFor();
    if (await box.count()) {
      await box.fill(value);
      continue;
    }
    await select.click();
    const choices = value ? option(page, value) : page.getByRole('option').first();
    await choices.or(radio(page, value)).last().click();
    await choices.waitFor({ state: 'detached' });
  }
}

type Wizard = {
  route: [string, Record<string, unknown>?];
  /** From the customer step to the lead, by way of all that the wizard asks of a known customer. */
  answer: (page: Page) => Promise<void>;
  /** What the wizard asks may be corrected; the others ask the pincode. */
  corrected?: 'Email';
};

const vehicle = async (page: Page, number: string) => {
  await field(page, /Registration Number/).fill(number);
  await press(page, 'Next');
  await radio(page, 'Expired More than 90 days').click();
  await press(page, 'Yes, let’s continue');
  await enter(page, { Pincode: '641001' });
  await press(page, 'Next');
};
const reached = { Email: 'new@mail.in', Pincode: '641001' };

const wizards: Record<string, Wizard> = {
  Travel: {
    route: ['Travelform'],
    corrected: 'Email',
    async answer(page) {
      await enter(page, { Email: 'new@mail.in', 'From Country *': 'India', 'To Country *': 'Nepal' });
      await press(page, 'Next');
    },
  },
  Life: {
    route: ['Lifeform'],
    async answer(page) {
      await enter(page, { ...reached, Insurer: 'SBI Life', 'Affordable Premium': '25000' });
      await enter(page, { 'Premium Paying Term': '10 Years', 'Purpose of Insurance Plan': 'Retirement' });
      await press(page, 'Submit');
    },
  },
  Term: {
    route: ['Termform'],
    async answer(page) {
      await enter(page, { 'Profession Type': 'Doctor', 'Monthly Income': '60000', Pincode: '641001' });
      await press(page, 'Submit');
    },
  },
  Other: {
    route: ['Othersform'],
    async answer(page) {
      await enter(page, { Pincode: '641001', 'Insurance Type': 'Fire' });
      await press(page, 'Next');
    },
  },
  Health: {
    route: ['Healthform', { type: 'Health' }],
    async answer(page) {
      await enter(page, { Pincode: '641001' });
      await press(page, 'Next');
      await by('checkbox')(page, 'You').waitFor();
      await press(page, 'Next');
      // As his record has it.
      assert.ok(await button(page, /^You \(Date of Birth\), 04\/05\/1946/).isDisabled());
      await press(page, 'Submit');
    },
  },
  'Commercial vehicle': {
    route: ['Commercial'],
    async answer(page) {
      await radio(page, 'Cargo Truck').click();
      await vehicle(page, 'TN45AX9002');
    },
  },
  Loan: {
    route: ['Loan', { type: 'Personal' }],
    async answer(page) {
      await tellIncome(page, { band: '25k - 50k', amount: '5L' });
      await enter(page, { 'Email Address': 'new@mail.in', Pincode: '641001' });
      await press(page, 'Submit');
    },
  },
  'Mutual fund': {
    route: ['MutualFund', { type: 'Lumpsum' }],
    async answer(page) {
      await press(page, '+ ₹ 5000', 'Next');
      await enter(page, { 'Monthly Income': '40000', Pincode: '641001' });
      await press(page, 'Submit');
    },
  },
  'Credit card': {
    route: ['CreditCard', { type: 'CreditCard' }],
    async answer(page) {
      await tellIncome(page, { band: '25k - 50k' });
      await enter(page, { 'Email Address': 'new@mail.in', Pincode: '641001' });
      await press(page, 'Submit');
    },
  },
  'Credit improvement': {
    route: ['CreditFix', { type: 'CreditFix' }],
    async answer(page) {
      await enter(page, { 'Email Address': 'new@mail.in', Pincode: '641001' });
      await press(page, 'Submit');
    },
  },
  'Private car': {
    route: ['Motor', { type: 'Pvt Car' }],
    answer: (page) => vehicle(page, 'TN10AK4820'),
  },
  Bonds: {
    route: ['BondsForm'],
    async answer(page) {
      await press(page, /^Type of Bond, /);
      await page.getByRole('option').first().click();
      await enter(page, { ...reached, Occupation: '' });
      await press(page, 'Submit');
    },
  },
  Equity: {
    route: ['EquityForm'],
    async answer(page) {
      await enter(page, { ...reached, 'Estimated Amount': '12' });
      await press(page, 'Submit');
    },
  },
  'Group term': {
    route: ['GroupTermLifeform'],
    async answer(page) {
      await enter(page, { ...reached, Occupation: '', 'Monthly Income': '40000', Insurer: '' });
      await enter(page, { 'Product Name': '', 'Affordable Premium': '12000', 'Premium Paying Term': '' });
      await press(page, 'Submit');
    },
  },
};

const who = { FullName: 'Ravi', Pan: 'ABCPK1234L', DoB: '1946-05-04T00:00:00.000Z' };

for (const [place, [name, { route, answer, corrected }]] of Object.entries(wizards).entries()) {
  test(`a known customer stays who he is, and can be reached anew: ${name}`, async () => {
    const { Id: OwnerId } = userOf(db(), 'partner');
    const Mobile = `98765060${String(place).padStart(2, '0')}`;
    const before = { ...who, Mobile };
    const { Id } = db().insert('Contact', { ...before, Email: 'old@mail.in', Pincode: 600_017, OwnerId });
    const page = await world.phoneOf('partner');
    await openRoute(page, ...route);
    await press(page, /^Mobile/);
    await page.getByPlaceholder(/^Search Name/).fill(Mobile);
    await press(page, /^Ravi, /);
    await answer(page);
    await page.getByText(/^Lead added successfully|lead added successfully!$/i).waitFor();

    const contact = db().get('Contact', Id)!;
    const { FullName, Pan, DoB } = contact;
    assert.deepEqual({ FullName, Pan, DoB, Mobile: contact.Mobile }, before);
    assert.equal(db().where('Lead', { ContactId: Id }).length, 1);
    if (corrected) assert.equal(contact.Email, 'new@mail.in');
    else assert.deepEqual([contact.Pincode, contact.District], [641_001, 'Coimbatore']);
  });
}

test('somebody who is typed and turns out to be known keeps his name, PAN and birthday', async () => {
  const Mobile = '9876506300';
  const before = { ...who, FullName: 'Ravi Kumar' };
  const { Id } = db().insert('Contact', { ...before, Mobile, OwnerId: userOf(db(), 'partner').Id });
  const page = await world.phoneOf('partner');
  await openRoute(page, 'Loan', { type: 'Personal' });
  await press(page, /^Mobile/);
  await page.getByPlaceholder(/^Search Name/).fill(Mobile);
  const isKnown = page.waitForResponse((answer) =>
    Boolean(answer.request().postData()?.includes(`Mobile,=,${Mobile}`)),
  );
  await press(page, `Add "${Mobile}"`);
  await enter(page, { 'Full Name': 'ravi kumar', Pan: 'XYZPK9999Z' });
  await isKnown;
  await press(page, 'Add Customer');
  await wizards.Loan!.answer(page);
  await page.getByText(/^Lead added successfully/i).waitFor();
  const { FullName, Pan, DoB, Email } = db().get('Contact', Id)!;
  assert.deepEqual({ FullName, Pan, DoB, Email }, { ...before, Email: 'new@mail.in' });
});

test('a typed customer is looked up once more as his lead goes out', async () => {
  const [FullName, Mobile, Email] = ['Ravi Kumar', '9876506400', 'old@mail.in'];
  const { Id } = db().insert('Contact', { FullName, Mobile, Email, OwnerId: userOf(db(), 'partner').Id });
  const page = await world.phoneOf('partner');
  await openRoute(page, 'EquityForm');
  const isLookUp = (request: Request) => Boolean(request.postData()?.includes(`Mobile,=,${Mobile}`));
  await page.route('**/graphql', (route) =>
    isLookUp(route.request())
      ? route.fulfill({ json: { data: null, errors: [{ message: 'ERR_SERVER' }] } })
      : route.fallback(),
  );
  await addCustomer(page, Mobile, 'ravi kumar');
  await enter(page, { Pincode: '641001', 'Estimated Amount': '12' });
  await page.unroute('**/graphql');
  await press(page, 'Submit');
  await page.getByText(/lead added successfully!$/i).waitFor();
  const known = db().get('Contact', Id)!;
  assert.deepEqual(
    [known.FullName, known.Email, known.Pincode, db().where('Lead', { ContactId: Id }).length],
    [FullName, Email, 641_001, 1],
  );
});

test('a customer who is corrected behind the customer step is found there as corrected, with one lead', async () => {
  const page = await world.phoneOf('partner');
  await openRoute(page, 'Travelform');
  await addCustomer(page, '9876506200', 'Asha Rao');
  await enter(page, { 'From Country *': 'India', 'To Country *': 'Japan' });
  await press(page, 'Next');
  await field(page, 'Nominee Name').waitFor();
  await press(page, 'Back');
  await enter(page, { 'Full Name': 'Asha Rau', Mobile: '9876506201' });
  await press(page, 'Next');
  await field(page, 'Nominee Name').waitFor();
  await press(page, 'Back', 'Back');
  await button(page, 'Mobile, 9876506201').waitFor();
  assert.equal(await field(page, 'Full Name').inputValue(), 'Asha Rau');

  // In the list she is the same one.
  await press(page, /^Mobile/);
  await press(page, /^Asha Rau, /);
  await enter(page, { 'To Country *': 'Nepal' });
  await press(page, 'Next');
  await field(page, 'Nominee Name').waitFor();
  const [asha, ...others] = ['9876506200', '9876506201'].flatMap((Mobile) =>
    db().where('Contact', { Mobile }),
  );
  const leads = db().where('Lead', { ContactId: asha?.Id });
  assert.deepEqual([asha?.FullName, others.length], ['Asha Rau', 0]);
  assert.deepEqual(
    leads.map(({ Id }) => db().get('Travel', Id)?.ToCountry),
    ['Nepal'],
  );
});

test('somebody who is typed and turns out to be known is himself on the second pass too', async () => {
  const { Id: OwnerId } = userOf(db(), 'partner');
  const [FullName, Mobile] = ['Ravi Kumar', '9876506100'];
  const { Id: ContactId } = db().insert('Contact', { FullName, Mobile, OwnerId });
  db().insert('Lead', { ContactId, OwnerId, ReferrerId: OwnerId, ProductType: 'Loan', Status: 'Open' });
  const page = await world.phoneOf('partner');
  await openRoute(page, 'Travelform');
  await addCustomer(page, Mobile, FullName);
  await enter(page, { Email: 'ravi@mail.in', 'From Country *': 'India', 'To Country *': 'Japn' });
  await press(page, 'Next');
  await field(page, 'Nominee Name').waitFor();
  await press(page, 'Back');
  await page.getByText(/^To correct the name/).waitFor();
  assert.equal(await field(page, 'Full Name').or(field(page, 'Mobile')).count(), 0);
  await enter(page, { Email: 'kumar@mail.in', 'To Country *': 'Japan' });
  await press(page, 'Next');
  await field(page, 'Nominee Name').waitFor();

  const leads = db().where('Lead', { ContactId });
  const [, travel] = leads;
  const contact = db().get('Contact', ContactId)!;
  assert.deepEqual(
    [
      leads.length,
      contact.FullName,
      contact.Mobile,
      contact.Email,
      db().get('Travel', travel!.Id)?.ToCountry,
    ],
    [2, FullName, Mobile, 'kumar@mail.in', 'Japan'],
  );
});

test('whoever is corrected to a known customer has a lead of his own, and may share a number', async () => {
  const { Id: OwnerId } = userOf(db(), 'partner');
  const [FullName, Mobile] = ['Kavitha Rao', '9876506901'];
  const { Id } = db().insert('Contact', { FullName, Mobile, OwnerId });
  const page = await world.phoneOf('partner');
  await openRoute(page, 'Travelform');
  await addCustomer(page, '9876506900', 'Gopi Rao');
  const goOn = async (answers: Record<string, string>) => {
    await enter(page, answers);
    await press(page, 'Next');
    await field(page, 'Nominee Name').waitFor();
  };
  const trip = { 'From Country *': 'India', 'To Country *': 'Japan' };
  await goOn(trip);
  await press(page, 'Back');
  await goOn({ Mobile });
  const gopi = db().find('Contact', { Mobile, FullName: 'Gopi Rao' });
  const isKnown = page.waitForResponse((answer) =>
    Boolean(answer.request().postData()?.includes(`Mobile,=,${Mobile}`)),
  );
  await press(page, 'Back', 'Back');
  await field(page, 'Full Name').fill(FullName);
  await isKnown;
  await press(page, 'Add Customer');
  await page.getByText(/^To correct the name/).waitFor();
  await goOn(trip);
  const leads = [gopi?.Id, Id].map((ContactId) => db().where('Lead', { ContactId }).length);
  assert.deepEqual([leads, db().where('Contact', { Mobile }).length], [[1, 1], 2]);
});

test('a loan that is gone through by a detour is stored as by the straight way', async () => {
  const { Id: OwnerId } = userOf(db(), 'partner');
  const Mobile = '9876506902';
  const known = { ...who, Email: 'ravi@mail.in', Pincode: 600_017, EmploymentType: 'Salaried' };
  const { Id } = db().insert('Contact', { ...known, MonthlyIncome: 20_000, Mobile, OwnerId });
  const page = await world.phoneOf('partner');
  await openRoute(page, 'Loan', { type: 'Home' });
  await press(page, /^Mobile/);
  await page.getByPlaceholder(/^Search Name/).fill(Mobile);
  await press(page, /^Ravi, /);
  await radio(page, 'Salaried').click();
  await press(page, 'Next');
  await radio(page, 'Below 25k').click();
  await field(page, 'Company Name').fill('Lakshmi Mills');
  for (const [work, ...way] of [
    ['Business Owner', 'Back'],
    ['Self-Employed', 'Next', 'Back', 'Back'],
  ]) {
    // No band outlasts the employment that it was chosen for.
    await press(page, ...way);
    await radio(page, work!).click();
    await press(page, 'Next');
    await button(page, 'Next').and(page.locator('[aria-disabled=true], [disabled]')).waitFor();
    await radio(page, '6L - 12L').click();
  }
  await radio(page, 'Cash in Hand').click();
  await press(page, 'Next');
  await radio(page, '5L').click();
  await by('checkbox')(page, 'no').click();
  await press(page, 'Next');
  await world.control('drop', { call: 'InsertMyLead', after: true, times: 1 });
  await world.control('fail', { call: 'MyLeads', times: 1, ...down });
  await press(page, 'Submit');
  await page.getByText(/may or may not/).waitFor();
  const lead = () => db().find('Lead', { ContactId: Id });
  assert.equal(lead()?.Status, 'Declined');
  await press(page, 'Back', 'Back');
  await radio(page, 'Bank Account').click();
  await press(page, 'Next', 'Next', 'Submit');
  await page.getByText(/^Lead added successfully/i).waitFor();
  const { EmploymentType, MonthlyIncome } = db().get('Contact', Id)!;
  assert.deepEqual(
    [lead()?.Status, EmploymentType, MonthlyIncome],
    ['Open', 'Self Employed Professional', 100_000],
  );
});

test("another customer's health lead holds nobody of the first one's family", async () => {
  const { Id: OwnerId } = userOf(db(), 'partner');
  const [arun, bala] = ['Arun', 'Bala'].map((FullName, at) =>
    db().insert('Contact', { FullName, Mobile: `987650650${at}`, Pincode: 600_017, OwnerId }),
  );
  const page = await world.phoneOf('partner');
  await openRoute(page, 'Healthform', { type: 'Health' });
  const choose = async (FullName: string) => {
    await press(page, /^Mobile/);
    await page.getByPlaceholder(/^Search Name/).fill('98765065');
    await press(page, new RegExp(`^${FullName}, `), 'Next');
    await by('checkbox')(page, 'You').waitFor();
  };
  await choose('Arun');
  await by('checkbox')(page, 'Wife').click();
  await press(page, 'Next', /^You \(Date/, /^3 \w+ \d{4}$/, /^Spouse \(Date/, /^4 \w+ \d{4}$/);
  await press(page, 'Back');
  await by('checkbox')(page, 'Wife').waitFor();
  await press(page, 'Back');
  await button(page, /^Marital Status/).waitFor();
  await press(page, 'Back');

  await choose('Bala');
  await press(page, 'Next', 'Submit');
  await page.getByText(/required/i).waitFor();
  await press(page, /^You \(Date/, /^1 \w+ \d{4}$/, 'Submit');
  await page.getByText(/^Lead added successfully/).waitFor();
  const leads = [arun, bala].map((customer) => db().where('Lead', { ContactId: customer!.Id }));
  assert.deepEqual(
    leads.map((own) =>
      own.map(({ Id }) =>
        db()
          .get('Health', Id)
          ?.Members?.map(({ Relation }) => Relation),
      ),
    ),
    [[], [['You']]],
  );
});

test('another customer who was tapped by mistake takes neither the lead of the first nor its answers', async () => {
  const { Id: OwnerId } = userOf(db(), 'partner');
  const [arun, bala] = ['Arun', 'Bala'].map((FullName, at) =>
    db().insert('Contact', { FullName, Mobile: `987650655${at}`, OwnerId }),
  );
  const page = await world.phoneOf('partner');
  await openRoute(page, 'Travelform');
  const choose = async (FullName: string) => {
    await press(page, /^Mobile/);
    await page.getByPlaceholder(/^Search Name/).fill('98765065');
    await press(page, new RegExp(`^${FullName}, `));
    await field(page, 'To Country *').waitFor();
  };
  await choose('Arun');
  await enter(page, { 'From Country *': 'India', 'To Country *': 'Japn' });
  await press(page, 'Next');
  await field(page, 'Nominee Name').fill('Uma');
  await press(page, 'Back', 'Back');
  await choose('Bala');
  assert.equal(await field(page, 'To Country *').inputValue(), '');
  await press(page, 'Back');
  await choose('Arun');
  assert.equal(await field(page, 'From Country *').inputValue(), 'India');
  await enter(page, { 'To Country *': 'Japan' });
  await press(page, 'Next');
  await field(page, 'Nominee Name').waitFor();
  assert.equal(await field(page, 'Nominee Name').inputValue(), 'Uma');
  const trips = [arun, bala].map((customer) =>
    db()
      .where('Lead', { ContactId: customer!.Id })
      .map(({ Id }) => db().get('Travel', Id)?.ToCountry),
  );
  assert.deepEqual(trips, [['Japan'], []]);
});

for (const [when, relative] of [
  ['on the second pass', 'Arun Iyer'],
  ['after a lost answer', 'Hari Iyer'],
] as const) {
  test(`a customer who names another traveller ${when} changes no other application of hers`, async () => {
    const { Id: OwnerId, Mobile } = userOf(db(), 'waiting');
    const own = db().find('Contact', { OwnerId, FullName: 'Latha Iyer' })!;
    assert.ok(db().find('Lead', { ContactId: own.Id }));
    const page = await world.phoneOf('waiting');
    await openRoute(page, 'UserTravel');
    const apply = async (name: string) => {
      await enter(page, { 'Full Name': name, 'From Country *': 'India', 'To Country *': 'Japan' });
      await press(page, 'Next');
    };
    if (when === 'after a lost answer') {
      await world.control('drop', { call: 'InsertMyLead', after: true, times: 1 });
      await world.control('fail', { call: 'MyLeads', times: 1, ...down });
      await apply('Latha Iyer');
      await page.getByText(/may or may not/).waitFor();
      await apply(relative);
      await press(page, 'Save this too');
    } else {
      await apply('Latha Iyer');
      await field(page, 'Nominee Name').waitFor();
      await press(page, 'Back');
      await apply(relative);
    }
    await field(page, 'Nominee Name').waitFor();
    const contact = db().find('Contact', { Mobile, FullName: relative });
    assert.equal(db().where('Lead', { ContactId: contact?.Id }).length, 1);
    assert.equal(db().get('Contact', own.Id)?.FullName, 'Latha Iyer');
  });
}

test('a relative with the same phone is somebody new, with a lead of his own', async () => {
  const Mobile = '9876506600';
  const page = await world.phoneOf('partner');
  await openRoute(page, 'Travelform');
  await addCustomer(page, Mobile, 'Uma Nair');
  await enter(page, { Email: 'uma@mail.in', 'From Country *': 'India', 'To Country *': 'Japan' });
  await press(page, 'Next');
  await field(page, 'Nominee Name').fill('Nila');
  await press(page, 'Back');
  await field(page, 'To Country *').waitFor();
  await press(page, 'Back');
  await addCustomer(page, Mobile, 'Gopi Nair');
  await field(page, 'To Country *').waitFor();
  assert.deepEqual(
    [await field(page, 'Email').inputValue(), await field(page, 'To Country *').inputValue()],
    ['', ''],
  );
  await enter(page, { 'From Country *': 'India', 'To Country *': 'Nepal' });
  await press(page, 'Next');
  await field(page, 'Nominee Name').waitFor();
  assert.equal(await field(page, 'Nominee Name').inputValue(), '');
  const family = db().where('Contact', { Mobile });
  assert.deepEqual(
    family.map(({ Id, FullName, Email }) => [
      FullName,
      Email,
      db()
        .where('Lead', { ContactId: Id })
        .map((lead) => db().get('Travel', lead.Id)?.ToCountry),
    ]),
    [
      ['Uma Nair', 'uma@mail.in', ['Japan']],
      ['Gopi Nair', '', ['Nepal']],
    ],
  );
});

/** Keeps a lead on its way until the function that it gives is called. */
async function holdLead(page: Page) {
  let send = () => {};
  const isAwaited = new Promise<void>((resolve) => (send = resolve));
  await page.route('**/graphql', async (route) => {
    if (route.request().postData()?.includes('InsertMyLead(')) await isAwaited;
    await route.fallback();
  });
  return send;
}

for (const [route, type, Mobile, answers] of [
  ['CreditFix', 'CreditFix', '9876506800', { 'Email Address': 'tara@mail.in' }],
  ['EquityForm', undefined, '9876506801', { 'Estimated Amount': '12' }],
] as const)
  test(`nothing is corrected while a lead of ${route} is on its way, and its answer leads to it`, async () => {
    const page = await world.phoneOf('partner');
    await openRoute(page, route, { type });
    await addCustomer(page, Mobile, 'Tara Rao');
    await enter(page, { ...answers, Pincode: '641001' });
    const send = await holdLead(page);
    await press(page, 'Submit', 'Back');
    await page.getByText(/^This is still being sent/).waitFor();
    send();
    await page.getByText(/^(Equity )?lead added successfully/i).waitFor();
    await page.getByText('Tara Rao').last().waitFor();
    const tara = db().find('Contact', { Mobile });
    assert.equal(db().where('Lead', { ContactId: tara?.Id }).length, 1);
  });

test('an answer about one customer moves nobody who has gone on to another one', async () => {
  const page = await world.phoneOf('partner');
  await openRoute(page, 'EquityForm');
  await addCustomer(page, '9876506700', 'Arun Rao');
  await enter(page, { 'Estimated Amount': '777', Pincode: '641001' });
  const send = await holdLead(page);
  await press(page, 'Submit', 'Home');
  await openRoute(page, 'EquityForm');
  await addCustomer(page, '9876506701', 'Bala Rao');
  await enter(page, { 'Estimated Amount': '12' });
  send();
  await page.getByText(/lead added successfully!$/i).waitFor();
  await enter(page, { Pincode: '641001' });
  await press(page, 'Submit');
  await page.getByText('Bala Rao').last().waitFor();
  const amounts = ['9876506700', '9876506701'].map((Mobile) => {
    const lead = db().find('Lead', { ContactId: db().find('Contact', { Mobile })?.Id });
    return db().get('Equity', lead?.Id)?.EstimatedAmount;
  });
  assert.deepEqual(amounts.map(Number), [777, 12]);
});
