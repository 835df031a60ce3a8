import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { test } from 'node:test';

import type { Locator, Page } from 'playwright-core';

import { knownInvestors } from '../local-platform/data/funds';
import { readSheet } from '../local-platform/engine/sheets';
import { mobileOf } from './rows';
import { button, openInvestments, openMenu, scrollUntil, text } from './steps';
import { shareWorld } from './world';

const world = await shareWorld();
const db = () => world.platform.core.db;
const { full, trust } = knownInvestors;

const back = (page: Page) => button(page, 'Back').last().click();
const option = (page: Page, name: string | RegExp) => page.getByRole('option', { name });
const pill = (page: Page, name: string) => page.getByRole('radio', { name, exact: true });

async function openDesk(as: string, tile: string) {
  const page = await world.openPhone({ as: mobileOf(as), size: 'small' });
  await openMenu(page, 'Advisor Toolkit');
  await button(page, /^Mutual Funds/).click();
  await button(page, tile).click();
  return page;
}

/** Picks the entry whose label begins with a name and, for a group, its kind. */
async function pick(page: Page, name: string, kind = '') {
  await button(page, 'Select Folio').click();
  await page.getByPlaceholder(/^Search select/).fill(name);
  await option(page, new RegExp(`^${name} ${kind && `\\(${kind}\\) `}\\|`)).click();
}

async function downloadOf(page: Page, control: Locator) {
  const [file] = await Promise.all([page.waitForEvent('download'), control.click()]);
  await text(page, 'Downloaded successfully').waitFor();
  return { name: file.suggestedFilename(), body: readFileSync(await file.path()) };
}

test("a dashboard tile opens the list that it has counted, and the list's filters narrow it", async () => {
  const page = await openDesk('partner', 'Dashboard');
  await page.getByRole('img', { name: /^My SIP Business(; \w{3} \d+){6}$/ }).waitFor();
  await page.getByRole('img', { name: /^Total AUM ₹[\d.]+ Cr; Equity/ }).waitFor();
  assert.equal(await button(page, /^My AUM/).count(), 0);
  const tile = button(page, /^Redemptions \(\d+\)/);
  const inThirtyDays = await tile.getAttribute('aria-label');
  await pill(page, '90D').click();
  await page.getByLabel(inThirtyDays!).waitFor({ state: 'detached' });
  const [count] = /\d+/.exec((await tile.getAttribute('aria-label'))!)!;
  await tile.click();
  await text(page, `${count} records`).waitFor();

  await button(page, /^Investor/).click();
  await page.getByPlaceholder(/^Search/).fill(full.Pan);
  await option(page, new RegExp(full.FullName)).click();
  await text(page, '3 records').waitFor();
  await button(page, /^Scheme/).click();
  await page.getByPlaceholder(/^Search/).fill('Kaveri Gold');
  await option(page, /Kaveri Gold.*Regular/).click();
  await text(page, '1 record').waitFor();
  await button(page, 'Reset All').click();
  await text(page, `${count} records`).waitFor();

  await back(page);
  await world.control('fail', { call: 'MfSipRegs', error: 'ERR_SERVER' });
  await button(page, /^Closed SIP/).click();
  await button(page, 'Try again').click();
  await text(page, 'Terminated').first().waitFor();
});

test('a partner pages through her referrals, and follows an investor down to the transactions', async () => {
  const page = await openDesk('partner', 'AUM');
  const skips = new Set<string>();
  page.on('request', (request) => {
    const [, skip] =
      /"MyMfAum".*"Skip":(\d+)|"Skip":(\d+).*MyMfAum/.exec(request.postData() ?? '')?.filter(Boolean) ?? [];
    if (skip) skips.add(skip);
  });
  await pick(page, 'Asha Natarajan', 'referrals');
  await text(page, 'Net. Inv.').waitFor();
  await button(page, 'More details').first().click();
  await text(page, 'Div. Reinv.').waitFor();
  await button(page, 'More details').first().click();
  assert.equal(await text(page, 'Div. Reinv.').count(), 1);

  const { data } = await world.platform.core.graph.run(
    {
      query:
        '{ MyMfAum(Input: { SearchType: "dash", Search: "Referrer" }) { MyMfTxnsOutput { MfTransactions { MfUser { Pan } } } } }',
    },
    world.platform.core.callFor(db().find('User', { Mobile: mobileOf('partner') })!),
  );
  const smallest = `PAN: ${JSON.stringify(data)
    .match(/[A-Z]{5}\d{4}[A-Z]/g)!
    .at(-1)}`;
  await scrollUntil(page, text(page, smallest));
  assert.deepEqual([...skips], ['0', '50', '100']);
  await text(page, smallest).click();
  await text(page, 'CURRENT VALUE').waitFor();
  await button(page, 'INVESTOR DETAILS').click();
  await text(page, 'ADDRESS').waitFor();
  assert.equal(await text(page, 'WEALTH PARTNER').count(), 0);

  await button(page, 'View Folios').click();
  await button(page, /, Folio: \d+$/)
    .first()
    .click();
  await text(page, 'Inv. Cost:').waitFor();
  await button(page, 'View Folio Transaction').click();
  await text(page, 'Txn. Type').first().waitFor();
  await back(page);
  await button(page, /^Transact$/).click();
  await button(page, 'Monthly SIP').waitFor();
  await button(page, 'Cancel').click();
  await button(page, 'Monthly SIP').waitFor({ state: 'detached' });
});

