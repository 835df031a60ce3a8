import { toDate } from '@/utils/dates';

const YEAR = 31_536_000_000;

/** Whole years since the allotment; nothing under one year. */
export function fundAge(allotted: string | null | undefined, now = Date.now()): number | undefined {
  const time = Number(toDate(allotted));
  // The server's empty date lies in the year 1.
  const years = time > Date.UTC(1900, 0) ? Math.floor((now - time) / YEAR) : 0;
  return years > 0 ? years : undefined;
}

/** The first percentage in the terms of an exit load, or the terms themselves. */
export function shortExitLoad(terms: string): string {
  const percent = /(\d+(?:\.\d+)?)\s*%/.exec(terms)?.[1];
  return percent ? `${percent}%` : terms;
}
