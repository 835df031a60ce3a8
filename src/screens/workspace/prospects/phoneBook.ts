import type { PhoneContact } from '@/platform/contacts';
import { joined } from '@/utils/string';

import { digitsOf } from './entries';

export type BookRow = { id: string; name: string; mobile: string };

/** Each contact with its first whole number. A number that two share goes to the first. */
export function rowsOf(book: readonly PhoneContact[]): BookRow[] {
  const rows = new Map<string, BookRow>();
  for (const { id, givenName, familyName, numbers } of book) {
    const mobile = numbers
      .map(digitsOf)
      .find(({ length }) => length >= 10)
      ?.slice(-10);
    if (!mobile || rows.has(mobile)) continue;
    rows.set(mobile, { id: id || mobile, name: `${givenName} ${familyName}`.trim() || 'Unnamed', mobile });
  }
  return [...rows.values()];
}

export type ImportResult = Record<'CreatedCount' | 'DuplicateCount' | 'FailedCount', number | null> & {
  Success?: boolean | null;
  Message?: string | null;
  /** An import before it got no answer, and may have added what is a duplicate now. */
  afterLost?: boolean;
};

/** Nobody was added, and not because all were known already, or came with the try before. */
export const hasFailed = (counts: ImportResult): boolean =>
  !counts.CreatedCount &&
  !(counts.afterLost && counts.DuplicateCount) &&
  (counts.Success === false || Boolean(counts.FailedCount));

export function summaryOf({ CreatedCount, DuplicateCount, FailedCount, afterLost }: ImportResult): string {
  const counts = [
    `${CreatedCount ?? 0} added`,
    DuplicateCount && `${DuplicateCount} duplicate`,
    FailedCount && `${FailedCount} failed`,
  ];
  const note = afterLost && DuplicateCount ? ' Duplicates may have been added by your last try.' : '';
  return `${joined(', ', ...counts)}.${note}`;
}
