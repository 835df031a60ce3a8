import { useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { PlaybackProps, PlayerHandle, VideoPlayerProps } from './videoView';

export type { PlaybackProps, PlayerHandle, VideoPlayerProps };

export function VideoPlayer({ ref, address, startAt = 0, onEnded, failure, style }: VideoPlayerProps) {
  const [failed, setFailed] = useState(false);
  const video = useRef<HTMLVideoElement>(null);
  useImperativeHandle(ref, () => ({
    position: async () => (video.current?.readyState ? video.current.currentTime : undefined),
    pause: () => video.current?.pause(),
  }));
  if (failed && failure) return <View style={[style, styles.failure]}>{failure}</View>;
  return (
    <View style={[styles.frame, style]}>
      {/* oxlint-disable-next-line jsx-a11y/media-has-caption -- stored videos have none */}
      <video
        ref={video}
        src={address}
        autoPlay
        controls
        playsInline
        onLoadedMetadata={({ currentTarget }) => (currentTarget.currentTime = startAt)}
        onEnded={onEnded}
        onError={() => setFailed(true)}
        style={{ width: '100%', height: '100%' }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ frame: { overflow: 'hidden' }, failure: { justifyContent: 'center' } });
