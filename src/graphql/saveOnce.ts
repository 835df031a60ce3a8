/*
 * What becomes of a mutation whose answer is lost. docs/screens.md draws the ways it can go, and `carryOut` takes them:
 * each fork of the drawing is a function here. The steps stand in
 *   wishes.ts     how a request wants to be treated, and which mutation it is
 *   trace.ts      what a screen says about its save, so that it can be found, corrected and named
 *   sameSave.ts   which saves may repeat or correct each other
 *   doubts.ts     the saves of which nobody knows yet: from before they go out until it is certain what became of them
 *   lookUp.ts     the search for such a save among the server's records
 *   questions.ts  the questions for the user, where the server cannot tell
 *   untold.ts     what was saved while the app was not in front, to be told when its user is back
 *   whole.ts      what makes one thing with a record, such as an invoice's lines
 *   inTurn.ts     mutations that only set values: these just go out again
 *   saves.ts      the open screens, which may show what was before
 * `savedLink.ts` lies outside of it all: it shows every screen what an answer, or a record that was found, has brought.
 */
import { ApolloLink, type ApolloClient } from '@apollo/client';
import { OperationTypeNode } from 'graphql';
import { from, lastValueFrom, mergeMap, tap } from 'rxjs';

import { isOffline } from '@/platform/network';
import { isUploadFile } from '@/platform/uploadFile';
import { ME } from '@/utils/me';
import {
  MAYBE_SAVED,
  NO_CONNECTION,
  NOT_SAVED,
  NOT_SENT_AGAIN,
  ONLY_THE_FIRST,
  REST_FOLLOWS,
  STILL_IN_DOUBT,
} from '@/utils/plainWords';
import { equals } from '@/utils/string';

import { AFTER_BREAK, AFTER_TIMEOUT, doubts, isFrom, type Doubt } from './doubts';
import { sendInTurn } from './inTurn';
import { lookUp } from './lookUp';
import { isRefused } from './outcome';
import { askWhetherSaved, askWhetherToAdd } from './questions';
import { concerns, isAboutSame, repeats, SETS_VALUES, STEPS } from './sameSave';
import { noteSave } from './saves';
import { earliestNow } from './serverClock';
import { CONNECTION_FAILED, isUnanswered, type TransportError } from './transport';
import { noteUntold } from './untold';
import { completeLeft, completeWhole, takeBack, whenCompleted } from './whole';
import { fieldOf, identifiersIn, isLate, notSent, unknownRecord, wishesOf, type Wishes } from './wishes';

type Answer = ApolloLink.Result;

/** A save on its way, with what is remembered of it. */
type Save = {
  client: ApolloClient;
  wishes: Wishes;
  doubt: Doubt;
  forward: () => Promise<Answer>;
  /** What the mutation answers with this record; without one, when the user alone says that it stands. */
  answerWith: (record?: unknown) => Answer;
};

/** As the phone's store gives it back. A file goes by its name. */
const plain = (variables: object) =>
  JSON.parse(
    JSON.stringify(variables, (_name, value: unknown) => (isUploadFile(value) ? value.name : value)),
  ) as object;

const recordIn = ({ data }: { data?: unknown }) => (Object.values(data ?? {}) as unknown[])[0];

