import type { RowOf } from '@/graphql/builder';
import type { ResultOf } from '@/graphql/tada';
import { compactForm, CRORE, LAKH, THOUSAND } from '@/utils/amounts';

import type { MY_LP_REVIEWS } from './documents';

export type Review = RowOf<ResultOf<typeof MY_LP_REVIEWS>>;

export const compactRupees = compactForm({
  units: [
    [CRORE, ' Cr', 2],
    [LAKH, ' L', 2],
    [THOUSAND, 'K', 1],
  ],
  below: { fixed: 0 },
  fullNegatives: true,
});

export const pastYear = (To = new Date()) => ({
  From: new Date(To.getFullYear() - 1, To.getMonth(), To.getDate()),
  To,
});
