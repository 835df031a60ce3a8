import { startingContact } from './customer';
import { changesIn, customerPart, leadInput, type LeadInput } from './leadInput';

const zero = '0001-01-01T00:00:00Z';
const picked = '1990-04-02T00:00:00.000Z';
const partner = { Role: 'POS', FullName: 'Arun Raj', Mobile: '9000000001', Profile: { Pincode: '641001' } };
const customer = {
  Role: 'User',
  FullName: 'Meena Iyer',
  Mobile: '9000000002',
  Email: 'meena@example.com',
  Profile: { DoB: zero, Pincode: '600017' },
};
const ravi = { Id: 'c1', FullName: 'Ravi Kumar', Email: 'ravi@example.com', DoB: zero, Pincode: 0 };
const entered = { FullName: 'Ravi K', Email: 'typed@example.com', DoB: picked, Pincode: 600020 };

test('of a known customer goes what he lacks and how he is reached, back and forth, but never who he is', () => {
  const answers = { ContactId: 'c1', SelectedContact: ravi, Contact: {}, ReferrerId: 'u7', regNo: 'TN09' };
  const reached = { Email: 'typed@example.com', DoB: picked, Pincode: 600020 };
  expect(leadInput(partner, answers, entered)).toStrictEqual({
    regNo: 'TN09',
    ReferrerId: 'u7',
    ContactId: 'c1',
    Contact: reached,
  });
  expect(customerPart(partner, answers, { Employer: 'Lakshmi Mills' }).Contact).toEqual({
    Employer: 'Lakshmi Mills',
  });
  const same = { Email: 'ravi@example.com', Pincode: '', DoB: undefined };
  expect(customerPart(partner, answers, same).Contact).toBeNull();
  const again = { ...answers, Saved: { Contact: reached } };
  const DoB = '1991-04-02T00:00:00.000Z';
  // What is taken back goes back to what his record says.
  expect(customerPart(partner, again, { ...entered, Email: '', DoB }).Contact).toEqual({
    ...reached,
    Email: 'ravi@example.com',
    DoB,
  });
  expect(customerPart(partner, again, same).Contact).toEqual({
    Email: 'ravi@example.com',
    DoB: '',
    Pincode: 0,
  });
});

test.each([
  [ravi, { FullName: 'Meena Kumar', Mobile: '9840054321', Pan: 'ABCPM1234K' }, ['Mobile', 'Pan']],
  [
    { FullName: 'Ravi', Mobile: '98400', Pan: 'ABCPK1234L', DoB: '1980-01-01T00:00:00Z' },
    { ...entered, Mobile: '9840054321', Pan: 'ABCPM1234K', Pincode: 0, Email: '' },
    [],
  ],
])('of %j, %j is only asked where it is missing', (record, given, sent) => {
  const answers = { ContactId: 'c1', SelectedContact: record };
  expect(Object.keys(customerPart(partner, answers, given).Contact ?? {}).sort()).toEqual(sent);
});

test('a known customer keeps his place while the directory does not answer, unless his pincode was changed', () => {
  const SelectedContact = { ...ravi, Pincode: 600020, District: 'Chennai', State: 'Tamil Nadu' };
  const unanswered = { District: '', State: '' };
  const sent = (Pincode: number) =>
    customerPart(partner, { ContactId: 'c1', SelectedContact }, { Pincode, ...unanswered }).Contact;
  expect([sent(600020), sent(641001), sent(0)]).toEqual([null, { Pincode: 641001, ...unanswered }, null]);
});

