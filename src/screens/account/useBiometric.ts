import { useCallback, useEffect, useState } from 'react';
import { AppState } from 'react-native';

import { authenticate } from '@/platform/biometric';
import { i18n } from '@/translations';

import { getSessionUnlocked, isLockEnabled, noteState, setSessionUnlocked } from './appLock';

/** The lock check of the signed-in app: at its start, and after it was away for three minutes. */
export function useBiometric(active: boolean) {
  const [state, setState] = useState<'open' | 'asking' | 'refused' | 'impossible'>('open');
  const handleUnlock = useCallback(() => setState('asking'), []);

  useEffect(() => {
    if (!active) return;
    const checkAndUnlock = async () =>
      setState(!getSessionUnlocked() && (await isLockEnabled()) ? 'asking' : 'open');
    noteState(AppState.currentState);
    void checkAndUnlock();
    const listener = AppState.addEventListener('change', (next) => {
      if (noteState(next)) void checkAndUnlock();
    });
    return () => listener.remove();
  }, [active]);

  // Asked only once the app is covered.
  const asking = active && state === 'asking';
  useEffect(() => {
    if (!asking) return;
    const ask = async () => {
      const answer = await authenticate(i18n.t('Unlock {{brand}}')).then(
        (isOwner) => (isOwner ? 'open' : 'refused'),
        () => 'impossible' as const,
      );
      if (answer === 'open') setSessionUnlocked(true);
      setState(answer);
    };
    void ask();
  }, [asking]);

  return {
    /** Nothing of the app may be seen. */
    isLocked: active && state !== 'open',
    isAlertVisible: active && (state === 'refused' || state === 'impossible'),
    /** The phone's own lock was removed meanwhile, and with it the way to prove who one is. */
    isStuck: state === 'impossible',
    handleUnlock,
  };
}
