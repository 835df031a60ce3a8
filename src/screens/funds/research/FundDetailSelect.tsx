import { useTranslation } from 'react-i18next';

import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { ASelect } from '@/components/forms/selects/ASelect';
import type { Condition } from '@/graphql/filters';

import { FUNDDETAILS, type FundDetail } from './documents';

const regularGrowthPlans: Condition[] = [
  'FundDetailName,!=,',
  'and',
  'PlanOpt,!=,DIV',
  'and',
  'SufName,ilike,%regular%',
];

type Props = {
  onChange: (scheme: FundDetail) => void;
  /** Shown until a choice is made. */
  defaultValue?: string;
};

/** Picks one of the schemes that have a fact sheet. It is no field of the caller's form. */
export function FundDetailSelect({ onChange, defaultValue }: Props) {
  const { t } = useTranslation();
  const { control } = usePlatformForm<{ FundDetailName: unknown }>({ mode: 'all' });
  return (
    <ASelect
      control={control}
      name="FundDetailName"
      query={FUNDDETAILS}
      itemKey="Id"
      disp={['PrefName', 'SufName']}
      separator=" "
      placeholder={t('Fund Details')}
      title="Fund Details"
      newScreen
      skipCount={20}
      minThreshold={0}
      matchSpaces
      conditions={regularGrowthPlans}
      defaultValue={defaultValue}
      required
      onChange={(scheme) => scheme && onChange(scheme)}
    />
  );
}
