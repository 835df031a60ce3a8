import { useEffect, useEffectEvent, useRef, useState } from 'react';
import {
  useController,
  useForm,
  useWatch,
  type FieldValues,
  type Path,
  type PathValue,
  type UseFormHandleSubmit,
  type UseFormProps,
  type UseFormReturn,
} from 'react-hook-form';

import { Clashes } from '@/entries/clashes';
import { useKeeping, useSlot } from '@/entries/useKept';
import { useStayOffline } from '@/entries/useStayOffline';
import { onceRead } from '@/entries/useUnread';
import { showObstacles } from '@/hooks/obstacles';

import { getAt, setAt, type Values } from './paths';
import type { FieldBinding, FormControl, Rules, Untyped } from './types';
import { MessageContext, usePause } from './usePause';
import { complaintOf, defaultKey, isEmpty, isSame } from './validate';

type Props = Omit<Parameters<FieldBinding>[0], 'control'> & { control: PlatformControl<FieldValues> };

/** The library lays new rules over the old ones: those that are gone have to be named. */
const noRules = {
  required: undefined,
  minLength: undefined,
  maxLength: undefined,
  min: undefined,
  max: undefined,
  pattern: undefined,
  validate: undefined,
};

function Binding({ control, name, label, write, rules, defaultValue, render }: Props) {
  const { valueAsNumber: _number, ...options }: Rules = rules ?? {};
  const { form } = control;
  const [hadRules, setHadRules] = useState(false);
  if (rules && !hadRules) setHadRules(true);
  const { field, fieldState, formState } = useController({
    control: form.control,
    name,
    rules: rules || hadRules ? { ...noRules, ...options } : undefined,
    defaultValue: defaultValue as never,
  });
  const value: unknown = field.value;
  useEffect(() => {
    if (label) control.clashes.wordings.set(name, { label, write });
  });

  // A default that comes with the screen's data replaces the one before, but never what the user has entered.
  const offered = defaultKey(defaultValue);
  const taken = useRef(offered);
  const takeDefault = useEffectEvent((key: string) => {
    const mine: unknown = form.getValues(name);
    const isMine = control.clashes.entered.has(name) || !isSame(mine, control.defaultOf(name));
    control.defaults.set(name, defaultValue);
    if (defaultValue == null || key === taken.current) return;
    taken.current = key;
    form.resetField(name, { defaultValue, keepTouched: isMine, keepError: isMine });
    if (isMine) form.setValue(name, mine, { shouldDirty: true });
  });
  useEffect(() => takeDefault(offered), [offered]);

  // The library checks when a value changes, not when the rules do.
  const complaint = complaintOf(rules, value);
  const judged = useRef({ value, complaint });
  useEffect(() => {
    const before = judged.current;
    judged.current = { value, complaint };
    if (complaint !== before.complaint && isSame(value, before.value)) void form.trigger(name);
  }, [form, name, value, complaint]);

  const isInvalid = control.checksEarly && complaint !== undefined;
  const isWrong = isInvalid && (fieldState.isDirty || !isEmpty(value));
  const { paused, message } = usePause({ value, isInvalid, isWrong }, () => void form.trigger(name));
  const asked = paused || fieldState.isTouched || formState.isSubmitted || control.asked;
  const onChange = (next: unknown) => {
    control.clashes.entered.add(name);
    // Without a value the library shows the default again.
    field.onChange(next ?? null);
  };
  const bound = {
    field: { ...field, onChange },
    fieldState: { error: asked ? fieldState.error : undefined },
  };
  return <MessageContext value={message}>{render(bound)}</MessageContext>;
}

/** The library's own words for "everything but the values". */
const kept = { keepDirtyValues: true, keepErrors: true, keepTouched: true, keepIsSubmitted: true } as const;

class PlatformControl<V extends FieldValues> implements FormControl<V> {
  readonly __values?: V;
  readonly Binding = Binding as unknown as FieldBinding;
  /** The screen has asked for a check of its own: messages show wherever they are. */
  asked = false;
  /** Those that the fields have brought. */
  readonly defaults = new Map<string, unknown>();
  readonly clashes: Clashes;

