import {
  capitalizeWords,
  convertToSqlDate,
  equals,
  GetErrText,
  GetErrValue,
  getLastNameFromFullName,
  getSplitField,
  getValForKey,
  getValForKeyStr,
  isIdNull,
  isValidDate,
  recSetInObj,
  RemoveMobPrefix,
  trimChar,
  uuidv4,
} from './string';

const texts: Record<string, string> = {
  ERR_INVALID_OTP: 'Invalid OTP. Please try again',
  'The mandate is too small': 'மேண்டேட் போதாது',
};
const t = (key: string) => texts[key] ?? key;

test.each([
  ['ERR_INVALID_OTP', undefined, 'ERR_INVALID_OTP'],
  ['ERR_INVALID_OTP', t, 'Invalid OTP. Please try again'],
  ['ERR_INVALID_OTP:SOME_DETAIL', t, 'Invalid OTP. Please try again'],
  ['ERR_NO_RECORDS', t, 'This record could not be found.'],
  ['ERR_NO_RECORDS', undefined, 'ERR_NO_RECORDS'],
  ['ERR_PLOT_TAKEN', t, 'Plot taken'],
  ['timeout of 60000ms exceeded', t, 'No connection. Please check your internet and try again.'],
  ['CODE:INVALID_PAN_NUMBER', t, 'Invalid Pan Number '],
  ['CODE:ERR_BAD_PAN', undefined, 'Bad Pan '],
  ['CODE: plain detail', t, ' plain detail'],
  ['CODE: The mandate is too small', t, 'மேண்டேட் போதாது'],
  ['CODE: The mandate is too small (₹25,000)', t, 'மேண்டேட் போதாது (₹25,000)'],
  ['CODE: Nobody wrote this (yet)', t, ' Nobody wrote this (yet)'],
  ['one:TWO_WORDS:three', t, 'one:TWO_WORDS:three'],
  [
    "Call to function 'FileSystem.downloadFileAsync' has been rejected.\n→ Caused by: Unable to download a file: response has status: 500",
    t,
    'Something went wrong. Please try again.',
  ],
  [new Error('CODE:NO_MONEY'), t, 'No Money '],
  [undefined, t, ''],
])('GetErrValue(%j)', (error, translate, expected) => expect(GetErrValue(error, translate)).toBe(expected));

test.each([
  [GetErrText('ERR_INVALID_PWD: too short'), 'ERR_INVALID_PWD'],
  [isIdNull('00000000-0000-0000-0000-000000000000'), true],
  [isIdNull('00000000-0000-0000-0000-000000000001'), false],
  [isValidDate(new Date('0001-01-01T00:00:00Z')), false],
  [isValidDate('2024-01-01'), false],
  [isValidDate(new Date(0)), true],
  [capitalizeWords('asha  DEVI'), 'Asha  Devi'],
  [trimChar('twelve chars'), 'twelve cha...'],
  [trimChar('short'), 'short'],
  [getLastNameFromFullName(' Asha '), ''],
  [getLastNameFromFullName('Asha Devi Rao '), 'Rao'],
  [getSplitField('a.b.c', '.', -1), 'c'],
  [getSplitField('a.b.c', '.', 5), ''],
  [getValForKey({ a: { b: 0 } }, 'a.b'), 0],
  [getValForKey({ a: { b: '' } }, 'a.b'), null],
  [getValForKey({ a: null }, 'a.b'), null],
  [getValForKeyStr({ a: 1 }, 'b.c'), ''],
  [RemoveMobPrefix('+919876543210'), '9876543210'],
  [RemoveMobPrefix({ target: { value: '09876543210' } }), '9876543210'],
  [RemoveMobPrefix('+9109840012345'), '09840012345'],
  [RemoveMobPrefix('919840012345'), '919840012345'],
  [RemoveMobPrefix({}), ''],
  [convertToSqlDate(new Date('2024-05-06T07:08:09.123Z')), '2024-05-06 07:08:09'],
  [equals({ a: [1, { b: 2 }] }, { a: [1, { b: 2 }] }), true],
  [equals({ a: 1 }, { a: 1, b: undefined }), false],
  [equals(new Date(1), new Date(2)), false],
])('helper %#', (actual, expected) => expect(actual).toBe(expected));

test('uuidv4 gives identifiers of version 4, each another', () => {
  const ids = Array.from({ length: 50 }, uuidv4);
  expect(new Set(ids).size).toBe(50);
  for (const id of ids)
    expect(id).toMatch(/^[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}$/);
});

test('recSetInObj merges deep and leaves the prototype alone', () => {
  const target = { kept: 1, deep: { old: 1 } };
  recSetInObj(target, JSON.parse('{"deep":{"new":2},"__proto__":{"admin":true}}') as Record<string, unknown>);
  expect(target).toEqual({ kept: 1, deep: { old: 1, new: 2 } });
  expect('admin' in target).toBe(false);
});
