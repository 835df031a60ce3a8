import { useState, type Dispatch, type SetStateAction } from 'react';
import { useTranslation } from 'react-i18next';

import { DatePicker } from '@/components/forms/fields/DatePicker';
import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { Can, Pan } from '@/components/forms/rules';
import { Page } from '@/components/ui/Page';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { dayToServer } from '@/utils/dates';
import { showMessage } from '@/utils/flash';
import { WENT_WRONG } from '@/utils/plainWords';

import { CANDATAINIT } from '../shared/accounts/documents';
import { FieldCard } from '../shared/FieldCard';
import { Hero } from '../shared/Hero';
import { layout } from '../shared/layout';
import { useAnswer } from '../shared/useAnswer';

type Values = { Can: string; Pan: string; DoB?: Date };
/** No screen needs the token: a wizard that does has the document ask for it. */
type ImportAnswer = { RespMsg: string | null; Token?: string | null };

/** For a wizard that has the import as one of its steps. */
type Props = {
  setCanState?: Dispatch<SetStateAction<Values & { token?: string | null }>>;
  nextStep?: () => void;
};

/** Brings in a CAN that the investor already has at the utility. */
export function CanInput({ setCanState, nextStep }: Props) {
  const { t } = useTranslation();
  const [today] = useState(() => new Date());
  const { control, handleSubmit, formState } = usePlatformForm<Values>({
    mode: 'all',
    defaultValues: { Can: '', Pan: '', DoB: undefined },
  });
  const { ask, asking } = useAnswer(CANDATAINIT);

  const submit = handleSubmit(async (values) => {
    setCanState?.(values);
    const { data, failure } = await ask({ Input: { ...values, DoB: values.DoB && dayToServer(values.DoB) } });
    const answer: ImportAnswer | null | undefined = failure === undefined ? data?.CanDataInit : null;
    if (!answer) return showMessage({ message: failure || t(WENT_WRONG), type: 'danger' });
    showMessage({ message: answer.RespMsg ?? '', type: 'success' });
    setCanState?.((state) => ({ ...state, token: answer.Token }));
    nextStep?.();
  });

  return (
    <Page fixed title="Import Can">
      <FormScroll
        contentContainerStyle={layout.page}
        footer={
          <ScreenFoot bar>
            <WideButton text="Next" onClick={submit} busy={asking} disabled={!formState.isValid} />
          </ScreenFoot>
        }
      >
        <Hero
          title="Common Account Number"
          text="Bring in a CAN that the investor already has"
          picture="can-hero"
        />
        <FieldCard>
          <Input control={control} name="Can" label="Can" autoCapitalize="characters" register={Can(t)} />
          <Input control={control} name="Pan" label="Pan" autoCapitalize="characters" register={Pan(t)} />
          <DatePicker
            control={control}
            name="DoB"
            label="Date of Birth"
            placeholder="--/--/----"
            maxDate={today}
          />
        </FieldCard>
      </FormScroll>
    </Page>
  );
}
