import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { View } from 'react-native';

import { Press } from './Press';

jest.useFakeTimers();

const wait = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));
const tap = (name: string, pageY = 100, timestamp = Date.now()) =>
  fireEvent.press(screen.getByLabelText(name), { nativeEvent: { pageX: 20, pageY, timestamp } });

beforeEach(() => jest.advanceTimersByTime(1000));

test.each([
  ['a button', {}, 150, 1],
  ['a button', {}, 500, 2],
  ['a counter', { rapid: true }, 150, 2],
  ['a tick box', { checked: false }, 150, 2],
])('%s %j, tapped again after %i ms, acts %i times', async (_what, props, pause, times) => {
  const onPress = jest.fn();
  render(<Press label="Go" onPress={onPress} {...props} />);
  tap('Go');
  await wait(pause);
  tap('Go', 104);
  expect(onPress).toHaveBeenCalledTimes(times);
});

test('a double tap stays one when a busy phone hands its halves over far apart', async () => {
  const onPress = jest.fn();
  render(<Press label="Go" onPress={onPress} />);
  const touched = Date.now();
  tap('Go');
  await wait(900);
  tap('Go', 100, touched + 120);
  expect(onPress).toHaveBeenCalledTimes(1);
});

test('it rests for as long as its promise is at work', async () => {
  const onPress = jest.fn(() => new Promise((resolve) => setTimeout(resolve, 5000)));
  render(<Press label="Pay" onPress={onPress} />);
  tap('Pay');
  await wait(3000);
  tap('Pay');
  expect(onPress).toHaveBeenCalledTimes(1);
  expect(screen.getByLabelText('Pay')).toBeBusy();
  await wait(2000);
  tap('Pay');
  expect(onPress).toHaveBeenCalledTimes(2);
  await wait(5000);
});

test('a row that has just moved under the finger waits a moment; the rest of the screen does not', async () => {
  const pressed: string[] = [];
  const rows = (...names: string[]) => (
    <View>
      {names.map((name) => (
        <Press key={name} label={name} onPress={() => pressed.push(name)} />
      ))}
    </View>
  );
  render(rows('First', 'Second', 'Far'));
  tap('First');
  await wait(2000);
  screen.rerender(rows('Second', 'Far'));
  await wait(100);
  tap('Second');
  tap('Far', 400);
  await wait(400);
  tap('Second');
  expect(pressed).toEqual(['First', 'Far', 'Second']);
});
