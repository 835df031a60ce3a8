import { momentOf } from '../engine/clock';
import { secretName } from '../engine/files';
import type { Seeds } from '../engine/seeds';

const topics = [
  'Monthly Team Review',
  'New Partner Welcome',
  'Motor Product Briefing',
  'Plot Launch',
  'Sales Awards',
];
const cities = ['Chennai', 'Coimbatore', 'Madurai', 'Salem', 'Trichy'];
const rooms = ['Conference Room A', 'Training Hall, 2nd floor', 'Branch office', ''];

export const largestMeeting = 'Annual Partner Meet';

export default function meetings(seeds: Seeds) {
  for (let age = 0; age < 25; age += 1) {
    const isLargest = age === 1;
    const MeetingDate = momentOf(seeds.dayAgo(age * 4 + 1), seeds.number(10, 17));
    const { Id: MeetingId } = seeds.db.insert('Meeting', {
      Title: isLargest ? largestMeeting : `${topics[age % 5]}, ${cities[Math.floor(age / 5)]}`,
      Description: 'Targets, new products and questions from the field.',
      Location: isLargest ? 'Trade Centre, Chennai' : seeds.pick(rooms),
      MeetingDate,
      QrToken: secretName(),
      IsActive: age < 3,
      CreatedAt: seeds.daysAgo(age * 4 + 2),
    });
    const attendees = isLargest ? 120 : age && seeds.number(1, 14);
    for (let place = 0; place < attendees; place += 1) {
      const { FullName, Mobile } = seeds.person();
      seeds.db.insert('MeetingAttendance', {
        MeetingId,
        FullName,
        Mobile,
        PosId: seeds.often(0.85) ? `TW${seeds.digits(6)}` : null,
        Role: seeds.pick(['POS', 'POS', 'POS', 'BL']),
        AttendedAt: new Date(Date.parse(MeetingDate) + place * 20_000).toISOString(),
      });
    }
  }
}
