// No screen uses this.
import { plainText } from '@/utils/string';

/** The value at a path such as `a.b[0].c` or `a['b']`; null where the way ends. An empty text is a value. */
function getDeepVal(object: unknown, path: string): unknown {
  let value = object ?? null;
  for (const step of path.split(/[.[\]"']/).filter(Boolean)) {
    if (value === null) return null;
    value = (value as Record<string, unknown>)[step] ?? null;
  }
  return value;
}

/** Records as entries of a select; several label paths give one text. */
export const getListItems = (
  records: readonly unknown[],
  valuePath: string,
  labelPaths: string | readonly string[],
): { value: unknown; label: string }[] =>
  records.map((record) => ({
    value: getDeepVal(record, valuePath),
    label: [labelPaths]
      .flat()
      .map((path) => plainText(getDeepVal(record, path)))
      .join(' '),
  }));

/** Whether two lists of the same length hold the same records by their key, in whatever order. */
export const isArrayEqual = (first: readonly unknown[], second: readonly unknown[], key: string): boolean =>
  first.length === second.length &&
  first.every((one) => second.some((other) => getDeepVal(one, key) === getDeepVal(other, key)));
