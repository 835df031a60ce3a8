import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Picker } from '@/components/forms/picker/Picker';
import { cardStyle } from '@/components/ui/Card';
import { useTheme } from '@/theme';

import type { Motor } from '../../shared/documents';
import { layout } from '../../shared/layout';
import { getPolicyTypeOptions, shortLabelOf, type PolicyOption } from '../rules/policyTypes';

type SettingProps = { label: string; value: string; icon: 'chevron-down' | 'pencil' };

/** One of the two boxes above the quotes. */
export function Setting({ label, value, icon }: SettingProps) {
  const { Colors, Fonts } = useTheme();
  return (
    <View style={[cardStyle, styles.box]}>
      <View style={styles.head}>
        <Text numberOfLines={1} style={[Fonts.tiny, Fonts.textnumber, layout.fill]}>
          {label}
        </Text>
        <Ionicons name={icon} size={14} color={Colors.textLink} />
      </View>
      <Text numberOfLines={2} style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue]}>
        {value}
      </Text>
    </View>
  );
}

type Props = {
  motor?: Motor;
  /** Gives whether the choice was stored. */ onChoose: (code: string) => Promise<boolean>;
};

export function PolicyType({ motor, onChoose }: Props) {
  const { t } = useTranslation();
  const [choice, setChoice] = useState<{ option: PolicyOption; isStored?: boolean }>();
  // A corrected vehicle can bring another type with it.
  const chosen = choice?.isStored && choice.option.value !== motor?.SubType ? undefined : choice?.option;
  const stored = motor?.MotorSubType?.Slug ? shortLabelOf(motor.MotorSubType.Name ?? '') : 'Comprehensive';
  const options = getPolicyTypeOptions(motor).map(({ value, label }) => ({ value, label: t(label) }));

  const choose = async (option?: PolicyOption) => {
    if (!option) return;
    const mine = { option };
    setChoice(mine);
    const isStored = await onChoose(option.value);
    setChoice((newest) => (newest !== mine ? newest : isStored ? { option, isStored } : undefined));
  };

  return (
    <Picker<PolicyOption>
      props={{
        label: 'Policy Type',
        type: 'bottom',
        options,
        itemKey: 'value',
        dispKey: 'label',
        value: chosen?.value ?? motor?.SubType,
        onFormChange: (option?: PolicyOption) => void choose(option),
        CustomView: (
          <Setting label={t('Policy Type :')} value={chosen?.label ?? t(stored)} icon="chevron-down" />
        ),
      }}
    />
  );
}

const styles = StyleSheet.create({
  box: { minHeight: 80, gap: 2, paddingHorizontal: 12, paddingVertical: 10 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 2 },
});
