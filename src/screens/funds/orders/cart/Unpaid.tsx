import Ionicons from '@expo/vector-icons/Ionicons';
import { useFocusEffect } from '@react-navigation/native';
import type { TFunction } from 'i18next';
import { useCallback, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { Press } from '@/components/ui/Press';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import { term } from '@/translations';
import { forgetPayment, readOrders, type PlacedOrder } from '@/utils/placedOrders';

import { figuresOf, isPaid, openingOf } from '../placing/words';

/** What is known of an order. */
const stateOf = ({ kind, outside }: PlacedOrder, t: TFunction) =>
  isPaid(kind)
    ? t(outside ? 'Sent for payment' : 'Not paid yet')
    : `${t('Sent for approval')} · ${t(term(kind))}`;

/** The orders that were placed and whose payment page was left. Nothing else leads back to it. */
export function Unpaid() {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  const [orders, setOrders] = useState<PlacedOrder[]>([]);
  const read = useCallback(() => void readOrders().then(setOrders), []);
  useFocusEffect(read);

  return orders.map((placed) => {
    const { order, kind, url } = placed;
    if (!url) return null;
    const open = t(openingOf(kind));
    return (
      <Card key={url}>
        <View style={styles.row}>
          <View style={styles.text}>
            <Text style={[Fonts.tiny, Fonts.fw600, { color: Colors.darkOrange }]}>{stateOf(placed, t)}</Text>
            <Text style={[Fonts.ltiny, Fonts.fw500, Fonts.textblue]}>{order}</Text>
            <Text style={[Fonts.tiny, Fonts.textnumber]}>{figuresOf(placed)}</Text>
          </View>
          <Press
            label={`${t('Remove')} ${order}`}
            onPress={() => forgetPayment(url).then(read)}
            style={styles.remove}
          >
            <Ionicons name="close" size={20} color={Colors.darkshadow} />
          </Press>
        </View>
        <Press label={open} onPress={() => nav.navigate('WebView', { url })}>
          <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.link]}>{open}</Text>
        </Press>
      </Card>
    );
  });
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  text: { flex: 1 },
  remove: { alignItems: 'flex-end' },
});
