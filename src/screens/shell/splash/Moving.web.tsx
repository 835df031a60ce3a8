import { useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';

import type { MovingProps, Pose } from './Moving';

const frame = ({ opacity = 1, scale = 1, x = 0, y = 0 }: Pose) => ({
  opacity,
  transform: `translate(${x}px, ${y}px) scale(${scale})`,
});

/** The browser's own animations run beside the code that is loading meanwhile. */
export function Moving({ from, to, duration, delay = 0, landing, still, children }: MovingProps) {
  const box = useRef<View>(null);
  const motion = useRef({ from, to, duration, delay, landing, still });
  useLayoutEffect(() => {
    const { current: step } = motion;
    const element = box.current as unknown as HTMLElement;
    const animation = element.animate([frame(step.from), frame(step.to)], {
      duration: step.still ? 0 : step.duration,
      delay: step.still ? 0 : step.delay,
      easing: step.landing ? 'cubic-bezier(0.215, 0.61, 0.355, 1)' : 'ease-in-out',
      fill: 'both',
    });
    return () => animation.cancel();
  }, []);
  return <View ref={box}>{children}</View>;
}
