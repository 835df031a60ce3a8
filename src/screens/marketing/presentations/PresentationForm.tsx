import { useCallback, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { grey } from '@/components/forms/fields/fieldStyles';
import { FormScroll } from '@/components/forms/FormScroll';
import { Button } from '@/components/ui/Button';
import { Card } from '@/components/ui/Card';
import { Page } from '@/components/ui/Page';
import { ProgressBar } from '@/components/ui/ProgressBar';
import { SectionHeader } from '@/components/ui/SectionHeader';
import { useKept } from '@/entries/useKept';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import type { ScreenProps } from '@/utils/navigation';

import { PRESENTATION_VERSIONS } from '../documents';
import { whereEqual } from '../filters';
import { layout } from '../layout';
import { FieldCard, indigo } from './FieldCard';
import { fieldsOf, payloadOf, problemsOf, type Values } from './inputs';
import { Rise } from './Rise';

/** Asks for the values that the server writes into a presentation. */
export default function PresentationForm({ route: { params } }: ScreenProps<'PresentationForm'>) {
  const presentationId = params.presentationId ?? params.id ?? '';
  const nav = useNav();
  const where = whereEqual('PresentationId', presentationId);
  const read = useRead(PRESENTATION_VERSIONS, where, { skip: !presentationId });
  const { UserInputs, Presentation } = read.rows[0] ?? {};
  return (
    <Page
      title={Presentation?.Title || 'Presentation'}
      fixed
      read={read}
      empty={presentationId ? undefined : 'Presentation not found'}
      waiting="Loading form..."
    >
      <Form
        key={JSON.stringify([presentationId, UserInputs])}
        userInputs={UserInputs}
        category={Presentation?.PresentationCategory?.Text ?? ''}
        onSubmit={(formData) => nav.navigate('PresentationEditor', { presentationId, formData })}
      />
    </Page>
  );
}

type FormProps = { userInputs: unknown; category: string; onSubmit: (formData: string) => void };

function Form({ userInputs, category, onSubmit }: FormProps) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const [fields] = useState(() => fieldsOf(userInputs));
  const [values, setValues] = useKept<Values>(() => Object.fromEntries(fields.map(({ name }) => [name, ''])));
  const change = useCallback(
    (name: string, value: Values[string]) => setValues((held) => ({ ...held, [name]: value })),
    [setValues],
  );
  const [tried, setTried] = useState(false);

  const filled = fields.filter(({ name }) => values[name]).length;
  const complete = filled === fields.length;
  const problems = problemsOf(category, values);
  const wrong = Object.keys(problems).join(', ');
  const submit = () => (wrong ? setTried(true) : onSubmit(payloadOf(category, values)));

  return (
    <FormScroll contentContainerStyle={styles.page}>
      <Card>
        <SectionHeader
          icon="easel-outline"
          color={indigo}
          title={t('Generate Presentation')}
          subtitle={t('Fill in the details below to personalise your presentation')}
        />
        {fields.length > 0 && <Progress filled={filled} total={fields.length} />}
      </Card>
      {!fields.length && (
        <Card>
          <SectionHeader
            icon="checkmark-done"
            title={t('No fields required')}
            subtitle={t('This presentation is ready to generate. Tap the button below.')}
          />
        </Card>
      )}
      {fields.map((field, at) => (
        // oxlint-disable-next-line react/no-array-index-key -- two fields may have one name, and the list never changes
        <FieldCard
          key={at}
          {...field}
          at={at}
          value={values[field.name] ?? ''}
          problem={tried ? problems[field.name] : undefined}
          onChange={change}
        />
      ))}
      <Rise by={24} duration={400} delay={80 * fields.length} style={styles.foot}>
        <Button
          text="Generate Presentation"
          onClick={submit}
          disabled={!complete}
          containerStyle={[styles.button, { backgroundColor: complete ? indigo : grey.line }]}
          textStyle={!complete && { color: grey.caption }}
        />
        {!complete && (
          <Text style={[Fonts.tiny, Fonts.textnumber, Fonts.center]}>
            {t('Please fill in all {{total}} fields to continue', { total: fields.length })}
          </Text>
        )}
        {complete && tried && wrong !== '' && (
          <Text style={[Fonts.tiny, Fonts.error, Fonts.center]}>
            {t('Please correct {{wrong}}', { wrong })}
          </Text>
        )}
      </Rise>
    </FormScroll>
  );
}

function Progress({ filled, total }: { filled: number; total: number }) {
  const { t } = useTranslation();
  const { Fonts, Layout } = useTheme();
  return (
    <>
      <View style={layout.row}>
        <Text style={[Fonts.tiny, Fonts.textnumber, Layout.fill]}>{t('Fields completed')}</Text>
        <Text style={[Fonts.ltiny, Fonts.bold, { color: indigo }]}>{`${filled} / ${total}`}</Text>
      </View>
      <ProgressBar completed={(100 * filled) / total} bgcolor={indigo} />
    </>
  );
}

const styles = StyleSheet.create({
  page: { gap: 12, padding: 16, paddingBottom: 48 },
  foot: { gap: 8 },
  button: { borderRadius: 14 },
});
