import { act, render, screen } from '@testing-library/react-native';
import { AccessibilityInfo, Text } from 'react-native';

import { Slider } from './Slider';

const draw = ({ item }: { item: { id: string } }) => <Text>{item.id}</Text>;

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('moves on by itself, from the last slide to the first', () => {
  const onSnap = jest.fn();
  render(<Slider data={[{ id: 'a' }, { id: 'b' }, { id: 'c' }]} renderItem={draw} onSnap={onSnap} />);
  act(() => jest.advanceTimersByTime(9000));
  expect(onSnap.mock.calls).toEqual([[1], [2], [0]]);
});

test('rests while a screen reader is on', async () => {
  jest.mocked(AccessibilityInfo.isScreenReaderEnabled).mockResolvedValueOnce(true);
  const onSnap = jest.fn();
  render(<Slider data={[{ id: 'a' }, { id: 'b' }]} renderItem={draw} onSnap={onSnap} />);
  await act(() => Promise.resolve());
  act(() => jest.advanceTimersByTime(9000));
  expect(onSnap).not.toHaveBeenCalled();
});

test('shows a single slide without moving, and nothing without slides', () => {
  const onSnap = jest.fn();
  const { rerender, toJSON } = render(<Slider data={[{ id: 'a' }]} renderItem={draw} onSnap={onSnap} />);
  screen.getByText('a');
  act(() => jest.advanceTimersByTime(9000));
  expect(onSnap).not.toHaveBeenCalled();
  rerender(<Slider data={[]} renderItem={draw} />);
  expect(toJSON()).toBeNull();
});
