import type { ApolloLink } from '@apollo/client';
import { from, lastValueFrom } from 'rxjs';

import { isObject } from '@/utils/string';

import { CONNECTION_FAILED } from './transport';
import { fieldOf, identifiersIn, isLate, notSent, wishesOf } from './wishes';

const turns = new Map<string, Promise<unknown>>();

/**
 * Sends what sets the same values of a record one after the other: what goes out again for want of an answer must not
 * undo a later correction, nor a late answer show the value before it.
 */
export function sendInTurn(operation: ApolloLink.Operation, forward: ApolloLink.ForwardFunction) {
  const { variables } = operation;
  const wishes = wishesOf(operation);
  const values = Object.keys(isObject(variables.Input) ? variables.Input : variables).sort();
  const { name, answered } = fieldOf(operation);
  const key = JSON.stringify([wishes.sessionNumber, name, identifiersIn(variables), values]);
  async function send(): Promise<ApolloLink.Result> {
    const result = await lastValueFrom(forward(operation));
    // What is gone already, be it by the one whose answer was lost, is what the user wanted.
    const isGone = /^(Delete|Remove)/.test(name) && result.errors?.[0]?.message === 'ERR_NO_RECORDS';
    return isGone ? { data: { [answered]: null } } : result;
  }
  const sent =
    turns.get(key)?.then(() => {
      if (isLate(wishes)) throw notSent(CONNECTION_FAILED, { silent: true });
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
