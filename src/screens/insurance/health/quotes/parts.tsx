import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { useTheme } from '@/theme';

import { look } from '../../shared/parts';

/** The ground on which the cards of a quote lie. */
export function Page({ title, children }: { title?: string; children: ReactNode }) {
  const { Colors } = useTheme();
  return (
    <View style={[look.fill, { backgroundColor: Colors.shadowmediumblue }]}>
      <ScreenHeader headerName={title} />
      {children}
    </View>
  );
}

/** Why there is no quote. */
export function Notice({ text }: { text: string }) {
  const { Colors, Fonts } = useTheme();
  return (
    <View role="alert" style={[styles.notice, { backgroundColor: Colors.lightOrange }]}>
      <Text style={[Fonts.ssmall, Fonts.fw500, Fonts.textshadowred, Fonts.center]}>{text}</Text>
    </View>
  );
}

/** A line of a bill; its last one is the `total`. */
export function Line({ label, value, total }: { label: string; value: string; total?: boolean }) {
  const { Colors, Fonts } = useTheme();
  return (
    <View style={[look.row, total && [styles.total, { borderColor: Colors.skyblue }]]}>
      <Text style={[Fonts.ssmall, total ? [Fonts.fw600, Fonts.textblue] : Fonts.textnumber, look.fill]}>
        {label}
      </Text>
      <Text
        style={
          total
            ? [Fonts.lsmall, Fonts.bold, { color: Colors.gain }]
            : [Fonts.ssmall, Fonts.fw500, Fonts.textblue]
        }
      >
        {value}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  notice: { padding: 20, borderRadius: 14 },
  total: { paddingTop: 8, borderTopWidth: 1 },
});
