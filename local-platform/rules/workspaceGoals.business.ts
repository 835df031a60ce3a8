import { sumOf } from '../engine/amounts';
import type { Span } from '../engine/clock';
import type { Rec } from '../engine/records';
import type { Db } from '../engine/store';
import { round } from './funds.navs';
import type { Line } from './insurance.policies';

const isAdvisor = (user?: Rec<'User'>) => Boolean(user) && !['User', 'Consumer'].includes(user?.Role ?? '');

/** The advisors right below somebody. */
export const reportsOf = (db: Db, ReferrerId: string) => db.where('User', { ReferrerId }).filter(isAdvisor);

/** The advisors below somebody, at any depth. */
export const teamOf = (db: Db, userId: string): Rec<'User'>[] =>
  reportsOf(db, userId).flatMap((user) => [user, ...teamOf(db, user.Id)]);

/** A lead counts for whoever brought it, and for its owner where a customer did. */
export const leadsOf = (db: Db, userId: string) => [
  ...db.where('Lead', { ReferrerId: userId }),
  ...db.where('Lead', { OwnerId: userId }).filter(({ ReferrerId }) => !isAdvisor(db.get('User', ReferrerId))),
];

export function policiesOf(db: Db, userId: string, line: Line, span: Span) {
  const ofLead = (Id: string): readonly Pick<Rec<`${Line}Policy`>, 'PolicyStart' | 'Premium'>[] =>
    db.where(`${line}Policy`, { [`${line}Id`]: Id });
  return leadsOf(db, userId)
    .flatMap(({ Id }) => ofLead(Id))
    .filter(({ PolicyStart }) => span(PolicyStart));
}

export const premiumsOf = (db: Db, userId: string, line: Line, span: Span) =>
  sumOf(policiesOf(db, userId, line, span), ({ Premium }) => Premium);

/** What the two ledgers of points were credited with. Taxes and payouts take nothing off. */
export function earningsOf(db: Db, UserId: string, span: Span) {
  const credit = (Amount: number | null | undefined, at: unknown) =>
    span(at) ? Math.max(Amount ?? 0, 0) : 0;
  const MfLoyalty = round(sumOf(db.where('MfLedger', { UserId }), (row) => credit(row.Amount, row.AccDate)));
  const LifeLoyalty = round(
    sumOf(db.where('LifeLedger', { UserId }), (row) => credit(row.Amount, row.CreatedAt)),
  );
  return { MfLoyalty, LifeLoyalty, Total: round(MfLoyalty + LifeLoyalty) };
}
