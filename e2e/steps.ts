import type { Locator, Page } from 'playwright-core';

export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });

/** Finds by a role and a whole name. The last one is that of the screen in front. */
export const by =
  (role: Parameters<Page['getByRole']>[0]) => (within: Page | Locator, name: string | RegExp) =>
    within.getByRole(role, { name, exact: true }).last();

/** A whole text on the screen in front. */
export const text = (page: Page, words: string | RegExp) =>
  page.getByText(words, { exact: true }).filter({ visible: true });

/** From home to an entry of the side menu. */
export async function openMenu(page: Page, entry: string) {
  await button(page, /^Menu/).click();
  await page.getByRole('menuitem', { name: entry }).click();
}

/**
 * Scrolls a list down until something is drawn that a long list does not draw at first. A busy machine can pass it
 * before it is drawn, so the way leads back up, and then further down than before.
 */
export async function scrollUntil(page: Page, end: Locator) {
  await page.mouse.move(180, 450);
  const giveUp = Date.now() + 45_000;
  let [step, way, left] = [400, 60, 60];
  while (Date.now() < giveUp && !(await end.count())) {
    await page.mouse.wheel(0, step);
    await page.evaluate(() => new Promise(requestAnimationFrame));
    if (--left) continue;
    step = -step;
    if (step > 0) way *= 2;
    left = way;
  }
  await end.waitFor();
}

/** From home to the investment home: a customer has a tile for it, a partner the toolkit. */
export async function openInvestments(page: Page, isCustomer = false) {
  if (!isCustomer) await openMenu(page, 'Advisor Toolkit');
  await button(page, isCustomer ? /^Invest$/ : /^Invest,/)
    .first()
    .click();
  await button(page, 'Search Funds').waitFor();
}
