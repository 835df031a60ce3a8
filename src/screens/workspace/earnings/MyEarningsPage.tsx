import dayjs from 'dayjs';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { LoadError } from '@/components/ui/LoadError';
import { Press } from '@/components/ui/Press';
import { Spinner } from '@/components/ui/Spinner';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { Icon, INK } from '@/theme/workspace';
import { writeNumber } from '@/utils/amounts';
import { writeDay } from '@/utils/dates';

import { DateBoxes, rangeVariables, useRange, type Range } from '../shared/DateBoxes';
import { Gradient } from '../shared/Gradient';
import { IconTile } from '../shared/IconTile';
import { GLASS, HAZE, PageHeader } from '../shared/PageHeader';
import { card, page, pageContent, SLATE } from '../shared/styles';
import { MY_EARNINGS } from './documents';

const SHARES = [
  {
    field: 'MfLoyalty',
    label: 'MF Loyalty',
    line: 'Mutual fund credits',
    color: '#4f6ef7',
    bg: '#eef0fb',
    icon: 'trending-up',
    route: 'MfLoyaltyPoints',
  },
  {
    field: 'LifeLoyalty',
    label: 'Life Loyalty',
    line: 'Life insurance credits',
    color: palette.violet500,
    bg: '#f4f0fd',
    icon: 'shield',
    route: 'LifeLoyaltyPoints',
  },
] as const;

const points = (value: unknown) => writeNumber(value, { fixed: 0 });
const thisMonth = (today: Date): Range => ({ From: dayjs(today).startOf('month').toDate(), To: today });

/** The loyalty points credited between two days. */
export default function MyEarningsPage() {
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  const [range, setRange] = useRange(thisMonth);
  const { state, answer: earnings, reload } = useRead(MY_EARNINGS, rangeVariables(range));

  return (
    <View style={page}>
      <PageHeader title="My Earnings" />
      <ScrollView contentContainerStyle={pageContent}>
        <DateBoxes range={range} onChange={setRange} />
        {state === 'failed' ? (
          <LoadError block onRetry={reload} />
        ) : (
          <>
            <Gradient style={styles.total}>
              <View style={styles.award}>
                <IconTile icon="award" color={Colors.white} bg={GLASS} size={44} />
              </View>
              <Text style={[Fonts.ltiny, Fonts.fw500, Fonts.white]}>Total Loyalty Points</Text>
              <View style={styles.figure}>
                {state === 'loading' ? (
                  <Spinner small color={Colors.white} />
                ) : (
                  <Text style={[Fonts.slarge, Fonts.fw700, Fonts.white]}>{points(earnings?.Total)}</Text>
                )}
              </View>
              <Text
                style={[Fonts.tiny, { color: HAZE }]}
              >{`${writeDay(range.From)} – ${writeDay(range.To)}`}</Text>
            </Gradient>
            <View style={styles.shares}>
              {SHARES.map(({ field, label, line, color, bg, icon, route }) => (
                <Press
                  key={field}
                  label={`${label}, ${points(earnings?.[field])}, View ledger`}
                  onPress={() => nav.navigate(route)}
                  style={[card, styles.share]}
                >
                  <IconTile icon={icon} color={color} bg={bg} />
                  <Text style={[Fonts.regular, Fonts.fw700, styles.value]}>{points(earnings?.[field])}</Text>
                  <Text style={[Fonts.ltiny, Fonts.fw600, { color: INK }]}>{label}</Text>
                  <Text style={[Fonts.lmicro, Fonts.fw300, { color: SLATE }]}>{line}</Text>
                  <View style={styles.link}>
                    <Text style={[Fonts.tiny, Fonts.fw600, { color }]}>View ledger</Text>
                    <Icon name="chevron-right" size={14} color={color} />
                  </View>
                </Press>
              ))}
            </View>
            <Text style={[Fonts.tiny, Fonts.center, { color: SLATE }]}>
              Loyalty points credited to you over the selected period. Tap a card for the detailed ledger.
            </Text>
          </>
        )}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  total: { padding: 20, borderRadius: 20 },
  award: { position: 'absolute', top: 16, right: 16 },
  figure: { minHeight: 58, alignItems: 'flex-start', justifyContent: 'center' },
  shares: { flexDirection: 'row', gap: 10 },
  share: { flex: 1, justifyContent: 'flex-start' },
  value: { marginTop: 10, color: INK },
  link: { flexDirection: 'row', alignItems: 'center', gap: 2, marginTop: 10 },
});
