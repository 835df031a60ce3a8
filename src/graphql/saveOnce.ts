import { ApolloLink } from '@apollo/client';
import { Kind, OperationTypeNode, type FieldNode, type OperationDefinitionNode } from 'graphql';
import { from, lastValueFrom, tap } from 'rxjs';

import { Alert } from '@/platform/alert';
import { i18n } from '@/translations';
import { showMessage } from '@/utils/flash';
import { NOT_SENT_AGAIN, STILL_IN_DOUBT } from '@/utils/plainWords';
import { equals, isObject } from '@/utils/string';

import { doubts, type Doubt } from './doubts';
import type { Outcome } from './outcome';
import { goOnReading, inPlace, readAgain } from './readAgain';
import { sessionGate } from './sessionGate';
import { CONNECTION_FAILED, isUnanswered, TransportError } from './transport';

/** In the app's English: it is translated when it is asked. */
export type Question = { title: string; text: string; again: string };

/** What a mutation answers under its name. */
type Answer<Data> = NonNullable<Data[keyof Data]>;

/** How a request wants to be treated. */
export type Manners = {
  /** No flash message for its failure: the screen shows it elsewhere, or it is nothing to the user. */
  silent?: boolean;
  /** What is on show stays when the network goes, and says itself what it lacks. */
  inPlace?: boolean;
  /**
   * True for a mutation that only sets values: it goes out again when no answer comes. With "by hand" only the user
   * sends it again, unasked. False for one that does more than its name says.
   */
  repeat?: boolean | 'by hand';
  /** Tells one form from another, whose entries correct no earlier record. `useSave` names its own. */
  form?: symbol;
  /** A form makes only one such record: its next save is the same one, even when the subject was corrected. */
  single?: boolean;
};

/** What a save says about itself, in case its answer is lost. */
export type Recovery<Data, Variables> = {
  /** What tells this save from others of its kind. Without it, the identifiers in its input do. */
  subject?: (variables: Variables) => unknown;
  /** What to remember for `find`, such as how the record was before; without it, the time. */
  note?: (variables: Variables) => unknown;
  /**
   * Looks for an earlier save, and gives what the mutation would have answered: an empty list when the server holds
   * no such record, nothing when it cannot be asked.
   */
  find?: (sent: Variables, noted: unknown) => Promise<readonly Answer<Data>[] | undefined>;
  /** Saves what was changed since to the record that was found. Where it gives nothing, the user is asked. */
  correct?: (found: Answer<Data>, now: Variables) => Promise<Outcome<unknown>> | undefined;
  /** What the user is asked before another one is sent; with `found`, when a different record stands. */
  question?: (found?: Answer<Data>) => Question;
};

type Wishes = Manners & Recovery<Record<string, unknown>, object> & { sessionNumber?: number };

/** These set what is there to the values that they carry, or change nothing the second time. */
const SETS_VALUES =
  /^(Update|Modify|Upload|Delete|Remove|Approve|Reject|Review|Verify|BulkVerify|Accept|Convert|CancelLeave|Mark|PunchOut|Recalculate|Generate|Get)/;
const LONGEST_LOOK = 20_000;

const SEND_AGAIN: Question = {
  title: 'Send this again?',
  text: 'No answer came the last time, so this may have been saved already. Please check before you send it again.',
  again: 'Send again',
};
const SAVE_ANOTHER: Question = {
  title: 'Already saved',
  text: 'The last one got no answer, but it was saved. It differs from what you entered now. Do you want to save another one?',
  again: 'Save another',
};

const ask = ({ title, text, again }: Question) =>
  new Promise<boolean>((resolve) => {
    Alert.alert(i18n.t(title), i18n.t(text), [
      { text: i18n.t('Cancel'), style: 'cancel', onPress: () => resolve(false) },
      { text: i18n.t(again), style: 'destructive', onPress: () => resolve(true) },
    ]);
  });

/** The record that is meant; for a new one, those that it belongs to. What is merely typed does not count. */
function identifiersIn(variables: Record<string, unknown>) {
  const input = variables.Input ?? variables.input;
  const values = { ...variables, ...(isObject(input) && input) };
  if (values.Id) return values.Id;
  return Object.entries(values)
    .filter(([name, value]) => name.endsWith('Id') && value)
    .sort(([one], [other]) => (one < other ? -1 : 1));
}

/** As the phone's store gives it back. */
const plain = (value: object) => JSON.parse(JSON.stringify(value)) as object;

const isLate = ({ sessionNumber }: Wishes) => sessionNumber !== sessionGate.getSessionNumber();

/** An error that leaves everything as it was. */
function notSent(message: string) {
  const error = new TransportError(message);
  error.isTold = true;
  return error;
}

/** Nothing when the server could not be asked. */
async function lookUp({ find }: Wishes, { sent = {}, noted }: Doubt) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const limit = new Promise<undefined>((resolve) => {
    timer = setTimeout(() => resolve(undefined), LONGEST_LOOK);
  });
  return inPlace(() => Promise.race([find?.(sent, noted), limit]))
    .catch(() => undefined)
    .finally(() => clearTimeout(timer));
}

/** The name of a mutation, and the one that its answer comes under. */
function namesOf({ query }: ApolloLink.Operation) {
  const mutation = query.definitions.find(({ kind }) => kind === Kind.OPERATION_DEFINITION);
  const { name, alias } = (mutation as OperationDefinitionNode).selectionSet.selections[0] as FieldNode;
  return { name: name.value, answered: (alias ?? name).value };
}

