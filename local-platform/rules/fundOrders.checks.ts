import { sumOf } from '../engine/amounts';
import { dayOf, today } from '../engine/clock';
import type { Rec } from '../engine/records';
import { refuse, type Reason } from '../engine/refusal';
import type { Call } from '../engine/rules';
import type { Db } from '../engine/store';
import { asInput, asList, asText, type Input } from '../engine/values';
import { unitsHeld, type Folio } from './funds.ledger';
import { navOn, round, type Scheme } from './funds.navs';
import { mayReadCan } from './funds.rights';

/** What the utility asks of an order before it takes it. */

export const orderKinds = {
  Purchase: { name: 'Purchase', flag: 'PurAllowed', limit: 'B' },
  Sip: { name: 'SIP', flag: 'SipAllowed', limit: 'V' },
  Redeem: { name: 'Redemption', flag: 'RedeemAllowed', limit: '' },
  Swp: { name: 'SWP', flag: 'SwpAllowed', limit: 'J' },
  Switch: { name: 'Switch', flag: 'SwitchOutAllowed', limit: '' },
  Stp: { name: 'STP', flag: 'StpOutAllowed', limit: 'Y' },
} as const;
type OrderKind = keyof typeof orderKinds;

export const buys = (kind: OrderKind) => kind === 'Purchase' || kind === 'Sip';

export interface Leg {
  schemeId: string;
  /** Empty for a folio that is still to be opened. */
  FolioNo: string;
  /** Rupees, or else `units`; with neither, all that is held. */
  amount?: number;
  units?: number;
  intoId?: string;
  plan?: { Frequency: string; InstalmentDate: string; start: string; end: string };
}

export interface Order {
  kind: OrderKind;
  MfCanId: string;
  investorId: string;
  legs: Leg[];
}

export const reject = (reason: Reason): never => refuse('ERR_ORDER', reason);

/** The CAN that an input names, if the caller may act for it. */
export function canOf(db: Db, input: Input, call: Call): Rec<'MfCan'> {
  const can = db.get('MfCan', input.MfCanId);
  if (!can || !mayReadCan(db, can.Id, call)) return refuse('ERR_PERMISSION');
  if (can.CanId !== input.Can) reject('The CAN does not match its record');
  if (can.Status !== 'Approved') reject('This CAN has not been approved yet');
  return can;
}

export function accountOf(db: Db, MfCanId: string, id: unknown): Rec<'MfBank'> {
  const account = db.get('MfBank', id);
  return account?.MfCanId === MfCanId && account.Active
    ? account
    : reject('The bank account does not belong to this CAN');
}

export const positive = (value: unknown): number => {
  const number = Number(asText(value));
  return Number.isFinite(number) && number > 0 ? number : reject('Please enter an amount above zero');
};

const lineFor = (db: Db, investorId: string, { FolioNo, schemeId }: Leg): Folio | undefined =>
  db.find('MfFolio', { MfUserId: investorId, FolioNo, MfuSchemeId: schemeId });

/** Whether the folio holds what a leg takes out, today. */
export function isCovered(db: Db, investorId: string, leg: Leg): boolean {
  const folio = lineFor(db, investorId, leg);
  const held = folio ? unitsHeld(db, folio) : 0;
  const nav = navOn(db.get('MfuScheme', leg.schemeId) as Scheme)?.nav ?? 0;
  return held > 0 && (leg.units ?? round((leg.amount ?? 0) / nav, 3)) <= held;
}

function readSize(kind: OrderKind, leg: Input): Pick<Leg, 'amount' | 'units'> {
  if (buys(kind)) return { amount: positive(leg.Amount) };
  const mode = asText(leg.TxnVolumeType);
  if (!(orderKinds[kind].limit ? ['F'] : ['A', 'U', 'E']).includes(mode)) reject('Unknown transaction mode');
  if (mode === 'E') return {};
  return mode === 'U'
    ? { units: positive(round(positive(leg.TxnVolume), 3)) }
    : { amount: positive(leg.TxnVolume) };
}

function readPlan(leg: Input): Leg['plan'] {
  const [start, end] = [dayOf(leg.StartDate), dayOf(leg.EndDate)];
  if (!start || start < today()) return reject('The start date lies in the past');
  if (!end || end < start) return reject('The end date lies before the start date');
  const InstalmentDate = asText(leg.InstalmentDate) || reject('Please choose an instalment day');
  return { Frequency: asText(leg.Frequency), InstalmentDate, start, end };
}

