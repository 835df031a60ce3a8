/** Fifteen days of a month of 26 for each year, from five years on. */
export function gratuityOf(salary: number, years: number): number {
  const served = Math.round(years);
  return served < 5 ? 0 : (salary * 15 * served) / 26;
}

/** All amounts are yearly. */
export const exemptHra = (salary: number, received: number, rent: number, metro: boolean): number =>
  Math.max(0, Math.min(rent - salary * 0.1, received, salary * (metro ? 0.5 : 0.4)));

/** The bonus is not paid with the month's salary, so it counts among the deductions. Yearly amounts. */
export function takeHome(ctc: number, bonus: number, monthlyDeductions: number) {
  const deductions = bonus + monthlyDeductions * 12;
  return { deductions, pay: ctc - deductions };
}

/** `other` is the amount after the tax, or the one before it when the given one includes it. */
export function gstOf(amount: number, rate: number, included: boolean) {
  const tax = (amount * rate) / (included ? 100 + rate : 100);
  return { tax, other: included ? amount - tax : amount + tax };
}
