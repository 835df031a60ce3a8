import type { TextInputProps } from 'react-native';

import { bareNumber, groupTyped, plainDigits, readAmount, unseen } from '@/utils/amounts';
import { mobileIn } from '@/utils/mobile';

/** Digits are those of an identity or an account, which nobody reckons with. A code is a PAN or an IFSC. */
type Kind = 'whole' | 'decimal' | 'digits' | 'mobile' | 'code';

const kinds: Record<string, Kind | undefined> = {
  numeric: 'whole',
  'number-pad': 'whole',
  decimal: 'decimal',
  'decimal-pad': 'decimal',
  tel: 'mobile',
  'phone-pad': 'mobile',
};

type Box = Pick<TextInputProps, 'inputMode' | 'keyboardType' | 'autoCapitalize'> & { digits?: boolean };

/** What a box takes, told by its keyboard. Other texts have no kind. */
export const kindOf = ({ inputMode, keyboardType, autoCapitalize, digits }: Box): Kind | undefined =>
  digits
    ? 'digits'
    : (kinds[inputMode ?? keyboardType ?? ''] ?? (autoCapitalize === 'characters' ? 'code' : undefined));

/** A vehicle's number as its papers write it: "TN-09-BY-2561". Other codes have no dashes either. */
const DASHED = /^([a-z]{2,3})-?(\d{1,3})-?([a-z]{0,2})-?(\d{2,5})$/i;

export const isFigure = (kind: Kind | undefined) => kind === 'whole' || kind === 'decimal';

/** Whether a box for numbers holds something else: "12..5", "10000-15000", "5 lakh". */
export function isUnread(kind: Kind | undefined, text: string): boolean {
  if (kind === 'digits') return /\D/.test(text);
  if (!text.trim() || !isFigure(kind)) return false;
  const amount = readAmount(text);
  return amount === undefined || (kind === 'whole' && !Number.isInteger(amount));
}

/** Whether more keys can make a number of it: "-", "1,50". */
export const isUnfinished = (kind: Kind | undefined, text: string): boolean =>
  ['0', '00', '000'].some((keys) => kind && !isUnread(kind, valueIn(kind, text + keys)));

/** What an owner is told of a typed or pasted text. What is no number stays as it is: nobody guesses one from it. */
function valueIn(kind: Kind, text: string): string {
  if (kind === 'mobile') return mobileIn(text);
  // Records are found by their codes: pasted in small letters, one would be another.
  if (kind === 'code') return text.replace(unseen, '').replace(DASHED, '$1$2$3$4').toUpperCase();
  // "2345-6789-0123" is one Aadhaar, "10000-15000" are two amounts.
  if (kind === 'digits')
    return plainDigits(text)
      .replace(unseen, '')
      .replace(/(\d)-(?=\d)/g, '$1');
  if (isUnread(kind, text)) return text.trim();
  const bare = bareNumber(text);
  // A copied amount is whole in spite of its paise: "10,000.00".
  return kind === 'whole' ? bare.replace(/\.0*$/, '') : bare;
}

/** Where a text has changed: how much of it stands before and after the change. */
function changeIn(before: string, after: string) {
  let start = 0;
  while (start < before.length && before[start] === after[start]) start++;
  let end = 0;
  while (end < before.length - start && before.at(-1 - end) === after.at(-1 - end)) end++;
  return { start, end };
}

/** Keys beyond the limit are refused where they were typed, as a phone does itself: nothing falls off the end. */
function fitting(before: string, after: string, most: number): string {
  if (after.length <= most) return after;
  const { start, end } = changeIn(before, after);
  const room = Math.max(0, most - start - end);
  return (after.slice(0, start + room) + after.slice(after.length - end)).slice(0, most);
}

/** What a box shows, and what its owner is told of it. */
export type Typed = { text: string; told: string };
type Limits = { kind: Kind; maxLength?: number; grouped?: boolean };

const digitsIn = (text: string) => plainDigits(text).replace(/\D/g, '');

/** What comes of a box when its text has become `text`. The limit counts digits, not what was pasted with them. */
export function afterTyping(before: Typed, text: string, { kind, maxLength, grouped }: Limits): Typed {
  const isMobile = kind === 'mobile';
  const { start, end } = changeIn(before.text, text);
  // Between commas that the box has set itself, a key leaves groups of any size.
  const hasOwnCommas =
    grouped && !isUnread(kind, before.told) && !text.slice(start, text.length - end).includes(',');
  const entered = isMobile ? digitsIn(text) : valueIn(kind, hasOwnCommas ? text.replaceAll(',', '') : text);
  // The country's or the trunk's prefix comes on top of the ten digits.
  const most = isMobile ? (/^(0|91)/.test(entered) ? 14 : 10) : (maxLength ?? Infinity);
  // Two amounts that were cut would look like one.
  const kept = isUnread(kind, entered)
    ? entered
    : fitting(isMobile ? digitsIn(before.text) : before.told, entered, most);
  // Commas that come and go in the middle would move the cursor.
  const isAtEnd = text.startsWith(before.text) || before.text.startsWith(text);
  if (grouped && isAtEnd && !isUnread(kind, kept)) {
    const shown = groupTyped(kept);
    // A point stays where only whole numbers count, too: without it "1500.50" would become 1,50,050.
    const point = kind === 'whole' ? (/\.0*$/.exec(text)?.[0] ?? '') : '';
    return { text: shown + point, told: shown.replaceAll(',', '') };
  }
  return { text: kept === entered ? text : kept, told: isMobile ? mobileIn(kept) : kept };
}
