import Ionicons from '@expo/vector-icons/Ionicons';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';

export type Tile = {
  /** Where two tiles may read alike. */
  key?: string;
  label: string;
  chosen?: boolean;
  /** Stands above the label. */
  picture?: ReactNode;
  onPress: () => void;
};

/** Choices side by side, so many to a row. */
export function TileGrid({ tiles, columns }: { tiles: readonly Tile[]; columns: number }) {
  const { Colors, Fonts } = useTheme();
  return (
    <View role="radiogroup" style={styles.grid}>
      {tiles.map(({ label, key = label, chosen = false, picture, onPress }) => (
        <View key={key} style={[styles.cell, { width: `${100 / columns}%` }]}>
          <Press
            role="radio"
            label={label.replace('\n', ' ')}
            checked={chosen}
            onPress={onPress}
            style={[
              styles.tile,
              chosen
                ? { backgroundColor: Colors.altprimary, borderColor: Colors.altprimary }
                : { backgroundColor: Colors.white, borderColor: Colors.primLightDarker },
            ]}
          >
            {picture}
            <Text style={[Fonts.ltiny, Fonts.fw500, Fonts.center, chosen ? Fonts.white : Fonts.textblue]}>
              {label}
            </Text>
            {chosen && (
              <Ionicons name="checkmark-circle" size={14} color={Colors.secondary} style={styles.tick} />
            )}
          </Press>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', margin: -4 },
  cell: { padding: 4 },
  tile: {
    flexGrow: 1,
    minHeight: 48,
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 6,
    paddingVertical: 12,
    borderWidth: 1,
    borderRadius: 14,
  },
  tick: { position: 'absolute', top: 3, right: 4 },
});
