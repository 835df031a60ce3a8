import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { signIns } from '../local-platform/data/users';
import { back, button, openMenu, scrollUntil, text } from './steps';
import { shareWorld } from './world';

const world = await shareWorld();

async function openHub(key: string) {
  const page = await world.openPhone({ as: signIns.find((one) => one.key === key)!.mobile, size: 'small' });
  await openMenu(page, 'Advisor Toolkit');
  await button(page, /^Ledger & Taxes/).click();
  return page;
}

async function only(page: Page, kind: 'Credit' | 'Debit') {
  await button(page, /^Type/).click();
  await page.getByRole('radio', { name: kind }).click();
  await button(page, 'Reset All').waitFor();
}

test('a partner follows her fund points down to the folios', async () => {
  const page = await openHub('partner');
  await button(page, /^Mutual Funds, Loyalty/).click();
  await page.getByRole('img', { name: /^Recent Credits(; \w{3} \d\d [\d.]+K){6}$/ }).waitFor();
  await text(page, /^Top 10 for /).waitFor();
  await button(page, /View Ledger/).click();
  await text(page, 'Debit').first().waitFor();
  await only(page, 'Credit');
  await text(page, 'Debit').first().waitFor({ state: 'detached' });
  await button(page, /^Folios/)
    .first()
    .click();
  await text(page, '30 of 70 folios').waitFor();
  await scrollUntil(page, text(page, '70 of 70 folios'));
});

test('and her life points down to the policies', async () => {
  const page = await openHub('partner');
  await button(page, /^Life Insurance, Loyalty/).click();
  await text(page, 'Insurer Breakdown').waitFor();
  await button(page, /View Ledger/).click();
  await button(page, /^Policies/)
    .first()
    .waitFor();
  await only(page, 'Debit');
  await button(page, /^Policies/)
    .first()
    .waitFor({ state: 'detached' });
  await text(page, 'Statement checked, nothing to adjust').waitFor();
  await button(page, 'Reset All').click();
  await button(page, /^Policies/)
    .first()
    .click();
  // On the first of a month the latest two credits stand at one moment, in either order.
  await text(page, /^([57]) of \1 policies$/).waitFor();
});

test('she searches her certificates and opens one, and a bad address stays closed', async () => {
  const page = await openHub('partner');
  await button(page, /^TDS Forms/).click();
  await text(page, '30 of 45 certificates').waitFor();
  await scrollUntil(page, text(page, '45 of 45 certificates'));

  const { CertificateNo } = world.platform.core.db.all('TdsForm')[7]!;
  await page.getByPlaceholder(/^Search certificate/).fill(` ${CertificateNo} `);
  await text(page, '1 of 1 certificate').waitFor();
  const opened = page.context().waitForEvent('request', (request) => request.url().includes('/link/'));
  await button(page, `PDF, ${CertificateNo}`).click();
  assert.match(await (await fetch((await opened).url())).text(), /^%PDF/);

  await page.route('**/graphql', (route) =>
    route.fulfill({ json: { data: { TdsFormDownloadUrl: 'tel:100' } } }),
  );
  await button(page, `PDF, ${CertificateNo}`).click();
  await text(page, 'Could not open the certificate').waitFor();
});

test('a new partner sees the empty forms, and a failure is not one of them', async () => {
  const page = await openHub('newpartner');
  await world.control('fail', { call: 'MyMfDashboard', error: 'ERR_SERVER', times: 1 });
  await button(page, /^Mutual Funds, Loyalty/).click();
  await button(page, 'Try again').click();
  await text(page, 'No data').nth(1).waitFor();
  assert.equal(await text(page, /^as of|^For |^Recent Credits/).count(), 0);
  await button(page, /Balance 0 pts/).click();
  await text(page, 'No ledger entries yet').waitFor();
  await back(page);
  await text(page, 'Loyalty Ledger').waitFor({ state: 'detached' });
  await back(page);
  await button(page, /^TDS Forms/).click();
  await text(page, 'No TDS certificates yet').waitFor();
});
