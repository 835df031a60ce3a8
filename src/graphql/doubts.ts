import type { DocumentNode } from '@apollo/client';
import { parse } from 'gql.tada';
import { Kind, print } from 'graphql';

import { ME } from '@/utils/me';
import { getItem, removeItem, setItem } from '@/utils/storage';
import { isObject } from '@/utils/string';

import type { Trace } from './trace';
import type { Form } from './wishes';

/** A save as it was sent, of which nobody knows yet whether the server has carried it out. */
export type Doubt = Trace & {
  /** The mutation's own name. */
  name: string;
  mutation: DocumentNode;
  /** Its variables, files by their names. */
  sent: object;
  user?: string;
  /** The form that sent it, as long as it is open. */
  form?: Form;
  /** Where that form comes back, when it was put away with its entries. */
  screen?: string;
  at: number;
  /** The earliest time that its record can bear, by the server's clock. */
  since: number;
  /** When the server has certainly done with it. Not known before its line has broken. */
  doneBy?: number;
  /** The record, once it is known to stand. */
  found?: unknown;
  /** How many parts of the whole stand. */
  done?: number;
  /** It stands, with all its parts: its user may not know that, and send it again, or he has been told. */
  stands?: 'unseen' | 'told';
  /** A part was refused: the record is to go. */
  isTakenBack?: boolean;
};

/** How long the server may go on with what a broken line has brought it. */
export const AFTER_BREAK = 20_000;
/** The same for a request that took too long. */
export const AFTER_TIMEOUT = 30_000;
/** By then it has done with any request, also with a file over a weak network. */
const LONGEST_WORK = 600_000;

const STORE = 'unansweredSaves';
const ANSWERED = 'answeredSaves';
/** How many records are remembered there. Older ones were made too early to be mistaken for a lost one. */
const MANY = 100;
const DAY = 86_400_000;
const SECRET = /passw/i;

let saves: Doubt[] = [];
/** The records that have answered a save: they are not those of another one. */
let answered: unknown[] = [];
let read: Promise<void> | undefined;

/** Documents are kept as texts, functions and secrets not at all. */
const write = (key: string, value: unknown) => {
  if (SECRET.test(key)) return undefined;
  const isDocument = isObject(value) && value.kind === Kind.DOCUMENT;
  return isDocument ? { $document: print(value as unknown as DocumentNode) } : value;
};
const revive = (_key: string, value: unknown) =>
  isObject(value) && typeof value.$document === 'string' ? parse(value.$document) : value;

/** A list comes back from the store as its text. One that cannot be read must not hold up every save from now on. */
async function listIn<Entry>(key: string): Promise<Entry[]> {
  const text = await getItem<string>(key);
  try {
    return text ? (JSON.parse(text, revive) as Entry[]) : [];
  } catch {
    return [];
  }
}

async function readStored() {
  const kept = await listIn<Doubt>(STORE);
  answered = [...answered, ...(await listIn(ANSWERED))];
  const open = kept.filter(({ stands, at }) => !stands || Date.now() - at < DAY);
  const comeBack = (doubt: Doubt) => ({
    // The last run may have ended a moment ago, with its requests on their way.
    doneBy: Math.min(Date.now() + AFTER_BREAK, doubt.at + LONGEST_WORK),
    ...doubt,
    form: undefined,
    screen: doubt.screen ?? doubt.form?.screen,
  });
  saves = [...open.map(comeBack), ...saves];
}

const store = () => (saves.length ? setItem(STORE, JSON.stringify(saves, write)) : removeItem(STORE));

/** A verdict has its record inside. */
const recordsIn = (answer: unknown) =>
  (isObject(answer) ? [answer, ...Object.values(answer)] : []).flatMap((record) =>
    isObject(record) && record.Id ? [record.Id] : [],
  );

/** Whether a form has sent this save, in this run of the app or before its entries came back. */
export const isFrom = (form: Form | undefined, earlier: Doubt) =>
  form !== undefined &&
  (form === earlier.form || (form.screen !== undefined && form.screen === earlier.screen));

/**
 * The saves without an answer, each by itself. None is ended by another one that is answered, nor by a screen that is
 * left, a restart or another user.
 */
export const doubts = {
  /** Settles once those of the last run are back. */
  ready: () => (read ??= readStored()),
  /** Those of the signed-in user. */
  mine: () => saves.filter(({ user }) => user === ME()?.Id),
  /** Notes a save before it goes out: the phone may end the app at any time. */
  begin(doubt: Doubt) {
    saves = [...saves, doubt];
    return store();
  },
  change(doubt: Doubt, facts: Partial<Doubt>) {
    Object.assign(doubt, facts);
    return store();
  },
  /** Ends one with its answer, or without any. */
  async end(doubt: Doubt, answer?: unknown) {
    saves = saves.filter((other) => other !== doubt);
    const made = recordsIn(answer);
    answered = [...made, ...answered].slice(0, MANY);
    await store();
    if (made.length) await setItem(ANSWERED, JSON.stringify(answered));
  },
  /** Whether a record is known to be that of another save. */
  hasAnswered: (Id: unknown) => answered.includes(Id),
  /** A form that is closed corrects nothing any more, unless its entries are kept. */
  async leave(form: Form, isKept: boolean) {
    await doubts.ready();
    const own = saves.filter((doubt) => isFrom(form, doubt));
    for (const doubt of own)
      Object.assign(doubt, { form: undefined, screen: isKept ? form.screen : undefined });
    if (own.length) await store();
  },
};
