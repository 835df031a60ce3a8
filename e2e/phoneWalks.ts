/* oxlint-disable no-await-in-loop -- a phone shows one screen after the other */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { setTimeout as wait } from 'node:timers/promises';

import { control } from './harness';
import type { System } from './linked';
import { openRelease } from './phone';
import {
  bringUp,
  byUser,
  chosenFeatures,
  debris,
  mobileOf,
  openingsOf,
  paramsOf,
  type Opening,
} from './rows';

type Phone = Awaited<ReturnType<typeof openRelease>>;

const titles = { android: 'Android', ios: 'iOS' };

const partner = '9000000007';

/** As everybody begins: from an empty phone to the home. */
async function signIn(phone: Phone) {
  const ask = (name: string) =>
    control<{ text: string; code: string }>(phone.platform.url, name, { mobile: partner });
  await phone.until('the captcha', () => phone.type('Captcha', ''));
  phone.type('login.MobileInput', partner);
  phone.type('Captcha', (await ask('captcha')).text);
  await phone.until('the way to the code', () => phone.tap('Send OTP via WhatsApp'));
  await phone.until('the place for the code', () => phone.type('One-time password', ''));
  phone.type('One-time password', (await ask('otp')).code);
  await phone.until('the way to the home', () => phone.tap('Verify OTP'));
  await phone.see('Quick Actions');
}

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

function open(phone: Phone, row: Opening) {
  const params = paramsOf(row, phone.platform.core.db);
  const show = () => {
    phone.open(row.route, params);
    return settle(phone);
  };
  return bringUp(row, params, show, phone.routesInFront);
}

async function faultsOf(phone: Phone, row: Opening, taps: Opening['taps'] = []) {
  const stray = await open(phone, row);
  for (const name of stray.length ? [] : taps) {
    await phone.until(`${row.title}: ${String(name)}`, () => phone.tap(name));
    await settle(phone);
  }
  return [
    ...stray,
    ...phone.errors.splice(0),
    ...phone.texts().filter((text) => debris.test(text)),
    ...phone.bareTexts().map((text) => `bare text "${text}"`),
  ].map((fault) => `${row.title}: ${fault}`);
}

/** Roads that once broke on phones only, each from a screen that its user has just opened. */
const roads: Record<string, { from: string; walk: (phone: Phone) => Promise<void> }> = {
  tc: {
    from: 'LeadFeedback',
    async walk(phone) {
      for (const count of [1, 2]) {
        await phone.until('the templates', () => phone.tap('SMS'));
        await phone.until('a template', () => phone.tap('Choose'));
        await phone.until(`text message ${count}`, () => phone.messages.length === count);
      }
    },
  },
  accountant: {
    from: 'ViewBankLedger',
    async walk(phone) {
      const drawn = phone.texts().filter((text) => text.startsWith('Balance: ')).length;
      assert.ok(drawn > 0 && drawn < 60, `${drawn} entries are drawn where some ten are in sight`);
    },
  },
};

const openings = (await Promise.all(chosenFeatures.map(openingsOf))).flat();

export function walkRelease(system: System) {
  test(`the ${titles[system]} release signs in on an empty phone, and still knows its user at the next start`, async () => {
    const phone = await openRelease(system);
    try {
      await phone.see('Existing User');
      assert.deepEqual(phone.scaled(), [], 'every text keeps its designed size');
      await signIn(phone);
      phone.stop();
      const next = await openRelease(system, { before: phone });
      await next.see('Quick Actions').finally(() => next.stop());
      assert.deepEqual([...phone.errors, ...next.errors], []);
    } finally {
      await phone.close();
    }
  });

  for (const [as, rows] of byUser(openings)) {
    test(`the ${titles[system]} release opens every screen as ${as}`, async () => {
      const phone = await openRelease(system, { as: mobileOf(as) });
      const faults: string[] = [];
      try {
        // The failures come first, while the cache holds nothing to show in their place.
        await control(phone.platform.url, 'fail', { call: 'graphql', times: 100_000 });
        for (const row of rows.filter(({ taps }) => !taps)) faults.push(...(await faultsOf(phone, row)));
        await control(phone.platform.url, 'reset');
        for (const row of rows) faults.push(...(await faultsOf(phone, row, row.taps)));
        const road = roads[as];
        const start = rows.find(({ route }) => route === road?.from);
        if (road && start) {
          await open(phone, start);
          await road.walk(phone);
          faults.push(...phone.errors);
        }
        assert.deepEqual(faults, []);
      } finally {
        await phone.close();
      }
    });
  }
}
