import { customerPart, leadInput, startingContact } from './leadInput';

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

test('a known customer only has blanks filled, the zero birthday among them, and his record is not sent', () => {
  const answers = { ContactId: 'c1', SelectedContact: ravi, Contact: {}, ReferrerId: 'u7', regNo: 'TN09' };
  expect(leadInput(partner, answers, entered)).toStrictEqual({
    regNo: 'TN09',
    ReferrerId: 'u7',
    ContactId: 'c1',
    Contact: { DoB: picked, Pincode: 600020 },
  });
});

test('a new customer goes whole, the form over the earlier steps', () => {
  const answers = { Contact: { FullName: 'Ravi', Mobile: '9840012345' }, ContactId: undefined };
  expect(leadInput(partner, answers, entered)).toStrictEqual({
    Contact: { ...entered, Mobile: '9840012345' },
  });
});

test.each([
  [[], 'typed@example.com'],
  [['Email', 'DoB'], 'meena@example.com'],
] as const)("a customer's own lead takes %j from the account, but never its zero birthday", (own, Email) => {
  expect(customerPart(customer, {}, entered, own)).toStrictEqual({
    Contact: { ...entered, Email, Mobile: '9000000002' },
  });
});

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
