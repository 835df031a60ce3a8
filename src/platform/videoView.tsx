import { useVideoPlayer, VideoView } from 'expo-video';
import { useEffect, useEffectEvent, useImperativeHandle, useRef, type Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type PlayerHandle = {
  /** Seconds from the start; nothing while the video has not loaded. */
  position: () => Promise<number | undefined>;
};

export type PlaybackProps = {
  ref?: Ref<PlayerHandle>;
  /** Seconds to skip once the video has loaded. */
  startAt?: number;
  onEnded?: () => void;
};

export type VideoPlayerProps = PlaybackProps & { address: string; style?: StyleProp<ViewStyle> };

/** Plays a video at once, scaled to fit, with the player's own controls. */
export function VideoPlayer({ ref, address, startAt = 0, onEnded, style }: VideoPlayerProps) {
  const player = useVideoPlayer(address, (fresh) => fresh.play());
  const isLoaded = useRef(false);
  useImperativeHandle(ref, () => ({
    position: async () => (isLoaded.current ? player.currentTime : undefined),
  }));

  const loaded = useEffectEvent(() => {
    if (!isLoaded.current && startAt) player.seekBy(startAt - player.currentTime);
    isLoaded.current = true;
  });
  const ended = useEffectEvent(() => onEnded?.());
  useEffect(() => {
    if (player.status === 'readyToPlay') loaded();
    const listeners = [
      player.addListener('statusChange', ({ status }) => status === 'readyToPlay' && loaded()),
      player.addListener('playToEnd', () => ended()),
    ];
    return () => listeners.forEach((listener) => listener.remove());
  }, [player]);

  // Android's default surface can't be turned with its parent.
  return (
    <VideoView player={player} contentFit="contain" surfaceType="textureView" nativeControls style={style} />
  );
}
