/* oxlint-disable no-await-in-loop -- a measure needs the machine to itself */
import { openWorld, type World } from '../e2e/harness';
import { openStage } from '../e2e/opening';
import { byUser, chosenFeatures, openingsOf, paramsOf, strayed, type Opening } from '../e2e/rows';

/**
 * Runs in the page; a text, so that the compiler adds nothing to it. `timeOpening` answers the milliseconds until the
 * screen stands: its code and data have come, nothing spins, and frames follow each other again.
 */
const stopwatch = `{
  let coming = 0;
  const send = fetch;
  globalThis.fetch = (...request) => (coming++, send(...request).finally(() => coming--));
  new MutationObserver((changes) => {
    for (const node of changes.flatMap(({ addedNodes }) => [...addedNodes])) {
      if (!node.src) continue;
      coming++;
      for (const end of ['load', 'error']) node.addEventListener(end, () => coming--);
    }
  }).observe(document.head, { childList: true });
  const spins = () =>
    [...document.querySelectorAll('[role=progressbar]:not([aria-valuenow]), [data-testid=skeleton]')].some((node) =>
      node.checkVisibility({ visibilityProperty: true }),
    );
  globalThis.timeOpening = async (name, params) => {
    const start = performance.now();
    showRoute(name, params);
    let [stands, frame, wasBusy] = [start, start, true];
    while (frame - stands < 200 && frame - start < 10000) {
      await new Promise(requestAnimationFrame);
      const now = performance.now();
      if (wasBusy || now - frame > 100) stands = now;
      [frame, wasBusy] = [now, coming > 0 || spins()];
    }
    return Math.round(stands - start);
  };
}`;

type Timed = Opening & { time: number };
type Stopwatch = { timeOpening: (name: string, params?: object) => Promise<number> };

/** How many of the slowest screens are opened again, each as the first of its phone. */
const SUSPECTS = 10;

/** Opens the rows one after the other on a new phone, each from the home. */
async function timeRows(world: World, as: string, rows: Opening[]) {
  const { page, inFront, close } = await openStage(world, as, { size: 'small' });
  const devtools = await page.context().newCDPSession(page);
  // The home begins to fetch ahead after three seconds, and those scripts would count against the first row.
  await page.waitForTimeout(5000);
  await page.evaluate(stopwatch);
  const open = async (rate: number, route: string, params?: object) => {
    await devtools.send('Emulation.setCPUThrottlingRate', { rate });
    return page.evaluate(([name, given]) => (globalThis as unknown as Stopwatch).timeOpening(name, given), [
      route,
      params,
    ] as const);
  };
  const times: Timed[] = [];
  for (const row of rows) {
    await open(1, as === 'nobody' ? 'Login' : 'CommonDashboard');
    // A home draws its lower half once the upper one stands, and that would count against the row.
    await page.waitForTimeout(500);
    const params = paramsOf(row, world.platform.core.db);
    times.push({ ...row, time: await open(4, row.route, params) });
    const [stray] = strayed(row, params, await inFront());
    if (stray) throw new Error(`${row.title}: ${stray}`);
  }
  await close();
  return times;
}

const slowestFirst = (times: Timed[]) => times.toSorted((a, b) => b.time - a.time);

/**
 * Each screen's first opening, with the processor slowed 4 times. A phone for each would take half an hour, so a
 * user's screens share one, and only the slowest are measured again where no other has run their shared code before:
 * the best of `runs` counts.
 */
export async function firstOpenings(runs: number) {
  const world = await openWorld();
  const rows = (await Promise.all(chosenFeatures.filter((name) => name !== 'gallery').map(openingsOf)))
    .flat()
    .map((row) => ({ ...row, title: row.page ?? row.route }))
    .filter(
      (row, at, all) => all.findIndex(({ route, page }) => route === row.route && page === row.page) === at,
    );
  const shared: Timed[] = [];
  for (const [as, own] of byUser(rows)) shared.push(...(await timeRows(world, as, own)));
  const ranked = slowestFirst(shared);
  const alone: Timed[] = [];
  for (const row of ranked.slice(0, SUSPECTS)) {
    const tries: Timed[] = [];
    while (tries.length < runs) tries.push(...(await timeRows(world, row.as, [row])));
    alone.push(slowestFirst(tries).at(-1)!);
  }
  await world.close();
  return slowestFirst([...alone, ...ranked.slice(SUSPECTS)]);
}
