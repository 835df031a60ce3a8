import type { Locator, Page } from 'playwright-core';

export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });

/** Finds by a role and a whole name. The last one is that of the screen in front. */
export const by =
  (role: Parameters<Page['getByRole']>[0]) => (within: Page | Locator, name: string | RegExp) =>
    within.getByRole(role, { name, exact: true }).last();

/** A whole text on the screen in front. */
export const text = (page: Page, words: string | RegExp) =>
  page.getByText(words, { exact: true }).filter({ visible: true });

/** Presses buttons, one after the other. */
export async function press(page: Page, ...names: (string | RegExp)[]) {
  for (const name of names) await by('button')(page, name).click();
}

/** What a server answers that is down, and so says nothing about what it was asked. */
export const down = { status: 503, answer: { data: null } };

/** Moves the phone's clock on. Timers run as before. */
export const passTime = (page: Page, time: number) =>
  page.evaluate((more) => {
    const { now } = Date;
    Date.now = () => now() + more;
  }, time);

/** So long the server may still be at work on a save whose line broke, and nobody is asked about it. */
export const letServerFinish = (page: Page) => passTime(page, 20_000);

/** Presses the arrow of the screen in front. */
export const back = (page: Page) =>
  button(page, /^(Go )?back$/i)
    .last()
    .click();

/** Does something that sends a request, and waits for its answer. */
export async function answered(page: Page, root: string, action: () => Promise<unknown>) {
  const answer = page.waitForResponse((response) =>
    Boolean(response.request().postData()?.includes(`${root}(`)),
  );
  await action();
  await answer;
}

/** Another app comes to the front; the phone may end this one from now on. */
export const turnAway = (page: Page) =>
  page.evaluate(() => {
    Object.defineProperty(document, 'visibilityState', { value: 'hidden', configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
  });

/** Lays the phone aside for so long that the app reads its screens anew. */
export const restAWhile = (page: Page) =>
  page.evaluate(() => {
    for (const state of ['hidden', 'visible']) {
      Object.defineProperty(document, 'visibilityState', { configurable: true, value: state });
      document.dispatchEvent(new Event('visibilitychange'));
      const { now } = Date;
      Date.now = () => now() + 31_000;
    }
  });

/** Enters a new customer in the first step of a wizard that makes a lead. */
export async function addCustomer(page: Page, mobile: string, name: string, pan?: string) {
  await press(page, /^Mobile/);
  await page.getByPlaceholder(/^Search Name/).fill(mobile);
  await press(page, `Add "${mobile}"`);
  await by('textbox')(page, 'Full Name').fill(name);
  if (pan) await by('textbox')(page, /^Pan/).fill(pan);
  await press(page, 'Add Customer');
}

/** Fills text boxes by their names. */
export async function fill(page: Page, values: Record<string, string>) {
  for (const [name, value] of Object.entries(values)) await by('textbox')(page, name).fill(value);
}

/** Opens the select of this name and takes one of its entries: an option of a list, or a radio of a few. */
export async function choose(page: Page, label: string, entry: string | RegExp) {
  await press(page, new RegExp(`^${label}(,|$)`));
  const option = by('option')(page, entry).or(by('radio')(page, entry)).last();
  await option.click();
  await option.waitFor({ state: 'detached' });
}

/** Files the lead in somebody else's name. */
export async function chooseReferrer(page: Page, userName: string) {
  await press(page, /^Referrer/);
  await page
    .getByPlaceholder(/^Search/)
    .last()
    .fill(userName);
  await by('option')(page, userName).click();
}

/** From home to an entry of the side menu. */
export async function openMenu(page: Page, entry: string) {
  await button(page, /^Menu/).click();
  await page.getByRole('menuitem', { name: entry }).click();
}

/** From home to a tile of the toolkit. */
export async function openTool(page: Page, tile: RegExp) {
  await openMenu(page, 'Advisor Toolkit');
  await button(page, tile).click();
}

/**
 * Scrolls a list down until something that it does not draw at first is in sight, and rests. A busy machine can pass it
 * before it is drawn, so the way leads back up, and then further down than before.
 */
export async function scrollUntil(page: Page, end: Locator) {
  await page.mouse.move(180, 450);
  const draw = (frames: number) =>
    page.evaluate(async (left) => {
      for (; left > 0; left -= 1) await new Promise(requestAnimationFrame);
    }, frames);
  // What a list draws ahead of the screen, it may give up again for another row: a tap would meet that one.
  const placeOfEnd = () =>
    end.evaluateAll(([found]) => {
      found?.scrollIntoView({ block: 'nearest' });
      return found?.getBoundingClientRect().y;
    });
  const giveUp = Date.now() + 45_000;
  let [step, way, left] = [400, 60, 60];
  while (Date.now() < giveUp) {
    const place = await placeOfEnd();
    if (place !== undefined) {
      // The list may still run out, and take it along.
      await draw(10);
      if ((await placeOfEnd()) === place) return;
      continue;
    }
    await page.mouse.wheel(0, step);
    await draw(1);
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
