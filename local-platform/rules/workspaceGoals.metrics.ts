/*
 * Defines the monthly goals an advisor can commit to and measures what was achieved for each. The
 * catalogue flattens the groups into rows, and the figures come from contacts, follow-ups, SIPs,
 * leads, policies and ledgers. Both halves meet only in the metric keys, which are plain strings,
 * so the compiler does not notice a key that is changed on one side. One span test, built from the
 * month, is handed down to every figure. Team figures run the individual ones for each advisor
 * below.
 */
import { sumOf } from '../engine/amounts';
import { during, lastOfMonth, today, type Span } from '../engine/clock';
import type { Db } from '../engine/store';
import { foliosOf } from './funds.ledger';
import { earningsOf, leadsOf, policiesOf, premiumsOf, teamOf } from './workspaceGoals.business';

type Metric = readonly [key: string, label: string, unit: 'currency' | 'count', usualTarget: number];
type Group = {
  key: string;
  title: string;
  look: [icon: string, color: string, ground: string];
  of: Metric[];
};

/**
 * Positions here become GroupOrder and MetricOrder, counted from 1: sip_topup gets 3 and 3. Moving
 * an entry changes the numbers that are sent out. The team group is appended after these, so it
 * never shifts them.
 */
const ownGroups = [
  {
    key: 'earnings',
    title: 'Earnings',
    look: ['award', '#40b769', '#e8f9ef'],
    of: [['earn_target', 'Monthly Earnings Target', 'currency', 50_000]],
  },
  {
    key: 'customers',
    title: 'Customer Acquisition',
    look: ['users', '#f97316', '#fff0e6'],
    of: [
      ['cust_meetings', 'New Prospects Meetings', 'count', 12],
      ['cust_prospects', 'New Prospects to be Added', 'count', 20],
      ['cust_referrals', 'Referrals / Recommendations', 'count', 5],
    ],
  },
  {
    key: 'sip',
    title: 'SIP Business',
    look: ['trending-up', '#4f6ef7', '#eef0fb'],
    of: [
      ['sip_customers', 'New SIP Customers', 'count', 6],
      ['sip_amount', 'Total SIP Amount', 'currency', 30_000],
      ['sip_topup', 'SIP Top-up Amount', 'currency', 10_000],
    ],
  },
  {
    key: 'care',
    title: 'Lumora Care',
    look: ['heart', '#e84393', '#fde9f3'],
    of: [
      ['lc_health', 'Lumora Care Health', 'count', 4],
      ['lc_life', 'Lumora Care Life', 'count', 3],
      ['lc_shield', 'Lumora Guard', 'count', 6],
    ],
  },
  {
    key: 'finance',
    title: 'Financial Services',
    look: ['credit-card', '#8b5cf6', '#f4f0fd'],
    of: [
      ['fs_funding', 'Lumora Credit', 'count', 2],
      ['fs_assure', 'Lumora Secure', 'count', 2],
    ],
  },
  {
    key: 'development',
    title: 'Business Development',
    look: ['zap', '#06b6d4', '#e0f9fd'],
    of: [['bd_activities', 'Customer Acquisition Activities', 'count', 40]],
  },
] satisfies Group[];

const teamGroup: Group = {
  key: 'team',
  title: 'Team Goals',
  look: ['flag', '#f59e0b', '#fef9e6'],
  of: [
    ['ven_income', 'Monthly Income Target', 'currency', 100_000],
    ['ven_num_lps', 'Number of Lumora Planners', 'count', 25],
    ['ven_active_lps', 'Active Lumora Planners', 'count', 20],
    ['ven_business', 'Team Business Target', 'currency', 500_000],
    ['ven_recruitment', 'New Lumora Planners to Recruit', 'count', 4],
    ['ven_activity', 'Team Activities / Meetings', 'count', 100],
  ],
};

/** The goals that somebody can commit to. */
export const catalogueFor = (leads: boolean) =>
  [...ownGroups, ...(leads ? [teamGroup] : [])].flatMap(({ key, title, look, of }: Group, group) =>
    of.map(([MetricKey, Label, Unit, DefaultTarget], place) => ({
      MetricKey,
      Label,
      Unit,
      DefaultTarget,
      GroupKey: key,
      GroupTitle: title,
      Icon: look[0],
      Color: look[1],
      IconBg: look[2],
      GroupOrder: group + 1,
      MetricOrder: place + 1,
      SourceType: 'auto',
    })),
  );

