import Ionicons from '@expo/vector-icons/Ionicons';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Button } from '@/components/ui/Button';
import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { palette, shadows } from '@/theme/palette';

import { shortRupees } from './figures';
import type { Open } from './open';

type Props = { plotLeads?: number; commission?: number; open: Open };

/** The two figures of the business, and the one thing to do next. */
export const FiguresPanel = memo(function FiguresPanel({ plotLeads, commission, open }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <View style={styles.panel}>
      <View style={styles.cards}>
        <Figure
          icon="calendar"
          tint={Colors.primary}
          value={plotLeads}
          text={t('Plot\nBookings')}
          onPress={() => open('MyLeads')}
        />
        <Figure
          icon="cash"
          tint="#2E9E6B"
          value={commission}
          write={shortRupees}
          text={t('Total\nCommission')}
          onPress={() => open('PlotCommission')}
        />
      </View>
      <Button
        label={t('Book a Plot')}
        onClick={() => open('RealEstatePlots')}
        containerStyle={[styles.book, { backgroundColor: Colors.altprimary }]}
      >
        <View style={styles.caption}>
          <Ionicons name="add" size={22} color={Colors.white} />
          <Text style={[Fonts.small, Fonts.semibold, Fonts.white]}>{t('Book a Plot')}</Text>
          <Ionicons name="arrow-forward" size={18} color={Colors.white} />
        </View>
      </Button>
    </View>
  );
});

type FigureProps = {
  icon: 'calendar' | 'cash';
  tint: string;
  value?: number;
  write?: (value: number) => string;
  text: string;
  onPress: () => void;
};

function Figure({ icon, tint, value, write = String, text, onPress }: FigureProps) {
  const { Colors, Fonts } = useTheme();
  const written = value === undefined ? '–' : write(value);
  return (
    <Press label={`${text.replace('\n', ' ')}: ${written}`} onPress={onPress} style={styles.card}>
      <View style={[styles.icon, { backgroundColor: `${tint}1F` }]}>
        <Ionicons name={icon} size={18} color={tint} />
      </View>
      <Text
        numberOfLines={1}
        adjustsFontSizeToFit
        style={[
          Fonts.semibold,
          Fonts.textblue,
          styles.value,
          // The browser shrinks no text by itself.
          { fontSize: written.length > 8 ? 19 : 24 },
        ]}
      >
        {written}
      </Text>
      <Text style={[Fonts.tiny, styles.text, { color: Colors.textGray400 }]}>{text}</Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  panel: { marginTop: -44, paddingHorizontal: 16, gap: 14 },
  cards: { flexDirection: 'row', gap: 12 },
  card: {
    flex: 1,
    padding: 14,
    borderRadius: 18,
    backgroundColor: palette.white,
    boxShadow: shadows.card,
  },
  icon: {
    position: 'absolute',
    top: 14,
    right: 14,
    width: 34,
    height: 34,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
  },
  value: { marginRight: 40, lineHeight: 34 },
  text: { lineHeight: 17, marginTop: 2 },
  book: { borderRadius: 16 },
  caption: { flexDirection: 'row', alignItems: 'center', gap: 8 },
});
