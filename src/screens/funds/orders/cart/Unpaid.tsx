import Ionicons from '@expo/vector-icons/Ionicons';
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import { forgetPayment, readPayments, type Payments } from '@/utils/payments';

import { Card } from '../../shared/blocks';

/** The orders that were placed and whose payment page was left. Nothing else leads back to it. */
export function Unpaid() {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  const [payments, setPayments] = useState<Payments>({});
  const read = useCallback(() => void readPayments().then(setPayments), []);
  useFocusEffect(read);

  return Object.entries(payments).map(([url, order]) => (
    <View key={url} style={styles.order}>
      <Card>
        <View style={styles.row}>
          <View style={styles.text}>
            <Text style={[Fonts.tiny, Fonts.fw600, { color: Colors.darkOrange }]}>{t('Not paid yet')}</Text>
            <Text style={[Fonts.ltiny, Fonts.fw500, Fonts.textblue]}>{order}</Text>
          </View>
          <Press
            label={`${t('Remove')} ${order}`}
            onPress={() => forgetPayment(url).then(read)}
            style={styles.remove}
          >
            <Ionicons name="close" size={20} color={Colors.darkshadow} />
          </Press>
        </View>
        <Press label={t('Open its payment')} onPress={() => nav.navigate('WebView', { url })}>
          <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.link]}>{t('Open its payment')}</Text>
        </Press>
      </Card>
    </View>
  ));
}

const styles = StyleSheet.create({
  order: { marginHorizontal: 12, marginTop: 12 },
  row: { flexDirection: 'row', gap: 8 },
  text: { flex: 1 },
  remove: { alignItems: 'flex-end' },
});
