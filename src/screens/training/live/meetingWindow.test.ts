import { shareText } from '@/platform/share';
import { showMessage } from '@/utils/flash';

import { handleShareMeetLink, joinMeeting, validateMeetingAccess } from './meetingWindow';

jest.mock('@/utils/flash');
jest.mock('@/platform/share');
beforeEach(() => jest.clearAllMocks());

const training = {
  StartTime: '2031-03-10T10:00:00Z',
  EndTime: '2031-03-10T11:00:00Z',
  MeetingLink: 'https://meet.example/1',
};
const said = () => jest.mocked(showMessage).mock.lastCall?.[0].message;
const waiting = (time: string) => `Please wait to join. Meeting will open in ${time}.`;

test.each([
  ['join', '10T09:30:00', undefined],
  ['join', '10T09:29:59', waiting('1 sec')],
  ['join', '08T10:00:00', waiting('1 day 23 hrs 30 min')],
  ['share', '08T10:00:00', undefined],
  ['join', '10T12:00:00', undefined],
  ['join', '10T12:00:01', 'Meeting has ended!'],
  ['share', '10T12:00:01', 'Meeting has ended!'],
] as const)('to %s at %s: %s', (action, moment, refusal) => {
  expect(validateMeetingAccess(training, action, Date.parse(`2031-03-${moment}Z`))).toBe(!refusal);
  expect(said()).toBe(refusal);
});

test.each([
  ['  ', 'Meeting link not available'],
  ['intent://scan', 'Could not open the meeting link'],
])('the link %j is not opened', async (MeetingLink, message) => {
  await joinMeeting({ ...training, StartTime: new Date().toISOString(), MeetingLink });
  expect(said()).toBe(message);
});

test('a blank link is not shared', async () => {
  await handleShareMeetLink({ ...training, MeetingLink: ' ' });
  await handleShareMeetLink(training);
  expect(jest.mocked(shareText).mock.calls.map(([{ url }]) => url)).toEqual([training.MeetingLink]);
});
