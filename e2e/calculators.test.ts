import assert from 'node:assert/strict';
import { readFile } from 'node:fs/promises';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { openRoute } from './harness';
import { mobileOf } from './rows';
import { by, openMenu } from './steps';
import { shareWorld } from './world';

const world = await shareWorld();

const button = by('button');
const box = (page: Page, name: string) => page.getByRole('textbox', { name });
const centre = (page: Page, text: string | RegExp) => page.getByRole('status').getByText(text).waitFor();

async function openHub() {
  const page = await world.openPhone({ as: '9000000007', size: 'small' });
  await openMenu(page, 'Advisor Toolkit');
  await button(page, /^Calculators/).click();
  await page.getByRole('heading', { name: 'Loan Calculators' }).waitFor();
  return page;
}

/** The tile "Home" has the name of the header's button. */
const tile = (page: Page, name: string) => page.getByRole('group').getByRole('button', { name, exact: true });

async function backToGrid(page: Page) {
  await button(page, 'Back').click();
  await tile(page, 'SIP').waitFor();
}

async function fileOf(page: Page, press: string) {
  const coming = page.waitForEvent('download', { timeout: 90_000 });
  await button(page, press).click({ timeout: 90_000 });
  const download = await coming;
  const content = await readFile(await download.path(), 'latin1');
  return { name: download.suggestedFilename(), pages: content.match(/\/Type \/Page\b/g)?.length };
}

async function pick(page: Page, field: string | RegExp, option: string | RegExp) {
  await button(page, field).click();
  await page.getByRole('option', { name: option }).click();
}

async function pickScheme(page: Page, field: string, place: number) {
  await button(page, field).click();
  const window = page.getByRole('dialog');
  await window.getByRole('option').nth(place).click();
  await window.waitFor({ state: 'detached' });
}

test('a partner opens all thirty tiles', async () => {
  const page = await openHub();
  const tiles = page.getByRole('group', { name: /Calculators$/ }).getByRole('button');
  assert.equal(await tiles.count(), 30);
  for (let place = 0; place < 30; place++) {
    await tiles.nth(place).click();
    await page.getByRole('heading', { name: /. Calculator$/ }).waitFor();
    assert.doesNotMatch(await page.locator('body').innerText(), /NaN|Infinity|undefined/);
    await backToGrid(page);
  }
});

test('the XIRR counts whole days once a date is picked', async () => {
  const page = await openHub();
  await tile(page, 'XIRR').click();
  const ending = await button(page, /^End Date/).getAttribute('aria-label');
  const [day, month, year] = ending!.match(/\d+/g)!.map(Number);
  const days = (Date.UTC(year!, month! - 1, day) - Date.UTC(2023, 10, 10)) / 86_400_000;
  await button(page, /^Start Date/).click();
  await page.getByTestId('dateTimePicker').getByText('10', { exact: true }).click();
  await centre(page, `${((20 ** (365 / days) - 1) * 100).toFixed(2)}%`);
  await page.close();
});

test('a partner types and slides, reads more and finds the grid where it was', async () => {
  const page = await openHub();
  await tile(page, 'TDS').scrollIntoViewIfNeeded();
  const place = await tile(page, 'TDS').boundingBox();
  await tile(page, 'TDS').click();
  await pick(page, /^Nature of Payment/, /^194B-/);
  await centre(page, '18.00 K');
  await page.getByRole('slider').press('End');
  await centre(page, '3.00 Lac');
  assert.equal(await box(page, 'Amount of Payments').inputValue(), '10,00,000');

  await button(page, 'Read more').click();
  await page.frameLocator('iframe').getByText('stands for “Tds calculator”').waitFor();
  await button(page, 'Back').click();
  await page.locator('iframe').waitFor({ state: 'detached' });
  await centre(page, '3.00 Lac');
  await pick(page, /^Nature of Payment/, /^194IA-/);
  await box(page, 'Amount of Payments').fill('5000000');
  await centre(page, '50.00 K');
  await backToGrid(page);
  assert.deepEqual(await tile(page, 'TDS').boundingBox(), place);

  await tile(page, 'S.A').click();
  await button(page, 'Add More').click();
  for (const [index, price] of ['100', '999', '120'].entries()) {
    await box(page, `Share ${index + 1} Buy Price`).fill(price);
    await box(page, `Share ${index + 1} Quantity`).fill(index ? '5' : '10');
  }
  await box(page, 'Share 1 Quantity').fill('100001');
  await button(page, 'Delete Share 2').click();
  await centre(page, '107');
});

