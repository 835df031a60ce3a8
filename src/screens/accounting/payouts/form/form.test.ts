import { Shelf } from '@/entries/unsent';

import { gstTypeOf, objectionTo, payoutInput, startOf, type Entered, type Values } from './input';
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
const filled = (): Values => ({
  ...start.values,
  Company: company,
  BankAccount: { Id: 'b' },
  Vendor: { Id: 'v' },
  User: { Id: 'u' },
  PayoutType: { Id: 't' },
});
const entered = (changes: Partial<Entered>) => ({
  ...start.entered,
  lines: [line('1', '100', 18)],
  ...changes,
});

const company = { Id: 'c' };
test.each([
  ['Tamil Nadu', 'Karnataka', 'igst'],
  ['karnataka', 'Karnataka', 'cgst_sgst'],
  ['Tamilnadu', 'Tamil Nadu', undefined],
  [undefined, 'Karnataka', 'cgst_sgst'],
  ['Tamil Nadu', null, 'cgst_sgst'],
  // Not known yet, which is not the same as none.
  ['Tamil Nadu', undefined, undefined],
  [undefined, undefined, 'cgst_sgst'],
])('a payee in %s and a company in %s: %s', (State, companyState, type) => {
  expect(gstTypeOf(company, { Id: 'v', State }, companyState)).toBe(type);
});

const igst = { CompanyId: 'c', IgstAmount: 18, TotalGstAmount: 18 };
test.each([
  ['while its state is not known', undefined, 'Tamil Nadu', { CompanyVendorId: 'v' }, 'igst'],
  ['whose state is written otherwise', 'Tamil Nadu', 'Tamilnadu', { CompanyVendorId: 'v' }, 'igst'],
  ['without a state', null, 'Tamil Nadu', { CompanyVendorId: 'v' }, 'igst'],
  ['in the same state', 'Tamil Nadu', 'Tamil Nadu', { CompanyVendorId: 'v' }, 'cgst_sgst'],
  ['that pays somebody else now', undefined, 'Tamil Nadu', { CompanyVendorId: 'another' }, undefined],
  ['that pays a user', 'Tamil Nadu', undefined, { UserId: 'v' }, 'igst'],
])('a stored IGST of a company %s', (_case, companyState, State, payee, type) => {
  expect(gstTypeOf(company, { Id: 'v', State }, companyState, { ...igst, ...payee })).toBe(type);
});

test.each([
  [false, { IgstAmount: 18, CgstAmount: 0, CompanyVendorId: 'v', UserId: undefined }],
  [true, { CompanyVendorId: undefined, UserId: 'u' }],
])('only the payee is sent who is paid, directly or not: %s', (isDirect, expected) => {
  expect(payoutInput(filled(), entered({ isDirect }), 'igst')).toMatchObject(expected);
});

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
  [[line('1', '1,000', 18)], 'Please select the GST type'],
])('lines that stop a save while the kind of tax is not known (%#)', (lines, objection) => {
  expect(objectionTo(filled(), entered({ lines }), undefined)).toBe(objection);
});

test('a new payout begins like the one before, so that it comes back when the phone has ended the app', () => {
  const [before, now] = [startOf().entered, startOf().entered];
  const form = { before, now: { ...before, tds: '10' } };
  expect(new Shelf({ form }).find('form', now)?.now).toMatchObject({ tds: '10' });
});
