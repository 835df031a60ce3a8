import type { Values } from './paths';
import type { FieldError, Rules } from './types';

export type Mode = 'onChange' | 'all' | 'onTouched' | 'onBlur';

/** What the form knows of one field. */
export type FieldEntry = {
  name: string;
  defaultValue?: unknown;
  rules?: Rules;
  isDirty?: boolean;
  isBlurred?: boolean;
  valid?: boolean;
  error?: FieldError | null;
};

/** One form's state, kept in the GraphQL cache under its `id`. It never travels to the server. */
export type FormRecord = {
  __typename: 'formState';
  id: string;
  mode: Mode;
  persistName: string;
  isDirty: boolean;
  isValidating: boolean;
  isLoading: boolean;
  isSubmitted: boolean;
  isSubmitting: boolean;
  isSubmitSuccessful: boolean;
  isValid: boolean;
  submitCount: number;
  dirtyFields: Values;
  touchedFields: Values;
  validatingFields: Values;
  /** An object with a `message` at the path of each failing field. */
  errors: Values;
  disabled: boolean;
  defaultValues: Values;
  fields: Values;
  /** The registered fields by their whole path. */
  _fields: Record<string, FieldEntry>;
  fieldVals: Values;
  initted: boolean;
};

type Options = { persistName?: string; defaultValues?: Values; disabled?: boolean };

export const defFormState = (
  { persistName = '', defaultValues = {}, disabled = false }: Options,
  id: string,
) =>
  ({
    __typename: 'formState',
    id,
    mode: 'onChange',
    persistName,
    isDirty: false,
    isValidating: false,
    isLoading: false,
    isSubmitted: false,
    isSubmitting: false,
    isSubmitSuccessful: false,
    isValid: false,
    submitCount: 0,
    dirtyFields: {},
    touchedFields: {},
    validatingFields: {},
    errors: {},
    disabled,
    defaultValues,
    fields: {},
    _fields: {},
    fieldVals: {},
    initted: false,
  }) satisfies FormRecord as FormRecord;
