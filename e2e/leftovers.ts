// What screens leave behind when they are closed: timers, animations, listeners and watched queries.
import type { Page } from 'playwright-core';

import type { Opening } from './rows';

type Probe = {
  watchers: () => string[];
  running: () => string[];
  attached: () => string[];
  inFront?: string;
};

/** Runs in the page; a text, so that the compiler of the tests adds nothing to it. */
const probe = `{
  const timers = new Map();
  let cause;
  // A timer that sets the next one hands its screen on.
  const owner = () => cause ?? globalThis.inFront;
  for (const [set, clear] of [
    ['setTimeout', 'clearTimeout'],
    ['setInterval', 'clearInterval'],
    ['requestAnimationFrame', 'cancelAnimationFrame'],
  ]) {
    const [start, stop] = [window[set], window[clear]];
    const keyOf = (id) => (set === 'requestAnimationFrame' ? -id : id);
    window[set] = (work, delay, ...rest) => {
      const of = owner();
      const id = start((...given) => {
        if (set !== 'setInterval') timers.delete(keyOf(id));
        cause = of;
        try { work(...given); } finally { cause = undefined; }
      }, delay, ...rest);
      timers.set(keyOf(id), of + ' left ' + set + '(' + String(work).slice(0, 90) + (delay ? ', ' + delay : '') + ')');
      return id;
    };
    window[clear] = (id) => (timers.delete(keyOf(id)), stop(id));
  }
  let listeners = [];
  for (const target of [window, document, visualViewport]) {
    const [add, remove] = [target.addEventListener, target.removeEventListener];
    const others = (type, work) => listeners.filter((one) => one.type !== type || one.work !== work);
    target.addEventListener = (type, work, options) => {
      // In the browser each open stack watches the page's height.
      if (!options?.once && !String(work).includes('--vh')) listeners = [...others(type, work), { type, work }];
      add.call(target, type, work, options);
    };
    target.removeEventListener = (type, work, options) => {
      listeners = others(type, work);
      remove.call(target, type, work, options);
    };
  }
  globalThis.running = () => [...timers.values()];
  globalThis.attached = () => listeners.map(({ type, work }) => type + ': ' + String(work).slice(0, 90));
}`;

/** A page that does nothing. The first screen lies below it, and must rest as well. */
export const quietFor = (as: string): Opening => ({
  route: as === 'nobody' ? 'PasswdLogin' : 't1',
  as,
  title: 'the covered first screen',
});

/** Long enough for a flash message to go. */
const PATIENCE = 10_000;

/** Begins to watch. Both this and `left` want the quiet page in front. */
export async function watchLeftovers(page: Page) {
  await page.evaluate(probe);
  const read = (what: Exclude<keyof Probe, 'inFront'>) =>
    page.evaluate((name) => (globalThis as unknown as Probe)[name](), what);
  const before = await read('watchers');

  return {
    /** Names the screen that is about to open, for the report. */
    note: (title: string) => page.evaluate((inFront) => void Object.assign(globalThis, { inFront }), title),
    async left(): Promise<string[]> {
      await page
        .waitForFunction(() => !(globalThis as unknown as Probe).running().length, null, {
          polling: 200,
          timeout: PATIENCE,
        })
        .catch(() => undefined);
      const watchers = await read('watchers');
      for (const name of before) if (watchers.includes(name)) watchers.splice(watchers.indexOf(name), 1);
      // Libraries and the session attach theirs once, on first use. A screen was opened twice: what it forgot stands twice.
      const listeners = [...watchers, ...(await read('attached'))]
        .filter((name, at, all) => all.indexOf(name) !== at)
        .map((name) => `still listening to ${name}`);
      return [...new Set([...(await read('running')), ...listeners])];
    },
  };
}
