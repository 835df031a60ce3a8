import { AppState } from 'react-native';

import { FlashMessageManager } from '@/utils/flash';

import type { Doubt } from './doubts';
import { noteUntold, tellUntold } from './untold';

jest.mock('@/utils/me', () => ({ ME: () => ({ Id: 'me' }) }));

const HOUR = 3_600_000;
const save = { label: 'Gift "Lamp"', user: 'me' } as Doubt;
const showFlashMessage = jest.fn();
FlashMessageManager.register({ showFlashMessage, closeFlashMessage: () => {} });

test.each([
  ['is told', save, 'background', 20, 1],
  ['is not told when its user has seen it', save, 'active', 0, 0],
  ['is not told to another user', { ...save, user: 'he' }, 'background', 0, 0],
  ['is not told when nobody would enter it again', save, 'background', 25, 0],
] as const)('what was saved %s', async (_title, doubt, state, hours, times) => {
  jest.useFakeTimers({ now: new Date(2026, 0, 5, 9), doNotFake: ['nextTick', 'setImmediate'] });
  Object.assign(AppState, { currentState: state });
  showFlashMessage.mockClear();
  await noteUntold(doubt);
  jest.setSystemTime(Date.now() + hours * HOUR);
  // Once, however often he comes back.
  for (let opened = 0; opened < 2; opened += 1) {
    tellUntold()();
    // oxlint-disable-next-line no-await-in-loop -- one opening after the other
    await new Promise(setImmediate);
  }
  expect(showFlashMessage).toHaveBeenCalledTimes(times);
  jest.useRealTimers();
});
