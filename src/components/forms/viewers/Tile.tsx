import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';

/** What every tile of a stored file takes. A `stamp` asks past the caches. */
export type StoredFile = { fileUrl: string; stamp?: string };

type Props = { label: string; text?: string; onPress: () => void; busy?: boolean; children: ReactNode };

/** A stored file in a list of documents: its picture, and its text on a band below. */
export function Tile({ label, text, onPress, busy, children }: Props) {
  const { Colors, Fonts } = useTheme();
  return (
    <Press label={text || label} onPress={onPress} busy={busy} disabled={busy} style={styles.tile}>
      {children}
      {text ? (
        <View style={[styles.band, { backgroundColor: Colors.primary }]}>
          <Text style={[Fonts.tiny, Fonts.fw500, Fonts.white, Fonts.center]}>{text}</Text>
        </View>
      ) : null}
    </Press>
  );
}

export const pictureSize = { width: 60, height: 60 };

const styles = StyleSheet.create({
  tile: { alignItems: 'center', alignSelf: 'center', gap: 6 },
  band: { borderRadius: 6, paddingHorizontal: 10, paddingVertical: 4, maxWidth: 240 },
});
