import { sumOf } from '../engine/amounts';
import { addDays, dayMs, today } from '../engine/clock';
import type { Rec } from '../engine/records';
import type { Db } from '../engine/store';
import { navOn, round, stampOf, tradingDay, type Scheme } from './funds.navs';

/**
 * The one ledger of mutual funds. Only transactions are stored: `post` adds one, and every holding, value and gain
 * is worked out from them for the day that is asked.
 */

export type Folio = Rec<'MfFolio'>;
type Txn = Rec<'MfTransaction'>;

type Sum = 'TotPurch' | 'TotSwIn' | 'TotRed' | 'TotSwOut' | 'TotDivReinv' | 'TotDivPaid';
type Kind = readonly [TxnDesc: string, units: 1 | -1 | 0, sum?: Sum];

/** By `TxnTypeId`: its name, which way the units go, and the total that counts its amount. */
export const kinds = {
  P: ['Purchase', 1, 'TotPurch'],
  SIP: ['SIP Purchase', 1, 'TotPurch'],
  TICOB: ['Transfer In', 1, 'TotPurch'],
  SI: ['Switch In', 1, 'TotSwIn'],
  STPI: ['STP In', 1, 'TotSwIn'],
  DR: ['Dividend Reinvest', 1, 'TotDivReinv'],
  // The two registrars have a word each for it.
  R: ['Redemption', -1, 'TotRed'],
  RED: ['Redeem', -1, 'TotRed'],
  SWP: ['SWP Withdrawal', -1, 'TotRed'],
  TOCOB: ['Transfer Out', -1, 'TotRed'],
  SO: ['Switch Out', -1, 'TotSwOut'],
  STPO: ['STP Out', -1, 'TotSwOut'],
  DP: ['Dividend Payout', 0, 'TotDivPaid'],
  PREJ: ['Purchase Rejection', 0],
} as const satisfies Record<string, Kind>;
export type KindId = keyof typeof kinds;

const kindOf = (txn: Txn): Kind => kinds[txn.TxnTypeId as KindId];
export const tradeDayOf = (txn: Txn) => txn.TradDt?.slice(0, 10) ?? '';

export function schemeOf(db: Db, folio: Folio): Scheme {
  const scheme = db.get('MfuScheme', folio.MfuSchemeId);
  if (!scheme) throw new Error(`Folio ${folio.FolioNo} has no scheme`);
  return scheme;
}

/** The investor's line for a scheme under a folio number; opened when there is none yet. */
export function openFolio(
  db: Db,
  investor: Rec<'MfUser'>,
  scheme: Scheme,
  FolioNo: string,
  day = today(),
): Folio {
  return (
    db.find('MfFolio', { MfUserId: investor.Id, FolioNo, MfuSchemeId: scheme.Id }) ??
    db.insert('MfFolio', {
      FolioNo,
      Rta: scheme.FundDetail?.Registrar,
      AmcCode: scheme.FundCode,
      InvName: investor.FullName,
      Pan: investor.Pan,
      InvStartDt: stampOf(tradingDay(day)),
      MfUserId: investor.Id,
      MfAmcId: db.find('MfAmc', { AmcCode: scheme.FundCode })?.Id,
      MfSchemeId: scheme.MfSchemeId,
      MfuSchemeId: scheme.Id,
    })
  );
}

export type Entry = { kind: KindId; day?: string; SipRegNo?: string | null } & (
  | { amount: number; units?: undefined }
  | { units: number; amount?: undefined }
);

/** Books a transaction at the day's NAV. Amounts and units are positive; the kind says which way they go. */
export function post(db: Db, folio: Folio, { kind, day, amount, units, SipRegNo }: Entry): Txn {
  const price = navOn(schemeOf(db, folio), day);
  if (!price) throw new Error(`The scheme of folio ${folio.FolioNo} has no NAV on ${day}`);
  // Counted on the folio: looking its transactions up after each write would index them all anew.
  const SeqNo = Number(folio.$posted ?? 0) + 1;
  db.update('MfFolio', folio.Id, { $posted: SeqNo });
  const TxnId = `${folio.Id.slice(0, 8)}-${SeqNo}`;
  return db.insert('MfTransaction', {
    Id: TxnId,
    TxnId,
    SeqNo,
    Rta: folio.Rta,
    FolioNo: folio.FolioNo,
    MfFolioId: folio.Id,
    MfUserId: folio.MfUserId,
    MfSchemeId: folio.MfSchemeId,
    MfuSchemeId: folio.MfuSchemeId,
    SipRegNo,
    TxnTypeId: kind,
    TradDt: stampOf(price.day),
    PostDt: stampOf(price.day),
    PurNav: price.nav,
    TxnAmount: amount ?? round(units * price.nav),
    TxnUnits: kinds[kind][1] ? (units ?? round(amount / price.nav, 3)) : 0,
  });
}

