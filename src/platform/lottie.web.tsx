import type { AnimationItem } from 'lottie-web';
import { useEffect, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import type { LottieProps } from './lottie';

export type { LottieHandle, LottieProps } from './lottie';

const fit = { cover: 'xMidYMid slice', contain: 'xMidYMid meet' };

/** The light player draws SVG and, unlike the full one, never evaluates expressions of an animation. */
export function LottieView({
  source,
  autoPlay = false,
  loop = true,
  resizeMode = 'contain',
  style,
  onAnimationFinish,
  ref,
}: LottieProps) {
  const box = useRef<View>(null);
  const player = useRef<AnimationItem>(null);
  const wanted = useRef<boolean>(undefined);
  const finished = useRef(onAnimationFinish);
  useEffect(() => {
    finished.current = onAnimationFinish;
  });

  const address = 'uri' in source ? source.uri : undefined;
  const film = 'uri' in source ? undefined : source;

  useEffect(() => {
    let gone = false;
    const load = async () => {
      const { default: lottie } = await import('lottie-web/build/player/lottie_light');
      if (gone || !box.current) return;
      const animation = lottie.loadAnimation({
        container: box.current as unknown as Element,
        renderer: 'svg',
        loop,
        autoplay: wanted.current ?? autoPlay,
        rendererSettings: { preserveAspectRatio: fit[resizeMode] },
        // The player writes into the data it is given.
        ...(film ? { animationData: structuredClone(film) } : { path: address }),
      });
      animation.addEventListener('complete', () => finished.current?.());
      player.current = animation;
    };
    load().catch(() => {});
    return () => {
      gone = true;
      player.current?.destroy();
      player.current = null;
    };
  }, [address, film, loop, autoPlay, resizeMode]);

  useImperativeHandle(
    ref,
    () => ({
      play: () => {
        wanted.current = true;
        player.current?.goToAndPlay(0, true);
      },
      pause: () => {
        wanted.current = false;
        player.current?.pause();
      },
    }),
    [],
  );

  return <View ref={box} style={[styles.box, style]} aria-hidden />;
}

const styles = StyleSheet.create({ box: { overflow: 'hidden' } });
