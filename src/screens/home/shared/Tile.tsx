import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';

type Props = { label: string; onPress: () => void; testID?: string; /** The picture. */ children: ReactNode };

/** A product in a row of four. */
export function Tile({ label, onPress, testID, children }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <Press label={t(label)} onPress={onPress} testID={testID} style={styles.item}>
      <View style={[styles.tile, { backgroundColor: Colors.primary }]}>{children}</View>
      <Text style={[Fonts.ltiny, Fonts.fw500, Fonts.textblue, Fonts.center]}>{t(label)}</Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  item: { width: '25%', alignItems: 'center', justifyContent: 'flex-start', gap: 6 },
  tile: {
    width: 64,
    height: 64,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    boxShadow: '0 6px 14px rgba(49, 166, 222, 0.28)',
  },
});
