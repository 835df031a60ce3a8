import { dateGrid, lastYears } from './dateGrid';
import { sipPlan, stpPlan, swpPlan, type Plan } from './plans';
import { pointsOf } from './replay';

type Navs = (number | string | null)[];

/** On the first of each month from January 2024. */
const monthly = (Navs: Navs) =>
  pointsOf({ Dates: Navs.map((_, month) => new Date(2024, month, 1).toISOString()), Navs });

function replay(plan: Plan, typed: object, navs: Navs, target: Navs = []) {
  const outcome = plan.replay({ ...plan.initial, ...typed }, monthly(navs), monthly(target));
  return (
    outcome && {
      summary: [...outcome.lines.map(([, , text]) => text), outcome.total[1].toFixed(2)].join(' '),
      table: outcome.rows.map(({ cells }) => cells.join(' ')),
      line: outcome.rows.map(({ value }) => value && Math.round(value)),
    }
  );
}

test.each([
  ['Daily', 366],
  ['Weekly', 53],
  ['Fortnightly', 27],
  ['Monthly', 13],
  ['Quarterly', 5],
] as const)('a year holds, %s, %i dates', (frequency, count) => {
  const { start, end } = lastYears(1, new Date(2025, 11, 17, 15));
  const grid = dateGrid(start, end, frequency);
  expect([grid.length, grid[0]]).toEqual([count, new Date(2024, 11, 17)]);
});

test('a day that a month lacks runs over, and an end before the start leaves no dates', () => {
  const start = new Date(2024, 0, 31);
  expect(dateGrid(start, new Date(2024, 3, 2), 'Monthly')).toEqual([
    start,
    new Date(2024, 2, 2),
    new Date(2024, 3, 2),
  ]);
  expect(dateGrid(start, new Date(2024, 0, 30), 'Daily')).toEqual([]);
});

describe('SIP*', () => {
  const year = [10, 10.1, 10.2, 10.3, 10.41, 10.51, 10.62, 10.72, 10.83, 10.94, 11.05, 11.16, 11.27];

  test.each([
    [{}, year, '130000.00 8099.13 12.6275 11.27 138099.13'],
    [{}, ['10', '12.5', 11, 13], '40000.00 5218.18 159.2266 13.00 45218.18'],
    [{ amount: 500 }, [4000, 4000, 4000], '1500.00 0.00 0.0000 4000.00 1500.00'],
    [{ amount: 0 }, year, '0.00 0.00 N/A 11.27 0.00'],
    [{}, [10], '10000.00 0.00 N/A 10.00 10000.00'],
    [{}, [null, 10, 0, 10, null], '20000.00 0.00 0.0000 10.00 20000.00'],
  ])('%j on %j', (typed, navs, summary) => {
    expect(replay(sipPlan, typed, navs)?.summary).toBe(summary);
  });

  test('steps up after twelve months, in the table and on the line', () => {
    const { table, line } = replay(sipPlan, { stepUp: 10 }, year)!;
    expect(table.slice(-2)).toEqual(['11.16 10000.00 896.06', '11.27 11000.00 976.04']);
    expect(line.at(-1)).toBe(139_099);
  });
});

describe('SWP*', () => {
  test('withdraws from the second date on', () => {
    expect(replay(swpPlan, {}, [10, 11, 9, 12])).toMatchObject({
      summary: '50000.00 9575.76 12.0000 59575.76',
      table: [
        '10.0000 50000.00 0 5000.00',
        '11.0000 54000.00 1000 4909.09',
        '9.0000 43181.82 1000 4797.98',
        '12.0000 56575.76 1000 4714.65',
      ],
    });
  });

  test('takes what is left and then nothing', () => {
    const { summary, table } = replay(swpPlan, { investment: 2500 }, [10, 11, 9, 12, 12])!;
    expect([summary, ...table.slice(3)]).toEqual([
      '2500.00 75.76 12.0000 2575.76',
      '12.0000 0.00 575.76 0.00',
      '12.0000 0.00 0 0.00',
    ]);
  });

  test('loses nothing on a day without a NAV', () => {
    expect(replay(swpPlan, {}, [null, 10, null, 10, 0])?.summary).toBe('50000.00 0.00 10.0000 50000.00');
  });
});

describe('STP*', () => {
  const source = [20, 21, 22, 20];
  const target = [50, 52, 55, 60];

  test('moves the amount from the second date on', () => {
    expect(replay(stpPlan, { investment: 100_000 }, source, target)).toMatchObject({
      summary: '100000.00 30000.00 71385.28 32447.55 3832.83 16.28 103832.83',
      table: [
        '20.00 50.00 — 100000.00',
        '21.00 52.00 10000.00 105000.00',
        '22.00 55.00 10000.00 110100.73',
        '20.00 60.00 10000.00 103832.83',
      ],
    });
  });

  test('stops when the source is spent', () => {
    expect(replay(stpPlan, { investment: 15_000 }, source, target)?.table.slice(2)).toEqual([
      '22.00 55.00 6023.81 16600.73',
      '20.00 60.00 — 18109.89',
    ]);
  });

  test('steps up twelve months after the first transfer', () => {
    const flat = Array.from({ length: 14 }, () => 10);
    expect(replay(stpPlan, { stepUp: 10 }, flat, flat)?.table.slice(-2)).toEqual([
      '10.00 10.00 10000.00 500000.00',
      '10.00 10.00 11000.00 500000.00',
    ]);
  });

  test('begins with the launch of the younger scheme, on whichever side', () => {
    const old = monthly([1, 10, 10, 20]);
    const young = monthly([0, 5, 5, 5]).slice(1);
    const totals = [stpPlan.replay(stpPlan.initial, old, young), stpPlan.replay(stpPlan.initial, young, old)];
    expect(totals.map((outcome) => [outcome?.span?.start, outcome?.total[1]])).toEqual([
      [new Date(2024, 1, 1), 990_000],
      [new Date(2024, 1, 1), 510_000],
    ]);
  });

  test('moves nothing on a day that lacks either NAV', () => {
    expect(replay(stpPlan, {}, [null, 10, 10, 10, 0], [5, 5, null, 5, 5])?.summary).toBe(
      '500000.00 10000.00 490000.00 10000.00 0.00 0.00 500000.00',
    );
  });
});

test('nothing comes of an answer without NAVs', () => {
  expect([replay(sipPlan, {}, []), replay(swpPlan, {}, [null]), replay(stpPlan, {}, [1, 1], [])]).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
});
