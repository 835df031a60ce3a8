import type { ApolloClient, ErrorLike } from '@apollo/client';

import { i18n } from '@/translations';
import { showMessage } from '@/utils/flash';
import { GetErrValue, joined } from '@/utils/string';

import { doubts, type Doubt } from './doubts';
import { failureOf } from './failure';
import { isPassing, outcomeOf } from './outcome';
import { sessionGate } from './sessionGate';
import { ITS_ID } from './trace';
import { SESSION_LOST } from './transport';
import { isLate } from './wishes';

type Errors = readonly { message: string }[];

/** What the server has against a part; nothing when it has said nothing, or only that the session is over. */
function refusalIn(error: unknown): Errors | undefined {
  const { errors = [] } = error as { errors?: Errors };
  return errors.length && !errors.some(({ message }) => SESSION_LOST.has(message)) ? errors : undefined;
}

const withId = <Variables extends object>(variables: Variables, record: unknown) =>
  JSON.parse(JSON.stringify(variables).replaceAll(ITS_ID, (record as { Id: string }).Id)) as Variables;

/**
 * Removes a record that lacks its parts, or that its form sends anew. What cannot be sent now, or in this session,
 * follows by itself. Answers the refusal of a record that has to stay, such as an invoice that was approved meanwhile.
 */
export async function takeBack(
  client: ApolloClient,
  doubt: Doubt,
  record: unknown,
  sessionNumber: number | undefined,
): Promise<Errors | undefined> {
  await doubts.change(doubt, { isTakenBack: true });
  const { mutation, variables } = doubt.whole!.undo;
  const outcome = await outcomeOf(
    client.mutate({
      mutation,
      variables: withId(variables, record),
      context: { silent: true, repeat: true, sessionNumber },
    }),
  );
  if (outcome.ok || !failureOf(outcome.error as ErrorLike)) {
    await doubts.end(doubt);
    return undefined;
  }
  const refusal = isPassing(outcome) ? undefined : refusalIn(outcome.error);
  if (refusal) await doubts.change(doubt, { isTakenBack: undefined, found: record, stands: 'unseen' });
  return refusal;
}

/**
 * Sends what makes one thing with a record, in order. A refusal takes the record back, so that all of it can be sent
 * anew. Answers the refusal, or "later" for what could not be sent.
 */
export async function completeWhole(
  client: ApolloClient,
  doubt: Doubt,
  record: unknown,
  sessionNumber: number | undefined,
): Promise<Errors | 'later' | undefined> {
  await doubts.change(doubt, { found: record });
  const { parts } = doubt.whole!;
  for (let done = doubt.done ?? 0; done < parts.length; done += 1) {
    const { mutation, variables, find } = parts[done]!;
    const trace = {
      // None is asked about for another.
      subject: [(record as { Id: string }).Id, done],
      find: { ...find, ...withId({ variables: find.variables, like: find.like }, record) },
    };
    const context = { silent: true, trace, sessionNumber };
    // oxlint-disable-next-line no-await-in-loop -- the server lists them as they come
    const outcome = await outcomeOf(
      client.mutate({ mutation, variables: withId(variables, record), context }),
    );
    // The next session completes it by itself, and finds what stands.
    if (isLate({ sessionNumber })) return 'later';
    if (!outcome.ok) {
      const refusal = refusalIn(outcome.error);
      // oxlint-disable-next-line no-await-in-loop -- the last thing to do
      const stays = refusal && (await takeBack(client, doubt, record, sessionNumber));
      // What cannot be removed either is its user's to deal with.
      // oxlint-disable-next-line no-await-in-loop -- the same
      if (stays) await doubts.end(doubt, record);
      return refusal ?? 'later';
    }
    // oxlint-disable-next-line no-await-in-loop -- the phone may end the app at any time
    await doubts.change(doubt, { done: done + 1 });
  }
  return undefined;
}

/** What the app completes by itself now, and for which session. */
let completion: { end: Promise<void>; sessionNumber: number } | undefined;

/** How many forms wait for its end. */
let waiting = 0;

/** Settles once nothing is being completed: a form that has come back would change it half-way. */
export async function whenCompleted() {
  waiting += 1;
  await completion?.end;
  waiting -= 1;
}

/**
 * Completes what an earlier run or a closed form has left half saved, now that the server can be reached. It goes the
 * way of any repeated save, which finds what stands already.
 */
export async function completeLeft(client: ApolloClient): Promise<void> {
  const left = doubts.mine().filter(({ whole, form, stands }) => whole && !form && !stands);
  // Whoever signs in does not wait for the session before.
  if (waiting || (completion && !isLate(completion)) || !left.length) return;
  const sessionNumber = sessionGate.getSessionNumber();
  const own = { end: complete(client, left, sessionNumber), sessionNumber };
  completion = own;
  await own.end;
  if (completion === own) completion = undefined;
}

async function complete(client: ApolloClient, left: readonly Doubt[], sessionNumber: number) {
  for (const doubt of left) {
    // The rest follows after that form's save.
    if (waiting) return;
    const { mutation, sent, label, subject, find, whole, isTakenBack, found } = doubt;
    if (isTakenBack) {
      // oxlint-disable-next-line no-await-in-loop -- one at a time, for a weak network
      await takeBack(client, doubt, found, sessionNumber);
      continue;
    }
    const context = { silent: true, sessionNumber, trace: { label, subject, find, whole } };
    // oxlint-disable-next-line no-await-in-loop -- the same
    const outcome = await outcomeOf(client.mutate({ mutation, variables: sent, context }));
    // The form may have come back with the app, and be sent again.
    const [record] = Object.values((outcome.ok && outcome.data) || {}) as unknown[];
    // oxlint-disable-next-line no-await-in-loop -- the same
    if (record) await doubts.begin({ ...doubt, found: record, done: whole!.parts.length, stands: 'unseen' });
    if (!outcome.ok && refusalIn(outcome.error))
      showMessage({ type: 'danger', message: joined(': ', label, GetErrValue(outcome.error, i18n.t)) });
  }
}
