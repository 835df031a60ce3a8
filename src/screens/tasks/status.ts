import { palette } from '@/theme/palette';
import { avatarColor } from '@/utils/avatar';
import { toDate } from '@/utils/dates';

type Text = string | null;
type Judged = { Task?: { TaskStatus: Text } | null; Status?: { Status: Text } | null; EndDateTime?: Text };

export const isPast = (moment: unknown, now = Date.now()) => (toDate(moment)?.getTime() ?? Infinity) < now;

export const storedStatusOf = (row: Judged) => row.Task?.TaskStatus || row.Status?.Status || 'Pending';

type Noted = { Task?: { Id: string; TaskNotes: Text } | null; Notes: Text };

/** The plan's own, until the assignee has written his: those may be empty. */
export const notesOf = (row: Noted) => row.Task?.TaskNotes ?? row.Notes ?? '';

/** "Overdue" is never stored: it is what was not begun before its end. */
export function statusOf(row: Judged, now = Date.now()): string {
  const status = storedStatusOf(row);
  return !/^(complet|prog)/i.test(status) && isPast(row.EndDateTime, now) ? 'Overdue' : status;
}

export type Tone = { label: string; dot: string; ink: string; ground: string };

export const STATUS_TONES = {
  Pending: { label: 'Pending', dot: palette.amber500, ink: palette.amber700, ground: palette.amber100 },
  Progress: { label: 'In Progress', dot: palette.indigo500, ink: '#4338ca', ground: '#eef2ff' },
  Completed: { label: 'Completed', dot: palette.emerald500, ink: '#047857', ground: palette.emerald100 },
  Overdue: { label: 'Overdue', dot: palette.red500, ink: palette.red700, ground: palette.red100 },
} satisfies Record<string, Tone>;

const spareTones = [
  { dot: palette.cyan500, ink: '#0e7490', ground: '#cffafe' },
  { dot: palette.violet500, ink: palette.violet700, ground: palette.violet100 },
  { dot: palette.rose500, ink: '#be123c', ground: '#ffe4e6' },
  { dot: palette.sky500, ink: palette.sky700, ground: '#e0f2fe' },
  { dot: palette.lime500, ink: '#3f6212', ground: '#ecfccb' },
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
  Weekly: { ground: palette.amber50, ink: palette.amber700 },
  Monthly: { ground: palette.amber100, ink: palette.amber700 },
  Yearly: { ground: palette.violet100, ink: palette.violet700 },
  Custom: { ground: palette.slate100, ink: '#334155' },
};

export const typeToneFor = (type: Text) => entryOf(TYPE_TONES, type) ?? TYPE_TONES.Custom;

/** In whole percent, and 0 of nothing. */
export const percentOf = (part: number | null | undefined, whole: number | null | undefined) =>
  whole && whole > 0 ? Math.round(((part ?? 0) * 100) / whole) : 0;

/** In the place of a figure that is on its way or could not be read. */
export const UNKNOWN = '–';

export const countIn = <Name extends string>(
  counts: Partial<Record<Name, number | null>> | null | undefined,
  name: Name,
) => (counts ? (counts[name] ?? 0) : UNKNOWN);
