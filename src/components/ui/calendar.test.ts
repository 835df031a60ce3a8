import { getMomentDate, toDate } from '@/utils/dates';

import { atThisTime, weeksOf } from './calendar';

test('a day keeps the present time, so that it is the same day in UTC', () => {
  const now = new Date(2024, 4, 9, 14, 45, 30, 250);
  expect(atThisTime(new Date(1991, 11, 31), now)).toEqual(new Date(1991, 11, 31, 14, 45, 30, 250));
});

test('a month stands in whole weeks', () => {
  const weeks = weeksOf(new Date(2024, 1, 15));
  expect(weeks.map((week) => week.length)).toEqual([7, 7, 7, 7, 7]);
  expect(weeks.flat().filter(Boolean)).toHaveLength(29);
  // 1 February 2024 was a Thursday.
  expect(weeks[0]?.findIndex(Boolean)).toBe(4);
});

test.each<[unknown, string | null]>([
  ['2024-05-01T06:00:00Z', '01/05/2024'],
  [new Date(2024, 4, 1), '01/05/2024'],
  ['0001-01-01T00:00:00Z', null],
  [undefined, null],
  [42, null],
  ['soon', 'Invalid Date'],
])('%s is written %s', (value, text) => {
  expect(getMomentDate(value)).toBe(text);
  expect(toDate(value) instanceof Date).toBe(text === '01/05/2024');
});
