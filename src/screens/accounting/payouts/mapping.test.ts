import { mappedNotice, objectionTo, proposalFor } from './mapping';

const tds = { Name: 'TDS Payment' };
const payout = { NetAmount: 1000, PaidAmount: 600, TdsAmount: 20, TdsPaidAmount: 5 };

test.each([
  [{ Amount: 250 }, '250.00'],
  [{ Amount: 1000 }, '400.00'],
  [{ Amount: 1000, MappedAmount: 1000 }, '0.00'],
  [{ Amount: 1000, LedgerEntryType: tds }, '15.00'],
])('%j proposes %s', (debit, amount) => {
  expect(proposalFor(debit, payout)).toBe(amount);
});

test.each([
  ['600.20', undefined],
  ['600.21', 'Amount cannot exceed available amount (600.20)'],
  ['1,500', 'Amount cannot exceed available amount (600.20)'],
  ['0.00', 'Please enter a valid amount'],
])('%s is held against the debit in whole paise', (typed, objection) => {
  expect(objectionTo(typed, { Amount: 1000.3, MappedAmount: 400.1 })).toBe(objection);
});

test('the notice names TDS only where there is some, and no figures that were not read', () => {
  expect(mappedNotice({ PaymentStatus: 'Paid', TdsPaymentStatus: 'N/A' })).not.toContain('TDS');
  expect(mappedNotice({ TdsPaymentStatus: 'Partial', TdsPaidAmount: 5 })).toContain('Paid: 5.00');
  expect(mappedNotice(undefined)).toBe('Payment mapped successfully!');
});
