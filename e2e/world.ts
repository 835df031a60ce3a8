import assert from 'node:assert/strict';
import { after } from 'node:test';

import { openWorld } from './harness';

/** One world for all tests of a file. An error that no test noticed fails the file at its end. */
export async function shareWorld() {
  const world = await openWorld();
  after(async () => {
    await world.close();
    assert.deepEqual(world.faults, []);
  });
  return world;
}
