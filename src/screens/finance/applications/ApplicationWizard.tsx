import { LeadWizard, type LeadStep } from '@/components/leadWizard/LeadWizard';
import type { ScreenProps } from '@/utils/navigation';

import type { FinanceAnswers, Product, Wish } from './application';
import { EmploymentType } from './steps/EmploymentType';
import { LoanAmount } from './steps/LoanAmount';
import { MfPaymentStep } from './steps/MfPaymentStep';
import { NetIncome } from './steps/NetIncome';
import { PersonalDetails } from './steps/PersonalDetails';
import { night } from './steps/StepPage';

type Step = LeadStep<FinanceAnswers, Wish>;
type Plan = { producttype: Product; steps: Step[]; /** Begins with the customer step. */ partner?: boolean };

const work: Step[] = [{ component: EmploymentType }, { component: NetIncome }];
const details: Step = { component: PersonalDetails, title: 'Personal Details' };

const loan: Plan = { producttype: 'Loan', steps: [...work, { component: LoanAmount }, details] };
const fund: Plan = {
  producttype: 'Mutual Fund',
  steps: [{ component: MfPaymentStep, title: 'Payment' }, details],
};
const fix: Plan = { producttype: 'CreditFix', steps: [details] };

const plans = {
  UserLoan: loan,
  Loan: { ...loan, partner: true },
  SellLoan: { ...loan, partner: true },
  UserMutualFund: fund,
  MutualFund: { ...fund, partner: true },
  UserCreditFix: fix,
  CreditFix: { ...fix, partner: true },
  UserCCard: {
    producttype: 'CreditCard',
    steps: [...work, details].map((step) => ({ ...step, leaves: true })),
  },
  CreditCard: {
    producttype: 'CreditCard',
    steps: [...work, { ...details, title: 'PersonalDetails' }],
    partner: true,
  },
} satisfies Record<string, Plan>;

/** An application for a loan, a card, a fund or Varomax: a customer's own, or a partner's for a customer. */
export default function ApplicationWizard({ route: { name, params } }: ScreenProps<keyof typeof plans>) {
  const { producttype, steps, partner = false }: Plan = plans[name];
  const wish = { producttype, type: params?.type };
  return (
    <LeadWizard<FinanceAnswers, Wish>
      steps={steps}
      customer={partner && wish}
      SubType={wish}
      Color={producttype === 'Loan' ? night : undefined}
    />
  );
}
