import Ionicons from '@expo/vector-icons/Ionicons';
import { Dimensions, StyleSheet, Text, View } from 'react-native';

import { useTheme } from '@/theme';
import { palette, shadows } from '@/theme/palette';
import { joined } from '@/utils/string';

import { CommonLottie } from './CommonLottie';
import { GradientBox } from './GradientBox';
import { Imageurl } from './Imageurl';
import { Press } from './Press';

type Props = {
  /** May hold a line break. */
  title?: string;
  sub?: string;
  /** The closing line, before the arrow. */
  conclude?: string;
  onPress?: () => void;
  /** An animation in place of the picture. */
  lottie?: boolean;
  iconColor?: string;
};

/** A promotional card that is pressed as a whole. */
export function Banner({
  title = '',
  sub = '',
  conclude = '',
  onPress,
  lottie = false,
  iconColor = palette.secondary,
}: Props) {
  const { Colors, Fonts, Gutters, Layout } = useTheme();
  return (
    <Press
      label={joined(', ', title, sub, conclude).replace(/\s+/g, ' ')}
      onPress={onPress}
      style={{ backgroundColor: Colors.white }}
    >
      <GradientBox
        colors={['#FEF8E8', palette.white]}
        start={{ x: 0, y: 1 }}
        end={{ x: 1, y: 0 }}
        style={[
          Gutters.smallBRadius,
          Gutters.smallHPadding,
          Gutters.tinyVPadding,
          Gutters.defHMargin,
          styles.card,
        ]}
      >
        <View style={Layout.rowHCenter}>
          <View style={styles.words}>
            <Text style={[Fonts.lsmall, Fonts.semibold, styles.ink]}>{title}</Text>
            <Text style={[Fonts.fw600, Fonts.tiny, styles.ink]}>{sub}</Text>
            <View style={Layout.rowHCenter}>
              <Text style={[Fonts.fw600, Fonts.tiny, Gutters.microRMargin, styles.ink, styles.shrink]}>
                {conclude}
              </Text>
              <Ionicons name="arrow-forward-circle" size={18} color={iconColor} />
            </View>
          </View>
          <View style={styles.picture}>
            {lottie ? (
              <CommonLottie path="pos/dashboard" name="act-manage.json" style={styles.film} />
            ) : (
              <Imageurl path="dashboard/mutualfund" name="mf-slider.png" style={styles.still} />
            )}
          </View>
        </View>
      </GradientBox>
    </Press>
  );
}

const { width, height } = Dimensions.get('window');
const styles = StyleSheet.create({
  card: { justifyContent: 'center', boxShadow: shadows.card },
  words: { flex: 5, justifyContent: 'center' },
  picture: { flex: 3, alignItems: 'center', justifyContent: 'center' },
  ink: { color: '#3B3085' },
  shrink: { flexShrink: 1 },
  film: { width: 0.37 * width, height: 0.15 * height },
  still: { width: 0.37 * width, maxWidth: '100%', height: 130 },
});
