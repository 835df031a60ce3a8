import dayjs from 'dayjs';

import type { ResultOf } from '@/graphql/tada';
import { AMBER, GREEN, NAVY, ORANGE, type IconName } from '@/theme/workspace';
import { amountOf, readAmount, writeAmount } from '@/utils/amounts';

import type { MY_MONTHLY_PROGRESS } from './documents';

type Maybe<T> = T | null | undefined;

export type GoalSet = NonNullable<ResultOf<typeof MY_MONTHLY_PROGRESS>['MyMonthlyProgress']>;
export type Metric = NonNullable<GoalSet['Metrics']>[number];

export type MetricGroup = {
  id: string;
  groupKey: string;
  title: string;
  icon: IconName;
  iconColor: string;
  iconBg?: string;
  order: number;
  items: Metric[];
};

const METRIC_KEYS: Record<string, readonly [label: string, unit?: 'currency']> = {
  earn_target: ['Monthly Earnings Target', 'currency'],
  cust_meetings: ['New Prospects Meetings'],
  cust_prospects: ['New Prospects to be Added'],
  cust_referrals: ['Referrals / Recommendations'],
  sip_customers: ['New SIP Customers'],
  sip_amount: ['Total SIP Amount', 'currency'],
  sip_topup: ['SIP Top-up Amount', 'currency'],
  lc_health: ['Lumora Care Health'],
  lc_life: ['Lumora Care Life'],
  lc_shield: ['Lumora Guard'],
  fs_funding: ['Lumora Credit'],
  fs_assure: ['Lumora Secure'],
  bd_activities: ['Customer Acquisition Activities'],
  ven_income: ['Monthly Income Target', 'currency'],
  ven_num_lps: ['Number of Lumora Planners'],
  ven_active_lps: ['Active Lumora Planners'],
  ven_business: ['Team Business Target', 'currency'],
  ven_recruitment: ['New Lumora Planners to Recruit'],
  ven_activity: ['Team Activities / Meetings'],
};

/** How a bare key is shown. */
export function describeKey(key: string) {
  const [label, unit = 'count'] = METRIC_KEYS[key] ?? [key];
  return { label, unit };
}

const whole = (value: unknown) => Math.round(amountOf(value));
const sumOf = (items: readonly Metric[], figure: 'Target' | 'Achieved' | 'Pct') =>
  items.reduce((sum, metric) => sum + amountOf(metric[figure]), 0);

export const fmtMetric = (value: unknown, unit: Maybe<string>): string =>
  unit === 'currency' ? writeAmount(value, { fixed: 0 }) : String(whole(value));

export function groupMetrics(metrics: Maybe<readonly Metric[]>): MetricGroup[] {
  const sorted = [...(metrics ?? [])];
  sorted.sort(
    (one, other) =>
      amountOf(one.GroupOrder) - amountOf(other.GroupOrder) ||
      amountOf(one.MetricOrder) - amountOf(other.MetricOrder),
  );
  const groups = new Map<string, MetricGroup>();
  for (const metric of sorted) {
    const group = groups.get(metric.GroupKey) ?? {
      id: metric.GroupKey,
      groupKey: metric.GroupKey,
      title: metric.GroupTitle ?? '',
      icon: (metric.Icon || 'target') as IconName,
      iconColor: metric.Color || NAVY,
      iconBg: metric.IconBg || undefined,
      order: amountOf(metric.GroupOrder),
      items: [],
    };
    group.items.push(metric);
    groups.set(metric.GroupKey, group);
  }
  return [...groups.values()];
}

export const groupAvgPct = ({ items }: Pick<MetricGroup, 'items'>): number =>
  items.length ? Math.round(sumOf(items, 'Pct') / items.length) : 0;

/** Each group weighs the same, whatever the number of its metrics. */
export const overallPct = (groups: readonly MetricGroup[]): number =>
  groups.length ? Math.round(groups.reduce((sum, group) => sum + groupAvgPct(group), 0) / groups.length) : 0;

/** Rupees and counts don't add up: a group that has amounts is told by them alone. */
export function groupTotals({ items }: Pick<MetricGroup, 'items'>) {
  const money = items.filter(({ Unit }) => Unit === 'currency');
  const total = (figure: 'Achieved' | 'Target', word: string) =>
    money.length ? fmtMetric(sumOf(money, figure), 'currency') : `${whole(sumOf(items, figure))} ${word}`;
  return { achieved: total('Achieved', 'done'), target: total('Target', 'total') };
}

export const metricCount = ({ items }: MetricGroup) => `${items.length} metric${items.length > 1 ? 's' : ''}`;

export const GOAL_STATES = [
  { label: 'On Track', color: GREEN, from: 65 },
  { label: 'Needs Push', color: AMBER, from: 40 },
  { label: 'Behind', color: ORANGE, from: -Infinity },
] as const;

export const stateOf = (group: Pick<MetricGroup, 'items'>) =>
  GOAL_STATES.find(({ from }) => groupAvgPct(group) >= from) ?? GOAL_STATES[2];

/** "March 2025" of "2025-03". */
export function monthLabel(month: Maybe<string>): string {
  if (!month) return '';
  const [year, number] = month.split('-');
  return `${dayjs(new Date(2000, (Number(number) || 1) - 1)).format('MMMM')} ${year}`;
}

export type Figure = { current: number; target: number; pct: number };

/** The three figures of the home: the advisor's own goal, else the team's, else whatever stands in its place. */
export function homeFigures(given: Maybe<readonly Metric[]>) {
  const metrics = given ?? [];
  const named = (key: string) => metrics.find(({ MetricKey }) => MetricKey === key);
  const figure = (own: string, team: string, place: number): Figure => {
    const metric = named(own) ?? named(team) ?? metrics[place];
    return { current: whole(metric?.Achieved), target: whole(metric?.Target), pct: whole(metric?.Pct) };
  };
  return {
    income: figure('earn_target', 'ven_income', 0),
    customers: figure('cust_prospects', 'ven_num_lps', 1),
    sips: figure('sip_customers', 'ven_business', 2),
  };
}

/** The income goal, once more than half of it is reached. */
export function incomeToCelebrate(metrics: readonly Metric[]): Metric | undefined {
  const income = metrics.find(({ MetricKey }) => MetricKey === 'earn_target');
  return amountOf(income?.Pct) > 50 ? income : undefined;
}

/** What the advisor has typed, by metric. */
export type Typed = Readonly<Record<string, string>>;

const cleanTarget = (text: string) => text.replace(/[^\d.]/g, '');

export const targetText = ({ MetricKey, Target }: Metric, typed: Typed) =>
  typed[MetricKey] ?? String(whole(Target));

/** What stands in the boxes at first. */
export const typedOf = ({ Metrics }: GoalSet): Typed =>
  Object.fromEntries((Metrics ?? []).map((metric) => [metric.MetricKey, targetText(metric, {})]));

export const unreadTarget = (metrics: readonly Metric[], typed: Typed) =>
  metrics.find(({ MetricKey }) => typed[MetricKey]?.trim() && readAmount(typed[MetricKey]) === undefined);

export const targetsOf = (metrics: readonly Metric[], typed: Typed) =>
  metrics.map((metric) => ({
    MetricKey: metric.MetricKey,
    Target: Number.parseFloat(cleanTarget(targetText(metric, typed))) || 0,
  }));
