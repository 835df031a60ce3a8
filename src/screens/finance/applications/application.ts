import { leadInput } from '@/components/leadWizard/leadInput';
import type { LeadAnswers, LeadStepProps } from '@/components/leadWizard/LeadWizard';
import { customerInput } from '@/screens/credit/shared/input';
import { amountOf, LAKH, readAmount } from '@/utils/amounts';
import { dayFromServer, dayToServer } from '@/utils/dates';
import type { Me } from '@/utils/me';
import { getFistNameFromFullName, getLastNameFromFullName } from '@/utils/string';

export type Product = 'Loan' | 'CreditCard' | 'Mutual Fund' | 'CreditFix';
/** What a wizard tells its steps. `type` is the kind of loan or of investment. */
export type Wish = { producttype: Product; type?: string };

export type FinanceAnswers = {
  Finance: {
    Loan?: { SubType?: string | null; RequestedAmt?: number; ExistingEMI?: string };
    MutualFund?: { Amount: number; Type: string; SipDate?: number };
  };
};
export type ApplicationStep = LeadStepProps<FinanceAnswers, Wish>;
type Answers = Partial<LeadAnswers & FinanceAnswers>;

/** What the last step asks; which of it depends on product and role. */
export type Entered = {
  FullName: string;
  Email: string;
  MonthlyIncome?: string;
  DoB?: Date;
  Mobile?: string;
  Pan?: string;
  Address?: string;
};
type Region = { Pincode: number; District: string; State: string };

function financeOf({ producttype, type }: Wish, { Finance, Contact }: Answers) {
  switch (producttype) {
    case 'Loan':
      return {
        ProductType: 'Loan',
        Loan: {
          ...Finance?.Loan,
          SubType: type ?? null,
          ExistingEMI: readAmount(Finance?.Loan?.ExistingEMI) ?? null,
          ModeOfSalaryCredit: Contact?.ModeOfSalaryCredit,
        },
      };
    case 'CreditCard':
      return { ProductType: 'Credit Card', CreditCard: {} };
    case 'Mutual Fund':
      return { ProductType: 'Mutual Fund', MutualFund: Finance?.MutualFund };
    default:
      return { ProductType: 'CreditFix', CreditFix: { PaymentStatus: 'Pending' } };
  }
}

/** The new lead as the server takes it. */
export function applicationInput(
  me: Me | null,
  wish: Wish,
  answers: Answers,
  entered: Entered,
  region: Region,
) {
  // Only the bureau is told the address.
  const { Address: _address, DoB, MonthlyIncome, ...person } = entered;
  // A known customer's former place must not stand beside another pincode.
  const noPlace = answers.ContactId ? '' : undefined;
  const contact = {
    ...person,
    DoB: DoB && dayToServer(DoB),
    MonthlyIncome: readAmount(answers.Contact?.MonthlyIncome) ?? readAmount(MonthlyIncome) ?? null,
    Pincode: region.Pincode,
    District: region.District || noPlace,
    State: region.State || noPlace,
  };
  const Finance = financeOf(wish, answers);
  // No lender takes a salary that is paid in cash.
  const isDeclined = wish.producttype === 'Loan' && answers.Contact?.ModeOfSalaryCredit === 'cashSalary';
  return {
    ProductName: '',
    ProductType: Finance.ProductType,
    Status: isDeclined ? 'Declined' : 'Open',
    Vertical: 'Finance',
    ...leadInput(me, answers, contact, ['Email', 'DoB', 'Pan']),
    Finance,
  };
}

/** A report costs money: the bureau is asked only about a customer's personal loan that has a chance. */
export const needsReport = (me: Me | null, { producttype, type }: Wish, { Contact, Finance }: Answers) =>
  me?.Role === 'User' &&
  producttype === 'Loan' &&
  type === 'Personal' &&
  Contact?.ModeOfSalaryCredit === 'bankAccount' &&
  Contact.EmploymentType === 'Salaried' &&
  amountOf(Finance?.Loan?.RequestedAmt) > LAKH &&
  amountOf(Contact.MonthlyIncome) > 20_000;

export const reportInput = (me: Me | null, entered: Entered, region: Region) =>
  customerInput({
    FirstName: getFistNameFromFullName(entered.FullName),
    SurName: getLastNameFromFullName(entered.FullName),
    DateOfBirth: entered.DoB ?? dayFromServer(me?.Profile?.DoB),
    FlatNo: entered.Address,
    Pincode: String(region.Pincode),
    State: region.State,
    City: region.District,
    Email: entered.Email || (me?.Email ?? undefined),
    Pan: me?.Kyc?.Pan ?? '',
    Mobile: me?.Mobile ?? '',
  });
