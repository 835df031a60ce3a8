import { useTranslation } from 'react-i18next';
import { Text, View } from 'react-native';

import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { Can } from '@/components/forms/rules';
import { Card } from '@/components/ui/Card';
import { Page } from '@/components/ui/Page';
import { SectionHeader } from '@/components/ui/SectionHeader';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useTheme } from '@/theme';
import { term } from '@/translations';
import { showMessage } from '@/utils/flash';

import { CANSTATUS } from '../shared/accounts/documents';
import { FieldCard } from '../shared/FieldCard';
import { Hero } from '../shared/Hero';
import { layout } from '../shared/layout';
import { useAnswer } from '../shared/useAnswer';

export function CanStatus() {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { control, handleSubmit, formState } = usePlatformForm({ mode: 'all', defaultValues: { Can: '' } });
  const { ask, asking, data } = useAnswer(CANSTATUS);
  const status = data?.CanStatus;

  const submit = handleSubmit(async ({ Can: typed }) => {
    const { failure } = await ask({ Input: { Can: typed } });
    if (failure) showMessage({ message: failure, type: 'danger' });
  });

  const line = (label: string | null, value: string | null, key?: number) => (
    <Text key={key} style={[Fonts.ssmall, Fonts.textnumber]}>
      {`${label ?? ''}: `}
      <Text style={[Fonts.fw600, Fonts.textblue]}>{value}</Text>
    </Text>
  );

  return (
    <Page fixed title="Can Status">
      <FormScroll
        contentContainerStyle={layout.page}
        onDone={submit}
        footer={
          <ScreenFoot bar>
            <WideButton text="Next" onClick={submit} busy={asking} disabled={!formState.isValid} />
          </ScreenFoot>
        }
      >
        <Hero title="Common Account Number" text="See whether a CAN is approved" picture="can-hero" />
        <FieldCard>
          <Input
            control={control}
            name="Can"
            label="Can"
            placeholder="Enter Can"
            autoCapitalize="characters"
            register={Can(t)}
          />
        </FieldCard>
        {status?.CAN ? (
          <Card>
            {line(t('Can'), status.CAN)}
            {line(t('Status'), t(term(status.CANSTATUS)))}
            {line(t('Message'), t(term(status.MSG)))}
            {status.BLOCKRESPS?.length ? (
              <>
                <View style={layout.line} />
                <SectionHeader icon="alert-circle" color={Colors.red} title={t('Error Blocks')} />
                {status.BLOCKRESPS.map((block, at) =>
                  line(t(term(block.BLOCKNAME)), t(term(block.RESPTYPE)), at),
                )}
              </>
            ) : null}
          </Card>
        ) : null}
      </FormScroll>
    </Page>
  );
}