  constructor(
    readonly form: UseFormReturn<V>,
    /** False for a form that shows no message before it is submitted. */
    readonly checksEarly: boolean,
    known?: object,
  ) {
    this.clashes = new Clashes(this.piece, known);
  }

  setValue: FormControl<V>['setValue'] = (name, value) =>
    this.form.setValue(name, value as never, { shouldDirty: true, shouldValidate: true });

  getValues: FormControl<V>['getValues'] = (name) => this.form.getValues(name);

  private get own(): Values {
    // oxlint-disable-next-line eslint/no-underscore-dangle -- the library names its newest defaults nowhere else
    return this.form.control._defaultValues;
  }

  defaultOf = (name: string) => getAt(this.own, name) ?? this.defaults.get(name);

  /** What the form's record says, the fields' own defaults included, and what stands in it. */
  piece = () => {
    const before = Array.from(this.defaults.keys()).reduce(
      (all, name) => setAt(all, name, this.defaultOf(name)),
      this.own,
    );
    return { before, now: this.form.getValues() };
  };

  /** A newer record fills in what the user has not touched. */
  takeOver(newer: Partial<V>) {
    const mine = Array.from(
      this.clashes.entered,
      (name) => [name, this.form.getValues(name as Path<V>)] as const,
    );
    // What it is not given it would empty, also a field that has brought its default itself.
    this.form.reset({ ...this.piece().before, ...newer } as V, kept);
    // The library takes a value for untouched that equals the record.
    for (const [name, value] of mine) this.form.setValue(name as Path<V>, value, { shouldDirty: true });
    // It drops a check that is under way, and leaves the message about the value before.
    void this.form.trigger(Object.keys(this.form.getErrors()) as Path<V>[]);
  }

  /** What stands in the form is its record from now on. */
  settle = () => {
    this.clashes.entered.clear();
    for (const [name, value] of Object.entries(this.form.getValues()))
      this.form.resetField(name as Path<V>, { defaultValue: value as never, keepTouched: true });
  };

  trigger: UseFormReturn<V>['trigger'] = (...args) => {
    this.asked = true;
    return this.form.trigger(...args);
  };
}

/**
 * Which values of the form are not empty. A screen that reads no more than this is drawn again when that changes, not
 * at every key.
 */
export const useFilled = <V extends FieldValues>({ form }: Pick<PlatformControl<V>, 'form'>) =>
  useWatch({
    control: form.control,
    compute: (values) =>
      Object.fromEntries(Object.entries(values).map(([name, value]) => [name, Boolean(value)])) as {
        [Name in keyof V]?: boolean;
      },
  });

/**
 * A form that checks its rules before it submits. Its fields take `control` just like those of `useForm`; the
 * library's own control, for its other hooks, is `control.form.control`.
 */
export function usePlatformForm<V extends FieldValues = Untyped>(options?: UseFormProps<V>) {
  useStayOffline();
  const start = typeof options?.defaultValues === 'object' ? options.defaultValues : undefined;
  const slot = useSlot(start);
  const form = useForm<V>({ ...options, defaultValues: slot.before ?? options?.defaultValues });
  const [control] = useState(() => {
    if (slot.restored) form.reset(slot.restored, { keepDefaultValues: true });
    // Only so does the library know which fields are the user's.
    for (const [name, value] of Object.entries(slot.restored ?? {}))
      form.setValue(name as Path<V>, value as PathValue<V, Path<V>>, { shouldDirty: true });
    return new PlatformControl<V>(form, (options?.mode ?? 'onSubmit') !== 'onSubmit', slot.known);
  });
  const offered = defaultKey(start);
  const taken = useRef(offered);
  useEffect(() => {
    if (!start || offered === taken.current) return;
    taken.current = offered;
    control.takeOver(start);
  });
  useKeeping(slot, control.piece);
  useEffect(() => control.clashes.look());
  const handleSubmit: UseFormHandleSubmit<V> =
    (submit, refuse = showObstacles) =>
    (event) =>
      onceRead(() => form.handleSubmit(submit, refuse)(event)) ?? Promise.resolve(undefined);
  return { ...form, control, handleSubmit, trigger: control.trigger };
}
