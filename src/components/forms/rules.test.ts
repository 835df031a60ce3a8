import type { Rules } from './formState/types';
import { validateRule } from './formState/validate';
import * as sets from './rules';

const t = (key: string) => key;

/** The first message, as a form would show it. */
const messageOf = (rules: Rules, value: unknown) =>
  (Object.keys(rules) as (keyof Rules)[])
    .map((rule) => validateRule(rules, rule, value))
    .find((message) => message) ?? null;

const name50 = `Ab ${'c'.repeat(47)}`;

test.each<[string, Rules, unknown, string | null]>([
  ['Mobile', sets.Mobile(t), '98765', 'Enter_10-digit_mobile_number'],
  ['Mobile', sets.Mobile(t), '98765432101', 'Invalid_Mobile_Number'],
  ['Mobile', sets.Mobile(t), '9876543210', null],
  ['FullName', sets.FullName(t), 'Ravi', 'ERR_ALPHABETS_ONLY'],
  ['FullName', sets.FullName(t), 'Ravi K. Kumar', null],
  ['FullName', sets.FullName(t), name50, null],
  ['FullName', sets.FullName(t), `${name50}d`, 'ERR_MAX_50_CHAR'],
  ['FullName, optional', sets.FullName(t, true), '', null],
  ['OnlyText, emptied again', sets.OnlyText(t), '', null],
  ['Address', sets.Address(t), '12 (A) * Main+St'.padEnd(300, 'x'), null],
  ['Address', sets.Address(t), 'x'.repeat(301), 'ERR_MAX_300_CHAR'],
  ['Address', sets.Address(t), 'Plot #12, Main Street', 'ERR_INVALID_ADDRESS'],
  ['BankAccNo', sets.BankAccNo(t), '123456789AB', null],
  ['Ifsc', sets.Ifsc(t), 'HDFC1001234', 'INVALID_IFSC_CODE'],
  ['Pan', sets.Pan(t), 'abcde1234f', null],
  ['Pan, optional', sets.Pan(t, true), 'abcde1234', 'INVALID_PAN_NUMBER'],
  ['Aadhaar', sets.Aadhaar(t), '123456789012', 'INVALID_AADHAAR_NUMBER'],
  ['Password', sets.Password(t), 'abc', 'ERR_MIN_PWD'],
  ['Password', sets.Password(t), 'abcdefgh', 'ERR_INVALID_PWD'],
  ['Password', sets.Password(t), 'abcdef1!', null],
  ['DoB', sets.DoB(t), new Date(Date.UTC(1939, 11, 31)), 'Invalid date of birth'],
  ['DoB', sets.DoB(t), new Date(Date.UTC(1940, 0, 1)), null],
  ['DoB', sets.DoB(t), '0001-01-01T00:00:00.000Z', 'Invalid date of birth'],
  ['SipDate', sets.SipDate(t), '05', 'Enter a valid SIP Date (1-28)'],
  ['SipDate', sets.SipDate(t), 29, 'Enter a valid SIP Date (1-28)'],
  ['SipDate', sets.SipDate(t), 28, null],
  ['Email, optional', sets.EmailCheck(t, true), '', null],
  ['Email', sets.EmailCheck(t), 'ravi@mail', 'ERR_INVALID_EMAIL'],
  ['Email', sets.EmailCheck(t), 'ravi.k+new@mail.co.in', null],
  ['Pincode', sets.Pincode(t), '60000', 'ERR_INVALID_PINCODE'],
  ['Pincode', sets.Pincode(t), 600001, null],
  ['Weight', sets.Weight(t), '201', 'Invalid Value'],
  ['MfAmount, lump sum', sets.MfAmount(t, 'Lumpsum'), '500', 'Minimum amount should be 1000'],
  ['CustomMinAmount', sets.CustomMinAmount(t, 1000), '5 lakh', 'Please enter the valid amount required.'],
  ['MfAmount', sets.MfAmount(t), '0500', 'Amount cannot start with zero'],
  ['Vehicle, new', sets.VehicleRegNumber(true, t), 'TN09', null],
  ['Vehicle, old', sets.VehicleRegNumber(false, t), 'TN09', 'Enter Valid Registration Number'],
  ['Questions', sets.QuestionsCheck(t, 2), ['a', 'b', 'c'], 'QUESTIONS_HIGH'],
])('%s', (_name, rules, value, message) => {
  expect(messageOf(rules, value)).toBe(message);
});

test('a long run of blanks in a name is read at once', () => {
  const { pattern } = sets.FullName(t);
  const start = performance.now();
  expect(pattern?.value.test(`Ravi K${' \t'.repeat(20_000)}!`)).toBe(false);
  expect(performance.now() - start).toBeLessThan(500);
});

test('an amount is refused in the user’s words', () => {
  expect(sets.ValidateMfAmount('')).toBe('Amount is required');
  expect(sets.ValidateMfAmount(999, 'Lumpsum')).toBe('Minimum amount should be 1000');
  expect(sets.ValidateMfAmount('100')).toBeNull();
  expect(sets.isValidRegNo('TN09AB123')).toBe(false);
  expect(sets.isValidRegNo('tn09ab1234')).toBe(true);
});
