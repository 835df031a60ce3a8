import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Locator, Page } from 'playwright-core';

import { knownInvestors } from '../local-platform/data/funds';
import { knownCans } from '../local-platform/data/funds.cans';
import { fiscalYearOf, today } from '../local-platform/engine/clock';
import { capitalGainsOf } from '../local-platform/rules/funds.gains';
import { navOn } from '../local-platform/rules/funds.navs';
import { writeAmount } from '../src/utils/amounts';
import { button, choose, down, letServerFinish, openMenu, scrollUntil, text } from './steps';
import { shareWorld } from './world';

const world = await shareWorld();

const db = () => world.platform.core.db;
const exact = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const field = (page: Page, name: string) => page.getByRole('textbox', { name });
const radio = (page: Page, name: string) => page.getByRole('radio', { name, exact: true });
const option = (page: Page, name: string | RegExp) => page.getByRole('option', { name });

/** Once it has gone, the browser scrolls back to the button that opened it: a tap before that can miss. */
async function leaveViewer(page: Page) {
  await page.getByRole('dialog').getByRole('button', { name: /back/i }).click();
  await page.locator('[aria-modal]').waitFor({ state: 'detached' });
}

async function openDesk(...tiles: string[]) {
  const page = await world.openPhone({ as: '9000000007', size: 'small' });
  await openMenu(page, 'Advisor Toolkit');
  await button(page, /^Mutual Funds, /).click();
  for (const tile of tiles) await button(page, new RegExp(`^${tile}(,|$)`)).click();
  return page;
}

/** Presses a button and gives the text of the PDF that the viewer then fetches. */
async function pdfBehind(page: Page, name: string) {
  const fetched = page.waitForRequest(/\.pdf$/);
  await exact(page, name).click();
  const content = await (await fetch((await fetched).url())).text();
  assert.match(content, /^%PDF/);
  return content;
}

async function savedBy(page: Page, name: string) {
  const download = page.waitForEvent('download');
  await exact(page, name).click();
  return (await download).suggestedFilename();
}

async function searchScheme(page: Page, opener: string | RegExp, typed: string, name: string) {
  await button(page, opener).click();
  await page
    .getByRole('dialog')
    .getByPlaceholder(/search/i)
    .fill(typed);
  await option(page, name).click();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
}

async function pickFund(page: Page, opener: RegExp, typed: string, name: RegExp) {
  await button(page, opener).click();
  const search = page.getByPlaceholder(/^Search/).filter({ visible: true });
  await search.fill(typed);
  await option(page, name).click();
  await search.waitFor({ state: 'detached' });
}

/** Picks the 15th of January of a year gone by. */
async function pickDay(page: Page, opener: Locator, yearsAgo: number) {
  await opener.click();
  await button(page, /choose a year$/).click();
  await text(page, String(Number(today().slice(0, 4)) - yearsAgo)).click();
  await text(page, 'Jan').click();
  await text(page, '15').click();
  await page.getByTestId('dateTimePicker').waitFor({ state: 'detached' });
}

test('a partner works out the capital gains of an investor', async () => {
  const page = await openDesk('Capital Gains');
  await exact(page, 'Calculate').click();
  await text(page, 'Pick an investor first').waitFor();
  await button(page, 'Select an Investor').click();
  await page
    .getByRole('dialog')
    .getByPlaceholder(/search/i)
    .fill('Aarav Venk');
  await option(page, new RegExp(knownInvestors.full.Pan)).click();
  await button(page, /^Tax Slab Rate/).click();
  await option(page, /^5%/).click();

  await world.control('fail', { call: 'CapitalGains', times: 1, error: 'ERR_BUSY: The registrar is busy' });
  await exact(page, 'Calculate').click();
  await text(page, 'Error: The registrar is busy').waitFor();
  await exact(page, 'Calculate').click();
  const investor = db().find('MfUser', { Pan: knownInvestors.full.Pan })!;
  const { Summary, rows } = capitalGainsOf(db(), investor, fiscalYearOf(today()), 0.05);
  await text(page, writeAmount(Summary.TotalGains)).first().waitFor();
  await text(page, 'Tax @ 5% slab').waitFor();
  await button(page, `Transaction Details (${rows.length} Redemptions)`).click();
  await scrollUntil(page, text(page, 'LTCG').first());
  assert.ok((await pdfBehind(page, 'View / Download PDF')).includes(knownInvestors.full.Pan));
  await leaveViewer(page);

  // "Refresh" repeats what was sent, whatever the card says by now.
  await button(page, /^Tax Slab Rate/).click();
  await option(page, '20%').click();
  const again = page.waitForRequest((request) => Boolean(request.postData()?.includes('CapitalGains')));
  await exact(page, 'Refresh').click();
  assert.match((await again).postData()!, /"TaxSlabRate":0.05/);
  await page.close();
});

