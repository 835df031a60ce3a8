import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { CloseButton } from '@/components/ui/CloseButton';
import { Sheet } from '@/components/ui/Sheet';
import { useTheme } from '@/theme';

import type { SheetProps } from './FormSheet';
import { layout } from './words';

type Props = SheetProps & {
  label: string;
  colors: readonly [string, string];
  head: ReactNode;
  children: ReactNode;
};

/** A record to read, under a coloured head. */
export function DetailSheet({ visible, onClose, label, colors, head, children }: Props) {
  const { Colors } = useTheme();
  return (
    <Sheet open={visible} setOpen={onClose} label={label} height="92%">
      <LinearGradient colors={colors} style={[layout.hero, styles.head]}>
        {head}
        <View style={styles.close}>
          <CloseButton onPress={onClose} color={Colors.white} />
        </View>
      </LinearGradient>
      <ScrollView contentContainerStyle={layout.page}>{children}</ScrollView>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  head: { alignItems: 'center', gap: 2, marginHorizontal: 16 },
  close: { position: 'absolute', top: 2, right: 12 },
});