test("a team leader sees an investor's partner, and narrows the plans", async () => {
  const page = await openDesk('tl', 'AUM');
  await pick(page, full.FullName);
  await button(page, 'INVESTOR DETAILS').click();
  await text(page, '05 Mar 1978').waitFor();
  await text(page, 'WEALTH PARTNER').locator('..').getByText('Asha Natarajan').waitFor();

  await button(page, 'SIP / STP').click();
  await text(page, /^→ Himagiri Mid Cap/).waitFor();
  await button(page, 'Filter: Active').click();
  await pill(page, 'SIP').click();
  await pill(page, 'Inactive').click();
  await button(page, 'Apply').click();
  await button(page, 'Filter: SIP · Inactive').waitFor();
  await text(page, /^Kaveri Small Cap/).waitFor();
  assert.equal(await text(page, 'Frequency').count(), 1);
});

test('profit and loss keeps its PDF, and makes each spreadsheet anew', async () => {
  const page = await openDesk('partner', 'P&L');
  await pick(page, full.FullName);
  await button(page, 'PDF').waitFor();
  await world.control('fail', { call: 'MyMfFolio', error: 'ERR_SERVER' });
  await button(page, 'PDF').click();
  await text(page, 'Failed to fetch PDF').waitFor();

  let made = 0;
  page.on('request', (request) => (made += Number(/"Gen(Pdf|Excel)"/.test(request.postData() ?? ''))));
  await button(page, 'PDF').click();
  const pdf = await downloadOf(page, button(page, 'Download'));
  assert.match(pdf.name, /^Profit_and_Loss_Aarav_Venkatesh_[\d-]+\.pdf$/);
  assert.ok(pdf.body.includes(full.Pan));
  await back(page);
  await button(page, 'PDF').click();
  await text(page, 'Portfolio PDF').waitFor();
  await back(page);
  assert.equal(made, 1);

  const { rows } = (await readSheet((await downloadOf(page, button(page, 'Excel'))).body))!;
  const closed = rows.find((row) => row.Scheme?.startsWith('Tamarai Liquid'))!;
  assert.equal(closed.Units, '0');
  // Switched out whole: it is worth what came out.
  const card = button(page, /^Tamarai Liquid/);
  await scrollUntil(page, card);
  await card.getByText(`₹${Number(closed['Taken out']).toLocaleString('en-IN')}`).waitFor();
  await card.click();
  await text(page, 'SwitchOut:').waitFor();
});

test("a family report is saved, and a folio wears its holder's name", async () => {
  const page = await openDesk('partner', 'AUM');
  await pick(page, trust.FullName);
  assert.ok((await downloadOf(page, button(page, 'Family PDF'))).body.includes(trust.Pan));
  await back(page);

  const { FolioNo } = db().find('MfFolio', { Pan: full.Pan })!;
  await button(page, trust.FullName).click();
  await page.getByPlaceholder(/^Search select/).fill(FolioNo!);
  await option(page, FolioNo!).click();
  await text(page, 'Today').waitFor();
  await page.getByRole('heading', { name: full.FullName }).waitFor();
  assert.equal(await page.getByRole('heading', { name: 'Asha Natarajan' }).count(), 0);
  assert.equal(await button(page, /PDF|SIP \/ STP/).count(), 0);
});

test('a customer finds her family and nobody else', async () => {
  const page = await world.openPhone({ as: mobileOf('waiting'), size: 'small' });
  await openInvestments(page, true);
  await button(page, 'Folios P&L').click();
  await button(page, /^P&L/).click();
  await button(page, 'Select Folio').click();
  await option(page, /^Latha Iyer \(family\)/).waitFor();
  const labels = await page.getByRole('option').allInnerTexts();
  assert.deepEqual(
    labels.map((label) => label.includes(' Iyer')),
    [true, true, true, true],
  );
  await option(page, /^Latha Iyer \(family\)/).click();
  await button(page, /^Latha Iyer, ₹/).click();
  await text(page, 'AUM SPLIT').waitFor();
  assert.equal(await button(page, 'PDF').count(), 0);
});
