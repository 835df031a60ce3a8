import { Clashes } from '@/entries/clashes';
import type { Slot } from '@/entries/useKept';
import { cache } from '@/graphql/cache';
import { getPrefName } from '@/utils/savedForms';
import { getItem, setItem } from '@/utils/storage';
import { equals, uuidv4 } from '@/utils/string';

import { FORMSTATE, UPDFORMSTATE } from './documents';
import { deepCopy, getAt, leafPaths, merge, removeAt, setAt, toName, type Values } from './paths';
import { defFormState, type FieldEntry, type FormRecord, type Mode } from './record';
import type { Rules } from './types';
import { calcIsDirty, complaintOf, isEmpty, isSame, validateAll } from './validate';

type FormOptions = {
  mode?: Mode;
  persistName?: string;
  /** Starts a kept form from its defaults, whatever the phone holds. */
  skipPersist?: boolean;
  defaultValues?: Values;
  disabled?: boolean;
};

export type Registration = { defaultValue?: unknown; rules?: Rules; noUpdate?: boolean };

const everyMode: Mode[] = ['onChange', 'all', 'onTouched', 'onBlur'];

const isCached = (id: string) => Boolean(cache.readQuery({ query: FORMSTATE, variables: { id } })?.formState);

/**
 * The one writer of a form's record. Every change goes to the cache; the record held here is the same one, but
 * keeps the identity of what did not change, so that only the fields that did are drawn again.
 */
export class FormStore {
  readonly id: string;
  record: FormRecord;
  /** Counts the fresh starts: fields shown through one register again. */
  starts = 0;
  private readonly listeners = new Set<() => void>();
  private users = 0;
  private readonly order: string[] = [];
  private passed = -1;
  /** The default that each field has brought last. */
  private readonly offered = new Map<string, unknown>();
  /** The newest rules of each field. */
  private readonly rules = new Map<string, Rules | undefined>();
  /** Whether `errors` is kept up: not before the user has done something. */
  private hasErrors = false;
  readonly clashes: Clashes;
  private readonly restored: Values;

  /** What is `restored` stands in the form before any field does, and is no default. */
  constructor(
    private options: FormOptions,
    { restored = {}, known }: Slot<Values> = {},
  ) {
    this.restored = restored;
    this.clashes = new Clashes(() => this.piece(), known);
    this.id = options.persistName || uuidv4();
    this.record = options.persistName ? defFormState(options, this.id) : this.fresh();
    this.record.fieldVals = { ...this.record.fieldVals, ...restored };
  }

  private get entries() {
    const { _fields } = this.record;
    return _fields;
  }

  subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => {
      this.listeners.delete(listener);
    };
  };

  /** A screen shows the form. One that is only mounted anew finds its values again. */
  open = () => {
    this.users += 1;
    if (this.record.initted && !this.options.persistName) this.write();
    return () => {
      this.users -= 1;
      if (!this.users && !this.options.persistName) this.evict();
    };
  };

  /** Brings a kept form back from the phone. Until then every change is dropped. */
  async load(persistName: string) {
    const kept = this.options.skipPersist
      ? null
      : await getItem<Partial<FormRecord>>(getPrefName(persistName));
    if (kept && typeof kept === 'object' && kept.id) {
      // Functions and patterns do not survive in stored text: the fields bring their rules again.
      const { _fields = {}, ...state } = kept;
      const entries = Object.entries(_fields).map(([name, entry]) => [name, { ...entry, rules: undefined }]);
      this.record = {
        ...this.fresh(),
        ...state,
        _fields: Object.fromEntries(entries) as FormRecord['_fields'],
        initted: true,
      };
    } else {
      this.record = this.fresh();
      this.keep();
    }
    this.offered.clear();
    this.starts += 1;
    this.write();
    this.tell();
  }

  /**
   * Makes a field known and gives it its default, which also replaces an earlier one that nobody has changed: a
   * record that was read again shows what it holds now.
   */
  register = (path: string, { defaultValue, rules, noUpdate }: Registration = {}) => {
    const name = toName(path);
    if (!this.order.includes(name)) this.order.push(name);
    const { fieldVals, _fields } = this.record;
    const old = _fields[name];
    const held = getAt(fieldVals, name);
    const isFirst = !this.offered.has(name);
    const before = this.offered.get(name);
    const isNews = !isFirst && defaultValue != null && !equals(defaultValue, before);
    this.offered.set(name, defaultValue ?? before);
    if (rules) this.rules.set(name, rules);

    const standing = old?.defaultValue ?? getAt(this.options.defaultValues, name);
    const isBack = Object.hasOwn(this.restored, name);
    const takes = isFirst
      ? held == null && !isBack
      : isNews && (held == null || this.isUntouched(name, standing));
    // What the user has typed stays; it is compared with the new default from now on.
    const entry: FieldEntry = {
      ...old,
      name,
      defaultValue: takes || isNews ? (defaultValue ?? standing) : (standing ?? defaultValue),
    };
    this.check(
      {
        _fields: { ..._fields, [name]: entry },
        fieldVals: takes ? setAt(fieldVals, name, defaultValue) : fieldVals,
      },
      this.hasErrors ? everyMode : [],
      noUpdate,
    );
  };

  /** A newer record has this value, be it none: it stands there unless the user has entered another. */
  takeOver(name: string, newer: unknown) {
    const { fieldVals, _fields } = this.record;
    const { defaultValues = {} } = this.options;
    const before = _fields[name] ? _fields[name].defaultValue : getAt(defaultValues, name);
    this.options = { ...this.options, defaultValues: setAt(defaultValues, name, newer) };
    this.offered.set(name, newer);
    this.check(
      {
        _fields: { ..._fields, [name]: { ..._fields[name], name, defaultValue: newer } },
        fieldVals: this.isUntouched(name, before) ? setAt(fieldVals, name, newer) : fieldVals,
      },
      this.hasErrors ? everyMode : [],
    );
  }

  private isUntouched = (name: string, before: unknown) =>
    !this.clashes.entered.has(name) && isSame(getAt(this.record.fieldVals, name), before);

  /** What stands in the form is its record from now on. */
  settle = () => {
    this.clashes.entered.clear();
    const { fieldVals, _fields } = this.record;
    this.options = { ...this.options, defaultValues: fieldVals };
    const entries = Object.entries(_fields).map(([name, entry]) => [
      name,
      { ...entry, defaultValue: getAt(fieldVals, name) },
    ]);
    this.check({ fieldVals, _fields: Object.fromEntries(entries) as FormRecord['_fields'] }, []);
  };

  /** Rules are made anew on each drawing: the form is checked again only when they judge otherwise. */
  setRules(path: string, rules: Rules | undefined) {
    const name = toName(path);
    const value = getAt(this.record.fieldVals, name);
    this.rules.set(name, rules);
    if (!this.entries[name] || !leafPaths(this.record.fieldVals).includes(name)) return;
    if (complaintOf(rules, value) !== this.entries[name].error?.message)
      this.check(this.record, this.hasErrors ? everyMode : []);
  }

  unregister = (path: string) => {
    this.offered.delete(toName(path));
    const fieldVals = removeAt(this.record.fieldVals, path);
    this.check({ fieldVals, _fields: this.entries }, this.hasErrors ? everyMode : []);
  };

  /** What the form's record says, the fields' own defaults included, and what stands in it. */
  piece = () => {
    const defaults = Object.values(this.entries).map(
      ({ name, defaultValue }) => [name, defaultValue] as const,
    );
    const before = defaults.reduce<Values>((all, [name, value]) => setAt(all, name, value), {});
    return { before, now: this.record.fieldVals };
  };

  getValues = (path: string) => getAt(this.record.fieldVals, path);

  /** Its user puts a value into a field. */
  enter = (path: string, value: unknown) => {
    this.clashes.entered.add(toName(path));
    this.setValue(path, value);
  };

  setValue = (path: string, value: unknown) => {
    const fieldVals = setAt(this.record.fieldVals, path, deepCopy(value));
    this.check({ fieldVals, _fields: this.entries }, ['onChange', 'all', 'onTouched']);
  };

  /** The user has stopped typing. */
  pause = () => this.check(this.record, everyMode);

  setBlur = (path: string) => {
    const name = toName(path);
    const entry = this.entries[name];
    this.passed = Math.max(this.passed, this.order.indexOf(name));
    const entries = entry ? { ...this.entries, [name]: { ...entry, isBlurred: true } } : this.entries;
    this.check({ fieldVals: this.record.fieldVals, _fields: entries }, ['onChange', 'all', 'onBlur']);
  };

  reset = () => {
    if (!this.isThere()) return;
    this.record = this.fresh();
    this.passed = -1;
    this.hasErrors = false;
    this.offered.clear();
    this.clashes.entered.clear();
    this.starts += 1;
    this.save();
    this.tell();
  };

  updateFormState = (patch: Partial<FormRecord>, noUpdate?: boolean) => {
    const merged = merge(this.record, patch) as FormRecord;
    this.publish(patch.errors ? { ...merged, errors: patch.errors } : merged, noUpdate);
  };

  /** What a field shows; before it is registered, its default. */
  valueOf(name: string, start: unknown): unknown {
    return this.entries[toName(name)]
      ? getAt(this.record.fieldVals, name)
      : (getAt(this.record.fieldVals, name) ?? start);
  }

  /** From now on every message shows: the user has asked to go on. */
  showErrors() {
    this.passed = Number.POSITIVE_INFINITY;
    this.tell();
  }

  /** The message to show under a field: none before the user has paused in it, or left it or one further down. */
  messageOf(name: string, paused: boolean): string | undefined {
    const error = getAt(this.record.errors, name) as { message?: unknown } | undefined;
    return typeof error?.message === 'string' && (paused || this.order.indexOf(toName(name)) <= this.passed)
      ? error.message
      : undefined;
  }

  /** Whether a field has a message that it could show. */
  isInvalid = (path: string) => Boolean(this.options.mode && this.entries[toName(path)]?.error);

  /** Whether a field breaks a rule with what it holds, or with having been emptied. */
  isWrong(path: string): boolean {
    const entry = this.entries[toName(path)];
    return Boolean(entry?.error && (entry.isDirty || !isEmpty(getAt(this.record.fieldVals, path))));
  }

  private check(
    { fieldVals, _fields }: Pick<FormRecord, 'fieldVals' | '_fields'>,
    modes: Mode[],
    noUpdate?: boolean,
  ) {
    const entries = Object.entries(_fields).map(([name, entry]) => [
      name,
      { ...entry, rules: this.rules.get(name) },
    ]);
    const { errors, ...checked } = validateAll({
      fieldVals,
      _fields: Object.fromEntries(entries) as FormRecord['_fields'],
    });
    const shown = this.options.mode !== undefined && modes.includes(this.options.mode);
    this.hasErrors ||= shown;
    // Equal errors stay the same object, or a screen that reads them would be drawn on each key.
    this.publish(
      { fieldVals, ...checked, ...(shown && !equals(errors, this.record.errors) && { errors }) },
      noUpdate,
    );
  }

  private publish(patch: Partial<FormRecord>, noUpdate?: boolean) {
    if (!this.isThere()) return;
    const next = { ...this.record, ...patch };
    this.record = { ...next, isDirty: calcIsDirty(next) };
    this.save();
    if (!noUpdate) this.tell();
  }

  /** A kept form that signing out has cleared from the cache stays gone. */
  private isThere = () => this.record.initted && (!this.options.persistName || isCached(this.id));

  private fresh(): FormRecord {
    const { defaultValues = {} } = this.options;
    const entries = leafPaths(defaultValues).map((name) => [
      name,
      { name, defaultValue: getAt(defaultValues, name) },
    ]);
    return {
      ...defFormState(this.options, this.id),
      _fields: Object.fromEntries(entries) as FormRecord['_fields'],
      fieldVals: deepCopy(defaultValues),
      initted: true,
    };
  }

  private save() {
    this.write();
    if (this.options.persistName) this.keep();
  }

  private write() {
    cache.writeQuery({
      query: UPDFORMSTATE,
      variables: { id: this.id },
      data: { formState: this.record },
      broadcast: false,
    });
  }

  private keep() {
    void setItem(getPrefName(this.id), this.record);
  }

  private evict() {
    cache.evict({ id: 'ROOT_QUERY', fieldName: 'formState', args: { id: this.id }, broadcast: false });
    cache.evict({ id: this.id, broadcast: false });
  }

  private tell() {
    this.listeners.forEach((listener) => listener());
  }
}

const kept = new Map<string, FormStore>();

/** The form's store. Screens that name the same kept form share one. */
export function storeFor(options: FormOptions, slot?: Slot<Values>): FormStore {
  const { persistName } = options;
  if (!persistName) return new FormStore(options, slot);
  const open = kept.get(persistName);
  if (open && (!open.record.initted || isCached(persistName))) return open;
  const store = new FormStore(options);
  kept.set(persistName, store);
  void store.load(persistName);
  return store;
}
