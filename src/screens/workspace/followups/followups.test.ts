import { ZERO_DATE } from '@/utils/string';

import type { Followup } from './documents';
import { inputOf, type Plan } from './plan';
import { dueText, isStillDue, nextUp, toRow } from './rows';
import {
  afterPick,
  faultOf,
  limitsOfNew,
  limitsOfPlanned,
  type Mode,
  type Schedule,
  type Side,
  offerOf,
} from './schedule';

/** A moment of March 2026 on the phone's clock. */
const at = (day: number, hour: number, minute = 0, second = 0) =>
  new Date(2026, 2, day, hour, minute, second);
const now = at(10, 14, 5, 40);
const row = (values: Partial<Followup>) => toRow({ Id: 'f', ...values } as Followup);

test.each<[Partial<Followup>, object]>([
  [{}, { name: 'Unknown', ref: '—', createdAt: '', statusLabel: 'Open' }],
  [{ Type: 'Custom', CustomType: 'Site visit' }, { ref: 'Site visit' }],
  [{ Type: 'Custom', CustomType: '' }, { ref: 'Custom' }],
  [{ Type: 'Call', CustomType: 'Left over' }, { ref: 'Call' }],
  [{ StartDate: at(5, 0, 5).toISOString() }, { createdAt: '05 Mar, 12:05 AM' }],
  [{ StartDate: ZERO_DATE, CreatedAt: at(5, 12).toISOString() }, { createdAt: '05 Mar, 12:00 PM' }],
  [
    { Contact: { Id: '', FullName: '', Mobile: '' }, User: { Id: 'u', FullName: 'Ravi', Mobile: '98' } },
    { name: 'Ravi', phone: '98' },
  ],
])('lists %j as %j', (values, shown) => {
  expect(row(values)).toMatchObject(shown);
});

test('puts what is due first, then the undated, then the past', () => {
  const starts = [at(15, 9), at(11, 0), at(10, 18), at(9, 23), at(1, 9), undefined];
  const rows = starts.map((start) => row({ StartDate: start?.toISOString() ?? ZERO_DATE }));
  const texts = (some: typeof rows) => nextUp(some, now).map(({ diffDays }) => dueText(diffDays));
  expect(texts(rows)).toEqual(['Today', 'Tomorrow', 'In 5 days', '', 'Yesterday']);
  expect(texts(rows.slice(3, 5).reverse())).toEqual(['Yesterday', '9 days ago']);
});

test('a new follow-up is due whether or not the server gives it a status', () => {
  const Statuses = [null, '', 'Open', 'Completed', 'Cancelled'];
  expect(Statuses.filter((Status) => isStillDue(row({ Status })))).toEqual([null, '', 'Open']);
});

const planned = { start: at(12, 10), end: at(12, 12) };
type Pick = [string, Schedule, Side, Mode, Date, Schedule | RegExp];

describe.each<[string, ReturnType<typeof limitsOfNew>, Pick[]]>([
  [
    'a new follow-up',
    limitsOfNew(now),
    [
      [
        'a first day takes the earliest time',
        {},
        'start',
        'date',
        at(12, 0),
        { start: at(12, 14, 35), end: at(12, 15, 5) },
      ],
      [
        'the offered time is accepted',
        {},
        'start',
        'time',
        at(10, 14, 35),
        { start: at(10, 14, 35), end: at(10, 15, 5) },
      ],
      ['a minute sooner is not', {}, 'start', 'time', at(10, 14, 34), /30 minutes/],
      [
        'a later day takes any time, and the end follows',
        planned,
        'start',
        'time',
        at(10, 6),
        { start: at(12, 6), end: at(12, 6, 30) },
      ],
      ['an end at the start is refused', planned, 'end', 'time', at(12, 10), /after the start/],
      [
        'a minute later is accepted',
        planned,
        'end',
        'time',
        at(10, 10, 1),
        { ...planned, end: at(12, 10, 1) },
      ],
    ],
  ],
  [
    'a planned follow-up',
    limitsOfPlanned(now),
    [
      [
        'may start in the past, and keeps its end',
        planned,
        'start',
        'date',
        at(2, 0),
        { ...planned, start: at(2, 10) },
      ],
    ],
  ],
])('the schedule of %s', (_kind, limits, picks) => {
  test.each(picks)('%s', (_name, before, side, mode, picked, after) => {
    expect(afterPick(before, { side, mode, picked }, limits, now)).toEqual(
      after instanceof RegExp ? expect.stringMatching(after) : after,
    );
  });
});

test('an edit refuses an end before the start only when the times are newly picked', () => {
  const crossed = { start: at(3, 12), end: at(3, 10) };
  expect(faultOf(crossed, planned, now)).toMatch('after the start');
  expect(faultOf(crossed, { ...crossed }, now)).toBeUndefined();
  expect(faultOf({ ...crossed, end: at(3, 13) }, planned, now)).toBeUndefined();
});

const plan: Plan = {
  ...planned,
  contactId: 'c',
  type: 'Call',
  customType: 'x',
  ownerId: 'u',
  isOwn: false,
  notes: ' ',
};

test.each<[Partial<Plan>, string]>([
  [{ contactId: undefined, type: '' }, 'select a contact'],
  [{ type: 'Custom', customType: '  ' }, 'describe the custom'],
  [{ ownerId: undefined }, 'service executive'],
  [{ start: at(10, 9) }, '30 minutes'],
  [{ end: at(12, 9) }, 'after the start'],
])('a plan with %j is stopped: %s', (changes, words) => {
  expect(inputOf({ ...plan, ...changes }, now)).toMatch(words);
});

test('a plan sends its wording and its notes only where they count', () => {
  const always = {
    ContactId: 'c',
    OwnerId: 'u',
    StartDate: planned.start.toISOString(),
    EndDate: planned.end.toISOString(),
  };
  expect(inputOf(plan, now)).toEqual({ ...always, Type: 'Call' });
  expect(inputOf({ ...plan, type: 'Custom', customType: ' Tea ', notes: ' Early ' }, now)).toEqual({
    ...always,
    Type: 'Custom',
    CustomType: 'Tea',
    Notes: 'Early',
  });
});

test('a follow-up that starts beyond the latest day can still be given an end', () => {
  const start = new Date(2030, 5, 20, 10);
  const { minDate, maxDate } = offerOf('end', { start }, { latest: new Date(2030, 3, 1) });
  expect([minDate, maxDate]).toEqual([new Date(2030, 5, 20), start]);
});
