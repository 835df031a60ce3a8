import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, Platform, StyleSheet, Text, View } from 'react-native';

import { chosenGround } from '@/components/forms/fields/fieldStyles';
import { RadioButtons } from '@/components/forms/fields/RadioButtons';
import { Button } from '@/components/ui/Button';
import { Press } from '@/components/ui/Press';
import { Sheet } from '@/components/ui/Sheet';
import { useTheme } from '@/theme';

import type { Direction, SortField } from './offers';
import { offerStyles } from './offerStyles';
import { SheetTitle } from './SheetTitle';

const fields: [SortField, string][] = [
  ['IntRateMin', 'Interest Rate'],
  ['ProcFee', 'Proc. Fees'],
  ['Emi', 'Emi'],
  ['SuccRate', 'Success Rate'],
];
const directions = [
  { label: 'Low to High', value: 1 },
  { label: 'High to Low', value: -1 },
] as const;

type Props = { open: boolean; close: () => void; onSort: (field: SortField, direction: Direction) => void };

/** A tap on a direction sorts by the marked field; marking a field alone changes nothing. */
export function SortSheet({ open, close, onSort }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const [field, setField] = useState<SortField>('IntRateMin');
  const [direction, setDirection] = useState<Direction>();
  const [opacity] = useState(() => new Animated.Value(1));

  // The field is marked at once, so that a quick tap on a direction means it.
  const mark = (next: SortField) => {
    if (next === field) return;
    setField(next);
    opacity.setValue(0);
    Animated.timing(opacity, { toValue: 1, duration: 400, useNativeDriver: Platform.OS !== 'web' }).start();
  };
  const cancel = () => {
    setField('IntRateMin');
    setDirection(undefined);
    close();
  };

  return (
    <Sheet open={open} setOpen={close} label={t('Sort')}>
      <View style={styles.sheet}>
        <SheetTitle title={t('Sort')} close={close} />
        <View style={styles.columns}>
          <View role="tablist" style={Layout.fill}>
            {fields.map(([name, label]) => (
              <Press
                key={name}
                role="tab"
                label={t(label)}
                selected={name === field}
                onPress={() => mark(name)}
                style={[styles.field, name === field && { backgroundColor: chosenGround }]}
              >
                <Ionicons
                  name="caret-forward"
                  size={14}
                  color={name === field ? Colors.success : Colors.transparent}
                />
                <Text
                  style={[
                    Layout.fill,
                    Fonts.ssmall,
                    name === field ? [Fonts.fw600, Fonts.textblue] : Fonts.link,
                  ]}
                >
                  {t(label)}
                </Text>
              </Press>
            ))}
          </View>
          <Animated.View style={[Layout.fill, { opacity }]}>
            <RadioButtons
              label="Sort"
              hideLabel
              direction="column"
              options={directions}
              value={direction}
              onChange={(next) => {
                setDirection(next);
                onSort(field, next);
              }}
            />
          </Animated.View>
        </View>
        <View style={offerStyles.row}>
          <Button
            text="Cancel"
            onClick={cancel}
            containerStyle={[offerStyles.button, styles.cancel, { backgroundColor: Colors.lightgrey }]}
            textStyle={Fonts.textblue}
          />
          <Button text="Apply" onClick={close} containerStyle={[offerStyles.button, styles.apply]} />
        </View>
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  sheet: { gap: 12, paddingHorizontal: 16 },
  columns: { flexDirection: 'row', gap: 16 },
  field: { flexDirection: 'row', alignItems: 'center', gap: 6, paddingHorizontal: 8, borderRadius: 12 },
  cancel: { flex: 2 },
  apply: { flex: 3 },
});
