import Ionicons from '@expo/vector-icons/Ionicons';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { BankLogo } from '@/components/ui/BankLogo';
import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { camelSizeBankName } from '@/utils/lender';

type HeadProps = { lender?: string; number: string; children: ReactNode };

/** A lender with its logo and account number; what belongs at the right is given inside. */
export function LenderHead({ lender, number, children }: HeadProps) {
  const { Fonts } = useTheme();
  return (
    <View style={styles.head}>
      <BankLogo key={lender} name={lender} />
      <View style={styles.words}>
        <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{camelSizeBankName(lender)}</Text>
        {number ? <Text style={[Fonts.tiny, styles.grey]}>{number}</Text> : null}
      </View>
      {children}
    </View>
  );
}

export function StateLabel({ isActive }: { isActive: boolean }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const color = isActive ? Colors.darkGreen : Colors.shadowred;
  const backgroundColor = isActive ? '#c9d83e14' : '#C50B0B14';
  return (
    <Text style={[Fonts.tiny, Fonts.fw500, styles.state, { color, backgroundColor }]}>
      {t(isActive ? 'Active' : 'Closed')}
    </Text>
  );
}

/** Lines with a label at the left and its value at the right. */
export function DetailLines({
  lines,
  ground = '#F5F7FD',
}: {
  lines: readonly [string, string][];
  ground?: string;
}) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return (
    <View style={[styles.details, { backgroundColor: ground }]}>
      {lines.map(([label, value]) => (
        <View key={label} style={styles.line}>
          <Text style={[Fonts.ltiny, styles.grey]}>{t(label)}</Text>
          <Text style={[Fonts.ltiny, Fonts.fw500, Fonts.textblue, Fonts.right, styles.value]}>{value}</Text>
        </View>
      ))}
    </View>
  );
}

type MoreProps = { isOpen: boolean; about: string; onPress: () => void };

/** "View More" or "View Less". */
export function CollapseButton({ isOpen, about, onPress }: MoreProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const text = t(isOpen ? 'View Less' : 'View More');
  return (
    <Press label={`${text}, ${about}`} expanded={isOpen} onPress={onPress} style={styles.more}>
      <View style={styles.moreRow}>
        <Text style={[Fonts.ltiny, Fonts.fw500, { color: Colors.altprimary }]}>{text}</Text>
        <Ionicons name={isOpen ? 'chevron-up' : 'chevron-down'} size={14} color={Colors.altprimary} />
      </View>
    </Press>
  );
}

export function RowCard({ children }: { children: ReactNode }) {
  return <View style={styles.card}>{children}</View>;
}

const styles = StyleSheet.create({
  card: {
    marginHorizontal: 16,
    marginBottom: 10,
    paddingHorizontal: 14,
    paddingTop: 14,
    paddingBottom: 2,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: '#EEF1FA',
    backgroundColor: palette.white,
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  words: { flex: 1, gap: 1 },
  grey: { color: palette.grey500 },
  state: { overflow: 'hidden', paddingHorizontal: 10, paddingVertical: 3, borderRadius: 10 },
  details: { marginTop: 12, padding: 12, gap: 10, borderRadius: 12 },
  line: { flexDirection: 'row', gap: 12 },
  value: { flex: 1 },
  more: { alignSelf: 'center', paddingHorizontal: 16 },
  moreRow: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});
