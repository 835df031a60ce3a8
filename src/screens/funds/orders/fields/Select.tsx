import { useTranslation } from 'react-i18next';

import { Picker } from '@/components/forms/picker/Picker';
import type { PickerSettings } from '@/components/forms/picker/settings';

import { BANKS } from '../../shared/accounts/documents';
import { GETMFUSCHEME_BASIC } from '../../shared/schemes/documents';
import { accountsOf, type Account, type PlanRow } from '../queries';
import { AmcOptionItem } from './AmcOptionItem';

type Props<Row> = Omit<PickerSettings<Row>, 'value' | 'onFormChange'> & {
  label: string;
  title: string;
  value: Partial<Row> | undefined;
  onPick: (row: Row) => void;
  error?: string;
};

/** One of the server's records. The screen keeps the choice, so that it can refuse or clear it. */
export function Select<Row>({ onPick, title, placeholder, error, ...settings }: Props<Row>) {
  const { t } = useTranslation();
  return (
    <Picker<Row>
      error={error ? t(error) : null}
      props={{
        // The server does not search folios, accounts and fund houses.
        defaultCondition: false,
        ...settings,
        title: t(title),
        placeholder: placeholder && t(placeholder),
        onFormChange: onPick,
      }}
    />
  );
}

type Known<Row> = Omit<Props<Row>, 'itemKey'>;

export function AccountSelect({ MfCanId, ...rest }: Known<Account> & { MfCanId: string | undefined }) {
  return (
    <Select<Account>
      query={BANKS}
      itemKey="Id"
      disp={['BankName', 'AccountNo']}
      conditions={accountsOf(MfCanId)}
      {...rest}
    />
  );
}

/** Any plan of one fund house. */
export function PlanSelect({ FundCode, ...rest }: Known<PlanRow> & { FundCode: string | null | undefined }) {
  return (
    <Select<PlanRow>
      newScreen
      query={GETMFUSCHEME_BASIC}
      itemKey="SchemeCode"
      disp="PlanName"
      conditions={[`FundCode,=,${FundCode ?? ''}`]}
      searchFields={['PlanName']}
      matchSpaces
      RenderItem={AmcOptionItem}
      {...rest}
    />
  );
}
