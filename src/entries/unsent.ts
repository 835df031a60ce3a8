/*
 * What the phone keeps of the open screens: it may end an app that is not in front, also behind its own camera.
 * docs/entries.md tells the whole way of an entry.
 */
import type { NavigationState } from '@react-navigation/native';

import { getPrefName } from '@/utils/savedForms';
import { getItem, removeItem, setItem } from '@/utils/storage';
import { isObject } from '@/utils/string';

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

  /** Pieces that are `waiting` are those of forms that are not drawn now. A shelf that `lasts` also keeps what goes out of sight. */
  constructor(
    private waiting: Pieces = {},
    private readonly lasts = false,
  ) {}

  /** What is to stand first where `start` would: the same with all that the user had made of it. */
  find(name: string, start: Values): Piece | undefined {
    const piece = this.waiting[name];
    if (!piece) return undefined;
    const entered = enteredIn(piece);
    // What he has emptied looks like what has yet to be read: only what stood there tells them apart.
    const emptied = Object.entries(piece.before).filter(
      ([field]) => field in entered && !entered[field] && !start[field],
    );
    return { before: { ...start, ...Object.fromEntries(emptied) }, now: { ...start, ...entered } };
  }

  /** What the form began with, before the phone ended the app. */
  knownIn = (name: string) => this.waiting[name]?.before as Values | undefined;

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

  /** What waits here cannot be drawn: an earlier version of the app may have kept it in another form. */
  clear = () => void (this.waiting = {});

  /** Whether a form has yet to be restored. */
  get isWaiting() {
    return Object.values(this.waiting).some((piece) => Object.keys(enteredIn(piece)).length > 0);
  }

  pieces = (): Pieces => ({
    ...this.waiting,
    ...Object.fromEntries(Array.from(this.open, ([name, read]) => [name, read()])),
  });
}

type Screen = {
  shelf: Shelf;
  /** What came back is worth as much as before: a decision if its loss would have led to a question. */
  worth?: 'decision' | 'choice';
  hasMade?: boolean;
};

/** The screens of this run, by the keys of their routes. */
const known = new Map<string, Screen>();

function screenOf(routeKey: string): Screen {
  const screen = known.get(routeKey) ?? { shelf: new Shelf() };
  known.set(routeKey, screen);
  return screen;
}

export const shelfOf = (routeKey: string) => screenOf(routeKey).shelf;

/** Whether the loss of what came back would have led to a question. */
export const wasLoss = (routeKey: string) => screenOf(routeKey).worth === 'decision';

/** For a wizard whose answers do not name the record that it has made: brought back, they would make another one. */
export const noteMade = (routeKey: string) => void (screenOf(routeKey).hasMade = true);

type Routes = NavigationState['routes'];
/** One that holds a navigator itself has a `state`. */
type Route = { key?: string; state?: { routes: readonly Route[] } };

type KeptScreen = Required<Pick<Screen, 'worth'>> & { pieces: Pieces; isSaving: boolean };
export type Unsent = {
  at: number;
  routes: Routes;
  /** By the keys of their routes. */
  kept: Record<string, KeptScreen>;
};

/** What of a screen is to be kept. To the one that `isExpected` the user returns in any case. */
function unsentOn(routeKey: string, isExpected: boolean): KeptScreen | undefined {
  const screen = screenOf(routeKey);
  const pieces = screen.shelf.pieces();
  const isUnderWay = isSaving(routeKey);
  const hasEntries = Object.keys(pieces).length > 0 && holdsUnsent(routeKey);
  const waits = screen.shelf.isWaiting;
  if (screen.hasMade || !(isUnderWay || hasEntries || waits || isExpected)) return undefined;
  const isLoss = isUnderWay || holdsTyped(routeKey) || (waits && screen.worth === 'decision');
  const worth = isLoss ? 'decision' : 'choice';
  return { pieces, worth, isSaving: isUnderWay };
}

/** Screens that hold a navigator, as the last run has left them: until that is drawn, they tell nothing of what stands in it. */
let undrawn: readonly Route[] = [];

const whole = <Any extends Route>(route: Any) =>
  route.state ? route : ((undrawn.find(({ key }) => key === route.key) as Any | undefined) ?? route);

/** The screen itself, or all that stand in it. */
const keysOf = ({ key = '', state }: Route): string[] => state?.routes.flatMap(keysOf) ?? [key];

let isKept = false;

/** Whether what is closed now comes back later. */
export const areEntriesKept = () => isKept;

/**
 * Keeps on the phone what the open screens hold, until the user is back, and with it the way back from there. `expected` is
 * the one to which he returns from where the app has sent him.
 */
export async function keepUnsent({ routes: drawn }: { routes: Routes }, expected?: string): Promise<void> {
  const open = drawn.map(whole);
  const kept: Unsent['kept'] = {};
  for (const routeKey of open.flatMap(keysOf)) {
    const screen = unsentOn(routeKey, routeKey === expected);
    if (screen) kept[routeKey] = screen;
  }
  const last = open.findLastIndex((route) => keysOf(route).some((routeKey) => kept[routeKey]));
  if (last === -1) return forgetUnsent();
  const routes = open.slice(0, last + 1).filter(({ key }) => !known.get(key)?.hasMade);
  isKept = true;
  const unsent: Unsent = { at: Date.now(), routes, kept };
  await setItem(KEY, textOf(unsent));
}

/** The app lives on: nothing has to be brought back, unless the screen in front still waits for its entries. */
export async function forgetUnsent(inFront = ''): Promise<void> {
  const screens = keysOf(whole({ key: inFront })).map(screenOf);
  if (!isKept || screens.some(({ shelf }) => shelf.isWaiting)) return;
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
    return Date.now() - unsent.at < ENTRIES_LAST ? unsent : undefined;
  } catch {
    return undefined;
  }
}

/** Gives the screens that are to be opened again what was entered there. */
export function restoreUnsent({ routes, kept }: Unsent) {
  undrawn = routes.filter(({ state }) => state);
  for (const [routeKey, { pieces, worth }] of Object.entries(kept)) {
    const screen: Screen = { shelf: new Shelf(pieces), worth };
    known.set(routeKey, screen);
    // Until its forms are drawn, the screen answers for them. No save carries the name that stands for what waits.
    const now = () => (screen.shelf.isWaiting ? routeKey : '');
    noteTyped(routeKey, KEY, { place: '', worth, before: '', now, lasts: true });
  }
}
