import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useEffect } from 'react';
import { Text } from 'react-native';

import * as tree from '@/navigation/RootTree';
import { restart } from '@/platform/restart';
import * as init from '@/session/init';

import { App } from './App';

jest.mock('@/navigation/RootTree', () => ({ RootTree: jest.fn(), prepareFirstScreen: async () => {} }));
jest.mock('@/session/init', () => ({ InitApp: jest.fn(), outwaited: () => new Promise(() => {}) }));
jest.mock('@/platform/restart', () => ({ restart: jest.fn(async () => {}) }));

const InitApp = jest.mocked(init.InitApp);
const RootTree = jest.mocked(tree.RootTree);
const nobody = { me: null, token: null };

/** Told when the first screen begins to work: to ask the server, to open dialogs. */
const opened = jest.fn();
function FirstScreen({ onReady }: { onReady: () => void }) {
  useEffect(() => {
    opened();
    onReady();
  }, [onReady]);
  return <Text>Home</Text>;
}

beforeEach(() => {
  jest.useFakeTimers();
  opened.mockReset();
  RootTree.mockImplementation(FirstScreen);
});
afterEach(() => jest.useRealTimers());
const after = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

it('opens when the splash has played, however early the start-up check was', async () => {
  InitApp.mockResolvedValue(nobody);
  render(<App />);
  await after(3200);
  expect(opened).not.toHaveBeenCalled();
  screen.getByTestId('splash');
  await after(300);
  expect(opened).toHaveBeenCalledTimes(1);
  screen.getByText('Home');
  expect(screen.queryByTestId('splash')).toBeNull();
});

it('keeps the splash until a late start-up check has ended, also when that fails', async () => {
  let fail = (_reason: Error) => {};
  InitApp.mockReturnValue(new Promise((_resolve, reject) => (fail = reject)));
  jest.spyOn(console, 'error').mockImplementation(() => {});
  render(<App />);
  await after(9000);
  expect(opened).not.toHaveBeenCalled();
  screen.getByTestId('splash');
  fail(new Error('No network'));
  await after(100);
  screen.getByText('Home');
});

it('offers a restart when a screen cannot be drawn', async () => {
  InitApp.mockResolvedValue(nobody);
  RootTree.mockImplementation(() => {
    throw new Error('Broken');
  });
  jest.spyOn(console, 'error').mockImplementation(() => {});
  render(<App />);
  await after(3600);
  screen.getByText('Oops! an error occured');
  fireEvent.press(screen.getByRole('button', { name: 'Reload' }));
  expect(restart).toHaveBeenCalledTimes(1);
});
