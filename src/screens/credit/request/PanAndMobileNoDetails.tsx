import { useMutation } from '@apollo/client/react';
import { useNavigation } from '@react-navigation/native';
import { useTranslation } from 'react-i18next';
import { Keyboard, StyleSheet, Text } from 'react-native';

import { creditScore as ids } from '@/components/forms/automationIds';
import { Input } from '@/components/forms/fields/Input';
import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { FormScroll } from '@/components/forms/FormScroll';
import { Mobile, Pan } from '@/components/forms/rules';
import type { StepProps } from '@/components/forms/wizard/AnimatedMultiStep';
import { deleteQueryFromCache } from '@/graphql/builder';
import { updateMe } from '@/session/init';
import { useTheme } from '@/theme';
import { showMessage } from '@/utils/flash';
import { changeAuth, store } from '@/utils/store';
import { GetErrValue } from '@/utils/string';

import { EXPREQUEST, type ExpRequestData } from '../shared/documents';
import type { Answers, Given } from './ApplyForCreditScore';
import { FormButton } from './FormButton';
import { customerInput, requestFilters } from '../shared/input';
import { toLoansHome } from './toLoansHome';

type Outcome = {
  data1?: ExpRequestData | null;
  setFormError: (code: string) => void;
  refetch?: () => unknown;
  navigation: { dispatch: (to: typeof toLoansHome) => void };
};

/** What follows an answered request: the reason of a refusal, or the way to the score. */
export function successHandler({ data1, setFormError, refetch, navigation }: Outcome) {
  const request = data1?.ExpRequest;
  if (request?.ErrorString) return setFormError(request.ErrorString);
  refetch?.();
  if (request) navigation.dispatch(toLoansHome);
}

function noteReport(Id?: string | null) {
  const { me, token } = store.getState().auth;
  if (me && Id) changeAuth({ me: { ...me, CrReport: { Id } }, token });
}

/** PAN and mobile number, then the request itself. */
export function PanAndMobileNoDetails({ getState, SubType: { me, refetch } }: StepProps<Answers, Given>) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const navigation = useNavigation();
  const [ask, { loading }] = useMutation(EXPREQUEST);
  const { control, handleSubmit } = usePlatformForm<{ Pan: string; Mobile: string }>({
    mode: 'all',
    defaultValues: { Pan: me?.Kyc?.Pan ?? '', Mobile: me?.Mobile ?? '' },
  });

  const setFormError = (code: string) => showMessage({ type: 'danger', message: GetErrValue(code, t) });
  const submit = handleSubmit(async (values) => {
    if (loading) return;
    Keyboard.dismiss();
    const input = customerInput({ ...getState().CreditReport, ...values });
    try {
      const { data } = await ask({ variables: { Input: input, Filters: requestFilters } });
      if (data?.ExpRequest && !data.ExpRequest.ErrorString) {
        // Cards and menus that were told "no report" ask again, and know already that there is one.
        noteReport(data.ExpRequest.CreditReportId);
        deleteQueryFromCache(/^MyCreditReports/);
        void updateMe().catch(() => {});
      }
      successHandler({ data1: data, setFormError, refetch, navigation });
    } catch (error) {
      setFormError(GetErrValue(error, t));
    }
  });

  return (
    <FormScroll
      onDone={() => void submit()}
      footer={
        <FormButton text="Submit" onPress={submit} isBusy={loading} testID={ids.creditVerificationBtn} />
      }
    >
      <Text style={[Fonts.ssmall, Fonts.textblue, styles.lead]}>
        {t(
          'The bureau finds your report by your PAN and mobile number. Asking for it never lowers your score.',
        )}
      </Text>
      <Input
        control={control}
        name="Pan"
        register={Pan(t)}
        label="Pan Number"
        placeholder="Enter_your_Pan_number"
        autoCapitalize="characters"
        maxLength={10}
        testID={ids.creditPannumber}
      />
      <Input
        control={control}
        name="Mobile"
        register={Mobile(t)}
        label="Mobile"
        placeholder="Enter_mobile_number"
        type="number"
        disableInput
        testID={ids.creditMobilenumber}
      />
    </FormScroll>
  );
}

const styles = StyleSheet.create({ lead: { marginBottom: 16, lineHeight: 22 } });