test('a partner shares and downloads the reports of a SIP and of a loan of thirty years', async () => {
  const page = await openHub();
  await tile(page, 'SIP').click();
  await box(page, 'Annual Step-Up').clear();
  await box(page, 'Annual Step-Up').pressSequentially('12.5');
  assert.equal(await box(page, 'Annual Step-Up').inputValue(), '12.5');
  await button(page, 'View and Download').click();
  assert.deepEqual(await fileOf(page, 'Share'), { name: 'Details.pdf', pages: 2 });
  assert.match((await fileOf(page, 'Download')).name, /^Details_\d{8}T\d{9}Z\.pdf$/);
  await page.getByRole('dialog').getByText('PDF downloaded successfully').waitFor();
  await page.keyboard.press('Escape');
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await backToGrid(page);

  await tile(page, 'Home').click();
  await page.getByRole('slider', { name: 'Loan Tenure' }).press('End');
  await button(page, 'View and Download').click();
  assert.equal((await fileOf(page, 'Download')).pages, 19);
});

test('the EMI screen hands its report to the viewer', async () => {
  const page = await world.openPhone({ as: '9000000007', size: 'small' });
  // No menu leads to this route.
  await openRoute(page, 'EmiCalc');
  await box(page, 'Loan Tenure(Month)').fill('12');
  await centre(page, '8791.59');
  await button(page, 'View and Download').click();
  const { name, pages } = await fileOf(page, 'Download & Share');
  assert.match(name, /^EMIDetails_/);
  assert.equal(pages, 2);
  await button(page, 'Back').click();
  await centre(page, '8791.59');
});

test('a partner runs the three backtests', async () => {
  const page = await openHub();
  const line = (name: string) => page.getByRole('group', { name });

  await tile(page, 'SIP*').click();
  await pickScheme(page, 'Search Scheme', 0);
  await line('Amount Invested (Rs), ₹ 130000.00').or(line('Amount Invested (Rs), ₹ 120000.00')).waitFor();
  await pick(page, /^Period,/, '5 Years');
  await pick(page, /^Frequency,/, 'Daily');
  await page.getByText(/^₹ 182[78]0000\.00$/).waitFor();
  const asked: string[] = [];
  page.on('request', (request) => asked.push(request.postData() ?? ''));
  await box(page, 'Investment Amount').fill('1');
  await page.getByText(/^₹ 182[78]\.00$/).waitFor();
  assert.ok(!asked.join().includes('MfNav'));
  assert.ok((await page.getByRole('row').count()) < 60);
  await backToGrid(page);

  await tile(page, 'STP*').click();
  await pickScheme(page, 'Source scheme', 0);
  await page.getByText('Pick source + target schemes').waitFor();
  await pickScheme(page, 'Target scheme', 1);
  await page.getByRole('status').getByText('End Value').waitFor();
  await backToGrid(page);

  await tile(page, 'SWP*').click();
  await pickScheme(page, 'Select or search scheme...', 0);
  await line('Amount Invested (Rs), ₹ 50000.00').waitFor();
});

test('a backtest whose history cannot be read keeps no figures of the one before', async () => {
  const page = await openHub();
  const backtests = {
    'SIP*': ['Search Scheme'],
    'SWP*': ['Select or search scheme...'],
    'STP*': ['Source scheme', 'Target scheme'],
  };
  for (const [name, fields] of Object.entries(backtests)) {
    await tile(page, name).click();
    for (const [place, field] of fields.entries()) await pickScheme(page, field, place);
    await page.getByRole('table').waitFor();
    await world.control('fail', { call: 'MfNav', times: fields.length });
    await pick(page, /^Period,/, '3 Years');
    await page.getByRole('alert').waitFor();
    await page.getByRole('table').waitFor({ state: 'detached' });
    await page.getByRole('progressbar').waitFor({ state: 'detached' });
    assert.equal(await page.getByRole('table').or(page.getByRole('status')).count(), 0);
    await backToGrid(page);
  }
});

test('a customer downloads a report from the EMI calculator of the home', async () => {
  const page = await world.openPhone({ as: '9000000014', size: 'small' });
  await button(page, /^EMI\sCalculator/).click();
  await centre(page, '11.74 Lac');
  await button(page, 'View and Download').click();
  assert.equal((await fileOf(page, 'Download')).pages, 4);
  await page.getByText('PDF downloaded successfully').waitFor();
  await button(page, 'Back').click();
  await button(page, 'Share').waitFor({ state: 'detached' });
  await button(page, 'Back').click();
  await button(page, 'View and Download').waitFor({ state: 'detached' });
});

test('the banner of the loans home opens it too', async () => {
  const page = await world.openPhone({ as: mobileOf('waiting'), size: 'small' });
  await button(page, 'Loan').click();
  await page.getByRole('heading', { name: 'Loans', exact: true }).waitFor();
  await button(page, /^EMI\sCalculator.*Smart Borrowing/s).click();
  await box(page, 'Loan Amount').fill('100000');
  await centre(page, '1.17 Lac');
  await page.keyboard.press('Escape');
  await button(page, 'View and Download').waitFor({ state: 'detached' });
  await page.getByRole('heading', { name: 'Loans', exact: true }).waitFor();
});
