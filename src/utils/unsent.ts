import { getPrefName } from './savedForms';
import { getItem, removeItem, setItem } from './storage';
import { forgetTyped, holdsTyped, noteTyped } from './typed';

/** A screen as its fields see it. */
export type Screen = { key: string; name: string; params?: object };
/** The screen as the main stack opens it: one inside another navigator goes by the outer one's name. */
type Place = { screen: string; params?: object };
export type OpenScreen = Screen & { place: Place };

/** What holds the values of some fields. */
export type Holder = {
  getValues: (name: string) => unknown;
  setValue: (name: string, value: unknown) => void;
  /** Takes back its own whatever stands there by now. */
  isSure?: true;
};
/** A field of a holder; `as` is its name on the whole screen. */
export type Field = { holder: Holder; name: string; as: string };

/** By the fields' names: what the user has made of what stood there before. */
type Entries = Record<string, { before: string; after: string }>;
type Unsent = { at: number; name: string; params: string; place: Place; holders: Entries[] };

// A name of the saved forms: another user who signs in on this phone finds none of it.
const STORE = getPrefName('unsent');
/** Whoever comes back later begins anew. */
export const ENTRIES_LAST = 12 * 60 * 60 * 1000;
const SECRET = /passw/i;

/** By screen and holder, the fields that the user has filled, each with what stood there before. */
const filled = new Map<string, Map<Holder, Map<string, { as: string; before: string }>>>();
/** Screens that have made their record. */
const made = new Set<string>();
/** What the last run of the app has left, for the first such screen. Each field takes its own entry. */
let waiting: (Unsent & { key?: string }) | undefined;
let takers = new Map<Holder, Entries>();
let isKept = false;

/** Dates are to come back as dates. */
function textOf(value: unknown): string {
  return JSON.stringify(value ?? null, function (this: Record<string, unknown>, key, written: unknown) {
    return this[key] instanceof Date ? { $date: written } : written;
  });
}

const valueOf = (text: string): unknown =>
  JSON.parse(text, (_key, value: unknown) =>
    typeof value === 'object' && value !== null && '$date' in value ? new Date(String(value.$date)) : value,
  );

const noteFor = (as: string) => `${as}, brought back`;

/** A time, or a moment to the millisecond, is often the one at which the form was opened: the next begins with another. */
const OPENING = /\{"\$date":"[^"]+\.(?!000)\d{3}Z"\}|\{"hour":"\d\d","minute":"\d\d"\}/g;
const startOf = (text: string) => text.replace(OPENING, 'now');

/** The user is about to change a field. */
export function noteEntry(routeKey: string, { holder, name, as }: Field) {
  if (!holder.isSure) forgetTyped(routeKey, noteFor(as));
  const holders = filled.get(routeKey) ?? new Map<Holder, never>();
  filled.set(routeKey, holders);
  const fields = holders.get(holder) ?? new Map<string, never>();
  holders.set(holder, fields);
  if (!fields.has(name)) fields.set(name, { as, before: textOf(holder.getValues(name)) });
}

export function forgetEntry(routeKey: string, { holder, name, as }: Field) {
  forgetTyped(routeKey, noteFor(as));
  filled.get(routeKey)?.get(holder)?.delete(name);
}

/** What no field has taken yet. */
function untaken() {
  const taken = [...takers.values()];
  return waiting?.holders.filter((each) => !taken.includes(each)) ?? [];
}

/**
 * Gives a field back what it held when the phone ended the app, if the same stands there as before and the user has
 * entered nothing since.
 */
export function bringBack({ key, name: screen, params }: Screen, field: Field) {
  if (waiting?.name !== screen || waiting.params !== textOf(params ?? {})) return;
  // The next one that is opened is about something else.
  waiting.key ??= key;
  const { holder, name, as } = field;
  if (waiting.key !== key || filled.get(key)?.get(holder)?.has(name)) return;
  const entries = takers.get(holder) ?? untaken().find((each) => Object.hasOwn(each, as)) ?? {};
  const { [as]: entry } = entries;
  if (!entry || (!holder.isSure && startOf(entry.before) !== startOf(textOf(holder.getValues(name))))) return;
  takers.set(holder, entries);
  // oxlint-disable-next-line typescript/no-dynamic-delete -- a field that is drawn anew has its default
  delete entries[as];
  noteEntry(key, field);
  const value = valueOf(entry.after);
  holder.setValue(name, value);
  if (typeof value !== 'string' && !holder.isSure) return;
  noteTyped(key, noteFor(as), {
    place: '',
    lasts: true,
    counts: typeof value === 'object',
    before: undefined,
    now: () => holder.getValues(name),
  });
}

/** A wizard has made its record, which holds the entries from now on: brought back, they would make another one. */
export const noteMade = (routeKey: string) => void made.add(routeKey);

function entriesOf(holder: Holder, fields: Map<string, { as: string; before: string }>): Entries {
  const entries: Entries = {};
  for (const [name, { as, before }] of fields) {
    const value = holder.getValues(name);
    const after = textOf(value);
    // Files do not outlast the app.
    const isFile = after.includes('"uri":') || [value].flat().some((part) => part instanceof Blob);
    if (!SECRET.test(name) && !isFile && after !== before) entries[as] = { before, after };
  }
  return entries;
}

type Away = {
  /** The texts on their way were refused. */ isRefused?: boolean;
  /** The user comes back to this screen. */ isExpected?: boolean;
};

/**
 * The phone may end an app that is not in front, also behind its own camera. The foremost of these screens that holds
 * unsent texts is kept on the phone until the user is back.
 */
export async function keepUnsent(
  screens: readonly OpenScreen[],
  { isRefused, isExpected }: Away = {},
): Promise<void> {
  const keys = new Set(screens.map(({ key }) => key));
  for (const key of filled.keys()) if (!keys.has(key)) filled.delete(key);
  const screen = isExpected
    ? screens.at(-1)
    : screens.findLast(({ key }) => filled.has(key) && holdsTyped(key, isRefused));
  if (!screen || made.has(screen.key)) return;
  const { key, name, params, place } = screen;
  // What a later step had held is still waiting for it.
  const holders = Array.from(filled.get(key) ?? [], ([holder, fields]) => ({
    ...takers.get(holder),
    ...entriesOf(holder, fields),
  }));
  if (waiting?.key === key) holders.push(...untaken());
  isKept = true;
  await setItem(STORE, {
    at: Date.now(),
    name,
    params: textOf(params ?? {}),
    place,
    holders,
  } satisfies Unsent);
}

/** The app has lived on: nothing has to be brought back. */
export async function forgetUnsent(): Promise<void> {
  if (isKept) await removeItem(STORE);
  isKept = false;
}

/** The screen that the last run has left with unsent texts. Its fields find them when it is opened. */
export async function readUnsent(): Promise<Place | undefined> {
  const kept = await getItem<Unsent>(STORE);
  waiting = kept && Date.now() - kept.at < ENTRIES_LAST ? kept : undefined;
  takers = new Map();
  if (kept) await removeItem(STORE);
  return waiting?.place;
}
