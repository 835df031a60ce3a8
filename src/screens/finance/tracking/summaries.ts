import { getType } from '@/screens/leads/shared/product';

import type { FinanceLead } from '../shared/useApplication';

type Translate = (key: string, values?: Record<string, unknown>) => string;

/** How the head of a tracking screen tells what was applied for. */
export type Summary = {
  heading: string;
  chip?: string;
  chipIcon?: 'bank';
  /** A file of the object store, or the app's own "pl". */
  picture?: string;
  /** Why it was refused. */
  reason?: string | null;
};

const rupees = (amount?: number | null) => (amount ? `Rs. ${amount}` : undefined);

const pictures = new Map<unknown, string>([
  ['Pvt Car', 'car.png'],
  ['Two Wheeler', 'bike.png'],
  ['Health Insurance', 'health.png'],
  ['Life Insurance', 'life.png'],
  ['SIP', 'sip.png'],
  ['Lumpsum', 'lumpsum.png'],
]);

function received({ ProductType, Insurance }: FinanceLead, t: Translate): Summary {
  const { Type, RegNo } = Insurance?.Motor ?? {};
  return {
    heading: `${t('Application Received for')}\n${t(Type ? `${Type} Insurance` : (ProductType ?? ''))}`,
    chip: ProductType === 'Motor Insurance' && RegNo ? `${t('Reg. No')}: ${RegNo}` : undefined,
    picture: pictures.get(ProductType) ?? pictures.get(Type),
  };
}

export const summaries = {
  ApplicationsLoanDetails(lead, t) {
    // A Varomax application comes here too.
    const loan = lead.Finance?.Loan;
    const heading = loan
      ? t("You've applied for \n{{product}}", { product: t(getType(lead)) })
      : received(lead, t).heading;
    return { heading, chip: rupees(loan?.RequestedAmt), picture: 'loan.png', reason: lead.StatusReason };
  },
  ApplicationsCCDetails({ ProductType, Finance }, t) {
    const heading = t("You've applied for \n{{type}} in", { type: t(ProductType ?? '') });
    return { heading, chip: Finance?.CreditCard?.Institution ?? undefined, chipIcon: 'bank', picture: 'pl' };
  },
  ApplicationsMFDetails({ Finance }, t) {
    const { Type, Amount } = Finance?.MutualFund ?? {};
    const heading = t('Application  \nacknowledged for {{type}} for', { type: Type ?? '' });
    return { heading, chip: rupees(Amount), picture: pictures.get(Type) };
  },
  ApplicationsINSDetails: received,
} satisfies Record<string, (lead: FinanceLead, t: Translate) => Summary>;