test('a partner compares funds', async () => {
  const page = await openDesk('Research');
  await button(page, /^Compare Funds/).click();
  await exact(page, 'Generate Comparison PDF').click();
  await text(page, 'Add at least one fund to compare').waitFor();
  await exact(page, 'OK').click();
  await field(page, 'Invested Amount').fill('25,000');
  await searchScheme(page, '+ Add Fund', 'blue chip', 'Himagiri Bluechip Fund Regular Plan Growth');
  await searchScheme(page, '+ Add Fund', 'kaveri gold', 'Kaveri Gold Savings Fund Regular Plan Growth');
  await searchScheme(page, '+ Add Fund', 'tamarai flexi', 'Tamarai Flexi Cap Fund Regular Plan Growth');
  await button(page, /^Remove Kaveri/).click();
  const pdf = await pdfBehind(page, 'Generate Comparison PDF');
  assert.match(pdf, /25,000.00.*Bluechip.*Flexi/s);
  assert.doesNotMatch(pdf, /Gold/);
  assert.equal(await savedBy(page, 'Share'), 'Fund_Comparison.pdf');
  await page.close();
});

test('a partner follows a NAV, looks it up and exports it', async () => {
  const page = await openDesk('Research', 'NAV Trend');
  await text(page, 'Pick a scheme to see its NAV trend').waitFor();
  const paying = db().find('MfuScheme', { PrefName: 'Himagiri Bluechip Fund', PlanOpt: 'DIV' })!;
  await searchScheme(page, 'Search scheme…', 'bluechip', 'Himagiri Bluechip Fund Regular Plan IDCW');
  await text(page, `Latest NAV: ₹${navOn(paying)!.nav.toFixed(2)}`).waitFor();
  await radio(page, '5Y').click();
  await text(page, '5Y Return').waitFor();

  await radio(page, 'NAV Lookup').click();
  await field(page, 'Units').fill('1,000');
  await text(page, 'Value @ 1000 units').waitFor();
  await radio(page, 'Date Range').click();
  await pickDay(page, button(page, /^From/), 2);
  await exact(page, 'Compute Dividend').click();
  await text(page, 'Total Dividend').waitFor();
  const opened = page.context().waitForEvent('request', (request) => request.url().endsWith('.xlsx'));
  await exact(page, 'Excel').click();
  assert.ok((await opened).url().includes(paying.PriIsin!));

  await searchScheme(
    page,
    /^Himagiri Bluechip/,
    'tamarai flexi',
    'Tamarai Flexi Cap Fund Regular Plan Growth',
  );
  await text(page, 'Closing Value').waitFor();
  assert.equal(await text(page, 'Total Dividend').count(), 0);
  await page.context().close();
});

