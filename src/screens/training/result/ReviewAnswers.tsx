import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { Page } from '@/components/ui/Page';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import type { ScreenProps } from '@/utils/navigation';

import { USERQUESTIONS } from '../exam/documents';

/** Every question of an attempt with its right answers, and the user's choice where that was wrong. */
export default function ReviewAnswers({ route }: ScreenProps<'AnswerReview'>) {
  const { Fonts } = useTheme();
  const read = useRead(USERQUESTIONS, { Filters: { Conditions: [`AttemptId,=,${route.params.id}`] } });
  return (
    <Page title="Review Answers" read={read} empty="No answers to review">
      {read.rows.map(({ Question, UserAnswerId }, at) => (
        <Card key={Question?.Id ?? at}>
          <Text
            style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}
          >{`${at + 1}. ${Question?.Question ?? ''}`}</Text>
          {Question?.Answers?.map(({ Id, Answer, IsCorrect }) => (
            <AnswerLine
              key={Id}
              text={Answer ?? ''}
              isRight={IsCorrect === true}
              isChosen={Id === UserAnswerId}
            />
          ))}
        </Card>
      ))}
    </Page>
  );
}

function AnswerLine({ text, isRight, isChosen }: { text: string; isRight: boolean; isChosen: boolean }) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const right = { icon: 'checkmark-circle', color: Colors.gain, name: 'Right answer' } as const;
  const wrong = { icon: 'close-circle', color: Colors.lightred, name: 'Your answer' } as const;
  const mark = isRight ? right : isChosen ? wrong : undefined;
  return (
    <View accessible accessibilityLabel={mark ? `${t(mark.name)}: ${text}` : text} style={styles.answer}>
      <Ionicons name={mark?.icon ?? 'ellipse-outline'} size={18} color={mark?.color ?? Colors.mediumblue} />
      <Text
        style={[Layout.fill, Fonts.ssmall, mark && Fonts.fw600, { color: mark?.color ?? Colors.darkshadow }]}
      >
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  answer: { flexDirection: 'row', alignItems: 'center', gap: 8 },
});
