import type { ApolloLink } from '@apollo/client';

import { i18n } from '@/translations';
import { writeNumber } from '@/utils/amounts';
import { toDate, writeDay } from '@/utils/dates';
import { inTime } from '@/utils/inTime';
import { CHANGED_MEANWHILE } from '@/utils/plainWords';
import { isObject, trimChar } from '@/utils/string';

import { merge, repeatsSome, type Clash, type Values } from './merge';
import { saidIn, sourceOnShow } from './onShow';
import { inPlace } from './reload';
import { fieldOf, notSent, wishesOf, type Form } from './wishes';

/** What cannot be read sooner holds no save back. */
const LONGEST_WAIT = 5000;

/** A value as the user reads it. A related record goes by its name, and rows say only that they differ. */
function textOf(value: unknown): string {
  if (Array.isArray(value)) return '';
  if (isObject(value)) return textOf(Object.entries(value).find(([name]) => name.endsWith('Name'))?.[1]);
  if (typeof value === 'number') return writeNumber(value);
  if (typeof value !== 'string' || !value) return '—';
  return /^\d{4}-\d\d-\d\d/.test(value) && toDate(value)
    ? writeDay(value)
    : `“${trimChar(i18n.t(value), 60)}”`;
}

/** "NetAmount" as a form would call it, and what stands there. */
const written = ({ name, now }: Clash) =>
  `${i18n.t(name.replace(/Id$/, '').replaceAll(/([a-z])([A-Z])/g, '$1 $2'))} ${textOf(now)}`.trim();

/** What the user of a form has read of such changes. */
const told = new WeakMap<Form, string[]>();

/**
 * A form sends its record whole, as it has read it, and would undo what somebody else has changed since. So the record
 * is read again before an open form changes it: what the user has left alone goes out as it is now. Where both have
 * changed the same, nothing is sent: he is told what stands there, his form follows, and his next tap is his word.
 */
export async function lookFirst(operation: ApolloLink.Operation, form: Form) {
  const { client, variables } = operation;
  const wishes = wishesOf(operation);
  const input: Values = isObject(variables.Input) ? variables.Input : variables;
  const source = wishes.source ?? sourceOnShow(client, fieldOf(operation).name, input);
  if (!source || !repeatsSome(saidIn(input), source.before)) return;
  const now = await inTime(LONGEST_WAIT, inPlace(source.read));
  if (!now) return;
  const clashes: Clash[] = [];
  const merged = merge(input, source.before, now, clashes);
  const known = told.get(form) ?? [];
  const news = clashes.map(written).filter((what) => !known.includes(what));
  if (news.length) {
    told.set(form, [...known, ...news]);
    // A colon would part a code from its detail.
    const what = news.join(', ').replaceAll(':', '.');
    throw notSent(i18n.t(CHANGED_MEANWHILE, { what }), wishes, true);
  }
  // In place: what its screen lays into the cache afterwards is made from this.
  Object.assign(input, merged);
}