const settling = new Map<string, Promise<ApolloLink.Result>>();

async function carryOut(operation: ApolloLink.Operation, forward: ApolloLink.ForwardFunction) {
  await doubts.ready();
  const { client, variables } = operation;
  const wishes = operation.getContext() as Wishes;
  const { name, answered } = namesOf(operation);
  const subject = wishes.subject ? wishes.subject(variables) : identifiersIn(variables);
  const key = `${name} ${JSON.stringify(subject)}`;
  const answer = (found: unknown): ApolloLink.Result => ({ data: { [answered]: found } });

  async function send(): Promise<ApolloLink.Result> {
    // Somebody else may have signed in while this one was looked for.
    if (isLate(wishes)) throw notSent(CONNECTION_FAILED);
    const earlier = doubts.get(key);
    const doubt = {
      sent: wishes.find && plain(variables),
      noted: wishes.note ? wishes.note(variables) : Date.now(),
      form: wishes.form,
    };
    const takeBack = doubts.begin(key, doubt);
    try {
      const result = await lastValueFrom(forward(operation));
      if (doubts.get(key) === earlier) doubts.end(key);
      return result;
    } catch (error) {
      if (isLate(wishes)) throw error;
      if (!isUnanswered(error)) {
        if (doubts.get(key) === earlier) doubts.end(key);
        throw error;
      }
      doubts.keep(key, doubt);
      const found = wishes.find && (await lookUp(wishes, doubt))?.[0];
      if (found === undefined) {
        readAgain(client);
        throw error;
      }
      doubts.end(key);
      return answer(found);
    } finally {
      takeBack();
    }
  }

  /** Sends a new one if the user wants it. */
  async function sendIfWanted(question: Question) {
    if (await ask(question)) return send();
    throw notSent(NOT_SENT_AGAIN);
  }

  async function settle(doubt: Doubt): Promise<ApolloLink.Result> {
    const { find, correct, question } = wishes;
    if (!find) return sendIfWanted(question?.() ?? SEND_AGAIN);
    const stored = doubt.found === undefined ? await lookUp(wishes, doubt) : [doubt.found];
    if (!stored) {
      if (!wishes.silent) showMessage({ message: i18n.t(STILL_IN_DOUBT), type: 'danger' });
      throw notSent(STILL_IN_DOUBT);
    }
    const [found] = stored as [Record<string, unknown>?];
    if (found === undefined) return send();
    if (!equals(doubt.sent, plain(variables))) {
      const correction = doubt.form === wishes.form ? correct?.(found, variables) : undefined;
      if (!correction) return sendIfWanted(question?.(found) ?? SAVE_ANOTHER);
      doubts.keep(key, { found, form: doubt.form });
      const outcome = await correction;
      if (!outcome.ok) throw outcome.error;
    }
    doubts.end(key);
    return answer(found);
  }

  // A second save while the first is looked for, or its question stands, is the same one.
  const turn = `${wishes.sessionNumber} ${key}`;
  const running = settling.get(turn);
  if (running) return running;
  if (wishes.single && wishes.form) doubts.follow(name, wishes.form, key);
  const doubt = doubts.get(key);
  if (!doubt) return send();
  const settled = settle(doubt).finally(() => settling.delete(turn));
  settling.set(turn, settled);
  return settled;
}

const turns = new Map<string, Promise<unknown>>();

/**
 * Sends what sets the same values of a record one after the other: what goes out again for want of an answer must not
 * undo a later correction, nor a late answer show the value before it.
 */
function sendInTurn(operation: ApolloLink.Operation, forward: ApolloLink.ForwardFunction) {
  const { variables } = operation;
  const wishes = operation.getContext() as Wishes;
  const values = Object.keys(isObject(variables.Input) ? variables.Input : variables).sort();
  const key = JSON.stringify([
    wishes.sessionNumber,
    namesOf(operation).name,
    identifiersIn(variables),
    values,
  ]);
  const send = () => lastValueFrom(forward(operation));
  const sent =
    turns.get(key)?.then(() => {
      if (isLate(wishes)) throw notSent(CONNECTION_FAILED);
      return send();
    }) ?? send();
  const finish = async () => {
    await sent.catch(() => undefined);
    if (turns.get(key) === ended) turns.delete(key);
  };
  const ended = finish();
  turns.set(key, ended);
  return from(sent);
}

/**
 * A mutation whose answer was lost does not go out again unnoticed, whichever screen sends it and whatever was typed
 * since: the record is looked for where that is possible, and else the user is asked.
 */
export const saveOnceLink = new ApolloLink((operation, forward) => {
  if (operation.operationType !== OperationTypeNode.MUTATION)
    return forward(operation).pipe(tap(() => void goOnReading(operation.client)));
  const wishes = operation.getContext() as Wishes;
  if (!(wishes.repeat ?? SETS_VALUES.test(namesOf(operation).name)))
    return from(carryOut(operation, forward));
  const error = (failure: unknown) => {
    if (isUnanswered(failure) && !isLate(wishes)) readAgain(operation.client);
  };
  const sent = wishes.repeat === true ? sendInTurn(operation, forward) : forward(operation);
  return sent.pipe(tap({ error }));
});
