import dayjs from 'dayjs';

import {
  calculateCAGR,
  calculatePeriodReturns,
  getAvailableTimeframes,
  getReturns,
  pointsOf,
} from './returns';

const points = (navs: Record<string, number>) =>
  Object.entries(navs).map(([day, Navs]) => ({ Dates: `${day}T12:00:00`, Navs }));

test.each([
  [
    'a holiday takes the NAV before it',
    { '2023-05-12': 100, '2023-05-15': 1, '2023-06-14': 110 },
    '1M',
    '10.00',
  ],
  ['Monday is compared with Friday', { '2023-06-09': 200, '2023-06-12': 199 }, '1D', '-0.50'],
  [
    '31 March less a month is 3 March',
    { '2023-02-28': 50, '2023-03-03': 100, '2023-03-31': 120 },
    '1M',
    '20.00',
  ],
  ['a NAV of 0 is passed over', { '2023-05-10': 100, '2023-05-14': 0, '2023-06-14': 105 }, '1M', '5.00'],
  ['years count from the calendar day', { '2020-06-01': 100, '2023-06-14': 133.1 }, '3Y', '10.00'],
  ['a short history has no long return', { '2021-06-14': 100, '2023-06-14': 121 }, '3Y', 'N/A'],
  ['"All" is a yearly rate under a year too', { '2023-01-01': 100, '2023-03-15': 110 }, 'All', '61.05'],
  ['a start of 0 has no rate', { '2021-06-14': 0, '2023-06-14': 121 }, 'All', 'N/A'],
  ['one NAV has no return', { '2023-06-14': 121 }, 'All', 'N/A'],
] as const)('%s', (_name, navs, period, expected) => {
  expect(calculatePeriodReturns(points(navs).reverse()).returns[period]).toBe(expected);
});

test.each([
  [{}, 'All'],
  [{ '2020-06-15': 1, '2023-06-14': 1 }, '1M 3M 6M 1Y All'],
  [{ '2020-06-14': 1, '2023-06-14': 1 }, '1M 3M 6M 1Y 3Y All'],
  [{ '2013-06-14': 1, '2023-06-14': 1 }, '1M 3M 6M 1Y 3Y 5Y All'],
])('a chart of %j offers %s', (navs, offered) => {
  expect(
    getAvailableTimeframes(points(navs))
      .map(({ value }) => value)
      .join(' '),
  ).toBe(offered);
});

test('the yearly growth starts at the first NAV within the years before now', () => {
  const ago = (days: number, nav: number) => ({ date: dayjs().subtract(days, 'day').toISOString(), nav });
  const history = [ago(0, 121), ago(730, 100), ago(73, 110)];
  expect(calculateCAGR(history)).toBe('61.05');
  expect(calculateCAGR(history, 'since_inception')).toBe('10.00');
  expect(calculateCAGR([ago(100, 0), ago(0, 10)])).toBeUndefined();
  expect(calculateCAGR([ago(0, 10)])).toBeUndefined();
});

test.each([
  [[115, 110, 100, 0], '1Y Returns', '15%'],
  [[133.1, 110, 105, 100], '3Y Returns', '10%'],
  [[115, 0, 0, 0], '1D Returns', '0%'],
  [[], '', ''],
])('the headline of %j', (Navs, returns, percentage) => {
  expect(getReturns({ Nav: { Navs, Periods: ['1d', '6m', '1y', '3y'] } })).toEqual({ returns, percentage });
});

test('a series is read oldest first and without its gaps, also from texts', () => {
  const series = { Dates: ['2023-01-03', '2023-01-02', '2023-01-01'], Navs: ['3.0', null, 1] };
  expect(pointsOf(series).map(({ Navs }) => Navs)).toEqual([1, 3]);
});
