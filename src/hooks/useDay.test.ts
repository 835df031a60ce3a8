import { act, renderHook } from '@testing-library/react-native';
import { AppState, type AppStateStatus } from 'react-native';

import { useDay } from './useDay';

afterEach(() => jest.useRealTimers());

test('a screen that was left open overnight learns of the new day, once', () => {
  jest.useFakeTimers({ now: new Date(2026, 11, 26, 18) });
  const onNewDay = jest.fn();
  const { result } = renderHook(() => useDay(undefined, onNewDay));
  const evening = result.current;
  const comeBack = (at: Date) => {
    jest.setSystemTime(at);
    act(() => jest.advanceTimersByTime(60_000));
    return result.current;
  };
  expect(comeBack(new Date(2026, 11, 26, 23))).toBe(evening);
  expect(onNewDay).not.toHaveBeenCalled();
  const morning = comeBack(new Date(2026, 11, 27, 9));
  expect(morning).not.toBe(evening);
  expect(comeBack(new Date(2026, 11, 27, 10))).toBe(morning);
  expect(onNewDay).toHaveBeenCalledTimes(1);
});

test('who comes back to the app in the morning reads the new day at once', () => {
  jest.useFakeTimers({ now: new Date(2026, 11, 26, 18) });
  const watch = jest.spyOn(AppState, 'addEventListener');
  const { result } = renderHook(() => useDay());
  const evening = result.current;
  jest.setSystemTime(new Date(2026, 11, 27, 9));
  const tell = watch.mock.calls[0]?.[1] as (state: AppStateStatus) => void;
  act(() => tell('active'));
  expect(result.current).not.toBe(evening);
});
