import { useTranslation } from 'react-i18next';

import { Input } from '@/components/forms/fields/Input';
import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { Aadhaar } from '@/components/forms/rules';
import { ME } from '@/graphql/me';
import { useNewest } from '@/hooks/useNewest';
import type { ScreenProps } from '@/utils/navigation';

import { PaperForm } from './PaperForm';
import { papers } from './papers';

export default function AadhaarDetails({ route: { params } }: ScreenProps<'AadhaarDetails'>) {
  const { t } = useTranslation();
  const [me, readAgain] = useNewest(ME, params.me);
  const { control, formState, getValues } = usePlatformForm({
    mode: 'all',
    defaultValues: { Aadhaar: me?.Kyc?.Aadhaar ?? '' },
  });
  return (
    <PaperForm
      {...params}
      me={me}
      form={control}
      readAgain={readAgain}
      paper={papers.aadhaar}
      isValid={formState.isValid}
      isChanged={formState.isDirty}
      values={getValues}
      onKeyboard={(page) => page.scrollToEnd()}
    >
      <Input
        control={control}
        name="Aadhaar"
        label="Aadhaar Number"
        placeholder="Enter_Aadhaar"
        type="digits"
        maxLength={12}
        register={Aadhaar(t)}
      />
    </PaperForm>
  );
}
