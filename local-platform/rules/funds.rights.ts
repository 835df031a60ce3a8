import type { Rec } from '../engine/records';
import type { Call } from '../engine/rules';
import type { Db } from '../engine/store';

export type Investor = Rec<'MfUser'>;

const headOf = (investor: Investor) => investor.ParentId ?? investor.Id;

export const ownInvestor = (db: Db, call: Call) => db.find('MfUser', { UserId: call.me.Id });

/** The head of an investor's family and all its members. */
export function familyOf(db: Db, investor: Investor): Investor[] {
  const head = db.get('MfUser', headOf(investor)) ?? investor;
  return [head, ...db.where('MfUser', { ParentId: head.Id })];
}

/** A user reads their own holdings, their family's, and those of the people below them. */
export function mayRead(db: Db, investor: Investor | undefined, call: Call): investor is Investor {
  if (!investor) return false;
  if (call.isMine(investor.ReferrerId) || call.isMine(investor.UserId)) return true;
  const own = ownInvestor(db, call);
  return own !== undefined && headOf(own) === headOf(investor);
}

/** The investor with this `Id`, if the caller may read them. */
export function investorFor(db: Db, id: unknown, call: Call): Investor | undefined {
  const investor = db.get('MfUser', id);
  return mayRead(db, investor, call) ? investor : undefined;
}

export const investorsFor = (db: Db, call: Call): Investor[] =>
  db.all('MfUser').filter((investor) => mayRead(db, investor, call));

/** A CAN goes with its investor. */
export const mayReadCan = (db: Db, MfCanId: string | null | undefined, call: Call): boolean =>
  Boolean(MfCanId) && db.where('MfUser', { MfCanId }).some((investor) => mayRead(db, investor, call));
