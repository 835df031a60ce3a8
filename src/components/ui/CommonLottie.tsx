import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useRef } from 'react';
import { Dimensions, type StyleProp, type ViewStyle } from 'react-native';

import { whileInFront } from '@/hooks/useCovered';
import { LottieView, type LottieHandle } from '@/platform/lottie';
import { getImage } from '@/utils/images';

const { width, height } = Dimensions.get('window');
const defaultBox = { width: 0.2 * width, height: 0.05 * height };

type Animation = { path: string; name: string; style?: StyleProp<ViewStyle> };

type Props = {
  /** Folder and file of one animation in the object store. */
  path?: string;
  name?: string;
  /** Several animations, drawn one after the other; they win over `path` and `name`. */
  animations?: readonly Animation[];
  /** All play again after so many milliseconds. */
  interval?: number;
  autoPlay?: boolean;
  loop?: boolean;
  style?: StyleProp<ViewStyle>;
};

export function CommonLottie({
  path,
  name,
  animations = [],
  interval = 4000,
  autoPlay = true,
  loop = false,
  style = defaultBox,
}: Props) {
  const single = path && name ? [{ path, name }] : [];
  const list: readonly Animation[] = animations.length ? animations : single;
  const players = useRef(new Map<number, LottieHandle>());
  const count = list.length;
  const navigation = use(NavigationContext);

  useEffect(() => {
    if (!autoPlay || !count) return;
    const play = () => players.current.forEach((player) => player.play());
    return whileInFront(navigation, () => {
      play();
      const timer = setInterval(play, interval);
      return () => clearInterval(timer);
    });
  }, [interval, autoPlay, count, navigation]);

  return list.map((animation, at) => (
    <LottieView
      key={`${at} ${animation.path}/${animation.name}`}
      ref={(player) => {
        if (player) players.current.set(at, player);
        return () => {
          players.current.delete(at);
        };
      }}
      source={{ uri: getImage(animation.path, animation.name) }}
      // An iPhone forgets a command that comes before the animation has loaded.
      autoPlay={autoPlay}
      loop={loop}
      resizeMode="cover"
      style={[style, animation.style]}
    />
  ));
}
