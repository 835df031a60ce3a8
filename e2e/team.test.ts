import assert from 'node:assert/strict';
import { test } from 'node:test';

import jsQR from 'jsqr';
import type { Page } from 'playwright-core';

import { userOf } from '../local-platform/data/users';
import names from '../src/settings/names.json';
import { button, openMenu, scrollUntil, text } from './steps';
import { shareWorld } from './world';

const world = await shareWorld();
const { phoneOf } = world;

test('a manager opens three levels, searches and reads a person’s sheet', async () => {
  const page = await phoneOf('sm');
  await openMenu(page, 'My Team');
  for (const name of ['Nandini Raman', 'Farah Khan']) await button(page, `Team of ${name}`).click();
  await button(page, /^Asha Natarajan,/).waitFor();

  const search = page.getByPlaceholder('Search team members…');
  await search.fill('kavya');
  await text(page, 'No team members found for "kavya"').waitFor();
  await search.fill(' asha ');
  await button(page, /^Vikram Shetty,/).waitFor({ state: 'detached' });
  await button(page, /^Asha Natarajan,/).click();
  const sheet = page.getByRole('dialog', { name: 'Asha Natarajan' });
  await sheet.getByText('9000000007').waitFor();
  await sheet.getByText('KYC Status').waitFor();
  await button(page, /^Close$/).click();

  await button(page, 'Clear search').click();
  await button(page, /^Farah Khan,/).waitFor();
  await button(page, 'Collapse all').last().click();
  await button(page, /^Nandini Raman,/).waitFor({ state: 'detached' });
});

test('a level that failed is asked for again, and a large team loads to its end', async () => {
  const page = await phoneOf('zonalhead');
  await world.control('fail', { call: 'MyDirectDescendants', error: 'ERR_SERVER', times: 1 });
  await openMenu(page, 'My Team');
  await button(page, 'Harini Balaji, Zonal Head').waitFor();
  await button(page, 'Try again').click();
  for (const remaining of [150, 50]) {
    const more = button(page, `Load more (${remaining} remaining)`);
    await scrollUntil(page, more);
    await more.click();
    await more.waitFor({ state: 'detached' });
  }
  const { db } = world.platform.core;
  const last = db.where('User', { ReferrerId: userOf(db, 'zonalhead').Id }).at(-1)!;
  await scrollUntil(page, text(page, last.UserName!));

  // Only the people in sight ask for their own level.
  let asked = 0;
  page.on(
    'request',
    (request) => (asked += Number(request.postData()?.includes('MyDirectDescendants') ?? 0)),
  );
  await page.getByRole('switch', { name: 'Sub-teams off' }).click();
  await text(page, 'No direct reports').first().waitFor();
  assert.ok(asked > 0 && asked < 40, `${asked} levels were asked for`);
});

/** What a camera reads in the code on the screen. */
async function scan(page: Page) {
  const picture = await page.getByRole('img', { name: 'QR code' }).evaluate(async (frame) => {
    const image = new Image();
    image.src = `data:image/svg+xml,${encodeURIComponent(new XMLSerializer().serializeToString(frame.querySelector('svg')!))}`;
    await image.decode();
    const canvas = new OffscreenCanvas(480, 480).getContext('2d')!;
    canvas.fillStyle = 'white';
    canvas.fillRect(0, 0, 480, 480);
    canvas.drawImage(image, 20, 20, 440, 440);
    return canvas.getImageData(0, 0, 480, 480).data.join();
  });
  return jsQR(Uint8ClampedArray.from(picture.split(','), Number), 480, 480)?.data ?? '';
}

for (const [key, title, invitation] of [
  ['partner', 'Refer & Earn', 'No joining fee'],
  ['waiting', `Share ${names.brand}`, 'exclusive cashback'],
] as const) {
  test(`${key} shows both codes and shares the invitation of her role`, async () => {
    const page = await phoneOf(key);
    if (key === 'partner') await openMenu(page, 'Advisor Toolkit');
    await button(page, /^Refer\b/).click();
    await page.getByRole('img', { name: title }).waitFor();
    const { UserName } = userOf(world.platform.core.db, key);

    for (const [way, channel, path] of [
      ['Share App Link', 'Share Link', 'market/store/apps/details?id=com.sennor.talvowealth&'],
      ['Share Web Link', 'WhatsApp', 'web/authentication/login?'],
    ] as const) {
      await button(page, way).click();
      const link = await scan(page);
      assert.equal(link, `${world.platform.url}${path}referrer=${UserName}`);
      await button(page, channel).click();
      const sent = (await page.getByText(invitation).textContent())?.trim();
      assert.ok(sent?.startsWith('👋 Hi!') && sent.endsWith(`\n ${link}`), sent);
      await button(page, /^Copy$/).click();
      await button(page, /^Copy$/).waitFor({ state: 'detached' });
      await button(page, /^Close$/).click();
      await text(page, 'Scan QR or Share Link').waitFor({ state: 'detached' });
    }
  });
}
