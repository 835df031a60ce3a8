import { useEffect, useLayoutEffect, useRef, useState, useSyncExternalStore } from 'react';
import type { FieldPath, FieldPathValue, FieldValues } from 'react-hook-form';

import type { Clashes } from '@/entries/clashes';
import { useKeeping, useSlot, type Slot } from '@/entries/useKept';
import { useStayOffline } from '@/entries/useStayOffline';
import { onceRead } from '@/entries/useUnread';

import { Binding } from './Binding';
import { deepCopy, getAt, type Values } from './paths';
import type { FormRecord, Mode } from './record';
import { storeFor, type FormStore, type Registration } from './store';
import type { FieldBinding, FieldError, FormControl, Untyped } from './types';
import { defaultKey } from './validate';

/** What a submit function receives: the values as JSON gives them back, dates as ISO texts. */
export type Submitted<T> = T extends Date
  ? string
  : T extends readonly (infer Item)[]
    ? Submitted<Item>[]
    : T extends object
      ? { [K in keyof T]: Submitted<T[K]> }
      : T;

type ErrorsOf<T> = {
  [K in keyof T]?: FieldError & (NonNullable<T[K]> extends object ? ErrorsOf<NonNullable<T[K]>> : unknown);
};

type FormState<V extends FieldValues> = Omit<FormRecord, 'errors' | 'fieldVals' | 'defaultValues'> & {
  errors: ErrorsOf<V>;
  fieldVals: Partial<V>;
  defaultValues: Partial<V>;
};

export type UseFormOptions<V extends FieldValues> = {
  /** When messages are renewed. A form without a mode never has any. */
  mode?: Mode;
  defaultValues?: Partial<V>;
  /** Keeps the form on the phone under this name, also between runs of the app. */
  persistName?: string;
  /** Starts a kept form from its defaults, whatever the phone holds. */
  skipPersist?: boolean;
  disabled?: boolean;
};

type PressEvent = { preventDefault?: () => void; persist?: () => void } | undefined;

class Form<V extends FieldValues> implements FormControl<V> {
  readonly __values?: V;
  readonly Binding = Binding as unknown as FieldBinding;
  readonly store: FormStore;
  private readonly read = new Map<string, unknown>();
  private drawing = true;
  private draws = 0;

  readonly clashes: Clashes;
  readonly settle: () => void;

  constructor(options: UseFormOptions<V>, slot: Slot<Values>) {
    this.store = storeFor(options, slot);
    this.settle = this.store.settle;
    this.clashes = this.store.clashes;
  }

  /** The form as it stands. A screen that reads a part of it while drawing is drawn again when that part changes. */
  readonly formState: FormState<V> = new Proxy({} as FormState<V>, {
    get: (_target, key) => this.watchKey(`state.${String(key)}`),
    has: (_target, key) => key in this.store.record,
    ownKeys: () => Reflect.ownKeys(this.store.record),
    getOwnPropertyDescriptor: (_target, key) => ({
      configurable: true,
      enumerable: true,
      value: this.watchKey(`state.${String(key)}`),
    }),
  });

  get initted() {
    return this.formState.initted;
  }

  get _fields() {
    const { _fields } = this.formState;
    return _fields;
  }

  get fields() {
    return this.formState.fields;
  }

  getValues: FormControl<V>['getValues'] = (name) => this.watch(name) ?? null;

  watch: {
    (): Partial<V>;
    <N extends FieldPath<V>>(name: N): FieldPathValue<V, N> | undefined;
  } = (name?: string) => this.watchKey(name === undefined ? 'state.fieldVals' : `value.${name}`) as never;

  setValue: FormControl<V>['setValue'] = (name, value) => this.store.setValue(name, value);

  setBlur = (name: FieldPath<V>) => this.store.setBlur(name);
  /** Makes a value known to the form without a field that shows it. */
  register = (name: FieldPath<V>, options?: Registration) => {
    this.store.register(name, options);
    const { fieldVals, _fields } = this.store.record;
    return deepCopy({ fieldVals, _fields });
  };
  unregister = (name: FieldPath<V>) => this.store.unregister(name);
  reset = () => this.store.reset();
  updateFormState = (patch: Partial<FormRecord>, noUpdate?: boolean) =>
    this.store.updateFormState(patch, noUpdate);

  /** A copy of the values as they are. */
  submitted = () => JSON.parse(JSON.stringify(this.store.record.fieldVals)) as Submitted<Partial<V>>;

  /** Hands them over. It tests no rule: the submit function does what must be tested. */
  handleSubmit =
    <Event extends PressEvent, Result>(submit: (values: Submitted<Partial<V>>, event?: Event) => Result) =>
    (event?: Event): Result | undefined => {
      event?.preventDefault?.();
      event?.persist?.();
      this.store.showErrors();
      const values = this.submitted();
      return onceRead(() => submit(values, event));
    };

  startDrawing() {
    this.drawing = true;
  }

  endDrawing() {
    this.drawing = false;
  }

  /** Changes whenever something that the screen has read while drawing is no longer the same. */
  snapshot = () => {
    let changed = false;
    for (const [key, before] of this.read) {
      const now = this.look(key);
      if (Object.is(now, before)) continue;
      this.read.set(key, now);
      changed = true;
    }
    if (changed) this.draws += 1;
    return this.draws;
  };

  private look(key: string): unknown {
    const [kind, ...path] = key.split('.');
    const { record } = this.store;
    return kind === 'state'
      ? record[path.join('.') as keyof FormRecord]
      : getAt(record.fieldVals, path.join('.'));
  }

  private watchKey(key: string): unknown {
    const value = this.look(key);
    if (this.drawing) this.read.set(key, value);
    return value;
  }
}

/**
 * A form whose state lives in the GraphQL cache while its screen is open, and on the phone when it has a
 * `persistName`. Name the type of its values: `useForm<{ Name: string }>({ mode: 'all' })`.
 */
export function useForm<V extends FieldValues = Untyped>(options: UseFormOptions<V> = {}) {
  const { defaultValues, persistName } = options;
  const slot = useSlot(persistName ? undefined : defaultValues);
  const [form] = useState(
    () => new Form<V>({ ...options, defaultValues: slot.before ?? defaultValues }, slot),
  );
  useKeeping(slot, form.store.piece);
  useEffect(() => form.clashes.look());
  // A form that is kept on the phone, such as a list's filter, has nothing to lose.
  useStayOffline(!persistName);
  form.startDrawing();
  useSyncExternalStore(form.store.subscribe, form.snapshot);
  useLayoutEffect(() => form.endDrawing());
  useEffect(() => form.store.open(), [form]);
  // A newer record fills in what the user has not touched.
  const standing = useRef(defaultValues);
  useEffect(() => {
    for (const [name, defaultValue] of Object.entries(defaultValues ?? {}))
      if (defaultKey(defaultValue) !== defaultKey(standing.current?.[name]))
        form.store.takeOver(name, defaultValue);
    standing.current = defaultValues;
  });

  const { formState, reset, updateFormState, register, setValue, getValues, submitted, handleSubmit, watch } =
    form;
  return {
    formState,
    control: form,
    reset,
    updateFormState,
    register,
    setValue,
    getValues,
    submitted,
    handleSubmit,
    watch,
  };
}

/**
 * What a screen makes of all values of its form, such as whether they differ from the record. The screen is drawn again
 * when that changes, not at every key.
 */
export const useVerdict = <V extends FieldValues>(
  { store }: Pick<Form<V>, 'store'>,
  judge: (values: Partial<V>) => boolean,
) => useSyncExternalStore(store.subscribe, () => judge(store.record.fieldVals as Partial<V>));
