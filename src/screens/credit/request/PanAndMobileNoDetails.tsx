import { useNavigation } from '@react-navigation/native';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';

import { creditScore as ids } from '@/components/forms/automationIds';
import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { Mobile, Pan } from '@/components/forms/rules';
import type { StepProps } from '@/components/forms/wizard/AnimatedMultiStep';
import { FootButton } from '@/components/ui/WideButton';
import { leaveFrom } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import { showMessage } from '@/utils/flash';
import { GetErrValue } from '@/utils/string';

import type { ExpRequestData } from '../shared/documents';
import { customerInput, requestFilters } from '../shared/input';
import { useReportRequest } from '../shared/useReportRequest';
import type { Answers, Given } from './ApplyForCreditScore';
import { toLoansHome } from './toLoansHome';

type Outcome = {
  data1?: ExpRequestData | null;
  setFormError: (code: string) => void;
  refetch?: () => unknown;
  navigation: Parameters<typeof leaveFrom>[0];
};

/** What follows an answered request: the reason of a refusal, or the way to the score. */
function successHandler({ data1, setFormError, refetch, navigation }: Outcome) {
  const request = data1?.ExpRequest;
  if (request?.ErrorString) return setFormError(request.ErrorString);
  refetch?.();
  if (request) leaveFrom(navigation, toLoansHome);
}

/** PAN and mobile number, then the request itself. */
export function PanAndMobileNoDetails({ getState, SubType: { me, refetch } }: StepProps<Answers, Given>) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const navigation = useNavigation();
  const [ask, loading] = useReportRequest();
  const { control, handleSubmit } = usePlatformForm<{ Pan: string; Mobile: string }>({
    mode: 'all',
    defaultValues: { Pan: me?.Kyc?.Pan ?? '', Mobile: me?.Mobile ?? '' },
  });

  const setFormError = (code: string) => showMessage({ type: 'danger', message: GetErrValue(code, t) });
  const submit = handleSubmit(async (values) => {
    const input = customerInput({ ...getState().CreditReport, ...values });
    const outcome = await ask({ Input: input, Filters: requestFilters });
    if (outcome.ok) successHandler({ data1: outcome.data, setFormError, refetch, navigation });
  });

  return (
    <FormScroll
      onDone={() => void submit()}
      footer={
        <FootButton
          text="Submit"
          color={Colors.altprimary}
          onClick={submit}
          busy={loading}
          testID={ids.creditVerificationBtn}
        />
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
        type="phone"
        disableInput
        testID={ids.creditMobilenumber}
      />
    </FormScroll>
  );
}

const styles = StyleSheet.create({ lead: { marginBottom: 16, lineHeight: 22 } });
