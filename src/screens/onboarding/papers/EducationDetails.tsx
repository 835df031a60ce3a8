import { useTranslation } from 'react-i18next';

import { useForm } from '@/components/forms/formState/useForm';
import { FormSelect } from '@/components/forms/selects/FormSelect';
import { ME } from '@/graphql/me';
import { useNewest } from '@/hooks/useNewest';
import type { ScreenProps } from '@/utils/navigation';

import { PaperForm } from './PaperForm';
import { papers } from './papers';

const options = [
  { label: 'SSC', value: 'SSC' },
  { label: 'HSC', value: 'HSC' },
  { label: 'UG', value: 'Graduation' },
  { label: 'PG', value: 'Post Graduation' },
  { label: 'Others', value: 'Others' },
];

export default function EducationDetails({ route: { params } }: ScreenProps<'EducationDetails'>) {
  const { t } = useTranslation();
  const [me, readAgain] = useNewest(ME, params.me);
  const stored = me?.Kyc?.Education ?? '';
  const { control, watch } = useForm({ mode: 'all', defaultValues: { Education: stored } });
  const Education = watch('Education') || stored;
  return (
    <PaperForm
      {...params}
      me={me}
      form={control}
      readAgain={readAgain}
      paper={papers.education}
      isValid={Boolean(Education)}
      isChanged={Education !== stored}
      values={() => ({ Education })}
    >
      <FormSelect
        control={control}
        name="Education"
        label="Qualification"
        placeholder="Select_your_qualification"
        options={options.map(({ label, value }) => ({ label: t(label), value }))}
        required
      />
    </PaperForm>
  );
}
