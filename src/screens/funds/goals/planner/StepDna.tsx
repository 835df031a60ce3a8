import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';

import { Card } from '@/components/ui/Card';
import { Press } from '@/components/ui/Press';
import { ProgressBar } from '@/components/ui/ProgressBar';
import { Spinner } from '@/components/ui/Spinner';
import { WideButton } from '@/components/ui/WideButton';
import { useKept } from '@/entries/useKept';
import { useRead } from '@/hooks/useRead';
import { useSave } from '@/hooks/useSave';
import { useShown } from '@/hooks/useShown';
import { useTheme } from '@/theme';
import { term } from '@/translations';

import { Picture } from '../../shared/Picture';
import { GET_DNA_RESULT, SAVE_DNA_RESULT } from '../documents';
import {
  basketNamed,
  BEST_SCORE,
  DNA_PROFILES,
  DNA_QUESTIONS,
  FEWEST_ANSWERS,
  profileNamed,
  resultOf,
  type DnaResult,
  type Profile,
} from './dna';
import type { StepProps } from './goal';
import { StepPage } from './StepPage';

const heading = {
  title: '🧬 Lumora DNA Test',
  intro: 'Answer questions to discover your risk profile and get a basket recommendation.',
};

type Test = { running: boolean; result?: DnaResult };
/** Of the questions so far, and of the one that is shown. */
type Answers = { scores: number[]; choice?: number };

export function StepDna({ goal, update, next, back, step }: StepProps) {
  const { t } = useTranslation();
  const ContactId = goal.customer.Id;
  const known = useRead(GET_DNA_RESULT, { ContactId }, { fetchPolicy: 'no-cache', skip: !ContactId });
  const [save, saving] = useSave(SAVE_DNA_RESULT, { repeat: true });
  const [{ running, result }, show] = useKept<Test>(() => ({ running: false, result: undefined }));
  // A save that is answered after the step was left must not move the wizard on from another one.
  const shown = useShown();

  const goOn = (dnaBasketName: string | null) => {
    update({ dnaBasketName });
    next();
  };
  const confirmResult = async ({ profile, total, count }: DnaResult) => {
    const Input = {
      ContactId,
      ProfileName: profile.name,
      BasketName: profile.basket,
      Score: total,
      QuestionCount: count,
    };
    if ((await save({ Input })).ok && shown.current) goOn(profile.basket);
  };

  if (known.state === 'loading') return <Spinner />;
  if (running) return <Quiz step={step} onStop={(outcome) => show({ running: false, result: outcome })} />;

  const stored = known.answer;
  const scoreOf = (total: number, count: number) => `${t('Score')}: ${total} / ${count * BEST_SCORE}`;
  const actions = (
    <>
      <WideButton paired outlined text="← Back" onClick={back} />
      <WideButton
        paired
        outlined={!!(result ?? stored)}
        text={(result ?? stored) ? 'Retake' : 'Take Test'}
        disabled={saving}
        onClick={() => show({ running: true, result })}
      />
      {result ? (
        <WideButton
          paired
          text={saving ? 'Saving…' : 'Save & Continue'}
          disabled={saving}
          onClick={() => confirmResult(result)}
        />
      ) : (
        <WideButton
          paired
          outlined={!stored}
          text={stored ? 'Continue →' : 'Skip →'}
          onClick={() => goOn(basketNamed(stored?.BasketName))}
        />
      )}
    </>
  );
  return (
    <StepPage step={step} {...heading} actions={actions}>
      {result ? (
        <ResultCard
          title="Your DNA Result"
          profile={result.profile}
          name={result.profile.name}
          score={scoreOf(result.total, result.count)}
        />
      ) : stored ? (
        <ResultCard
          title="Previous Result"
          profile={profileNamed(stored.ProfileName) ?? DNA_PROFILES[1]}
          name={stored.ProfileName}
          score={`${scoreOf(stored.Score ?? 0, stored.QuestionCount ?? 0)} · ${t('Basket')}: ${t(term(stored.BasketName))}`}
        />
      ) : (
        <Picture name="dna" style={styles.picture} />
      )}
    </StepPage>
  );
}

type ResultProps = { title: string; profile: Profile; name: string | null; score: string };

function ResultCard({ title, profile: { emoji, color, desc }, name, score }: ResultProps) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return (
    <Card style={[styles.result, { borderColor: color }]}>
      <Text style={[Fonts.tiny, Fonts.fw600, Fonts.uppercase, Fonts.textnumber]}>{t(title)}</Text>
      <Text aria-hidden style={Fonts.large}>
        {emoji}
      </Text>
      <Text style={[Fonts.regular, Fonts.bold, Fonts.center, { color }]}>{name}</Text>
      <Text style={[Fonts.ltiny, Fonts.textblue, Fonts.center]}>{t(desc)}</Text>
      <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.textnumber, Fonts.center]}>{score}</Text>
    </Card>
  );
}

/** There is no way back to an earlier question. */
function Quiz({ step, onStop }: { step: number; onStop: (result?: DnaResult) => void }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const [{ scores, choice }, answer] = useKept<Answers>(() => ({ scores: [], choice: undefined }));
  const question = DNA_QUESTIONS[scores.length];
  const [number, all] = [scores.length + 1, DNA_QUESTIONS.length];
  const counted = choice ? [...scores, choice] : scores;

  const finish = () => onStop(resultOf(counted));
  const handleNext = () => answer({ scores: counted });

  const actions = (
    <>
      <WideButton paired outlined text="Cancel" onClick={() => onStop()} />
      {choice && number >= FEWEST_ANSWERS && number < all ? (
        <WideButton paired outlined text={`${t('Finish')} (${number})`} onClick={finish} />
      ) : null}
      <WideButton
        paired
        text={number < all ? 'Next' : 'Finish'}
        disabled={!choice}
        onClick={number < all ? handleNext : finish}
      />
    </>
  );
  return (
    <StepPage step={step} {...heading} actions={actions}>
      <Card>
        <ProgressBar completed={(100 * scores.length) / all} bgcolor={Colors.primary} />
        <Text style={[Fonts.tiny, Fonts.textnumber]}>
          {t('Question {{number}} of {{all}}', { number, all })}
        </Text>
        <Text style={[Fonts.small, Fonts.fw600, Fonts.textblue]}>{t(question?.text ?? '')}</Text>
        {question?.options.map(({ label, text, score }) => (
          <Press
            key={label}
            label={`${label}. ${t(text)}`}
            role="radio"
            checked={score === choice}
            onPress={() => answer({ scores, choice: score })}
            style={[
              styles.option,
              score === choice
                ? { borderColor: Colors.primary, backgroundColor: Colors.skyblue }
                : { borderColor: Colors.primLightDarker },
            ]}
          >
            <Text style={[Fonts.ssmall, Fonts.textblue]}>{`${label}. ${t(text)}`}</Text>
          </Press>
        ))}
      </Card>
    </StepPage>
  );
}

const styles = StyleSheet.create({
  picture: { alignSelf: 'center', width: 260, height: 220, marginTop: 24 },
  result: { alignItems: 'center', gap: 6, padding: 20, borderWidth: 2 },
  option: { padding: 12, borderWidth: 1.5, borderRadius: 14 },
});
