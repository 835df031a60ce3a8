import { isSame, type ChatMessage, type Unsent } from '@/session/chat/message';
import type { Outgoing } from '@/session/chat/outbox';
import type { Page } from '@/session/chat/pages';
import { getMomentDate, toDate } from '@/utils/dates';

type MessageRow = {
  kind: 'message';
  key: string;
  message: ChatMessage | Unsent;
  isOwn: boolean;
  /** The first and the last of what one person wrote in a row stand apart from the rest. */
  isFirst: boolean;
  isLast: boolean;
  /** There for messages that are on their way. */
  outgoing?: Outgoing;
};
export type Row = MessageRow | { kind: 'day'; key: string; label: string };

const GROUP = 5 * 60_000;
const DAY = 86_400_000;

const startOfDay = (date: Date) => new Date(date).setHours(0, 0, 0, 0);

export function dayLabel(date: Date, now: Date): string {
  const days = Math.round((startOfDay(now) - startOfDay(date)) / DAY);
  if (days === 0) return 'Today';
  if (days === 1) return 'Yesterday';
  return getMomentDate(date, date.getFullYear() === now.getFullYear() ? 'dddd, D MMMM' : 'D MMMM YYYY') ?? '';
}

/** What the list shows, the oldest first: days, messages, and at the end what is still on its way. */
export function buildRows(
  messages: Page,
  outgoing: readonly Outgoing[],
  userName: string,
  now = new Date(),
): Row[] {
  const all: Pick<MessageRow, 'message' | 'outgoing'>[] = messages
    .filter(({ message, file }) => message || file)
    .toReversed()
    .map((message) => ({ message }));
  for (const item of outgoing) {
    if (!messages.some((message) => isSame(item.message, message))) {
      all.push({ message: item.message, outgoing: item });
    }
  }

  const rows: Row[] = [];
  const keys = new Set<string>();
  const fresh = (key: string): string => {
    if (keys.has(key)) return fresh(`${key}+`);
    keys.add(key);
    return key;
  };
  let last: MessageRow | undefined;
  let lastTime = 0;
  let day = 0;
  for (const entry of all) {
    const { message } = entry;
    const date = toDate(message.createdAt) ?? now;
    const time = date.getTime();
    const start = startOfDay(date);
    // One that was written yesterday and got through today stands among today's.
    const isNewDay = start > day;
    if (isNewDay) {
      day = start;
      rows.push({ kind: 'day', key: `day ${start}`, label: dayLabel(date, now) });
    }
    const isOwn = message.username === userName;
    const follows = !isNewDay && last?.message.username === message.username && time - lastTime < GROUP;
    if (follows && last) last.isLast = false;
    // One's own message keeps its key, and so its place in the list, when the server's copy takes over.
    const key = fresh(isOwn || !('_id' in message) ? `sent ${message.createdAt}` : message._id);
    last = { kind: 'message', key, ...entry, isOwn, isFirst: !follows, isLast: true };
    lastTime = time;
    rows.push(last);
  }
  return rows;
}
