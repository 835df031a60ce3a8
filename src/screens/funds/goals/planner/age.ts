import dayjs from 'dayjs';

export const toDateStr = (date: Date): string => dayjs(date).format('YYYY-MM-DD');

/** Whole years; nothing for what is no date. */
export function ageOn(birth: Date | string, today = new Date()): number | undefined {
  const born = dayjs(birth);
  if (!born.isValid()) return undefined;
  const ahead = (born.month() - today.getMonth() || born.date() - today.getDate()) > 0;
  return today.getFullYear() - born.year() - Number(ahead);
}

/** The server's zero date is missing too. */
export const isDobMissing = (DoB: string | null | undefined, today = new Date()): boolean =>
  !DoB || today.getFullYear() - Number(DoB.slice(0, 4)) > 100;

/** An age and a date of birth, of which the one that was entered last sets the other. */
export type Birth = { age: string; date?: Date; provisional?: boolean };

export function birthFromAge(age: string, today = new Date()): Birth {
  const years = Number.parseInt(age, 10);
  return years >= 1 && years <= 119
    ? { age, date: new Date(today.getFullYear() - years, 0, 1), provisional: true }
    : { age };
}

export function birthFromDate(date: Date, today = new Date()): Birth {
  const years = ageOn(date, today) ?? 0;
  return { age: years > 0 ? String(years) : '', date };
}
