import { addMonths, dayOf, endOf, fiscalYearOf, momentOf, withZone } from './clock';

test.each([
  ['2025-03-31T18:30:00.000Z', '2025-04-01'],
  ['2025-03-31T18:29:59Z', '2025-03-31'],
  ['2025-03-31T23:59:00', '2025-03-31'],
  ['2025-04-01 00:00:00', '2025-04-01'],
  ['2025-02-30', undefined],
  ['soon', undefined],
])('%s falls on %s', (moment, day) => expect(dayOf(moment)).toBe(day));

test('a day runs from midnight to midnight in India', () => {
  expect(withZone(momentOf('2025-04-01'))).toBe('2025-04-01T00:00:00+05:30');
  expect(endOf('2025-04-01')).toBe('2025-04-01T18:29:59.999Z');
  expect(['2025-03-31', '2025-04-01'].map(fiscalYearOf)).toEqual([2024, 2025]);
});

test('a short month ends on its last day', () => {
  expect([1, 2, -2].map((months) => addMonths('2024-01-31', months))).toEqual([
    '2024-02-29',
    '2024-03-31',
    '2023-11-30',
  ]);
});
