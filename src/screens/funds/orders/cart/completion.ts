import dayjs from 'dayjs';
import type { TFunction } from 'i18next';

import { amountOf } from '@/utils/amounts';
import { knownDate, toDateStr } from '@/utils/dates';

import { legsOf, NEW_FOLIO, sipMinStart, type BuyOrder, type Leg } from '../../shared/orders/input';

/** What the completion form asks for. Amounts and folios go by the position of their leg. */
export type Completion = {
  BankId?: string;
  MandateBankId?: string;
  PRN?: string;
  day: number;
  /** Once it was picked. Until then the plan starts as early as its day allows. */
  start?: Date;
  end: Date;
  instrument: string;
  amounts: string[];
  folios: Record<number, string | undefined>;
};

type Can = { Id: string; CanId?: string | null };

const USUAL_DAY = '5';
export const legMinimum = { Sip: 500, Purchase: 5000 };

export const readDay = (text: string) => Math.min(Math.max(Math.trunc(amountOf(text)), 1), 28);

/** It begins with the day that was chosen with the fund, as the cart shows it. */
export function firstCompletion(entry: BuyOrder, now = new Date()): Completion {
  const legs = legsOf(entry);
  const day = readDay(legs[0]?.InstalmentDate || USUAL_DAY);
  return {
    day,
    end: dayjs(now).add(10, 'year').toDate(),
    instrument: 'OT',
    amounts: legs.map(({ Amount }) => String(Amount ?? '')),
    folios: {},
  };
}

/** The folio that was chosen with the fund, if it is one of this CAN. */
export const folioOf = (leg: Leg, can: Pick<Can, 'Id'>) => (leg.MfCanId === can.Id ? leg.FolioNo : NEW_FOLIO);

/** What belongs to one CAN. */
export const ofNoCan = { BankId: undefined, MandateBankId: undefined, PRN: undefined, folios: {} };

export const amountsOf = ({ amounts }: Completion) => amounts.map(amountOf);
export const totalOf = (form: Completion) =>
  Math.round(amountsOf(form).reduce((sum, amount) => sum + amount, 0) * 100) / 100;

/** The first thing that stands in the order's way, once it has a CAN. */
export function complaintAbout(entry: BuyOrder, form: Completion, t: TFunction): string | undefined {
  const isSip = entry.TxnType === 'Sip';
  if (!form.BankId) return t('Pick a source bank.');
  if (isSip && !(form.MandateBankId && form.PRN)) return t('Pick mandate bank and PRN for SIP.');
  const minimum = legMinimum[entry.TxnType];
  const small = amountsOf(form).flatMap((amount, at) =>
    amount < minimum
      ? t('#{{number}} {{scheme}} is ₹{{amount}}', {
          number: at + 1,
          scheme: legsOf(entry)[at]?.SchemeName,
          amount,
        })
      : [],
  );
  if (!small.length) return undefined;
  return t('Each {{kind}} leg must be ≥ ₹{{minimum}}. {{legs}}. Raise the amount(s) below.', {
    kind: isSip ? 'SIP' : t('lumpsum'),
    minimum,
    legs: small.join('; '),
  });
}

/** The start that the form shows and the order carries: a later day of the month may allow only a later one. */
export function startOf({ day, start }: Pick<Completion, 'day' | 'start'>, now = new Date()): Date {
  const earliest = sipMinStart(day, now);
  return !start || start < earliest ? earliest : start;
}

/** Whether a mandate can still be debited. One without an end, or with the server's zero date, can. */
export const isMandateOpen = ({ EndDate }: { EndDate?: string | null }, now = new Date()): boolean => {
  const end = knownDate(EndDate);
  return !end || end > now;
};

export function completedOrder(entry: BuyOrder, can: Can, form: Completion, now = new Date()): BuyOrder {
  const { day } = form;
  const isSip = entry.TxnType === 'Sip';
  const plan = {
    Frequency: 'M',
    StartDate: toDateStr(startOf(form, now)),
    EndDate: toDateStr(form.end),
  };
  const amounts = amountsOf(form);
  const legs = legsOf(entry).map((leg, at) => ({
    ...leg,
    Amount: amounts[at],
    FolioNo: form.folios[at] ?? folioOf(leg, can),
    ...(leg.MfCanId && { MfCanId: can.Id }),
    ...(isSip && { ...plan, InstalmentDate: String(day) }),
  }));
  return {
    ...entry,
    NumberOfSchemes: legs.length,
    TotalAmount: totalOf(form),
    MfCanId: can.Id,
    Can: can.CanId,
    BankId: form.BankId,
    PaymentFlag: 'Y',
    TranSource: 'E',
    ...(isSip
      ? { ...plan, MandateBankId: form.MandateBankId, SubSeqPaymentRefNo: form.PRN }
      : { PaymentInstrumentType: form.instrument }),
    ...(isSip && entry.InstalmentDate !== undefined && { InstalmentDate: day }),
    [entry.TxnType]: legs,
  };
}
