import { Fragment } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';

import { useBackButton } from '@/hooks/useBackButton';
import { useTheme } from '@/theme';

import { Band } from '../Band';
import { layout } from '../layout';

const steps = [
  { title: 'Select Project', subtitle: 'Choose the project for booking', label: 'Project' },
  { title: 'Select Plots', subtitle: 'Pick the plot for your customer', label: 'Plot' },
  { title: 'Contact Details', subtitle: 'Search existing contact or enter new details', label: 'Customer' },
] as const;

export function StepperHeader({ current, back }: { current: number; back: () => void }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  useBackButton(() => current > 0 && back());
  const { title, subtitle } = steps[current] ?? steps[0];
  return (
    <Band
      plain
      title={`${t(title)} (${current + 1}/${steps.length})`}
      subtitle={t(subtitle)}
      onBack={current > 0 ? back : undefined}
      ornament={
        <Svg width={170} height={64} style={styles.skyline} aria-hidden>
          <Path
            d="M0 64V50l14-11 14 11v14h5V34h20v30h5V20h10v-8h6v8h10v44h5V42l15-12 15 12v22h5V8h24v56h4V30h18v34Z"
            fill={Colors.white}
            opacity={0.12}
          />
        </Svg>
      }
    >
      <View style={[layout.line, styles.markers]}>
        {steps.map(({ label }, at) => (
          <Fragment key={label}>
            {at > 0 && (
              <View style={[styles.link, { backgroundColor: Colors.white }, at > current && styles.dim]} />
            )}
            <View
              style={[styles.marker, { backgroundColor: at === current ? Colors.secondary : Colors.white }]}
            >
              <Text style={[Fonts.tiny, Fonts.bold, Fonts.textblue]}>{at + 1}</Text>
            </View>
            <Text
              numberOfLines={1}
              style={[Fonts.tiny, Fonts.white, layout.shrink, at === current ? Fonts.bold : styles.quiet]}
            >
              {t(label)}
            </Text>
          </Fragment>
        ))}
      </View>
    </Band>
  );
}

const styles = StyleSheet.create({
  skyline: { position: 'absolute', right: 0, bottom: 0 },
  markers: { paddingHorizontal: 8 },
  marker: { width: 24, height: 24, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  link: { flex: 1, minWidth: 6, height: 2, marginHorizontal: 2, borderRadius: 1 },
  dim: { opacity: 0.4 },
  quiet: { opacity: 0.85 },
});
