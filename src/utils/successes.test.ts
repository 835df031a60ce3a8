import { FlashMessageManager, showMessage } from './flash';
import { noteSaveOn } from './successes';

jest.mock('./navigation', () => ({ getCurrentRoute: () => ({ key: 'second' }) }));

test.each([
  ['what is said of it takes its place', 'second', true, ['second saved']],
  ['it follows when nothing is said', 'second', true, ['first saved']],
  ['a failure in front ends it', 'second', false, []],
  ['it is told at once beside a save elsewhere', 'first', true, ['first saved']],
])('the success of an earlier save waits for the one in front: %s', (_name, saving, isDone, told) => {
  jest.useFakeTimers();
  const shown: (string | undefined)[] = [];
  const host = {
    showFlashMessage: ({ message }: { message?: string }) => void shown.push(message),
    closeFlashMessage: jest.fn(),
  };
  FlashMessageManager.register(host);
  const end = noteSaveOn(saving);
  showMessage({ type: 'success', message: 'first saved' });
  expect(shown).toEqual(saving === 'second' ? [] : told);
  end(isDone);
  if (told[0] === 'second saved') showMessage({ type: 'success', message: 'second saved' });
  jest.runAllTimers();
  expect(shown).toEqual(told);
  FlashMessageManager.unregister(host);
});
