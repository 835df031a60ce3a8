import { serverConfig } from '@/settings';
import { uuidv4 } from '@/utils/string';

const toText = (value: unknown): string => (typeof value === 'string' ? value : JSON.stringify(value));

/** Exclusive or of each character with the key, which repeats; the same step leads back. */
function combine(text: string, key: string): string {
  let combined = '';
  let at = 0;
  for (const character of text) {
    combined += String.fromCodePoint((character.codePointAt(0) ?? 0) ^ key.charCodeAt(at % key.length));
    at += 1;
  }
  return combined;
}

export function toBase64(text: string): string {
  const bytes = new TextEncoder().encode(text);
  let binary = '';
  // In pieces: a call takes only so many arguments.
  for (let at = 0; at < bytes.length; at += 8192) {
    binary += String.fromCharCode(...bytes.subarray(at, at + 8192));
  }
  return btoa(binary);
}

const fromBase64 = (text: string): string =>
  new TextDecoder().decode(Uint8Array.from(atob(text), (character) => character.charCodeAt(0)));

/** Scrambles a request. Without a key the value goes out as it is. */
export function ec<T>(value: T): T | string {
  const key = serverConfig.k;
  return key ? toBase64(combine(toText(value), key)) : value;
}

/** Reads a scrambled answer. What was never scrambled gives a text that no JSON parser accepts. */
export function ed<T>(value: T): T | string {
  const key = serverConfig.k;
  if (!key) return value;
  try {
    return combine(fromBase64(toText(value)), key);
  } catch {
    return '';
  }
}

/** The identifier that a one-time password is asked for and checked under. */
export const getReqId = (mobile: string): string => ec(`${uuidv4()}${mobile}${uuidv4()}`);
