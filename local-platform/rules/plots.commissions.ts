import { rounded } from '../engine/amounts';
import type { Draft, Rec } from '../engine/records';
import type { Db } from '../engine/store';

/** The parts of a sale's commission, from the one who sold upwards. */
const shares = [0.02, 0.0075, 0.005];
const tds = 0.05;

/** Everybody above a user in the referral tree, the nearest first. */
export function uplineOf(db: Db, user: Rec<'User'>): Rec<'User'>[] {
  const above = db.get('User', user.ReferrerId);
  return above ? [above, ...uplineOf(db, above)] : [];
}

/** What the seller of a plot and those above earn on it. */
export function commissionsOf(db: Db, plot: Rec<'Plot'>, lead: Rec<'Lead'>): Draft<'PlotUserCommission'>[] {
  const seller = db.get('User', lead.ReferrerId);
  const earners = seller ? [seller, ...uplineOf(db, seller)] : [];
  return earners.slice(0, shares.length).map(({ Id: UserId, Role }, at) => {
    const Perc = shares[at] ?? 0;
    const Amount = rounded((plot.LandCost ?? 0) * Perc);
    const TdsAmount = rounded(Amount * tds);
    const NetAmount = rounded(Amount - TdsAmount);
    return { UserId, Role, Perc, Amount, TdsAmount, NetAmount, PlotId: plot.Id, LeadId: lead.Id };
  });
}
