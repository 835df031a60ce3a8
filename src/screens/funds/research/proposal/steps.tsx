import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { CheckBox } from '@/components/forms/fields/CheckBox';
import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { FullName, OnlyNumber } from '@/components/forms/rules';
import type { StepProps } from '@/components/forms/wizard/AnimatedMultiStep';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useTheme } from '@/theme';
import { amountOf } from '@/utils/amounts';
import { showMessage } from '@/utils/flash';

import { FieldCard } from '../../shared/FieldCard';
import { layout } from '../../shared/layout';
import { FundDetailSelect } from '../FundDetailSelect';
import { choiceOf, STEPS, type Client, type Draft, type FundChoice } from './draft';

type PageProps = { title: string; line: string; button: string; onDone: () => unknown; children: ReactNode };

function StepPage({ title, line, button, onDone, children }: PageProps) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return (
    <FormScroll
      contentContainerStyle={layout.page}
      onDone={onDone}
      footer={
        <ScreenFoot bar>
          <WideButton text={button} onClick={onDone} />
        </ScreenFoot>
      }
    >
      <View>
        <Text role="heading" style={[Fonts.regular, Fonts.bold, Fonts.textblue, Fonts.center]}>
          {t(title)}
        </Text>
        <Text style={[Fonts.tiny, Fonts.textnumber, Fonts.center]}>{t(line)}</Text>
      </View>
      <FieldCard>{children}</FieldCard>
    </FormScroll>
  );
}

export function UserDetails({
  userState: { inp, fromEdit },
  saveState,
  next,
  setCurrentStep,
}: StepProps<Draft, undefined>) {
  const { t } = useTranslation();
  const { control, handleSubmit, setValue, watch } = usePlatformForm<Client>({
    mode: 'all',
    defaultValues: inp ?? { FullName: '', Years: '', IntPerc: '', IncFactSheets: false },
  });

  const submit = handleSubmit((client) => {
    saveState({ inp: client, fromEdit: false });
    if (fromEdit) setCurrentStep(STEPS.review);
    else next();
  });

  const twoDigits = { control, type: 'number', maxLength: 2, register: OnlyNumber(t) } as const;
  return (
    <StepPage
      title="Model a Portfolio"
      line="Diversified | Goal-Based | Growth-Oriented"
      button="Next"
      onDone={submit}
    >
      <Input control={control} name="FullName" label="Full_Name" register={FullName(t)} />
      <Input {...twoDigits} name="Years" label="Investment Period(in Years)" placeholder="e.g. 10" />
      <Input {...twoDigits} name="IntPerc" label="Assumed RoI(%)" placeholder="e.g. 12" />
      <CheckBox
        label="Include Fact sheet(s)"
        checked={watch('IncFactSheets')}
        onChange={(ticked) => setValue('IncFactSheets', ticked)}
        style={styles.box}
      />
    </StepPage>
  );
}

type Fund = { choice?: FundChoice; Sip: string; Lumpsum: string };

export function FundDetails({
  userState: { funds = [], editFundIndex },
  saveState,
  next,
}: StepProps<Draft, undefined>) {
  const { t } = useTranslation();
  const edited = funds[editFundIndex ?? -1];
  const { control, getValues, setValue } = usePlatformForm<Fund>({
    defaultValues: {
      choice: edited,
      Sip: String(edited?.Sip ?? ''),
      Lumpsum: String(edited?.Lumpsum ?? ''),
    },
  });

  const save = () => {
    const [Sip, Lumpsum] = [amountOf(getValues('Sip')), amountOf(getValues('Lumpsum'))];
    if (!Sip && !Lumpsum) return showMessage({ message: t('Please enter SIP or Lumpsum') });
    const choice = getValues('choice');
    if (!choice) return showMessage({ message: t('Please select a fund') });
    const entry = { ...choice, Sip, Lumpsum };
    saveState({
      funds: edited ? funds.map((fund) => (fund === edited ? entry : fund)) : [...funds, entry],
      editFundIndex: null,
    });
    showMessage({ message: t(edited ? 'Fund updated!' : 'Fund added!'), type: 'success' });
    next();
  };

  return (
    <StepPage
      title="Add Fund"
      line="Your money, multiplied wisely"
      button={edited ? 'Update Fund' : 'Add Fund'}
      onDone={save}
    >
      <FundDetailSelect
        defaultValue={getValues('choice')?.PlanName}
        onChange={(scheme) => setValue('choice', choiceOf(scheme))}
      />
      <Input control={control} name="Sip" label="SIP Amount" type="decimal" whole />
      <Input control={control} name="Lumpsum" label="Lumpsum Amount" type="decimal" whole />
    </StepPage>
  );
}

const styles = StyleSheet.create({
  box: { marginTop: -12, marginBottom: 6 },
});
