import Ionicons from '@expo/vector-icons/Ionicons';
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { cardStyle } from '@/components/ui/Card';
import { GradientBox } from '@/components/ui/GradientBox';
import { Pill } from '@/components/ui/Pill';
import { Press } from '@/components/ui/Press';
import { Spinner } from '@/components/ui/Spinner';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';
import { diagonal, palette, shadows } from '@/theme/palette';

import type { EntryCounts } from '../documents';
import { layout, type Gradient } from '../layout';
import { countIn } from '../status';
import type { PlanState } from './planStates';

type Way = { label: string; icon: IconName; colors: Gradient; onPress: () => void };

export function StatTile({ label, icon, colors, count, onPress }: Way & { count: number | string }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <Press label={`${t(label)}, ${count}`} onPress={onPress} style={styles.half}>
      <GradientBox colors={colors} {...diagonal} style={styles.tile}>
        <View style={layout.row}>
          <Text style={[Fonts.lregular, Fonts.bold, Fonts.white, layout.fill]}>{count}</Text>
          <View style={[layout.centre, styles.glass]}>
            <Ionicons name={icon} size={18} color={Colors.white} aria-hidden />
          </View>
        </View>
        <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.white]}>{t(label)}</Text>
      </GradientBox>
    </Press>
  );
}

export function QuickAction({ label, icon, colors, onPress }: Way) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <Press label={t(label)} onPress={onPress} style={styles.action}>
      <LinearGradient colors={colors} {...diagonal} style={[layout.centre, styles.disc]}>
        <Ionicons name={icon} size={22} color={Colors.white} aria-hidden />
      </LinearGradient>
      <Text style={[Fonts.lmicro, Fonts.fw500, Fonts.center, Fonts.textblue]}>{t(label)}</Text>
    </Press>
  );
}

type SectionProps = Way & { subtitle: string; loading: boolean; children: ReactNode };

export function SectionCard({ label, subtitle, icon, colors, loading, onPress, children }: SectionProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <Press wordy label={t(label)} onPress={onPress} style={[cardStyle, styles.section]}>
      <LinearGradient colors={colors} {...diagonal} style={[layout.row, styles.head]}>
        <View style={[layout.centre, styles.glass]}>
          <Ionicons name={icon} size={18} color={Colors.white} aria-hidden />
        </View>
        <View style={layout.fill}>
          <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.white]}>{t(label)}</Text>
          <Text style={[Fonts.tiny, Fonts.white]}>{subtitle}</Text>
        </View>
        {loading ? (
          <Spinner small color={Colors.white} />
        ) : (
          <Ionicons name="chevron-forward" size={18} color={Colors.white} aria-hidden />
        )}
      </LinearGradient>
      {children}
    </Press>
  );
}

const columns = [
  ['Total', '#0f172a'],
  ['Pending', palette.amber600],
  ['Progress', '#4338ca'],
  ['Completed', '#059669'],
  ['Overdue', palette.red600],
] as const;

export function CountColumns({ counts }: { counts: EntryCounts | null | undefined }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return (
    <View style={[layout.wrap, styles.body, styles.columns]}>
      {columns.map(([name, color]) => (
        <View key={name} style={layout.centre}>
          <Text style={[Fonts.lsmall, Fonts.bold, { color }]}>{countIn(counts, name)}</Text>
          <Text style={[Fonts.microB, Fonts.fw500, Fonts.uppercase, layout.muted]}>{t(name)}</Text>
        </View>
      ))}
    </View>
  );
}

const states: [PlanState, IconName, Gradient][] = [
  ['Active', 'flash', [palette.emerald500, '#059669']],
  ['Upcoming', 'time', [palette.amber500, palette.amber600]],
  ['Overdue', 'warning', [palette.red500, palette.red600]],
  ['Done', 'checkmark-circle', [palette.indigo500, '#4f46e5']],
];

export function PlanStates({ counts }: { counts: Record<PlanState, number> }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const shown = states.filter(([state]) => counts[state] > 0);
  return (
    <View style={[layout.wrap, styles.body]}>
      {shown.map(([state, icon, colors]) => (
        <LinearGradient key={state} colors={colors} {...diagonal} style={styles.state}>
          <Pill
            text={`${counts[state]} ${t(state)}`}
            icon={icon}
            ink={Colors.white}
            ground={Colors.transparent}
          />
        </LinearGradient>
      ))}
      {shown.length === 0 && <Text style={[Fonts.ltiny, layout.muted]}>{t('No plans yet')}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  half: { flexGrow: 1, flexBasis: '40%' },
  tile: {
    flexGrow: 1,
    paddingHorizontal: 12,
    paddingVertical: 10,
    borderRadius: 16,
    boxShadow: shadows.raised,
  },
  glass: { width: 34, height: 34, borderRadius: 12, backgroundColor: palette.glass },
  action: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 'auto',
    maxWidth: '30%',
    alignItems: 'center',
    justifyContent: 'flex-start',
    gap: 6,
  },
  disc: { width: 48, height: 48, borderRadius: 24 },
  section: { gap: 0, padding: 0, overflow: 'hidden' },
  head: { gap: 10, padding: 12 },
  body: { rowGap: 8, padding: 12 },
  columns: { justifyContent: 'space-around' },
  state: { padding: 2, borderRadius: 14 },
});
