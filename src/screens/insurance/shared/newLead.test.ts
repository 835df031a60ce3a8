import type { Me } from '@/utils/me';

import { birthdayOf, newLead } from './newLead';

const partner = { Id: 'p1', Role: 'POS' } as Me;
const DoB = birthdayOf(new Date(1990, 4, 17, 1, 30));
const entry = {
  type: 'Life Insurance',
  contact: { FullName: 'Uma Rao', Email: 'typed@mail.in', DoB },
  insurance: {},
};

test('a known customer gets his blanks filled, a zero birthday among them, and what was corrected', () => {
  const SelectedContact = { Id: 'c1', FullName: 'Uma', Email: 'old@mail.in', DoB: '0001-01-01T00:00:00Z' };
  const lead = newLead(partner, { ContactId: 'c1', SelectedContact }, entry);
  expect(lead).toMatchObject({ ContactId: 'c1', ReferrerId: 'p1' });
  expect(lead.Contact).toEqual({ DoB: '1990-05-17T00:00:00.000Z', Email: 'typed@mail.in' });
  expect(newLead(partner, { ReferrerId: 'p2' }, entry).ReferrerId).toBe('p2');
});

test("a customer's lead has the account's number, the e-mail as typed, and no referrer", () => {
  const Profile = { DoB: '0001-01-01T00:00:00Z' };
  const customer = { Id: 'u1', Role: 'User', Mobile: '9876501234', Email: 'own@mail.in', Profile } as Me;
  const lead = newLead(customer, {}, { ...entry, fromAccount: ['Email', 'DoB'] });
  expect(lead.Contact).toEqual({ FullName: 'Uma Rao', Mobile: '9876501234', Email: 'typed@mail.in', DoB });
  expect(lead).not.toHaveProperty('ReferrerId');
});
