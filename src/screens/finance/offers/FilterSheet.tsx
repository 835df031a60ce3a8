import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { ValueSlider } from '@/components/forms/fields/ValueSlider';
import { Pill } from '@/components/ui/Pill';
import { Sheet } from '@/components/ui/Sheet';
import { useTheme } from '@/theme';

import { offerStyles } from './offerStyles';
import { SheetTitle } from './SheetTitle';
import type { Wish } from './useOffers';

const scales = [
  { name: 'amount', label: 'Loan Amount', unit: 'lakhs', min: 1, max: 50, mark: 'L' },
  { name: 'tenure', label: 'Choose Tenure', unit: 'Years', min: 2, max: 6, mark: '' },
] as const;

type Props = {
  open: boolean;
  close: () => void;
  wish: Wish;
  /** Called when a thumb is let go. */
  onChange: (name: keyof Wish, value: number) => unknown;
};

export function FilterSheet({ open, close, wish, onChange }: Props) {
  const { t } = useTranslation();
  return (
    <Sheet open={open} setOpen={close} label={t('Filter')}>
      <View style={styles.sheet}>
        <SheetTitle title={t('Filter')} close={close} />
        {scales.map((scale) => (
          <Scale
            key={scale.name}
            {...scale}
            value={wish[scale.name]}
            onRelease={(value) => onChange(scale.name, value)}
          />
        ))}
      </View>
    </Sheet>
  );
}

type ScaleProps = (typeof scales)[number] & { value: number; onRelease: (value: number) => unknown };

function Scale({ label, unit, min, max, mark, value, onRelease }: ScaleProps) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const [held, setHeld] = useState<number>();
  return (
    <View>
      <View style={offerStyles.row}>
        <Text style={[Layout.fill, Fonts.ssmall, Fonts.fw500, Fonts.textblue]}>{`${t(label)}:`}</Text>
        <Pill text={`${held ?? value} ${t(unit)}`} ink={Colors.altprimary} ground={Colors.skyblue} />
      </View>
      <ValueSlider
        label={t(label)}
        value={value}
        min={min}
        max={max}
        onChange={setHeld}
        onRelease={(next) => {
          setHeld(undefined);
          if (next !== value) onRelease(next);
        }}
      />
      <View style={styles.ends}>
        {[min, max].map((end) => (
          <Text key={end} style={[Fonts.tiny, Fonts.textnumber]}>{`${end}${mark}`}</Text>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { gap: 20, paddingHorizontal: 16, paddingBottom: 20 },
  ends: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: 6 },
});
