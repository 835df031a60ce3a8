import { staffColor } from '@/utils/avatar';

import { countDays, dashboardTone, daysOf, memberTone, monthPageTone, statusOf, type Day } from './days';
import { inWords, money, tableOf } from './slips/figures';
import type { Reportee } from './team/documents';
import { dashboardChip, treeChip } from './team/status';
import { linesOf } from './team/useTree';
import { addMonths, clockTime, fmtTime, inMonth, monthTitle, spokenDay, writtenDay } from './time';
import { accents, tones } from './tones';

it.each([
  ['2025-03-04T06:30:00Z', '12:00 PM', '12:00'],
  ['2025-03-04T18:45:00Z', '12:15 AM', '00:15'],
  ['0001-01-01T00:00:00Z', null, null],
  ['1900-01-01', null, null],
  ['soon', null, null],
])('writes the time of %s', (text, ...written) => {
  expect([fmtTime(text), clockTime(text)]).toEqual(written);
});

it('counts in days and months', () => {
  expect(inMonth('2024-02').Conditions).toEqual(['Date,>=,2024-02-01', 'and', 'Date,<=,2024-02-29']);
  expect(addMonths('2025-01', -1)).toBe('2024-12');
  expect(['2025-03', '2025-02-28T18:30:00Z'].map((text) => monthTitle(text, String))).toEqual([
    'March 2025',
    'March 2025',
  ]);
  expect([spokenDay, writtenDay].map((write) => write('2025-03-04', String))).toEqual([
    'Tuesday, 4 March',
    'Tue, 04 March 2025',
  ]);
});

const entry = { IsWorkingDay: true, HolidayName: '' };
const attendance = { CheckInTime: '2025-03-04T04:00:00Z', CheckOutTime: '0001-01-01T00:00:00Z' };
const request = (Type: string, Status = 'Approved') => ({
  Type,
  Status,
  EmployeeId: 'e',
  Date: '2025-03-04',
});
const ringed = { ...tones.present, ring: accents.amber };

it.each<[Day, string, ...object[]]>([
  [{ entry }, 'Not Marked', tones.open, tones.open, tones.absent],
  [{ entry, attendance }, 'Checked In', tones.present, tones.present, tones.present],
  [
    { entry: { ...entry, HolidayName: 'Pongal' }, attendance },
    'Holiday',
    tones.holiday,
    tones.holiday,
    tones.present,
  ],
  [{}, 'Not Marked', tones.weekend, tones.weekend, tones.absent],
  [{ entry, leave: request('WFH') }, 'WFH', tones.home, tones.leave, tones.memberAtHome],
  [{ entry, attendance, leave: request('Permission') }, 'On Leave', ringed, ringed, ringed],
  [{ entry, leave: request('CL', 'Pending') }, 'Not Marked', tones.pending, tones.pending, tones.absent],
])('reads today %j as %s, in the colours of each calendar', (day, status, ...colours) => {
  expect(statusOf(day)).toBe(status);
  expect(
    [dashboardTone, monthPageTone, memberTone].map((toneOf) => toneOf(day, '2025-03-04', '2025-03-04')),
  ).toEqual(colours);
});

it('counts an approved day as leave although a cancelled request follows it', () => {
  const dates = ['2025-03-03', '2025-03-04', '2025-03-05', '2025-03-06'];
  const dayAt = daysOf(
    [{ ...attendance, Date: '2025-03-03T00:00:00+05:30' }],
    [request('CL'), request('PL', 'Cancelled')],
    dates.map((date) => ({ ...entry, Date: date })),
  );
  expect(countDays(dates, dayAt, '2025-03-05')).toEqual({ present: 1, leaves: 1, absent: 1 });
});

it.each([
  [true, [request('CL', 'Rejected')], '09:30 AM', 'In'],
  [true, [request('CL')], 'On Leave', 'On Leave'],
  [true, [request('WFH')], 'WFH ✓', 'On Leave'],
  [true, [request('Permission')], 'Permission', 'In'],
  [false, [request('CL', 'Pending')], 'On Leave', 'Pending'],
  [false, [], 'Absent', 'Weekly Off'],
])('tells a manager of a Saturday with punch %s and %j', (punched, LeaveRequests, onDashboard, inTree) => {
  const day = {
    Attendances: punched ? [{ ...attendance, EmployeeId: 'e' }] : [],
    LeaveRequests,
    Employees: [{ EmployeeId: 'e', CompanyId: 'c', WorkSaturdays: false, WorkSundays: false }],
    Holidays: [{ CompanyId: 'other' }],
  };
  const { text, time } = dashboardChip(day, 'e');
  expect([text || time, treeChip(day, 'e', '2025-03-08').text]).toEqual([onDashboard, inTree]);
});

it('gives a name its colour', () => {
  expect([staffColor('abc'), staffColor(null)]).toEqual(['#f59e0b', '#6366f1']);
});

describe('a slip', () => {
  it.each([
    [0.99, 'Zero'],
    [20, 'Twenty'],
    [19_215.75, 'Nineteen Thousand Two Hundred Fifteen'],
    [1_005_000, 'Ten Lakh Five Thousand'],
    [1_000_000_000, 'One Hundred Crore'],
    [-341.5, 'Minus Three Hundred Forty One'],
  ])('puts %d into words', (amount, words) => {
    expect(inWords(amount)).toBe(`Rupees ${words} Only`);
  });

  it('writes paise, also of nothing', () => {
    expect([money(1_234_567.5), money(null)]).toEqual(['₹\u00a012,34,567.50', '₹\u00a00.00']);
  });

  it('pairs the items that have an amount', () => {
    const table = tableOf({ BasicSalary: 9, Hra: 4, Others: 0, Pf: 1, Esi: 0, ProfessionalTax: 2, Tds: 3 });
    expect(table.map((row) => row.map((item) => item?.label))).toEqual([
      ['Basic Salary', 'PF'],
      ['HRA', 'Professional Tax'],
      [undefined, 'TDS'],
    ]);
  });
});

it('lists the open levels of the tree, and ends where the server leads in a circle', () => {
  const level = (ids: string[], expanded = true) => ({
    rows: ids.map((UserId) => ({ UserId }) as Reportee),
    expanded,
  });
  const levels = {
    me: level(['a', 'b', 'c']),
    a: level(['d']),
    b: level(['e'], false),
    c: level([]),
    d: level(['a']),
  };
  expect(linesOf(levels, ['me']).map(({ depth, person }) => [depth, person?.UserId])).toEqual([
    [0, 'a'],
    [1, 'd'],
    [0, 'b'],
    [0, 'c'],
    [1, undefined],
  ]);
});
