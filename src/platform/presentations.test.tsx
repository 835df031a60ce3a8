import { act, render, screen } from '@testing-library/react-native';
import { Alert as PhoneAlert, AppState, Platform, Text } from 'react-native';

import { Modal } from '@/components/ui/Modal';

import { Alert } from './alert';
import { isSentOut, noteTouch, present, sendOut } from './presentations';
import { TopLayer } from './topLayer';

jest.useFakeTimers();
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const shown = (text: string) => Boolean(screen.queryByText(text));

type Props = { sheet?: boolean; notice?: boolean; locked?: boolean };
const App = ({ sheet, notice, locked }: Props) => (
  <>
    <Modal visible={Boolean(sheet)} animationType="slide">
      <Text>Sheet</Text>
      {sheet && (
        <Modal>
          <Text>Its question</Text>
        </Modal>
      )}
    </Modal>
    {notice && (
      <Modal>
        <Text>Notice</Text>
      </Modal>
    )}
    {locked && (
      <TopLayer>
        <Text>Locked</Text>
      </TopLayer>
    )}
  </>
);
afterEach(() => wait(1000));

it('opens a modal on an iPhone once the one before it has gone, and at once inside it', async () => {
  render(<App sheet notice />);
  expect(['Sheet', 'Its question', 'Notice'].map(shown)).toEqual([true, true, false]);
  screen.rerender(<App notice />);
  await wait(200);
  expect(shown('Notice')).toBe(false);
  await wait(400);
  expect(shown('Notice')).toBe(true);
});

it('keeps a sheet of the phone until nothing closes any more, and what comes meanwhile until it is gone', async () => {
  render(<App sheet />);
  let close = () => {};
  const compose = jest.fn(() => new Promise<void>((resolve) => (close = resolve)));
  const sent = present(compose);
  screen.rerender(<App />);
  await wait(300);
  expect(compose).not.toHaveBeenCalled();
  await wait(400);
  expect(compose).toHaveBeenCalledTimes(1);
  screen.rerender(<App notice />);
  await wait(1000);
  expect(shown('Notice')).toBe(false);
  close();
  await sent;
  await wait(600);
  expect(shown('Notice')).toBe(true);
});

it('goes on after a sheet that never answers, once a finger has reached the app', async () => {
  render(<App />);
  void present(() => new Promise(() => {}));
  await wait(200);
  screen.rerender(<App notice />);
  expect(shown('Notice')).toBe(false);
  act(noteTouch);
  expect(shown('Notice')).toBe(true);
});

it('knows a user to be away until a finger reaches the app, though an iPhone asks before it calls', async () => {
  const listen = jest.spyOn(AppState, 'addEventListener');
  await sendOut(async () => {});
  for (const state of ['inactive', 'active'] as const) listen.mock.calls.forEach(([, hear]) => hear(state));
  expect(isSentOut()).toBe(true);
  noteTouch();
  expect(isSentOut()).toBe(false);
  await expect(sendOut(() => Promise.reject(new Error('No such app')))).rejects.toThrow();
  expect(isSentOut()).toBe(false);
});

it('opens nothing above the lock', async () => {
  render(<App locked />);
  screen.rerender(<App locked notice />);
  await wait(1000);
  expect(shown('Notice')).toBe(false);
  screen.rerender(<App notice />);
  expect(shown('Notice')).toBe(true);
});

it('takes no answer to a dialog above the lock, and asks its owner again', () => {
  const ask = jest.spyOn(PhoneAlert, 'alert').mockReturnValue();
  const answer = () => ask.mock.lastCall?.[2]?.[0]?.onPress?.();
  const approve = jest.fn();
  render(<App />);
  Alert.alert('Approve the payout?', undefined, [{ text: 'Yes', onPress: approve }]);
  screen.rerender(<App locked />);
  answer();
  Alert.alert('Saved');
  expect([ask.mock.calls.length, approve.mock.calls.length]).toEqual([1, 0]);
  screen.rerender(<App />);
  answer();
  expect(approve).toHaveBeenCalledTimes(1);
  expect(ask.mock.calls.map(([title]) => title)).toEqual([
    'Approve the payout?',
    'Approve the payout?',
    'Saved',
  ]);
  answer();

  // Whoever signs out at the lock leaves no question to the next user.
  screen.rerender(<App locked />);
  Alert.alert('Delete the lead?');
  Alert.dismissAll();
  screen.rerender(<App />);
  expect(ask).toHaveBeenCalledTimes(3);
});

it('opens nothing on Android before its user is back in the app', async () => {
  jest.replaceProperty(Platform, 'OS', 'android');
  const { currentState } = AppState;
  AppState.currentState = 'background';
  const listen = jest.spyOn(AppState, 'addEventListener');
  const share = jest.fn(async () => {});
  const shared = present(share);
  await wait(5000);
  expect(share).not.toHaveBeenCalled();
  AppState.currentState = currentState;
  listen.mock.lastCall![1]('active');
  await wait(1000);
  await shared;
  expect(share).toHaveBeenCalledTimes(1);
  jest.restoreAllMocks();
});
