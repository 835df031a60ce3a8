import { StyleSheet, View } from 'react-native';

import type { VideoPlayerProps } from './videoView';

export type { VideoPlayerProps };

export function VideoPlayer({ address, style }: VideoPlayerProps) {
  return (
    <View style={[styles.frame, style]}>
      {/* oxlint-disable-next-line jsx-a11y/media-has-caption -- stored videos have none */}
      <video src={address} autoPlay controls playsInline style={{ width: '100%', height: '100%' }} />
    </View>
  );
}

const styles = StyleSheet.create({ frame: { overflow: 'hidden' } });
