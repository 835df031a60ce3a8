import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { layout } from './layout';

/** A list that a panel takes the place of. It stays drawn, out of sight, so it comes back as it was left. */
export function Behind({ panel, children }: { panel: ReactNode; children: ReactNode }) {
  return (
    <>
      <View aria-hidden={Boolean(panel)} style={panel ? [StyleSheet.absoluteFill, styles.away] : layout.fill}>
        {children}
      </View>
      {panel}
    </>
  );
}

const styles = StyleSheet.create({ away: { opacity: 0, pointerEvents: 'none', zIndex: -1 } });
