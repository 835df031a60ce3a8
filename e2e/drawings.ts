/* oxlint-disable no-await-in-loop -- one frame after the other */
import assert from 'node:assert/strict';

import type { Locator, Page } from 'playwright-core';

/** Starts the app anew, with React telling of every drawing as it tells its developer tools. */
export async function countDrawings(page: Page) {
  await page.addInitScript(`globalThis.drawings = 0;
    globalThis.__REACT_DEVTOOLS_GLOBAL_HOOK__ = { supportsFiber: true, inject: () => 1, onCommitFiberRoot: () => drawings++ };`);
  await page.reload();
}

/** How often React draws while the list around `inside` is scrolled down and up again. */
export async function drawnByScrolling(page: Page, inside: Locator): Promise<number> {
  // Beside the cards: one that comes under a mouse is drawn for that.
  await page.mouse.move(5, 450);
  const scroll = () =>
    inside.evaluate(async (node) => {
      const counter = globalThis as unknown as { drawings: number };
      const before = counter.drawings;
      let list: Element = node;
      while (getComputedStyle(list).overflowY !== 'auto') list = list.parentElement!;
      for (const top of [200, 500, 800, 0]) {
        list.scrollTop = top;
        await new Promise((done) => requestAnimationFrame(() => requestAnimationFrame(done)));
      }
      return { before, more: counter.drawings - before };
    });
  // Fonts and pictures that are still arriving draw too; scrolling would do so on every try.
  let drawn = await scroll();
  for (let tries = 0; drawn.more && tries < 20; tries++) drawn = await scroll();
  assert.ok(drawn.before > 0);
  return drawn.more;
}
