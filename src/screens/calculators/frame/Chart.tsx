import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';

import { SvgImageBackground } from '@/components/ui/SvgImageBackground';
import { useTheme } from '@/theme';
import { shadows } from '@/theme/palette';
import { short } from '@/translations';

import { say, type Figures } from './description';
import { hasRing, RING, ringColors, ringPaths, ringViewBox } from './ring';

/** The ring with its total and legend, and the strip of results that lies over its foot. */
export function Chart({ slices, centre, results }: Figures) {
  const { t } = useTranslation();
  const { Colors, Fonts, Images } = useTheme();
  // A short phone keeps room for the first inputs.
  const size = useWindowDimensions().height < 700 ? 184 : RING;
  const amounts = slices.map(([, amount]) => amount);
  const [centreLabel, centreText] = centre;

  return (
    <View>
      <SvgImageBackground source={Images.screens.credit.emi} style={styles.ground}>
        <View style={[styles.ring, { width: size, height: size }]}>
          {hasRing(amounts) ? (
            <>
              <Svg width={size} height={size} viewBox={ringViewBox} style={StyleSheet.absoluteFill}>
                {ringPaths(amounts).map(({ d, fill }) => (
                  <Path key={fill} d={d} fill={fill} stroke={Colors.white} strokeWidth={1.2} />
                ))}
              </Svg>
              <View accessible role="status" style={{ width: size * 0.62 }}>
                <Text style={[Fonts.tiny, Fonts.white, Fonts.center]}>
                  {say((key) => t(short(key)), centreLabel)}
                </Text>
                <Text
                  style={[
                    centreText.length > 10 ? Fonts.ssmall : Fonts.regular,
                    Fonts.bold,
                    Fonts.white,
                    Fonts.center,
                  ]}
                >
                  {centreText}
                </Text>
              </View>
            </>
          ) : (
            <Text style={[Fonts.tiny, Fonts.white, Fonts.center]}>{t('No data to display')}</Text>
          )}
        </View>
        <View style={styles.legend}>
          {slices.map(([label], index) => (
            <View key={index} style={styles.entry}>
              <View
                style={[styles.swatch, { backgroundColor: ringColors[index], borderColor: Colors.white }]}
              />
              <Text style={[Fonts.tiny, Fonts.fw500, Fonts.white]}>{say(t, label)}</Text>
            </View>
          ))}
        </View>
      </SvgImageBackground>
      <View style={[styles.strip, { backgroundColor: Colors.white }]}>
        {results.map(([label, text, warns], index) => (
          <View
            key={index}
            accessible
            role="group"
            accessibilityLabel={`${say(t, label)}, ${t(text)}`}
            style={[styles.result, index > 0 && styles.divided, { borderColor: Colors.primLightDarker }]}
          >
            <Text
              style={[
                results.length > 2 ? Fonts.microB : Fonts.tiny,
                Fonts.fw500,
                Fonts.textnumber,
                Fonts.center,
              ]}
            >
              {say(t, label)}
            </Text>
            <Text
              style={[
                warns ? [Fonts.tiny, Fonts.error] : [Fonts.small, Fonts.textblue],
                Fonts.bold,
                Fonts.center,
              ]}
            >
              {warns ? t(text) : text}
            </Text>
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { alignItems: 'center', paddingTop: 44, paddingBottom: 46, overflow: 'hidden' },
  ring: { alignItems: 'center', justifyContent: 'center' },
  legend: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    columnGap: 16,
    rowGap: 4,
    paddingHorizontal: 20,
  },
  entry: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  swatch: { width: 10, height: 10, borderWidth: 1, borderRadius: 2 },
  strip: {
    flexDirection: 'row',
    marginTop: -35,
    marginHorizontal: 16,
    paddingVertical: 12,
    borderRadius: 16,
    boxShadow: shadows.card,
  },
  result: { flex: 1, justifyContent: 'space-between', gap: 2, paddingHorizontal: 4 },
  divided: { borderLeftWidth: 1 },
});
