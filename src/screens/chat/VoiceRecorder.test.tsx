import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { AppState, type AppStateStatus } from 'react-native';

import '@/translations';

import { VoiceRecorder } from './VoiceRecorder';

jest.mock('@/platform/sound', () => ({}));
jest.mock('@/platform/recorder', () => ({
  askForMicrophone: async () => 'granted',
  startRecording: async () => ({ stop: async () => ({ uri: 'file:///note.m4a' }) }),
}));

afterEach(() => jest.useRealTimers());

test('a note is as long as the app was in front: the phone pauses it meanwhile', async () => {
  jest.useFakeTimers();
  const watch = jest.spyOn(AppState, 'addEventListener');
  const onRecorded = jest.fn();
  render(<VoiceRecorder onRecorded={onRecorded} onActive={() => {}} />);
  const after = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));
  const tell = (state: AppStateStatus) =>
    act(() => watch.mock.calls.forEach(([, listener]) => listener(state)));
  fireEvent.press(screen.getByRole('button', { name: 'Record a voice note' }));
  await after(5);
  tell('background');
  await after(60);
  tell('active');
  await after(2);
  expect(screen.getByRole('timer')).toHaveTextContent('00:07');
  fireEvent.press(screen.getByRole('button', { name: 'Send voice note' }));
  await after(1);
  expect(onRecorded.mock.calls[0]?.[1]).toBeCloseTo(7, 0);
});
