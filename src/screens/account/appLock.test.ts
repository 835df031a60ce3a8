import type { AppStateStatus } from 'react-native';

import { follow, type Absence } from './appLock';

const minutes = 60_000;

it.each<[string, [AppStateStatus, number][], boolean]>([
  [
    'away for less than three minutes',
    [
      ['background', 1 * minutes],
      ['active', 4 * minutes - 1],
    ],
    false,
  ],
  [
    'away for three minutes',
    [
      ['background', 1 * minutes],
      ['active', 4 * minutes],
    ],
    true,
  ],
  [
    'away for two seconds, by way of "inactive"',
    [
      ['inactive', 9 * minutes],
      ['background', 9 * minutes],
      ['active', 9 * minutes + 2000],
    ],
    false,
  ],
  [
    'away for three minutes since "inactive", and back by the same way',
    [
      ['inactive', 1 * minutes],
      ['background', 2 * minutes],
      ['inactive', 4 * minutes],
      ['active', 4 * minutes],
    ],
    true,
  ],
  [
    'covered by a dialog of the phone',
    [
      ['inactive', 1 * minutes],
      ['active', 9 * minutes],
    ],
    false,
  ],
])('%s', (_what, steps, expired) => {
  let absence: Absence & { expired?: boolean } = { state: 'active', leftAt: 0 };
  for (const [state, now] of steps) absence = follow(absence, state, now);
  expect(absence.expired).toBe(expired);
});

it('takes an absence whose start nobody saw for a long one', () => {
  expect(follow({ state: 'background', leftAt: 0 }, 'active', Date.now()).expired).toBe(true);
});
