import { amountOf } from './amounts';
import { readDate } from './dates';

/** An age and a date of birth, of which the one that was entered last gives the other. */
export type Birth = {
  age: string;
  dob?: Date;
  /** The date only follows from the age: the first of January. */
  provisional: boolean;
};

/** Whole years; nothing for what is no date. */
export function ageOn(birth: Date | string, today = new Date()): number | undefined {
  const born = readDate(birth);
  if (!born.isValid()) return undefined;
  const ahead = (born.month() - today.getMonth() || born.date() - today.getDate()) > 0;
  return today.getFullYear() - born.year() - Number(ahead);
}

export function birthFromAge(age: string, today = new Date()): Birth {
  const years = amountOf(age);
  const provisional = Number.isInteger(years) && years >= 1 && years <= 119;
  return { age, dob: provisional ? new Date(today.getFullYear() - years, 0, 1) : undefined, provisional };
}

export function birthFromDay(dob?: Date, today?: Date): Birth {
  const years = (dob && ageOn(dob, today)) ?? 0;
  return { age: years > 0 ? String(years) : '', dob, provisional: false };
}
