import { Asset } from 'expo-asset';

import type { playNotificationSound as play } from './notificationSound';

let player: HTMLAudioElement | undefined;

/** Browsers refuse sounds until the page has been touched. */
export const playNotificationSound: typeof play = async () => {
  try {
    player ??= new Audio(Asset.fromModule(require('../../assets/notification.wav') as number).uri);
    player.currentTime = 0;
    await player.play();
  } catch {
    // Refused: the badge says it too.
  }
};
