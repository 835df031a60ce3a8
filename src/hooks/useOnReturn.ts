import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';

/** Runs each time the user comes back to this screen, not when it opens. A failed read has been reported already. */
export function useOnReturn(action: () => unknown) {
  const latest = useRef(action);
  useEffect(() => {
    latest.current = action;
  });
  const isOpen = useRef(false);
  useFocusEffect(
    useCallback(() => {
      if (isOpen.current) Promise.resolve(latest.current()).catch(() => undefined);
      isOpen.current = true;
    }, []),
  );
}