function saveOf(operation: ApolloLink.Operation, forward: ApolloLink.ForwardFunction): Save {
  const { client, variables, query: mutation } = operation;
  const wishes = wishesOf(operation);
  const { name, answered, isRecord } = fieldOf(operation);
  const doubt: Doubt = {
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
  return {
    client,
    wishes,
    doubt,
    forward: () => lastValueFrom(forward(operation)),
    answerWith: (record = isRecord ? unknownRecord(operation) : true) => ({ data: { [answered]: record } }),
  };
}

/** The saves between their tap and their end, in the order of the taps. Each waits for earlier ones alone, so none for ever. */
const underWay = new Map<Save, Promise<Answer>>();

/** Those of this session: nobody waits any more for an answer to one that is over. */
const savesUnderWay = () => [...underWay.keys()].filter(({ wishes }) => !isLate(wishes));

/** The way of a save, from the tap to its end. */
async function carryOut(save: Save): Promise<Answer> {
  const { doubt } = save;
  await doubts.ready();
  // What the app completes by itself may be of the same form.
  if (doubt.whole && doubt.form) await whenCompleted();
  const before = savesUnderWay().filter((other) => concerns(doubt, other.doubt));
  // The same, sent again while the first is under way, is the first.
  const twin = before.find((other) => repeats(doubt, other.doubt));
  if (twin) return underWay.get(twin)!;
  const end = Promise.allSettled(before.map((other) => underWay.get(other)!))
    .then(() => settleAndSend(save))
    .finally(() => underWay.delete(save));
  underWay.set(save, end);
  return end;
}

async function settleAndSend(save: Save) {
  for (const earlier of doubts.mine().filter((other) => concerns(save.doubt, other))) {
    // oxlint-disable-next-line no-await-in-loop -- one question after the other
    const answer = await settle(save, earlier);
    if (answer) return answer;
  }
  return send(save);
}

/** An earlier one is unanswered. Answers where this one is done with it; else this one is still to be sent. */
async function settle(save: Save, earlier: Doubt): Promise<Answer | undefined> {
  const { client, wishes, doubt } = save;
  const isSame = repeats(doubt, earlier);
  // Only the form that has sent it may still mean that one.
  if (earlier.stands === 'told' && !(isSame && isFrom(doubt.form, earlier))) {
    await doubts.end(earlier, earlier.found);
    return undefined;
  }
  // What was kept over a restart has lost the function that looks for it.
  const find = earlier.find ?? (isSame ? doubt.find : undefined);
  const stored = earlier.found ? [earlier.found] : await lookUp(client, find, earlier, wishes);
  if (isLate(wishes)) throw notSent(CONNECTION_FAILED, wishes);
  if (stored?.length) return goOnFrom(save, earlier, stored[0]);
  if (stored === null) return askAbout(save, earlier);
  if (!stored) throw notSent(STILL_IN_DOUBT, wishes);
  await doubts.end(earlier);
  return undefined;
}

/** It stands, and is the same or differs. */
async function goOnFrom(save: Save, earlier: Doubt, found: unknown) {
  const { client, wishes, doubt } = save;
  const isSame = repeats(doubt, earlier);
  const isCorrected = isFrom(doubt.form, earlier) && equals(doubt.subject, earlier.subject);
  if (earlier.isTakenBack || (earlier.whole && !isSame && isCorrected)) {
    const refusal = await takeBack(client, earlier, found, wishes.sessionNumber);
    return refusal && { data: null, errors: refusal };
  }
  if (isSame) return succeed(save, earlier, found);
  const corrected = await correct(save, earlier, found);
  if (corrected) return succeed(save, earlier, corrected);
  // Only a whole one can be said to be saved.
  const lack = earlier.whole && (await completeWhole(client, earlier, found, wishes.sessionNumber));
  if (lack === 'later') throw notSent(STILL_IN_DOUBT, wishes);
  if (lack) return undefined;
  await doubts.change(earlier, { found });
  if (!(await askWhetherToAdd(earlier, doubt))) {
    await doubts.change(earlier, { stands: 'told' });
    throw notSent(ONLY_THE_FIRST, wishes, true);
  }
  await doubts.end(earlier, found);
  return undefined;
}

/** Gives the record what was changed since in its form. Nothing where that is not possible. */
async function correct({ client, wishes, doubt }: Save, earlier: Doubt, found: unknown) {
  const { silent, sessionNumber } = wishes;
  const context = { silent, sessionNumber, repeat: true };
  const sent = { before: earlier.sent, now: doubt.sent };
  const correction = isFrom(doubt.form, earlier) ? doubt.correct?.(found, client, context, sent) : undefined;
  if (!correction) return undefined;
  // Whether it stands as corrected is not known before the answer.
  await doubts.change(earlier, { found, sent: {} });
  const outcome = await correction;
  if (!outcome) {
    await doubts.change(earlier, { sent: sent.before });
    return undefined;
  }
  if (!outcome.ok) throw outcome.error;
  return { ...(found as object), ...(recordIn(outcome) as object) };
}

/** It is in no list that he may read. */
async function askAbout({ wishes, doubt, answerWith }: Save, earlier: Doubt) {
  const word = await askWhetherSaved(earlier, doubt, repeats(doubt, earlier));
  if (!word) throw notSent(NOT_SENT_AGAIN, wishes);
  await doubts.end(earlier);
  return word === 'stands' ? answerWith() : undefined;
}

async function send(save: Save): Promise<Answer> {
  const { doubt, forward } = save;
  Object.assign(doubt, { at: Date.now(), since: earliestNow() });
  await doubts.begin(doubt);
  let answer;
  try {
    answer = await forward();
  } catch (error) {
    if (isUnanswered(error)) return lookFor(save, error as TransportError);
    await doubts.end(doubt);
    throw error;
  }
  const record = isRefused({ ok: true, data: answer.data }) ? undefined : recordIn(answer);
  if (record && doubt.whole) return succeed(save, doubt, record);
  await conclude(save, doubt, record);
  return answer;
}

/** It is certain what became of it. Where it stands and its user may not know that, it stays in mind. */
function conclude(save: Save, doubt: Doubt, record: unknown) {
  // Its form comes back with the next session.
  if (record && isLate(save.wishes)) return doubts.change(doubt, { doneBy: Date.now(), stands: 'unseen' });
  if (record) void noteUntold(doubt);
  // Before this answer came, he has left the form and sent another one about the same.
  const isNext = (next: Save) => next !== save && isAboutSame(next.doubt, doubt);
  if (record && savesUnderWay().some(isNext))
    return doubts.change(doubt, { found: record, stands: 'unseen' });
  return doubts.end(doubt, record);
}

/** How long the server may still be at work. An answer that cannot be read comes after it, or from a gateway before. */
function workLeft({ message, statusCode }: TransportError) {
  if (statusCode === undefined) return /timeout/i.test(message) ? AFTER_TIMEOUT : AFTER_BREAK;
  return statusCode > 500 ? AFTER_TIMEOUT : 0;
}

/** No answer. */
async function lookFor(save: Save, error: TransportError) {
  const { client, wishes, doubt } = save;
  await doubts.change(doubt, { doneBy: Date.now() + workLeft(error) });
  const found = doubt.find && (await lookUp(client, doubt.find, doubt, wishes));
  if (found?.length) return succeed(save, doubt, found[0]);
  // He may have left its form, and stand before the next one.
  const what = wishes.form === doubt.form ? undefined : doubt.label;
  if (!found) {
    if (!isLate(wishes)) noteSave();
    throw notSent(MAYBE_SAVED, wishes, false, what);
  }
  await doubts.end(doubt);
  throw notSent(NOT_SAVED, wishes, true, what);
}

/** The record stands. What makes one thing with it follows now. */
async function succeed(save: Save, doubt: Doubt, record: unknown): Promise<Answer> {
  const { client, wishes, answerWith } = save;
  const lack = doubt.whole && (await completeWhole(client, doubt, record, wishes.sessionNumber));
  if (lack === 'later') throw notSent(REST_FOLLOWS, wishes);
  // A record beside the errors stands without all of its parts.
  if (lack) return { data: doubt.stands ? answerWith(record).data : null, errors: lack };
  await conclude(save, doubt, record);
  return answerWith(record);
}

function sendMutation(operation: ApolloLink.Operation, forward: ApolloLink.ForwardFunction) {
  const wishes = wishesOf(operation);
  const { name } = fieldOf(operation);
  const usual = SETS_VALUES.test(name) || (STEPS.test(name) && 'by hand');
  const repeat = wishes.repeat ?? (!wishes.trace && usual);
  if (!repeat) return from(carryOut(saveOf(operation, forward)));
  operation.setContext({ repeat });
  const sent = repeat === true ? sendInTurn(operation, forward) : forward(operation);
  const error = async (failure: unknown) => {
    if (!isUnanswered(failure)) return;
    // An open form stays as it is, to be sent again: the record read anew may hold all of it, and would take the button away.
    if (repeat === true && !wishes.repeat) await wishes.form?.closed;
    if (!isLate(wishes)) noteSave();
  };
  return sent.pipe(tap({ error: (failure) => void error(failure) }));
}

async function refuseOffline(wishes: Wishes) {
  if (await isOffline()) throw notSent(NO_CONNECTION, wishes, true);
}

async function onAnswer(client: ApolloClient) {
  await doubts.ready();
  // What a form saves is not completed beside it.
  if (!savesUnderWay().some(({ doubt }) => doubt.whole)) void completeLeft(client);
}

/**
 * A mutation whose answer was lost does not go out again unnoticed, whichever screen sends it and whatever was typed
 * since: its record is looked for where that is possible, and else the user is asked.
 */
export const saveOnceLink = new ApolloLink((operation, forward) =>
  operation.operationType === OperationTypeNode.MUTATION
    ? from(refuseOffline(wishesOf(operation))).pipe(mergeMap(() => sendMutation(operation, forward)))
    : forward(operation).pipe(tap(() => void onAnswer(operation.client))),
);
