import { addDays, momentOf, today } from '../engine/clock';
import type { Rec } from '../engine/records';
import type { Seeds } from '../engine/seeds';
import { userOf } from './users';

export const after = ['users', 'contacts', 'leads', 'followups'];

const languages = 'Bengali English Gujarati Hindi Kannada Malayalam Marathi Punjabi Tamil Telugu'.split(' ');

type Plan = [Type: string, days: number | null, hour: number, Status?: string, Feedback?: string];

/** Done, overdue, today, ahead, and one without a day. */
const diaries: Record<string, Plan[]> = {
  partner: [
    ['Call', 0, 10.25],
    ['Visit', 0, 14.25],
    ['Lumora Review', 1, 17.25],
    ['Call', 1, 11.25, 'Rescheduled', 'Call Back Later'],
    ['Meeting', 2, 15.75],
    ['Custom', 5, 12.25],
    ['Lumora Review', 8, 16.25],
    ['Call', -1, 18.25, 'Open', 'No Answer'],
    ['Visit', -3, 11.75, 'In Progress', 'Needs Time'],
    ['Lumora Review', -4, 10.75, 'Completed'],
    ['Meeting', -10, 13.25, 'Completed', 'Needs Time'],
    ['WhatsApp', null, 0],
  ],
  bl: [
    ['Call', 0, 10.25],
    ['Meeting', 0, 14.25],
    ['Lumora Review', 0, 17.25],
    ['Visit', -10, 13.25, 'Completed', 'Interested'],
  ],
};

export default function workspaceProspects(seeds: Seeds) {
  const { db } = seeds;
  for (const Name of languages) db.insert('Language', { Name });
  db.insert('FollowupType', { Name: 'Lumora Review' });

  function plan({ Id }: Rec<'User'>, whom: { ContactId: string } | { UserId: string }, entry: Plan) {
    const [Type, days, hour, Status = 'Open', Feedback] = entry;
    const at = (time: number) =>
      days === null ? null : new Date(momentOf(addDays(today(), days), time)).toISOString();
    db.insert('Followup', {
      ...whom,
      OwnerId: Id,
      ReferrerId: Id,
      CreatedById: Id,
      Type,
      CustomType: Type === 'Custom' ? "Plan for the daughter's college" : null,
      StartDate: at(hour),
      EndDate: at(hour + 0.5),
      DeadLine: at(hour + 0.5),
      Status,
      Feedback,
      CreatedAt: seeds.daysAgo(Math.max(-(days ?? 0), 0) + seeds.number(1, 9)),
    });
  }

  for (const [key, diary] of Object.entries(diaries)) {
    const advisor = userOf(db, key);
    for (const entry of diary) {
      const person = seeds.person();
      const prospect = db.insert('Contact', {
        ...person,
        Pincode: Number(person.Pincode),
        OwnerId: advisor.Id,
        ProfessionType: seeds.pick(db.all('ProfessionType')).Name,
        SourceName: seeds.pick(db.all('Source')).Name,
        CreatedAt: seeds.daysAgo(seeds.number(20, 90)),
      });
      plan(advisor, { ContactId: prospect.Id }, entry);
    }
    const member = db.find('User', { ReferrerId: advisor.Id });
    if (member) plan(advisor, { UserId: member.Id }, ['Meeting', 3, 9.75]);
  }
}
