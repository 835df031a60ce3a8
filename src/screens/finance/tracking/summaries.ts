import { getType } from '@/screens/leads/shared/product';
import { term } from '@/translations';

import type { FinanceLead } from '../shared/documents';

type Translate = (key: string | string[], values?: Record<string, unknown>) => string;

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

function received(lead: FinanceLead, t: Translate): Summary {
  const { ProductType, Insurance } = lead;
  const { Type, RegNo } = Insurance?.Motor ?? {};
  return {
    heading: `${t('Application Received for')}\n${t(term(getType(lead)))}`,
    chip: ProductType === 'Motor Insurance' && RegNo ? `${t('Reg. No')}: ${RegNo}` : undefined,
    picture: pictures.get(ProductType) ?? pictures.get(Type),
  };
}

const summaries: Record<string, typeof received> = {
  Loan: (lead, t) => ({
    heading: t("You've applied for \n{{product}}", { product: t(term(getType(lead))) }),
    chip: rupees(lead.Finance?.Loan?.RequestedAmt),
    picture: 'loan.png',
    reason: lead.StatusReason,
  }),
  CreditFix: (lead, t) => ({ ...received(lead, t), picture: 'loan.png', reason: lead.StatusReason }),
  'Credit Card'({ ProductType, Finance }, t) {
    const product = t(term(ProductType));
    const bank = Finance?.CreditCard?.Institution || undefined;
    // A new application has no bank yet for the sentence to end on.
    const heading = bank
      ? t("You've applied for \n{{type}} in", { type: product })
      : t("You've applied for \n{{product}}", { product });
    return { heading, chip: bank, chipIcon: 'bank', picture: 'pl' };
  },
  'Mutual Fund'({ Finance }, t) {
    const { Type, Amount } = Finance?.MutualFund ?? {};
    const heading = t('Application  \nacknowledged for {{type}} for', { type: t(term(Type)) });
    return { heading, chip: rupees(Amount), picture: pictures.get(Type) };
  },
};

export const summaryOf: typeof received = (lead, t) =>
  (summaries[lead.ProductType ?? ''] ?? received)(lead, t);
