export type ValueLine = { key: string; text: string; indent: number };

const STEP = 20;
const isNested = (value: unknown): value is object => typeof value === 'object' && value !== null;

/**
 * The recorded values, a line for each key. What lies in a record follows it; only from the second level below on
 * do lines move to the right.
 */
export function valueLines(value: unknown, depth = 0): ValueLine[] {
  if (!isNested(value)) return [];
  return Object.entries(value).flatMap(([key, inner]) => [
    {
      key,
      text: isNested(inner) || inner === null || inner === undefined ? '' : JSON.stringify(inner),
      indent: Math.max(depth - 1, 0) * STEP,
    },
    ...valueLines(inner, depth + 1),
  ]);
}
