import Ionicons from '@expo/vector-icons/Ionicons';
import { LinearGradient } from 'expo-linear-gradient';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, useWindowDimensions } from 'react-native';

import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';
import { diagonal, shadows } from '@/theme/palette';
import { short } from '@/translations';

import { Press } from './Press';

const GAP = 12;

type Props = {
  /** Both texts are looked up in the translations. */
  label: string;
  text: string;
  iconName: IconName;
  colors: readonly [string, string];
  onPress: () => void;
};

/** A way into a feature. Two stand in a row between the theme's default margins. */
export function ToolTile({ label, text, iconName, colors, onPress }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts, MetricsSizes } = useTheme();
  const width = (useWindowDimensions().width - 2 * MetricsSizes.def - GAP) / 2;
  return (
    <Press
      label={`${t(label)}, ${t(text)}`}
      onPress={onPress}
      style={[styles.tile, { width, backgroundColor: Colors.white }]}
    >
      <LinearGradient colors={colors} {...diagonal} style={styles.icon}>
        <Ionicons name={iconName} size={24} color={Colors.white} />
      </LinearGradient>
      <Text style={[Fonts.ssmall, Fonts.bold, Fonts.textblue]}>{t(short(label))}</Text>
      <Text style={[Fonts.tiny, Fonts.textnumber]}>{t(text)}</Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  tile: {
    justifyContent: 'flex-start',
    gap: 6,
    padding: 14,
    borderRadius: 16,
    boxShadow: shadows.card,
  },
  icon: {
    width: 48,
    height: 48,
    marginBottom: 4,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 14,
  },
});
