import { useEffect, useState } from 'react';
import { Keyboard, Platform } from 'react-native';

// An iPhone tells before the keyboard moves, so that both move together.
const [shows, hides] =
  Platform.OS === 'ios'
    ? (['keyboardWillShow', 'keyboardWillHide'] as const)
    : (['keyboardDidShow', 'keyboardDidHide'] as const);

/** Whether the phone's keyboard is in sight. */
export function useKeyboardOpen(): boolean {
  const [isOpen, setOpen] = useState(false);
  useEffect(() => {
    const listeners = [
      Keyboard.addListener(shows, () => setOpen(true)),
      Keyboard.addListener(hides, () => setOpen(false)),
    ];
    return () => listeners.forEach((listener) => listener.remove());
  }, []);
  return isOpen;
}
