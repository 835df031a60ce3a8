import { useVideoPlayer, VideoView } from 'expo-video';
import type { StyleProp, ViewStyle } from 'react-native';

export type VideoPlayerProps = { address: string; style?: StyleProp<ViewStyle> };

/** Plays a video at once, scaled to fit, with the player's own controls. */
export function VideoPlayer({ address, style }: VideoPlayerProps) {
  const player = useVideoPlayer(address, (fresh) => fresh.play());
  return <VideoView player={player} contentFit="contain" nativeControls style={style} />;
}
