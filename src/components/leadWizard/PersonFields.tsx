import { useState, type ComponentProps } from 'react';
import { useTranslation } from 'react-i18next';

import { DatePicker } from '@/components/forms/fields/DatePicker';
import { Input } from '@/components/forms/fields/Input';
import type { FormControl } from '@/components/forms/formState/types';
import { FullName, Mobile, Pan } from '@/components/forms/rules';

import { type Identity, settledIn, type WithRecord } from './customer';

// The fields that ask who a customer is. What the record of a known one settles is not asked.

type Texts = { [Name in Exclude<Identity, 'DoB'>]?: string };
type Dates = { DoB?: Date };
export type Person = Texts & Dates;

type Props<Values extends Person> = {
  control: FormControl<Values>;
  getState: () => WithRecord;
};

const texts = {
  FullName: { label: 'Full_Name', rules: FullName },
  Mobile: { label: 'Mobile', type: 'phone', rules: Mobile },
  Pan: { label: 'Pan', autoCapitalize: 'characters', maxLength: 10, rules: Pan },
} as const;

export function PersonField({
  control,
  getState,
  name,
  register,
  onFocus,
  placeholder,
  testID,
}: Props<Texts> & { name: keyof typeof texts } & Pick<
    ComponentProps<typeof Input>,
    'register' | 'onFocus' | 'placeholder' | 'testID'
  >) {
  const { t } = useTranslation();
  if (settledIn(getState()).includes(name)) return null;
  const { rules, ...field } = texts[name];
  const look = { onFocus, placeholder, testID, register: register ?? rules(t) };
  return <Input {...field} {...look} control={control} name={name} />;
}

export function BirthdayField({
  control,
  getState,
  maxDate,
  register,
  placeholder,
  testID,
}: Props<Dates> &
  Pick<ComponentProps<typeof DatePicker>, 'maxDate' | 'register' | 'placeholder' | 'testID'>) {
  const [today] = useState(() => new Date());
  if (settledIn(getState()).includes('DoB')) return null;
  return (
    <DatePicker
      control={control}
      name="DoB"
      label="Date_of_Birth"
      maxDate={maxDate ?? today}
      register={register}
      placeholder={placeholder}
      testID={testID}
    />
  );
}
