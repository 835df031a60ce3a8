import type { ObservableQuery } from '@apollo/client';
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { failureOf } from '@/graphql/failure';
import { isRefused, type Outcome } from '@/graphql/outcome';
import { inPlace } from '@/graphql/reload';
import { Alert } from '@/platform/alert';
import { beginTry, showMessage } from '@/utils/flash';
import { noteSaving } from '@/utils/resting';
import { equals, isObject } from '@/utils/string';

import { rowsOf } from './useRead';

/** A reading of `useRead`. */
export type Shown = { refetch: () => Promise<{ data?: unknown }> };

type Row = { Id?: string | null };

export type Question<Seen extends Row> = {
  /** What the user decides about, as he has read it. What belongs to it, such as an invoice's lines, stands behind it. */
  seen: readonly [Seen, ...Row[]];
  /** The lines by which he knows it, with its figures. */
  words: (record: Seen) => string[];
  /** For a question that stays open: from now on it is about this newer record. */
  follow?: (newer: Seen) => void;
};

/** The rows that the server has now; nothing when it cannot be asked. That there are none comes as an error. */
const ask = ({ refetch }: Shown) =>
  // It goes on when the user leaves the screen: he has decided. The type in `useQuery` leaves `retain` out.
  (refetch() as ObservableQuery.ResultPromise<{ data?: unknown }>).retain().then(
    ({ data }) => rowsOf<unknown>(data) as Row[],
    (error: Error) => (failureOf(error) ? undefined : []),
  );

async function askAll(shown: readonly Shown[]) {
  const answers = await inPlace(() => Promise.all(shown.map(ask)));
  return answers.includes(undefined) ? undefined : answers.flatMap((rows) => rows ?? []);
}

const sameIn = <Found extends Row>(rows: readonly Row[], { Id }: Found) =>
  rows.find((row) => row.Id === Id) as Found | undefined;

/** A colleague's step in the queue, such as his review, changes none of a record. */
const contentOf = (row: Row) => ({ ...row, Status: undefined, UpdatedAt: undefined });

/** Whether all that stood there still does. A decision fills in what was open, such as a number and who took it. */
function isKept(seen: Row, decided: Row) {
  const now = contentOf(decided) as Record<string, unknown>;
  return Object.entries(contentOf(seen)).every(
    ([name, value]) => !value || !(name in now) || equals(now[name], value),
  );
}

/**
 * For a decision about what somebody else may change. What its user has read is one value, `seen`: it is compared with
 * what the server has before his question opens (`isStill`), before his word goes out, and once that is answered
 * (`decide`). Where they differ he is told.
 */
export function useDecision(...shown: Shown[]) {
  const { t } = useTranslation();
  const [checking, setChecking] = useState(false);
  const latest = useRef({});

  async function isStill<Seen extends Row>({ seen, follow }: Omit<Question<Seen>, 'words'>) {
    const own = {};
    latest.current = own;
    beginTry();
    noteSaving();
    setChecking(true);
    const now = await askAll(shown);
    if (latest.current !== own) return false;
    setChecking(false);
    const newer = now && sameIn(now, seen[0]);
    // What has left its list was decided: the server refuses another word about it, and knows why.
    if (now && (!newer || seen.every((row) => equals(contentOf(sameIn(now, row) ?? {}), contentOf(row)))))
      return true;
    showMessage({
      type: 'danger',
      message: now
        ? t('This has changed since you read it, so nothing was sent. Please look at it again.')
        : t('Nothing was sent: the app could not check whether this has changed. Please try again.'),
    });
    if (newer) follow?.(newer);
    return false;
  }

  /** A correction may have been quicker than the decision, which can be under way for long. */
  async function compare<Seen extends Row>({ seen, words }: Question<Seen>, answer: unknown) {
    const isRecord = isObject(answer) && answer.Id === seen[0].Id;
    const now = isRecord ? [answer as Row] : await askAll(shown);
    const decided = now && sameIn(now, seen[0]);
    if (!decided || seen.every((row) => isKept(row, sameIn(now, row) ?? row))) return;
    const before = words(seen[0]);
    const after = words({ ...seen[0], ...decided });
    // The first line names it.
    const differing = after.flatMap((line, at) =>
      line === before[at] ? (at ? [] : [line]) : [`${before[at] ?? '-'} → ${line}`],
    );
    Alert.alert(
      t('Changed before your decision'),
      `${t('Somebody corrected this just before, so you decided about something else than you saw.')}\n\n${differing.join('\n')}`,
    );
  }

  /** Answers what has become of it; nothing where it was not sent. */
  async function decide<Seen extends Row, Data>(
    question: Question<Seen>,
    send: () => Promise<Outcome<Data>>,
  ): Promise<Outcome<Data> | undefined> {
    if (!(await isStill(question))) return undefined;
    const outcome = await send();
    if (outcome.ok && !isRefused(outcome)) void compare(question, Object.values(outcome.data ?? {})[0]);
    return outcome;
  }

  /** For a question that is closed: what is still being checked does not go out. */
  const withdraw = () => {
    latest.current = {};
    setChecking(false);
  };

  return { isStill, decide, withdraw, checking };
}
