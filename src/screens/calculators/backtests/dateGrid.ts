const steps = {
  Daily: { days: 1, months: 0 },
  Weekly: { days: 7, months: 0 },
  Fortnightly: { days: 14, months: 0 },
  Monthly: { days: 0, months: 1 },
  Quarterly: { days: 0, months: 3 },
};

export type Frequency = keyof typeof steps;
export const frequencies = Object.keys(steps) as Frequency[];

export function lastYears(years: number, end = new Date()) {
  const start = new Date(end);
  start.setFullYear(end.getFullYear() - years);
  return { start, end };
}

/** Midnights from start to end. A day that a month lacks runs over into the next: 31 January, 2 March, 2 April. */
export function dateGrid(start: Date, end: Date, frequency: Frequency): Date[] {
  const later = (date: Date, { days, months } = steps[frequency]) =>
    new Date(date.getFullYear(), date.getMonth() + months, date.getDate() + days);
  const grid = [];
  for (let date = later(start, { days: 0, months: 0 }); date <= end; date = later(date)) grid.push(date);
  return grid;
}
