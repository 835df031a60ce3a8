import { shareText } from '@/platform/share';
import { i18n } from '@/translations';
import { openPage } from '@/utils/contactLinks';
import { toDate } from '@/utils/dates';
import { showMessage } from '@/utils/flash';
import { secondsToTime } from '@/utils/format';

import type { LiveTraining } from '../documents';

type Meeting = Pick<LiveTraining, 'StartTime' | 'EndTime' | 'MeetingLink'>;
type Action = 'join' | 'share';

const MINUTE = 60_000;

/** A meeting opens half an hour before its start and closes an hour after its end. */
const windowOf = ({ StartTime, EndTime }: Meeting) => ({
  opens: (toDate(StartTime)?.getTime() ?? 0) - 30 * MINUTE,
  closes: (toDate(EndTime)?.getTime() ?? Infinity) + 60 * MINUTE,
});

export function canAccessMeeting(training: Meeting, action: Action = 'join', now = Date.now()): boolean {
  const { opens, closes } = windowOf(training);
  return now <= closes && (action === 'share' || now >= opens);
}

/** "1 day 2 hrs 5 sec". */
function timeLeft(milliseconds: number): string {
  const { h, m, s } = secondsToTime(Math.floor(milliseconds / 1000));
  const [days, hours] = [Math.floor(h / 24), h % 24];
  const parts = [
    [days, days > 1 ? 'days' : 'day'],
    [hours, hours > 1 ? 'hrs' : 'hr'],
    [m, 'min'],
    [s, 'sec'],
  ] as const;
  return parts.flatMap(([count, unit]) => (count ? `${count} ${i18n.t(unit)}` : [])).join(' ');
}

/** Whether the action is allowed now; if not, the user is told why. */
export function validateMeetingAccess(training: Meeting, action: Action = 'join', now = Date.now()): boolean {
  if (canAccessMeeting(training, action, now)) return true;
  const wait = windowOf(training).opens - now;
  const message =
    action === 'join' && wait > 0
      ? i18n.t('Please wait to join. Meeting will open in {{time}}.', { time: timeLeft(wait) })
      : i18n.t('Meeting has ended!');
  showMessage({ type: 'info', message });
  return false;
}

export async function joinMeeting(training: Meeting): Promise<void> {
  if (!validateMeetingAccess(training, 'join')) return;
  const link = training.MeetingLink?.trim();
  if (await openPage(link)) return;
  const reason = link ? 'Could not open the meeting link' : 'Meeting link not available';
  showMessage({ type: 'danger', message: i18n.t(reason) });
}

export async function handleShareMeetLink(training: Meeting): Promise<void> {
  const url = training.MeetingLink?.trim();
  if (!url || !validateMeetingAccess(training, 'share')) return;
  await shareText({ title: i18n.t('Meeting Link'), message: i18n.t('Join the meeting here'), url });
}
