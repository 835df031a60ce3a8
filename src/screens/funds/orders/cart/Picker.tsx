import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { Face } from '@/components/forms/fields/Face';
import { Press } from '@/components/ui/Press';
import { Sheet } from '@/components/ui/Sheet';
import { useTheme } from '@/theme';

import type { Option } from '../../shared/codes';
import { layout } from '../../shared/layout';
import { SearchNote } from '../../shared/SearchWindow';

type Props = {
  label: string;
  title?: string;
  placeholder: string;
  /** Their labels are drawn as they are. */
  options: readonly Option[];
  value: string | undefined;
  onChange: (value: string) => void;
};

/** One of a few long choices, each on a line of its own. */
export function Picker({ label, placeholder, title = placeholder, options, value, onChange }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { height } = useWindowDimensions();
  const [open, setOpen] = useState(false);
  return (
    <>
      <Face
        label={label}
        text={options.find((option) => option.value === value)?.label}
        placeholder={t(placeholder)}
        color={Colors.altprimary}
        expanded={open}
        error={null}
        onPress={() => setOpen(true)}
        icon={<Ionicons name="chevron-down" size={18} color={Colors.darkshadow} />}
      />
      <Sheet open={open} setOpen={setOpen} label={t(title)}>
        <View style={[layout.row, styles.head]}>
          <Text role="heading" style={[Fonts.small, Fonts.fw600, Fonts.textblue, layout.fill]}>
            {t(title)}
          </Text>
          <Press label={t('Close')} onPress={() => setOpen(false)}>
            <Ionicons name="close" size={24} color={Colors.darkshadow} />
          </Press>
        </View>
        <ScrollView style={{ maxHeight: height * 0.7 - 90 }}>
          {options.map((option) => (
            <Press
              key={option.value}
              label={option.label}
              role="option"
              selected={option.value === value}
              onPress={() => {
                setOpen(false);
                onChange(option.value);
              }}
              style={[layout.row, styles.option, { borderColor: Colors.lightgrey }]}
            >
              <Text style={[Fonts.ssmall, Fonts.textblue, layout.fill]}>{option.label}</Text>
              {option.value === value && (
                <Ionicons name="checkmark-circle" size={22} color={Colors.success} />
              )}
            </Press>
          ))}
          {!options.length && <SearchNote text={t('No options')} />}
        </ScrollView>
      </Sheet>
    </>
  );
}

const styles = StyleSheet.create({
  head: { paddingLeft: 20 },
  option: { minHeight: 54, paddingHorizontal: 20, paddingVertical: 8, borderTopWidth: 1 },
});
