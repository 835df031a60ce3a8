import { toView } from '@/components/leadWizard/toView';
import { isPlace, type ChatMessage } from '@/session/chat/message';

import { clock, kindOf, storedName } from './attachment';
import { receive, renew } from './conversation';
import { insertMention, mentionsIn, suggestionsFor } from './mentions';
import { buildRows, dayLabel } from './rows';

const people = ['asha', 'bala', 'Nandini'];

test.each([
  ['Hello', undefined],
  ['Hello @', people],
  ['Hello @NA', ['Nandini']],
  ['@zz', []],
  ['done @bala ', undefined],
  ['line\n@bala', undefined],
])('%j offers %j', (text, names) => {
  expect(suggestionsFor(text, people, 'asha')).toEqual(names);
});

test('a chosen name takes the place of the word, and is found as a mention', () => {
  expect(suggestionsFor('@zz', [], 'asha')).toEqual(['asha']);
  expect(insertMention('Please ask @na', 'Nandini')).toBe('Please ask @Nandini ');
  expect(insertMention('@na', 'Nandini')).toBe(' @Nandini ');
  expect(mentionsIn('@asha and @bala, please')).toEqual(['asha', 'bala,']);
});

test.each([
  ['A & B.m4a', /^[\da-f-]{36}_A {2}B\.mp3$/, 'audio'],
  ['film.MP4', /_film\.mp3$/, 'audio'],
  ['list.xlsx', /_list\.xlsx$/, 'excel'],
  ['letter.docx', /_letter\.docx$/, 'word'],
  ['scan.pdf', /_scan\.pdf$/, 'pdf'],
  ['SCAN.PDF', /_SCAN\.PDF$/, 'pdf'],
  ['my.document.png', /_my\.document\.png$/, 'image'],
  ['me.png', /_me\.png$/, 'image'],
])('%s is stored and shown by its name', (name, stored, kind) => {
  expect(storedName(name)).toMatch(stored);
  expect(kindOf(storedName(name))).toBe(kind);
});

test('times and places', () => {
  expect([0, -1, 7.9, 750].map(clock)).toEqual(['0:00', '0:00', '0:07', '12:30']);
  expect(isPlace({ type: 'lead', typeId: 'a-1_B' })).toBe(true);
  expect(isPlace({ type: 'lead', typeId: '../x' })).toBe(false);
  expect(isPlace({ type: 'user', typeId: 'a' })).toBe(false);
  const now = new Date(2026, 0, 2, 0, 30);
  expect(dayLabel(new Date(2026, 0, 2), now)).toBe('Today');
  expect(dayLabel(new Date(2026, 0, 1, 23, 59), now)).toBe('Yesterday');
  expect(dayLabel(new Date(2025, 11, 31), now)).toBe('31 December 2025');
});

test('messages are grouped by day and person, and one that has arrived is shown once, in its place', () => {
  const message = (_id: string, username: string, time: number): ChatMessage => ({
    _id,
    username,
    type: 'lead',
    typeId: 'l',
    message: _id,
    createdAt: new Date(2026, 0, 2, 10, time).toISOString(),
  });
  const { _id, ...mine } = message('4', 'asha', 20);
  const waiting = { message: mine, state: 'sending', tries: 1 } as const;
  const held = [message('3', 'bala', 12), message('2', 'bala', 11), message('1', 'asha', 2)];
  const now = new Date(2026, 0, 2, 11);
  const before = buildRows([{ ...held[0]!, _id: '0', message: '' }, ...held], [waiting], 'asha', now);
  expect(
    before.map((row) => (row.kind === 'day' ? row.label : [row.message.message, row.isFirst, row.isLast])),
  ).toEqual(['Today', ['1', true, true], ['2', true, false], ['3', false, true], ['4', true, true]]);
  const after = buildRows([message(_id, 'asha', 20), ...held], [waiting], 'asha', now);
  expect(after.map(({ key }) => key)).toEqual(before.map(({ key }) => key));
});

test.each([
  ['POS', 'Loan', 'Personal', 'LeadView'],
  ['User', 'Loan', 'Personal', 'LoanOffers'],
  ['User', 'Loan', 'lead', 'ApplicationsLoanDetails'],
  ['User', 'CreditCard', undefined, 'ApplicationsCCDetails'],
  ['User', 'Credit Card', undefined, 'MyApplications'],
  ['User', undefined, undefined, 'MyApplications'],
])('a %s goes from %s %s to %s', (role, product, subType, route) => {
  const navigate = jest.fn();
  toView(product, subType, role, 'l', { navigate }, 5);
  expect(navigate.mock.lastCall?.[0]).toBe(route);
});

test('after a break the newest page shows what came and what was deleted, and leaves the older ones', () => {
  const message = (minute: number): ChatMessage => ({
    _id: String(minute),
    username: 'bala',
    type: 'lead',
    typeId: 'l',
    createdAt: new Date(2026, 0, 2, 10, minute).toISOString(),
  });
  const held = [4, 3, 2, 1].map(message);
  const before = new Set(held.map(({ _id }) => _id));
  const live = receive(held, { type: 'lead', typeId: 'l' }, message(7));
  const renewed = renew(live, [6, 4, 2].map(message), before);
  expect(renewed.map(({ _id }) => _id)).toEqual(['7', '6', '4', '2', '1']);
});
