import { toDate } from '@/utils/dates';

import type { Attachment, Entry, Schedule } from '../documents';
import { statusOf } from '../status';
import { written } from '../wording';

type Recorded = Entry & { UserId: string | null; TaskStartTime: string | null };

const fileCount = (entry: Entry | null) => entry?.Attachments?.length ?? 0;

export const countFiles = (rows: readonly Schedule[]) =>
  rows.reduce((sum, { Task }) => sum + fileCount(Task), 0);

/** The rows with the entries that were read apart from them, where those are others or have other files. */
export function withEntries(rows: Schedule[], entries: readonly Recorded[] | null | undefined): Schedule[] {
  const known = new Map(entries?.map((entry) => [`${entry.UserId}|${entry.TaskStartTime}`, entry]));
  const completed = rows.map((row) => {
    const entry = known.get(`${row.User?.Id}|${row.StartDateTime}`);
    const differs = entry && (entry.Id !== row.Task?.Id || fileCount(entry) !== fileCount(row.Task));
    return differs ? { ...row, Task: entry } : row;
  });
  // The same rows stay the same list, which then is not drawn again.
  return completed.some((row, at) => row !== rows[at]) ? completed : rows;
}

export const dateOf = (row: Schedule) => toDate(row.TaskCalendar?.CalendarDate) ?? row.StartDateTime;

type Tally = { total: number; Completed: number; Progress: number; Overdue: number };
type User = NonNullable<Schedule['Users']>[number];

/** What a tab lists. */
export type Item = { key: string } & (
  | { kind: 'day'; /** Empty for rows without a date. */ day: string }
  | { kind: 'entry'; row: Schedule }
  | { kind: 'user'; user: User; tally: Tally }
  | { kind: 'file'; file: Attachment; row: Schedule }
);

/** The rows under their days, the newest first, and those without one above all. */
export function entryItems(rows: readonly Schedule[]): Item[] {
  const days = new Map<string, Item[]>();
  for (const row of rows) {
    const day = written(dateOf(row), 'YYYY-MM-DD');
    const key = day || 'unknown';
    const group = days.get(key) ?? [{ kind: 'day', key, day }];
    group.push({ kind: 'entry', key: `${row.UserId}|${row.StartDateTime}`, row });
    days.set(key, group);
  }
  return [...days].sort(([a], [b]) => (a < b ? 1 : -1)).flatMap(([, group]) => group);
}

/** Counts the rows that are loaded, not all of the plan's. */
export const userItems = (rows: readonly Schedule[]): Item[] =>
  (rows[0]?.Users ?? []).map((user) => {
    const states = rows.filter((row) => row.User?.Id === user.Id).map((row) => statusOf(row));
    const count = (name: string) => states.filter((state) => state === name).length;
    const tally = {
      total: states.length,
      Completed: count('Completed'),
      Progress: count('Progress'),
      Overdue: count('Overdue'),
    };
    return { kind: 'user', key: user.Id, user, tally };
  });

const uploadTime = ({ UploadedAt }: Attachment) => toDate(UploadedAt)?.getTime() ?? 0;

export const fileItems = (rows: readonly Schedule[]): Item[] =>
  rows
    .flatMap((row) =>
      (row.Task?.Attachments ?? []).map((file, at) => ({
        kind: 'file' as const,
        key: `${row.Task?.Id}|${at}`,
        file,
        row,
      })),
    )
    .sort((a, b) => uploadTime(b.file) - uploadTime(a.file));
