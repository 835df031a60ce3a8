import type { ComponentProps } from 'react';

import { Input } from '@/components/forms/fields/Input';
import { useForm } from '@/components/forms/formState/useForm';

import { useReopened, type Change } from './useChange';

type Props = Pick<
  ComponentProps<typeof Input>,
  'type' | 'register' | 'multiline' | 'autoCapitalize' | 'placeholder'
> & {
  /** What it is saved as. */
  name: string;
  label: string;
  /** 0 reads as nothing. */
  stored?: string | number | null;
  change: Change;
};

/**
 * A text that is saved by its own tick. It follows what the server stores, unless more was typed since. Its form is its own:
 * the text comes back when the phone has ended the app, and the choices around it, which save themselves, do not.
 */
export function SavedText({ name, stored, change, ...input }: Props) {
  const text = String(useReopened({ [name]: stored }, change)[name] || '');
  const { control } = useForm<Record<string, string>>({ mode: 'all', defaultValues: { [name]: text } });
  const save = async (typed: string) => {
    if (!(await change.save({ [name]: typed })) || control.getValues(name) !== typed) return;
    // As the record will be read from now on.
    if (Number(typed) === 0) control.setValue(name, '');
    control.settle();
  };
  return (
    <Input
      {...input}
      control={control}
      name={name}
      defaultValue={text}
      isEditing
      onSave={(typed) => void save(typed)}
    />
  );
}