test('a band of incomes fills a gap, and corrects only an income that does not lie in it', () => {
  const sent = (stored: number, given: Record<string, unknown>, Saved?: LeadInput) => {
    const SelectedContact = { ...ravi, MonthlyIncome: stored };
    return customerPart(partner, { ContactId: 'c1', SelectedContact, Saved }, given).Contact;
  };
  const band = { MonthlyIncome: 35_000, ModeOfSalaryCredit: 'bankAccount' };
  expect(sent(42_500, band)).toBeNull();
  expect(sent(42_500, { MonthlyIncome: 60_000 })).toEqual({ MonthlyIncome: 60_000 });
  expect(sent(0, band)).toEqual({ MonthlyIncome: 35_000 });
  expect(sent(42_500, { ...band, MonthlyIncome: 75_000 })).toEqual({ MonthlyIncome: 75_000 });
  expect(sent(42_500, band, { Contact: { MonthlyIncome: 75_000 } })).toEqual({ MonthlyIncome: 42_500 });
});

test.each([
  ['Defence', 'Salaried', null],
  // As a health proposal names a pensioner.
  ['Retired', 'Salaried', null],
  ['Student', 'Salaried', { EmploymentType: 'Salaried' }],
  [
    'Salaried',
    'Self Employed Professional',
    { EmploymentType: 'Self Employed Professional', MonthlyIncome: 50_000 },
  ],
])('who is known as "%s" and answers "%s" where a loan asks', (stored, EmploymentType, told) => {
  const SelectedContact = { ...ravi, EmploymentType: stored, MonthlyIncome: 42_500 };
  const given = { EmploymentType, MonthlyIncome: 50_000, ModeOfSalaryCredit: 'bankAccount' };
  expect(customerPart(partner, { ContactId: 'c1', SelectedContact }, given).Contact).toEqual(told);
});

test('a new customer goes whole, the form over the earlier steps', () => {
  const answers = { Contact: { FullName: 'Ravi', Mobile: '9840012345' }, ContactId: undefined };
  expect(leadInput(partner, answers, entered)).toStrictEqual({
    Contact: { ...entered, Mobile: '9840012345' },
  });
});

test('a second pass tells what was changed, each part to its own call', () => {
  const answers = { Contact: { FullName: 'Ravi', Mobile: '9840012345' } };
  const lead = (contact: object, Travel: object, Description = '') => ({
    ...leadInput(partner, answers, { ...entered, District: 'Chennai', ...contact }),
    Insurance: { Type: 'Travel Insurance', Travel },
    Description,
  });
  const trip = { FromCountry: 'India', ToCountry: 'Japn' };
  const first = lead({}, trip);
  const nothing = { lead: {}, contact: {}, product: { Travel: {} } };
  expect(changesIn(lead({ District: '' }, trip), first)).toEqual(nothing);

  const second = lead({ FullName: 'Ravi Kumar', Email: '' }, { ...trip, ToCountry: 'Japan' }, 'By ship');
  expect(changesIn(second, first)).toEqual({
    lead: { Description: 'By ship' },
    contact: { FullName: 'Ravi Kumar', Email: '' },
    product: { Travel: { ToCountry: 'Japan' } },
  });
  expect(changesIn(lead({ Email: '' }, { ...trip, ToCountry: 'Japan' }, 'By ship'), second).contact).toEqual({
    FullName: 'Ravi K',
  });
  expect(changesIn(first).contact).toEqual(first.Contact);
  expect(changesIn({ Contact: { ...entered, Email: '' } }).contact).not.toHaveProperty('Email');
});

test.each([
  ['typed@example.com', 'typed@example.com'],
  [undefined, 'meena@example.com'],
] as const)(
  "a customer's own lead has the typed e-mail %j, else the account's, but not its zero birthday",
  (typed, Email) => {
    const given = { ...entered, Email: typed, DoB: undefined };
    expect(customerPart(customer, {}, given, ['Email', 'DoB'])).toEqual({
      Contact: { ...given, Email, Mobile: '9000000002' },
    });
  },
);

test("a form begins with a customer's own account, and with nothing of a partner's", () => {
  expect(startingContact(customer, {})).toMatchObject({
    FullName: 'Meena Iyer',
    Pincode: '600017',
    DoB: undefined,
  });
  expect(startingContact(partner, { Contact: ravi })).toMatchObject({
    FullName: 'Ravi Kumar',
    Mobile: '',
    Pincode: '',
    DoB: undefined,
  });
});
