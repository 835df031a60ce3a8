import type { Condition, Operator } from '@/graphql/filters';
import { amountOf, readAmount } from '@/utils/amounts';
import { toDate } from '@/utils/dates';

/** The codes of the mutual-fund utility, as choices for forms. */

export type Option<Label = string> = { label: Label; value: string };

const options = (labels: Record<string, string>): Option[] =>
  Object.entries(labels).map(([value, label]) => ({ label, value }));

/** How an advisor's client can pay. */
export const InstrumentType = options({
  OT: 'Net Banking',
  DM: 'PayEezz',
  UP: 'UPI',
  NE: 'NEFT',
  RT: 'RTGS',
  IU: 'InstaUPI',
});

export const ConsumerInstrumentType = options({ OT: 'Net Banking', UP: 'UPI' });

const sysFreqLabel: Readonly<Record<string, string | undefined>> = {
  D: 'Daily',
  M: 'Monthly',
  Q: 'Quarterly',
  F: 'Fortnightly',
  W: 'Weekly',
  A: 'Annually',
  S: 'Semi-Annually',
};

/** The `TxnType` of the thresholds for each kind of order that has some. */
export const thresholdTypeMap: Readonly<Record<string, string | undefined>> = {
  Sip: 'V',
  Stp: 'Y',
  Swp: 'J',
  Purchase: 'B',
};

/** The `DividendOption` of an order for a scheme's `DivOpt`. */
export function getUserDivOpt(DivOpt?: string | null): 'N' | 'R' | 'P' {
  if (DivOpt === 'PAYOUT') return 'P';
  return DivOpt === 'REINV' || DivOpt === 'BOTH' ? 'R' : 'N';
}

type Threshold = {
  TxnType?: string | null;
  SysFreq?: string | null;
  SysDates?: string | null;
  MinAmt?: number | null;
};
/** The answer of `THRESHOLD`. */
type Thresholds =
  | { MfuThresholds?: { MfuThresholds?: readonly Threshold[] | null } | null }
  | null
  | undefined;

const rowsOf = (thresholds: Thresholds) => thresholds?.MfuThresholds?.MfuThresholds ?? [];

const LEAST_INSTALMENT = 100;
const LEAST_PURCHASE = 1000;

export const getFreq = (thresholds: Thresholds): Option<string | undefined>[] =>
  rowsOf(thresholds).map(({ SysFreq }) => ({ value: SysFreq ?? '', label: sysFreqLabel[SysFreq ?? ''] }));

export function getMinAmts(thresholds: Thresholds): [sip: number, purchase: number] {
  let [sip, purchase] = [LEAST_INSTALMENT, LEAST_PURCHASE];
  for (const { TxnType, SysFreq, MinAmt } of rowsOf(thresholds)) {
    if (TxnType === 'B') purchase = readAmount(MinAmt) ?? purchase;
    else if (TxnType === 'V' && SysFreq === 'M') sip = readAmount(MinAmt) ?? sip;
  }
  return [sip, purchase];
}

function instalmentDays(SysDates: string | null | undefined, frequency: unknown): Option<string | number>[] {
  if (SysDates) {
    const choices = SysDates.split('/').map((days) => days.replaceAll(' ', ','));
    return choices.map((days) => ({ label: days, value: days }));
  }
  if (frequency === 'W')
    return options({ 1: 'Monday', 2: 'Tuesday', 3: 'Wednesday', 4: 'Thursday', 5: 'Friday' });
  if (frequency === 'M' || frequency === 'Q')
    return Array.from({ length: 28 }, (_, at) => ({ label: at + 1, value: String(at + 1) }));
  return options({ NA: 'Not-Applicable' });
}

export function getSysDatesOptions(
  thresholds: Thresholds,
  frequency?: string | null,
  kind?: string,
): [days: Option<string | number>[], minimum: number] {
  const row = rowsOf(thresholds).find(({ TxnType, SysFreq }) =>
    kind === 'Purchase' ? TxnType === 'B' : SysFreq === frequency,
  );
  return [row ? instalmentDays(row.SysDates, frequency) : [], readAmount(row?.MinAmt) ?? LEAST_INSTALMENT];
}

/** How the size of a redemption or a switch can be given. */
export const txnVolumeTypeopts = (kind?: string): Option[] =>
  options(
    kind === 'Stp' || kind === 'Swp'
      ? { F: 'Fixed' }
      : { E: 'All Units', A: 'Specific Amount', U: 'Specific Units' },
  );

/** How a mandate can be approved for an account with this `AvailableEmandate`. */
export const getMandates = (AvailableEmandate?: string | null): Option[] =>
  options({
    ...(AvailableEmandate !== 'D' && { PN: 'Internet Banking' }),
    ...(AvailableEmandate !== 'N' && { PD: 'Debit Card' }),
  });

type Mandate = { MaxAmt?: number | string | null; EndDate?: string | null };

/** The first mandate that covers the amount and has not ended. */
export const getSuitableMandate = <Row extends Mandate>(
  mandates: { MyPayeezzs?: { MfPayeezzs?: readonly Row[] | null } | null } | null | undefined,
  amount: number | string,
): Row | undefined =>
  mandates?.MyPayeezzs?.MfPayeezzs?.find(
    ({ MaxAmt, EndDate }) => amountOf(MaxAmt) >= amountOf(amount) && Number(toDate(EndDate)) > Date.now(),
  );

/** One condition for each value of a form that is set. */
export function formDataToQueryConditions(
  values: unknown,
  joiner: 'and' | 'or' = 'and',
  operators: Readonly<Record<string, Operator>> = {},
): Condition[] {
  if (typeof values !== 'object' || !values) return [];
  return Object.entries(values as Record<string, string | number | boolean | null>)
    .flatMap(([key, value]): Condition[] =>
      value ? [joiner, `${key},${operators[key] ?? '='},${value}`] : [],
    )
    .slice(1);
}
