import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useTheme } from '@/theme';
import { shadows } from '@/theme/palette';

/** What the insurance screens are drawn with. */

type ActionProps = Pick<
  ComponentProps<typeof WideButton>,
  'text' | 'onClick' | 'disabled' | 'busy' | 'testID'
> & {
  /** The lesser of two. */
  quiet?: boolean;
};

/** A button that shares its row with others. */
export function Action({ quiet, ...button }: ActionProps) {
  const { Colors, Fonts } = useTheme();
  return (
    <WideButton
      {...button}
      containerStyle={[look.button, quiet && { backgroundColor: Colors.skyblue }]}
      textStyle={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}
    />
  );
}

/** A screen's foot with its one button. */
export const Foot = (action: ActionProps) => (
  <ScreenFoot>
    <Action {...action} />
  </ScreenFoot>
);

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
  card: { borderRadius: 18, boxShadow: shadows.card },
  padded: { gap: 8, padding: 14 },
  button: { flexGrow: 1 },
});

export const yesOrNo = [
  { label: 'Yes', value: true },
  { label: 'No', value: false },
];
