import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/** In the browser a covered screen keeps its layout, so that its lists are still where they were. */
export function Frozen({ children }: { children: ReactNode }) {
  const focused = useIsFocused();
  const [covered, setCovered] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setCovered(!focused), focused ? 0 : 200);
    return () => clearTimeout(timer);
  }, [focused]);
  return <View style={[styles.fill, covered && !focused && hidden]}>{children}</View>;
}

// A style of the browser's own. It takes the screen from sight and from the keyboard's reach.
const hidden: object = { visibility: 'hidden' };
const styles = StyleSheet.create({ fill: { flex: 1 } });
