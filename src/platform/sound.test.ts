import { createAudioPlayer } from 'expo-audio';
import { Platform } from 'react-native';

import { fetchFile } from './files';
import { playSound } from './sound';

jest.mock('expo-audio', () => ({ createAudioPlayer: jest.fn(), setAudioModeAsync: jest.fn(async () => {}) }));
jest.mock('./files', () => ({ fetchFile: jest.fn(async () => 'file:///cache/sound.mp3') }));

let content = '';
/** AudioModule.swift: `play` first takes the audio session, which a phone call does not give away. */
let isCalling = false;
const mockContent = () => Uint8Array.from(content, (sign) => sign.charCodeAt(0));
jest.mock('expo-file-system', () => ({
  File: class {
    exists = true;
    uri: string;
    constructor(uri: string) {
      this.uri = uri;
    }
    open = () => ({ readBytes: (count: number) => mockContent().slice(0, count), close() {} });
    rename(name: string) {
      this.uri = this.uri.replace(/[^/]+$/, name);
    }
    delete() {
      this.exists = false;
    }
  },
}));

type Listener = (status: object) => void;

/**
 * As AudioModule.kt and AudioModule.swift have it: `remove` only forgets the player, which plays on until it is paused
 * or released. A released one can't be spoken to. Without `keepAudioSessionActive` a pause ends everybody's session.
 */
class Player {
  playing = false;
  released = false;
  listener?: Listener;
  constructor(
    readonly uri: string,
    readonly options: { keepAudioSessionActive?: boolean },
  ) {}
  #speak(playing = this.playing) {
    if (this.released) throw new Error('The shared object was released');
    this.playing = playing;
  }
  addListener(_name: string, listener: Listener) {
    this.listener = listener;
  }
  removeAllListeners() {
    this.listener = undefined;
  }
  play() {
    if (isCalling) throw new Error('Session activation failed');
    this.#speak(true);
    // AVPlayer takes the name's word for what a file holds.
    const fails = Platform.OS === 'ios' && this.uri.endsWith('.mp3') && content.includes('ftyp');
    this.listener?.(fails ? { error: 'Cannot Open' } : { isLoaded: true, playing: true, duration: 4 });
  }
  pause = () => this.#speak(false);
  seekTo = async () => this.#speak();
  remove = () => this.#speak();
  release() {
    this.#speak(false);
    this.released = true;
  }
}

let player: Player;
beforeEach(() => {
  jest.mocked(createAudioPlayer).mockImplementation((source, options = {}) => {
    player = new Player((source as { uri: string }).uri, options);
    return player as never;
  });
});
afterEach(() => jest.restoreAllMocks());

const note = 'https://cdn.example.com/note.mp3';

test.each(['ios', 'android'] as const)(
  'a sound that is released on %s is silent for good',
  async (system) => {
    jest.replaceProperty(Platform, 'OS', system);
    content = 'ID3';
    const sound = await playSound(note, () => {});
    expect([player.playing, player.options.keepAudioSessionActive]).toEqual([true, true]);
    sound.release();
    expect([player.playing, player.released]).toEqual([false, true]);
    // Others may still hold it.
    sound.pause();
    sound.play();
    sound.release();
  },
);

test.each([
  ['an AAC recording', '\0\0\0\x1cftypM4A ', 'sound.m4a'],
  ['an MP3', '\xff\xfb\x90\x64', 'sound.mp3'],
])('an iPhone is given %s under a name that it believes', async (_name, beginning, name) => {
  jest.replaceProperty(Platform, 'OS', 'ios');
  content = beginning;
  await playSound(note, () => {});
  expect(player.uri).toBe(`file:///cache/${name}`);
  expect(fetchFile).toHaveBeenCalledWith(note, expect.any(String));
});

test('a sound that is refused beside a phone call ends, and can be opened again', async () => {
  content = 'ID3';
  const onStatus = jest.fn();
  const sound = await playSound(note, onStatus);
  sound.pause();
  isCalling = true;
  sound.play();
  expect(onStatus).toHaveBeenLastCalledWith(undefined);
  expect(player.released).toBe(true);
  await expect(playSound(note, onStatus)).rejects.toThrow('Session activation failed');
  expect(player.released).toBe(true);
  isCalling = false;
});