/** A line's transactions up to and with a day, oldest first. */
export const transactionsOf = (db: Db, folio: Folio, day = today()): Txn[] =>
  db
    .where('MfTransaction', { MfFolioId: folio.Id })
    .filter((txn) => tradeDayOf(txn) <= day)
    .toSorted((a, b) => (a.TradDt === b.TradDt ? 0 : tradeDayOf(a) < tradeDayOf(b) ? -1 : 1));

/** What is left of a purchase. */
interface Lot {
  bought: Txn;
  units: number;
  cost: number;
}

/** The part of a sale that one purchase paid for. */
export interface Match extends Lot {
  sold: Txn;
  proceeds: number;
}

/** First in, first out: the lots still held, and every sale split by the lots it used up. */
export function matchLots(txns: readonly Txn[]): { lots: Lot[]; matches: Match[] } {
  const lots: Lot[] = [];
  const matches: Match[] = [];
  for (const txn of txns) {
    const [, way] = kindOf(txn);
    const [all, amount] = [txn.TxnUnits ?? 0, txn.TxnAmount ?? 0];
    if (way > 0) lots.push({ bought: txn, units: all, cost: amount });
    let left = way < 0 ? all : 0;
    for (let lot = lots[0]; lot && left > 0; lot = lots[0]) {
      const units = Math.min(left, lot.units);
      const cost = (lot.cost * units) / lot.units;
      matches.push({ bought: lot.bought, sold: txn, units, cost, proceeds: (amount * units) / all });
      lot.cost -= cost;
      lot.units = round(lot.units - units, 3);
      left = round(left - units, 3);
      if (!lot.units) lots.shift();
    }
  }
  return { lots, matches };
}

export const unitsHeld = (db: Db, folio: Folio, day = today()) =>
  round(
    sumOf(transactionsOf(db, folio, day), (txn) => kindOf(txn)[1] * (txn.TxnUnits ?? 0)),
    3,
  );

/** Money on a day: negative when the investor pays. */
export type Flow = readonly [day: string, amount: number];

/** The yearly rate, in per cent, at which the flows come to nothing. Under a month it would only mislead. */
export function xirr(flows: readonly Flow[]): number | null {
  const times = flows.map(([day]) => Date.parse(day) / (365 * dayMs));
  const last = times.reduce((a, b) => Math.max(a, b), -Infinity);
  if (!times.some((time) => last - time >= 30 / 365)) return null;
  const worth = (rate: number) => {
    let sum = 0;
    for (let at = 0; at < flows.length; at += 1)
      sum += (flows[at] as Flow)[1] * Math.exp(rate * (last - (times[at] as number)));
    return sum;
  };
  // Continuous rates: from losing 95 % to growing twentyfold in a year.
  let [low, high] = [-3, 3];
  if (worth(low) <= 0 || worth(high) >= 0) return null;
  while (high - low > 1e-6) {
    const middle = (low + high) / 2;
    if (worth(middle) > 0) low = middle;
    else high = middle;
  }
  return round(Math.expm1((low + high) / 2) * 100);
}

const sums = [
  'TotPurch',
  'TotSwIn',
  'TotRed',
  'TotSwOut',
  'TotDivPaid',
  'TotDivReinv',
  'TotDivR',
  'TotBalTxnAmt',
  'NetInv',
  'InvCost',
  'CurValue',
  'Profit',
  'DayChange',
  'AumSip',
] as const;
type Sums = Record<(typeof sums)[number], number>;

/** A folio line on a day. Its figures bear the names of `MfTransaction`. */
export interface Line extends Sums {
  folio: Folio;
  scheme: Scheme;
  CumUnits: number;
  CurNav: number;
  navDay: string;
  flows: Flow[];
}

