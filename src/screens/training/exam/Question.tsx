import Ionicons from '@expo/vector-icons/Ionicons';
import { ScrollView, StyleSheet, Text } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';

import type { SheetQuestion } from './documents';

type Props = { currentQuestion: SheetQuestion; disabled: boolean; onSelectAnswer: (id: string) => void };

export function Question({
  currentQuestion: { Question: asked, UserAnswerId },
  disabled,
  onSelectAnswer,
}: Props) {
  const { Colors, Fonts, Layout } = useTheme();
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Text role="heading" style={[Fonts.small, Fonts.bold, Fonts.textblue]}>
        {asked?.Question}
      </Text>
      {asked?.Answers?.map(({ Id, Answer }) => {
        const checked = Id === UserAnswerId;
        return (
          <Press
            key={Id}
            role="radio"
            label={Answer ?? ''}
            checked={checked}
            disabled={disabled}
            onPress={() => onSelectAnswer(Id)}
            style={[
              styles.answer,
              { borderColor: Colors.primary },
              checked && { backgroundColor: Colors.primary },
            ]}
          >
            <Text style={[Layout.fill, Fonts.ssmall, Fonts.fw500, checked ? Fonts.white : Fonts.textblue]}>
              {Answer}
            </Text>
            <Ionicons
              name="checkmark-circle"
              size={20}
              color={checked ? Colors.secondary : Colors.transparent}
            />
          </Press>
        );
      })}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { gap: 10, padding: 16 },
  answer: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 46,
    paddingHorizontal: 14,
    paddingVertical: 6,
    borderWidth: 1,
    borderRadius: 14,
  },
});
