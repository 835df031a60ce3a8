import assert from 'node:assert/strict';
import { after, afterEach } from 'node:test';

import { openWorld } from './harness';
import { mobileOf } from './rows';

/** One world for all tests of a file. An error that no test noticed fails the file at its end. */
export async function shareWorld({ sideBySide = false } = {}) {
  const world = await openWorld();
  // A phone that stays open goes on drawing, and slows every later walk.
  if (!sideBySide) afterEach(() => Promise.all(world.browser.contexts().map((phone) => phone.close())));
  after(async () => {
    await world.close();
    assert.deepEqual(world.faults, []);
  });
  /** A small phone on which a seeded user is signed in. */
  const phoneOf = (key: string) => world.openPhone({ as: mobileOf(key), size: 'small' });
  return { ...world, phoneOf };
}
