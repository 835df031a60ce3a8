import { isAlike } from '@/utils/alike';
import { dayFromServer, toDateStr } from '@/utils/dates';
import { equals, isObject } from '@/utils/string';

import { inKindOf } from './savedLink';

export type Values = Record<string, unknown>;

/** What the user and somebody else have changed differently: its name in the input, and what stands there now. */
export type Clash = { name: string; now: unknown };

const isRecord = (value: unknown): value is Values =>
  isObject(value) && (value.constructor === Object || value.constructor === undefined);
const isRows = (value: unknown): value is Values[] =>
  Array.isArray(value) && value.length > 0 && value.every(isRecord);

const isNothing = (value: unknown) => isAlike(value, null);
/** What every record begins with is nobody's word about it. */
const isBeginning = (value: unknown) => isNothing(value) || value === 'Pending' || value === 'Open';

/** Sends the record to its approvers again. No user enters it. */
const isCommand = (name: string, value: unknown) => name === 'ApprovalStatus' || value === 'Draft';

/**
 * What a record says about a field of an input; nothing where it does not know it. A related record may stand in the
 * place of its identifier, and rows may have another name there.
 */
export function valueIn(record: Values, name: string, sent: unknown): unknown {
  if (name in record) return record[name];
  const related = /.Id$/.test(name) ? record[name.slice(0, -2)] : undefined;
  if (related !== undefined) return isRecord(related) ? related.Id : related;
  if (!isRows(sent)) return undefined;
  const names = Object.keys(sent[0]!);
  return Object.values(record).find((rows) => isRows(rows) && names.every((key) => key in rows[0]!));
}

/** What a record says, as an input says it: the fields of `sent`, in its kinds and its way to write a day. */
function asSent(sent: unknown, value: unknown): unknown {
  if (isRows(sent) && Array.isArray(value)) return value.map((row) => asSent(sent[0], row));
  if (isRecord(sent) && isRecord(value))
    return Object.fromEntries(
      Object.entries(sent).map(([name, part]) => {
        const known = valueIn(value, name, part);
        return [name, known === undefined ? part : asSent(part, known)];
      }),
    );
  const isDay = typeof sent === 'string' && /^\d{4}-\d\d-\d\d$/.test(sent);
  if (isDay && typeof value === 'string' && value) return toDateStr(dayFromServer(value));
  return inKindOf(sent, value);
}

/** The same row of another version: by its identifier, or else by its place. */
const sameRow = (rows: readonly Values[], row: Values, at: number) =>
  row.Id && rows[0]?.Id ? rows.find(({ Id }) => Id === row.Id) : rows[at];

/** Whether a field of the input stands as the form took it from the record, be it from another field for want of its own. */
function isLeftAlone(sent: unknown, value: unknown, record: Values) {
  if (isAlike(asSent(sent, value), sent)) return true;
  return isNothing(value) && typeof sent === 'string' && Object.values(record).includes(sent);
}

function mergeField(name: string, sent: unknown, old: Values, newer: Values, clashes: Clash[]): unknown {
  const [before, now] = [valueIn(old, name, sent), valueIn(newer, name, sent)];
  if (name === 'Id' || now === undefined || equals(before, now) || isCommand(name, sent)) return sent;
  if (isNothing(before) && isBeginning(now)) return sent;
  if (isRecord(sent) && isRecord(before) && isRecord(now)) return merge(sent, before, now, clashes);
  if (isRows(sent) && isRows(before) && isRows(now) && before.length === now.length) {
    const rows = sent.map((row, at) => [row, sameRow(before, row, at), sameRow(now, row, at)] as const);
    if (sent.length === now.length && rows.every((versions) => versions.every(Boolean)))
      return rows.map(([row, was, is]) => merge(row, was!, is!, clashes));
  }
  const theirs = asSent(sent, now);
  if (isLeftAlone(sent, before, old)) return theirs;
  // What is left out brings nothing back.
  if (sent !== undefined && !isAlike(theirs, sent))
    clashes.push({ name, now: newer[name.replace(/Id$/, '')] ?? now });
  return sent;
}

/**
 * An input that was made from an `old` record, for the `newer` one: what the user has left alone is what somebody else
 * has made of it, the rest is his own. `clashes` gets what both have changed.
 */
export const merge = (sent: Values, old: Values, newer: Values, clashes: Clash[]): Values =>
  Object.fromEntries(
    Object.entries(sent).map(([name, value]) => [name, mergeField(name, value, old, newer, clashes)]),
  );

/** Whether an input says again what its record says: only that can undo what somebody else has changed. */
export const repeatsSome = (sent: Values, record: Values): boolean =>
  Object.entries(sent).some(([name, value]) => {
    const known = valueIn(record, name, value);
    if (name === 'Id' || known === undefined || isCommand(name, value)) return false;
    if (isRecord(value) && isRecord(known)) return repeatsSome(value, known);
    if (isRows(value) && isRows(known))
      return value.some((row, at) => repeatsSome(row, sameRow(known, row, at) ?? {}));
    return isLeftAlone(value, known, record);
  });
