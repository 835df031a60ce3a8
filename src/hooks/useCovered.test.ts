import { whileInFront } from './useCovered';

test('a timer rests under another screen, goes on when the user is back, and ends with its own', () => {
  const listeners = new Map<string, () => void>();
  const screen = {
    isFocused: () => true,
    addListener: (event: string, listener: () => void) => {
      listeners.set(event, listener);
      return () => void listeners.delete(event);
    },
  };
  let running = 0;
  const end = whileInFront(screen, () => {
    running += 1;
    return () => void (running -= 1);
  });
  const after = (event: string) => {
    listeners.get(event)?.();
    return running;
  };

  // The opening of a screen is announced after its effects have run.
  expect(['focus', 'blur', 'focus'].map(after)).toEqual([1, 0, 1]);
  end();
  expect(after('focus')).toBe(0);
});
