/* oxlint-disable no-await-in-loop -- a phone shows one screen after the other */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { setTimeout as wait } from 'node:timers/promises';

import { openAndroid } from './android';
import { control } from './harness';
import { byUser, chosenFeatures, debris, mobileOf, openingsOf, paramsOf, type Opening } from './rows';

test('the Android release starts, and asks a visitor to sign in', async () => {
  const phone = await openAndroid();
  try {
    await phone.see('Existing User');
    assert.deepEqual(phone.scaled(), [], 'every text keeps its designed size');
    assert.deepEqual(phone.errors, []);
  } finally {
    await phone.close();
  }
});

type Phone = Awaited<ReturnType<typeof openAndroid>>;

/** Waits until the screen stands still. Nothing native ever loads here, so a spinner is given only a moment. */
async function settle(phone: Phone) {
  let before = '';
  for (let round = 0, calm = 0; calm < 4 && round < 60; round += 1) {
    await wait(40);
    const now = phone.texts().join();
    calm = now === before && !phone.isSpinning() ? calm + 1 : 0;
    before = now;
  }
}

async function faultsOf(phone: Phone, row: Opening, taps: Opening['taps'] = []) {
  phone.open(row.route, paramsOf(row, phone.platform.core.db));
  await settle(phone);
  for (const name of taps) {
    await phone.until(`${row.title}: ${String(name)}`, () => phone.tap(name));
    await settle(phone);
  }
  return [
    ...phone.errors.splice(0),
    ...phone.texts().filter((text) => debris.test(text)),
    ...phone.bareTexts().map((text) => `bare text "${text}"`),
  ].map((fault) => `${row.title}: ${fault}`);
}

const openings = (await Promise.all(chosenFeatures.map(openingsOf))).flat();

for (const [as, rows] of byUser(openings)) {
  test(`the Android release opens every screen as ${as}`, async () => {
    const phone = await openAndroid({ as: mobileOf(as) });
    const faults: string[] = [];
    try {
      // The failures come first, while the cache holds nothing to show in their place.
      await control(phone.platform.url, 'fail', { call: 'graphql', times: 100_000 });
      for (const row of rows.filter(({ taps }) => !taps)) faults.push(...(await faultsOf(phone, row)));
      await control(phone.platform.url, 'reset');
      for (const row of rows) faults.push(...(await faultsOf(phone, row, row.taps)));
    } finally {
      await phone.close();
    }
    assert.deepEqual(faults, []);
  });
}
