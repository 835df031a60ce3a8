import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useCovered } from '@/hooks/useCovered';

/** In the browser a covered screen keeps its layout, so that its lists are still where they were. */
export function Frozen({ children }: { children: ReactNode }) {
  const covered = useCovered();
  return <View style={[styles.fill, covered && hidden]}>{children}</View>;
}

// A style of the browser's own. It takes the screen from sight and from the keyboard's reach.
const hidden: object = { visibility: 'hidden' };
const styles = StyleSheet.create({ fill: { flex: 1 } });
