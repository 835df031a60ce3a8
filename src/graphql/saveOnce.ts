/*
 * What becomes of a mutation whose answer is lost: docs/screens.md draws the ways it can go. Here they are chosen; the
 * steps stand in
 *   wishes.ts     how a request wants to be treated, and which mutation it is
 *   trace.ts      what a screen says about its save, so that it can be found, corrected and named
 *   doubts.ts     the saves of which nobody knows yet: from before they go out until it is certain what became of them
 *   lookUp.ts     the search for such a save among the server's records
 *   questions.ts  the questions for the user, where the server cannot tell
 *   whole.ts      what makes one thing with a record, such as an invoice's lines
 *   inTurn.ts     mutations that only set values: these just go out again
 *   reload.ts     the open screens, which may show what was before
 * `savedLink.ts` lies outside of it all: it shows every screen what an answer, or a record that was found, has brought.
 */
import { ApolloLink, type ApolloClient } from '@apollo/client';
import { OperationTypeNode } from 'graphql';
import { from, lastValueFrom, mergeMap, tap } from 'rxjs';

import { isOffline } from '@/platform/network';
import { isUploadFile } from '@/platform/uploadFile';
import { isAlike } from '@/utils/alike';
import { ME } from '@/utils/me';
import { NO_CONNECTION, NOT_SAVED, NOT_SENT_AGAIN, REST_FOLLOWS, STILL_IN_DOUBT } from '@/utils/plainWords';
import { equals } from '@/utils/string';

import { AFTER_BREAK, doubts, isFrom, type Doubt } from './doubts';
import { sendInTurn } from './inTurn';
import { AFTER_TIMEOUT, lookUp, noteAnswered } from './lookUp';
import { askWhetherSaved, askWhetherToAdd } from './questions';
import { reloadOpen, reloadRest } from './reload';
import { earliestNow } from './serverClock';
import type { Trace } from './trace';
import { CONNECTION_FAILED, isUnanswered, TransportError } from './transport';
import { completeLeft, completeWhole, partsOf, takeBack, whenCompleted } from './whole';
import { fieldOf, identifiersIn, isLate, notSent, wishesOf, type Wishes } from './wishes';

/** These set what is there to the values that they carry, or find nothing left to do the second time. */
const SETS_VALUES = /^(Update|Modify|Delete|Remove|Accept|Recalculate|Generate|Get)/;
/** Steps of a stored record, which the server may refuse the second time. */
const STEPS = /^(Upload|Approve|Reject|Review|Verify|BulkVerify|Convert|CancelLeave|Mark|PunchOut)/;

/** As the phone's store gives it back. A file goes by its name. */
const plain = (variables: object) =>
  JSON.parse(
    JSON.stringify(variables, (_name, value: unknown) => (isUploadFile(value) ? value.name : value)),
  ) as object;

const isNew = ({ name }: Doubt) => !SETS_VALUES.test(name) && !STEPS.test(name);

/** Two screens may save the same thing by different mutations, as an order: then their labels say so. */
const isOneKind = (save: Doubt, earlier: Doubt) =>
  save.name === earlier.name || (save.label !== undefined && save.label === earlier.label);

/** Whether a save may repeat or correct another one: it comes from the same open form, or is about the same. */
function concerns(save: Doubt, earlier: Doubt) {
  if (!isOneKind(save, earlier) || save.user !== earlier.user) return false;
  if (isNew(save) && isFrom(save.form, earlier)) return true;
  const [subject, other] = [save.subject, earlier.subject].map((value) => JSON.stringify(value));
  return (subject === other && subject !== '[]') || isAlike(save.sent, earlier.sent);
}

/** A step of a stored record is the same whatever was said with it. */
const repeats = (save: Doubt, earlier: Doubt) =>
  !isNew(save) || (isAlike(save.sent, earlier.sent) && isAlike(partsOf(save.whole), partsOf(earlier.whole)));

/** Each with its session: a question that closed with one is never answered. */
const running = new Map<Doubt, { wishes: Wishes; result: Promise<ApolloLink.Result> }>();

