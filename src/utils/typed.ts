import dayjs from 'dayjs';

import { isObject, plainText } from './string';

/** What a user has filled in: a text, a file, or a choice that still has to be saved. */
export type Entry = {
  /** The modal in which it stands; the screen itself has no name. */
  place: string;
  /** What stood there before, or what a save has carried since. */
  before: unknown;
  now: () => unknown;
  /** It stays while it is out of sight. */
  lasts?: boolean;
  /** Its user takes it for done, however quickly it is chosen again. */
  counts?: boolean;
  /** It was chosen, not typed. Alone such entries are no loss: they may only narrow what a page shows. */
  isChoice?: boolean;
};

/** A longer text is not typed again in passing, nor are two entries of any length. */
const SHORT = 20;

/** By screen and field. */
const screens = new Map<string, Map<string, Entry>>();
/** For each save on its way, the entries that it carries, each with what it held. */
const underWay = new Set<Map<Entry, unknown>>();

/** The user changes what a field holds. The first time tells what stood there before. */
export function noteTyped(routeKey: string, field: string, entry: Entry) {
  const fields = screens.get(routeKey) ?? new Map<string, Entry>();
  screens.set(routeKey, fields);
  if (!fields.has(field)) fields.set(field, entry);
}

/** Forgets what one field holds, or the whole screen. */
export function forgetTyped(routeKey: string, field?: string) {
  if (field === undefined) screens.delete(routeKey);
  else screens.get(routeKey)?.delete(field);
}

/** The user lets go of what closes. */
export function dropTyped(routeKey: string, closes: (entry: Entry) => boolean) {
  const fields = screens.get(routeKey);
  fields?.forEach((entry, field) => closes(entry) && fields.delete(field));
}

/** The browser's files are blobs; a phone's have an address. */
const isFile = (value: unknown) =>
  value instanceof Blob || (isObject(value) && typeof value.uri === 'string');

/** As it compares: neither blanks and capitals nor the ways of writing a number or a date make another text of it. */
function plain(value: unknown): string {
  if (value instanceof Date) return plain(value.toJSON());
  if (isObject(value)) return isFile(value) ? plain(value.uri) : JSON.stringify(value);
  const text = plainText(value).trim();
  const number = /^[\d,]*\.?\d+$/.test(text) ? String(Number(text.replaceAll(',', ''))) : text;
  return number.toLowerCase().replaceAll(/[\s\p{P}\p{S}]/gu, '');
}

const isSame = (one: unknown, other: unknown) => one === other || plain(one) === plain(other);

/** Whatever stands in there, file or plain value. */
const partsOf = (value: unknown): unknown[] =>
  isObject(value) && !isFile(value) && !(value instanceof Date)
    ? Object.values(value).flatMap(partsOf)
    : [value];

/** A birthday may be sent as a day, and a weight of 72.5 as 72. */
function writingsOf(part: unknown): unknown[] {
  if (part instanceof Date) return [part, dayjs(part).format('YYYY-MM-DD')];
  const whole = /^(\d+)\.\d+$/.exec(plainText(part))?.[1];
  return whole ? [part, whole] : [part];
}

/** Whether a save takes an entry along: as it is, as a part of a longer text, or a choice by one of its values. */
function carries(sent: readonly unknown[], texts: readonly string[], value: unknown): boolean {
  if (value instanceof Blob) return sent.includes(value);
  return partsOf(value)
    .flatMap(writingsOf)
    .some((part) => {
      const text = plain(part);
      return texts.some((other) => other === text || (text.length > 3 && other.includes(text)));
    });
}

/**
 * A mutation goes out. What its variables carry is nobody's loss any more, unless the function that is given back is
 * told that the server has refused it.
 */
export function noteSending(variables: object) {
  const sent = partsOf(variables);
  const texts = sent.map(plain);
  const carried = new Map<Entry, unknown>();
  for (const fields of screens.values()) {
    for (const entry of fields.values()) {
      const value = entry.now();
      if (carries(sent, texts, value)) carried.set(entry, value);
    }
  }
  underWay.add(carried);
  return (isTaken: boolean) => {
    underWay.delete(carried);
    if (isTaken) carried.forEach((value, entry) => (entry.before = value));
  };
}

/**
 * Whether a screen, or what closes of it, holds more than its user would fill in again in passing. What is on its way
 * counts as sent, unless it is known to be refused.
 */
export function holdsTyped(routeKey: string, isRefused = false, closes = (_entry: Entry) => true): boolean {
  const isUnsent = (entry: Entry) => {
    const value = entry.now();
    const isSent = [...underWay].some((sent) => sent.has(entry) && isSame(sent.get(entry), value));
    return closes(entry) && (isRefused || !isSent) && !isSame(entry.before, value);
  };
  const unsent = [...(screens.get(routeKey)?.values() ?? [])].filter(isUnsent);
  const typed = unsent.filter(({ isChoice }) => !isChoice);
  if (typed.some(({ counts, now }) => counts || isFile(now()) || plainText(now()).trim().length > SHORT))
    return true;
  // A box and the form behind it hold the same entry.
  return typed.length > 0 && new Set(unsent.map(({ now }) => plain(now()))).size > 1;
}

/** Whether any open screen does. */
export const isAnythingTyped = () => [...screens.keys()].some((routeKey) => holdsTyped(routeKey));