test('a partner draws up a model portfolio and keeps it without a network', async () => {
  const page = await openDesk('Research', 'Model Portfolio');
  await field(page, 'Full Name').fill('Nila Raman');
  await field(page, 'Investment Period').fill('10');
  await field(page, 'Assumed RoI').fill('12');
  await page.getByRole('checkbox', { name: 'Include Fact sheet(s)' }).click();
  await exact(page, 'Next').click();
  await exact(page, 'Add Fund').click();
  await text(page, 'Please enter SIP or Lumpsum').waitFor();
  await pickFund(page, /^Fund Details/, 'blue chip', /^Himagiri Bluechip/);
  await field(page, 'SIP Amount').fill('5,000');
  await exact(page, 'Add Fund').click();
  await text(page, 'SIP: 5,000').waitFor();

  await exact(page, 'Add Fund').click();
  await pickFund(page, /^Fund Details/, 'kaveri gold', /^Kaveri Gold/);
  // Only whole rupees count. Nobody is surprised by that later.
  await field(page, 'Lumpsum Amount').fill('100000.9');
  await text(page, '1,00,000 is used instead').waitFor();
  await field(page, 'Lumpsum Amount').press('Enter');
  await button(page, /^Edit Kaveri Gold/).click();
  await field(page, 'SIP Amount').fill('1000');
  await exact(page, 'Update Fund').click();
  await exact(page, 'Edit client details').click();
  await field(page, 'Investment Period').fill('15');
  await exact(page, 'Next').click();
  await text(page, 'Lumpsum: 1,00,000').waitFor();

  await world.control('offline', { on: true });
  await exact(page, 'View & Download PDF').click();
  await text(page, /^No connection/).waitFor({ timeout: 30_000 });
  await world.control('offline', { on: false });
  const pdf = await pdfBehind(page, 'View & Download PDF');
  assert.match(pdf, /Nila Raman.*11,80,000.*Year 15.*Largest holdings/s);
  assert.equal(await savedBy(page, 'Download'), 'Model_Portfolio.pdf');
  await text(page, 'Downloaded successfully').waitFor();
  await page.close();
});

test('a partner downloads fact sheets', async () => {
  const page = await openDesk('Research', 'Download Factsheet');
  await pickFund(page, /^Fund Details/, 'blue chip', /^Himagiri Bluechip/);
  await exact(page, 'Add Fund').click();
  await pickFund(page, /^Himagiri Bluechip/, 'blue chip', /^Himagiri Bluechip/);
  await exact(page, 'Add Fund').click();
  await text(page, 'Fund already added!').waitFor();
  await pickFund(page, /^Himagiri Bluechip/, 'kaveri gold', /^Kaveri Gold/);
  await exact(page, 'Add Fund').click();
  assert.match(await pdfBehind(page, 'View & Download PDF'), /Himagiri Bluechip.*Kaveri Gold/s);
  assert.equal(await savedBy(page, 'Download'), 'Fund_Factsheets.pdf');
  await page.close();
});

test('a partner checks one CAN and imports another', async () => {
  const page = await openDesk('CAN');
  await button(page, /^Can Status/).click();
  await field(page, 'Can').fill('123456789');
  await text(page, 'Invalid Can').waitFor();
  assert.ok(await exact(page, 'Next').isDisabled());
  await field(page, 'Can').fill(knownCans.pending);
  await exact(page, 'Next').click();
  await text(page, 'Bank Details: Proof awaited').waitFor();
  await field(page, 'Can').fill(knownCans.toImport);
  await exact(page, 'Next').click();
  await text(page, 'None of your investors has this CAN').waitFor();
  assert.equal(await text(page, 'Error Blocks').count(), 0);

  await button(page, /back/i).click();
  await button(page, /^Import Can/).click();
  await field(page, 'Pan').fill('ABCDE1234F');
  await field(page, 'Can').fill(knownCans.toImport);
  await exact(page, 'Next').click();
  await text(page, 'CAN, PAN and date of birth do not match').waitFor();
  await field(page, 'Pan').fill(knownInvestors.toImport.Pan);
  await exact(page, 'Next').click();
  await text(page, `CAN ${knownCans.toImport} has been imported`).waitFor();
  assert.ok(db().find('MfUser', { Pan: knownInvestors.toImport.Pan })!.MfCanId);
  await page.close();
});

