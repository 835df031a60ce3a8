import { useEffect, useImperativeHandle } from 'react';
import { StyleSheet, View } from 'react-native';
import { PlayerState, useYouTubeEvent, useYouTubePlayer, YoutubeView } from 'react-native-youtube-bridge';

import { VideoPlayer, type PlaybackProps } from './videoView';

type Size = { width: number; height: number };
type Props = PlaybackProps & Size & { videoId: string };

/** Plays a YouTube video at once. Without an identifier it plays the film at the address `standIn` the same way. */
export function YoutubePlayer({ videoId, standIn, width, height, ...playback }: Props & { standIn: string }) {
  if (!videoId) return <VideoPlayer {...playback} address={standIn} style={{ width, height }} />;
  return <Embedded {...playback} videoId={videoId} width={width} height={height} />;
}

/** The page round the player could not be loaded. Of anything else the player tells its user. */
const unreached = [-3, -2, 1001];

function Embedded({ ref, videoId, startAt = 0, onEnded, failure, width, height }: Props) {
  const player = useYouTubePlayer(videoId, {
    autoplay: true,
    playsinline: true,
    rel: false,
    startTime: startAt,
  });
  const isReady = Boolean(useYouTubeEvent(player, 'ready'));
  const error = useYouTubeEvent(player, 'error');
  useYouTubeEvent(player, 'stateChange', (state) => state === PlayerState.ENDED && onEnded?.(), [onEnded]);
  useImperativeHandle(ref, () => ({
    position: async () => (isReady ? player.getCurrentTime() : undefined),
    pause: () => void player.pause(),
  }));

  // Not in the event's own handler: the player takes commands only after the drawing that follows it.
  useEffect(() => {
    if (!isReady) return;
    void player.seekTo(startAt, true);
    void player.play();
  }, [isReady, player, startAt]);

  if (failure && error && unreached.includes(error.code))
    return <View style={[styles.failure, { width, height }]}>{failure}</View>;
  return <YoutubeView player={player} width={width} height={height} />;
}

const styles = StyleSheet.create({ failure: { justifyContent: 'center' } });
