import { largestMeeting } from '../../local-platform/data/meetings';
import type { routes } from '../../src/screens/meetings/routes';
import type { Rows } from '../rows';

export const rows: Rows<typeof routes> = {
  MeetingList: { as: 'admin' },
  MeetingCreate: { as: 'admin' },
  MeetingAttendance: {
    as: 'admin',
    params: (db) => ({ meetingId: db.find('Meeting', { Title: largestMeeting })!.Id, title: largestMeeting }),
  },
  MeetingScanner: {},
};
