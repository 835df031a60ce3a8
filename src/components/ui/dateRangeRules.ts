import dayjs from 'dayjs';

/** Both ends keep a time of day; an end is missing while the range is being chosen. */
export type Range = { startDate?: Date; endDate?: Date };

/** The chip that stands for the range as chosen on the calendar. */
export const RANGE_CHIP = 1000000;

const monthsBack: Partial<Record<number, number>> = { 30: 1, 60: 2, 180: 6 };

const shifted = (date: Date, days: number) => {
  const result = new Date(date);
  result.setDate(result.getDate() + days);
  return result;
};

/**
 * The range of a quick choice: `key` days back, today included, some keys standing for months. A key below 0 goes
 * forward. A day that the earlier month lacks runs on into the month after it.
 */
export function rangeOfChip(chip: { key: number; endKey?: number }, now = new Date()): Range {
  const { key, endKey = 0 } = chip;
  let start = new Date(now);
  let end = new Date(now);
  const months = monthsBack[key];
  if (months) start.setMonth(start.getMonth() - months);
  else if (key < 0) end = shifted(end, -key);
  else start = shifted(start, -(key || 1));
  if (endKey < 0) end = shifted(end, -endKey);
  else start = shifted(start, -endKey);
  return { startDate: shifted(start, 1), endDate: end };
}

/** A day pressed on the calendar begins a range or ends the begun one, whichever way it lies. */
export function rangeWithDay({ startDate, endDate }: Range, day: Date): Range {
  if (!startDate || endDate) return { startDate: day };
  return day < startDate ? { startDate: day, endDate: startDate } : { startDate, endDate: day };
}

/** "01 Mar - 31 Mar"; a missing end is today. Without the years, three of them could read as four days. */
export function rangeText(start?: dayjs.ConfigType, end?: dayjs.ConfigType): string {
  const [from, to] = [dayjs(start ?? undefined), dayjs(end ?? undefined)];
  const pattern = to.diff(from, 'year') ? 'DD MMM YY' : 'DD MMM';
  return `${from.format(pattern)} - ${to.format(pattern)}`;
}
