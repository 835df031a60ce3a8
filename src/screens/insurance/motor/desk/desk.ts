import { useCallback, useSyncExternalStore } from 'react';

import { client } from '@/graphql/client';
import { changesUnderWay } from '@/graphql/inTurn';
import { equals } from '@/utils/string';

import type { Motor } from '../../shared/documents';
import { withFigures } from '../../shared/withFigures';
import { MOTORQUOTES, type Quote, type QuoteAnswer } from '../documents';
import { COMPREHENSIVE } from '../rules/policyTypes';

/** By these names they are asked, and their logos stored. */
export const insurers = ['Reliance', 'Go Digit', 'United India'];

/** What the insurers have said about one vehicle. */
export type Desk = {
  /** The record that they were asked about. */
  asked?: Motor;
  /** By insurer; empty before the first round. */
  cards: Record<string, readonly Quote[] | 'asking' | 'failed'>;
  /** The reasons of those who refused. */
  errList: Record<string, string>;
  /** The first value that was quoted, and the range over all insurers; 0 while there is none. */
  idv: number;
  minIdv: number;
  maxIdv: number;
  currentNCB: number;
};

const noValue = { idv: 0, minIdv: 0, maxIdv: 0 };
const empty: Desk = { ...noValue, cards: {}, errList: {}, currentNCB: 0 };

// Kept outside the screens: an editor over the desk needs the range of values.
const desks = new Map<string, Desk>();
const rounds = new Map<string, number>();
const readers = new Set<() => void>();

export const deskOf = (Id: string): Desk => desks.get(Id) ?? empty;

function put(Id: string, desk: Desk) {
  desks.set(Id, desk);
  for (const reader of readers) reader();
}

function nextRound(Id: string): number {
  const round = (rounds.get(Id) ?? 0) + 1;
  rounds.set(Id, round);
  return round;
}

function merge(desk: Desk, insurer: string, answer: QuoteAnswer | null | undefined): Desk {
  const quotes = answer?.MotorQuotes ?? [];
  const reasons = answer?.Resp ?? [];
  const errList = { ...desk.errList };
  if (reasons.length) errList[insurer] = reasons.map((reason) => `'${reason}' `).join(' ');
  else if (answer) delete errList[insurer];
  const card: Desk['cards'][string] = answer ? (reasons.length ? [] : quotes) : 'failed';
  const merged = { ...desk, errList, cards: { ...desk.cards, [insurer]: card } };

  const [first] = quotes;
  if (!first) return merged;
  const lowest = first.MinIdv ?? desk.minIdv;
  return {
    ...merged,
    idv: desk.idv || (first.Idv ?? 0),
    minIdv: desk.minIdv ? Math.min(desk.minIdv, lowest) : lowest,
    maxIdv: Math.max(desk.maxIdv, first.MaxIdv ?? 0),
    currentNCB: first.CurrentNCB ?? 0,
  };
}

export const policyTypeOf = (motor?: Pick<Motor, 'SubType'>): string => motor?.SubType || COMPREHENSIVE;

const ofVehicle = ['VehicleModelId', 'RegistrationDate', 'ManufactureDate'] as const;
const ofCover = [
  ...ofVehicle,
  'RegNo',
  'SubType',
  'VehicleIdv',
  'Addons',
  'BusinessType',
  'OwnerTransfer',
  'PrevInsurerName',
  'PrevSubType',
  'PrevExpiry',
  'PrevClaim',
  'PrevNcbPerc',
] as const;
const isAlike = (names: readonly (keyof Motor)[], motor: Motor, asked?: Motor) =>
  Boolean(asked) && names.every((name) => equals(motor[name], asked?.[name]));

/**
 * Asks every insurer once, for what is `stored` by then. Each card shows as its own answer comes; answers of earlier rounds
 * count for nothing.
 */
export async function askQuotes(
  motor: Motor,
  stored: Promise<unknown> = Promise.all(changesUnderWay(motor.Id, ofCover)),
): Promise<void> {
  const { Id, Type: MotorType } = motor;
  const PolicyType = policyTypeOf(motor);
  const round = nextRound(Id);
  const desk = deskOf(Id);
  put(Id, {
    ...desk,
    ...(!isAlike(ofVehicle, motor, desk.asked) && noValue),
    ...(!isAlike(ofCover, motor, desk.asked) && { errList: {} }),
    asked: motor,
    cards: Object.fromEntries(insurers.map((insurer) => [insurer, 'asking'])),
  });

  await stored;
  // What was stored has brought a round of its own.
  if (rounds.get(Id) !== round) return;
  const ask = async (Insurer: string) => {
    const variables = { Input: { Id, Insurer, PolicyType, MotorType } };
    // A request that is under way was made for the record as it was. One that fails takes no other insurer's quotes away.
    const context = { queryDeduplication: false, askedOn: 'none' };
    const result = await client
      .query({ query: MOTORQUOTES, variables, fetchPolicy: 'no-cache', context })
      .catch(() => undefined);
    if (rounds.get(Id) === round) put(Id, merge(deskOf(Id), Insurer, withFigures(result?.data?.MotorQuotes)));
  };
  await Promise.all(insurers.map(ask));
}

/** Quotes are for the record as it stands, wherever and however late it was changed. */
export function keepQuoted(motor: Motor) {
  if (!isAlike(ofCover, motor, deskOf(motor.Id).asked)) void askQuotes(motor);
}

/** Forgets a vehicle's quotes, also those that are still on their way. */
export function closeDesk(Id: string) {
  nextRound(Id);
  desks.delete(Id);
}

function subscribe(reader: () => void) {
  readers.add(reader);
  return () => void readers.delete(reader);
}

export const useDesk = (Id: string): Desk =>
  useSyncExternalStore(
    subscribe,
    useCallback(() => deskOf(Id), [Id]),
  );
