import Ionicons from '@expo/vector-icons/Ionicons';
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { short } from '@/translations';
import { amountOf } from '@/utils/amounts';

import { stockAverage } from './formulas/growth';
import { formatCompactAmount, rounded } from './formulas/numbers';
import { boxes } from './frame/boxes';
import { ReadMore } from './frame/buttons';
import type { Figures } from './frame/description';
import { Frame, type CalculatorProps } from './frame/Frame';
import { Label } from './frame/Label';
import { RangeInput } from './frame/RangeInput';

type Lot = { id: number; price: string; quantity: string };

const emptyLot = (id: number): Lot => ({ id, price: '', quantity: '' });
const limits = { price: 1_000_000_000, quantity: 100_000 };

function figuresOf(lots: readonly Lot[]): Figures {
  const { amount, shares, average } = stockAverage(
    lots.map(({ price, quantity }) => ({ price: amountOf(price), quantity: amountOf(quantity) })),
  );
  return {
    slices: [
      ['Total_Amount', amount],
      ['Average_Price', average],
    ],
    centre: ['Average_Price', formatCompactAmount(average)],
    results: [
      ['Total_Amount', formatCompactAmount(amount)],
      ['Total_Shares', String(rounded(shares, 4))],
    ],
  };
}

/** The average price of a share that was bought in two lots or more. */
export function StockAverage({ handleBackPress }: CalculatorProps) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const [lots, setLots] = useState([emptyLot(1), emptyLot(2)]);
  const title = `${t('Stock Average')} ${t('Calculator')}`;

  const edit = (id: number, field: keyof typeof limits, text: string) => {
    if (text.startsWith('-') || amountOf(text) > limits[field]) return;
    setLots((held) => held.map((lot) => (lot.id === id ? { ...lot, [field]: text } : lot)));
  };
  const addMore = () => setLots((held) => [...held, emptyLot((held.at(-1)?.id ?? 0) + 1)]);

  return (
    <Frame
      title={title}
      handleBackPress={handleBackPress}
      figures={figuresOf(lots)}
      button={<ReadMore title={title} page="stock-average" />}
    >
      {lots.map(({ id, price, quantity }, index) => {
        // "Share" alone is the verb in other languages.
        const name = t('Share {{number}}', { number: index + 1 });
        return (
          <View key={id} style={boxes.labelled}>
            <View style={Layout.rowHCenter}>
              <Label style={Layout.fill}>{`${name} ${t('Buy_Price')}`}</Label>
              {lots.length > 2 && (
                <Press
                  label={`${t('Delete')} ${name}`}
                  onPress={() => setLots(lots.filter((lot) => lot.id !== id))}
                  style={styles.delete}
                >
                  <MaterialCommunityIcons name="delete-sweep" size={24} color={Colors.error} />
                </Press>
              )}
            </View>
            <View style={boxes.pair}>
              <RangeInput
                wide
                unit="₹"
                label={`${name} ${t('Buy_Price')}`}
                placeholder={t(short('Enter_price'))}
                value={price}
                onChange={(text) => edit(id, 'price', text)}
                style={Layout.fill}
              />
              <RangeInput
                wide
                label={`${name} ${t('Quantity')}`}
                placeholder={t(short('Enter_quantity'))}
                value={quantity}
                onChange={(text) => edit(id, 'quantity', text)}
                style={Layout.fill}
              />
            </View>
          </View>
        );
      })}
      <Press label={t('Add_More')} onPress={addMore} style={[boxes.box, styles.add]}>
        <Ionicons name="add" size={20} color={Colors.textLink} />
        <Label style={Fonts.link}>{t('Add_More')}</Label>
      </Press>
    </Frame>
  );
}

const styles = StyleSheet.create({
  delete: { alignItems: 'center', marginVertical: -12 },
  add: { marginTop: 6, borderStyle: 'dashed' },
});
