import type { ApolloClient } from '@apollo/client';

import { i18n } from '@/translations';
import { showMessage } from '@/utils/flash';
import { GetErrValue, joined } from '@/utils/string';

import { doubts, type Doubt } from './doubts';
import { isFinal } from './failure';
import { outcomeOf } from './outcome';
import { ITS_ID, type Whole } from './trace';
import { SESSION_LOST } from './transport';

type Errors = readonly { message: string }[];

/** What the server has against a part; nothing when it has said nothing, or only that the session is over. */
function refusalIn(error: unknown): Errors | undefined {
  const { errors = [] } = error as { errors?: Errors };
  return errors.length && !errors.some(({ message }) => SESSION_LOST.has(message)) ? errors : undefined;
}

const withId = <Variables extends object>(variables: Variables, record: unknown) =>
  JSON.parse(JSON.stringify(variables).replaceAll(ITS_ID, (record as { Id: string }).Id)) as Variables;

/** Removes a record that lacks its parts. What cannot be sent now follows by itself. */
export async function takeBack(client: ApolloClient, doubt: Doubt, record: unknown): Promise<undefined> {
  await doubts.change(doubt, { isTakenBack: true });
  const { mutation, variables } = doubt.whole!.undo;
  const outcome = await outcomeOf(
    client.mutate({
      mutation,
      variables: withId(variables, record),
      context: { silent: true, repeat: true },
    }),
  );
  if (outcome.ok || isFinal(outcome.error)) await doubts.end(doubt);
}

/**
 * Sends what makes one thing with a record, in order. A refusal takes the record back, so that all of it can be sent
 * anew. Answers the refusal, or "later" for what could not be sent.
 */
export async function completeWhole(
  client: ApolloClient,
  doubt: Doubt,
  record: unknown,
): Promise<Errors | 'later' | undefined> {
  await doubts.change(doubt, { found: record, until: 0 });
  const { parts } = doubt.whole!;
  for (let at = doubt.done ?? 0; at < parts.length; at += 1) {
    const { mutation, variables, find } = parts[at]!;
    const trace = { find: { ...find, variables: withId(find.variables, record) } };
    const request = { mutation, variables: withId(variables, record), context: { silent: true, trace } };
    // oxlint-disable-next-line no-await-in-loop -- the server lists them as they come
    const outcome = await outcomeOf(client.mutate(request));
    if (!outcome.ok) {
      const refusal = refusalIn(outcome.error);
      // oxlint-disable-next-line no-await-in-loop -- the last thing to do
      if (refusal) await takeBack(client, doubt, record);
      return refusal ?? 'later';
    }
    // oxlint-disable-next-line no-await-in-loop -- the phone may end the app at any time
    await doubts.change(doubt, { done: at + 1 });
  }
  return undefined;
}

let atWork: Promise<void> | undefined;

/** Settles once nothing is being completed: a form that has come back would change it half-way. */
export const whenCompleted = async () => atWork;

/**
 * Completes what an earlier run or a closed form has left half saved, now that the server can be reached. It goes the
 * way of any repeated save, which finds what stands already.
 */
export async function completeLeft(client: ApolloClient): Promise<void> {
  await doubts.ready();
  const left = doubts.mine().filter(({ whole, form, isComplete }) => whole && !form && !isComplete);
  if (atWork || !left.length) return;
  atWork = complete(client, left);
  await atWork;
  atWork = undefined;
}

async function complete(client: ApolloClient, left: readonly Doubt[]) {
  for (const doubt of left) {
    const { mutation, sent, label, subject, find, whole, isTakenBack, found } = doubt;
    if (isTakenBack) {
      // oxlint-disable-next-line no-await-in-loop -- one at a time, for a weak network
      await takeBack(client, doubt, found);
      continue;
    }
    const trace = { label, subject, find, whole };
    // oxlint-disable-next-line no-await-in-loop -- the same
    const outcome = await outcomeOf(
      client.mutate({ mutation, variables: sent, context: { silent: true, trace } }),
    );
    // The form may have come back with the app, and be sent again.
    const [record] = Object.values((outcome.ok && outcome.data) || {}) as unknown[];
    // oxlint-disable-next-line no-await-in-loop -- the same
    if (record)
      await doubts.begin({ ...doubt, until: 0, found: record, done: whole!.parts.length, isComplete: true });
    if (!outcome.ok && refusalIn(outcome.error))
      showMessage({ type: 'danger', message: joined(': ', label, GetErrValue(outcome.error, i18n.t)) });
  }
}

/** What tells one whole from another. */
export const partsOf = (whole: Whole | undefined) => whole?.parts.map(({ variables }) => variables);
