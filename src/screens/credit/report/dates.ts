import dayjs from 'dayjs';

import { i18n } from '@/translations';
import { joined } from '@/utils/string';

import type { ParsedCreditReport } from '../shared/report';

/** A bureau's date, YYYYMMDD or YYYY-MM-DD, as the start of that day; nothing for any other text. */
export function readBureauDate(text: string | undefined): Date | undefined {
  const [, year, month, day] = /^(\d{4})(?:(?=\d{4}$)|-)(\d\d)-?(\d\d)$/.exec(text?.trim() ?? '') ?? [];
  if (!year) return undefined;
  const date = new Date(Number(year), Number(month) - 1, Number(day));
  return date.getDate() === Number(day) && date.getMonth() === Number(month) - 1 ? date : undefined;
}

/** Written for people, with English months in every language; empty where there is no date. */
export function writeBureauDate(
  text: string | undefined,
  format: 'DD-MM-YYYY' | 'DD MMM YYYY' | 'DD MMM YY' = 'DD-MM-YYYY',
): string {
  const date = readBureauDate(text);
  return date ? dayjs(date).format(format) : '';
}

type Dated = ParsedCreditReport | { HtmlReport: ParsedCreditReport };

/** The day on which the bureau made the report: "readable" as a text, else as midnight UTC. */
export function getReadableDate(form: 'readable', report: Dated): string;
export function getReadableDate(form: 'date', report: Dated): Date | undefined;
export function getReadableDate(form: 'readable' | 'date', report: Dated): string | Date | undefined {
  const { Header } = 'HtmlReport' in report ? report.HtmlReport : report;
  if (form === 'readable') return writeBureauDate(Header?.ReportDate, 'DD MMM YY');
  const date = readBureauDate(Header?.ReportDate);
  return date && new Date(Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()));
}

/** Whole calendar months from a day until now; none for a day to come. */
export const monthsSince = (date: Date, now = new Date()): number =>
  Math.max(0, dayjs(now).diff(date, 'month'));

const count = (number: number, unit: 'year' | 'month') =>
  i18n.t(`{{count}} ${unit}${number > 1 ? 's' : ''}`, { count: number });

/** "2 years 3 months", without what is zero. `withYears` keeps "0 year". */
export function writeAge(months: number, withYears = false): string {
  const [years, rest] = [Math.floor(months / 12), months % 12];
  return joined(' ', (years > 0 || withYears) && count(years, 'year'), rest > 0 && count(rest, 'month'));
}

/** A newer report can be had from the 6th of the month after the report's. */
export function isNewerDue(date: Date | undefined, today = new Date()): boolean {
  return !!date && today >= new Date(date.getUTCFullYear(), date.getUTCMonth() + 1, 6);
}
