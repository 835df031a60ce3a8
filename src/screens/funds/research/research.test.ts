import dayjs from 'dayjs';

import { pointsSince } from '../shared/returns';
import { comparisonOf } from './comparison';
import { categoriesOf, fiscalYears } from './gains/categories';
import { fmtINR, navOn, navWindow, unitsOf } from './nav/lookup';
import { getFundColorStyles } from './proposal/draft';

describe('a comparison', () => {
  const [start, end] = [new Date(2025, 0, 10, 9), new Date(2026, 0, 10)];
  const twice = [{ Id: 'a' }, { Id: 'a' }];

  test.each([
    [{ end: new Date(2025, 0, 10, 18), amount: '' }, 'End Date must be after Start Date'],
    [{ amount: 'abc' }, 'Enter an Invested Amount > 0'],
    [{ amount: '0' }, 'Enter an Invested Amount > 0'],
    [{}, 'Add at least one fund to compare'],
  ])('names its first fault: %j', (values, fault) => {
    expect(comparisonOf({ start, end, amount: '1', ...values }, [])).toBe(fault);
  });

  test('reads commas and keeps a scheme that was added twice', () => {
    expect(comparisonOf({ start, end, amount: '10,000.50' }, twice)).toEqual({
      StartDate: '2025-01-10',
      EndDate: '2026-01-10',
      InvestedAmt: 10_000.5,
      MfuSchemes: twice,
    });
  });
});

describe('the NAV look-up', () => {
  const table = [
    { Date: '2025-06-05', Nav: 0 },
    { Date: '2025-06-06', Nav: 20 },
    { Date: '2025-06-06', Nav: 21 },
    { Date: '2025-06-09', Nav: 15 },
  ];

  test.each([
    ['2025-06-08', 20],
    ['2025-06-09', 15],
    ['2025-06-04', undefined],
  ])('on %s finds %s', (day, nav) => expect(navOn(table, day)?.Nav).toBe(nav));

  test.each([
    ['2025-06-06', '2025-06-09', -25, 3],
    ['2025-06-09', '2025-06-30', 0, 1],
    ['2025-06-01', '2025-06-09', undefined, 4],
    ['2025-06-07', '2025-06-08', undefined, undefined],
  ])('from %s to %s', (from, to, absolute, count) => {
    const found = navWindow(table, from, to);
    expect([found?.absolute, found?.count]).toEqual([absolute, count]);
  });

  test('reads units and writes money', () => {
    expect(['1,234.5670', '12..5', 'abc', '-4'].map(unitsOf)).toEqual([1234.567, 0, 0, 0]);
    expect([-123_456.5, 0, null, Number.NaN].map(fmtINR)).toEqual(['₹-1,23,456.50', '₹0.00', '—', '—']);
  });
});

test('a chart counts its period back from now, not from the latest NAV', () => {
  const points = ['2025-01-15', '2025-04-01'].map((Dates) => ({ Dates, Navs: 10 }));
  const drawn = (['1M', '3M', 'All'] as const).map(
    (period) => pointsSince(points, period, dayjs('2025-06-01')).length,
  );
  expect(drawn).toEqual([0, 1, 2]);
});

describe('capital gains', () => {
  const lines = (summary: Parameters<typeof categoriesOf>[0]) =>
    categoriesOf(summary, 0.05).flatMap(({ groups }) => groups.flat());
  const line = (summary: Parameters<typeof lines>[0], label: string) =>
    lines(summary).find((each) => each.label.startsWith(label));

  test.each([
    [new Date(2025, 2, 31), 'FY 2024-25', 'FY 2020-21'],
    [new Date(2025, 3, 1), 'FY 2025-26', 'FY 2021-22'],
  ])('the years on offer on %s', (today, first, last) => {
    const labels = fiscalYears(today).map(({ label }) => label);
    expect([labels[0], labels[4]]).toEqual([first, last]);
  });

  test('a loss is no exemption', () => {
    expect(line({ EquityLTCG: 200_000, EquityLTCGTaxable: 75_000 }, 'Exemption')?.amount).toBe(125_000);
    expect(line({ EquityLTCG: -9000, EquityLTCGTaxable: 0 }, 'Exemption')?.amount).toBe(0);
  });

  test("the server's slab wins over the one asked for", () => {
    expect([{}, { TaxSlabRate: 0.3 }].map((summary) => line(summary, 'Tax @ {{rate}} slab')?.rate)).toEqual([
      '5%',
      '30%',
    ]);
  });

  test('tax is deducted from dividends above 5000', () => {
    const labels = [0, 5000, 5000.01].map((DividendIncome) => line({ DividendIncome }, 'TDS')?.label);
    expect(labels).toEqual([undefined, 'TDS @ 10% (n/a)', 'TDS @ 10%']);
  });
});

test('a model portfolio colours by the exact code', () => {
  expect(['187', 187, 'k'].map((code) => getFundColorStyles(code).color)).toEqual([
    '#DE534A',
    '#081f45',
    '#081f45',
  ]);
});
