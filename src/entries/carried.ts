import dayjs from 'dayjs';

import { isAlike } from '@/utils/alike';
import { isObject, plainText } from '@/utils/string';

/** The browser's files are blobs; a phone's have an address. */
export const isFile = (value: unknown) =>
  value instanceof Blob || (isObject(value) && typeof value.uri === 'string');

/** Letters and digits alone: what is sent as a part of a longer text may have lost its signs and blanks there. */
const lettersOf = (value: unknown) =>
  plainText(value)
    .toLowerCase()
    .replaceAll(/(?!\.\d)[\s\p{P}\p{S}]/gu, '');

/** Whatever stands in there, one by one. A phone's file goes by its address. */
function plainValuesIn(value: unknown): unknown[] {
  if (!isObject(value) || value instanceof Blob || value instanceof Date) return [value];
  if (isFile(value)) return [value.uri];
  // The name of its type is no entry of the user's.
  return Object.entries(value).flatMap(([name, part]) => (name === '__typename' ? [] : plainValuesIn(part)));
}

/** A birthday may be sent as a day, and a weight of 72.5 as 72. The 0 of 0.5 would be found in every empty field. */
function writingsOf(part: unknown): unknown[] {
  if (part instanceof Date) return [part, dayjs(part).format('YYYY-MM-DD')];
  const whole = /^([1-9]\d*)\.\d+$/.exec(plainText(part))?.[1];
  return whole ? [part, whole] : [part];
}

/**
 * Tells what a save takes along by its variables alone, so that no form has to say what it sends: an entry as it is, as a
 * part of a longer text, or a choice by one of its values.
 */
export function carriedBy(variables: object) {
  const sent = plainValuesIn(variables);
  const texts = sent.map(lettersOf);
  return (value: unknown): boolean => {
    const parts = plainValuesIn(value);
    // What is empty or ticked stands in every other save, too.
    const telling = parts.length > 1 ? parts.filter((part) => part && part !== true) : parts;
    return telling.flatMap(writingsOf).some((part) => {
      const text = lettersOf(part);
      return (
        sent.some((other) => isAlike(other, part)) ||
        texts.some((other) => (text.length > 3 ? other.includes(text) : text && other === text))
      );
    });
  };
}
