import type { ComponentType } from 'react';

import type { SectionProps } from './shared/section';

type Part = {
  /** A picture of the folder "pos/leadview/finance". */
  background: string;
  /** `lazy(() => import('…'))`, so that a lead fetches its own product's part alone. A plain one stands in for it. */
  Section?: ComponentType<SectionProps>;
};

/** The product sections of the lead view by the lead's `ProductType`. Each product's feature adds its `Section` here. */
export const sections: Record<string, Part> = {
  Loan: { background: 'loan-bg.png' },
  // The blank belongs to the stored name.
  'Credit Card': { background: 'creditcard-bg.png ' },
  'Mutual Fund': { background: 'mf-bg.png' },
  CreditFix: { background: 'creditfix.png' },
  Equity: { background: 'default-bg.png' },
  Bonds: { background: 'default-bg.png' },
  'Motor Insurance': { background: 'motor-bg.png' },
  'Life Insurance': { background: 'insurance-bg.png' },
  'Health Insurance': { background: 'insurance-bg.png' },
  'Other Insurance': { background: 'insurance-bg.png' },
  'Term Insurance': { background: 'insurance-bg.png' },
  'Travel Insurance': { background: 'insurance-bg.png' },
  GroupTermLife: { background: 'default-bg.png' },
  Plots: { background: 'default-bg.png' },
};
