import { getMomentDate } from '@/utils/dates';

export type ValueLine = { key: string; text: string; indent: number; isRecord: boolean };

const STEP = 20;
const isNested = (value: unknown): value is object => typeof value === 'object' && value !== null;

/** A value as people read it: texts without quotation marks, the server's moments as days. */
function written(key: string, value: unknown): string {
  if (typeof value !== 'string') return isNested(value) ? '' : (JSON.stringify(value ?? undefined) ?? '');
  if (!/^\d{4}-\d\d-\d\dT\d\d:/.test(value)) return value;
  return getMomentDate(value, key === 'CallbackAt' ? 'DD MMM YYYY, hh:mm a' : 'DD MMM YYYY') ?? '';
}

/** A field's name in words: "ProductType" is "Product Type". */
export const captionOf = (key: string): string =>
  key === 'DoB' ? 'Date of Birth' : key.replace(/([a-z]{2}|Or|Of)([A-Z])/g, '$1 $2');

/**
 * The recorded values, a line for each key. What lies in a record follows it; only from the second level below on
 * do lines move to the right.
 */
export function valueLines(value: unknown, depth = 0): ValueLine[] {
  if (!isNested(value)) return [];
  return Object.entries(value).flatMap(([key, inner]) => [
    {
      key,
      text: written(key, inner),
      isRecord: isNested(inner),
      indent: Math.max(depth - 1, 0) * STEP,
    },
    ...valueLines(inner, depth + 1),
  ]);
}
