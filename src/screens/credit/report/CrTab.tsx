import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { Image, StyleSheet, Text, View, type ImageSourcePropType } from 'react-native';

import { cardStyle } from '@/components/ui/Card';
import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';

import { BandLabel } from './BandLabel';
import { Ta } from './Ta';

export type Factor = {
  heading: string;
  /** How much the factor counts for the score. */
  text: string;
  /** The band; none for a factor without one. */
  sc?: string | number;
  perc: string | number;
  cColor: string;
  img: ImageSourcePropType;
  screenName: 'Payment' | 'CcUtilisation' | 'TotalAcc' | 'CcHistorytab' | 'CcEnquiriestab';
};

/** "11 years 5 months" goes on in the next line between its parts only. */
const unbroken = (value: string | number) => String(value).replace(/(\d) /g, '$1\u00A0');

/** One credit factor: what it is, how much it counts and how it stands. */
export function CrTab({ heading, text, sc, perc, cColor, img, onPress }: Factor & { onPress: () => void }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <View style={[cardStyle, styles.card]}>
      <View style={styles.corner}>
        <Ta sc={sc} />
      </View>
      <Press
        label={[heading, text, sc && t(String(sc)), perc]
          .filter((part) => part !== undefined && part !== '')
          .join(', ')}
        onPress={onPress}
        unstable_pressDelay={200}
        android_ripple={{ color: Colors.primLightDarker }}
        style={styles.press}
      >
        <View style={styles.row}>
          <View style={[styles.icon, { backgroundColor: cColor }]}>
            <Image source={img} style={styles.picture} />
          </View>
          <View style={styles.words}>
            <Text style={[Fonts.ssmall, Fonts.fw600, { color: Colors.altprimary }]}>{heading}</Text>
            <Text style={[Fonts.tiny, styles.grey]}>{text}</Text>
          </View>
          <View style={styles.value}>
            {sc ? <BandLabel band={sc} /> : null}
            <Text style={[Fonts.tiny, Fonts.fw500, Fonts.right, styles.grey]}>{unbroken(perc)}</Text>
          </View>
          <Ionicons name="chevron-forward" size={18} color={Colors.primary} />
        </View>
      </Press>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 0, marginHorizontal: 16, marginBottom: 12, padding: 0, overflow: 'hidden' },
  corner: { position: 'absolute', top: 0, right: 0 },

  press: { minHeight: 84, paddingVertical: 14, paddingLeft: 14, paddingRight: 10 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  icon: { padding: 7, borderRadius: 14 },
  picture: { width: 30, height: 30 },
  words: { flex: 1, gap: 2 },
  value: { maxWidth: '29%', alignItems: 'flex-end', gap: 4 },
  grey: { color: palette.grey500 },
});
