import type { Page } from 'playwright-core';

type Wish = { band: string; amount: string; emi?: string };

/** Employment, income and amount of a salaried applicant. A card asks for no amount. */
export async function tellIncome(page: Page, { band, amount, emi }: Pick<Wish, 'band'> & Partial<Wish>) {
  await page.getByTestId('Loan.salaried').click();
  await page.getByTestId('LoanEmployment.next').click();
  await page.getByRole('radio', { name: band }).click();
  await page.getByTestId('Loan.company').fill('Lakshmi Mills');
  await page.getByTestId('LoanIncome.next').click();
  if (!amount) return;
  await page.getByRole('radio', { name: amount, exact: true }).click();
  await page.getByRole('checkbox', { name: emi ? 'yes' : 'no' }).click();
  if (emi) await page.getByTestId('Loan.emi').fill(emi);
  await page.getByTestId('LoanAmount.next').click();
}

/** A customer with a whole profile, from home to what follows a personal loan. */
export async function applyForLoan(page: Page, wish: Wish) {
  await page.getByRole('button', { name: 'Loan', exact: true }).first().click();
  await page.getByTestId('Loan.personalLoan').click();
  await tellIncome(page, wish);
  await page.getByTestId('Loan.submitt').dblclick();
}
