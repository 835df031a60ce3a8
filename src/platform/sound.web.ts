import type { Sound, SoundStatus } from './sound';

export type { Sound, SoundStatus };

/** Opens an address for playing and starts. Throws when that can't be done. */
export async function playSound(uri: string, onStatus: (status: SoundStatus) => void): Promise<Sound> {
  const player = new Audio(uri);
  const tell = () =>
    onStatus({
      position: player.currentTime,
      // A fresh recording doesn't know its length.
      duration: Number.isFinite(player.duration) ? player.duration : undefined,
      playing: !player.paused,
      finished: player.ended,
    });
  const events = ['timeupdate', 'durationchange', 'play', 'pause', 'ended'];
  for (const event of events) player.addEventListener(event, tell);
  await player.play();
  return {
    play: () => void player.play().catch(() => {}),
    pause: () => player.pause(),
    rewind: () => {
      player.pause();
      player.currentTime = 0;
    },
    release: () => {
      for (const event of events) player.removeEventListener(event, tell);
      player.pause();
      player.removeAttribute('src');
      player.load();
    },
  };
}
