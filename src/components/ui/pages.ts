import { equals } from '@/utils/string';

export type Pages<Row> = {
  rows: Row[];
  /** How many rows the server has in all. */
  count: number;
  /** Where the next page begins. */
  skip: number;
  /** Nothing new can follow. */
  ended: boolean;
};

export const noPages: Pages<never> = { rows: [], count: 0, skip: 0, ended: false };

/** What tells one record from another. Without keys all are the same, so nothing can follow the first page. */
const identityOf =
  (keys: readonly string[]) =>
  (row: unknown): string =>
    keys.map((key) => String((row as Record<string, unknown>)[key])).join('\n');

export const hasMore = ({ rows, count, ended }: Pages<unknown>) => !ended && rows.length < count;

/** Takes an answer in: a first page replaces what is held, a later one adds the records that are new. */
export function takeIn<Row>(
  held: Pages<Row>,
  answer: { skip: number; rows: Row[]; count: number },
  keys: readonly string[],
): Pages<Row> {
  const { rows, count, skip } = answer;
  const identity = identityOf(keys);
  const known = new Map(held.rows.map((row) => [identity(row), row]));

  if (!skip) {
    const same =
      rows.length > 0 &&
      rows.length === known.size &&
      rows.every((row) => equals(known.get(identity(row)), row));
    return same ? held : { rows, count: rows.length && count, skip: rows.length, ended: !keys.length };
  }

  const fresh = rows.filter((row) => !known.has(identity(row)));
  return {
    rows: fresh.length ? [...held.rows, ...fresh] : held.rows,
    count: fresh.length ? count : held.count,
    // Records added on the server push known ones into this page; a page that holds nothing else is left behind.
    skip: skip + (fresh.length || rows.length),
    ended: !rows.length,
  };
}
