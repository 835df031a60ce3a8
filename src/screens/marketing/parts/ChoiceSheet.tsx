import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text } from 'react-native';

import { Press } from '@/components/ui/Press';
import { Sheet } from '@/components/ui/Sheet';
import { useTheme } from '@/theme';

type Props = {
  open: boolean;
  setOpen: (open: boolean) => void;
  title: string;
  /** An empty one stands for no choice, and reads as the title. */
  options: readonly string[];
  value: string;
  onChange: (value: string) => void;
};

export function ChoiceSheet({ open, setOpen, title, options, value, onChange }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const choose = (option: string) => {
    onChange(option);
    setOpen(false);
  };
  return (
    <Sheet open={open} setOpen={setOpen} label={title}>
      <Text role="heading" style={[Fonts.small, Fonts.fw600, Fonts.textblue, Fonts.center]}>
        {title}
      </Text>
      <ScrollView style={styles.list}>
        {options.map((option) => (
          <Press
            key={option}
            role="option"
            label={option ? t(option) : title}
            selected={option === value}
            onPress={() => choose(option)}
            style={[styles.option, option === value && { backgroundColor: Colors.skyblue }]}
          >
            <Text
              style={[
                Fonts.ssmall,
                option ? Fonts.textblue : Fonts.textshadow,
                option === value && Fonts.bold,
              ]}
            >
              {option ? t(option) : title}
            </Text>
          </Press>
        ))}
      </ScrollView>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  list: { maxHeight: 300, margin: 12 },
  option: { minHeight: 48, paddingHorizontal: 16, borderRadius: 12 },
});
