import dayjs from 'dayjs';

/** The chosen day at the present time of day, as phones report it: midnight in India is the day before in UTC. */
export const atThisTime = (day: Date, now = new Date()): Date =>
  new Date(
    day.getFullYear(),
    day.getMonth(),
    day.getDate(),
    now.getHours(),
    now.getMinutes(),
    now.getSeconds(),
    now.getMilliseconds(),
  );

export const weekdays = ['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat'];

/** A month in weeks from Sunday; days of other months are null. */
export function weeksOf(month: Date): (Date | null)[][] {
  const first = dayjs(month).startOf('month');
  const cells: (Date | null)[] = Array.from({ length: first.day() }, () => null);
  for (let day = 0; day < first.daysInMonth(); day++) cells.push(first.add(day, 'day').toDate());
  while (cells.length % 7) cells.push(null);
  return Array.from({ length: cells.length / 7 }, (_, week) => cells.slice(week * 7, week * 7 + 7));
}

export function isWithin(date: Date, unit: 'day' | 'month' | 'year', min?: Date, max?: Date): boolean {
  return !(min && dayjs(date).isBefore(min, unit)) && !(max && dayjs(date).isAfter(max, unit));
}

/** The nearest date that may be chosen. */
export const within = (date: Date, min?: Date, max?: Date): Date => {
  if (min && date < min) return min;
  return max && date > max ? max : date;
};

/** "March 2025", in the user's language. */
export const monthTitle = (month: dayjs.Dayjs, t: (key: string) => string): string =>
  `${t(month.format('MMMM'))} ${month.year()}`;
