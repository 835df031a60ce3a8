import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { ValueSlider } from '@/components/forms/fields/ValueSlider';
import { Card } from '@/components/ui/Card';
import { Chips } from '@/components/ui/Chips';
import { Notice } from '@/components/ui/Notice';
import { WideButton } from '@/components/ui/WideButton';
import { useTheme } from '@/theme';
import { ageOn } from '@/utils/birth';

import { FactRow } from '../../shared/Metrics';
import { useWorded } from '../../shared/useWorded';
import { FieldText } from '../FieldText';
import { horizonLabel } from '../figures';
import { GoalPicture } from '../GoalPicture';
import { goalStyles } from '../goalStyles';
import { deriveFromAnswers, initialAnswers, type Question } from './evaluator';
import { isWealth, questionsOf, type Goal, type StepProps } from './goal';
import { StepPage } from './StepPage';

/** A plan for the time after is a slip of the finger. */
const OLDEST = 100;

export function StepReasonQuestions({ goal, update, next, step }: StepProps) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const { reason, customer, ages, horizonMonths } = goal;
  const questions = questionsOf(reason);
  const wealth = isWealth(reason);
  const age = ageOn(customer.Dob);
  const knownAge = age && age >= 1 && age <= 99 ? age : undefined;

  const current = knownAge ?? Math.max(0, Number.parseInt(ages.current, 10) || 0);
  // An empty target fills itself from the horizon.
  const target =
    ages.target || (current && horizonMonths ? String(current + Math.round(horizonMonths / 12)) : '');
  const tooOld = Number.parseInt(target, 10) > OLDEST;
  const between = Number.parseInt(target, 10) - current;
  const years = wealth && current && between > 0 && !tooOld ? between : undefined;
  useEffect(() => {
    if (years) update({ horizonMonths: years * 12 });
  }, [years, update]);

  const answers = { ...initialAnswers(questions, years, age), ...goal.answers };
  const derived = deriveFromAnswers(questions, answers);
  const months = derived.horizonMonths;
  const ready = wealth
    ? !!years
    : Object.keys(derived).length > 0 || !questions.some(({ computes }) => computes);

  const onAges = (change: Partial<Goal['ages']>) => update({ ages: { ...ages, ...change }, answers: {} });
  const onContinue = () => {
    if (months !== undefined) update({ horizonMonths: Math.max(1, Math.round(months)) });
    next();
  };

  const ageBox = { inputMode: 'numeric', maxLength: 3, selectTextOnFocus: true } as const;
  return (
    <StepPage
      step={step}
      title={reason?.Name ?? ''}
      intro="Answer a couple of quick questions and we'll tailor the horizon for you."
      actions={<WideButton paired text="Continue" disabled={!ready} onClick={onContinue} />}
    >
      {reason?.HeroIcon ? <GoalPicture name={reason.HeroIcon} style={styles.hero} /> : null}
      {wealth && (
        <Card>
          {knownAge ? (
            <FactRow label="Current age" value={`${knownAge} ${t('years')}`} />
          ) : (
            <FieldText
              {...ageBox}
              label="Current age"
              placeholder="age"
              value={ages.current}
              onChangeText={(text) => onAges({ current: text })}
            />
          )}
          <FieldText
            {...ageBox}
            label="Target age"
            placeholder="e.g. 50"
            rightComponent={<Text style={[Fonts.ltiny, Fonts.textnumber]}>{t('years')}</Text>}
            value={target}
            error={tooOld ? t('Enter at most 100 years') : null}
            onChangeText={(text) => onAges({ target: text })}
          />
          {years ? (
            <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.link]}>
              {t('→ {{years}} years of investment ({{months}} months)', { years, months: horizonMonths })}
            </Text>
          ) : null}
        </Card>
      )}
      {questions.map((question) => {
        const { key = '', label } = question;
        return (
          <QuestionCard
            key={`${key} ${label}`}
            question={question}
            answer={answers[key]}
            onAnswer={(answer) => update({ answers: { ...goal.answers, [key]: answer } })}
          />
        );
      })}
      {months !== undefined && (
        <Notice>
          {t('That works out to a horizon of')} <Text style={Fonts.bold}>{horizonLabel(months)}</Text>
        </Notice>
      )}
    </StepPage>
  );
}

type CardProps = {
  question: Question;
  answer?: number | string;
  onAnswer: (answer: number | string) => void;
};

function QuestionCard({ question, answer = 0, onAnswer }: CardProps) {
  const { t } = useTranslation();
  const worded = useWorded();
  const { Fonts } = useTheme();
  const { label = '', type, options, suffix } = question;
  const [min, max] = [question.min ?? 0, question.max ?? 100];
  const figure = (value: number | string) => (suffix ? `${value} ${t(suffix)}` : value);
  return (
    <Card>
      <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{label}</Text>
      {type === 'select' ? (
        <Chips even options={worded(options ?? [])} value={answer} onChange={onAnswer} />
      ) : (
        <View>
          <ValueSlider
            label={label}
            min={min}
            max={max}
            step={question.step || 1}
            value={Number(answer)}
            onChange={(value) => onAnswer(Math.round(value))}
          />
          <View style={goalStyles.spread}>
            <Text style={[Fonts.tiny, Fonts.textnumber]}>{figure(min)}</Text>
            <Text style={[Fonts.small, Fonts.bold, Fonts.textblue]}>{figure(answer)}</Text>
            <Text style={[Fonts.tiny, Fonts.textnumber]}>{figure(max)}</Text>
          </View>
        </View>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({ hero: { alignSelf: 'center', width: 154, height: 105 } });
