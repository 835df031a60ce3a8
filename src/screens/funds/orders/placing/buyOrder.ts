import {
  legOf,
  sipMinStart,
  type BuyKind,
  type BuyOrder,
  type Leg,
  type OrderScheme,
} from '../../shared/orders/input';
import type { CanData } from '../client/CanPicker';

/** What the amount step of either wizard settles. The day is a number from a customer, a date from an advisor. */
export type FormData = { TxnType: BuyKind; TotalAmount: number; InstalmentDate?: number | Date };

type PaymentChoice = {
  FolioNo: string;
  BankId: string;
  PaymentInstrumentType: string;
  /** For a SIP. */
  mandate?: { BankId?: string | null; PRN?: string | null; EndDate?: string | null };
};

const dayOf = ({ InstalmentDate: day }: FormData) => (day instanceof Date ? day.getDate() : day);

/** The order of one scheme, ready to be placed. */
export function buyOrderOf(
  scheme: OrderScheme,
  formData: FormData,
  can: NonNullable<CanData['MfCan']>,
  { FolioNo, mandate, ...payment }: PaymentChoice,
  today = new Date(),
): BuyOrder {
  const { TxnType, TotalAmount, InstalmentDate } = formData;
  const day = dayOf(formData) ?? 1;
  const leg: Leg = {
    ...legOf(scheme, TotalAmount),
    FolioNo,
    MfCanId: can.Id,
    ...(mandate && {
      Frequency: 'M',
      InstalmentDate: String(day),
      StartDate: sipMinStart(day, today).toISOString(),
      EndDate: mandate.EndDate,
    }),
  };
  return {
    TxnType,
    TotalAmount,
    InstalmentDate: InstalmentDate instanceof Date ? InstalmentDate.toISOString() : InstalmentDate,
    ...(mandate && { MandateBankId: mandate.BankId, SubSeqPaymentRefNo: mandate.PRN }),
    PaymentFlag: 'Y',
    ...payment,
    Can: can.CanId,
    MfCanId: can.Id,
    TranSource: 'E',
    NumberOfSchemes: 1,
    [TxnType]: [leg],
  };
}

/** The same before a client is known, for the completion form. */
export function openOrderOf(scheme: OrderScheme, formData: FormData): BuyOrder {
  const { TxnType, TotalAmount } = formData;
  const monthly = TxnType === 'Sip' && { Frequency: 'M', InstalmentDate: String(dayOf(formData) ?? 5) };
  return {
    TxnType,
    TotalAmount,
    NumberOfSchemes: 1,
    [TxnType]: [{ ...legOf(scheme, TotalAmount), ...monthly }],
  };
}
