import type { ObservableQuery } from '@apollo/client';
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { noteSaving } from '@/entries/resting';
import { failureOf } from '@/graphql/failure';
import { isRefused, type Outcome } from '@/graphql/outcome';
import { stayingOffline } from '@/graphql/reload';
import { Alert } from '@/platform/alert';
import { beginTry, showMessage } from '@/utils/flash';
import { notePlace } from '@/utils/navigation';
import { NOT_CHECKED } from '@/utils/plainWords';
import { isObject } from '@/utils/string';

import { rowsOf } from './useRead';

/** A reading of `useRead`. */
export type Shown = { refetch: () => Promise<{ data?: unknown }> };

type Row = { Id?: string | null };
/** A record, and behind it what lies in a list of its own, such as an invoice's lines. */
type Rows = readonly [Row, ...Row[]];

/** What a user decides about: how he calls it, and its facts by their names, which are looked up in the translations. */
export type Subject = { title: string; facts: Record<string, string | null | undefined> };

/** The rows that the server has now; nothing when it cannot be asked. That there are none comes as an error. */
const ask = ({ refetch }: Shown) =>
  // It goes on when the user leaves the screen: he has decided. The type in `useQuery` leaves `retain` out.
  (refetch() as ObservableQuery.ResultPromise<{ data?: unknown }>).retain().then(
    ({ data }) => rowsOf<unknown>(data) as Row[],
    (error: Error) => (failureOf(error) ? undefined : []),
  );

async function askAll(shown: readonly Shown[]) {
  const answers = await stayingOffline(() => Promise.all(shown.map(ask)));
  return answers.includes(undefined) ? undefined : answers.flatMap((rows) => rows ?? []);
}

/** The same record as it is now; nothing once it has left its list. */
function newestOf<Seen extends Rows>(seen: Seen, rows: readonly Row[]) {
  const record = rows.find(({ Id }) => Id === seen[0].Id);
  return record && ([record, ...rows.filter((row) => row !== record)] as Rows as Seen);
}

/**
 * For a decision about what somebody else may change. What its user has `seen` is compared with what the server has before
 * his question opens (`isStill`), before his word goes out, and once that is answered (`decide`). He is told each fact
 * that differs. `onNewer` is for a question that stays open: from then on it is about the newer record.
 */
export function useDecision<Seen extends Rows>(subjectOf: (seen: Seen) => Subject, ...shown: Shown[]) {
  const { t } = useTranslation();
  const [checking, setChecking] = useState(false);
  const latest = useRef({});

  /** Tells each fact that is not what it was. Answers whether there was one. */
  function tellChanges(heading: string, words: string, seen: Seen, newer: Seen) {
    const { title, facts: before } = subjectOf(seen);
    const { facts: now } = subjectOf(newer);
    const changes = Object.keys({ ...now, ...before }).flatMap((name) => {
      const [old, is] = [before[name] || '-', now[name] || '-'];
      return old === is ? [] : [`${t(name)}: ${old}\n→ ${is}`];
    });
    if (changes.length) Alert.alert(heading, [words, title, ...changes].join('\n\n'));
    return changes.length > 0;
  }

  async function check(seen: Seen, isWanted: () => boolean, onNewer?: (newer: Seen) => void) {
    const own = {};
    latest.current = own;
    beginTry();
    noteSaving();
    setChecking(true);
    const now = await askAll(shown);
    if (latest.current !== own) return false;
    setChecking(false);
    if (!isWanted()) return false;
    if (!now) {
      showMessage({ type: 'danger', message: t(NOT_CHECKED) });
      return false;
    }
    const newer = newestOf(seen, now);
    // What has left its list was decided: the server refuses another word about it, and knows why.
    if (!newer) return true;
    const words = t('This has changed since you read it, so nothing was sent.');
    if (!tellChanges(t('Please look at it again'), words, seen, newer)) return true;
    onNewer?.(newer);
    return false;
  }

  /** Who has left the page is asked nothing. */
  const isStill = (seen: Seen) => check(seen, notePlace());

  /** A correction may have been quicker than the decision, which can be under way for long. */
  async function compare(seen: Seen, answer: unknown) {
    const [record, ...others] = seen;
    const isRecord = isObject(answer) && answer.Id === record.Id;
    const now = isRecord ? [{ ...record, ...answer }, ...others] : await askAll(shown);
    const decided = now && newestOf(seen, now);
    const words = t('Somebody corrected this just before, so you decided about something else than you saw.');
    if (decided) tellChanges(t('Changed before your decision'), words, seen, decided);
  }

  /** Answers what has become of it; nothing where it was not sent. */
  async function decide<Data>(
    seen: Seen,
    send: () => Promise<Outcome<Data>>,
    onNewer?: (newer: Seen) => void,
  ): Promise<Outcome<Data> | undefined> {
    // Who leaves the page has decided all the same.
    if (!(await check(seen, () => true, onNewer))) return undefined;
    const outcome = await send();
    if (outcome.ok && !isRefused(outcome)) void compare(seen, Object.values(outcome.data ?? {})[0]);
    return outcome;
  }

  /** For a question that is closed: what is still being checked does not go out. */
  const withdraw = () => {
    latest.current = {};
    setChecking(false);
  };

  return { isStill, decide, withdraw, checking };
}
