import { getMomentDate, toDate } from '@/utils/dates';

/** A day of a policy: "05 Mar 2025", or a dash. */
export function policyDay(value: unknown): string {
  const date = toDate(value);
  return (date && date.getFullYear() > 1 && getMomentDate(date, 'DD MMM YYYY')) || '—';
}
