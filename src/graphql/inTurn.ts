import type { ApolloLink } from '@apollo/client';
import { from, lastValueFrom } from 'rxjs';

import { i18n } from '@/translations';
import { showMessage } from '@/utils/flash';
import { STILL_SAVING, STILL_SENDING } from '@/utils/plainWords';
import { equals, isObject } from '@/utils/string';

import { fieldOf, identifiersIn, notSent, valuesIn, wishesOf, type Form } from './wishes';

type Values = Record<string, unknown>;

type Turn = {
  /** The record that was asked to change. */
  Id: unknown;
  /** What it sets, by its place. */
  values: Values;
  form?: Form;
  ended: Promise<unknown>;
  /** It has its answer, but the server may still carry out an earlier attempt that had none. */
  isAnswered?: true;
};

/** The latest for the same fields of a record. It has waited for those before it. */
const turns = new Map<string, Turn>();

/**
 * The changes of these values that have no answer yet, for whoever asks what the server works out from them. They may be
 * the record's own, or those of one inside it.
 */
export const changesUnderWay = (Id: string | undefined, names: readonly string[]) =>
  [...turns.values()]
    .filter((turn) => turn.Id === Id && !turn.isAnswered)
    .filter(({ values }) => Object.keys(values).some((place) => names.includes(place.split('/').at(-1)!)))
    .map(({ ended }) => ended);

/**
 * Each value with its place: the session, the record and the name. A record inside another one, as a customer in his
 * lead, has places of its own: what is sent of him leaves his other fields as they are, whichever lead it goes through.
 */
const placed = (
  values: Values,
  ...record: [session: unknown, type: string, Id: unknown]
): [string, unknown][] =>
  Object.entries(values).flatMap(([name, value]) => {
    const place = `${JSON.stringify(record)}/${name}`;
    return isObject(value) && value.Id
      ? [[place, value.Id], ...placed(value, record[0], name, value.Id)]
      : [[place, value]];
  });

/** Whether two saves give something differently. */
const differ = (one: Values, other: Values) =>
  Object.keys(one).some((place) => place in other && !equals(one[place], other[place]));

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
  const Id = identifiersIn(variables);
  // A customer is changed by himself or inside his lead, where he stands as "Contact".
  const type = name.replace(/^UpdateMy/, '');
  const values = Object.fromEntries(placed(valuesIn(variables), wishes.sessionNumber, type, Id));
  const key = Object.keys(values).sort().join();
  const others = [...turns.values()].filter((turn) => differ(values, turn.values));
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
  const turn: Turn = { Id, values, form: wishes.form, ended: finish() };
  turns.set(key, turn);
  return from(sent);
}
