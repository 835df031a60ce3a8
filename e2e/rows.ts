// How each screen is opened: `screens/<feature>.ts` gives every route a user, and parameters from the seeded records.
import { readdirSync } from 'node:fs';
import { join } from 'node:path';

import type { Rec } from '../local-platform/engine/records';
import type { Db } from '../local-platform/engine/store';
import { signIns } from '../local-platform/server';
import type { RouteName, Routes } from '../src/utils/navigation';

type Given<Name> = Name extends RouteName ? Routes[Name] : undefined;
export type Make<Params> = (db: Db, me: Rec<'User'>) => Params;

export type Traits = {
  /** A key of `signIns`, or "nobody"; the partner without it. */
  as?: string;
  /** Names of buttons to press, for what lies inside the route: a section, a tab, a sheet. */
  taps?: (string | RegExp)[];
  /** Why the screen has no button that leaves it. */
  noWayBack?: string;
  /** Which page it is, of a route that holds navigators of its own. */
  page?: string;
  /** Why what was entered there may be gone when the phone has ended the app. docs/screens.md explains each. */
  forgets?: 'filter' | 'look-up' | 'sheet' | 'saved';
  /** The route that is shown instead, when this one sends its users on. */
  leadsTo?: RouteName;
};

type Row<Name> = Traits &
  (undefined extends Given<Name> ? { params?: Make<Given<Name>> } : { params: Make<Given<Name>> });

/** A row or several for each of a feature's routes. Other routes may be added, such as the lead view for a section. */
export type Rows<Table> = { [Name in keyof Table]: Row<Name> | Row<Name>[] } & {
  [Name in RouteName]?: Row<Name> | Row<Name>[];
};

type AnyRow = Traits & { params?: Make<object | undefined> };
export type Opening = AnyRow & { route: string; as: string; title: string };

export const featureNames = readdirSync(join(import.meta.dirname, 'screens')).map((file) =>
  file.slice(0, -3),
);

/** The features that `OPEN` names, else all. */
export const chosenFeatures: string[] = process.env.OPEN?.split(',') ?? featureNames;

export async function openingsOf(feature: string): Promise<Opening[]> {
  const { rows } = (await import(`./screens/${feature}.ts`)) as { rows: Record<string, AnyRow | AnyRow[]> };
  return Object.entries(rows).flatMap(([route, given]) =>
    [given].flat().map(({ as = 'partner', ...row }) => {
      const title = [row.page ?? route, ...(row.taps ?? []).map(String)].join(' > ');
      return { ...row, route, as, title: as === 'partner' ? title : `${title} (${as})` };
    }),
  );
}

/** The number of somebody to sign in as, by key or by number; none for "nobody". */
export function mobileOf(as: string): string | undefined {
  if (as === 'nobody') return undefined;
  if (/^\d{10}$/.test(as)) return as;
  const user = signIns.find(({ key }) => key === as);
  if (!user) throw new Error(`"${as}" is none of nobody, ${signIns.map(({ key }) => key).join(', ')}`);
  return user.mobile;
}

export const paramsOf = ({ params, as }: Opening, db: Db) =>
  params?.(db, db.find('User', { Mobile: mobileOf(as) })!);

type Nested = { screen?: string; params?: Nested };

/** What is wrong if other routes are in front than the row's own, with its page inside. */
export function strayed({ route, page, leadsTo }: Opening, params: object | undefined, inFront: string[]) {
  const { screen, params: inner } = (page ? params : {}) as Nested;
  const wanted = [leadsTo ?? route, screen, inner?.screen].filter((name) => name !== undefined);
  return wanted.every((name) => inFront.includes(name)) ? [] : [`${inFront.join(' > ')} is in front`];
}

/** A form of several steps goes back by one each time that it is to be closed. */
const STEPS = 6;

/** Opens a row until its screen is in front, and says what is shown instead when it does not come. */
export async function bringUp(
  row: Opening,
  params: object | undefined,
  open: () => Promise<void>,
  routesInFront: () => string[] | Promise<string[]>,
): Promise<string[]> {
  const before = String(await routesInFront());
  for (let step = 1; ; step += 1) {
    // oxlint-disable-next-line no-await-in-loop -- one step after the other
    await open();
    // oxlint-disable-next-line no-await-in-loop
    const names = await routesInFront();
    const stray = strayed(row, params, names);
    if (!stray.length || step === STEPS || String(names) !== before) return stray;
  }
}

/** Openings by their user, so that each signs in once. */
export const byUser = (openings: Opening[]): [string, Opening[]][] =>
  [...new Set(openings.map(({ as }) => as))].map((as) => [as, openings.filter((row) => row.as === as)]);

/** The newest lead that a user brought in, of one product or of any. */
export const leadOf = (db: Db, me: Rec<'User'>, ProductType?: string) =>
  db
    .where('Lead', { ReferrerId: me.Id, ...(ProductType && { ProductType }) })
    .toSorted((a, b) => String(b.CreatedAt).localeCompare(String(a.CreatedAt)))[0]!;

/** What a value looks like that was written out without having been looked at. */
export const debris = /\bundefined\b|\bNaN\b|Invalid Date|\[object Object\]|\bInfinity\b|Oops! an error/;
