import { createAudioPlayer, type AudioPlayer } from 'expo-audio';
import { Platform } from 'react-native';

import { setAudioMode } from './audioMode';

let player: AudioPlayer | undefined;

/** Plays the app's short sound, in silent mode too and over other apps' music. A phone that cannot stays silent. */
export async function playNotificationSound(): Promise<void> {
  try {
    // A voice note that was played meanwhile has set another mode.
    await setAudioMode({ interruptionMode: 'mixWithOthers' }).catch(() => {});
    // An iPhone must not wind back what has not loaded yet; Android calls a sound that has ended "not loaded".
    if (player && (Platform.OS !== 'ios' || player.isLoaded)) await player.seekTo(0).catch(() => {});
    // Otherwise an iPhone closes the audio session after it, and with it a running recording.
    player ??= createAudioPlayer(require('../../assets/notification.wav') as number, {
      keepAudioSessionActive: true,
    });
    player.play();
  } catch {
    // A sound is never worth an error.
  }
}
