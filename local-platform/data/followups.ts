import { addDays, dayMs, momentOf, today } from '../engine/clock';
import type { Draft, Rec } from '../engine/records';
import type { Seeds } from '../engine/seeds';

export const after = ['users', 'contacts', 'leads'];

const types = ['Call', 'Meeting', 'Visit', 'Email', 'WhatsApp', 'Document Collection', 'Custom'];
const statuses = ['Open', 'In Progress', 'Rescheduled', 'Completed', 'Cancelled'];
const feedbacks = [
  'Interested',
  'Needs Time',
  'Call Back Later',
  'Documents Pending',
  'No Answer',
  'Not Interested',
];
const wordings = ['Birthday greeting', 'Bring the policy copy', 'Site visit with family', 'Explain the EMI'];
const notes = [
  'Asked for a lower premium.',
  'Wants to talk it over at home first.',
  'Salary slips of the last three months are missing.',
  'Best reached after office hours.',
  'Compare with the present policy.',
];

const halfHour = 1_800_000;
const times = [10, 11.5, 13, 15, 16.5, 18];

/** A time of day, so many days from today. */
const moment = (days: number, hour: number) => Date.parse(momentOf(addDays(today(), days), hour));
const text = (time: number) => new Date(time).toISOString();
const lastStart = 18.5;

/** The days of a busy calendar: done, overdue, today and ahead. */
const calendar = [0, 3, -6, 5, 1, 9, -14, 6, 4, 2, -1, 7, 12, 8, -30, 1, 10, 2];

export default function followups(seeds: Seeds) {
  const { db } = seeds;
  for (const Name of types) db.insert('FollowupType', { Name });
  for (const Name of statuses) db.insert('FollowupStatus', { Name });
  for (const Name of feedbacks) db.insert('FollowupFeedback', { Name });

  const taken = new Set<number>();
  /** The first free half hour of the day from that one on: nobody meets two customers at a time. */
  function freeTime(days: number, hour: number) {
    while (hour < lastStart && taken.has(moment(days, hour))) hour += 0.5;
    const start = moment(days, hour);
    taken.add(start);
    return start;
  }

  function plan(lead: Rec<'Lead'>, ownerId: string | null | undefined, days: number) {
    const start = freeTime(days, seeds.pick(times));
    const isPast = days < 0;
    // What has slipped stands among what was done.
    const done = isPast && seeds.often(days < -3 ? 0.9 : 0.5);
    const Type = seeds.pick(types);
    const values: Draft<'Followup'> = {
      LeadId: lead.Id,
      ContactId: lead.ContactId,
      OwnerId: ownerId,
      ReferrerId: lead.ReferrerId,
      CreatedById: seeds.often(0.7) ? ownerId : lead.ReferrerId,
      Type,
      CustomType: Type === 'Custom' ? seeds.pick(wordings) : null,
      StartDate: text(start),
      EndDate: text(start + halfHour),
      DeadLine: text(start + dayMs),
      Status: done
        ? seeds.pick(['Completed', 'Completed', 'Completed', 'Cancelled'])
        : seeds.pick(['Open', 'Open', 'In Progress']),
      Feedback: done ? seeds.pick(feedbacks) : null,
      Notes: seeds.often(0.4) ? seeds.pick(notes) : null,
      CreatedAt: text(Math.min(start, Date.now()) - seeds.number(1, 900) * 3_600_000),
    };
    db.insert('Followup', values);
  }

  const partner = db.find('User', { Mobile: '9000000007' });
  const leads = db.all('Lead');
  const own = leads.filter(({ ReferrerId }) => ReferrerId === partner?.Id);
  own.forEach((lead, at) => plan(lead, partner?.Id, calendar[at % calendar.length] ?? 0));
  // One customer whose story fills more than a page.
  const [longest] = own.toSorted((a, b) => (b.CreatedAt ?? '').localeCompare(a.CreatedAt ?? ''));
  if (longest) for (let days = -24; days <= 2; days += 2) plan(longest, partner?.Id, days);

  for (const lead of leads) {
    const people = [lead.OwnerId, lead.TcallerId, lead.ReferrerId].filter(Boolean);
    if (people.length && seeds.often(0.4)) plan(lead, seeds.pick(people), seeds.pick(calendar));
  }
}
