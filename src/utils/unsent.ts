/*
 * The phone may end an app that is not in front, also behind its own camera. The way of an entry from the tap to its
 * return:
 *   1. Its form has a slot on the shelf of its screen (hooks/useKept.ts). There lies the form's piece: what stood in it
 *      before the user came, and what stands in it now. typed.ts notes whether a save has taken the entry along.
 *   2. When the app goes to the background, or the session ends, the phone keeps the shelves of all open screens with
 *      entries that nobody knows to be saved.
 *   3. The next start opens these screens again under their own keys, with the way back from there
 *      (navigation/useUnsent.ts). So each finds its own shelf, and no other screen ever does.
 *   4. The form is restored from its piece: it begins with what the user had made of it. If what it is about has changed
 *      meanwhile, the whole shelf is dropped, with a word why. Then the phone forgets what it has kept.
 */
import type { NavigationState } from '@react-navigation/native';

import { appVersion } from '@/platform/appVersion';

import { holds } from './alike';
import { getPrefName } from './savedForms';
import { getItem, removeItem, setItem } from './storage';
import { isObject } from './string';
import { holdsTyped, holdsUnsent, isSaving, noteTyped } from './typed';

type Values = Record<string, unknown>;
/** What a form, a wizard or a screen's own state began with, and what stands in it. */
export type Piece = { before: object; now: object };
/** By the names of those that keep them. */
export type Pieces = Record<string, Piece>;

// A name of the saved forms: another user who signs in on this phone finds none of it.
const KEY = getPrefName('unsentScreens');
/** Whoever comes back later begins anew. */
const ENTRIES_LAST = 12 * 60 * 60 * 1000;
const SECRET = /passw/i;

/** Neither files nor secrets outlast the app. */
const isLost = (name: string, value: unknown): boolean =>
  SECRET.test(name) ||
  value instanceof Blob ||
  (Array.isArray(value) ? value.some((part) => isLost('', part)) : isObject(value) && 'uri' in value);

/** Dates are to come back as dates. */
const textOf = (value: unknown): string =>
  JSON.stringify([value], function (this: Values, key, written: unknown) {
    if (isLost(key, this[key])) return undefined;
    return this[key] instanceof Date ? { $date: written } : written;
  });

const valueOf = (text: string): unknown => {
  const [value] = JSON.parse(text, (_key, part: unknown) =>
    isObject(part) && '$date' in part ? new Date(String(part.$date)) : part,
  ) as unknown[];
  return value;
};

const isSame = (one: unknown, other: unknown) => textOf(one) === textOf(other);

/**
 * A moment to the millisecond, also inside a temporary identifier, is the one at which a form was opened: the next
 * begins with another.
 */
const OPENING =
  /\{"\$date":"[^"]+\.(?!000)\d{3}Z"\}|"(?:tmp-)?\d{13}(?:-\w*)?"|\{"hour":"\d\d","minute":"\d\d"\}/g;
const isSameStart = (one: unknown, other: unknown) =>
  textOf(one).replace(OPENING, 'now') === textOf(other).replace(OPENING, 'now');

/** What stood there before, without the defaults that fields have added to it since. */
const startOf = (before: unknown, start: unknown): unknown =>
  isObject(before) && isObject(start) && Object.getPrototypeOf(start) === Object.prototype
    ? Object.fromEntries(Object.entries(start).map(([name, value]) => [name, startOf(before[name], value)]))
    : before;

const isBlank = (value: unknown) => holds(undefined, value);

/** What the user has made of what stood there before. */
export function enteredIn(piece: Piece): Values {
  const [before, now] = [piece.before as Values, piece.now as Values];
  const changed = Object.keys({ ...before, ...now }).filter((field) => !isSame(now[field], before[field]));
  return Object.fromEntries(changed.map((field) => [field, now[field]]));
}

/** Holds the pieces of one screen, or of one step of a wizard. */
export class Shelf {
  /** Of the forms that are drawn. */
  private readonly open = new Map<string, () => Piece>();
  /** What a piece is about has changed since: none of them comes back. */
  isOutdated = false;

  /**
   * Pieces that are `waiting` are those of forms that are not drawn now. A shelf that `lasts` also keeps what goes out of
   * sight. One that `follows` is of a step that was left: what has been corrected in an earlier one since takes the
   * place of what stood there.
   */
  constructor(
    private waiting: Pieces = {},
    private readonly lasts = false,
    private readonly follows = false,
  ) {}

  /** What is to stand first where `start` would: the same with all that the user had made of it. */
  find(name: string, start: object): Values | undefined {
    const piece = this.isOutdated ? undefined : this.waiting[name];
    if (!piece) return undefined;
    const [before, now] = [piece.before as Values, piece.now as Values];
    // What was saved before the app ended is no change.
    const news = Object.entries(start).filter(([field, value]) => {
      const stood = startOf(before[field], value);
      // A form may begin before its record is read. And a gap that somebody has filled is news for whoever filled it, too.
      const isGap = isBlank(value) || (isBlank(stood) && isBlank(now[field]));
      return !isGap && !isSameStart(value, stood) && !isSame(value, now[field]);
    });
    this.isOutdated = news.length > 0 && !this.follows;
    return this.isOutdated ? undefined : { ...start, ...enteredIn(piece), ...Object.fromEntries(news) };
  }

