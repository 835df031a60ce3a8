import { createAudioPlayer, type AudioPlayer } from 'expo-audio';

import { setAudioMode } from './audioMode';

let modeIsSet = false;
let player: AudioPlayer | undefined;

/** Plays the app's short sound, in silent mode too and over other apps' music. A phone that cannot stays silent. */
export async function playNotificationSound(): Promise<void> {
  try {
    if (!modeIsSet) {
      modeIsSet = true;
      await setAudioMode({
        shouldPlayInBackground: false,
        interruptionMode: 'mixWithOthers',
      }).catch(() => {});
    }
    if (!player) {
      player = createAudioPlayer(require('../../assets/notification.wav') as number);
      player.volume = 1;
    }
    await player.seekTo(0).catch(() => {});
    player.play();
  } catch {
    // A sound is never worth an error.
  }
}
