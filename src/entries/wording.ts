import { getMomentDate } from '@/utils/dates';
import { plainText, trimChar, type Translate } from '@/utils/string';

/** How an entry reads: what its field is called, and what that shows where the value says it otherwise. */
export type Wording<Value = never> = { label?: string; write?: (value: Value) => unknown };

/** An entry of the user's under which somebody else has put another value. */
export type Clash = { name: string; wording?: Wording; theirs: unknown };

/** "customerName" where no field has a label for it. */
const wordsOf = (name: string) =>
  name.replace(/^./, (first) => first.toUpperCase()).replaceAll(/([a-z])([A-Z])/g, '$1 $2');

function textOf(value: unknown, t: Translate): string {
  if (Array.isArray(value)) return value.map((part) => textOf(part, t)).join('; ');
  if (value instanceof Date) {
    // A day is kept as its midnight.
    const isDay = !value.getHours() && !value.getMinutes();
    return getMomentDate(value, isDay ? 'DD MMM YYYY' : 'DD MMM YYYY, h:mm A') ?? '';
  }
  return trimChar(t(typeof value === 'boolean' ? (value ? 'Yes' : 'No') : plainText(value)), 100);
}

/** What stands there by now: "Notes “Stopped”, Start Time “10.15”". A colon would part a code from its detail. */
export const wordingOf = (clashes: readonly Clash[], t: Translate) =>
  clashes
    .map(({ name, wording: { label = wordsOf(name), write } = {}, theirs }) => {
      const text = textOf(write ? write(theirs as never) : theirs, t);
      return `${t(label).replace(/\s*\*$/, '')} ${text ? `“${text}”` : '—'}`;
    })
    .join(', ')
    .replaceAll(':', '.');
