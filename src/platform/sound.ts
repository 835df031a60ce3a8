import { createAudioPlayer } from 'expo-audio';

import { setAudioMode } from './audioMode';

/** Times in seconds. The duration is missing while it isn't known. */
export type SoundStatus = { position: number; duration?: number; playing: boolean; finished: boolean };
export type Sound = { play: () => void; pause: () => void; rewind: () => void; release: () => void };

/** Told how a sound goes on; nothing when it broke off and is released. */
export type SoundListener = (status: SoundStatus | undefined) => void;

/** Opens an address and starts playing; answers once it is heard. Throws when that can't be done. */
export async function playSound(uri: string, onStatus: SoundListener): Promise<Sound> {
  await setAudioMode().catch(() => {});
  const player = createAudioPlayer({ uri }, { updateInterval: 250 });
  const sound: Sound = {
    play: () => player.play(),
    pause: () => player.pause(),
    rewind: () => {
      player.pause();
      player.seekTo(0).catch(() => {});
    },
    release: () => {
      player.removeAllListeners('playbackStatusUpdate');
      player.remove();
    },
  };
  return new Promise((resolve, reject) => {
    player.addListener('playbackStatusUpdate', (status) => {
      if (status.error) {
        sound.release();
        reject(new Error(status.error));
        onStatus(undefined);
        return;
      }
      if (!status.isLoaded) return;
      resolve(sound);
      const { currentTime: position, duration, playing, didJustFinish: finished } = status;
      onStatus({ position, duration: duration || undefined, playing, finished });
    });
    player.play();
  });
}
