// Opens the rows of `screens/` in the browser, and looks at what is drawn.
/* oxlint-disable no-await-in-loop -- a phone shows one screen after the other */
import type { Page, Route } from 'playwright-core';

import { insets, type World } from './harness';
import { bringUp, debris, mobileOf, paramsOf, type Opening } from './rows';
import { turnAway } from './steps';

type Hooks = { showRoute: (name: string, params?: object) => void; routesInFront: () => string[] };
type Options = Omit<NonNullable<Parameters<World['openPhone']>[0]>, 'as'>;

const PATIENCE = 20_000;
/** So often, 80 ms apart, nothing may be loading: the lower part of some screens begins 300 ms after the upper one stands. */
const QUIET_LOOKS = 6;
const wayBack = /^(go back|back|close|home|cancel)\b/i;

/** Runs in the page. A bar that tells its value is no spinner. */
const isSpinning = () =>
  [...document.querySelectorAll('[role=progressbar]:not([aria-valuenow]), [data-testid=skeleton]')].some(
    (node) => node.checkVisibility({ visibilityProperty: true }),
  );

/** Runs in the page: the buttons that the phone's own bars cover, wherever their list is scrolled to. */
function coveredButtons({ top, bottom }: typeof insets) {
  const lowest = innerHeight - bottom;
  return [...document.querySelectorAll<HTMLElement>('button, [role=button], [role=link], [role=tab]')]
    .filter((node) => {
      if (!node.checkVisibility({ visibilityProperty: true }) || node.closest('[role=alert]')) return false;
      let above = 0;
      let below = 0;
      for (let area = node.parentElement; area; area = area.parentElement) {
        if (!/auto|scroll/.test(getComputedStyle(area).overflowY)) continue;
        above += area.scrollTop;
        below += area.scrollHeight - area.clientHeight - area.scrollTop;
      }
      const place = node.getBoundingClientRect();
      const isOnScreen =
        place.top < innerHeight && place.bottom > 0 && place.left < innerWidth && place.right > 0;
      return isOnScreen && (place.top + above < top - 4 || place.bottom - below > lowest + 4);
    })
    .map((node) => (node.ariaLabel ?? node.innerText).trim());
}

/** Runs in the page. */
function readPage() {
  const [pictures, buttons] = [
    'img',
    'button, [role=button], [role=link], [role=tab], [role=radio], [role=checkbox], [role=switch], [role=menuitem]',
  ].map((kind) =>
    [...document.querySelectorAll<HTMLImageElement>(kind)].filter(
      (node) => node.checkVisibility({ visibilityProperty: true }) && !node.closest('[role=alert]'),
    ),
  );
  const typed = [...document.querySelectorAll('input')]
    .filter((node) => node.checkVisibility({ visibilityProperty: true }))
    .map(({ value }) => value);
  return {
    text: [document.body.innerText, ...typed].join('\n'),
    names: buttons!.map((node) => (node.ariaLabel ?? node.innerText).trim()),
    broken: pictures!.filter((node) => node.src && node.complete && !node.naturalWidth).map(({ src }) => src),
    width: document.documentElement.scrollWidth,
  };
}

/** A phone of one user, on which any row can be opened. */
export async function openStage(world: World, as: string, options: Options = {}) {
  const page = await world.openPhone({ bars: true, ...options, as: mobileOf(as) });
  const settle = watchRequests(page);
  const errors: string[] = [];
  page.on('pageerror', (error) => errors.push(`uncaught: ${String(error)}`));
  page.on('response', (answer) => {
    if (answer.request().resourceType() === 'image' && answer.status() >= 400)
      errors.push(`broken picture: ${answer.url()}`);
  });
  const start = async () => {
    await page.waitForFunction(
      () => 'showRoute' in globalThis && !document.querySelector('[data-testid=splash]'),
    );
    await settle();
  };
  await start();

  /** The phone ends the app behind another one, and its user comes back. */
  async function endApp() {
    await turnAway(page);
    await page.goto(world.platform.url);
    await start();
  }

  const inFront = () => page.evaluate(() => (globalThis as unknown as Hooks).routesInFront());

  /** Shows the row's screen, or says what is shown instead. Without `tap` it stays on what the route opens. */
  async function show(row: Opening, { tap = true, params = paramsOf(row, world.platform.core.db) } = {}) {
    errors.length = 0;
    const open = async () => {
      await page.evaluate(([name, given]) => (globalThis as unknown as Hooks).showRoute(name, given), [
        row.route,
        params,
      ] as const);
      await settle();
    };
    const stray = await bringUp(row, params, open, inFront);
    errors.push(...stray);
    if (stray.length) return stray;
    for (const name of tap ? (row.taps ?? []) : []) {
      const label = page.getByLabel(name, { exact: true });
      await label.filter({ visible: true }).last().click();
      await settle();
    }
    return [];
  }

  /** Shows the row's screen, and says what is wrong while its data is still on the way. */
  async function showWaiting(row: Opening): Promise<string[]> {
    let answer = () => {};
    const answered = new Promise<void>((resolve) => {
      answer = resolve;
    });
    const hold = async (route: Route) => {
      await answered;
      await route.fallback();
    };
    await page.route('**/graphql', hold);
    const shown = show(row, { tap: false });
    // The screen before it has faded out by then.
    await page.waitForTimeout(250);
    const deadline = Date.now() + PATIENCE / 4;
    let leaves = false;
    while (!leaves && Date.now() < deadline) {
      leaves = (await page.evaluate(readPage)).names.some((name) => wayBack.test(name));
      if (!leaves) await page.waitForTimeout(80);
    }
    answer();
    await shown;
    await page.unroute('**/graphql', hold);
    return leaves || row.noWayBack ? [] : ['no way back while it loads'];
  }

  /** What is wrong with the screen that is shown. */
  async function inspect({ noWayBack, taps }: Opening): Promise<string[]> {
    const { text, names, broken, width } = await page.evaluate(readPage);
    const found = text.split('\n').filter((line) => debris.test(line));
    const leaves = names.some((name) => wayBack.test(name));
    return [
      ...errors,
      ...found.map((line) => `on the screen: "${line}"`),
      ...broken.map((address) => `broken picture: ${address}`),
      ...((await page.evaluate(isSpinning)) ? ['a spinner stays'] : []),
      ...(leaves || noWayBack || taps ? [] : ['no way back']),
      ...(names.includes('') ? ['a button has no name'] : []),
      ...(await page.evaluate(coveredButtons, insets)).map((name) => `under the phone's bars: "${name}"`),
      ...(width > page.viewportSize()!.width ? [`the page is ${width} points wide`] : []),
    ];
  }

  const close = () => page.context().close();
  return { page, settle, show, showWaiting, inspect, inFront, endApp, close };
}

/** Gives a function that waits until nothing is on its way and nothing spins, or patience ends. */
function watchRequests(page: Page) {
  const open = new Set<unknown>();
  // A film is fetched for as long as it plays.
  page.on('request', (request) => request.resourceType() !== 'media' && open.add(request));
  page.on('requestfinished', (request) => open.delete(request));
  page.on('requestfailed', (request) => open.delete(request));
  return async () => {
    const deadline = Date.now() + PATIENCE;
    for (let calm = 0; calm < QUIET_LOOKS && Date.now() < deadline;) {
      await page.waitForTimeout(80);
      calm = open.size || (await page.evaluate(isSpinning)) ? 0 : calm + 1;
    }
    open.clear();
  };
}
