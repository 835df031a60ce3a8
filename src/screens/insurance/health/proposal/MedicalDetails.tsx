import { useApolloClient } from '@apollo/client/react';
import { Fragment, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { CheckBox } from '@/components/forms/fields/CheckBox';
import { ErrorLine } from '@/components/forms/fields/ErrorLine';
import { FloatingLabelInput } from '@/components/forms/fields/FloatingLabelInput';
import { FormScroll } from '@/components/forms/FormScroll';
import { LoadError } from '@/components/ui/LoadError';
import { Spinner } from '@/components/ui/Spinner';
import { FootButton } from '@/components/ui/WideButton';
import { useEntries } from '@/entries/useEntries';
import type { RowOf } from '@/graphql/builder';
import type { ResultOf } from '@/graphql/tada';
import { useCorrection } from '@/hooks/useCorrection';
import { isAnswered, isKnown, together, useRead } from '@/hooks/useRead';
import { Alert } from '@/platform/alert';
import { useTheme } from '@/theme';
import { showMessage } from '@/utils/flash';
import { GetErrValue } from '@/utils/string';

import { layout } from '../../shared/layout';
import { INSERTSTARHEALTHANSWERS, MYHEALTHSTARMEDICALANSWERS, STARMEDQUESTIONS } from '../documents';
import {
  answersOf,
  asSaved,
  declarationOf,
  illnessIn,
  NA,
  onSelect,
  refusesRisk,
  shownOf,
  wordingsOf,
  type Declaration,
  type Shown,
} from './declaration';
import { insuredOf, nameAndRelation, withoutTypeName, type ProposalStepProps } from './step';

const fresh = { fetchPolicy: 'no-cache' } as const;
const refusal =
  'Based on your medical declaration, this plan is not valid for you. Please choose a different plan/insurer.';

/** The medical declaration. One set of documents serves every insurer. */
export function MedicalDetails(step: ProposalStepProps) {
  const { health, Insurer, Product } = step.SubType;
  const Input = { Insurer, ProductName: Product };
  const asked = useRead(STARMEDQUESTIONS, { Input }, fresh);
  const saved = useRead(
    MYHEALTHSTARMEDICALANSWERS,
    { Input: { ...Input, Id: health.Id } },
    { ...fresh, forSave: true },
  );

  const read = together(asked, saved);
  // A plan may have no questions, and a look at them or at the answers may be refused: the nominee comes all the same.
  const [isOpen, setIsOpen] = useState(false);
  if (!isOpen && isAnswered(asked) && isAnswered(saved)) setIsOpen(true);
  if (!isOpen) return read.asking ? <Spinner /> : <LoadError block onRetry={read.reload} />;
  const readAgain = () => Promise.allSettled([step.SubType.readAgain(), saved.readAgain()]);
  return (
    <Questions
      {...step}
      questions={asked.rows}
      saved={saved.rows}
      isUnknown={!asked.rows.length && !isKnown(saved)}
      readAgain={readAgain}
      retry={asked.state === 'failed' ? asked.reload : undefined}
      retrying={asked.state === 'loading' || saved.state === 'loading'}
    />
  );
}

type Rows<Query> = readonly RowOf<ResultOf<Query>>[];
type QuestionsProps = ProposalStepProps & {
  questions: Rows<typeof STARMEDQUESTIONS>;
  saved: Rows<typeof MYHEALTHSTARMEDICALANSWERS>;
  /** Nothing is asked, and what was answered before could not be read: a save would empty it. */
  isUnknown: boolean;
  readAgain: () => Promise<unknown>;
  /** Asks for the questions again, where the server has refused them. */
  retry?: () => unknown;
  retrying: boolean;
};

function Questions({
  next,
  SubType,
  questions,
  saved,
  isUnknown,
  readAgain,
  retry,
  retrying,
}: QuestionsProps) {
  const { t } = useTranslation();
  const { health, Insurer, Product } = SubType;
  const { Id } = health;
  const client = useApolloClient();
  const [declaration, declare, form] = useEntries(
    saved,
    declarationOf,
    wordingsOf(questions, insuredOf(health), t),
  );
  const [pressed, setPressed] = useState(false);
  const shown = shownOf(questions, insuredOf(health), declaration);
  const [insert, inserting] = useCorrection(INSERTSTARHEALTHANSWERS, {
    forms: [form],
    readAgain,
    variables: () => {
      const Answers = questions.length ? answersOf(shown, declaration, Id) : saved.map(asSaved);
      return { Input: { Answers, Id, Insurer, Product, Members: health.Members?.map(withoutTypeName) } };
    },
    silent: true,
    repeat: true,
  });

  const submit = async () => {
    setPressed(true);
    if (shown.some(({ marked }) => !marked.length))
      return Alert.alert(t('Please answer all visible questions before continuing.'));
    if (isUnknown) return next();
    const outcome = await insert();
    if (outcome.ok) {
      next();
      // This step may have been opened again meanwhile, and no cache tells it.
      void client.refetchQueries({ include: [MYHEALTHSTARMEDICALANSWERS] });
    } else if (refusesRisk(outcome.code)) Alert.alert(t(refusal));
    else showMessage({ message: GetErrValue(outcome.error, t), type: 'danger' });
  };

  return (
    <FormScroll
      contentContainerStyle={layout.content}
      footer={<FootButton text="Submit" busy={inserting || retrying} onClick={submit} />}
    >
      {retry && <LoadError block onRetry={retry} />}
      {shown.map((entry) => (
        <QuestionCard
          key={entry.question.Id}
          {...entry}
          declaration={declaration}
          pressed={pressed}
          onChange={declare}
        />
      ))}
    </FormScroll>
  );
}

type CardProps = Shown & {
  declaration: Declaration;
  pressed: boolean;
  onChange: (changed: Declaration) => void;
};

function QuestionCard({ question, members, marked, asksWhich, declaration, pressed, onChange }: CardProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const text = question.Question?.replace(/\s+/g, ' ') ?? '';
  const entries = declaration[question.Id];
  const isMissing = pressed && !marked.length;
  const box = (Id: string, label: string) => (
    <CheckBox
      label={label}
      checked={marked.includes(Id)}
      onChange={() => onChange(onSelect(declaration, question.Id, Id))}
    />
  );
  return (
    <View
      role="group"
      accessibilityLabel={text}
      style={[styles.card, { borderColor: isMissing ? Colors.error : Colors.mediumblue }]}
    >
      <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{text}</Text>
      {members.map((member) => (
        <Fragment key={member.Id}>
          {box(member.Id, nameAndRelation(member, t))}
          {asksWhich && marked.includes(member.Id) && (
            <FloatingLabelInput
              label={t('Illness')}
              placeholder={t('Please specify illness')}
              value={illnessIn(entries?.[member.Id])}
              onChangeText={(illness) =>
                onChange({ ...declaration, [question.Id]: { ...entries, [member.Id]: illness || true } })
              }
            />
          )}
        </Fragment>
      ))}
      {box(NA, 'Not Applicable')}
      {isMissing && <ErrorLine message={t('Required')} />}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { padding: 14, paddingBottom: 6, borderWidth: 1, borderRadius: 16 },
});
