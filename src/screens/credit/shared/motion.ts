import { AccessibilityInfo } from 'react-native';

/** For an effect: plays an animation, or shows its end on a phone that is set to reduced motion. */
export function playOrSkip(play: () => () => void, skip: () => void): () => void {
  let gone = false;
  let stop: (() => void) | undefined;
  const begin = async () => {
    const isStill = await AccessibilityInfo.isReduceMotionEnabled().catch(() => false);
    if (gone) return;
    if (isStill) skip();
    else stop = play();
  };
  void begin();
  return () => {
    gone = true;
    stop?.();
  };
}
