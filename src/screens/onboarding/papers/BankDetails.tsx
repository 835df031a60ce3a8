import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useWatch } from 'react-hook-form';
import { useTranslation } from 'react-i18next';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { BankBranchModal, type BankSelection } from '@/components/forms/BankBranchSearch';
import { Input } from '@/components/forms/fields/Input';
import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { complaintOf } from '@/components/forms/formState/validate';
import { AccHolder, BankAccNo, BankName, Ifsc } from '@/components/forms/rules';
import { Press } from '@/components/ui/Press';
import { ME } from '@/graphql/me';
import { useNewest } from '@/hooks/useNewest';
import { useTheme } from '@/theme';
import type { ScreenProps } from '@/utils/navigation';

import { PaperForm } from './PaperForm';
import { papers } from './papers';

export default function BankDetails({ route: { params } }: ScreenProps<'BankDetails'>) {
  const { t } = useTranslation();
  const [me, readAgain] = useNewest(ME, params.me);
  const { Colors } = useTheme();
  const { height } = useWindowDimensions();
  const [isSearching, setSearching] = useState(false);
  const stored = me?.Kyc;
  const { control, formState, getValues } = usePlatformForm({
    mode: 'all',
    defaultValues: {
      AccHolder: stored?.AccHolder ?? '',
      BankAccNo: stored?.BankAccNo ?? '',
      BankName: stored?.BankName ?? '',
      Ifsc: stored?.Ifsc ?? '',
    },
  });
  // Nobody can type the code, so its rule counts without a message under the field.
  const [code, bank] = useWatch({ control: control.form.control, name: ['Ifsc', 'BankName'] });
  const hasCode = complaintOf(Ifsc(t), code) === undefined;

  const takeBranch = (selection?: BankSelection) => {
    setSearching(false);
    if (!selection) return;
    control.setValue('BankName', selection.bankName);
    control.setValue('Ifsc', selection.selectedIfsc ?? '');
  };

  return (
    <PaperForm
      {...params}
      me={me}
      form={control}
      readAgain={readAgain}
      paper={papers.bank}
      isValid={formState.isValid && hasCode}
      isChanged={formState.isDirty}
      values={getValues}
      onKeyboard={(page) => page.scrollTo({ y: height / 4 })}
    >
      <Input
        control={control}
        name="AccHolder"
        label="Bank_Account_holder_name"
        placeholder="Enter_bank_account_holder_name"
        register={AccHolder(t)}
      />
      <Input
        control={control}
        name="BankAccNo"
        label="Bank_account_number"
        placeholder="Enter_bank_account_Number"
        type="digits"
        maxLength={20}
        register={BankAccNo(t)}
      />
      <Press
        entry
        label={t('Search_Bank_and_IFSC')}
        accessibilityValue={{ text: bank }}
        onPress={() => setSearching(true)}
      >
        <View aria-hidden style={styles.shown}>
          <Input
            control={control}
            name="BankName"
            label="Bank_Name"
            placeholder="Search_Bank_and_IFSC"
            disableInput
            containerStyles={{ backgroundColor: Colors.white }}
            rightComponent={<Ionicons name="search" size={20} color={Colors.textLink} />}
            register={BankName(t)}
          />
        </View>
      </Press>
      <Input control={control} name="Ifsc" label="Ifsc_code" placeholder="Ifsc_code" disableInput />
      <BankBranchModal open={isSearching} close={takeBranch} />
    </PaperForm>
  );
}

const styles = StyleSheet.create({ shown: { pointerEvents: 'none' } });
