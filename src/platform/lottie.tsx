import PhoneLottie, { type AnimationObject } from 'lottie-react-native';
import { useImperativeHandle, useRef, type Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type LottieHandle = {
  /** Plays from the first frame. */
  play: () => void;
  pause: () => void;
};

export type LottieProps = {
  /** A packaged animation or the address of one. One that cannot be loaded leaves the box empty. */
  source: AnimationObject | { uri: string };
  autoPlay?: boolean;
  loop?: boolean;
  resizeMode?: 'cover' | 'contain';
  style?: StyleProp<ViewStyle>;
  /** Called at the end of an animation that does not loop. */
  onAnimationFinish?: () => void;
  ref?: Ref<LottieHandle>;
};

export function LottieView({ ref, onAnimationFinish, ...props }: LottieProps) {
  const player = useRef<PhoneLottie>(null);
  useImperativeHandle(
    ref,
    () => ({ play: () => player.current?.play(), pause: () => player.current?.pause() }),
    [],
  );
  return (
    <PhoneLottie
      {...props}
      ref={player}
      onAnimationFinish={(cancelled) => {
        if (!cancelled) onAnimationFinish?.();
      }}
    />
  );
}
