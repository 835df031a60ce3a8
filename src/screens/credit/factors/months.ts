import { listOf, type Account } from '../shared/report';

/** How a month was paid. Letters are a bureau's own classification and stand for themselves. */
export type Mark = 'paid' | 'late' | 'seriously late' | 'unknown' | { letters: string };

function markOf(days: string): Mark | undefined {
  if (/[a-z]/i.test(days)) return { letters: days };
  const number = Number(days);
  if (number === 0) return days.trim() ? 'paid' : undefined;
  if (number >= 90) return 'seriously late';
  return number >= 1 ? 'late' : undefined;
}

const months = ['12', '11', '10', '09', '08', '07', '06', '05', '04', '03', '02', '01'];

/** An account's years as the bureau lists them, each with the marks of its months from December back. */
export function yearsOf(account: Account): { year: string; marks: { month: string; mark: Mark }[] }[] {
  const marks = new Map<string, Map<string, Mark>>();
  for (const { Year = '', Month = '', Days_Past_Due } of listOf(account.CAISAccountHistory)) {
    const year = marks.get(Year) ?? new Map<string, Mark>();
    marks.set(Year, year);
    const mark = Days_Past_Due ? markOf(Days_Past_Due) : undefined;
    // The first entry that says something about a month decides.
    if (mark && !year.has(Month)) year.set(Month, mark);
  }
  return [...marks].map(([year, known]) => ({
    year,
    marks: months.map((month) => ({ month, mark: known.get(month) ?? 'unknown' })),
  }));
}
