import { toDate } from '@/utils/dates';

const written = new Intl.DateTimeFormat('en-IN', { day: '2-digit', month: 'short', year: 'numeric' });

/** A day of a policy: "05 Mar 2025", or a dash. */
export function policyDay(value: unknown): string {
  const date = toDate(value);
  return date && date.getFullYear() > 1 ? written.format(date) : '—';
}
