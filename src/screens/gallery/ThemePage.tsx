import { StyleSheet, Text, View } from 'react-native';

import { hexToRgbA, useTheme } from '@/theme';
import { DarkBlueTheme } from '@/theme/legacy';
import { palette } from '@/theme/palette';
import {
  alpha,
  AMBER,
  cardShadow,
  Chevron,
  CREAM,
  GREEN,
  heroShadow,
  Icon,
  INK,
  NAVY,
  ORANGE,
} from '@/theme/workspace';

import { Sample } from './Sample';

const sizes = ['tiny', 'ltiny', 'ssmall', 'small', 'lsmall', 'regular', 'lregular'] as const;

export function ThemePage() {
  const { Colors, Common, Fonts, Gutters, Layout, TouchableColors } = useTheme();
  return (
    <>
      <Sample name="Colors">
        <View style={styles.wrap}>
          {Object.entries(Colors).map(([name, color]) => (
            <View key={name} style={styles.swatch}>
              <View style={[styles.color, { backgroundColor: color }]} />
              <Text style={[Fonts.micro, Fonts.textblue]}>{name}</Text>
            </View>
          ))}
        </View>
      </Sample>
      <Sample name="Fonts">
        {sizes.map((size) => (
          <Text key={size} style={[Fonts[size], Fonts.textblue]}>{`${size} · ₹ 1,25,000 · கடன்`}</Text>
        ))}
        <Text style={[Fonts.small, Fonts.fw500]}>Medium</Text>
        <Text style={[Fonts.small, Fonts.fw600]}>SemiBold</Text>
        <Text style={[Fonts.small, Fonts.bold]}>Bold</Text>
        <Text style={[Fonts.small, Fonts.italic]}>Medium italic</Text>
      </Sample>
      <Sample name="TouchableColors">
        <View style={styles.wrap}>
          {Object.entries(TouchableColors).map(([name, { c, t }]) => (
            <View key={name} style={[styles.tile, { backgroundColor: hexToRgbA(c, 0.8) }]}>
              <Text style={[Fonts.tiny, Fonts.fw600, { color: t }]}>{name}</Text>
            </View>
          ))}
        </View>
      </Sample>
      <Sample name="Common">
        {(['whitecard', 'defcard', 'scardwhite'] as const).map((name) => (
          <View key={name} style={Common.card[name]}>
            <Text style={[Fonts.ltiny, Fonts.textblue]}>{name}</Text>
          </View>
        ))}
        <View style={Common.button.outlineRounded}>
          <Text style={[Fonts.small, Fonts.primary]}>outlineRounded</Text>
        </View>
      </Sample>
      <Sample name="Workspace">
        <View style={[Gutters.defPadding, styles.round, cardShadow, { backgroundColor: CREAM }]}>
          <View style={[Layout.rowHCenter, styles.gap]}>
            {(['lightbulb', 'car', 'bike', 'book-outline', 'rocket', 'home'] as const).map((name, i) => {
              const color = [NAVY, GREEN, ORANGE, AMBER][i % 4] ?? INK;
              return (
                <View key={name} style={[styles.badge, { backgroundColor: alpha(color, 0.12) }]}>
                  <Icon name={name} color={color} />
                </View>
              );
            })}
          </View>
        </View>
        <View
          style={[Gutters.defPadding, Layout.rowHCenter, styles.round, styles.gap, heroShadow, styles.white]}
        >
          <Chevron open={false} color={INK} />
          <Chevron open color={INK} />
        </View>
      </Sample>
      <Sample name="Older theme">
        <View style={[DarkBlueTheme.styles.buttonStyle, Layout.justifyContentCenter]}>
          <Text style={DarkBlueTheme.styles.buttonTitle}>buttonStyle</Text>
        </View>
      </Sample>
    </>
  );
}

const styles = StyleSheet.create({
  wrap: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  swatch: { width: 98, gap: 2 },
  color: { height: 32, borderRadius: 8, borderWidth: 1, borderColor: 'rgba(8, 31, 69, 0.08)' },
  tile: { width: 52, height: 40, borderRadius: 10, alignItems: 'center', justifyContent: 'center' },
  badge: { width: 36, height: 36, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  round: { borderRadius: 16 },
  gap: { gap: 10 },
  white: { backgroundColor: palette.white },
});
