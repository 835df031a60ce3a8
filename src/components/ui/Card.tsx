import type { ReactNode } from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewProps, type ViewStyle } from 'react-native';

import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';
import { palette, shadows } from '@/theme/palette';

import { Press } from './Press';
import { SectionHeader } from './SectionHeader';

type Look = {
  /** Drawn as it is, above the content. */
  title?: string;
  /** Stands before the title. */
  icon?: IconName;
  /** A coloured edge at the start, for a state or a kind. */
  edge?: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

type Props = Look &
  (
    | (Omit<ViewProps, 'style' | 'children'> & { onPress?: undefined; label?: undefined })
    | { /** Pressed as a whole. */ onPress: () => unknown; label: string; testID?: string }
  );

/** The white card on which a page's content lies. */
export function Card({ title, icon, edge, style, children, ...view }: Props) {
  const { Fonts } = useTheme();
  const look = [cardStyle, edge ? { borderLeftWidth: 4, borderLeftColor: edge } : null, style];
  const content = (
    <>
      {title && icon ? (
        <SectionHeader icon={icon} title={title} />
      ) : title ? (
        <Text role="heading" style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>
          {title}
        </Text>
      ) : null}
      {children}
    </>
  );
  return view.onPress ? (
    <Press {...view} wordy style={look}>
      {content}
    </Press>
  ) : (
    <View {...view} style={look}>
      {content}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 10, padding: 14, borderRadius: 16, backgroundColor: palette.white, boxShadow: shadows.card },
});

/** The look of a card, for what is one but needs an element of its own. */
export const cardStyle = styles.card;
