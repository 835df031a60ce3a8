import { randomId } from '@/platform/random';

import { inPlainWords } from './plainWords';

export type Translate = (key: string) => string;

/** What the server writes where there is no record, and where there is no date. */
export const ZERO_ID = '00000000-0000-0000-0000-000000000000';
/** No day, as the server takes it. */
export const ZERO_DAY = '0001-01-01';
export const ZERO_DATE = `${ZERO_DAY}T00:00:00Z`;

type Missing = null | undefined;
export const isObject = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null;

const errorText = (error: unknown): string => {
  const text = isObject(error) ? error.message : error;
  return typeof text === 'string' ? text : '';
};

/** A server's sentence as the translations have it. What stands in brackets behind it is a name or an amount. */
function inTheirLanguage(detail: string, t: Translate): string {
  const [, sentence = '', rest = ''] = /^\s*(.*?)(\s\(.*)?$/s.exec(detail) ?? [];
  const translated = t(sentence);
  return translated === sentence ? detail : translated + rest;
}

/**
 * The text to show for an error. The server sends a code, or a code, a colon and a detail: a code that the
 * translations know gives its translation, else the detail is written out. With `t`, no bare code or status is left.
 */
export function GetErrValue(error: unknown, t?: Translate): string {
  const text = errorText(error);
  const pieces = text.split(':');
  if (!text || pieces.length > 2) return (t && inPlainWords(text, t)) ?? text;
  const [code = '', detail] = pieces;
  const translated = t?.(code);
  if (translated && translated !== code) return translated;
  const plain = t && inPlainWords(text, t);
  if (plain) return plain;
  if (detail === undefined) return text;
  if (!detail.includes('_')) return t ? inTheirLanguage(detail, t) : detail;
  const words = detail.toLowerCase().split('_');
  return words
    .filter((word) => word !== 'err')
    .map((word) => `${word.charAt(0).toUpperCase()}${word.slice(1)} `)
    .join('');
}

/** The code of an error text, without its detail. */
export const GetErrText = (text: string): string => text.split(':', 1)[0] ?? '';

/** A plain value as text; anything else has none. */
export const plainText = (value: unknown): string =>
  typeof value === 'string' || typeof value === 'number' || typeof value === 'boolean' ? String(value) : '';

export const isIdNull = (id: string | Missing): id is Missing | typeof ZERO_ID => !id || id === ZERO_ID;

export const uuidv4 = randomId;

let lastId = 0;
/** For a part of a form that is no record yet: the time in milliseconds; what is added within one takes the next ones. */
export const freshId = () => String((lastId = Math.max(Date.now(), lastId + 1)));

/** Compares all the way down. */
export function equals(one: unknown, other: unknown): boolean {
  if (one === other) return true;
  if (!isObject(one) || !isObject(other) || one.constructor !== other.constructor) return false;
  if (one instanceof Date && other instanceof Date) return one.getTime() === other.getTime();
  const keys = Object.keys(one);
  return (
    keys.length === Object.keys(other).length &&
    keys.every((key) => Object.hasOwn(other, key) && equals(one[key], other[key]))
  );
}

/** A mobile number without its leading "0" or "+91". Takes the value or the event of an input. */
export function RemoveMobPrefix(value: unknown): string {
  const target = isObject(value) ? value.target : undefined;
  const text = isObject(target) ? target.value : value;
  if (typeof text !== 'string' && typeof text !== 'number') return '';
  return String(text).replace(/^(0|\+91)/, '');
}

/** The parts that are there, joined. A 0 is none. */
export const joined = (between: string, ...parts: (string | number | Missing | false)[]) =>
  parts.filter(Boolean).join(between);

const upperFirst = (word: string) => word.charAt(0).toUpperCase() + word.slice(1);

export const capitalizeFirstLetter = (text: string | Missing): string =>
  text ? upperFirst(text.toLowerCase()) : '';

export const capitalizeWords = (text: string | Missing): string =>
  text ? text.toLowerCase().split(' ').map(upperFirst).join(' ') : '';

/** The beginning of a text, followed by "..." when there is more. */
export function trimChar(text: string | Missing, length?: number): string {
  const most = length || 10;
  if (!text) return '';
  return text.length > most ? `${text.slice(0, most)}...` : text;
}

export const getFistNameFromFullName = (name: string): string => name.trim().split(' ')[0] ?? '';

export function getLastNameFromFullName(name: string): string {
  const words = name.trim().split(' ');
  return words.length > 1 ? (words.at(-1) ?? '') : '';
}

/** One piece of a dotted path; -1 is the last one. */
export function getSplitField(path: string, _separator?: string, index = 0): string {
  const pieces = path.split('.');
  return pieces[index === -1 ? pieces.length - 1 : index] ?? '';
}

/** The value at a dotted path, null where there is none. 0 and false are values, the empty text is not. */
export function getValForKey(object: unknown, path: string | Missing): unknown {
  if (!path) return null;
  let value = object;
  for (const key of path.split('.')) {
    if (!isObject(value) || !(key in value)) return null;
    value = value[key];
  }
  return value === '' ? null : (value ?? null);
}

export function stringToHash(text: string): number {
  let hash = 0;
  for (let at = 0; at < text.length; at++) hash = (hash * 31 + text.charCodeAt(at)) | 0;
  return hash;
}

// No screen uses what follows.

export const isValidDate = (value: unknown): value is Date =>
  value instanceof Date && value.getTime() !== Date.parse(ZERO_DATE);

/** Compares one level deep; a number equals its text. */
export function isObjectEqual(one: unknown, other: unknown): boolean {
  if (!isObject(one) || !isObject(other) || Array.isArray(one) || Array.isArray(other)) return false;
  const keys = Object.keys(one);
  // oxlint-disable-next-line eqeqeq -- forms hold numbers as texts
  return keys.length === Object.keys(other).length && keys.every((key) => one[key] == other[key]);
}

export const hasNumber = (text: string): boolean => /\d/.test(text);

export const camelCase = (text: string): string =>
  text
    .replace(/^\w|[A-Z]|\b\w/g, (letter, at: number) =>
      at === 0 ? letter.toLowerCase() : letter.toUpperCase(),
    )
    .replace(/\s+/g, '');

export const getValForKeyStr = (object: unknown, path: string): unknown => getValForKey(object, path) ?? '';

/** Like `getValForKey`, but 0 and false count as absent as well. */
export function recGetInObj(object: unknown, path: string, start = 0): unknown {
  let value = object;
  for (const key of path.split('.').slice(start)) {
    value = isObject(value) ? value[key] : undefined;
    if (!value) return null;
  }
  return value;
}

export function recSetExactInObj(target: Record<string, unknown>, source: Record<string, unknown>): void {
  Object.assign(target, source);
}

/** Merges all the way down; where the target has nothing it takes the source's value. */
export function recSetInObj(target: Record<string, unknown>, source: Record<string, unknown>): void {
  for (const [key, value] of Object.entries(source)) {
    const old = Object.hasOwn(target, key) ? target[key] : undefined;
    if (isObject(old) && isObject(value)) recSetInObj(old, value);
    // An own "__proto__" key comes from JSON and must not replace the target's prototype.
    else if (key !== '__proto__') target[key] = value;
  }
}

/** The entries whose field differs from the value, each at its old position. */
export function removeFromArr<T extends object>(list: T[], value: unknown, field: keyof T): T[] {
  const kept: T[] = Array.from({ length: 0 });
  list.forEach((entry, at) => {
    // oxlint-disable-next-line eqeqeq -- identifiers come as numbers and as texts
    if (entry[field] != value) kept[at] = entry;
  });
  return kept;
}

export const getConsUrlFromAppUrl = (url: unknown): string =>
  typeof url === 'string' ? url.replace('app', 'consumer') : '';

/** "YYYY-MM-DD HH:MM:SS" in UTC. */
export const convertToSqlDate = (date: Date): string => date.toISOString().slice(0, 19).replace('T', ' ');

/** Has no result yet: no screen shows a text as a page. */
export function convertToHtml(_text: string): void {}
