import type { RowOf } from '@/graphql/builder';
import type { ResultOf } from '@/graphql/tada';
import type { LOAN_PROD } from '@/screens/leads/shared/finance/documents';
import { amountOf, readAmount } from '@/utils/amounts';

export type Offer = RowOf<ResultOf<typeof LOAN_PROD>>;

export type SortField = 'IntRateMin' | 'ProcFee' | 'Emi' | 'SuccRate';
/** From low to high, or from high to low. */
export type Direction = 1 | -1;

/** Lenders state their fee in per cent or in rupees, in the same field. */
const isPercentage = (fee: number) => fee < 50;

export function feeText(stored: unknown): string {
  const fee = readAmount(stored);
  if (fee === undefined) return '—';
  return isPercentage(fee) ? `${fee}%` : `₹${fee}`;
}

const ranks = ['Excellent', 'Good', 'Fair'];

function valueOf(offer: Partial<Offer>, field: SortField): number {
  if (field === 'SuccRate') return ranks.indexOf(offer.SuccRate ?? '') + 1;
  const value = amountOf(offer[field]);
  return field === 'ProcFee' && isPercentage(value) ? (value * amountOf(offer.Amount)) / 100 : value;
}

/** Equal offers keep their order. */
export const sortOffers = <Row extends Partial<Offer>>(
  offers: readonly Row[],
  field: SortField,
  direction: Direction,
) => [...offers].sort((a, b) => direction * (valueOf(a, field) - valueOf(b, field)));
