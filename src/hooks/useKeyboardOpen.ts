import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';

import { keyboardEvents } from '@/platform/presentations';

/** Whether the phone's keyboard is in sight. */
export function useKeyboardOpen(): boolean {
  const [isOpen, setOpen] = useState(false);
  useEffect(() => {
    const listeners = [
      Keyboard.addListener(keyboardEvents.shows, () => setOpen(true)),
      Keyboard.addListener(keyboardEvents.hides, () => setOpen(false)),
    ];
    return () => listeners.forEach((listener) => listener.remove());
  }, []);
  return isOpen;
}
