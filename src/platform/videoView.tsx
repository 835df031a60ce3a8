import { useVideoPlayer, VideoView } from 'expo-video';
import {
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useState,
  type ReactNode,
  type Ref,
} from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

export type PlayerHandle = {
  /** Seconds from the start; nothing while the video has not loaded. */
  position: () => Promise<number | undefined>;
  pause: () => void;
};

export type PlaybackProps = {
  ref?: Ref<PlayerHandle>;
  /** Seconds to skip once the video has loaded. */
  startAt?: number;
  onEnded?: () => void;
  /** Drawn in place of a video that cannot be played. */
  failure?: ReactNode;
};

export type VideoPlayerProps = PlaybackProps & { address: string; style?: StyleProp<ViewStyle> };

/** Plays a video at once, scaled to fit, with the player's own controls. */
export function VideoPlayer({ ref, address, startAt = 0, onEnded, failure, style }: VideoPlayerProps) {
  const player = useVideoPlayer(address, (fresh) => fresh.play());
  const isLoaded = useRef(false);
  const [failed, setFailed] = useState(false);
  useImperativeHandle(ref, () => ({
    position: async () => (isLoaded.current ? player.currentTime : undefined),
    pause: () => player.pause(),
  }));

  const loaded = useEffectEvent(() => {
    if (!isLoaded.current && startAt) player.seekBy(startAt - player.currentTime);
    isLoaded.current = true;
  });
  const ended = useEffectEvent(() => onEnded?.());
  useEffect(() => {
    const follow = ({ status }: Pick<typeof player, 'status'>) => {
      if (status === 'readyToPlay') loaded();
      // The player's own controls would lie over a black picture.
      setFailed(status === 'error');
    };
    follow(player);
    const listeners = [
      player.addListener('statusChange', follow),
      player.addListener('playToEnd', () => ended()),
    ];
    return () => listeners.forEach((listener) => listener.remove());
  }, [player]);

  if (failed && failure) return <View style={[style, styles.failure]}>{failure}</View>;
  // Android's default surface can't be turned with its parent.
  return (
    <VideoView player={player} contentFit="contain" surfaceType="textureView" nativeControls style={style} />
  );
}

const styles = StyleSheet.create({ failure: { justifyContent: 'center' } });
