import { Shelf } from '@/entries/unsent';

import { isBetweenStates, objectionTo, payoutInput, startOf, type Entered, type Values } from './input';
import { gstSummary, newLine, totalsOf } from './totals';

const line = (quantity: string, rate: string, gstRate = 0) => ({ ...newLine(), quantity, rate, gstRate });

test.each([
  [[line('2', '150.5', 18)], '10', { CgstAmount: 27.09, TdsAmount: 30.1, NetAmount: 325.08 }, '18% — ₹54.18'],
  [[line('1', '10.03', 18)], '2', { CgstAmount: 0.9, SgstAmount: 0.9, NetAmount: 11.63 }, '18% — ₹1.81'],
  [
    [line('1', '100', 18), line('2', '25', 5)],
    '2',
    { GstPercent: 0, NetAmount: 167.5 },
    'Mixed rates — ₹20.50',
  ],
  [[newLine(), line('1', '100', 18)], '', { NetAmount: 118 }, 'Mixed rates — ₹18.00'],
  [[line('1', '1004.50')], '1', { TdsAmount: 10.04 }, '0%'],
  [[line('12', '1,00,000'), line('some', '5')], '2.', { Amount: 1_200_000, TdsAmount: 24_000 }, '0%'],
])('each total is rounded by itself (%#)', (lines, tds, expected, summary) => {
  const totals = totalsOf(lines, tds, false);
  expect(totals).toMatchObject(expected);
  expect(gstSummary(totals)).toBe(summary);
});

const start = startOf(undefined, new Date(2026, 3, 1, 1));
const filled = (State?: string): Values => ({
  ...start.values,
  Company: { Id: 'c' },
  BankAccount: { Id: 'b' },
  Vendor: { Id: 'v', State },
  User: { Id: 'u' },
  PayoutType: { Id: 't' },
});
const entered = (changes: Partial<Entered>) => ({
  ...start.entered,
  lines: [line('1', '100', 18)],
  ...changes,
});

test.each([
  ['Tamil Nadu', false, { IgstAmount: 18, CgstAmount: 0, CompanyVendorId: 'v', UserId: undefined }],
  ['karnataka', false, { IgstAmount: 0, CgstAmount: 9 }],
  [undefined, false, { IgstAmount: 0, CgstAmount: 9 }],
  ['Tamil Nadu', true, { IgstAmount: 0, CgstAmount: 9, CompanyVendorId: undefined, UserId: 'u' }],
])('a vendor of %s, paid directly: %s', (state, isDirect, expected) => {
  const values = filled(state);
  expect(payoutInput(values, entered({ isDirect }), isBetweenStates(values, 'Karnataka'))).toMatchObject(
    expected,
  );
});

test.each([
  ['v', undefined, true],
  ['another', undefined, false],
  ['v', 'Tamil Nadu', false],
])(
  'a stored IGST stays with its vendor %s, unless the company is known to lie in %s',
  (vendor, state, stays) => {
    const stored = { CompanyId: 'c', CompanyVendorId: vendor, IgstAmount: 18 };
    expect(isBetweenStates(filled('Tamil Nadu'), state, stored)).toBe(stays);
  },
);

const nobody = '00000000-0000-0000-0000-000000000000';
test.each([
  [{ UserId: 'u', CompanyVendorId: nobody }, true],
  [{ UserId: nobody, CompanyVendorId: 'v' }, false],
  [{ UserId: nobody, CompanyVendorId: null }, false],
])('a stored payout to %j is a direct one: %s', (payee, isDirect) => {
  expect(startOf(payee).entered.isDirect).toBe(isDirect);
});

test('a correction keeps a vendor whom the server does not show', () => {
  const { values, entered: stored } = startOf({ CompanyVendorId: 'v', CompanyVendor: null, UserId: nobody });
  expect(payoutInput(values, stored)).toMatchObject({ CompanyVendorId: 'v', UserId: undefined });
});

test('only a payout that never had a category is called a vendor payment', () => {
  const categories = [null, ''].map((Category) => startOf({ Category }).values.Category);
  expect(categories).toEqual(['Vendor Payment', '']);
});

test('the day that the form shows is sent, and only the lines that count', () => {
  expect(payoutInput(filled(), entered({ lines: [newLine(), line('2', '50')] }))).toMatchObject({
    PayoutDate: '2026-04-01',
    DueDate: '2026-05-01',
    FiscalYear: 2026,
    Items: [{ SlNo: 1, Quantity: 2, Rate: 50 }],
  });
});

test.each([
  [[newLine()], 'Please enter a valid amount'],
  [[line('1', '1,000'), line('1', '-200')], 'Please enter a valid amount'],
  [[line('1', '1,000'), newLine()], undefined],
])('lines that stop a save (%#)', (lines, objection) => {
  expect(objectionTo(filled(), entered({ lines }))).toBe(objection);
});

test('a new payout begins like the one before, so that it comes back when the phone has ended the app', () => {
  const [before, now] = [startOf().entered, startOf().entered];
  const form = { before, now: { ...before, tds: '10' } };
  expect(new Shelf({ form }).find('form', now)?.now).toMatchObject({ tds: '10' });
});
