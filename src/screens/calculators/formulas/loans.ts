import { countTo, rounded } from './numbers';
import { findRate } from './rate';

/** The rate is per cent a year, and a month takes a twelfth of it. */
export type Loan = { amount: number; rate: number; months: number };

/** What a rupee of each monthly instalment repays. */
const repaidByOne = (rate: number, months: number): number =>
  rate ? (1 - (1 + rate / 1200) ** -months) / (rate / 1200) : months;

export const instalmentOf = ({ amount, rate, months }: Loan): number =>
  months > 0 ? amount / repaidByOne(rate, months) : 0;

export function repayment({ amount, rate, months }: Loan, emi: number) {
  if (months <= 0) return { emi: 0, total: 0, interest: 0 };
  // The paise of a rounded instalment are no interest on a loan that bears none.
  const total = rate ? emi * months : amount;
  return { emi, total, interest: total - amount };
}

/** Month, principal, interest and the balance after it. */
export function scheduleOf({ amount, rate, months }: Loan, emi: number, decimals: number): number[][] {
  let balance = amount;
  return countTo(months).map((month) => {
    const interest = (balance * rate) / 1200;
    balance -= emi - interest;
    return [month, emi - interest, interest, Math.max(0, balance)].map((value) => rounded(value, decimals));
  });
}

/** The yearly rate that the instalments are on what is paid out after the fee, as a fraction. */
export function aprOf(loan: Loan, fee: number): number | undefined {
  const amount = instalmentOf(loan);
  const instalments = countTo(loan.months).map((time) => ({ amount, time }));
  const monthly = findRate([{ amount: fee - loan.amount, time: 0 }, ...instalments]);
  return monthly === undefined ? undefined : monthly * 12;
}

/** Per cent of the salary that all instalments together may take. */
export const FOIR_LIMIT = 70;

/** How much more somebody can borrow, over five years at 12 %. */
export function calculateLoanDetails(salary: number, obligations: number) {
  const foir = rounded(salary > 0 ? (obligations / salary) * 100 : 0);
  const maxEmi = Math.max(0, (salary * FOIR_LIMIT) / 100 - obligations);
  return { foir, maxEmi, maxLoan: maxEmi * repaidByOne(12, 60), over: foir > FOIR_LIMIT };
}