function ownFigures(db: Db, userId: string, span: Span) {
  const prospects = db.where('Contact', { OwnerId: userId }).filter(({ CreatedAt }) => span(CreatedAt));
  // Everything not cancelled counts as an activity, completed or not; cust_meetings narrows this
  // down to completed meetings and visits.
  const activities = db
    .where('Followup', { OwnerId: userId })
    .filter(({ StartDate, Status }) => span(StartDate) && Status !== 'Cancelled');
  // A SIP of somebody who had one before is a top-up.
  const investors = db.where('MfUser', { ReferrerId: userId }).map((investor) => {
    // All SIPs are loaded, not just those in the span, because the earliest one decides whether
    // the investor is new. Those the bank rejected count neither as a first SIP nor towards the
    // amounts.
    const sips = foliosOf(db, [investor])
      .flatMap(({ Id }) => db.where('MfSipReg', { MfFolioId: Id }))
      .filter(({ SipType, Status }) => SipType === 'SIP' && Status !== 'Bank Rejection')
      .toSorted((one, other) => Date.parse(one.StartDate ?? '') - Date.parse(other.StartDate ?? ''));
    // For March, an investor with SIPs of 2,000 from January and 3,000 from March has started
    // 3,000 and is not new, so the 3,000 is a top-up. If the first SIP also began in March,
    // started is 5,000 and none of it is a top-up.
    const started = sumOf(sips, ({ StartDate, Amount }) => (span(StartDate) ? Amount : 0));
    return { started, isNew: span(sips[0]?.StartDate) };
  });
  // The date of the disbursement decides the month; a lead without one falls back to the day it
  // was created.
  const disbursed = (type: string) =>
    leadsOf(db, userId).filter(
      ({ Id, ProductType, Status, CreatedAt }) =>
        ProductType === type &&
        Status === 'Disbursed' &&
        span(db.find('Disbursement', { LoanId: Id })?.DisbDate ?? CreatedAt),
    ).length;
  // Some figures contain others, so they must not be added up: sip_topup is part of sip_amount,
  // cust_referrals of cust_prospects and cust_meetings of bd_activities.
  return {
    earn_target: earningsOf(db, userId, span).Total,
    cust_meetings: activities.filter(
      ({ Type, Status }) => Status === 'Completed' && (Type === 'Meeting' || Type === 'Visit'),
    ).length,
    cust_prospects: prospects.length,
    cust_referrals: prospects.filter((one) => one.ReferredById || one.SourceName === 'Referral').length,
    sip_customers: investors.filter(({ isNew }) => isNew).length,
    sip_amount: sumOf(investors, ({ started }) => started),
    sip_topup: sumOf(investors, ({ started, isNew }) => (isNew ? 0 : started)),
    lc_health: policiesOf(db, userId, 'Health', span).length,
    lc_life: policiesOf(db, userId, 'Life', span).length,
    lc_shield: policiesOf(db, userId, 'Motor', span).length,
    fs_funding: disbursed('Loan'),
    fs_assure: disbursed('Bonds'),
    bd_activities: activities.length,
  };
}

function teamFigures(db: Db, userId: string, span: Span) {
  // The team holds the people below and not the leader, whose own SIPs, policies and activities
  // are therefore missing from the team's business and activity. ven_income, by contrast, is the
  // leader's own earnings.
  const team = teamOf(db, userId);
  const members = team.map(({ Id }) => ({ Id, ...ownFigures(db, Id, span) }));
  // Business is premiums of all three lines plus newly started SIPs: a member with 10,000 in
  // health, 5,000 in motor and a SIP of 3,000 adds 18,000.
  const premiums = (Id: string) =>
    sumOf(['Health', 'Life', 'Motor'] as const, (line) => premiumsOf(db, Id, line, span));
  return {
    ven_income: earningsOf(db, userId, span).Total,
    ven_num_lps: team.length,
    ven_active_lps: team.filter(({ Status }) => Status === 'Active').length,
    ven_business: sumOf(members, ({ Id, sip_amount }) => premiums(Id) + sip_amount),
    ven_recruitment: team.filter(({ CreatedAt }) => span(CreatedAt)).length,
    ven_activity: sumOf(members, ({ bd_activities }) => bd_activities),
  };
}

/** What somebody has achieved in a month ("YYYY-MM") up to today, by metric. */
export function achievedIn(db: Db, userId: string, month: string, leads: boolean): Record<string, number> {
  // A past month runs to its last day and the current one stops today: on 2025-05-10, "2025-04"
  // ends on 2025-04-30 and "2025-05" on 2025-05-10.
  const last = lastOfMonth(`${month}-01`);
  const span = during(`${month}-01`, last < today() ? last : today());
  // When leads is false, the spread adds nothing, so the team keys are absent and not 0.
  return { ...ownFigures(db, userId, span), ...(leads && teamFigures(db, userId, span)) };
}
