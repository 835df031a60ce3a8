import { createAudioPlayer } from 'expo-audio';
import { File } from 'expo-file-system';
import { Platform } from 'react-native';

import { setAudioMode } from './audioMode';
import { fetchFile } from './files';

/** Times in seconds. The duration is missing while it isn't known. */
export type SoundStatus = { position: number; duration?: number; playing: boolean; finished: boolean };
export type Sound = { play: () => void; pause: () => void; rewind: () => void; release: () => void };

/** Told how a sound goes on; nothing when it broke off and is released. */
export type SoundListener = (status: SoundStatus | undefined) => void;

/** How the sounds begin that are no MP3, whatever their name says. */
const beginnings: [RegExp, string][] = [
  [/^.{4}ftyp/s, 'm4a'],
  [/^RIFF/, 'wav'],
  [/^OggS/, 'ogg'],
  [/^\xff[\xf0\xf1\xf8\xf9]/, 'aac'],
];

/**
 * The address to play. The server calls every recording ".mp3", and an iPhone believes the name: there the sound is
 * fetched first and named after what it holds.
 */
async function playable(address: string): Promise<{ uri: string; copy?: File }> {
  if (Platform.OS !== 'ios' || !/^https?:/i.test(address)) return { uri: address };
  const copy = new File(await fetchFile(address, 'sound.mp3'));
  const handle = copy.open();
  const beginning = String.fromCharCode(...handle.readBytes(12));
  handle.close();
  const ending = beginnings.find(([mark]) => mark.test(beginning))?.[1];
  if (ending) copy.rename(`sound.${ending}`);
  return { uri: copy.uri, copy };
}

/** Opens an address and starts playing; answers once it is heard. Throws when that can't be done. */
export async function playSound(address: string, onStatus: SoundListener): Promise<Sound> {
  const { uri, copy } = await playable(address);
  await setAudioMode().catch(() => {});
  // Otherwise an iPhone closes the whole audio session after each sound, and cuts a recording that has begun.
  const player = createAudioPlayer({ uri }, { updateInterval: 250, keepAudioSessionActive: true });
  let held = true;
  const sound: Sound = {
    play: () => {
      if (!held) return;
      try {
        player.play();
      } catch {
        // An iPhone plays nothing beside a phone call.
        sound.release();
        onStatus(undefined);
      }
    },
    pause: () => held && player.pause(),
    rewind: () => {
      if (!held) return;
      player.pause();
      player.seekTo(0).catch(() => {});
    },
    release: () => {
      if (!held) return;
      held = false;
      player.removeAllListeners('playbackStatusUpdate');
      // Gives other apps their sound back.
      player.pause();
      // Takes it off the library's list; only the release that follows ends it.
      player.remove();
      player.release();
      if (copy?.exists) copy.delete();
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
    try {
      player.play();
    } catch (error) {
      sound.release();
      reject(error);
    }
  });
}
