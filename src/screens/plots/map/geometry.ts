import { outlineOf, type Corner } from '../shared/plots';

export type Size = { w: number; h: number };
type Fit = { ratio: number; svgW: number; svgH: number; svgOffX: number; svgOffY: number };
/** A shift in points, then a scale about the middle of the box. */
export type Transform = { scale: number; x: number; y: number };

export type MapPlot = { Id: string; PlotNo?: string | null; Status?: string | null; SVGPath?: string | null };
/** A plot with its corners. */
export type Entry<Plot extends MapPlot = MapPlot> = Plot & { pts: Corner[] };

export const AT_REST: Transform = { scale: 1, x: 0, y: 0 };

/** The plots that can be drawn. */
export const entriesOf = <Plot extends MapPlot>(plots: readonly Plot[]): Entry<Plot>[] =>
  plots.flatMap((plot) => {
    const pts = outlineOf(plot.SVGPath);
    return pts ? [{ ...plot, pts }] : [];
  });

/** The whole picture, as large as the box allows and in its middle. */
export function fitOf(picture: Size, box: Size): Fit {
  const ratio = Math.min(box.w / picture.w, box.h / picture.h);
  const [svgW, svgH] = [picture.w * ratio, picture.h * ratio];
  return { ratio, svgW, svgH, svgOffX: (box.w - svgW) / 2, svgOffY: (box.h - svgH) / 2 };
}

/** Zooms within the limits, and keeps what lies under the focal point there. */
export function zoomed(from: Transform, wanted: number, focal: Corner, box: Size): Transform {
  'worklet';
  const scale = Math.min(6, Math.max(0.6, wanted));
  const k = scale / from.scale;
  return {
    scale,
    x: (focal.x - box.w / 2) * (1 - k) + from.x * k,
    y: (focal.y - box.h / 2) * (1 - k) + from.y * k,
  };
}

/** The pixel of the picture under a point of the box. */
export const pixelAt = (point: Corner, { scale, x, y }: Transform, fit: Fit, box: Size): Corner => ({
  x: ((point.x - box.w / 2 - x) / scale + box.w / 2 - fit.svgOffX) / fit.ratio,
  y: ((point.y - box.h / 2 - y) / scale + box.h / 2 - fit.svgOffY) / fit.ratio,
});

/** The part of the picture that the box shows, as the `viewBox` of a drawing. */
export function seenFrom(now: Transform, fit: Fit, box: Size): string {
  const { x, y } = pixelAt({ x: 0, y: 0 }, now, fit, box);
  const pixels = 1 / (now.scale * fit.ratio);
  return [x, y, box.w * pixels, box.h * pixels].join(' ');
}

/** A point lies inside when a ray from it crosses the outline an odd number of times. */
function contains(pts: readonly Corner[], { x, y }: Corner): boolean {
  const crossed = pts.filter((to, at) => {
    const from = pts.at(at - 1) ?? to;
    return to.y > y !== from.y > y && x < ((from.x - to.x) * (y - to.y)) / (from.y - to.y) + to.x;
  });
  return crossed.length % 2 === 1;
}

export const isAvailable = ({ Status }: MapPlot): boolean => Status === 'Available';

export const availableAt = <E extends Entry>(entries: readonly E[], pixel: Corner): E | undefined =>
  entries.find((entry) => isAvailable(entry) && contains(entry.pts, pixel));

/** Where a plot's number stands, and the radius of its stamp. */
export function markOf(pts: readonly Corner[]): Corner & { r: number } {
  const [xs, ys] = [pts.map(({ x }) => x), pts.map(({ y }) => y)];
  const mean = (values: number[]) => values.reduce((sum, value) => sum + value, 0) / values.length;
  const span = (values: number[]) => Math.max(...values) - Math.min(...values);
  return { x: mean(xs), y: mean(ys), r: 0.42 * Math.min(span(xs), span(ys)) };
}
