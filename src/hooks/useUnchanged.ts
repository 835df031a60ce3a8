import type { ObservableQuery } from '@apollo/client';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { failureOf } from '@/graphql/failure';
import { inPlace } from '@/graphql/reload';
import { beginTry, showMessage } from '@/utils/flash';
import { noteSaving } from '@/utils/resting';
import { equals, isObject } from '@/utils/string';

import { rowsOf } from './useRead';

/** A reading of `useRead`. */
export type Shown = { rows: readonly unknown[]; refetch: () => Promise<{ data?: unknown }> };

/** The rows that the server has now; nothing when it cannot be asked. That there are none comes as an error. */
const ask = ({ refetch }: Shown) =>
  // It goes on when the user leaves the screen: he has decided. The type in `useQuery` leaves `retain` out.
  (refetch() as ObservableQuery.ResultPromise<{ data?: unknown }>).retain().then(
    ({ data }) => rowsOf<unknown>(data),
    (error: Error) => (failureOf(error) ? undefined : []),
  );

/** What a record says. A colleague's step in the queue, such as his review, changes none of it. */
const contentOf = (row: unknown) =>
  isObject(row) ? { ...row, Status: undefined, UpdatedAt: undefined } : row;

/**
 * For a decision about what somebody else may change: `const [isUnchanged, checking] = useUnchanged(payout)`. It reads
 * again, and answers whether that is what the user has seen. If not he is told, and the page shows what is there now.
 */
export function useUnchanged(...shown: Shown[]) {
  const { t } = useTranslation();
  const [checking, setChecking] = useState(false);

  /** Of a list, only the record that is decided counts. */
  async function isUnchanged(Id?: string) {
    const meant = (rows: readonly unknown[]) =>
      rows.filter((row) => !Id || (isObject(row) && row.Id === Id)).map(contentOf);
    const seen = meant(shown.flatMap(({ rows }) => rows));
    beginTry();
    noteSaving();
    setChecking(true);
    const answers = await inPlace(() => Promise.all(shown.map(ask)));
    setChecking(false);
    const isRead = !answers.includes(undefined);
    const now = meant(answers.flatMap((rows) => rows ?? []));
    // What has left its list was decided: the server refuses another word about it, and knows why.
    const isDecided = Id && !now.length;
    if (isRead && (isDecided || equals(now, seen))) return true;
    showMessage({
      type: 'danger',
      message: isRead
        ? t('This has changed since you read it, so nothing was sent. Please look at it again.')
        : t('Nothing was sent: the app could not check whether this has changed. Please try again.'),
    });
    return false;
  }

  return [isUnchanged, checking] as const;
}
