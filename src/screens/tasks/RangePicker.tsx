import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';

import { ACCENT } from './layout';
import { rangeLabels, type RangeKey } from './ranges';

type Colours = { ground: string; border?: string; text: string };

const plain = { ground: palette.white, border: palette.grey300, text: '#334155' };
const looks = {
  amber: { on: { ground: palette.amber500, text: palette.white }, off: plain },
  indigo: { on: { ground: ACCENT, text: palette.white }, off: plain },
  glass: {
    on: { ground: palette.white, text: '#4338ca' },
    off: { ground: 'rgba(255, 255, 255, 0.16)', border: 'transparent', text: palette.white },
  },
};

type Look = { look: keyof typeof looks; onChange: (range: RangeKey) => void };

export const RangePicker = memo(function RangePicker({ value, ...rest }: Look & { value: RangeKey }) {
  return (
    <ScrollView
      horizontal
      role="radiogroup"
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={styles.chips}
    >
      {(Object.keys(rangeLabels) as RangeKey[]).map((key) => (
        <Chip key={key} range={key} chosen={key === value} {...rest} />
      ))}
    </ScrollView>
  );
});

const Chip = memo(function Chip({
  range,
  chosen,
  look,
  onChange,
}: Look & { range: RangeKey; chosen: boolean }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const { ground, border = ground, text }: Colours = looks[look][chosen ? 'on' : 'off'];
  const label = t(rangeLabels[range]);
  return (
    <Press role="radio" checked={chosen} label={label} onPress={() => onChange(range)}>
      <View style={[styles.chip, { backgroundColor: ground, borderColor: border }]}>
        <Text style={[Fonts.tiny, Fonts.fw600, { color: text }]}>{label}</Text>
      </View>
    </Press>
  );
});

const styles = StyleSheet.create({
  strip: { flexGrow: 0, flexShrink: 0 },
  chips: { gap: 8, paddingHorizontal: 12, paddingVertical: 6 },
  chip: { height: 36, justifyContent: 'center', paddingHorizontal: 14, borderWidth: 1, borderRadius: 18 },
});