async function carryOut(operation: ApolloLink.Operation, forward: ApolloLink.ForwardFunction) {
  await doubts.ready();
  const { client, variables, query: mutation } = operation;
  const wishes = wishesOf(operation);
  const { name, answered, isRecord } = fieldOf(operation);
  const save: Doubt = {
    subject: identifiersIn(variables),
    ...wishes.trace,
    name,
    mutation,
    sent: plain(variables),
    user: ME()?.Id,
    form: wishes.form,
    at: Date.now(),
    since: earliestNow(),
  };

  // Nobody waits for what the app completes by itself.
  const look = (find: NonNullable<Trace['find']>, doubt: Doubt) =>
    lookUp(client, find, doubt, wishes.form !== undefined);

  async function answer(found: unknown, doubt: Doubt): Promise<ApolloLink.Result> {
    noteAnswered(found);
    const lack = doubt.whole && (await completeWhole(client, doubt, found));
    if (lack === 'later') throw notSent(REST_FOLLOWS, wishes);
    if (lack) return { data: null, errors: lack };
    await doubts.end(doubt);
    return { data: { [answered]: found } };
  }

  async function send(): Promise<ApolloLink.Result> {
    // Somebody else may have signed in while an earlier one was looked for.
    if (isLate(wishes)) throw notSent(CONNECTION_FAILED, { silent: true });
    Object.assign(save, { at: Date.now(), since: earliestNow() });
    await doubts.begin(save);
    try {
      const result = await lastValueFrom(forward(operation));
      const [record] = Object.values(result.data ?? {}) as unknown[];
      if (record && isLate(wishes)) {
        // Its form, which comes back with the next session, does not know of it.
        await doubts.change(save, { until: 0, isComplete: !save.whole });
        return result;
      }
      if (save.whole && record) return await answer(record, save);
      noteAnswered(record);
      await doubts.end(save);
      return result;
    } catch (error) {
      // What belongs to the record could not be sent; the record stands.
      if (save.found) throw error;
      if (!isUnanswered(error)) {
        await doubts.end(save);
        throw error;
      }
      // A gateway that answers in the server's place has waited for it, too.
      const { message, statusCode } = error as TransportError;
      const isLong = statusCode !== undefined || /timeout/i.test(message);
      await doubts.change(save, { until: Date.now() + (isLong ? AFTER_TIMEOUT : AFTER_BREAK) });
      if (isLate(wishes)) throw error;
      const found = save.find && (await look(save.find, save));
      if (found?.length) return answer(found[0], save);
      if (!found) {
        reloadOpen(client);
        throw error;
      }
      await doubts.end(save);
      throw notSent(NOT_SAVED, wishes, true);
    }
  }

  /** Ends an earlier save whose answer was lost, and gives the answer where this one is done with it. */
  async function settle(earlier: Doubt): Promise<ApolloLink.Result | undefined> {
    const isSame = repeats(save, earlier);
    // What was kept over a restart has lost the function that looks for it.
    const find = earlier.find ?? (isSame ? save.find : undefined);
    if (!find) {
      const word = await askWhetherSaved(earlier, isSame);
      if (!word) throw notSent(NOT_SENT_AGAIN, wishes);
      await doubts.end(earlier);
      return word === 'stands' ? { data: { [answered]: isRecord ? { Success: true } : true } } : undefined;
    }
    const stored = earlier.found ? [earlier.found] : await look(find, earlier);
    if (!stored) throw notSent(STILL_IN_DOUBT, wishes);
    const [found] = stored;
    if (found === undefined) {
      await doubts.end(earlier);
      return undefined;
    }
    const isSameForm = isFrom(save.form, earlier);
    if (earlier.isTakenBack || (earlier.whole && !isSame && isSameForm))
      return takeBack(client, earlier, found);
    if (equals(earlier.sent, save.sent)) return answer(found, earlier);
    const context = { silent: wishes.silent, repeat: true };
    const correction = isSameForm ? save.correct?.(found, client, context) : undefined;
    if (correction) {
      // Whether it stands as corrected is not known before the answer.
      await doubts.change(earlier, { found, sent: {} });
      const outcome = await correction;
      if (!outcome.ok) throw outcome.error;
      const [changed] = Object.values(outcome.data ?? {}) as unknown[];
      return answer({ ...(found as object), ...(changed as object) }, earlier);
    }
    if (isSame) return answer(found, earlier);
    await doubts.change(earlier, { found });
    if (!(await askWhetherToAdd(earlier))) throw notSent(NOT_SENT_AGAIN, wishes);
    await doubts.end(earlier);
    return undefined;
  }

  async function settleAndSend(before: Promise<unknown>[]) {
    await Promise.allSettled(before);
    // Nobody waits any more for an answer to a session that is over.
    for (const [other, at] of running) if (isLate(at.wishes)) other.until ??= Date.now() + AFTER_BREAK;
    if (save.whole && save.form) await whenCompleted();
    const concerned = doubts.mine().filter((doubt) => concerns(save, doubt));
    // A form that has come back goes on with what it has sent: nothing else completes that meanwhile.
    for (const earlier of concerned) if (isFrom(save.form, earlier)) earlier.form = save.form;
    for (const earlier of concerned) {
      // oxlint-disable-next-line no-await-in-loop -- one question after the other
      const result = await settle(earlier);
      if (result) return result;
    }
    return send();
  }

  // The same, sent again while the first is at work, is the first.
  const related = [...running].filter(([other, at]) => !isLate(at.wishes) && concerns(save, other));
  const twin = related.find(([other]) => repeats(save, other));
  if (twin) return twin[1].result;
  const result = settleAndSend(related.map(([, at]) => at.result)).finally(() => running.delete(save));
  running.set(save, { wishes, result });
  return result;
}

function sendMutation(operation: ApolloLink.Operation, forward: ApolloLink.ForwardFunction) {
  const wishes = wishesOf(operation);
  const { name } = fieldOf(operation);
  const usual = SETS_VALUES.test(name) || (STEPS.test(name) && 'by hand');
  const repeat = wishes.repeat ?? (!wishes.trace && usual);
  if (!repeat) return from(carryOut(operation, forward));
  operation.setContext({ repeat });
  // Its form stays as it is, to be sent again: the record read anew may hold all of it, and would take the button away.
  if (!wishes.repeat && repeat === true) return sendInTurn(operation, forward);
  const error = (failure: unknown) => {
    if (isUnanswered(failure) && !isLate(wishes)) reloadOpen(operation.client);
  };
  return (repeat === true ? sendInTurn(operation, forward) : forward(operation)).pipe(tap({ error }));
}

async function refuseOffline(wishes: Wishes) {
  if (await isOffline()) throw notSent(NO_CONNECTION, wishes, true);
}

function onAnswer(client: ApolloClient) {
  void reloadRest(client);
  void completeLeft(client);
}

/**
 * A mutation whose answer was lost does not go out again unnoticed, whichever screen sends it and whatever was typed
 * since: its record is looked for where that is possible, and else the user is asked.
 */
export const saveOnceLink = new ApolloLink((operation, forward) =>
  operation.operationType === OperationTypeNode.MUTATION
    ? from(refuseOffline(wishesOf(operation))).pipe(mergeMap(() => sendMutation(operation, forward)))
    : forward(operation).pipe(tap(() => onAnswer(operation.client))),
);
