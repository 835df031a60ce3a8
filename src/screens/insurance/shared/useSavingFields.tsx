import type { DocumentNode } from 'graphql';
import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';

import { DatePicker } from '@/components/forms/fields/DatePicker';
import { FloatingLabelInput } from '@/components/forms/fields/FloatingLabelInput';
import { useForm } from '@/components/forms/formState/useForm';
import { OptionSelect } from '@/components/forms/selects/OptionSelect';
import { SavedText } from '@/screens/leads/shared/SavedText';
import { useFieldSave } from '@/screens/leads/shared/useFieldSave';
import { useStoredValues } from '@/screens/leads/shared/useStoredValues';

import { yesOrNo } from './yesOrNo';

type Options<Text extends string, Choice extends string> = {
  /** Goes with every change. */
  Id: string | undefined;
  reload: () => unknown;
  /** Flashed after each save; looked up in the translations. */
  message?: string;
  /** What the record holds for the fields that are typed in. 0 reads as nothing. */
  texts?: Record<Text, string | number | null | undefined>;
  /** The same for selects, options and dates. */
  choices?: Record<Choice, unknown>;
};

/** Gives what else changes with a choice, from what is still on its way to the record. */
type Following = (underway: object) => object;

/** Fields that save themselves, one to a request. A choice that was refused goes back to what is stored. */
export function useSavingFields<Text extends string = never, Choice extends string = never>(
  mutation: DocumentNode,
  { Id, reload, message = 'Changes saved successfully', texts, choices }: Options<Text, Choice>,
) {
  const { t } = useTranslation();
  const { control } = useForm<Record<string, unknown>>({ mode: 'all' });
  const { save, saving } = useFieldSave(mutation, { reload, message: t(message) });
  const keep = useStoredValues(control, { ...choices });
  /** What the record does not say yet. */
  const underway = useRef({});
  useEffect(() => {
    if (!saving) underway.current = {};
  }, [saving]);

  /** What follows from a choice is stored with it. */
  const choose = (name: Choice, value: unknown, following?: Following) => {
    const changes = { [name]: value, ...following?.(underway.current) };
    underway.current = { ...underway.current, ...changes };
    void keep(name, save({ ...changes, Id }));
  };

  const text = (name: Text, label: string, editable = true, type?: 'number' | 'decimal') =>
    editable ? (
      <SavedText
        name={name}
        label={label}
        type={type}
        stored={texts?.[name]}
        change={(typed) => save({ ...typed, Id })}
      />
    ) : (
      <FloatingLabelInput label={t(label)} placeholder="—" value={String(texts?.[name] || '')} disableInput />
    );

  type DateOptions = { maxDate?: Date; following?: (chosen: Date) => Following };
  const date = (name: Choice, label: string, { maxDate, following }: DateOptions = {}) => (
    <DatePicker
      control={control}
      name={name}
      label={label}
      maxDate={maxDate}
      onChange={(chosen) => choose(name, chosen.toISOString(), following?.(chosen))}
    />
  );

  const question = (name: Choice, label: string) => (
    <OptionSelect
      control={control}
      name={name}
      label={label}
      options={yesOrNo}
      OnChange={(answer) => choose(name, answer)}
    />
  );

  /** What all selects of such a form share. A choice can be replaced, but not removed. */
  const select = (name: Choice, label: string) =>
    ({
      control,
      name: name as string,
      label,
      title: label,
      newScreen: true,
      skipCount: 20,
      required: true,
    }) as const;

  return { text, date, question, select, choose };
}
