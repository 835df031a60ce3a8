import { useTranslation } from 'react-i18next';

import { Input } from '@/components/forms/fields/Input';
import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { Pan } from '@/components/forms/rules';
import { ME } from '@/graphql/me';
import { useNewest } from '@/hooks/useNewest';
import type { ScreenProps } from '@/utils/navigation';

import { PaperForm } from './PaperForm';
import { papers } from './papers';

export default function PanDetails({ route: { params } }: ScreenProps<'PanDetails'>) {
  const { t } = useTranslation();
  const [me, readAgain] = useNewest(ME, params.me);
  const { control, formState, getValues } = usePlatformForm({
    mode: 'all',
    defaultValues: { pan: me?.Kyc?.Pan ?? '' },
  });
  return (
    <PaperForm
      {...params}
      me={me}
      form={control}
      readAgain={readAgain}
      paper={papers.pan}
      isValid={formState.isValid}
      isChanged={formState.isDirty}
      values={() => ({ Pan: getValues('pan') })}
    >
      <Input
        control={control}
        name="pan"
        label="Pan Number"
        placeholder="Enter_your_Pan_number"
        autoCapitalize="characters"
        register={Pan(t)}
      />
    </PaperForm>
  );
}
