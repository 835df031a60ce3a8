import dayjs from 'dayjs';

import { i18n } from '@/translations';
import { amountOf, writeAmount } from '@/utils/amounts';
import { dayFromServer, getMomentDate } from '@/utils/dates';
import { joined } from '@/utils/string';

export const money = (amount: unknown) => writeAmount(amount ?? 0, { fixed: 2 });
export const wholeRupees = (amount: unknown) => writeAmount(amount ?? 0, { fixed: 0 });

export const sumOf = <Row>(rows: readonly Row[], amount: (row: Row) => unknown) =>
  rows.reduce((sum, row) => sum + amountOf(amount(row)), 0);

/** A day of the books as cards and details write it. */
export function dayText(day: string | null | undefined, format = 'DD MMM YYYY'): string {
  const date = dayFromServer(day);
  return date ? dayjs(date).format(format) : '-';
}

/** A fact's text; one that the server has not set is left out. */
export const momentText = (moment: string | null, format = 'D/M/YYYY, h:mm:ss a') =>
  getMomentDate(moment, format) ?? false;

/** A fiscal year runs from April to March and goes by the year in which it begins. */
export const getFiscalYearStart = (date = new Date()) => date.getFullYear() - Number(date.getMonth() < 3);

export const firstOfFiscalYear = (date?: Date) => new Date(getFiscalYearStart(date), 3, 1);

/** "FY 25-26" */
export const fiscalYearText = (year: number) => `FY ${String(year).slice(-2)}-${String(year + 1).slice(-2)}`;

/** The years around a date and the chosen one, newest first. */
export function fiscalYearChoices(date: Date | undefined, chosen: number) {
  const base = getFiscalYearStart(date);
  return [...new Set([base - 1, base, base + 1, chosen])]
    .sort((one, other) => other - one)
    .map((value) => ({ value, label: fiscalYearText(value) }));
}

/** Invoices and payouts keep their approval in three states. */
export const approvalWord = (state: boolean | null | undefined) =>
  state == null ? 'Draft' : state ? 'Approved' : 'Pending';

type Account = { AccNo?: string | null; MfIfscMaster?: { BankName?: string | null } | null };

/** A company's bank account, as cards write it. */
export const accountText = (account: Account | null | undefined) =>
  joined(' - ', account?.MfIfscMaster?.BankName, account?.AccNo);

type Line = Record<'Description' | 'HsnCode', string | null> &
  Record<'Quantity' | 'Rate' | 'GstRate', number | null>;

/** The lines of an invoice or a payout, by the names that its form gives them. */
export const lineFacts = (lines: readonly Line[] | null) =>
  Object.fromEntries(
    (lines ?? []).map(({ Description, HsnCode, Quantity, Rate, GstRate }, at) => [
      `${i18n.t('Item')} ${at + 1}`,
      joined(
        ', ',
        Description,
        HsnCode && `HSN ${HsnCode}`,
        `${Quantity ?? 0} × ${money(Rate)}`,
        `GST ${GstRate ?? 0}%`,
      ),
    ]),
  );
