/** The length of the line between two steps. */
export const CONNECTOR = 80;
/** Of both arrows' runs, in milliseconds. */
export const CYCLE = 5001;

function share(time: number, from: number, to: number) {
  'worklet';
  return Math.min(1, Math.max(0, (time - from) / (to - from)));
}

function eased(part: number) {
  'worklet';
  return part < 0.5 ? 2 * part * part : 1 - 2 * (1 - part) * (1 - part);
}

/** Where the first or the second arrow stands at a time of the cycle. One clock keeps the two in step. */
export function arrowAt(second: boolean, time: number) {
  'worklet';
  return second
    ? {
        x: CONNECTOR * share(time, 2700, 4700),
        opacity: eased(share(time, 2500, 2700)) - eased(share(time, 4700, 5000)),
      }
    : { x: CONNECTOR * share(time, 0, 2000), opacity: 1 - share(time, 1800, 2000) };
}
