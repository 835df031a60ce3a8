import type { ComponentProps, ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Button } from '@/components/ui/Button';
import { useTheme } from '@/theme';

/** What the insurance screens are drawn with. */

type ActionProps = Pick<ComponentProps<typeof Button>, 'text' | 'onClick' | 'disabled' | 'testID'> & {
  /** The lesser of two. */
  quiet?: boolean;
  /** A spinner stands in place of the text. */
  busy?: boolean;
};

export function Action({ quiet, busy, ...button }: ActionProps) {
  const { Colors, Fonts } = useTheme();
  return (
    <Button
      {...button}
      containerStyle={[look.button, quiet && { backgroundColor: Colors.skyblue }]}
      style={look.buttonArea}
      textStyle={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}
    >
      {busy ? <ActivityIndicator color={Colors.textGray800} /> : undefined}
    </Button>
  );
}

/** A screen's main button, within reach of the thumb. */
export function Foot(action: ActionProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[look.foot, { paddingBottom: bottom || 16 }]}>
      <Action {...action} />
    </View>
  );
}

/** A white card, with a heading if it has a title. */
export function Card({ title, children }: { title?: string; children: ReactNode }) {
  const { Colors, Fonts } = useTheme();
  return (
    <View style={[look.card, look.padded, { backgroundColor: Colors.white }]}>
      {title ? (
        <Text role="heading" style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>
          {title}
        </Text>
      ) : null}
      {children}
    </View>
  );
}

export const look = StyleSheet.create({
  fill: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  content: { gap: 12, padding: 16 },
  card: { borderRadius: 18, boxShadow: '0 4px 16px rgba(8, 31, 69, 0.07)' },
  padded: { gap: 8, padding: 14 },
  button: { flexGrow: 1, borderRadius: 14 },
  buttonArea: { minHeight: 50, paddingTop: 10, paddingBottom: 10 },
  foot: { paddingHorizontal: 16, paddingTop: 10 },
});

export const yesOrNo = [
  { label: 'Yes', value: true },
  { label: 'No', value: false },
];
