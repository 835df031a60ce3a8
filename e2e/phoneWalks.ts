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
  leadOf,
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
    ...phone.unheard(),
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

/** What a browser plays differently: recorded sounds, messages from the push service, modals over each other. */
async function walkAsPartner(phone: Phone, system: System) {
  const { db } = phone.platform.core;
  const leadId = leadOf(db, db.find('User', { Mobile: partner })!).Id;
  const press = (name: string | RegExp) => phone.until(`the button "${String(name)}"`, () => phone.tap(name));
  const see = (route: string) => phone.until(route, () => phone.routesInFront().at(-1) === route);
  /** An iPhone shows a notice once what lies over the screen is closed. */
  const notify = async (text: string, close: () => Promise<void>) => {
    phone.push('New Lead', text, { AndroidLink: `LMS/LeadView/${leadId}` });
    if (system === 'ios') await close();
    await phone.see(text);
  };
  const SentAt = new Date().toISOString();
  await control(phone.platform.url, 'record', {
    type: 'ChatEntry',
    values: {
      Type: 'lead',
      TypeId: leadId,
      SenderId: db.find('User', { Mobile: '9000000004' })?.Id,
      File: 'site.png',
      SentAt,
    },
  });

  // A voice note is sent, heard, and silent once its chat is left.
  phone.open('Chat', { type: 'lead', leadId });
  await press('Record a voice note');
  await press('Send voice note');
  await phone.until('the stored note', () =>
    db.where('ChatEntry', { TypeId: leadId }).some(({ File }) => File?.includes('voice-note')),
  );
  await press('Play');
  await phone.until('the sound', () => phone.heard.size === 1 && phone.tap('Pause'));
  await press('Play');
  await phone.until('the sound again', () => phone.heard.size === 1);

  const openPicture = async () => {
    await press('View picture');
    await phone.until('the picture', () => phone.holds(/ModalHostView/));
  };
  // A picture over the whole screen gives way to what a notice leads to, and is not in the way afterwards.
  await openPicture();
  await notify('Somebody wants a loan', () => press('Back'));
  await press('View');
  await see('LeadView');
  await phone.until('silence', () => phone.heard.size === 0);
  // The picture has a "Back" of its own until it has gone.
  await phone.until('the lead alone', () => !phone.holds(/ModalHostView/));
  await press('Back');
  await see('Chat');
  await openPicture();
  await press('Back');
  await phone.until('the chat alone', () => !phone.holds(/ModalHostView/));

  // A notice and a sheet come one after the other, or both at once.
  phone.open('NaviContent', { title: 'Help_&_Support' });
  await press('Raise a Request');
  await phone.see('Talk to us');
  await notify('Somebody wants a card', async () => phone.dismiss());
  await press('Close notice');
  await phone.until('the end of the notice', () => !phone.texts().includes('Somebody wants a card'));

  // Whoever has not answered is asked again.
  phone.open('Lifeform');
  await phone.until('the form', () => phone.type('Full Name', 'Meenakshi Sundaralingam'));
  await phone.see('Meenakshi Sundaralingam');
  await press('Back');
  await phone.until('the question', () => phone.dialogs.open.length === 1);
  if (system === 'android') phone.changeFontSize();
  await phone.until('the question again', () => phone.dialogs.press('Discard'));
  await phone.until('the end of the form', () => phone.routesInFront().at(-1) !== 'Lifeform');

  phone.open('NaviContent', { title: 'Account Settings' });
  await press('Logout');
  await press('Yes');
  await phone.see('Existing User');
}

/** A customer applies for a card, first without a connection, and then the line breaks once the server has made her lead. */
async function loseAnswer(phone: Phone) {
  const { db } = phone.platform.core;
  const me = db.find('User', { Mobile: mobileOf('firstloan') })!;
  const press = (name: string | RegExp) => phone.until(`the button "${String(name)}"`, () => phone.tap(name));
  await press('Cards');
  await press('Apply Now');
  await press('Salaried');
  await press('Next');
  await press('25k - 50k');
  await phone.until('the employer', () => phone.type('Loan.company', 'Lakshmi Mills'));
  await press('Next');
  phone.network.isOn = false;
  await press('Submit');
  await phone.see('No connection. Please check your internet and try again.');
  assert.equal(db.find('Lead', { ReferrerId: me.Id }), undefined);
  phone.network.isOn = true;
  await control(phone.platform.url, 'drop', { call: 'InsertMyLead', after: true });
  await press('Submit');
  await phone.until('the end', () => phone.texts().some((text) => /applied for/.test(text)));
  assert.equal(db.where('Lead', { ReferrerId: me.Id }).length, 1);
}

const openings = (await Promise.all(chosenFeatures.map(openingsOf))).flat();

export function walkRelease(system: System) {
  test(`the ${titles[system]} release signs in on an empty phone, and knows its user and his entries at the next start`, async () => {
    const phone = await openRelease(system);
    try {
      await phone.see('Existing User');
      assert.deepEqual(phone.scaled(), [], 'every text keeps its designed size');
      await signIn(phone);
      phone.open('Lifeform');
      await phone.until('the form', () => phone.type('Full Name', 'Meenakshi Sundaralingam'));
      // What was typed counts from the moment at which it stands there.
      await phone.see('Meenakshi Sundaralingam');
      phone.turnAway();
      await phone.until('the entries on the phone', () =>
        [...phone.memory.disk.keys()].some((name) => name.startsWith('unsent')),
      );
      phone.stop();
      const next = await openRelease(system, { before: phone });
      await next.see('Meenakshi Sundaralingam').finally(() => next.stop());
      assert.deepEqual([...phone.errors, ...next.errors], []);
    } finally {
      await phone.close();
    }
  });

  test(`the ${titles[system]} release keeps sounds, notices and modals apart, and signs out`, async () => {
    const phone = await openRelease(system, { as: partner });
    try {
      await phone.see('Quick Actions');
      await walkAsPartner(phone, system);
      assert.deepEqual(phone.errors, []);
    } finally {
      await phone.close();
    }
  });

  test(`the ${titles[system]} release makes one lead when its answer is lost`, async () => {
    const phone = await openRelease(system, { as: mobileOf('firstloan') });
    try {
      await loseAnswer(phone);
      assert.deepEqual(phone.errors, []);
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
