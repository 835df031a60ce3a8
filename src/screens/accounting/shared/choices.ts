// Settings that the selects and the filter chips of the books have in common.
import dayjs from 'dayjs';

import type { Condition } from '@/graphql/filters';
import { i18n } from '@/translations';

import { COMPANY_BANK_ACCOUNTS, COMPANYS, myCompanies } from './documents';
import { firstOfFiscalYear } from './figures';

/** A select that is searched on a screen of its own; the form holds the whole record. */
export const recordSelect = {
  itemKey: 'Id',
  newScreen: true,
  saveItem: true,
} as const;

export const companySelect = {
  ...recordSelect,
  query: COMPANYS,
  disp: 'CompanyName',
  hierarchy: myCompanies,
  label: 'Company *',
  title: 'Company',
  placeholder: 'Select Company',
  // Saving asks for it; nothing stands below the field.
  optional: false,
} as const;

export const bankAccountSelect = {
  ...recordSelect,
  query: COMPANY_BANK_ACCOUNTS,
  disp: ['MfIfscMaster.BankName', 'AccNo'],
  label: 'Bank Account',
  title: 'Bank Account',
  placeholder: 'Select Bank Account',
} as const;

export const ofCompany = (company: { Id: string } | null | undefined): Condition[] =>
  company ? [`CompanyId,=,${company.Id}`] : [];

type Held = { CompanyId?: string | null } | null | undefined;
type Form<Name> = { getValues: (name: Name) => Held; setValue: (name: Name, value: undefined) => void };

/** Once a company is chosen: what was chosen of another one goes. */
export function keepOnlyOf<Name extends string>(
  company: { Id: string } | null | undefined,
  form: Form<Name>,
  names: readonly Name[],
) {
  for (const name of names)
    if (form.getValues(name)?.CompanyId !== company?.Id) form.setValue(name, undefined);
}

/** Options whose label is their value. */
export const optionsOf = (...values: string[]) => values.map((value) => ({ label: value, value }));

/** A select draws its options as they are. */
export const translated = <Option extends { label: string }>(options: readonly Option[]) =>
  options.map((option) => ({ ...option, label: i18n.t(option.label) }));

/** A date chip that shows the running fiscal year. */
export const fiscalRange = () => ({
  type: 'DateRange' as const,
  defaultValue: { startDate: firstOfFiscalYear(), endDate: dayjs().endOf('day').toDate() },
  minDate: dayjs().subtract(600, 'day').startOf('day').toDate(),
  maxDate: dayjs().endOf('day').toDate(),
});
