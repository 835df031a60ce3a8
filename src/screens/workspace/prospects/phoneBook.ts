import type { PhoneContact } from '@/platform/contacts';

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
};

/** Nobody was added, and not because all were known already. */
export const hasFailed = ({ Success, CreatedCount, FailedCount }: ImportResult): boolean =>
  !CreatedCount && (Success === false || Boolean(FailedCount));

export const summaryOf = ({ CreatedCount, DuplicateCount, FailedCount }: ImportResult): string =>
  `${[`${CreatedCount ?? 0} added`, DuplicateCount && `${DuplicateCount} duplicate`, FailedCount && `${FailedCount} failed`].filter(Boolean).join(', ')}.`;
