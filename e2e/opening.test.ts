// Every screen opens, with its data and with every call failing, and leaves nothing running when it is closed.
// `OPEN=leads,chat` takes only those features.
/* oxlint-disable no-await-in-loop -- a phone shows one screen after the other */
import assert from 'node:assert/strict';
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { describe, test } from 'node:test';

import { root } from '../scripts/build';
import { quietFor, watchLeftovers } from './leftovers';
import { openStage } from './opening';
import { byUser, chosenFeatures, featureNames, openingsOf, type Opening } from './rows';
import { shareWorld } from './world';

const world = await shareWorld({ sideBySide: true });
const failure = { data: null, errors: [{ message: 'ERR_SERVER' }] };

test('every feature has its table', () => {
  assert.deepEqual(featureNames.toSorted(), readdirSync(join(root, 'src/screens')).toSorted());
});

async function faultsOf(as: string, rows: Opening[]) {
  const stage = await openStage(world, as, { size: 'small' });
  const faults: string[] = [];
  const quiet = quietFor(as);
  await stage.show(quiet);
  const leftovers = await watchLeftovers(stage.page);
  // The failures come first, while the cache holds nothing to show in their place.
  await stage.page.route('**/graphql', (route) => route.fulfill({ json: failure }));
  for (const row of rows) {
    await leftovers.note(row.title);
    const waiting = await stage.showWaiting(row);
    const failing = await stage.inspect(row);
    faults.push(...[...waiting, ...failing].map((fault) => `${row.title}, failing: ${fault}`));
  }
  await stage.page.unrouteAll();
  for (const row of rows) {
    await leftovers.note(row.title);
    await stage.show(row);
    faults.push(...(await stage.inspect(row)).map((fault) => `${row.title}: ${fault}`));
  }
  await leftovers.note(quiet.title);
  await stage.show(quiet);
  faults.push(...(await leftovers.left()));
  await stage.close();
  return faults;
}

describe('every screen opens', { concurrency: 3 }, () => {
  for (const feature of chosenFeatures) {
    test(feature, async () => {
      const faults: string[] = [];
      for (const [as, rows] of byUser(await openingsOf(feature))) faults.push(...(await faultsOf(as, rows)));
      assert.deepEqual(faults, []);
    });
  }
});
