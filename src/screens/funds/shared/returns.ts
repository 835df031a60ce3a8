import dayjs from 'dayjs';

import { readAmount } from '@/utils/amounts';

/** Returns over a scheme's NAVs. Those of a portfolio are the server's. */

export const PERIODS = ['1D', '1M', '3M', '6M', '1Y', '3Y', '5Y', 'All'] as const;
export type Period = (typeof PERIODS)[number];

type Nav = number | string;
/** One date and its NAV, under the names of the lists they come from. */
export type NavPoint = { Dates: string; Navs: number };
type AnyPoint = { Dates: string; Navs: Nav } | { date: string; nav: Nav };
type Points = readonly AnyPoint[] | null | undefined;
type Timed = { time: number; nav: number };

const YEAR = 31_536_000_000;
export const NOT_AVAILABLE = 'N/A';

/**
 * The parallel lists of a NAV series as points, oldest first however they came, and its NAVs as numbers. Once for each
 * series: memoize it.
 */
export function pointsOf(
  series:
    | { Dates?: readonly (string | null)[] | null; Navs?: readonly (Nav | null)[] | null }
    | null
    | undefined,
): NavPoint[] {
  const points = (series?.Dates ?? []).flatMap((Dates, at) => {
    const Navs = readAmount(series?.Navs?.[at]);
    return Dates && Navs !== undefined ? { Dates, Navs } : [];
  });
  return points.sort((a, b) => (a.Dates < b.Dates ? -1 : Number(a.Dates > b.Dates)));
}

const timeline = (points: Points): Timed[] =>
  (Array.isArray(points) ? (points as AnyPoint[]) : [])
    .map((point) => {
      const [date, nav] = 'date' in point ? [point.date, point.nav] : [point.Dates, point.Navs];
      return { time: Date.parse(date), nav: Number.parseFloat(String(nav)) };
    })
    .sort((a, b) => a.time - b.time);

const written = (percent: number) => (Number.isFinite(percent) ? percent.toFixed(2) : undefined);

/** Nothing without a span, or from a NAV of 0. */
const yearly = (from: Timed, to: Timed) =>
  to.time > from.time && from.nav > 0
    ? written(((to.nav / from.nav) ** (YEAR / (to.time - from.time)) - 1) * 100)
    : undefined;

const monthsOf = { '1D': 0, '1M': 1, '3M': 3, '6M': 6, '1Y': 12, '3Y': 36, '5Y': 60 };

function returnOver(period: keyof typeof monthsOf, line: Timed[], latest: Timed): string | undefined {
  // A day that the month lacks runs over into the next, which dayjs would not do.
  const target = new Date(latest.time);
  const months = monthsOf[period];
  if (months) target.setMonth(target.getMonth() - months);
  else target.setDate(target.getDate() - 1);
  const end = dayjs(target).endOf('day').valueOf();
  const nav = line.filter((point) => point.time <= end && point.nav > 0).pop()?.nav;
  if (!nav) return undefined;
  return months < 12
    ? written(((latest.nav - nav) / nav) * 100)
    : yearly({ time: target.getTime(), nav }, latest);
}

export type PeriodReturns = { latestNav: string; returns: Partial<Record<Period, string>> };

/** Per cent with two decimals: the plain change under a year, the yearly rate from there on and for "All". */
export function calculatePeriodReturns(points: Points): PeriodReturns {
  const line = timeline(points);
  const [oldest, latest] = [line[0], line.at(-1)];
  if (!oldest || !latest) return { latestNav: NOT_AVAILABLE, returns: {} };
  const returns = PERIODS.map((period) => [
    period,
    (period === 'All' ? yearly(oldest, latest) : returnOver(period, line, latest)) ?? NOT_AVAILABLE,
  ]);
  return { latestNav: written(latest.nav) ?? NOT_AVAILABLE, returns: Object.fromEntries(returns) };
}

/** What a chart draws of a period. It counts back from now, where a return counts back from the latest NAV. */
export function pointsSince(
  points: readonly NavPoint[],
  period: Period,
  now: dayjs.Dayjs,
): readonly NavPoint[] {
  const months = period === 'All' ? 0 : monthsOf[period];
  const cutOff = now.subtract(months, 'month').valueOf();
  return months ? points.filter(({ Dates }) => Date.parse(Dates) >= cutOff) : points;
}

/** The periods that a chart of these points offers. */
export function getAvailableTimeframes(points: Points): { label: Period; value: Period }[] {
  const line = timeline(points);
  const years = line.length ? dayjs(line.at(-1)?.time).diff(line[0]?.time, 'year', true) : -1;
  const needs = { '1D': Infinity, '1M': 0, '3M': 0, '6M': 0, '1Y': 0, '3Y': 3, '5Y': 5, All: -1 };
  return PERIODS.filter((period) => years >= needs[period]).map((period) => ({
    label: period,
    value: period,
  }));
}

/** The yearly growth in per cent over the last years before now, or over all there is. */
export function calculateCAGR(points: Points, years: number | 'since_inception' = 1): string | undefined {
  const line = timeline(points);
  const now = new Date();
  const cutOff = years === 'since_inception' ? -Infinity : now.setFullYear(now.getFullYear() - years);
  const [start, end] = [line.find(({ time }) => time >= cutOff) ?? line[0], line.at(-1)];
  return start && end && yearly(start, end);
}

type Recommendation = {
  Nav?: { Navs?: readonly (Nav | null)[] | null; Periods?: readonly (string | null)[] | null } | null;
};

/** The headline of a recommended fund: its return over the longest period that it has lived through. */
export function getReturns(fund: Recommendation | null | undefined): { returns: string; percentage: string } {
  const navs = (fund?.Nav?.Navs ?? []).map(Number);
  const at = navs.map((nav) => nav > 0).lastIndexOf(true);
  const [latest = 0, start] = [navs[0], navs[at]];
  if (!start) return { returns: '', percentage: '' };
  const period = fund?.Nav?.Periods?.[at] ?? '';
  const change = (latest - start) / start;
  const root = period === '3y' ? 1 / 3 : period === '5y' ? 0.2 : undefined;
  const percent = (root ? (1 + change) ** root - 1 : change) * 100;
  return {
    returns: `${period.toUpperCase()} Returns`,
    percentage: `${Math.round((percent + Number.EPSILON) * 100) / 100}%`,
  };
}
