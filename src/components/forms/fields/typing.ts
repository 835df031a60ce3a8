import type { TextInputProps } from 'react-native';

import { bareNumber, groupTyped, unseen } from '@/utils/amounts';
import { mobileIn } from '@/utils/mobile';

/** A code is a PAN, an IFSC or a vehicle's number. */
type Kind = 'whole' | 'decimal' | 'mobile' | 'code';

const kinds: Record<string, Kind | undefined> = {
  numeric: 'whole',
  'number-pad': 'whole',
  decimal: 'decimal',
  'decimal-pad': 'decimal',
  tel: 'mobile',
  'phone-pad': 'mobile',
};

/** What a box takes, told by its keyboard. Other texts have no kind. */
export const kindOf = ({ inputMode, keyboardType, autoCapitalize }: TextInputProps): Kind | undefined =>
  kinds[inputMode ?? keyboardType ?? ''] ?? (autoCapitalize === 'characters' ? 'code' : undefined);

/** A vehicle's number as its papers write it: "TN-09-BY-2561". Other codes have no dashes either. */
const DASHED = /^([a-z]{2,3})-?(\d{1,3})-?([a-z]{0,2})-?(\d{2,5})$/i;

/** What an owner is told of a typed or pasted text. */
export function valueIn(kind: Kind, text: string): string {
  if (kind === 'mobile') return mobileIn(text);
  if (kind === 'code') return text.replace(unseen, '').replace(DASHED, '$1$2$3$4');
  const bare = bareNumber(text);
  if (kind === 'decimal') return bare;
  // "2345-6789-0123" is one number, and a copied amount is whole in spite of its paise: "10,000.00".
  return /^\d{3,}(-\d{3,})+$/.test(bare) ? bare.replaceAll('-', '') : bare.replace(/^(\d+)\.0+$/, '$1');
}

/** Keys beyond the limit are refused where they were typed, as a phone does itself: nothing falls off the end. */
function fitting(before: string, after: string, most: number): string {
  if (after.length <= most) return after;
  let start = 0;
  while (start < before.length && before[start] === after[start]) start++;
  let end = 0;
  while (end < before.length - start && before.at(-1 - end) === after.at(-1 - end)) end++;
  const room = Math.max(0, most - start - end);
  return (after.slice(0, start + room) + after.slice(after.length - end)).slice(0, most);
}

type Limits = { kind: Kind; maxLength?: number; grouped?: boolean };

/** What a box shows after its text `before` has become `text`. The limit counts digits, not what was pasted with them. */
export function afterTyping(before: string, text: string, { kind, maxLength, grouped }: Limits): string {
  const digits = (typed: string) => (kind === 'mobile' ? typed.replace(/\D/g, '') : valueIn(kind, typed));
  const entered = digits(text);
  // The country's or the trunk's prefix comes on top of the ten digits.
  const most = kind === 'mobile' ? (/^(0|91)/.test(entered) ? 14 : 10) : (maxLength ?? Infinity);
  const kept = fitting(digits(before), entered, most);
  const shown = kept === entered ? text : kept;
  // Commas that come and go in the middle would move the cursor.
  const isAtEnd = text.startsWith(before) || before.startsWith(text);
  return grouped && isAtEnd ? groupTyped(shown) : shown;
}
