import { conditionsOf } from './submissions';

const now = new Date('2026-03-31T20:00:00Z');

test.each<[Parameters<typeof conditionsOf>[0], Record<string, unknown>, string]>([
  [undefined, {}, 'Name,=,x'],
  ['today', {}, 'SubmittedAt,>=,2026-03-31 00:00 and Name,=,x'],
  ['pending', { SubmittedAt: {} }, 'Status,=,New and Name,=,x'],
  ['pending', { Status: 'Viewed', SubmittedAt: {} }, 'Name,=,x'],
])('the card %s gives way to the choices %j', (type, bar, expected) => {
  expect(conditionsOf(type, bar, ['Name,=,x'], now).join(' ')).toBe(expected);
});
