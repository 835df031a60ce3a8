import { countTo, rounded, sum } from './numbers';

/** The monthly rate that compounds to so many per cent a year. */
const monthlyRate = (rate: number) => (1 + rate / 100) ** (1 / 12) - 1;

export const compounded = (amount: number, rate: number, years: number, timesAYear = 1): number =>
  amount * (1 + rate / 100 / timesAYear) ** (timesAYear * years);

/** What is paid in and what it is worth after each month. Instalments fall at the start of a month. */
export function sipMonths(amount: number, rate: number, months: number, stepUp = 0) {
  const growth = 1 + monthlyRate(rate);
  let invested = 0;
  let value = 0;
  return countTo(months).map((month) => {
    const instalment = compounded(amount, stepUp, Math.floor((month - 1) / 12));
    invested += instalment;
    value = (value + instalment) * growth;
    return { month, invested, value };
  });
}

export const sipOutcome = (...plan: Parameters<typeof sipMonths>) =>
  sipMonths(...plan).at(-1) ?? { invested: 0, value: 0 };

/** Each month's interest, withdrawal and closing balance, until the time or the money is up. */
export function swpMonths(investment: number, amount: number, rate: number, months: number) {
  const rows = [];
  for (let month = 1, balance = investment; month <= months && (balance > 0 || month === 1); month++) {
    const interest = balance * monthlyRate(rate);
    const withdrawal = Math.min(amount, balance + interest);
    balance = balance + interest - withdrawal;
    rows.push({ month, withdrawal, interest, balance });
  }
  return rows;
}

/** A yearly sum, paid in equal parts at the start of each period and compounded yearly until the account matures. */
export const depositsAtMaturity = (
  yearly: number,
  rate: number,
  {
    paidFor,
    maturesAfter = paidFor,
    timesAYear = 1,
  }: { paidFor: number; maturesAfter?: number; timesAYear?: number },
): number =>
  sum(
    countTo(paidFor * timesAYear).map((nth) =>
      compounded(yearly / timesAYear, rate, maturesAfter - (nth - 1) / timesAYear),
    ),
  );

/** Each monthly instalment is compounded quarterly and counted to the paisa. */
export const recurringDeposit = (monthly: number, rate: number, months: number): number =>
  sum(countTo(months).map((stays) => rounded(compounded(monthly, rate, stays / 12, 4))));

/** As a fraction. */
export const cagrOf = (initial: number, final: number, years: number): number =>
  initial > 0 && final > 0 && years > 0 ? (final / initial) ** (1 / years) - 1 : 0;

export function stockAverage(lots: readonly { price: number; quantity: number }[]) {
  const amount = sum(lots.map(({ price, quantity }) => price * quantity));
  const shares = sum(lots.map(({ quantity }) => quantity));
  return { amount, shares, average: shares ? Math.round(amount / shares) : 0 };
}
