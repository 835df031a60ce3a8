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
    'an absence whose start nobody saw',
    [
      ['inactive', 9 * minutes],
      ['background', 9 * minutes],
      ['active', 10 * minutes],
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
