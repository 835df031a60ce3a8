import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';

import { useTheme } from '@/theme';

import { getTextColor } from './colours';

type Props = {
  band: string | number;
  /** Where a screen has colours of its own; null for none. */
  color?: string | null;
  large?: boolean;
  /** Follows the name. */
  ending?: string;
};

/** Grounds that carry white letters better than dark ones. */
const deep = new Set(['#EE1F12', 'red']);

/** A band's name on the band's colour: the light greens and yellows could not be read as letters on white. */
export function BandLabel({ band, color, large, ending }: Props) {
  const { t } = useTranslation();
  const theme = useTheme();
  const { Fonts } = theme;
  const ground = color === undefined ? getTextColor(band, theme) : color;
  return (
    <Text
      style={[
        large ? Fonts.small : Fonts.tiny,
        Fonts.fw600,
        ground && deep.has(ground) ? Fonts.white : Fonts.textblue,
        ground && [styles.label, { backgroundColor: ground }],
      ]}
    >
      {t(String(band))}
      {ending}
    </Text>
  );
}

const styles = StyleSheet.create({
  label: { overflow: 'hidden', paddingHorizontal: 8, paddingVertical: 1, borderRadius: 9 },
});
