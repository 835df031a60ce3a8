import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { cardStyle } from '@/components/ui/Card';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';

import { BandLabel } from '../report/BandLabel';

type Props = {
  /** The sentence above the figures; the band ends its last line. */
  verdict: readonly string[];
  band?: string | number;
  /** The colour of the band on this screen; none for plain letters. */
  color?: string;
  figures: readonly { value: string | number; caption: string }[];
  /** Drawn as a bar: a part of a whole, in per cent. */
  share?: { percent: number; color: string };
};

/** What a factor comes down to: a verdict, how much it counts, and the figures behind it. */
export function SummaryCard({ verdict, band, color, figures, share }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const text = [Fonts.small, Fonts.fw500, Fonts.textblue];
  return (
    <View style={[cardStyle, styles.card]}>
      <View style={styles.top}>
        <View style={styles.verdict}>
          {verdict.slice(0, -1).map((line) => (
            <Text key={line} style={text}>
              {t(line)}
            </Text>
          ))}
          <View style={styles.last}>
            <Text style={text}>{t(verdict.at(-1) ?? '').trim()}</Text>
            {band !== undefined && <BandLabel large band={band} ending="!" color={color ?? null} />}
          </View>
        </View>
        <Text style={[Fonts.lmicro, Fonts.fw500, styles.chip]}>{t('High Impact')}</Text>
      </View>
      {share && (
        <View aria-hidden style={[styles.track, { backgroundColor: Colors.primLightDarker }]}>
          <View
            style={[styles.part, { width: `${Math.min(100, share.percent)}%`, backgroundColor: share.color }]}
          />
        </View>
      )}
      <View style={styles.figures}>
        {figures.map(({ value, caption }) => (
          <View key={caption} style={[styles.figure, figures.length === 4 && styles.half]}>
            <Text
              style={[
                String(value).length > 9 ? Fonts.ssmall : Fonts.lsmall,
                Fonts.bold,
                { color: Colors.altprimary },
              ]}
            >
              {value}
            </Text>
            <Text style={[Fonts.tiny, styles.caption]}>{t(caption)}</Text>
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { margin: 16, marginBottom: 8, gap: 16 },
  top: { flexDirection: 'row', alignItems: 'flex-start', gap: 12 },
  verdict: { flex: 1, gap: 4 },
  last: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 },
  chip: {
    overflow: 'hidden',
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: 11,
    color: '#9A4A00',
    backgroundColor: '#FFF1E3',
  },
  track: { height: 8, borderRadius: 4, overflow: 'hidden' },
  part: { height: 8, borderRadius: 4 },
  figures: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  figure: { flexGrow: 1, flexBasis: 84, gap: 2 },
  half: { flexBasis: '42%' },
  caption: { color: palette.grey500 },
});