function readTarget(db: Db, source: Scheme, code: unknown): string {
  const target = db.find('MfuScheme', { FundCode: source.FundCode, SchemeCode: asText(code) });
  if (!target) return reject('The target scheme must be one of the same fund house');
  if (target.Id === source.Id) reject('The target scheme must differ from the source');
  if (!target.PurAllowed) reject(`This scheme takes no new money (${target.PlanName})`);
  return target.Id;
}

function readLeg(db: Db, { kind, MfCanId, investorId }: Omit<Order, 'legs'>, input: Input): Leg {
  const { name, flag, limit } = orderKinds[kind];
  const codes = { FundCode: asText(input.FundName), SchemeCode: asText(input.Scheme) };
  const scheme = db.find('MfuScheme', codes) ?? reject('This scheme is not known');
  if (!scheme[flag]) reject(`This kind of order is not allowed here (${name}, ${scheme.PlanName})`);
  if (input.MfCanId && input.MfCanId !== MfCanId) reject('A scheme of this order names another CAN');

  const isNew = buys(kind) && input.FolioNo === 'NEW';
  const FolioNo = isNew ? '' : asText(input.FolioNo);
  if (!isNew && !db.find('MfFolio', { MfUserId: investorId, FolioNo, AmcCode: codes.FundCode }))
    reject('The folio does not belong to this CAN');

  const leg: Leg = {
    schemeId: scheme.Id,
    FolioNo,
    ...readSize(kind, input),
    ...(limit && limit !== 'B' && { plan: readPlan(input) }),
    ...((kind === 'Switch' || kind === 'Stp') && { intoId: readTarget(db, scheme, input.InScheme) }),
  };
  if (limit) {
    const row = db.find('MfuThreshold', { ...codes, TxnType: limit, SysFreq: leg.plan?.Frequency ?? '' });
    const minimum = row?.MinAmt ?? reject('The scheme does not offer this frequency');
    if ((leg.amount ?? 0) < minimum)
      reject(`This is below the minimum of the scheme (${scheme.PlanName}, ₹${minimum})`);
  }
  if (!buys(kind) && !isCovered(db, investorId, leg)) reject('That is more than the folio holds');
  if (input.PayoutFlag === true) accountOf(db, MfCanId, input.BankId);
  return leg;
}

function checkPayment(db: Db, { kind, MfCanId, legs }: Order, input: Input) {
  accountOf(db, MfCanId, input.BankId);
  if (round(sumOf(legs, ({ amount }) => amount)) !== round(Number(input.TotalAmount)))
    reject('The total is not the sum of the schemes');
  if (kind !== 'Sip') return;
  const { Id: BankId } = accountOf(db, MfCanId, input.MandateBankId);
  // A mandate that waits for its bank has no PRN yet.
  const PRN = asText(input.SubSeqPaymentRefNo);
  const mandate =
    (PRN && db.find('MfPayeezz', { MfCanId, BankId, PRN })) ||
    reject('The mandate does not belong to this account');
  if ((dayOf(mandate.EndDate) ?? '') < today()) reject('The mandate has ended');
  // Each SIP is a debit of its own.
  if (legs.some(({ amount = 0 }) => amount > (mandate.MaxAmt ?? 0)))
    reject(`The mandate does not cover this amount (₹${mandate.MaxAmt})`);
}

/** Fields that it does not know, such as the cart's own, are passed over. */
export function readOrder(db: Db, input: Input, call: Call): Order {
  const { Id: MfCanId } = canOf(db, input, call);
  const kind = asText(input.TxnType) as OrderKind;
  if (!Object.hasOwn(orderKinds, kind)) reject('Unknown kind of order');
  const investorId = db.find('MfUser', { MfCanId })?.Id ?? '';
  const legs = asList(input[kind]).map((leg) => readLeg(db, { kind, MfCanId, investorId }, asInput(leg)));
  if (!legs.length || legs.length !== input.NumberOfSchemes) reject('The number of schemes is wrong');
  if (!buys(kind) && legs.length > 1) reject('This kind of order takes one scheme');
  const order = { kind, MfCanId, investorId, legs };
  if (buys(kind)) checkPayment(db, order, input);
  return order;
}
