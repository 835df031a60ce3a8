import type { RowOf } from '@/graphql/builder';
import type { ResultOf } from '@/graphql/tada';
import { compactForm, CRORE, LAKH, THOUSAND } from '@/utils/amounts';

import type { MY_LP_REVIEWS } from './documents';

export type Review = RowOf<ResultOf<typeof MY_LP_REVIEWS>>;

const compact = compactForm({
  symbol: '',
  units: [
    [CRORE, ' Cr', 2],
    [LAKH, ' L', 2],
    [THOUSAND, 'K', 1],
  ],
  below: { fixed: 0 },
  fullNegatives: true,
});

/** A minus stands behind the rupee sign here. */
export const compactRupees = (amount: unknown) => `₹${compact(amount)}`;

export const pastYear = (To = new Date()) => ({
  From: new Date(To.getFullYear() - 1, To.getMonth(), To.getDate()),
  To,
});
