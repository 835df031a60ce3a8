import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { MY_MF_DASHBOARD, summaryOptions } from '@/screens/earnings/shared/documents';
import { useTheme } from '@/theme';
import { writeNumber } from '@/utils/amounts';

import { fundDate } from '../shared/figures';
import { layout } from '../shared/layout';
import { Block } from './promotions';

/** Only for somebody who has had a balance. */
export function LoyaltyCard() {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  const { variables, fetchPolicy } = summaryOptions;
  const { answer: summary } = useRead(MY_MF_DASHBOARD, variables, { fetchPolicy });
  const month = fundDate(summary?.LatestBalanceDate, 'MMM YYYY');
  if (!month) return null;

  const points = `${writeNumber(summary?.LatestBalance)} ${t('pts')}`;
  return (
    <Block title="Loyalty Points">
      <Card
        label={`${t('View ledger')}, ${points}`}
        onPress={() => nav.navigate('MfLoyaltyPoints')}
        style={[layout.row, styles.card, { backgroundColor: Colors.primary }]}
      >
        <View style={[styles.star, { backgroundColor: Colors.rating }]}>
          <Ionicons name="star" size={22} color={Colors.white} />
        </View>
        <View style={layout.fill}>
          <Text style={[Fonts.small, Fonts.bold, Fonts.white]}>{points}</Text>
          <Text style={[Fonts.tiny, Fonts.white]}>{t('Balance as of {{month}}', { month })}</Text>
        </View>
        <View style={styles.link}>
          <Text style={[Fonts.tiny, Fonts.fw600, Fonts.white, styles.shrinks]}>{t('View ledger')}</Text>
          <Ionicons name="chevron-forward" size={16} color={Colors.white} />
        </View>
      </Card>
    </Block>
  );
}

const styles = StyleSheet.create({
  shrinks: { flexShrink: 1 },
  card: { marginHorizontal: 14, padding: 12 },
  star: { width: 42, height: 42, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  link: { flexDirection: 'row', alignItems: 'center', maxWidth: '32%' },
});
