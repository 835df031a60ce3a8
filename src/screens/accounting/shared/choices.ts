// Settings that the selects and the filter chips of the books have in common.
import dayjs from 'dayjs';

import type { Condition } from '@/graphql/filters';
import { i18n } from '@/translations';
import { isIdNull } from '@/utils/string';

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

/** A record that a stored one names. Where the server does not show it, it stays chosen all the same. */
export function namedBy<Row extends { Id: string }>(id: string | null | undefined, row?: Row | null) {
  if (row && !isIdNull(row.Id)) return row;
  return isIdNull(id) ? undefined : { Id: id, label: '—' };
}

type Held = { CompanyId?: string | null } | null | undefined;
type Form<Name> = { getValues: (name: Name) => Held; setValue(name: Name, value: Held): void };

/** What each form held of companies that gave way to another one. */
const aside = new WeakMap<object, Map<string, Held>>();

/** Once a company is chosen: what was chosen of another one goes, and comes back with its company. */
export function keepOnlyOf<Name extends string>(
  company: { Id: string } | null | undefined,
  form: Form<NoInfer<Name>>,
  names: readonly Name[],
) {
  const left = aside.get(form) ?? new Map<string, Held>();
  aside.set(form, left);
  for (const name of names) {
    const held = form.getValues(name);
    if (held?.CompanyId === company?.Id) continue;
    if (held) left.set(`${name} ${held.CompanyId}`, held);
    const own = `${name} ${company?.Id}`;
    form.setValue(name, left.get(own));
    left.delete(own);
  }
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
