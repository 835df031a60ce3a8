import { arc } from 'd3-shape';

import { palette } from '@/theme/palette';

import { sum } from '../formulas/numbers';

export const RING = 220;
export const ringColors = ['#5E5FD5', '#FFC000'] as const;

const GAP = 3;
const radians = (degrees: number) => (degrees * Math.PI) / 180;
const band = arc().cornerRadius(4);

/** A ring needs something to show: losses count against the rest. */
export function hasRing(amounts: readonly number[]): boolean {
  // Amounts that cancel leave a remainder far below a paisa.
  const total = sum(amounts);
  return Number.isFinite(total) && total > 1e-6;
}

/** Clockwise from the top, in degrees, each followed by a gap. Only amounts above 0 share the turn. */
export function ringSlices(amounts: readonly number[]) {
  const total = sum(amounts.filter((amount) => amount > 0));
  let next = 0;
  return amounts.flatMap((amount, index) => {
    if (!(amount > 0)) return [];
    const start = next;
    const end = start + (amount / total) * (360 - GAP * amounts.length);
    next = end + GAP;
    return [{ start, end, fill: ringColors[index] ?? palette.black }];
  });
}

/** Outlines about the point (0, 0), in a box of `RING` points. */
export const ringPaths = (amounts: readonly number[]) =>
  (hasRing(amounts) ? ringSlices(amounts) : []).map(({ start, end, fill }) => ({
    fill,
    d:
      band({ innerRadius: 74.8, outerRadius: 92.4, startAngle: radians(start), endAngle: radians(end) }) ??
      '',
  }));

export const ringViewBox = `${-RING / 2} ${-RING / 2} ${RING} ${RING}`;
