import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { useCaption } from '@/components/forms/fields/useCaption';
import { ValueSlider } from '@/components/forms/fields/ValueSlider';
import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { amountOf } from '@/utils/amounts';

import { boxes } from './boxes';
import { say, type NumberInput } from './description';
import { Label } from './Label';
import { RangeInput } from './RangeInput';
import { readTyped } from './typing';

type Props = { input: NumberInput; held: string; hold: (text: string) => void; onLabel?: () => void };

/** A label, a text box and a slider for one number. The slider counts when it is let go. */
export function NumberRow({ input, held, hold, onLabel }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const { unit, plain, maxLength, readOnly, min, max, step, floors, ends } = input;
  const label = say(t, input.label);
  const value = amountOf(held);
  const { ofCaption, ofBox } = useCaption();

  return (
    <View>
      <View style={styles.line}>
        {onLabel ? (
          <Press label={label} onPress={onLabel} rapid style={[Layout.fill, styles.switch]}>
            <Label {...ofCaption} style={styles.shrinks}>
              {label}
            </Label>
            <Ionicons name="chevron-down" size={18} color={Colors.grey} />
          </Press>
        ) : (
          <Label {...ofCaption} style={Layout.fill}>
            {label}
          </Label>
        )}
        <RangeInput
          {...ofBox}
          {...{ label, unit, maxLength, readOnly }}
          grouped={unit === '₹' && !plain}
          value={held}
          onChange={(text) => hold(readTyped(text, input))}
          style={styles.box}
        />
      </View>
      <ValueSlider
        {...{ label, min, max, step }}
        value={step ? value : floors ? Math.floor(value) : Math.round(value)}
        onRelease={(position) => hold(String(position))}
      />
      {ends && (
        <View style={styles.ends}>
          {ends.map((end) => (
            <Text key={end} style={[Fonts.tiny, Fonts.textshadow]}>
              {end}
            </Text>
          ))}
        </View>
      )}
    </View>
  );
}

/** A value that the scheme sets. */
export function FixedRow({ label, text }: { label: string; text: string }) {
  const { Fonts, Layout } = useTheme();
  return (
    <View style={styles.line}>
      <Label style={Layout.fill}>{label}</Label>
      <View style={[boxes.box, styles.box]}>
        <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textshadow, Fonts.right, Layout.fill]}>{text}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  switch: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-start', gap: 4 },
  shrinks: { flexShrink: 1 },
  box: { width: 132 },
  ends: { flexDirection: 'row', justifyContent: 'space-between', marginTop: -6, paddingHorizontal: 6 },
});
