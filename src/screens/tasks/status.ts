import { avatarColor } from '@/utils/avatar';
import { toDate } from '@/utils/dates';

type Text = string | null;
type Judged = { Task?: { TaskStatus: Text } | null; Status?: { Status: Text } | null; EndDateTime?: Text };

export const isPast = (moment: unknown, now = Date.now()) => (toDate(moment)?.getTime() ?? Infinity) < now;

export const storedStatusOf = (row: Judged) => row.Task?.TaskStatus || row.Status?.Status || 'Pending';

/** "Overdue" is never stored: it is what was not begun before its end. */
export function statusOf(row: Judged, now = Date.now()): string {
  const status = storedStatusOf(row);
  return !/^(complet|prog)/i.test(status) && isPast(row.EndDateTime, now) ? 'Overdue' : status;
}

export type Tone = { label: string; dot: string; fg: string; bg: string };

export const STATUS_TONES = {
  Pending: { label: 'Pending', dot: '#f59e0b', fg: '#b45309', bg: '#fef3c7' },
  Progress: { label: 'In Progress', dot: '#6366f1', fg: '#4338ca', bg: '#eef2ff' },
  Completed: { label: 'Completed', dot: '#10b981', fg: '#047857', bg: '#d1fae5' },
  Overdue: { label: 'Overdue', dot: '#ef4444', fg: '#b91c1c', bg: '#fee2e2' },
} satisfies Record<string, Tone>;

const spareTones = [
  { dot: '#06b6d4', fg: '#0e7490', bg: '#cffafe' },
  { dot: '#8b5cf6', fg: '#6d28d9', bg: '#ede9fe' },
  { dot: '#f43f5e', fg: '#be123c', bg: '#ffe4e6' },
  { dot: '#0ea5e9', fg: '#0369a1', bg: '#e0f2fe' },
  { dot: '#84cc16', fg: '#3f6212', bg: '#ecfccb' },
] as const;

/** A table's entry for a text of the server, which may be anything. */
export const entryOf = <Value>(table: Record<string, Value>, key: Text | undefined): Value | undefined =>
  key && Object.hasOwn(table, key) ? table[key] : undefined;

export const toneFor = (label: Text | undefined): Tone =>
  label
    ? (entryOf(STATUS_TONES, label) ?? { ...avatarColor<Omit<Tone, 'label'>>(label, spareTones), label })
    : STATUS_TONES.Pending;

const TYPE_TONES = {
  OneTime: { bg: '#eef2ff', fg: '#4338ca' },
  Daily: { bg: '#ecfdf5', fg: '#047857' },
  Weekly: { bg: '#fffbeb', fg: '#b45309' },
  Monthly: { bg: '#fef3c7', fg: '#b45309' },
  Yearly: { bg: '#ede9fe', fg: '#6d28d9' },
  Custom: { bg: '#f1f5f9', fg: '#334155' },
};

export const typeToneFor = (type: Text) => entryOf(TYPE_TONES, type) ?? TYPE_TONES.Custom;

/** In whole percent, and 0 of nothing. */
export const percentOf = (part: number | null | undefined, whole: number | null | undefined) =>
  whole && whole > 0 ? Math.round(((part ?? 0) * 100) / whole) : 0;
