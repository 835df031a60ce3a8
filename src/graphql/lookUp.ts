import type { ApolloClient } from '@apollo/client';

import { i18n } from '@/translations';
import { contains } from '@/utils/alike';
import { hideMessage, showMessage } from '@/utils/flash';
import { inTime } from '@/utils/inTime';
import { LOOKING } from '@/utils/plainWords';

import { AFTER_BREAK, AFTER_TIMEOUT, doubts, type Doubt } from './doubts';
import { readRecords } from './readRows';
import { stayingOffline } from './reload';
import { isSince } from './serverClock';
import type { Trace } from './trace';
import { isUnanswered } from './transport';
import { isLate, type Wishes } from './wishes';

const LONGEST_LOOK = 20_000;
const PAUSE = 3000;

type Listed = { Id?: string; CreatedAt?: string };

async function find(client: ApolloClient, given: NonNullable<Trace['find']>, { since }: Doubt) {
  if (typeof given === 'function') return given(client);
  const { document, variables, like, under, isStored } = given;
  const isNew = ({ Id, CreatedAt }: Listed) => !doubts.hasAnswered(Id) && isSince(CreatedAt, since);
  const records = (await readRecords(client, document, variables)) as Listed[];
  const own = records.filter((record) => (isStored || isNew(record)) && contains(record, like));
  // A step may be answered with a verdict, too.
  if (isStored) return own.map((record) => ({ Success: true, Message: null, ...record }));
  return under ? own.map((record) => ({ Success: true, Message: null, [under]: record })) : own;
}

/** One look, with the screen in front kept in place. Null when the server shows none, nothing when it could not be asked. */
const lookOnce = (client: ApolloClient, given: NonNullable<Trace['find']>, doubt: Doubt) =>
  stayingOffline(() =>
    inTime(
      LONGEST_LOOK,
      find(client, given, doubt).catch((error: unknown) => (isUnanswered(error) ? undefined : null)),
    ),
  );

/**
 * What the server holds of a save: its record in a list, or an empty list once it cannot come any more. Null for one that
 * no list shows to its user: he alone can tell, but not before the server has done with it either. Nothing when it cannot
 * be looked for now. Whoever waits is told why.
 */
export async function lookUp(client: ApolloClient, given: Trace['find'], doubt: Doubt, wishes: Wishes) {
  // Nobody waits any more for an answer to a session that is over: it is as if its line had broken now.
  doubt.doneBy ??= Date.now() + AFTER_BREAK;
  // The phone's clock may have been set back since.
  const doneBy = Math.min(doubt.doneBy, Date.now() + AFTER_TIMEOUT);
  let isTold = false;
  for (;;) {
    const left = doneBy - Date.now();
    // oxlint-disable-next-line no-await-in-loop -- one look after the other
    const found = given ? await lookOnce(client, given, doubt) : null;
    // What the next user may read says nothing.
    const isOver = isLate(wishes);
    if (isOver || found === undefined || found?.length || left <= 0) {
      if (isTold) hideMessage(i18n.t(LOOKING));
      return isOver ? undefined : found;
    }
    // Nobody waits for what the app completes by itself.
    if (!isTold && wishes.form) showMessage({ message: i18n.t(LOOKING), type: 'info', duration: left });
    isTold = wishes.form !== undefined;
    // oxlint-disable-next-line no-await-in-loop -- the same
    await new Promise((resolve) => {
      setTimeout(resolve, Math.min(PAUSE, Math.max(doneBy - Date.now(), 0)));
    });
  }
}
