import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';

import { BackHandler } from '@/platform/backHandler';
import { markWish } from '@/utils/presses';

/**
 * Runs the action on the phone's back button while this screen has focus. The press counts as handled unless the
 * action gives false. The newest action is the one that runs.
 */
export function useBackButton(action: () => unknown) {
  const latest = useRef(action);
  useEffect(() => {
    latest.current = action;
  });
  useFocusEffect(
    useCallback(() => {
      const listener = BackHandler.addEventListener('hardwareBackPress', () => {
        markWish();
        return latest.current() !== false;
      });
      return () => listener.remove();
    }, []),
  );
}
