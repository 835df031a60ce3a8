import { plainText } from './formState/paths';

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