  /** The form is drawn, and tells its piece itself from now on. The function that is given back takes it off. */
  add(name: string, read: () => Piece) {
    this.open.set(name, read);
    delete this.waiting[name];
    return () => {
      if (this.open.get(name) !== read) return;
      if (this.lasts) this.waiting[name] = read();
      this.open.delete(name);
    };
  }

  /** What waits here is not wanted any more. */
  clear() {
    this.waiting = {};
    this.isOutdated = false;
  }

  /** Whether a form has yet to be restored. */
  get isWaiting() {
    return Object.values(this.waiting).some((piece) => Object.keys(enteredIn(piece)).length > 0);
  }

  pieces = (): Pieces => ({
    ...this.waiting,
    ...Object.fromEntries(Array.from(this.open, ([name, read]) => [name, read()])),
  });
}

/** What came back is worth as much as before: a decision if its loss would have led to a question. */
type RestoredWorth = 'decision' | 'choice';
type Screen = { shelf: Shelf; worth?: RestoredWorth; hasMade?: boolean };

/** The screens of this run, by the keys of their routes. */
const known = new Map<string, Screen>();

function screenOf(routeKey: string): Screen {
  const screen = known.get(routeKey) ?? { shelf: new Shelf() };
  known.set(routeKey, screen);
  return screen;
}

export const shelfOf = (routeKey: string) => screenOf(routeKey).shelf;

export const restoredWorth = (routeKey: string) => screenOf(routeKey).worth ?? 'choice';

/** For a wizard whose answers do not name the record that it has made: brought back, they would make another one. */
export const noteMade = (routeKey: string) => void (screenOf(routeKey).hasMade = true);

type Routes = NavigationState['routes'];
/** One that holds a navigator itself has a `state`. */
type Route = { key?: string; state?: { routes: readonly Route[] } };

type KeptScreen = { pieces: Pieces; worth: RestoredWorth; isSaving: boolean };
export type Unsent = {
  at: number;
  appVersion: string;
  routes: Routes;
  /** By the keys of their routes. */
  kept: Record<string, KeptScreen>;
};

/** What of a screen is to be kept. To the one that `isExpected` the user returns in any case. */
function unsentOn(routeKey: string, isExpected: boolean): KeptScreen | undefined {
  const { shelf, hasMade } = screenOf(routeKey);
  const pieces = shelf.pieces();
  const hasEntries = Object.keys(pieces).length > 0 && holdsUnsent(routeKey);
  if (hasMade || !(hasEntries || isExpected)) return undefined;
  const isUnderWay = isSaving(routeKey);
  const worth = isUnderWay || holdsTyped(routeKey) ? 'decision' : 'choice';
  return { pieces, worth, isSaving: isUnderWay };
}

/** The screen itself, or all that stand in it. */
const keysOf = ({ key = '', state }: Route): string[] => state?.routes.flatMap(keysOf) ?? [key];

let isKept = false;

/** Whether what is closed now comes back later. */
export const areEntriesKept = () => isKept;

/**
 * Keeps on the phone what the open screens hold, until the user is back, and with it the way back from there. `expected` is
 * the one to which he returns from where the app has sent him.
 */
export async function keepUnsent({ routes: open }: { routes: Routes }, expected?: string): Promise<void> {
  const kept: Unsent['kept'] = {};
  for (const routeKey of open.flatMap(keysOf)) {
    const screen = unsentOn(routeKey, routeKey === expected);
    if (screen) kept[routeKey] = screen;
  }
  const last = open.findLastIndex((route) => keysOf(route).some((routeKey) => kept[routeKey]));
  if (last === -1) return forgetUnsent();
  const routes = open.slice(0, last + 1).filter(({ key }) => !known.get(key)?.hasMade);
  isKept = true;
  const unsent: Unsent = { at: Date.now(), appVersion, routes, kept };
  await setItem(KEY, textOf(unsent));
}

/** The app lives on: nothing has to be brought back, unless the screen in front still waits for its entries. */
export async function forgetUnsent(inFront = ''): Promise<void> {
  if (!isKept || known.get(inFront)?.shelf.isWaiting) return;
  isKept = false;
  await removeItem(KEY);
}

let tellEntries = () => {};

/** Whatever holds entries calls this each time it has taken something in, and every save when it is over. */
export const noteEntries = () => tellEntries();

/** An answer may still come while the app is not in front, and its screen goes on from there. */
export function whenEntriesChange(listener: () => void) {
  tellEntries = listener;
  return () => {
    tellEntries = () => {};
  };
}

/** What the last run has left. A text that nobody can read is as good as none. */
export async function readUnsent(): Promise<Unsent | undefined> {
  const text = await getItem<string>(KEY);
  isKept = Boolean(text);
  try {
    const unsent = valueOf(text ?? '') as Unsent;
    return unsent.appVersion === appVersion && Date.now() - unsent.at < ENTRIES_LAST ? unsent : undefined;
  } catch {
    return undefined;
  }
}

/** Fills the shelves of screens that are to be opened again. */
export function restoreUnsent({ kept }: Unsent) {
  for (const [routeKey, { pieces, worth }] of Object.entries(kept)) {
    const shelf = new Shelf(pieces);
    known.set(routeKey, { shelf, worth });
    // Until its forms are drawn, the screen answers for them. No save carries the name that stands for what waits.
    const now = () => (shelf.isWaiting ? routeKey : '');
    noteTyped(routeKey, KEY, { place: '', worth, before: '', now, lasts: true });
  }
}
