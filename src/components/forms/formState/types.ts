import type { ReactNode } from 'react';
import type { FieldPath, FieldPathValue, FieldValues } from 'react-hook-form';

import type { Clashes } from '@/entries/clashes';

type Bound = { value: number; message: string };
type Check = (value: unknown) => string | boolean;

/** The rules of one field, for both kinds of form. The first that fails gives the message. */
export type Rules = {
  required?: string | boolean | { value: boolean; message: string };
  minLength?: Bound;
  maxLength?: Bound;
  min?: Bound;
  max?: Bound;
  pattern?: { value: RegExp; message: string };
  validate?: Check | Record<string, Check>;
  /** Marks a field that holds a number. */
  valueAsNumber?: true;
};

export type FieldError = { message?: string };

/** What the drawing of a field receives. */
export type FieldRender<Value> = {
  field: {
    value: Value;
    onChange: (value: Value) => void;
    /** Tells the form that the user has left the field. */
    onBlur: () => void;
    /** Lets a form that looks for its first mistake set the cursor there. */
    ref?: (input: { focus?: () => void } | null) => void;
  };
  /** The message to show. It waits until the user has paused, left the field or asked to go on. */
  fieldState: { error?: FieldError };
};

export type FieldBinding = (props: {
  control: FormControl<FieldValues>;
  name: string;
  label?: string;
  /** What it shows of a value. Without this, that is the value itself. */
  write?: (value: unknown) => unknown;
  rules?: Rules;
  defaultValue?: unknown;
  render: (field: FieldRender<unknown>) => ReactNode;
}) => ReactNode;

/**
 * A form as its fields see it, whichever library keeps its values. What several forms share takes the control of just its
 * own fields: a form with more of them fits, as long as `setValue` and `getValues` are typed as these methods.
 */
export interface FormControl<V extends FieldValues> {
  /** Never set: it tells the compiler which names the form has. */
  readonly __values?: V;
  readonly Binding: FieldBinding;
  readonly clashes: Clashes;
  /** What stands in the form is its record from now on. */
  settle(): void;
  setValue<N extends FieldPath<V>>(name: N, value: FieldPathValue<V, N> | undefined): void;
  getValues<N extends FieldPath<V>>(name: N): FieldPathValue<V, N> | null | undefined;
}

/** What every bound field takes. */
export type FieldProps<V extends FieldValues> = {
  control: FormControl<V>;
  /** The path of the value, as in "Owner.Name" or "Holder.0.Name". */
  name: FieldPath<V>;
  /** The field's rules, from `@/components/forms/rules`. */
  register?: Rules;
  /** A message of the screen's own, shown while the rules have none. */
  errorMessage?: string;
};

/** The values of a form without a type: none, so that forgetting the type does not compile. */
// oxlint-disable-next-line typescript/no-generated-empty-object-type -- empty is the point
export type Untyped = Record<never, never>;
