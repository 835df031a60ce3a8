/*
 * Builds an advisor's list of daily tasks: a fixed table gives each task its priority, target and
 * words, and a single function computes all the numbers. Customers, open follow-ups and prospects
 * are gathered once per call and shared by the counters. Customers come with their holdings
 * already cut down to what the caller may read, so the product and goal counts follow those
 * rights. The table's keys tie the words to the numbers. The units differ from task to task:
 * customers, policies, follow-ups, contacts or SIPs.
 */
import { addMonths, dayOf, firstOfMonth, today } from '../engine/clock';
import type { Rec } from '../engine/records';
import type { Call } from '../engine/rules';
import type { Db } from '../engine/store';
import { customersOf, lapsedSipsOf, productsOf, type Holdings } from './workspaceCustomers.holdings';

/** Each action's priority (1 is the most pressing), what a tap opens, and its words. Equals keep this order. */
const actions = {
  lumoras_1: [7, 'customers', 'Customers with 1 Lumora', 'One goal is planned. Talk about the next one.'],
  lumoras_2: [7, 'customers', 'Customers with 2 Lumoras', 'They plan ahead and are ready for another goal.'],
  health_eligible: [6, 'crosssell:health', 'Offer Health Cover', 'Customers who have no health policy yet.'],
  life_eligible: [6, 'crosssell:life', 'Offer Life Cover', 'Customers who have no life policy yet.'],
  shield_eligible: [6, 'crosssell:motor', 'Offer Motor Cover', 'Customers who have no motor policy yet.'],
  referral_pending: [5, 'prospects', 'Referrals Pending', 'Named by your customers, and not met so far.'],
  service_meetings: [3, 'meetings:Meeting', 'Service Meetings', 'What you have planned with your customers.'],
  ftd: [1, 'followups', 'Follow-ups Due Today', 'These people expect to hear from you today.'],
  lumora_review: [3, 'meetings:Lumora Review', 'Lumora Reviews', 'Go through their goals with them.'],
  prospects_to_meet: [4, 'prospects', 'Prospects to Meet', 'Everybody in your list. Fix a meeting.'],
  sip_lapse: [1, 'closedsips', 'SIPs That Have Stopped', 'A call now may bring these investors back.'],
  renewals_this_month: [2, 'renewals', 'Renewals This Month', 'Policies that end before the month does.'],
  renewals_next_month: [4, 'renewals', 'Renewals Next Month', 'Send a quote before somebody else does.'],
  referral_meeting: [5, 'customers', 'Ask for Referrals', 'You reviewed their goals this month.'],
  inactive: [8, 'customers', 'Inactive for 6 Months', 'No business and no follow-up in half a year.'],
} as const;

/**
 * Derived from the table, so an action added there does not compile until countsOf returns a
 * number for it.
 */
type Key = keyof typeof actions;

function countsOf(db: Db, call: Call): Record<Key, number> {
  const customers = customersOf(db, call);
  const among = (test: (customer: Holdings) => boolean) => customers.filter(test).length;
  const without = (product: string) => among((customer) => !productsOf(customer).includes(product));
  // The match is exact and cancelled goals do not count: a customer with three goals, one of them
  // cancelled, falls under lumoras_2.
  const withGoals = (count: number) =>
    among(({ goals }) => goals.filter(({ Status }) => Status !== 'Cancelled').length === count);

  // One of the three people on a follow-up being the caller's is enough. Any status other than the
  // two closing ones leaves it open.
  const open = db
    .all('Followup')
    .filter(({ ContactId, UserId }) => ContactId || UserId)
    .filter(({ OwnerId, ReferrerId, CreatedById }) => [OwnerId, ReferrerId, CreatedById].some(call.isMine))
    .filter(({ Status }) => Status !== 'Completed' && Status !== 'Cancelled');
  // Reviews stay out of this count, while a meeting that starts today is counted both here and in
  // service_meetings.
  const isDueToday = ({ Type, StartDate }: Rec<'Followup'>) =>
    Type !== 'Lumora Review' && dayOf(StartDate) === today();
  // Their lists show those that are over, too.
  const meetingsAhead = (type: string) =>
    open.filter(({ Type, StartDate }) => Type === type && (dayOf(StartDate) ?? '') >= today()).length;
  // Reads the store again instead of using open, because the callers look for completed
  // follow-ups, which open has dropped.
  const followupsWith = ({ Id }: Rec<'Contact'>) => db.where('Followup', { ContactId: Id });
  const isRecentReview = ({ Type, Status, StartDate }: Rec<'Followup'>) =>
    Type === 'Lumora Review' && Status === 'Completed' && (dayOf(StartDate) ?? '') >= firstOfMonth(today());

  const prospects = db.all('Contact').filter(({ OwnerId }) => call.isMine(OwnerId));

  function renewals(monthsAhead: number) {
    // Shifting from the first of the month avoids trouble with short months: on 2025-01-31,
    // renewals(1) goes from 2025-01-01 to 2025-02-01 and matches expiry days that start with
    // "2025-02". The result counts policies, so a customer with two counts twice, and life
    // policies are not looked at.
    const month = addMonths(firstOfMonth(today()), monthsAhead).slice(0, 7);
    return customers
      .flatMap(({ motor, health }) => [...motor, ...health])
      .filter(({ PolicyExpiry }) => dayOf(PolicyExpiry)?.startsWith(month)).length;
  }

  const halfYearAgo = addMonths(today(), -6);
  // A single date on or after the day six months ago keeps the customer active. A missing date
  // becomes '', which sorts before every day and so never counts as activity. The account's
  // creation date is in the list so that a new customer without any business is not called
  // inactive.
  const isInactive = ({ user, contacts, investor, motor, health, life }: Holdings) =>
    [
      user.CreatedAt,
      ...[...motor, ...health, ...life].map(({ PolicyStart }) => PolicyStart),
      ...contacts.flatMap(followupsWith).map(({ StartDate }) => StartDate),
      ...(investor ? db.where('MfTransaction', { MfUserId: investor.Id }) : []).map(({ TradDt }) => TradDt),
    ].every((moment) => (dayOf(moment) ?? '') < halfYearAgo);

  // In referral_pending, a referred contact without any follow-up is pending too, since every
  // holds for an empty list.
  return {
    lumoras_1: withGoals(1),
    lumoras_2: withGoals(2),
    health_eligible: without('health'),
    life_eligible: without('life'),
    shield_eligible: without('motor'),
    referral_pending: prospects.filter(
      (contact) =>
        contact.ReferredById && followupsWith(contact).every(({ Status }) => Status !== 'Completed'),
    ).length,
    service_meetings: meetingsAhead('Meeting'),
    ftd: open.filter(isDueToday).length,
    lumora_review: meetingsAhead('Lumora Review'),
    prospects_to_meet: prospects.length,
    sip_lapse: lapsedSipsOf(db, call).length,
    renewals_this_month: renewals(0),
    renewals_next_month: renewals(1),
    referral_meeting: among(({ contacts }) => contacts.flatMap(followupsWith).some(isRecentReview)),
    inactive: among(isInactive),
  };
}

/** Every action with its count, the most pressing first. */
export function dailyActionsOf(db: Db, call: Call) {
  const counts = countsOf(db, call);
  // Within one priority the larger count leads: with health_eligible at 10 and life_eligible at
  // 30, both of priority 6, life_eligible comes first.
  return Object.entries(actions)
    .map(([Key, [priority, Nav, Title, Subtitle]]) => {
      return { Key, Count: counts[Key as Key], priority, Nav, Title, Subtitle };
    })
    .toSorted((a, b) => a.priority - b.priority || b.Count - a.Count);
}
