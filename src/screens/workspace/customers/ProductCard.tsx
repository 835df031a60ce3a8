import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { alpha, INK, type IconName } from '@/theme/workspace';

import { Gradient, type Stops } from '../shared/Gradient';
import { IconTile } from '../shared/IconTile';
import { card } from '../shared/styles';

type Props = {
  title: string;
  subtitle: string;
  icon: IconName;
  colors: Stops;
  right?: ReactNode;
  children: ReactNode;
};

/** What a customer holds of one product, under a band in that product's colours. */
export function ProductCard({ title, subtitle, icon, colors, right, children }: Props) {
  const { Colors, Fonts } = useTheme();
  return (
    <View role="group" aria-label={title} style={[card, styles.card, { borderColor: alpha(colors[0], 0.3) }]}>
      <Gradient colors={colors} style={styles.band}>
        <IconTile icon={icon} color={Colors.white} bg={alpha(palette.white, 0.2)} size={38} />
        <View style={styles.words}>
          <Text role="heading" style={[Fonts.ssmall, Fonts.fw700, Fonts.white]}>
            {title}
          </Text>
          <Text style={[Fonts.tiny, Fonts.white]}>{subtitle}</Text>
        </View>
        {right}
      </Gradient>
      <View style={styles.body}>{children}</View>
    </View>
  );
}

/** The thin line between two parts of such a card. */
export const { ruled } = StyleSheet.create({ ruled: { borderTopWidth: 1, borderColor: alpha(INK, 0.07) } });

const styles = StyleSheet.create({
  card: { padding: 0 },
  band: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 14,
    paddingVertical: 11,
    borderTopLeftRadius: 17,
    borderTopRightRadius: 17,
  },
  words: { flex: 1 },
  body: { paddingHorizontal: 14, paddingBottom: 2 },
});
