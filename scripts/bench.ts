import type { Page } from 'playwright-core';

import { openRoute, openWorld } from '../e2e/harness';
import { openRelease } from '../e2e/phone';
import { firstOpenings } from './firstOpenings';
import { measureSizes, partner, toRow, type Measure } from './sizes';

const SPLASH = 3300;
const RUNS = 3;

/** Milliseconds of a start of the page, with the scripts fetched anew and the processor slowed 4 times. */
async function startTimes(as?: string) {
  const world = await openWorld();
  const page = await world.openPhone({ as, wholeSplash: true });
  page.setDefaultTimeout(60_000);
  await page.getByTestId('splash').waitFor({ state: 'detached' });
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  await devtools.send('Network.setCacheDisabled', { cacheDisabled: true });
  const best = { splash: Infinity, screen: Infinity };
  for (let run = 0; run < RUNS; run += 1) {
    /* oxlint-disable no-await-in-loop -- one start after the other */
    const start = Date.now();
    await page.reload({ waitUntil: 'commit' });
    await page.getByTestId('splash').waitFor({ state: 'visible' });
    best.splash = Math.min(best.splash, Date.now() - start);
    await page.getByTestId('splash').waitFor({ state: 'detached' });
    best.screen = Math.min(best.screen, Date.now() - start - SPLASH);
    /* oxlint-enable no-await-in-loop */
  }
  await world.close();
  return best;
}

/** Opens a route and waits, inside the page, until the text is drawn. */
const timeToText = (page: Page, route: string, text: string) =>
  page.evaluate(
    async ([name, wanted]) => {
      const start = performance.now();
      (globalThis as unknown as { openRoute: (name: string) => void }).openRoute(name);
      for (let shown = false; !shown;) {
        // oxlint-disable-next-line no-await-in-loop -- one look for each picture that is drawn
        await new Promise(requestAnimationFrame);
        const found = document.evaluate(`//*[text()="${wanted}"]`, document, null, 9).singleNodeValue;
        shown = found instanceof HTMLElement && found.checkVisibility({ visibilityProperty: true });
      }
      return performance.now() - start;
    },
    [route, text] as const,
  );

/** A list that has been open before, up to its first row. */
async function reopenTime() {
  const world = await openWorld();
  const page = await world.openPhone({ as: partner });
  await openRoute(page, 'MyLeads');
  const row = page.getByText('View Lead').first();
  await row.waitFor();
  let best = Infinity;
  for (let run = 0; run < RUNS * 2; run += 1) {
    /* oxlint-disable no-await-in-loop -- one visit after the other */
    await openRoute(page, 'CommonDashboard');
    await row.waitFor({ state: 'hidden' });
    await page.waitForTimeout(500);
    best = Math.min(best, await timeToText(page, 'MyLeads', 'View Lead'));
    /* oxlint-enable no-await-in-loop */
  }
  await world.close();
  return Math.round(best);
}

/** Where the modules of the start come from, the largest packages first. */
async function startPackages() {
  const phone = await openRelease('android', { as: partner });
  await phone.close();
  const counts = new Map<string, number>();
  for (const path of phone.startModules) {
    const name = /node_modules\/((?:@[^/]+\/)?[^/]+)/.exec(path)?.[1] ?? 'the app itself';
    counts.set(name, (counts.get(name) ?? 0) + 1);
  }
  return [...counts].sort(([, a], [, b]) => b - a).slice(0, 10);
}

const sizes = await measureSizes();
const signedOut = await startTimes();
const signedIn = await startTimes(partner);
const times: Measure[] = [
  { name: 'splash drawn, CPU slowed 4 times', value: signedIn.splash, unit: 'ms' },
  { name: 'sign-in screen, slowed, splash aside', value: signedOut.screen, unit: 'ms', budget: 1200 },
  { name: 'home screen, slowed, splash aside', value: signedIn.screen, unit: 'ms', budget: 1200 },
  { name: 'the list of leads, opened again', value: await reopenTime(), unit: 'ms', budget: 100 },
];
console.log([...sizes, ...times].map(toRow).join('\n'));
const packages = (await startPackages()).map(([name, count]) => `${name} ${count}`);
console.log(`\nModules before the home screen: ${packages.join(', ')}`);
const openings = await firstOpenings(RUNS);
console.log(
  `\nThe slowest ten of ${openings.length} screens on first opening, with their data, CPU slowed 4 times:`,
);
for (const { title, time } of openings.slice(0, 10))
  console.log(toRow({ name: title, value: time, unit: 'ms', budget: 700 }));
console.log(`\nTimes are the best of ${RUNS} or more runs; a busy machine makes all of them longer.`);
process.exit();
