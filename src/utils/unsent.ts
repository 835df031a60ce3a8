import { appVersion } from '@/platform/appVersion';

import { getPrefName } from './savedForms';
import { getItem, removeItem, setItem } from './storage';
import { isObject } from './string';
import { holdsTyped, holdsUnanswered, isSaving } from './typed';

/** A screen as its forms see it. */
export type Screen = { key: string; name: string; params?: object };
/** The screen as the main stack opens it: one inside another navigator goes by the outer one's name. */
type Place = { screen: string; params?: object };
export type OpenScreen = Screen & { place: Place };

type Values = Record<string, unknown>;
/** What a form, a wizard or a screen's own state began with, and what stands in it. */
export type Piece = { began: object; held: object };
/** By the names of those that keep them. */
export type Pieces = Record<string, Piece>;

// A name of the saved forms: another user who signs in on this phone finds none of it.
const STORE = getPrefName('unsent');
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
  const [value] = JSON.parse(text, (_key, held: unknown) =>
    isObject(held) && '$date' in held ? new Date(String(held.$date)) : held,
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

/** What a form began with, without the defaults that its fields have added to it since. */
const startOf = (began: unknown, start: unknown): unknown =>
  isObject(began) && isObject(start) && Object.getPrototypeOf(start) === Object.prototype
    ? Object.fromEntries(Object.entries(start).map(([name, value]) => [name, startOf(began[name], value)]))
    : began;

/** What the user has made of what stood there first. */
export const changesIn = ({ began, held }: Piece): Values => {
  const [before, now] = [began as Values, held as Values];
  const changed = Object.keys({ ...before, ...now }).filter((field) => !isSame(now[field], before[field]));
  return Object.fromEntries(changed.map((field) => [field, now[field]]));
};

/** Holds the pieces of one screen, or of one step of a wizard. */
export class Shelf {
  /** What stands here now. */
  private readonly frames = new Map<string, () => Piece>();
  /** Something was given back. */
  isTaken = false;
  /** What a piece is about has changed since: none of them comes back. */
  isOutdated = false;

  /**
   * `left` waits for its owners. A shelf that `lasts` also keeps what goes out of sight. One that `follows` is of a step
   * that was left: what has been corrected in an earlier one since takes the place of what stood there.
   */
  constructor(
    private left: Pieces = {},
    private readonly lasts = false,
    private readonly follows = false,
  ) {}

  /** What is to stand first where `start` would: the same with all that the user had made of it. */
  find(name: string, start: object): Values | undefined {
    const piece = this.isOutdated ? undefined : this.left[name];
    if (!piece) return undefined;
    const [began, held] = [piece.began as Values, piece.held as Values];
    // What was saved before the app ended is no change.
    const news = Object.entries(start).filter(
      ([field, value]) => !isSameStart(value, startOf(began[field], value)) && !isSame(value, held[field]),
    );
    this.isOutdated = news.length > 0 && !this.follows;
    if (this.isOutdated) return undefined;
    this.isTaken = true;
    return { ...start, ...changesIn(piece), ...Object.fromEntries(news) };
  }

  /** From now on this holds a piece. The function that is given back takes it off. */
  add(name: string, read: () => Piece) {
    this.frames.set(name, read);
    delete this.left[name];
    return () => {
      if (this.frames.get(name) !== read) return;
      if (this.lasts) this.left[name] = read();
      this.frames.delete(name);
    };
  }

  /** What was left here is not wanted any more. */
  clear() {
    this.left = {};
    this.isOutdated = false;
    this.isTaken = false;
  }

  /** Whether something still waits for its owner. */
  get isWaiting() {
    return Object.keys(this.left).length > 0;
  }

  pieces = (): Pieces => ({
    ...this.left,
    ...Object.fromEntries(Array.from(this.frames, ([name, read]) => [name, read()])),
  });
}

type Unsent = {
  /** The key of its route when it was first opened. */
  key: string;
  name: string;
  params: string;
  place: Place;
  pieces: Pieces;
  /** A save without an answer has taken something along. */
  isSaving: boolean;
  /** Texts are at stake. */
  isDear: boolean;
};

const shelves = new Map<string, Shelf>();
/** Of the screens that have come back, by the keys that they have now. */
const firstKeys = new Map<string, string>();
/** What the last run of the app has left, each for the first such screen. */
let waiting: Unsent[] = [];
let isKept = false;
/** Screens that have made their record. */
const made = new Set<string>();
/** Screens that came back with texts that are not saved. */
const dear = new Set<string>();

/** Whether what came back to a screen would be a loss. Otherwise it came back for a choice, or for the place alone. */
export const isDearAgain = (routeKey: string) => dear.has(routeKey);

/** Names a screen, and the same one when it comes back after a restart. */
export const lastingName = (routeKey: string) => firstKeys.get(routeKey) ?? routeKey;

/** Whether what is closed now comes back later. */
export const areEntriesKept = () => isKept;

/** For a wizard whose answers do not name the record that it has made: brought back, they would make another one. */
export const noteMade = (routeKey: string) => void made.add(routeKey);

/** The shelf of a screen that is being opened. */
export function shelfOf({ key, name, params }: Screen): Shelf {
  const old = shelves.get(key);
  if (old) return old;
  const own = waiting.find((kept) => kept.name === name && kept.params === textOf(params ?? {}));
  // The next one that is opened is about something else.
  waiting = waiting.filter((kept) => kept !== own);
  if (own) firstKeys.set(key, own.key);
  if (own?.isDear) dear.add(key);
  const shelf = new Shelf(own?.pieces);
  shelves.set(key, shelf);
  return shelf;
}

/**
 * The phone may end an app that is not in front, also behind its own camera. The screens with entries that nobody knows
 * to be saved are kept on the phone until the user is back, the foremost one last. To that one he `isExpected` to return.
 */
export async function keepUnsent(screens: readonly OpenScreen[], isExpected = false): Promise<void> {
  const keys = new Set(screens.map(({ key }) => key));
  for (const key of shelves.keys()) if (!keys.has(key)) shelves.delete(key);
  const unsent = screens.flatMap(({ key, name, params, place }, at): Unsent[] => {
    const shelf = shelves.get(key);
    const pieces = shelf?.pieces() ?? {};
    const isLeft = Object.keys(pieces).length > 0 && (shelf?.isWaiting || holdsUnanswered(key));
    if (made.has(key) || !(isLeft || (isExpected && at === screens.length - 1))) return [];
    const isUnderWay = isSaving(key);
    const isDear = isUnderWay || holdsTyped(key) || (dear.has(key) && Boolean(shelf?.isWaiting));
    return [
      {
        key: lastingName(key),
        name,
        params: textOf(params ?? {}),
        place,
        pieces,
        isSaving: isUnderWay,
        isDear,
      },
    ];
  });
  if (!unsent.length) return forgetUnsent();
  isKept = true;
  await setItem(STORE, { at: Date.now(), appVersion, screens: textOf(unsent) });
}

let tellHeld = () => {};

/** Whatever keeps entries calls this each time it has taken something in, and every save when it is over. */
export const noteHeld = () => tellHeld();

/** An answer may still come while the app is not in front, and its screen goes on from there. */
export function whenHeld(listener: () => void) {
  tellHeld = listener;
  return () => {
    tellHeld = () => {};
  };
}

/** The app has lived on: nothing has to be brought back. */
export async function forgetUnsent(): Promise<void> {
  if (isKept) await removeItem(STORE);
  isKept = false;
}

/** The screens that the last run has left. Their forms find what stood there when they are opened. */
export async function readUnsent(): Promise<{ places: Place[]; wasSaving: boolean }> {
  const kept = await getItem<{ at: number; appVersion: string; screens: string }>(STORE);
  const isOurs = kept && kept.appVersion === appVersion && Date.now() - kept.at < ENTRIES_LAST;
  waiting = isOurs ? (valueOf(kept.screens) as Unsent[]) : [];
  if (kept) await removeItem(STORE);
  isKept = false;
  return {
    places: waiting.map(({ place }) => place),
    wasSaving: waiting.some((screen) => screen.isSaving),
  };
}
