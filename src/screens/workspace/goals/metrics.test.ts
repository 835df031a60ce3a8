import { InMemoryCache } from '@apollo/client';

import { keepTargets, MY_MONTHLY_PROGRESS } from './documents';
import {
  describeKey,
  fmtMetric,
  groupAvgPct,
  groupMetrics,
  groupTotals,
  homeFigures,
  incomeToCelebrate,
  monthLabel,
  overallPct,
  stateOf,
  targetsOf,
  type Metric,
} from './metrics';

const metrics = (...given: Partial<Metric>[]) => given as Metric[];

test.each([
  [125_000, 'currency', '₹1,25,000'],
  [99.6, 'currency', '₹100'],
  [undefined, 'currency', '₹0'],
  [12.5, 'count', '13'],
  [125_000, 'count', '125000'],
  ['many', 'count', '0'],
])('%s as %s reads %s', (value, unit, text) => expect(fmtMetric(value, unit)).toBe(text));

test('a group stands where its first metric falls, and takes that one’s title', () => {
  const groups = groupMetrics(
    metrics(
      { MetricKey: 'a3', GroupKey: 'a', GroupTitle: 'Late', GroupOrder: 9, MetricOrder: 1 },
      { MetricKey: 'b', GroupKey: 'b', GroupTitle: 'B', GroupOrder: 1, MetricOrder: 3 },
      { MetricKey: 'a2', GroupKey: 'a', GroupOrder: 1, MetricOrder: 2 },
      { MetricKey: 'a1', GroupKey: 'a', GroupTitle: 'A', GroupOrder: 1, MetricOrder: 1 },
    ),
  );
  expect(
    groups.map(({ id, order, title, items }) => [
      id,
      order,
      title,
      ...items.map(({ MetricKey }) => MetricKey),
    ]),
  ).toEqual([
    ['a', 1, 'A', 'a1', 'a2', 'a3'],
    ['b', 1, 'B', 'b'],
  ]);
  expect(groupMetrics(undefined)).toEqual([]);
});

test.each([
  [[100, 50, null], 50, 'Needs Push'],
  [[64, 65], 65, 'On Track'],
  [[39, 40], 40, 'Needs Push'],
  [[39], 39, 'Behind'],
  [[], 0, 'Behind'],
])('%j average %i: %s', (shares, average, label) => {
  const group = { items: metrics(...shares.map((Pct) => ({ Pct }))) };
  expect([groupAvgPct(group), stateOf(group).label]).toEqual([average, label]);
});

test('each group weighs the same in the whole', () => {
  const all = metrics(
    { GroupKey: 'a', Pct: 60 },
    { GroupKey: 'a', Pct: 80 },
    { GroupKey: 'b', Pct: 50 },
    { GroupKey: 'c', Pct: 20 },
  );
  expect([overallPct(groupMetrics(all)), overallPct([])]).toEqual([47, 0]);
});

test('totals leave counts out where there is money', () => {
  const counts = metrics({ Achieved: 3, Target: 5 }, { Achieved: 4.6, Target: 15 });
  const items = [...counts, ...metrics({ Unit: 'currency', Achieved: 1500, Target: 100_000 })];
  expect(groupTotals({ items: counts })).toEqual({ achieved: '8 done', target: '20 total' });
  expect(groupTotals({ items })).toEqual({ achieved: '₹1,500', target: '₹1,00,000' });
});

test('months and unknown keys have names', () => {
  expect(['2025-03', '2025', ''].map(monthLabel)).toEqual(['March 2025', 'January 2025', '']);
  expect(describeKey('new_goal')).toEqual({ label: 'new_goal', unit: 'count' });
});

test.each([
  [
    ['ven_income', 'sip_customers', 'cust_prospects', 'earn_target'],
    [4, 3, 2],
  ],
  [
    ['other', 'ven_business', 'ven_num_lps', 'ven_income'],
    [4, 3, 2],
  ],
  [
    ['one', 'two'],
    [1, 2, 0],
  ],
])('of %j the home shows the metrics %j', (keys, places) => {
  const figures = homeFigures(metrics(...keys.map((MetricKey, at) => ({ MetricKey, Achieved: at + 0.5 }))));
  expect(Object.values(figures).map(({ current }) => current)).toEqual(places);
});

test('half the income is not yet celebrated', () => {
  const at = (Pct: number) => incomeToCelebrate(metrics({ MetricKey: 'earn_target', Pct }))?.Pct;
  expect([at(50), at(50.5)]).toEqual([undefined, 50.5]);
});

test('targets go out as typed, and as the server has them where nothing was', () => {
  const all = metrics(...['a', 'b', 'c', 'd'].map((MetricKey) => ({ MetricKey, Target: 7.6 })));
  const sent = targetsOf(all, { a: '12.5.3', b: '', c: '1,50,000' });
  expect(sent.map(({ Target }) => Target)).toEqual([12.5, 0, 150_000, 8]);
});

test('how much is reached follows a target that was just submitted', () => {
  const cache = new InMemoryCache();
  const words = { GroupTitle: '', Label: '', Unit: '', Icon: '', Color: '', IconBg: '', SourceType: '' };
  const figures = { GroupOrder: 1, MetricOrder: 1, DefaultTarget: 0, Target: 100, Achieved: 60, Pct: 60 };
  const Metrics = [{ MetricKey: 'earn_target', GroupKey: 'earn', ...words, ...figures }];
  const progress = { Month: '2026-12', Status: 'Draft', HasCommitment: false, Editable: true, Metrics };
  cache.writeQuery({ query: MY_MONTHLY_PROGRESS, data: { MyMonthlyProgress: progress } });
  const Targets = [{ MetricKey: 'earn_target', Target: 200 }];
  keepTargets(cache, {}, { variables: { Input: { Month: '2026-12', Targets } } });
  expect(cache.readQuery({ query: MY_MONTHLY_PROGRESS })?.MyMonthlyProgress?.Metrics).toMatchObject([
    { Target: 200, Pct: 30 },
  ]);
});
