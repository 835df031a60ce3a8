import { greetingName, shortRupees, totalOf } from './figures';
import { pickToday, type TodayFollowup } from './useFigures';

test.each([
  [{ FullName: 'Asha Natarajan', UserName: 'asha' }, 'Asha'],
  [{ FullName: '', UserName: 'asha' }, 'asha'],
  [{ FullName: '   ', UserName: 'asha' }, 'Partner'],
  [null, 'Partner'],
])('greets %o as %s', (me, name) => {
  expect(greetingName(me)).toBe(name);
});

test.each([
  [12_345_678, '₹1.23Cr'],
  [10_000_000, '₹1Cr'],
  [1_234_567, '₹12.35L'],
  [150_000, '₹1.5L'],
  [100_000, '₹1L'],
  [99_999, '₹99,999'],
  [0, '₹0'],
])('writes %d as %s', (amount, text) => {
  expect(shortRupees(amount)).toBe(text);
});

test('adds up what can be added', () => {
  expect(
    totalOf([{ NetAmount: 10 }, { NetAmount: '5.5' }, { NetAmount: 'soon' }, {}, { NetAmount: null }]),
  ).toBe(15.5);
  expect(totalOf(undefined)).toBe(0);
});

test("lists the day's follow-ups, each with the customer that is known", () => {
  const plan = (Id: string, StartDate: string | null, Lead: object | null) =>
    ({ Id, StartDate, Status: 'Open', Notes: null, Type: 'Call', Lead }) as TodayFollowup;
  const at = (date: number, hour: number) => new Date(2026, 2, date, hour, 30).toISOString();
  const asha = { Id: 'c1', FullName: 'Asha', Mobile: null };
  const today = pickToday(
    [
      plan('carried', at(5, 0), { Contact: asha, ContactId: 'c2' }),
      plan('looked up', at(5, 9), { Contact: null, ContactId: 'c2' }),
      plan('unknown', at(5, 10), { Contact: null, ContactId: 'c9' }),
      { ...plan('without a lead', at(5, 23), null), User: asha },
      plan('yesterday', at(4, 23), { Contact: asha }),
      plan('tomorrow', at(6, 0), { Contact: asha }),
      plan('without a date', null, { Contact: asha }),
    ],
    [{ Id: 'c2', FullName: 'Ravi' }],
    at(5, 12),
  );
  expect(today.map(({ Id, Lead, Contact }) => [Id, (Lead?.Contact ?? Contact)?.FullName])).toEqual([
    ['carried', 'Asha'],
    ['looked up', 'Ravi'],
    ['unknown', undefined],
    ['without a lead', 'Asha'],
  ]);
});
