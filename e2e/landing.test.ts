import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { openTool, text } from './steps';
import { shareWorld } from './world';

const world = await shareWorld();

const { phoneOf } = world;
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const heading = (page: Page, name: string | RegExp) => page.getByRole('heading', { name, exact: true });
const entry = (page: Page, name: string) => page.getByRole('menuitem', { name, exact: true });

/** Each tile, with the heading of the customer's wizard and the product that the partner's names. */
const tiles = [
  ['Life', 'Life Insurance', 'Life Insurance'],
  ['Car', 'Car insurance Prices', 'Pvt Car'],
  ['Bike', 'Get your two-wheeler', 'Two Wheeler'],
  ['Commercial', 'Commercial Vehicles', 'Commercial'],
  ['Health', 'Personal Details', 'Health'],
  ['Term', 'Term Insurance', 'Term'],
  ['Travel', 'Travel Insurance', 'Travel'],
  ['Other', 'Other Insurance', 'Other'],
  // Both share one wizard.
  ['Group Term Life', 'Add customer for Group Term Life', 'Group Term Life'],
] as const;

async function visit(page: Page, tile: string | RegExp, title: string) {
  await button(page, tile).click();
  await heading(page, title).first().waitFor();
  await button(page, 'Back').click();
}

test('a customer goes from the loans to the insurances, and on to a request for her score', async () => {
  const page = await phoneOf('waiting');
  await button(page, 'Loan').click();
  await page.getByRole('heading', { name: 'Loans' }).waitFor();
  await button(page, 'Add').click();
  await entry(page, 'Insure').click();

  await button(page, 'Term').waitFor();
  assert.equal(await button(page, 'Travel').count(), 0);
  await button(page, 'See all').click();
  for (const [tile, title] of tiles) await visit(page, tile, title);
  await button(page, 'See less').click();
  await button(page, 'Travel').waitFor({ state: 'detached' });
  for (const counter of ['2 / 3', '3 / 3', '1 / 3']) await page.getByText(counter).waitFor();
  await button(page, 'What is a premium?').click();
  await page.getByText('It is the price of your policy').waitFor();

  await button(page, 'Add').click();
  await entry(page, 'Credit Score').click();
  await button(page, 'Contact Now').click();
  await button(page, 'Talk to us').waitFor();
  await page.keyboard.press('Escape');
  await button(page, 'Talk to us').waitFor({ state: 'detached' });
  await button(page, 'View My Credit Score').click();
  await page.getByRole('textbox', { name: 'Address', exact: true }).waitFor();
});

test('a partner reaches her own wizards, from the tiles and from a banner', async () => {
  const page = await phoneOf('partner');
  await openTool(page, /^Insurance, /);
  await button(page, 'See all').click();
  for (const [tile, , product] of tiles) await visit(page, tile, `Add customer for ${product}`);
  await visit(page, /^BIKE INSURANCE/, 'Add customer for Two Wheeler');
});

test('whoever has not agreed to the terms is led to them first', async () => {
  const page = await phoneOf('sm');
  await openTool(page, /^Insurance, /);
  await button(page, 'Car').click();
  await button(page, 'Cancel').click();
  await button(page, 'Health').click();
  await text(page, 'I hereby declare that:').waitFor();
  await world.control('delay', { call: 'Me', ms: 1500 });
  await button(page, 'Accept').click();
  await visit(page, 'Health', 'Add customer for Health');
});

test('a partner who is not cleared meets the dialog, behind a tile as behind a banner', async () => {
  const page = await phoneOf('uncleared');
  await openTool(page, /^Insurance, /);
  const dialog = page.getByRole('alertdialog');
  for (const way of ['Car', /^BIKE INSURANCE/]) {
    await button(page, way).click();
    await dialog
      .getByText(/training/i)
      .first()
      .waitFor();
    await button(page, 'No').click();
    await dialog.waitFor({ state: 'detached' });
  }
});

test('"Products" opens a page of the web site, and offers both plans of a fund', async () => {
  const page = await phoneOf('partner');
  await openTool(page, /^Products, /);
  await button(page, 'Car').click();
  await page.getByRole('heading', { name: 'Car Insurance' }).waitFor();
  await page.frameLocator('iframe').getByRole('heading', { name: 'Pvtcar' }).waitFor();
  await button(page, 'Back').last().click();
  await button(page, 'Hybrid').click();
  await button(page, 'Lumpsum').waitFor();
  await button(page, 'SIP').click();
  await button(page, 'Lumpsum').waitFor({ state: 'detached' });
});
