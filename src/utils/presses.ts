import { sinceAnswer } from '@/platform/alert';
import { noteTouch } from '@/platform/presentations';
import { buildConfig } from '@/settings';

/** How long, and how close by, a second tap still belongs to the first one. */
const MOMENT = 400;
const FINGERTIP = 44;

/** Phones spell the time of a touch in one way, browsers in the other. Keys and screen readers name no place. */
type Touch = { pageX?: number; pageY?: number; timestamp?: number; timeStamp?: number };

let last: { control: object; x: number; y: number; at: number; changedAt?: number } | undefined;

type Place = { x: number; y: number };
type Box = { left: number; right: number; top: number; bottom: number };
/** What was pressed, as a phone or a browser knows it. */
type Target = { getBoundingClientRect?: () => Box } | null;

/** Whether a control stands where somebody tapped. One that cannot tell may do so. */
function covers(target: Target | undefined, { x, y }: Place): boolean {
  const box = target?.getBoundingClientRect?.();
  return !box || (box.left <= x && x <= box.right && box.top <= y && y <= box.bottom);
}

/** A browser walk taps faster than any finger, and says so when it means every tap. */
const isMeant = () => buildConfig.testHooks && Reflect.get(globalThis, 'tapIsMeant') === true;

/**
 * Whether a tap counts. The second half of a double tap does not, nor one on something that has only just come under
 * the finger; its neighbour, which the first tap missed, does. The time is the touch's own: a busy phone may hand over
 * two quick taps a second apart.
 */
export function acceptTap(control: object, touch: Touch = {}, rapid = false, target?: Target): boolean {
  const { pageX: x, pageY: y } = touch;
  noteTouch();
  if (x === undefined || y === undefined) return true;
  // A dialog does not tell where it was tapped, and what it covered lies under the finger at once.
  if (sinceAnswer() < MOMENT && !isMeant()) return false;
  const at = touch.timestamp ?? touch.timeStamp ?? Date.now();
  if (last && Math.hypot(x - last.x, y - last.y) < FINGERTIP && !isMeant()) {
    const quick = at - last.at < MOMENT;
    const moved = last.changedAt !== undefined && Date.now() - last.changedAt < MOMENT;
    if (last.control === control ? quick && !rapid : (quick || moved) && covers(target, last)) return false;
  }
  last = { control, x, y, at };
  return true;
}

/** The control has done its work or has left the screen: something else may stand in its place now. */
export function noteChange(control: object) {
  if (last?.control === control) last.changedAt = Date.now();
}

let wished = false;

/** What runs from here until the script next rests is done at the user's wish, not for a late answer. */
export function markWish() {
  wished = true;
  void Promise.resolve().then(() => (wished = false));
}

export const isWished = () => wished;