/**
 * "live" looks at the units still held: what they cost and what they have gained. "pl" looks at the whole history,
 * with all that was taken out and paid out.
 */
export type View = 'live' | 'pl';

/** Nothing for a line that had no transaction yet, nor in the live view for one without units. */
export function lineOf(db: Db, folio: Folio, day: string, view: View): Line | undefined {
  const scheme = schemeOf(db, folio);
  const price = navOn(scheme, day);
  const txns = transactionsOf(db, folio, day).filter((txn) => kindOf(txn)[2]);
  const { lots } = matchLots(txns);
  if (!price || !(view === 'live' ? lots : txns).length) return undefined;

  const totals = { TotPurch: 0, TotSwIn: 0, TotRed: 0, TotSwOut: 0, TotDivReinv: 0, TotDivPaid: 0 };
  const history: Flow[] = [];
  for (const txn of txns) {
    const [, way, sum] = kindOf(txn);
    const amount = txn.TxnAmount ?? 0;
    if (sum) totals[sum] = round(totals[sum] + amount);
    if (sum !== 'TotDivReinv') history.push([tradeDayOf(txn), way > 0 ? -amount : amount]);
  }
  const held = (read: (lot: Lot) => number, kind?: KindId) =>
    sumOf(lots, (lot) => (!kind || lot.bought.TxnTypeId === kind ? read(lot) : 0));
  const unitsOf = (lot: Lot) => lot.units;
  const costOf = (lot: Lot) => lot.cost;
  const CumUnits = round(held(unitsOf), 3);
  const cost = round(held(costOf));
  const CurValue = round(CumUnits * price.nav);
  const paidIn = round(totals.TotPurch + totals.TotSwIn);
  const NetInv = view === 'live' ? cost : round(paidIn - totals.TotRed - totals.TotSwOut);
  const before = navOn(scheme, addDays(price.day, -1)) ?? price;
  // Units bought at the day's own NAV have not moved yet.
  const moved = held((lot) => (tradeDayOf(lot.bought) < price.day ? lot.units : 0));
  const flows = view === 'live' ? lots.map((lot): Flow => [tradeDayOf(lot.bought), -lot.cost]) : history;
  return {
    ...totals,
    folio,
    scheme,
    CumUnits,
    CurNav: price.nav,
    navDay: price.day,
    CurValue,
    NetInv,
    TotBalTxnAmt: cost,
    InvCost: view === 'live' ? cost : paidIn,
    Profit: round(CurValue - NetInv + (view === 'live' ? 0 : totals.TotDivPaid)),
    TotDivR: round(held(costOf, 'DR')),
    DayChange: round(moved * (price.nav - before.nav)),
    AumSip: round(held(unitsOf, 'SIP') * price.nav),
    flows: CurValue ? [...flows, [price.day, CurValue]] : flows,
  };
}

export const linesOf = (db: Db, folios: readonly Folio[], day: string, view: View): Line[] =>
  folios.flatMap((folio) => lineOf(db, folio, day, view) ?? []);

export const foliosOf = (db: Db, investors: readonly Rec<'MfUser'>[]): Folio[] =>
  investors.flatMap(({ Id }) => db.where('MfFolio', { MfUserId: Id }));

export const percentOf = (part: number, whole: number) => (whole > 0 ? round((part / whole) * 100) : 0);

/** The figures of one line, or of many taken together. */
export function totalOf(lines: readonly Line[]) {
  const total = Object.fromEntries(
    sums.map((name) => [name, round(sumOf(lines, (line) => line[name]))]),
  ) as Sums;
  return {
    ...total,
    CurVal: total.CurValue,
    TotCurBalTxnAmt: total.TotBalTxnAmt,
    TotCurStDuty: 0,
    AumLumpsum: round(total.CurValue - total.AumSip),
    AbsRet: percentOf(total.Profit, total.InvCost),
    DayChangePercent: percentOf(total.DayChange, total.CurValue - total.DayChange),
    // Solved only where it is read.
    get Xirr() {
      return xirr(lines.flatMap((line) => line.flows));
    },
  };
}
export type Total = ReturnType<typeof totalOf>;
