import { roundTo } from './amounts';
import { INDIA_AHEAD_OF_UTC } from './india';
import { isObject, ZERO_DAY, ZERO_ID } from './string';

/** How far two writings of one moment may lie apart: the server keeps some without their seconds. */
const MINUTE = 60_000;

const NOTHING = new RegExp(`^(0(\\.0+)?|${ZERO_ID}|${ZERO_DAY}.*)$`);

/** What the server writes where there is nothing: an empty text, zero, "no", the day or the record that is none. */
export const isNothing = (value: unknown) => !value || (typeof value === 'string' && NOTHING.test(value));

/** "₹ 1,00,000.00" is 100000. What has more digits, or begins with 0, is a number by name only, as of an account. */
function amountIn(text: string): number | undefined {
  if (!/^₹?-?(?!0\d)[\d,]*\.?\d+$/.test(text) || text.length > 15) return undefined;
  return roundTo(Number(text.replaceAll(/[₹,]/g, '')));
}

type Moment = { at: number; isDay: boolean };

/** Without a zone it is Indian time, as the server reads it. */
function momentIn(text: string): Moment | undefined {
  const [, day, month, year] = /^(\d\d?)[/-](\d\d?)[/-](\d{4})$/.exec(text) ?? [];
  const written = year ? `${year}-${month?.padStart(2, '0')}-${day?.padStart(2, '0')}` : text;
  if (!/^\d{4}-\d\d-\d\d([T ]\d\d:\d\d|$)/.test(written)) return undefined;
  const isDay = written.length === 10;
  const hasZone = isDay || /(Z|[+-]\d\d:?\d\d)$/.test(written.slice(10));
  const at = Date.parse(written.replace(' ', 'T') + (hasZone ? '' : 'Z'));
  if (Number.isNaN(at)) return undefined;
  return { at: hasZone && !isDay ? at + INDIA_AHEAD_OF_UTC : at, isDay };
}

function isSameMoment(one: Moment, other: Moment) {
  const dayOf = ({ at }: Moment) => new Date(at).toISOString().slice(0, 10);
  return one.isDay || other.isDay ? dayOf(one) === dayOf(other) : Math.abs(one.at - other.at) < MINUTE;
}

function isSameText(one: string, other: string) {
  const moments = [momentIn(one.trim()), momentIn(other.trim())] as const;
  if (moments[0] && moments[1]) return isSameMoment(moments[0], moments[1]);
  const [first = '', second = ''] = [one, other].map((text) => text.toLowerCase().replaceAll(/\s/g, ''));
  const hour = /^(\d\d?:\d\d):\d\d$/;
  if (first.replace(hour, '$1') === second.replace(hour, '$1')) return true;
  return amountIn(first) !== undefined && amountIn(first) === amountIn(second);
}

/**
 * Whether a record contains what was sent: everything that was sent is there, whatever the capitals, the blanks and the
 * way of writing a date or a number. Nothing, zero and "no" are the same: the server fills gaps with them.
 */
export function contains(stored: unknown, sent: unknown): boolean {
  if (stored === sent) return true;
  if (stored instanceof Blob || sent instanceof Blob) return false;
  if (sent instanceof Date) return contains(stored, sent.toISOString());
  if (stored instanceof Date) return contains(stored.toISOString(), sent);
  if (Array.isArray(sent))
    return sent.length
      ? Array.isArray(stored) && sent.every((part) => stored.some((other) => contains(other, part)))
      : isNothing(stored) || (Array.isArray(stored) && !stored.length);
  if (isObject(sent))
    return Object.entries(sent).every(([name, value]) =>
      contains(isObject(stored) ? stored[name] : undefined, value),
    );
  if (isNothing(sent) || isNothing(stored)) return isNothing(sent) && isNothing(stored);
  return !isObject(stored) && isSameText(String(stored), String(sent));
}

/** Whether two entries say the same. */
export const isAlike = (one: unknown, other: unknown) => contains(one, other) && contains(other, one);
