import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { AppState, Text } from 'react-native';

import * as biometric from '@/platform/biometric';
import { isLockEnabled, setLockEnabled, setSessionUnlocked } from '@/screens/account/appLock';
import { names } from '@/settings';
import '@/translations';

import { AppLockGate } from './AppLockGate';

jest.mock('@/platform/biometric', () => ({ authenticate: jest.fn() }));
const authenticate = jest.mocked(biometric.authenticate);

let changeState: (state: 'active' | 'background') => void;
beforeEach(async () => {
  jest.useFakeTimers();
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_event, listener) => {
    changeState = listener;
    return { remove: () => {} };
  });
  AppState.currentState = 'active';
  authenticate.mockReset().mockResolvedValue(true);
  setSessionUnlocked(false);
  await setLockEnabled(true);
});
afterEach(() => jest.useRealTimers());

const after = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const open = () =>
  render(
    <>
      <Text>A lead, opened by a link</Text>
      <AppLockGate active />
    </>,
  );

it('lets nobody in who does not prove to be the owner', async () => {
  authenticate.mockResolvedValueOnce(false);
  open();
  await after(1000);
  await after(1000);
  screen.getByText(`${names.brand} is locked`);
  fireEvent.press(screen.getByRole('button', { name: 'Unlock' }));
  await after(100);
  expect(screen.queryByText(`${names.brand} is locked`)).toBeNull();
  expect(authenticate).toHaveBeenCalledTimes(2);
});

it('lets its user out when the phone has lost its own lock', async () => {
  authenticate.mockRejectedValue(new Error('The phone has no lock'));
  open();
  await after(1000);
  await after(1000);
  screen.getByText(/has no screen lock any more/);
  fireEvent.press(screen.getByRole('button', { name: 'Logout' }));
  await after(1000);
  expect(await isLockEnabled()).toBe(false);
});

it('asks again after three minutes away, and not before', async () => {
  open();
  await after(100);
  expect(authenticate).toHaveBeenCalledTimes(1);
  for (const [away, asked] of [
    [179_000, 1],
    [180_000, 2],
  ] as const) {
    act(() => changeState('background'));
    await after(away);
    act(() => changeState('active'));
    await after(100);
    expect(authenticate).toHaveBeenCalledTimes(asked);
  }
});

it('asks again when the phone has made the screens anew meanwhile', async () => {
  const { unmount } = open();
  await after(100);
  act(() => changeState('background'));
  await after(180_000);
  // MainActivity is restarted for a new font size: the script goes on, with a new tree.
  unmount();
  open();
  await after(100);
  expect(authenticate).toHaveBeenCalledTimes(2);
});

it('asks nobody who has not turned it on', async () => {
  await setLockEnabled(false);
  open();
  await after(3000);
  expect(authenticate).not.toHaveBeenCalled();
});
