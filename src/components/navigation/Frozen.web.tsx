import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { GroundContext, useGround } from '@/hooks/useGround';

/**
 * In the browser a covered screen keeps its layout, so that its lists are still where they were. One that comes back with
 * the app under another one is drawn when the user goes back to it, as on a phone.
 */
export function Frozen({ children }: { children: ReactNode }) {
  const { ground, rests } = useGround();
  const [isDrawn, setDrawn] = useState(false);
  if (!rests && !isDrawn) setDrawn(true);
  return (
    <GroundContext value={ground}>
      <View style={[styles.fill, rests && hidden]}>{isDrawn && children}</View>
    </GroundContext>
  );
}

// A style of the browser's own. It takes the screen from sight and from the keyboard's reach.
const hidden: object = { visibility: 'hidden' };
const styles = StyleSheet.create({ fill: { flex: 1 } });
