import { getUserDivOpt } from '../codes';

/** An order that buys, as the server takes it and as the cart keeps it. */

export type BuyKind = 'Sip' | 'Purchase';
type Text = string | null;

/** What an order needs to know of a scheme. A flag that is missing allows its kind. */
export type OrderScheme = {
  Id?: Text;
  FundCode?: Text;
  SchemeCode?: Text;
  PlanName?: Text;
  PrefName?: Text;
  SufName?: Text;
  SchemeName?: Text;
  DivOpt?: Text;
  SipAllowed?: boolean | null;
  PurAllowed?: boolean | null;
};

/** One fund of an order. */
export type Leg = {
  FolioNo: string;
  /** The scheme's code. */
  Scheme?: Text;
  SchemeName?: Text;
  Amount: number;
  /** The fund house's code, not a name. */
  FundName?: Text;
  MfCanId?: string;
  DividendOption: string;
  Frequency?: string;
  InstalmentDate?: string;
  StartDate?: string;
  EndDate?: Text;
};

/** Whose goal a basket is for. */
export type GoalFields = {
  GoalCustomerName?: Text;
  GoalCustomerMobile?: Text;
  GoalCustomerPan?: Text;
  GoalReason?: Text;
  GoalBasket?: Text;
};

/** The legs stand under the name of the order's kind. */
export type BuyOrder = GoalFields &
  Partial<Record<BuyKind, Leg[]>> & {
    TxnType: BuyKind;
    NumberOfSchemes: number;
    TotalAmount?: number;
    /** A day of the month from a customer, a date from an advisor. */
    InstalmentDate?: number | string;
    MandateBankId?: Text;
    SubSeqPaymentRefNo?: Text;
    PaymentFlag?: 'Y';
    PaymentInstrumentType?: string;
    Can?: Text;
    BankId?: string;
    MfCanId?: string;
    TranSource?: 'E';
    Frequency?: string;
    StartDate?: string;
    EndDate?: string;
  };

export const NEW_FOLIO = 'NEW';

export const legOf = (scheme: OrderScheme, Amount: number): Leg => ({
  FolioNo: NEW_FOLIO,
  Scheme: scheme.SchemeCode,
  SchemeName: scheme.PlanName,
  Amount,
  FundName: scheme.FundCode,
  DividendOption: getUserDivOpt(scheme.DivOpt),
});

export function legsOf(order: BuyOrder): Leg[] {
  const legs = order[order.TxnType];
  return Array.isArray(legs) ? legs : [];
}

/** That day of next month, or of the month after when it is less than a week away. Day 31 runs on past a short month. */
export function sipMinStart(day: number, today = new Date()): Date {
  const [year, month] = [today.getFullYear(), today.getMonth()];
  const next = new Date(year, month + 1, day);
  return next < new Date(year, month, today.getDate() + 7) ? new Date(year, month + 2, day) : next;
}

/** Where an order is paid for or approved; empty when it needs neither. */
export const paymentAddress = (
  answer: { PaymentLink?: Text; AppLinkPrim?: Text; ApprovalLink?: Text } | null | undefined,
): string =>
  [answer?.PaymentLink, answer?.AppLinkPrim, answer?.ApprovalLink].find((link) => link?.trim())?.trim() ?? '';

/** The days of a month, as choices. */
export const daysUpTo = (last: number) =>
  Array.from({ length: last }, (_, at) => ({ value: at + 1, label: String(at + 1) }));