test("a partner registers a minor's CAN, and learns its number although the answer was lost", async () => {
  const page = await openDesk('CAN', 'Can Registration');
  await choose(page, 'Holding Type', 'Joint');
  await text(page, 'Holder 3 Details').waitFor();
  await choose(page, 'Holding Type', 'Single');
  await choose(page, 'Investor Category', 'Minor');
  await choose(page, 'Residential Status', '01-RES.IND (Minor)');
  const holders = [
    ['Ila Raman', knownInvestors.full.Pan, 9],
    ['Nila Raman', 'NLAPR1234K', 38],
  ] as const;
  for (const [at, [name, pan, age]] of holders.entries()) {
    await field(page, 'Enter PAN/PEKRN').nth(at).fill(pan);
    await field(page, 'Name').nth(at).fill(name);
    await pickDay(page, button(page, /^Date of Birth/).nth(at), age);
  }
  await choose(page, 'Relation', 'Mother');
  await choose(page, 'Proof', 'Passport');
  await exact(page, 'Next').click();
  await text(page, 'Online Access is required').waitFor();
  await page.getByRole('checkbox', { name: 'Online Access' }).click();
  await exact(page, 'Next').click();
  await text(page, 'This PAN already has a CAN').waitFor();

  await field(page, 'Enter PAN/PEKRN').first().fill('ilapr4321m');
  await world.control('drop', { call: 'CreateCan', after: true });
  await exact(page, 'Next').dblclick();
  await text(page, 'The CAN has been registered').waitFor();
  const [minor, ...twins] = db().where('MfHolder', { PanPekrnNo: 'ILAPR4321M' });
  const can = db().get('MfCan', minor!.MfCanId)!;
  assert.deepEqual([twins.length, can.TaxStatus, can.HolderCount], [0, 'RM', 2]);
  await text(page, can.CanId!).waitFor();
  await page.close();
});

async function fillCan(name: string, pan: string) {
  const page = await openDesk('CAN', 'Can Registration');
  await choose(page, 'Holding Type', 'Single');
  await choose(page, 'Investor Category', 'Individual');
  await choose(page, 'Residential Status', '01-RES.IND');
  await field(page, 'Name').fill(name);
  await field(page, 'Enter PAN/PEKRN').fill(pan);
  await pickDay(page, button(page, /^Date of Birth/), 38);
  return page;
}

test('a CAN is registered also when its number is still to come', async () => {
  const page = await fillCan('Mala Raman', 'MLAPR4321M');
  await page.route('**/graphql', async (route) => {
    const answer = await route.fetch();
    const body = (await answer.text()).replace(/("CreateCan":.*?"CanId":)"\w+"/, '$1null');
    await route.fulfill({ response: answer, body });
  });
  await exact(page, 'Next').click();
  await text(page, 'The CAN has been registered').waitFor();
  await text(page, 'Its number follows from the utility.').waitFor();
  await page.close();
});

test('a CAN that no list shows is registered when its partner says so', async () => {
  const page = await fillCan('Tara Raman', 'TLAPR4321M');
  await page.route('**/graphql', (route) =>
    /MyCan\(/.test(route.request().postData() ?? '')
      ? route.fulfill({ json: { data: null, errors: [{ message: 'ERR_PERMISSION' }] } })
      : route.fallback(),
  );
  await world.control('drop', { call: 'CreateCan', after: true });
  await exact(page, 'Next').click();
  await page.getByText(/may or may not have been saved/).waitFor({ timeout: 45_000 });
  await letServerFinish(page);
  await exact(page, 'Next').click();
  await exact(page, 'Yes, it did').click();
  await text(page, 'The CAN has been registered').waitFor();
  await page.close();
});

test('a CAN whose answer was lost is not registered again for a corrected PAN', async () => {
  const page = await fillCan('Kala Raman', 'KLAPR4321M');
  await world.control('fail', { call: 'MyCan', ...down });
  await world.control('drop', { call: 'CreateCan', after: true });
  await exact(page, 'Next').click();
  await page.getByText(/may or may not have been saved/).waitFor();
  await field(page, 'Enter PAN/PEKRN').fill('KLAPR1234M');
  await exact(page, 'Next').click();
  await text(page, /^CAN for Kala Raman, .* Do you want to save another one/).waitFor();
  await exact(page, "I'll check first").click();
  const holdersOf = (HolderName: string) => db().where('MfHolder', { HolderName });
  assert.deepEqual(
    holdersOf('Kala Raman').map(({ PanPekrnNo }) => PanPekrnNo),
    ['KLAPR4321M'],
  );

  // The same form for somebody else is answered with his own number.
  await field(page, 'Name').fill('Hari Raman');
  await exact(page, 'Next').click();
  await text(page, 'The CAN has been registered').waitFor();
  await text(page, db().get('MfCan', holdersOf('Hari Raman')[0]!.MfCanId)!.CanId!).waitFor();
  await page.close();
});
