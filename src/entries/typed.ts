/*
 * What was entered on each open screen, and what a save has taken along of it. Three things depend on that: whether the user
 * is asked before something closes (useTyped.ts), whether the phone keeps a screen for the next run (unsent.ts), and
 * what he is told of a save that was under way then.
 */
import { isAlike } from '@/utils/alike';
import { plainText } from '@/utils/string';

import { carriedBy, isFile } from './carried';
import { staysForEntries } from './offlineScreens';

/**
 * What an entry is worth to its user. A text is a loss when it is long, when it corrects another, or together with
 * another entry. A choice alone is none: it may only narrow what a page shows. A decision always is, however quickly it is
 * made again: he takes it for done. All that a form or a wizard holds is worth its return with the app, but no question:
 * its fields ask.
 */
export type Worth = 'text' | 'choice' | 'decision' | 'return';

/** What a user has filled in. */
export type Entry = {
  /** The modal in which it stands; the screen itself has no name. */
  place: string;
  worth: Worth;
  /** What stood there before, or what an answered save has carried of it since. */
  before: unknown;
  /** What the last save took along, as long as no answer has come. */
  sent?: { value: unknown };
  now: () => unknown;
  /** It stays while it is out of sight. */
  lasts?: boolean;
  /** It stands for a form: a list of all that was entered there, which is empty again once the form has taken over the saved record. */
  isForm?: boolean;
};

/** A longer text is not typed again in passing, nor are two entries of any length. */
const SHORT = 20;

/** By screen and field. */
const fieldsOn = new Map<string, Map<string, Entry>>();

/** The user changes what a field holds. The first time tells what stood there before. */
export function noteTyped(routeKey: string, field: string, entry: Entry) {
  const fields = fieldsOn.get(routeKey) ?? new Map<string, Entry>();
  fieldsOn.set(routeKey, fields);
  if (!fields.has(field)) fields.set(field, entry);
}

/** Forgets what one field holds, or the whole screen. */
export function forgetTyped(routeKey: string, field?: string) {
  if (field === undefined) fieldsOn.delete(routeKey);
  else fieldsOn.get(routeKey)?.delete(field);
}

/** The user lets go of what closes. */
export function dropTyped(routeKey: string, closes: (entry: Entry) => boolean) {
  const fields = fieldsOn.get(routeKey);
  fields?.forEach((entry, field) => closes(entry) && fields.delete(field));
}

/** What became of a save. Nobody knows that of one without an answer. */
export type Fate = 'saved' | 'refused' | 'unknown';

/** The screen that sends a mutation, and whether its user waits for the answer. */
export type Sender = { key: string; params?: object; waits?: boolean };

/** Those that know nothing of their save yet. */
const senders = new Set<Sender>();

/**
 * A mutation goes out. The function that is given back is told whether what its variables carry is stored now. What was
 * entered on another screen than the one that sends it, `from`, has been handed on to that one: else the same words are
 * chance.
 */
export function noteSending(variables: object, from?: Sender) {
  if (from?.waits) senders.add(from);
  const isCarried = carriedBy(variables);
  const isHandedOn = carriedBy(from?.params ?? {});
  const carried: { fields: Map<string, Entry>; field: string; entry: Entry; own: Entry['sent'] }[] = [];
  for (const [routeKey, fields] of fieldsOn) {
    const isOwn = !from || from.key === routeKey;
    for (const [field, entry] of fields) {
      const value = entry.now();
      if (!isCarried(value) || !(isOwn || isHandedOn(value))) continue;
      entry.sent = { value };
      carried.push({ fields, field, entry, own: entry.sent });
    }
  }
  return (fate: Fate) => {
    if (from) senders.delete(from);
    if (fate === 'unknown') return;
    for (const { fields, field, entry, own } of carried) {
      if (entry.sent === own) entry.sent = undefined;
      if (fate === 'refused') continue;
      // It is no entry any more, whatever its screen shows next, such as the server's own words for it.
      if (!entry.isForm && isAlike(entry.now(), own?.value)) fields.delete(field);
      else entry.before = own?.value;
    }
  };
}

const isSent = ({ sent, now }: Entry) => !!sent && isAlike(sent.value, now());

const isLong = (value: unknown) => isFile(value) || plainText(value).trim().length > SHORT;
const isText = (value: unknown) => !isAlike(plainText(value).trim(), '');

/** Whether it is more than its user would fill in again in passing. */
function isLoss(entries: readonly Entry[]) {
  const typed = entries.filter(({ worth }) => worth !== 'choice');
  const isCorrection = ({ before, now }: Entry) => isText(before) && isText(now());
  if (typed.some((entry) => entry.worth === 'decision' || isLong(entry.now()) || isCorrection(entry)))
    return true;
  // Two fields may show one value: an amount, and the quick choices below it.
  return typed.length > 0 && entries.some(({ now }) => !isAlike(now(), entries[0]?.now()));
}

function isChanged({ isForm, before, sent, now }: Entry) {
  const value = now();
  if (isForm && isAlike(value, [])) return false;
  // What is typed back while its correction is on its way is not what will be stored.
  const isTypedBack = sent && isText(value) && !isAlike(sent.value, value);
  return isTypedBack || !isAlike(before, value);
}

const changedOn = (routeKey: string) => [...(fieldsOn.get(routeKey)?.values() ?? [])].filter(isChanged);

/** Whether a screen, or what closes of it, holds entries that no save has taken along. */
export const holdsTyped = (routeKey: string, closes = (_entry: Entry) => true) =>
  isLoss(changedOn(routeKey).filter((entry) => entry.worth !== 'return' && closes(entry) && !isSent(entry)));

/** What stands in a screen's modals ends with the app. */
const lastingOn = (routeKey: string) => changedOn(routeKey).filter(({ place }) => !place);

/**
 * Whether nobody knows all of a screen to be saved: then it comes back with the app, and be it for one choice. Where nothing
 * is filled in, a choice only narrows what a page shows.
 */
export const holdsUnsent = (routeKey: string) =>
  lastingOn(routeKey).some(({ worth }) => worth !== 'choice' || staysForEntries(routeKey));

/** Whether a save of this screen is on its way, or one without an answer has taken something along. */
export const isSaving = (routeKey: string) =>
  [...senders].some(({ key }) => key === routeKey) || changedOn(routeKey).some(isSent);

/** Whether any open screen does. */
export const isAnythingTyped = () => [...fieldsOn.keys()].some((routeKey) => holdsTyped(routeKey));
