import { useApolloClient } from '@apollo/client/react';
import { LinearGradient } from 'expo-linear-gradient';
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { cardStyle } from '@/components/ui/Card';
import { ProgressBar } from '@/components/ui/ProgressBar';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { tellFailure } from '@/components/ui/tellFailure';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useStayOffline } from '@/entries/useStayOffline';
import { titleOf, type Failure, type Outcome } from '@/graphql/outcome';
import { useNav } from '@/hooks/useNav';
import { useSave } from '@/hooks/useSave';
import { Alert } from '@/platform/alert';
import { useTheme } from '@/theme';
import { isIdNull } from '@/utils/string';

import { layout } from '../layout';
import { reloadMe } from '../reloadMe';
import type { Refetch } from '../routes';
import { GETMYRESULT, UPDATEMYRESULT, UPDATEUSERQUESTIONANSWER, type SheetQuestion } from './documents';
import { Question } from './Question';
import { Timer } from './Timer';

type Props = {
  AttemptId: string;
  qmodel: readonly SheetQuestion[];
  CurQuestion: number;
  /** Minutes. */
  TimeLimit: number;
  qrefetch?: Refetch;
};

/** Runs an attempt: one question at a time, each answer saved as it is chosen. */
export function Questions({ AttemptId, qmodel, CurQuestion, TimeLimit, qrefetch }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const nav = useNav();
  const client = useApolloClient();
  useStayOffline();
  const [questions, setQuestions] = useState(qmodel);
  const [position, setPosition] = useState(qmodel[CurQuestion] ? CurQuestion : 0);
  const [submitting, setSubmitting] = useState(false);
  // A graded attempt refuses every further choice, and an unsaved choice would hold up "Submit" for good. So once it
  // was handed in without an answer, the answers stay as they are.
  const [mayBeGraded, setMayBeGraded] = useState(false);
  const [send] = useSave(UPDATEUSERQUESTIONANSWER, { ownWord: true, silent: true });
  const [grade] = useSave(UPDATEMYRESULT, { ownWord: true, silent: true });
  /** What becomes of the last choice of each question. */
  const saves = useRef(new Map<string, Promise<Outcome<unknown>>>());
  /** The last choice of all: the test opens again at its place. */
  const latest = useRef<ReturnType<typeof inputOf>>(undefined);
  const current = questions[position]!;
  const isLast = position === questions.length - 1;

  /** A test that was handed in on another phone takes no more answers: its result is all that is left to see. */
  const tell = async (failure: Failure, title = titleOf(failure, 'Error')) => {
    tellFailure({ error: failure.error }, title);
    if (failure.unanswered) return;
    const variables = { AttemptId };
    const result = await client
      .query({ query: GETMYRESULT, variables, fetchPolicy: 'no-cache', context: { silent: true } })
      .catch(() => undefined);
    // One that still runs may have a result of its own kind.
    if (/^[PF]$/.test(result?.data?.GetMyResult?.Result ?? '')) nav.replace('TestResult', { id: AttemptId });
  };

  const inputOf = ({ Id, UserAnswerId }: SheetQuestion) => ({
    Id,
    UserAnswerId,
    AttemptId,
    CurQuestion: position,
  });
  const save = (Input: ReturnType<typeof inputOf>) => {
    const saved = send({ Input });
    saves.current.set(Input.Id, saved);
    return saved;
  };

  const choose = async (UserAnswerId: string) => {
    const answered = { ...current, UserAnswerId };
    setQuestions((all) => all.map((one) => (one.Id === current.Id ? answered : one)));
    const Input = inputOf(answered);
    latest.current = Input;
    const outcome = await save(Input);
    // It goes out again with "Submit", but he may leave before that, or be gone by now.
    if (!outcome.ok) void tell(outcome, 'Your answer may not be saved');
    // It came late, and may have set the place back.
    else if (latest.current !== Input) void send({ Input: latest.current });
  };

  const submit = async () => {
    if (questions.some(({ UserAnswerId }) => isIdNull(UserAnswerId)))
      return Alert.alert(t('Please answer all questions...'));
    setSubmitting(true);
    const saved = await Promise.all(
      questions.map(async (question) => {
        const outcome = await saves.current.get(question.Id);
        return outcome?.ok === false ? save(inputOf(question)) : outcome;
      }),
    );
    const unsaved = saved.find((outcome) => outcome?.ok === false);
    const outcome = unsaved ?? (await grade({ AttemptId }));
    setSubmitting(false);
    if (!unsaved && !outcome.ok && outcome.unanswered) setMayBeGraded(true);
    if (!outcome.ok) return tell(outcome);
    if (outcome.data.UpdateMyResult === 'P') void Promise.allSettled([qrefetch?.(), reloadMe()]);
    nav.replace('TestResult', { id: AttemptId });
  };

  return (
    <View style={[Layout.fill, { backgroundColor: Colors.primary }]}>
      <ScreenHeader
        Color="transparent"
        headerName={'POSP\nTraining Exam'}
        onPress={() => (position > 0 ? setPosition(position - 1) : nav.goBack())}
      />
      <View style={[cardStyle, layout.inset, styles.sheet]}>
        <LinearGradient colors={[Colors.secLight, Colors.white]} style={styles.head}>
          <Text style={[Fonts.ssmall, Fonts.fw600, { color: Colors.gain }]}>
            {`${t('Quiz')} ${position + 1}/${questions.length}`}
          </Text>
          <ProgressBar completed={((position + 1) / questions.length) * 100} />
        </LinearGradient>
        <Question
          key={current.Id}
          currentQuestion={current}
          disabled={submitting || mayBeGraded}
          onSelectAnswer={(id) => void choose(id)}
        />
      </View>
      <View style={[styles.under, styles.second, { backgroundColor: Colors.white }]} />
      <View style={[styles.under, styles.third, { backgroundColor: Colors.white }]} />
      <ScreenFoot>
        <Timer mins={TimeLimit} />
        <WideButton
          text={isLast ? 'Submit' : 'Next'}
          busy={submitting}
          onClick={isLast ? submit : () => setPosition(position + 1)}
        />
      </ScreenFoot>
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { flex: 1, gap: 0, marginTop: 8, padding: 0, overflow: 'hidden' },
  head: { gap: 8, paddingHorizontal: 16, paddingTop: 16 },
  under: { height: 8, borderBottomLeftRadius: 12, borderBottomRightRadius: 12 },
  second: { marginHorizontal: 34, opacity: 0.6 },
  third: { marginHorizontal: 52, opacity: 0.3 },
});
