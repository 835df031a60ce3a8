import { amountOf } from '@/utils/amounts';

import { compounded } from '../formulas/growth';
import { sum } from '../formulas/numbers';
import { calculateXIRR } from '../formulas/rate';

/** `month` counts calendar months. A NAV of 0 stands for none: on such a day nothing is bought, moved or valued. */
export type Point = { time: number; month: number; nav: number };

type Series = { Dates?: readonly string[] | null; Navs?: readonly (number | string | null)[] | null };

export function pointsOf(series: Series | null | undefined): Point[] {
  const { Dates, Navs } = series ?? {};
  if (!Dates || !Navs) return [];
  return Dates.map((text, index) => {
    const date = new Date(text);
    return {
      time: date.getTime(),
      month: date.getFullYear() * 12 + date.getMonth(),
      nav: Math.max(0, amountOf(Navs[index])),
    };
  });
}

/** The amount is raised every twelve calendar months after the anchor. */
const steppedUp = (amount: number, stepUp: number, anchor: Point, point: Point) =>
  compounded(amount, stepUp, Math.floor((point.month - anchor.month) / 12));

/** An instalment on every day. Nothing comes of points of which none has a NAV. */
export function replaySip(points: readonly Point[], amount: number, stepUp: number) {
  const anchor = points.find(({ nav }) => nav);
  if (!anchor) return undefined;
  let held = 0;
  const rows = points.map((point) => {
    const paid = point.nav ? steppedUp(amount, stepUp, anchor, point) : 0;
    const units = point.nav ? paid / point.nav : 0;
    held += units;
    return { ...point, paid, units, value: held * point.nav };
  });
  const priced = rows.filter(({ nav }) => nav);
  const last = priced.at(-1) ?? { ...anchor, value: 0 };
  const flows = priced.map(({ paid, time }) => ({ amount: -paid, time }));
  return {
    rows,
    invested: sum(priced.map(({ paid }) => paid)),
    value: last.value,
    endNav: last.nav,
    xirr: calculateXIRR([...flows, { amount: last.value, time: last.time }]),
  };
}

/** A sum is invested on the first day, and an amount taken out on each later one while something is left. */
export function replaySwp(points: readonly Point[], investment: number, amount: number) {
  const first = points.find(({ nav }) => nav);
  if (!first) return undefined;
  let units = 0;
  let left = 0;
  let endNav = 0;
  const rows = points.map((point) => {
    let withdrawal = 0;
    if (point.nav) {
      const value = point === first ? investment : units * point.nav;
      withdrawal = point === first ? 0 : Math.min(amount, value);
      left = value - withdrawal;
      units = left / point.nav;
      endNav = point.nav;
    }
    return { ...point, withdrawal, left, units };
  });
  return { rows, withdrawn: sum(rows.map(({ withdrawal }) => withdrawal)), left, endNav };
}

/** Two histories side by side, by place. Of a younger scheme and an older one, the days that both have. */
function paired(source: readonly Point[], target: readonly Point[]) {
  const pair = (point: Point, targetNav = 0) => ({
    ...point,
    targetNav,
    priced: point.nav > 0 && targetNav > 0,
  });
  if (source.length === target.length) return source.map((point, index) => pair(point, target[index]?.nav));
  const navs = new Map(target.map(({ time, nav }) => [time, nav]));
  return source.filter(({ time }) => navs.has(time)).map((point) => pair(point, navs.get(point.time)));
}

/** A sum is invested in the source and moved into the target bit by bit. */
export function replayStp(
  source: readonly Point[],
  target: readonly Point[],
  { investment, amount, stepUp }: Record<'investment' | 'amount' | 'stepUp', number>,
) {
  const pairs = paired(source, target);
  const priced = pairs.filter((pair) => pair.priced);
  const [first, anchor = first] = priced;
  const last = priced.at(-1);
  if (!first || !anchor || !last) return undefined;

  let sourceUnits = 0;
  let targetUnits = 0;
  let inSource = 0;
  let inTarget = 0;
  const rows = pairs.map((pair) => {
    let moved = 0;
    if (pair.priced) {
      const value = pair === first ? investment : sourceUnits * pair.nav;
      moved = pair === first ? 0 : Math.min(steppedUp(amount, stepUp, anchor, pair), value);
      inSource = value - moved;
      sourceUnits = inSource / pair.nav;
      targetUnits += moved / pair.targetNav;
      inTarget = targetUnits * pair.targetNav;
    }
    return { ...pair, moved, value: inSource + inTarget };
  });
  return {
    rows,
    span: { start: new Date(first.time), end: new Date(last.time) },
    transferred: sum(rows.map(({ moved }) => moved)),
    inSource,
    inTarget,
    // The transfers stay inside the plan.
    xirr: calculateXIRR([
      { amount: -investment, time: first.time },
      { amount: inSource + inTarget, time: last.time },
    ]),
  };
}
