import type { Me } from '@/utils/me';

import { applicationInput, needsReport, reportInput } from './application';
import { copyOf, isSameAddress, sectionOf, startingTexts } from './details/sections';
import { amountInWords, rupeesIn, rangeOf } from './steps/amounts';

const Profile = { DoB: '0001-01-01T00:00:00Z', Pincode: '600017', State: 'Tamil Nadu' };
const customer: Me = {
  Id: '1',
  Role: 'User',
  UserName: 'uma',
  FullName: 'Uma Rao',
  Email: 'uma@mail.in',
  Mobile: '9876543210',
  Profile,
};
const personal = { producttype: 'Loan', type: 'Personal' } as const;
const work = { EmploymentType: 'Salaried', MonthlyIncome: 35_000, ModeOfSalaryCredit: 'bankAccount' };
const answers = (Contact = {}, Loan = {}) => ({
  Contact: { ...work, ...Contact },
  Finance: { Loan: { RequestedAmt: 100_001, ExistingEMI: '4,500', ...Loan } },
});
const entered = {
  FullName: 'Uma K Rao',
  Email: 'other@mail.in',
  DoB: new Date(1990, 4, 7),
  Address: '1 Lake Road',
};
const region = { Pincode: 560_001, District: 'Bangalore', State: 'Karnataka' };

test("a customer's loan has the e-mail as typed, the picked birthday and the pincode's place", () => {
  const lead = applicationInput(customer, personal, answers(), entered, region);
  expect(lead).toMatchObject({
    Status: 'Open',
    Contact: { ...region, Email: 'other@mail.in', Mobile: '9876543210', DoB: '1990-05-07T00:00:00.000Z' },
    Finance: { Loan: { SubType: 'Personal', ExistingEMI: 4500, ModeOfSalaryCredit: 'bankAccount' } },
  });
  expect(lead.Contact).not.toHaveProperty('Address');
  expect(reportInput(customer, entered, region).CreditReport).toMatchObject({
    SurName: 'Rao',
    DateOfBirth: '07-May-1990',
    Pincode: '560001',
    City: 'Bangalore',
    State: '29',
  });
});

test("a known customer's new pincode takes the old place away while the directory does not answer", () => {
  const partner: Me = { ...customer, Role: 'POS' };
  const known = { ...answers(), ContactId: 'c1', SelectedContact: { Id: 'c1', ...region } };
  const sent = (Pincode: number) =>
    applicationInput(partner, personal, known, entered, { Pincode, District: '', State: '' }).Contact;
  expect(sent(600_017)).toMatchObject({ Pincode: 600_017, District: '', State: '' });
  expect(sent(region.Pincode)).not.toHaveProperty('District');
});

test('a cash salary declines a loan, but not a card', () => {
  const cash = answers({ ModeOfSalaryCredit: 'cashSalary' }, { ExistingEMI: '' });
  expect(applicationInput(customer, personal, cash, entered, region)).toMatchObject({
    Status: 'Declined',
    Finance: { Loan: { ExistingEMI: null } },
  });
  expect(applicationInput(customer, { producttype: 'CreditCard' }, cash, entered, region)).toMatchObject({
    Status: 'Open',
    ProductType: 'Credit Card',
  });
});

test.each([
  [true, {}, {}],
  [false, {}, { RequestedAmt: 100_000 }],
  [false, { MonthlyIncome: 20_000 }, {}],
  [false, { ModeOfSalaryCredit: 'cashSalary' }, {}],
  [false, { EmploymentType: 'Self Employed Professional' }, {}],
])('the bureau is asked: %s for %j %j', (asked, contact, loan) => {
  expect(needsReport(customer, personal, answers(contact, loan))).toBe(asked);
  expect(needsReport({ ...customer, Role: 'POS' }, personal, answers(contact, loan))).toBe(false);
  expect(needsReport(customer, { ...personal, type: 'Home' }, answers(contact, loan))).toBe(false);
});

test.each([
  [0, 'Home', 'Zero'],
  [250_000, 'Home', 'Two Lakh Fifty Thousand '],
  [1_234_567, 'Home', 'Twelve Lakh Thirty Four Thousand Five Hundred Sixty Seven'],
  [4_500_000, 'Business', 'Forty-five lakh'],
])('%d of a %s loan in words', (amount, kind, words) => {
  expect(amountInWords(amount, rangeOf(kind))).toBe(`${words} rupees only`);
});

test('an amount is taken in whole rupees', () => {
  expect(['1,50,000.75', '-5', ''].map(rupeesIn)).toEqual([150_000, 0, 0]);
});

test('addresses are compared and copied by their fields, and a stored 0 is asked for again', () => {
  const home = {
    __typename: 'CustAddress',
    Address: '1 Lake Road',
    Landmark: null,
    Pincode: 600_017,
    YearsStayAddr: 0,
    YearsStayCity: 5,
  };
  const copy = sectionOf(copyOf(home));
  expect(copy).not.toHaveProperty('__typename');
  expect(isSameAddress(home, copy)).toBe(true);
  expect(isSameAddress(home, { ...copy, Pincode: 600_018 })).toBe(false);
  expect(isSameAddress({}, {})).toBe(false);
  expect(startingTexts(['YearsStayAddr', 'YearsStayCity'], home)).toEqual({
    YearsStayAddr: '',
    YearsStayCity: '5',
  });
});
