import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { cardStyle } from '@/components/ui/Card';
import { useTheme } from '@/theme';
import { writeNumber } from '@/utils/amounts';

import { foirOf, maxLoanOf } from '../shared/capacity';

/** How much of the income goes to instalments, and the loan that the rest carries. */
export function FoirView({ income, emi }: { income?: number | null; emi?: number | null }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const most = maxLoanOf(income, emi);
  const color = most ? Colors.gain : Colors.error;
  const figures = [
    ['FOIR', foirOf(income, emi)],
    ['Max. Loan', most ? writeNumber(most, { fixed: 0 }) : t('Over Obligations')],
  ] as const;
  return (
    <View style={[cardStyle, styles.band, { backgroundColor: most ? '#E6FFF2' : '#fdeeed' }]}>
      {figures.map(([label, value]) => (
        <View key={label} style={styles.figure}>
          <Text style={[Fonts.ltiny, Fonts.textnumber]}>{t(label)}</Text>
          <Text style={[Fonts.lsmall, Fonts.fw600, Fonts.center, { color }]}>{value}</Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  band: { flexDirection: 'row' },
  figure: { flexGrow: 1, flexShrink: 1, alignItems: 'center' },
});
