import type { ApolloLink } from '@apollo/client';
import { from, lastValueFrom } from 'rxjs';

import { STILL_SAVING } from '@/utils/plainWords';
import { equals } from '@/utils/string';

import { fieldOf, identifiersIn, notSent, valuesIn, wishesOf, type Form } from './wishes';

type Turn = { record: string; values: Record<string, unknown>; form?: Form; ended: Promise<unknown> };

const turns = new Map<string, Turn>();

/** Whether two saves give a value of one record differently, and come from forms that do not know of each other. */
const contradict = (one: Omit<Turn, 'ended'>, other: Turn) =>
  one.record === other.record &&
  one.form !== other.form &&
  Object.keys(one.values).some(
    (name) => name in other.values && !equals(one.values[name], other.values[name]),
  );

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
  const values = valuesIn(variables);
  const save = { record, values, form: wishes.form };
  if (wishes.form && [...turns.values()].some((turn) => contradict(save, turn)))
    throw notSent(STILL_SAVING, wishes, true);

  const key = JSON.stringify([record, Object.keys(values).sort()]);
  async function send(): Promise<ApolloLink.Result> {
    const result = await lastValueFrom(forward(operation));
    // What is gone already, be it by the one whose answer was lost, is what the user wanted.
    const isGone = /^(Delete|Remove)/.test(name) && result.errors?.[0]?.message === 'ERR_NO_RECORDS';
    return isGone ? { data: { [answered]: null } } : result;
  }
  const sent = turns.get(key)?.ended.then(send) ?? send();
  const finish = async () => {
    await sent.catch(() => undefined);
    if (turns.get(key) === turn) turns.delete(key);
  };
  const turn = { ...save, ended: finish() };
  turns.set(key, turn);
  return from(sent);
}
