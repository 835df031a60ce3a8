import { useQuery } from '@apollo/client/react';
import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { EmptyState } from '@/components/ui/EmptyState';
import { LoadError } from '@/components/ui/LoadError';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { failureOf } from '@/graphql/failure';
import { useTheme } from '@/theme';
import type { ScreenProps } from '@/utils/navigation';

import { USERQUESTIONS } from '../exam/documents';
import { look } from '../look';

/** Every question of an attempt with its right answers, and the user's choice where that was wrong. */
export default function ReviewAnswers({ route }: ScreenProps<'AnswerReview'>) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const { data, error, refetch } = useQuery(USERQUESTIONS, {
    variables: { Filters: { Conditions: [`AttemptId,=,${route.params.id}`] } },
  });
  const rows = data?.UserQuestions?.UserQuestions;

  if (!rows && failureOf(error)) return <LoadError onRetry={refetch} />;
  return (
    <View style={[Layout.fill, { backgroundColor: Colors.shadowmediumblue }]}>
      <ScreenHeader headerName="Review Answers" />
      {(data ?? error) ? (
        <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.page}>
          {!rows?.length && <EmptyState message={t('No answers to review')} />}
          {rows?.map(({ Question, UserAnswerId }, at) => (
            <View key={Question?.Id ?? at} style={[look.card, styles.card]}>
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
            </View>
          ))}
        </ScrollView>
      ) : (
        <ActivityInd />
      )}
    </View>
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
  page: { gap: 12, padding: 16, paddingBottom: 32 },
  card: { gap: 8, padding: 16 },
  answer: { flexDirection: 'row', alignItems: 'center', gap: 8 },
});
