import type { AppStateStatus } from 'react-native';

import { getItem, removeItem, setItem } from '@/utils/storage';

const key = 'biometricEnabled';
const longestAbsence = 180_000;

export const isLockEnabled = async (): Promise<boolean> => String(await getItem(key)) === 'true';
export const setLockEnabled = (enabled: boolean): Promise<void> => setItem(key, String(enabled));

/** Takes the lock off for the phone's next user. */
export const clearBiometricEnabled = (): Promise<void> => removeItem(key);

// Never stored: each start of the app begins locked.
let sessionUnlocked = false;
export const getSessionUnlocked = () => sessionUnlocked;
export const setSessionUnlocked = (unlocked: boolean) => {
  sessionUnlocked = unlocked;
};

export type Absence = { state: AppStateStatus; leftAt: number; wasInBackground?: boolean };

/**
 * Follows the app to the background and back. Tells whether it was away so long that its user must unlock again;
 * an absence whose start nobody saw counts as a long one. An iPhone goes there by way of "inactive".
 */
export function follow(before: Absence, state: AppStateStatus, now: number): Absence & { expired: boolean } {
  const leaves = before.state === 'active' && state !== 'active';
  const wasInBackground = before.wasInBackground || before.state === 'background';
  const returns = wasInBackground && state === 'active';
  return {
    state,
    leftAt: leaves ? now : before.leftAt,
    wasInBackground: wasInBackground && !returns,
    expired: returns && now - before.leftAt >= longestAbsence,
  };
}

// Android makes the screens anew after a change of the phone's font size or language: this outlives them.
let absence: Absence | undefined;

/** Notes where the app is now, and locks it when it comes back from a long absence. Tells whether it did. */
export function noteState(state: AppStateStatus): boolean {
  const { expired, ...now } = follow(absence ?? { state, leftAt: 0 }, state, Date.now());
  absence = now;
  if (expired) sessionUnlocked = false;
  return expired;
}
