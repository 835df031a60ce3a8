import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useRef } from 'react';

import { whileInFront } from '@/hooks/useCovered';
import { LottieView, type LottieHandle, type LottieProps } from '@/platform/lottie';

/** An endless animation that rests while its screen is covered. */
export function LoopingLottie(props: Pick<LottieProps, 'source' | 'style'>) {
  const player = useRef<LottieHandle>(null);
  const navigation = use(NavigationContext);
  useEffect(
    () =>
      whileInFront(navigation, () => {
        const film = player.current;
        film?.play();
        return () => film?.pause();
      }),
    [navigation],
  );
  return <LottieView {...props} ref={player} autoPlay loop />;
}
