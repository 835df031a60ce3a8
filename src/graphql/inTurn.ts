import type { ApolloLink } from '@apollo/client';
import { from, lastValueFrom } from 'rxjs';

import { i18n } from '@/translations';
import { showMessage } from '@/utils/flash';
import { STILL_SAVING, STILL_SENDING } from '@/utils/plainWords';
import { equals } from '@/utils/string';

import { fieldOf, identifiersIn, notSent, valuesIn, wishesOf, type Form } from './wishes';

type Turn = {
  record: string;
  values: Record<string, unknown>;
  form?: Form;
  ended: Promise<unknown>;
  /** It has its answer, but the server may still carry out an earlier attempt that had none. */
  isAnswered?: true;
};

/** The latest for the same fields of a record. It has waited for those before it. */
const turns = new Map<string, Turn>();

/** The changes of a record that have no answer yet, for whoever asks what the server works out from it. */
export const changesUnderWay = (Id: string | undefined) =>
  [...turns.values()].flatMap(({ values, isAnswered, ended }) =>
    values.Id === Id && !isAnswered ? [ended] : [],
  );

/** Whether two saves give a value of one record differently. */
const differ = (one: Pick<Turn, 'record' | 'values'>, other: Turn) =>
  one.record === other.record &&
  Object.keys(one.values).some(
    (name) => name in other.values && !equals(one.values[name], other.values[name]),
  );

/** Until the server has certainly done with every attempt of a request. */
async function whenDone(operation: ApolloLink.Operation) {
  const left = (wishesOf(operation).doneBy ?? 0) - Date.now();
  if (left > 0) await new Promise((resolve) => setTimeout(resolve, left));
}

/**
 * Sends what sets the same values of a record one after the other: what goes out again for want of an answer must not
 * undo a later correction, nor a late answer show the value before it. A form that was opened before the answer holds
 * the old record, and would undo the change with its own: its user is asked to wait until it has followed.
 */
export function sendInTurn(operation: ApolloLink.Operation, forward: ApolloLink.ForwardFunction) {
  const { variables } = operation;
  const wishes = wishesOf(operation);
  const { name, answered } = fieldOf(operation);
  const record = JSON.stringify([wishes.sessionNumber, name, identifiersIn(variables)]);
  const save = { record, values: valuesIn(variables), form: wishes.form };
  const key = JSON.stringify([record, Object.keys(save.values).sort()]);
  const others = [...turns.values()].filter((turn) => differ(save, turn));
  if (wishes.form && others.some(({ form, isAnswered }) => form !== wishes.form && !isAnswered))
    throw notSent(STILL_SAVING, wishes, true);
  const same = turns.get(key);
  const earlier = same ? [...others, same] : others;

  async function send(): Promise<ApolloLink.Result> {
    const result = await lastValueFrom(forward(operation));
    // What is gone already, be it by the one whose answer was lost, is what the user wanted.
    const isGone = /^(Delete|Remove)/.test(name) && result.errors?.[0]?.message === 'ERR_NO_RECORDS';
    return isGone ? { data: { [answered]: null } } : result;
  }
  if (wishes.form && others.some(({ isAnswered }) => isAnswered))
    showMessage({ message: i18n.t(STILL_SENDING), type: 'info' });
  const sent = earlier.length ? Promise.all(earlier.map(({ ended }) => ended)).then(send) : send();
  const finish = async () => {
    await sent.catch(() => undefined);
    turn.isAnswered = true;
    await whenDone(operation);
    if (turns.get(key) === turn) turns.delete(key);
  };
  const turn: Turn = { ...save, ended: finish() };
  turns.set(key, turn);
  return from(sent);
}
