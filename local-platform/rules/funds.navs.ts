import { addDays, addMonths, dayMs, momentOf, today, weekdayOf } from '../engine/clock';
import type { Rec } from '../engine/records';

/** NAVs are never stored: each follows from the scheme's curve and the day, "YYYY-MM-DD". */
export interface Curve {
  /** Plans of one fund share it, and so rise and fall together. */
  seed: number;
  launch: string;
  /** About where the NAV stands at the start of 2026. */
  level: number;
  /** Both for a year: 0.12 is 12 %. */
  growth: number;
  swing: number;
}

export interface NavPoint {
  day: string;
  nav: number;
}

export type Scheme = Rec<'MfuScheme'>;

const numberOf = (day: string) => Date.parse(day) / dayMs;
const anchor = numberOf('2026-01-01');

export const round = (value: number, decimals = 2) => Math.round(value * 10 ** decimals) / 10 ** decimals + 0;

/** How the registrars write a day. Noon in India is that day in nearly every time zone. */
export const stampOf = (day: string) => momentOf(day, 12);

/** The day itself, or the Friday before a weekend. */
export function tradingDay(day: string): string {
  const weekday = weekdayOf(day);
  return weekday % 6 ? day : addDays(day, weekday ? -1 : -2);
}

// As in engine/seeds.ts.
const { imul } = Math;

/** From -1 to 1, always the same for the same two numbers. */
function toss(seed: number, step: number): number {
  let value = imul(seed, 0x9e3779b1) ^ imul(step, 0x85ebca6b);
  value = imul(value ^ (value >>> 16), 0x7feb352d);
  value = imul(value ^ (value >>> 15), 0x846ca68b);
  return (value ^ (value >>> 16)) / 2 ** 31;
}

/** Looks like a random walk, but any day can be read without the days before it: waves of 1 to 512 days, added up. */
function wander(seed: number, day: number): number {
  let sum = 0;
  for (let length = 1; length <= 512; length *= 2) {
    const step = Math.floor(day / length);
    const [from, to] = [toss(seed * 1024 + length, step), toss(seed * 1024 + length, step + 1)];
    sum += (from + (to - from) * (day / length - step)) * Math.sqrt(length / 365);
  }
  return sum;
}

const market = 7;

function priceOf({ seed, level, growth, swing }: Curve, day: string): number {
  const at = numberOf(day);
  const mood = 0.6 * wander(market, at) + 0.4 * wander(seed, at);
  return round(level * Math.exp((growth * (at - anchor)) / 365 + swing * mood), 4);
}

export const curveOf = (scheme: Scheme) => scheme.$curve as Curve;

/** The last NAV on or before a day; none before the launch. A day still to come has today's. */
export function navOn(scheme: Scheme, day: string = today()): NavPoint | undefined {
  const now = today();
  const traded = tradingDay(day < now ? day : now);
  const curve = curveOf(scheme);
  return traded < curve.launch ? undefined : { day: traded, nav: priceOf(curve, traded) };
}

/** One NAV for each trading day, oldest first, from the launch at the earliest to today at the latest. */
export function navsOf(curve: Curve, from = curve.launch, to = today()): NavPoint[] {
  const points: NavPoint[] = [];
  const last = Math.min(numberOf(to), numberOf(today()));
  for (let at = Math.max(numberOf(from), numberOf(curve.launch)); at <= last; at += 1) {
    const date = new Date(at * dayMs);
    if (date.getUTCDay() % 6 === 0) continue;
    const day = date.toISOString().slice(0, 10);
    points.push({ day, nav: priceOf(curve, day) });
  }
  return points;
}

/** Dividend plans pay out a little of their NAV late in every quarter. */
export function dividendsOf(scheme: Scheme, from: string, to: string): { day: string; perUnit: number }[] {
  if (scheme.PlanOpt !== 'DIV') return [];
  const curve = curveOf(scheme);
  const dividends = [];
  for (let due = `${curve.launch.slice(0, 4)}-03-20`; ; due = addMonths(due, 3)) {
    const day = tradingDay(due);
    if (day > to || day > today()) return dividends;
    if (day >= from && day > curve.launch)
      dividends.push({ day, perUnit: round(priceOf(curve, day) * 0.012) });
  }
}
