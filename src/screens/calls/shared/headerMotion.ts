/** The collapsing header at one scroll offset: its height, and how its picture is scaled and moved. */
export type Pose = { height: number; scale: number; left: number; top: number };

const LOWEST = 175;
const SMALLEST = 0.59;
const LARGEST = 1.3;
const TITLE_TOP = 28;

function between(lowest: number, value: number, highest: number) {
  'worklet';
  return Math.min(Math.max(value, lowest), highest);
}

/** Follows the finger in a straight line, and grows while the list is pulled down. */
export function followingPose(offset: number, headerHeight: number): Pose {
  'worklet';
  const way = Math.min(offset / 400, 1);
  const pull = between(0, -offset / (headerHeight / 8), 1);
  return {
    height: headerHeight + (LOWEST - headerHeight) * way,
    scale: offset < 0 ? 1 + (LARGEST - 1) * pull : 1 + (SMALLEST - 1) * way,
    left: 60 * way,
    top: 35 * way,
  };
}

/** Where the springs of the other header are headed. */
export function chasedPose(offset: number, headerHeight: number): Pose {
  'worklet';
  return {
    height: between(LOWEST, headerHeight - offset / 2.1, headerHeight),
    scale: between(SMALLEST, (800 - offset) / 800, LARGEST),
    left: between(0, offset / 6.66, 60),
    top: between(0, offset / 11.4, 35),
  };
}

export function titleOpacity(offset: number, headerHeight: number, inset: number): number {
  'worklet';
  return between(0, 1 - offset / (headerHeight - (TITLE_TOP + inset) / 0.8), 1);
}
