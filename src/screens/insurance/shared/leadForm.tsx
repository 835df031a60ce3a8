import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { DatePicker } from '@/components/forms/fields/DatePicker';
import { Input } from '@/components/forms/fields/Input';
import type { FormControl } from '@/components/forms/formState/types';
import { FullName, Mobile } from '@/components/forms/rules';
import { isAdvisor } from '@/components/leadWizard/leadInput';
import { useMe } from '@/utils/me';

/** The fields that the forms for a new lead share. */

export type Person = { FullName: string; Mobile: string; DoB?: Date };
export type Picked = { value: string; label: string };

type FieldProps<V extends Person> = { control: FormControl<V> };
/** The form has more fields than these pieces know of. */
const ofPerson = <V extends Person>(control: FormControl<V>) => control as unknown as FormControl<Person>;

export function NameField<V extends Person>({ control }: FieldProps<V>) {
  const { t } = useTranslation();
  return <Input control={ofPerson(control)} name="FullName" label="Full_Name" register={FullName(t)} />;
}

/** Only advisors are asked: a customer's lead has the number of the account. */
export function MobileField<V extends Person>({ control }: FieldProps<V>) {
  const { t } = useTranslation();
  if (!isAdvisor(useMe())) return null;
  return <Input control={ofPerson(control)} name="Mobile" label="Mobile" type="phone" register={Mobile(t)} />;
}

export function BirthdayField<V extends Person>({ control, maxDate }: FieldProps<V> & { maxDate?: Date }) {
  const [today] = useState(() => new Date());
  return (
    <DatePicker control={ofPerson(control)} name="DoB" label="Date_of_Birth" maxDate={maxDate ?? today} />
  );
}
