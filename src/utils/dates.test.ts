import { adultSince, dayFromServer, toDate, writeDay } from './dates';

it('counts eighteen whole years', () => {
  expect(adultSince(new Date(2026, 11, 26))).toEqual(new Date(2008, 11, 26));
});

it.each([
  ['2025-06-01T00:00:00Z', new Date(2025, 5, 1)],
  // Two in the morning in India.
  ['2025-05-31T20:30:00Z', new Date(2025, 5, 1)],
  ['2025-05-31T18:29:59Z', new Date(2025, 4, 31)],
  ['2025-06-01', new Date(2025, 5, 1)],
  ['0001-01-01T00:00:00Z', null],
  ['soon', null],
])('the day of %s is India’s', (text, day) => expect(dayFromServer(text)).toEqual(day));

it.each([
  ['2025-03-05T10:00:00Z', '05 Mar 2025'],
  ['1900-01-01', '01 Jan 1900'],
  ['0001-01-01T05:30:00Z', '—'],
  ['soon', '—'],
])('writes %s as %s', (value, text) => expect(writeDay(value)).toBe(text));

it.each(['0001-01-01T00:00:00Z', '0001-01-01', '0001-01-01 00:00:00'])('%s is no date', (text) =>
  expect(toDate(text)).toBeUndefined(),
);

it.each(['28-12-2026', '12-28-2026', '28 Dec 2026', '12/28/2026'])('%s is no date to any engine', (text) =>
  expect(toDate(text)).toBeUndefined(),
);
