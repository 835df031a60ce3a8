/* oxlint-disable no-await-in-loop -- a measure needs the machine to itself */
import { openWorld } from '../e2e/harness';
import { openStage } from '../e2e/opening';
import { byUser, chosenFeatures, openingsOf, paramsOf } from '../e2e/rows';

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
    while (frame - stands < 300 && frame - start < 10000) {
      await new Promise(requestAnimationFrame);
      const now = performance.now();
      if (wasBusy || now - frame > 100) stands = now;
      [frame, wasBusy] = [now, coming > 0 || spins()];
    }
    return Math.round(stands - start);
  };
}`;

type Stopwatch = { timeOpening: (name: string, params?: object) => Promise<number> };

/** Each screen's first opening from the home, with the processor slowed 4 times; the slowest first. */
export async function firstOpenings() {
  const world = await openWorld();
  const times: { title: string; time: number }[] = [];
  for (const feature of chosenFeatures.filter((name) => name !== 'gallery')) {
    const rows = (await openingsOf(feature)).filter(
      ({ route }, at, all) => all.findIndex((row) => row.route === route) === at,
    );
    for (const [as, own] of byUser(rows)) {
      const stage = await openStage(world, as, { size: 'small' });
      const devtools = await stage.page.context().newCDPSession(stage.page);
      await stage.page.evaluate(stopwatch);
      for (const row of own) {
        await stage.show({ route: as === 'nobody' ? 'Login' : 'CommonDashboard', as, title: 'home' });
        await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
        const time = await stage.page.evaluate(
          ([name, params]) => (globalThis as unknown as Stopwatch).timeOpening(name, params),
          [row.route, paramsOf(row, world.platform.core.db)] as const,
        );
        await devtools.send('Emulation.setCPUThrottlingRate', { rate: 1 });
        times.push({ title: row.route, time });
      }
      await stage.close();
    }
  }
  await world.close();
  return times.toSorted((a, b) => b.time - a.time);
}
