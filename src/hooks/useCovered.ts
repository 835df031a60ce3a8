import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';

/** Whether another screen lies over this one and has faded in. */
export function useCovered(): boolean {
  const focused = useIsFocused();
  const [covered, setCovered] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setCovered(!focused), focused ? 0 : 200);
    return () => clearTimeout(timer);
  }, [focused]);
  return covered && !focused;
}
