import { renderHook } from '@testing-library/react-native';

import { useDebounce } from './useTapLock';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a second tap within two seconds does nothing, and each component has a lock of its own', () => {
  const { result } = renderHook(useDebounce);
  const other = renderHook(useDebounce).result;
  const ran: number[] = [];
  const tapAt = (time: number) => {
    jest.advanceTimersByTime(time - now);
    now = time;
    result.current.debounce(() => ran.push(time));
  };
  let now = 0;
  [0, 1500, 2100, 3600].forEach(tapAt);
  expect(ran).toEqual([0, 2100, 3600]);
  other.current.debounce(() => ran.push(-1));
  expect(ran).toContain(-1);
});
