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

export type Tone = { label: string; dot: string; ink: string; ground: string };

export const STATUS_TONES = {
  Pending: { label: 'Pending', dot: '#f59e0b', ink: '#b45309', ground: '#fef3c7' },
  Progress: { label: 'In Progress', dot: '#6366f1', ink: '#4338ca', ground: '#eef2ff' },
  Completed: { label: 'Completed', dot: '#10b981', ink: '#047857', ground: '#d1fae5' },
  Overdue: { label: 'Overdue', dot: '#ef4444', ink: '#b91c1c', ground: '#fee2e2' },
} satisfies Record<string, Tone>;

const spareTones = [
  { dot: '#06b6d4', ink: '#0e7490', ground: '#cffafe' },
  { dot: '#8b5cf6', ink: '#6d28d9', ground: '#ede9fe' },
  { dot: '#f43f5e', ink: '#be123c', ground: '#ffe4e6' },
  { dot: '#0ea5e9', ink: '#0369a1', ground: '#e0f2fe' },
  { dot: '#84cc16', ink: '#3f6212', ground: '#ecfccb' },
] as const;

/** A table's entry for a text of the server, which may be anything. */
export const entryOf = <Value>(table: Record<string, Value>, key: Text | undefined): Value | undefined =>
  key && Object.hasOwn(table, key) ? table[key] : undefined;

export const toneFor = (label: Text | undefined): Tone =>
  label
    ? (entryOf(STATUS_TONES, label) ?? { ...avatarColor<Omit<Tone, 'label'>>(label, spareTones), label })
    : STATUS_TONES.Pending;

const TYPE_TONES = {
  OneTime: { ground: '#eef2ff', ink: '#4338ca' },
  Daily: { ground: '#ecfdf5', ink: '#047857' },
  Weekly: { ground: '#fffbeb', ink: '#b45309' },
  Monthly: { ground: '#fef3c7', ink: '#b45309' },
  Yearly: { ground: '#ede9fe', ink: '#6d28d9' },
  Custom: { ground: '#f1f5f9', ink: '#334155' },
};

export const typeToneFor = (type: Text) => entryOf(TYPE_TONES, type) ?? TYPE_TONES.Custom;

/** In whole percent, and 0 of nothing. */
export const percentOf = (part: number | null | undefined, whole: number | null | undefined) =>
  whole && whole > 0 ? Math.round(((part ?? 0) * 100) / whole) : 0;
