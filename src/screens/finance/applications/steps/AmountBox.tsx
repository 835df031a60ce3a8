import { useState, type ComponentProps } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { TextBox } from '@/components/forms/fields/TextBox';
import { useTheme } from '@/theme';

/** The large field for an amount in rupees. */
export function AmountBox({ label, ...input }: ComponentProps<typeof TextBox> & { label: string }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const figures = [Fonts.regular, Fonts.fw600, Fonts.textblue];
  const [problem, setProblem] = useState('');
  return (
    <>
      <View style={[styles.amount, { backgroundColor: Colors.white, borderColor: Colors.mediumblue }]}>
        <Text style={figures}>₹ </Text>
        <TextBox
          {...input}
          onProblem={setProblem}
          accessibilityLabel={t(label)}
          keyboardType="number-pad"
          inputMode="numeric"
          placeholderTextColor={Colors.textGray200}
          style={[figures, styles.figures]}
        />
      </View>
      {problem ? <Complaint message={problem} /> : null}
    </>
  );
}

/** Keeps its line when there is nothing to say, so that nothing below it jumps. */
export function Complaint({ message }: { message?: string | null }) {
  const { Fonts } = useTheme();
  return (
    <Text role={message ? 'alert' : undefined} style={[Fonts.tiny, Fonts.error, Fonts.center]}>
      {message || ' '}
    </Text>
  );
}

const styles = StyleSheet.create({
  amount: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 18,
    borderWidth: 1,
    borderRadius: 16,
  },
  figures: {
    flex: 1,
    minWidth: 0,
    minHeight: 56,
    paddingVertical: 0,
    outlineWidth: 0,
    outlineStyle: 'solid',
  },
});
