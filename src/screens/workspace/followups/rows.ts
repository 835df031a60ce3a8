import dayjs from 'dayjs';

import type { Condition } from '@/graphql/filters';
import { palette } from '@/theme/palette';
import { toDate } from '@/utils/dates';
import { ZERO_ID } from '@/utils/string';

import type { Followup } from './documents';

/** The type of a goal review, which is listed with the meetings and nowhere else. */
export const REVIEW = 'Lumora Review';

export const MEETING_ACCENT = palette.violet500;

const withSomebody: Condition[] = ['(', `ContactId,!=,${ZERO_ID}`, 'or', `UserId,!=,${ZERO_ID}`, ')'];

export const withoutReviews = (further: readonly Condition[] = []): Condition[] => [
  ...withSomebody,
  'and',
  `Type,!=,${REVIEW}`,
  ...(further.length ? (['and', ...further] as const) : []),
];

export const meetingsOf = (onlyType?: string): Condition[] => [
  ...withSomebody,
  'and',
  ...(onlyType
    ? ([`Type,=,${onlyType}`] as const)
    : (['(', 'Type,=,Meeting', 'or', `Type,=,${REVIEW}`, ')'] as const)),
];

export type FollowupRow = {
  id: string;
  name: string;
  phone: string;
  /** Its type, in words. */
  ref: string;
  /** When it starts; without a start, when it was made. */
  createdAt: string;
  statusLabel: string;
  feedback: string;
  raw: Followup;
};

export function toRow(raw: Followup): FollowupRow {
  const { Contact, User, Type } = raw;
  const moment = toDate(raw.StartDate) ?? toDate(raw.CreatedAt);
  return {
    id: raw.Id,
    name: Contact?.FullName || User?.FullName || 'Unknown',
    phone: Contact?.Mobile || User?.Mobile || '',
    ref: (Type === 'Custom' && raw.CustomType) || Type || '—',
    createdAt: moment ? dayjs(moment).format('DD MMM, h:mm A') : '',
    statusLabel: raw.Status || 'Open',
    feedback: raw.Feedback ?? '',
    raw,
  };
}

/** Told here, since a new one may have no status: a server can leave those out where it is asked for another status. */
export const isStillDue = ({ raw }: FollowupRow) => !['Completed', 'Cancelled'].includes(raw.Status ?? '');

const DAY = 86_400_000;
const midnight = (moment: Date) => dayjs(moment).startOf('day').valueOf();

/** The five that matter most: today's and later ones, then the undated, then the past ones backwards. */
export function nextUp(rows: readonly FollowupRow[], now = new Date()) {
  const dated = rows.map((row) => {
    const start = toDate(row.raw.StartDate);
    return { row, diffDays: start ? Math.round((midnight(start) - midnight(now)) / DAY) : Infinity };
  });
  const ahead = dated.filter(({ diffDays }) => diffDays >= 0 && diffDays < Infinity);
  const past = dated.filter(({ diffDays }) => diffDays < 0);
  return [
    ...ahead.sort((a, b) => a.diffDays - b.diffDays),
    ...dated.filter(({ diffDays }) => diffDays === Infinity),
    ...past.sort((a, b) => b.diffDays - a.diffDays),
  ].slice(0, 5);
}

export function dueText(diffDays: number): string {
  if (diffDays === Infinity) return '';
  const near = ['Yesterday', 'Today', 'Tomorrow'][diffDays + 1];
  return near ?? (diffDays > 0 ? `In ${diffDays} days` : `${-diffDays} days ago`);
}
