import type { Sound, SoundListener, SoundStatus } from './sound';

export type { Sound, SoundListener, SoundStatus };

/** Opens an address and starts playing; answers once it is heard. Throws when that can't be done. */
export async function playSound(uri: string, onStatus: SoundListener): Promise<Sound> {
  const player = new Audio(uri);
  const listeners = new AbortController();
  const tell = () =>
    onStatus({
      position: player.currentTime,
      // A fresh recording doesn't know its length.
      duration: Number.isFinite(player.duration) ? player.duration : undefined,
      playing: !player.paused,
      finished: player.ended,
    });
  for (const event of ['timeupdate', 'durationchange', 'play', 'pause', 'ended'])
    player.addEventListener(event, tell, listeners);
  const release = () => {
    listeners.abort();
    player.pause();
    player.removeAttribute('src');
    player.load();
  };
  const fail = () => {
    release();
    onStatus(undefined);
  };
  player.addEventListener('error', fail, listeners);
  await player.play();
  return {
    play: () => void player.play().catch(() => {}),
    pause: () => player.pause(),
    rewind: () => {
      player.pause();
      player.currentTime = 0;
    },
    release,
  };
}
