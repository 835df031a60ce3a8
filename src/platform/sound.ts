import { createAudioPlayer, setAudioModeAsync } from 'expo-audio';

/** Times in seconds. The duration is missing while it isn't known. */
export type SoundStatus = { position: number; duration?: number; playing: boolean; finished: boolean };
export type Sound = { play: () => void; pause: () => void; rewind: () => void; release: () => void };

/** Opens an address for playing and starts. Throws when that can't be done. */
export async function playSound(uri: string, onStatus: (status: SoundStatus) => void): Promise<Sound> {
  await setAudioModeAsync({ allowsRecording: false, playsInSilentMode: true }).catch(() => {});
  const player = createAudioPlayer({ uri }, { updateInterval: 250 });
  const updates = player.addListener('playbackStatusUpdate', (status) => {
    if (!status.isLoaded) return;
    const { currentTime: position, duration, playing, didJustFinish: finished } = status;
    onStatus({ position, duration: duration || undefined, playing, finished });
  });
  player.play();
  return {
    play: () => player.play(),
    pause: () => player.pause(),
    rewind: () => {
      player.pause();
      player.seekTo(0).catch(() => {});
    },
    release: () => {
      updates.remove();
      player.remove();
    },
  };
}
