import assert from 'node:assert/strict';
import { after, afterEach } from 'node:test';

import type { BrowserContext } from 'playwright-core';

import { openWorld } from './harness';
import { mobileOf } from './rows';

/** What a failed walk had in front at its end. */
const takePictures = (name: string, phones: BrowserContext[]) =>
  Promise.all(
    phones
      .flatMap((phone) => phone.pages())
      .map(async (page, at) => {
        const path = `dist-failed/${name.replaceAll(/\W+/g, '-')}-${at + 1}.png`;
        // One that was just closed has nothing to show.
        if (await page.screenshot({ path }).catch(() => undefined)) console.log(`See ${path}`);
      }),
  );

/** One world for all tests of a file. An error that no test noticed fails the file at its end. */
export async function shareWorld({ sideBySide = false } = {}) {
  // Each walk starts the app anew, and ends before optimised code would pay.
  const world = await openWorld({ flags: ['--js-flags=--no-opt,--no-maglev'] });
  if (!sideBySide)
    afterEach(async (test) => {
      const phones = world.browser.contexts();
      if (!test.passed) await takePictures(test.name, phones);
      // A phone that stays open goes on drawing, and slows every later walk.
      await Promise.all(phones.map((phone) => phone.close()));
    });
  after(async () => {
    await world.close();
    assert.deepEqual(world.faults, []);
  });
  /** A small phone on which a seeded user is signed in. */
  const phoneOf = (key: string) => world.openPhone({ as: mobileOf(key), size: 'small' });
  return { ...world, phoneOf };
}
