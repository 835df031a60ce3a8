import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { cardStyle } from '@/components/ui/Card';
import { Page } from '@/components/ui/Page';
import { useTheme } from '@/theme';
import type { ScreenProps } from '@/utils/navigation';

import { isShownActive } from '../report/codes';
import { writeBureauDate } from '../report/dates';
import { History, MonthMark } from './History';
import { DetailLines, LenderHead, StateLabel } from './RowCard';

const legend = [
  ['paid', 'On Time Payment'],
  ['late', '1-89 Days Past Due'],
  ['seriously late', 'Greater Than 90 Days Past Due'],
] as const;

/** One account with its monthly payments. */
export default function PaymentInformation({ route }: ScreenProps<'PaymentInformation'>) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const { acc } = route.params;
  const isActive = isShownActive(acc.Account_Status);
  return (
    <Page fixed title="Payment_Information">
      <ScrollView contentContainerStyle={styles.content}>
        <View style={[cardStyle, styles.card]}>
          <LenderHead lender={acc.Subscriber_Name} number={acc.Account_Number ?? ''}>
            <StateLabel isActive={isActive} />
          </LenderHead>
          <DetailLines
            ground={isActive ? '#c9d83e1F' : '#C50B0B0F'}
            lines={[
              ['Account type', acc.Account_Type ?? ''],
              ['Last updated on', writeBureauDate(acc.Date_Reported)],
            ]}
          />
        </View>
        <History acc={acc} />
        <View style={styles.legend}>
          {legend.map(([mark, text]) => (
            <View key={mark} style={styles.line}>
              <MonthMark mark={mark} />
              <Text style={[Fonts.tiny, Fonts.textblue]}>{t(text)}</Text>
            </View>
          ))}
        </View>
      </ScrollView>
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { padding: 16, paddingBottom: 32, gap: 12 },
  card: { gap: 0 },
  legend: { alignSelf: 'center', marginTop: 8, gap: 8 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
});
