export type Slice = { name: string; value: number; color: string };
/** Degrees, clockwise from the top. */
type Sweep = { start: number; end: number };

/** The slices that can be drawn, each with its part of the circle. `gap` degrees stay free between two. */
export function sweepsOf<Item extends { value: number }>(items: readonly Item[], gap = 0): (Item & Sweep)[] {
  const drawn = items.filter(({ value }) => value > 0 && Number.isFinite(value));
  const total = drawn.reduce((sum, { value }) => sum + value, 0);
  const half = drawn.length > 1 ? gap / 2 : 0;
  let used = 0;
  return drawn.map((item) => {
    const start = (360 * used) / total + half;
    used += item.value;
    // An arc that ends where it began is not drawn.
    const end = Math.min(Math.max(start, (360 * used) / total - half), start + 359.99);
    return { ...item, start, end };
  });
}

/** The place at an angle and a distance, seen from the centre. */
export function polar(degrees: number, radius: number): [x: number, y: number] {
  const angle = (degrees * Math.PI) / 180;
  return [radius * Math.sin(angle), -radius * Math.cos(angle)];
}

/** The angle of a place, seen from the centre. */
export const angleAt = (x: number, y: number): number => ((Math.atan2(x, -y) * 180) / Math.PI + 360) % 360;

/** The path of a piece of a ring around (centre, centre); with an inner radius of 0, of a pie. */
export function bandPath({ start, end }: Sweep, centre: number, outer: number, inner: number): string {
  const at = (degrees: number, radius: number) =>
    polar(degrees, radius)
      .map((offset) => (centre + offset).toFixed(3))
      .join(' ');
  const large = end - start > 180 ? 1 : 0;
  return (
    `M${at(end, outer)}A${outer} ${outer} 0 ${large} 0 ${at(start, outer)}` +
    `L${at(start, inner)}A${inner} ${inner} 0 ${large} 1 ${at(end, inner)}Z`
  );
}

/** "#rrggbb" made lighter or darker by the same step in red, green and blue. */
export const shade = (color: string, step: number): string =>
  color.replace(/[\da-f]{2}/gi, (channel) =>
    Math.max(0, Math.min(255, Number.parseInt(channel, 16) + step))
      .toString(16)
      .padStart(2, '0'),
  );
