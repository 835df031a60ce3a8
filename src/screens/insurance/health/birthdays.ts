import dayjs from 'dayjs';

import { dayToServer, toDate } from '@/utils/dates';

/** The birthdays with which somebody can be insured: as a child, or as an adult. */
export function birthLimits(relation: string | null | undefined, today = new Date()) {
  const now = dayjs(today);
  const [earliest, latest] =
    relation === 'Son' || relation === 'Daughter'
      ? [now.subtract(30, 'year'), now.subtract(17, 'day')]
      : [now.subtract(100, 'year'), now.subtract(18, 'year')];
  return { minDate: earliest.toDate(), maxDate: latest.toDate() };
}

/** A birthday for the server, which reads its day in UTC. One that is still the stored one goes back as it came. */
export function birthdayToSend(shown: Date, stored?: string | null): string {
  return stored && toDate(stored)?.getTime() === shown.getTime() ? stored : dayToServer(shown);
}

export const isMinor = (birthday: Date | null | undefined, today = new Date()): boolean =>
  Boolean(birthday) && dayjs(birthday).add(18, 'year').isAfter(today, 'day');
