/*
 * Tests how voice notes behave when their bubbles, their players or the whole collection go away.
 * The first two tests draw a real `Bubble` and press its buttons; the last two drive `Players`
 * directly. The sound module is mocked, so each test decides when a sound arrives, what status it
 * reports and whether it fails.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';

import '@/translations';
import { playSound, type SoundListener } from '@/platform/sound';
import type { ChatMessage } from '@/session/chat/message';

import { Bubble } from './Bubble';
import { Players } from './players';

jest.mock('@/platform/sound', () => ({ playSound: jest.fn() }));

/**
 * The file is named after the id, so two notes with different ids have different players, and
 * drawing the same id again finds the same one.
 */
const note = (_id: string, duration: number): ChatMessage => ({
  _id,
  username: 'bala',
  type: 'lead',
  typeId: 'l',
  message: '',
  file: `${_id}.mp3`,
  createdAt: '2026-01-05T10:00:00.000Z',
  duration,
});
const draw = (message: ChatMessage) => (
  <Bubble
    id={message._id}
    message={message}
    isOwn={false}
    isFirst
    isLast
    isSelected={false}
    isDimmed={false}
    onLongPress={() => {}}
    onPressOut={() => {}}
  />
);

test('a bubble that the list uses again for another voice note is that note', () => {
  // `rerender` keeps the component mounted and changes its props alone, as a list does that
  // recycles rows.
  const { rerender } = render(draw(note('a', 4)));
  screen.getByText('0:00 / 0:04');
  rerender(draw(note('b', 9)));
  screen.getByText('0:00 / 0:09');
});

test('a voice note goes on while the list takes its row away', async () => {
  const sound = { play: jest.fn(), pause: jest.fn(), rewind: jest.fn(), release: jest.fn() };
  jest.mocked(playSound).mockImplementation(async (_uri, onStatus) => {
    // The status arrives before the sound is returned, so the button has turned to 'Pause' once
    // the press is through.
    onStatus({ position: 1, duration: 4, playing: true, finished: false });
    return sound;
  });
  const { unmount } = render(draw(note('c', 4)));
  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Play' })));
  unmount();
  render(draw(note('c', 4)));
  expect(sound.release).not.toHaveBeenCalled();
  fireEvent.press(screen.getByRole('button', { name: 'Pause' }));
  expect(sound.pause).toHaveBeenCalled();
});

test('who leaves before a voice note has come neither hears it nor is told that it failed', async () => {
  const sound = { play: jest.fn(), pause: jest.fn(), rewind: jest.fn(), release: jest.fn() };
  const player = new Players().of('d.mp3', 4);
  // Takes the promise's `resolve` from the mock below, so the sound can arrive after the release.
  let come = (_sound: typeof sound) => {};
  jest.mocked(playSound).mockImplementation(() => new Promise((resolve) => (come = resolve)));
  // Not awaited here: it settles only when `come` is called, and the release has to fall in
  // between.
  const first = player.toggle('d.mp3');
  player.release();
  come(sound);
  await first;
  expect(sound.release).toHaveBeenCalled();

  let fail = (_error: Error) => {};
  jest.mocked(playSound).mockImplementation(() => new Promise((_resolve, reject) => (fail = reject)));
  const second = player.toggle('d.mp3');
  player.release();
  fail(new Error('offline'));
  // Would throw if the player passed the late failure on; `toggle` has to end quietly here.
  await second;
  expect(player.state).toMatchObject({ playing: false, loading: false });
});

test('a sound that the phone interrupted, or whose message is gone, is given back; a paused one keeps its place', async () => {
  // Keeps each sound's listener by its address, so the test can report a change that no button
  // caused.
  const hear: Record<string, SoundListener> = {};
  const released: string[] = [];
  const now = (playing: boolean) => ({ position: 1, duration: 4, playing, finished: false });
  jest.mocked(playSound).mockImplementation(async (uri, onStatus) => {
    hear[uri] = onStatus;
    onStatus(now(true));
    return {
      play: () => onStatus(now(true)),
      pause: () => onStatus(now(false)),
      rewind: () => {},
      release: () => void released.push(uri),
    };
  });
  const players = new Players();
  const play = (file: string) => players.of(file, 4).toggle(file);
  await play('paused.mp3');
  // The second `play` toggles the running sound to a pause. 'rung.mp3' is stopped by a bare status
  // instead, so `players.pause()` releases that one and spares the other.
  await play('paused.mp3');
  await play('rung.mp3');
  hear['rung.mp3']?.(now(false));
  players.pause();
  expect(released).toEqual(['rung.mp3']);
  await play('heard.mp3');
  players.end();
  expect(released).toEqual(['rung.mp3', 'heard.mp3']);
  expect(players.of('paused.mp3', 4).state.position).toBe(1);
  // 'heard.mp3' was released before and is not released twice; 'paused.mp3' is missing from the
  // list and goes now. The empty object stands for a message without a file.
  players.keepOnly([{ file: 'heard.mp3' }, {}]);
  expect(released).toEqual(['rung.mp3', 'heard.mp3', 'paused.mp3']);
});
