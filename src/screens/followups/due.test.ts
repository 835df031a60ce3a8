import { dueOf } from './due';

const now = new Date(2026, 2, 10, 14, 0);
const at = (day: number, hour: number) => new Date(2026, 2, day, hour).toISOString();

test.each([
  ['Open', at(9, 18), at(9, 19), 'Overdue'],
  ['Open', at(10, 13), at(10, 15), 'Now'],
  ['Open', at(10, 23), at(10, 23), 'Today'],
  ['Open', at(11, 1), at(11, 2), 'Tomorrow'],
  ['Open', at(12, 0), at(12, 1), undefined],
  ['Completed', at(9, 18), at(9, 19), undefined],
  ['Open', null, null, undefined],
])('%s from %s to %s: %s', (Status, StartDate, EndDate, due) => {
  expect(dueOf({ Status, StartDate, EndDate }, now)).toBe(due);
});
