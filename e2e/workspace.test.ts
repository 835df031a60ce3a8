import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { countDrawings, drawnByScrolling } from './drawings';
import { mobileOf } from './rows';
import { button, openMenu, text } from './steps';
import { openWorkspace, tab } from './workspace';
import { shareWorld } from './world';

const world = await shareWorld();

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const back = (page: Page) => button(page, /^(Go )?back$/i).click();
const standsOn = (page: Page, name: string) => page.getByRole('tab', { name, selected: true }).waitFor();
const note = (page: Page) => page.getByRole('textbox', { name: /^Note on/ });
const product = (page: Page, name: string) => page.getByRole('checkbox', { name });

async function open(key: string, tabName?: string) {
  const page = await world.openPhone({ as: mobileOf(key), size: 'small' });
  await openWorkspace(page, tabName);
  return page;
}

test('a partner walks the worksheet, whose entries last while stepping back', async () => {
  const page = await open('partner', 'More');
  await press(page, 'Customer Meeting');
  await press(page, 'Add Entry');
  await text(page, 'Type a note first.').waitFor();
  assert.equal(await tab(page, 'More').count(), 0);
  await note(page).fill(' A house in five years ');
  await press(page, 'Add Entry');
  await text(page, 'Note saved').waitFor();
  await press(page, 'Family Details, 4 entries');
  assert.equal(await note(page).inputValue(), '');

  await press(page, 'Recommend Solutions');
  assert.ok(await button(page, 'View Lumora Progress (0 selected)').isDisabled());
  await product(page, 'Lumora Credit Loans').click();
  await product(page, 'Lumora Grow').click();
  await back(page);
  await press(page, 'Lumoras & Goals, 3 entries');
  assert.equal(await note(page).inputValue(), ' A house in five years ');
  await press(page, 'Recommend Solutions');
  await press(page, 'View Lumora Progress (2 selected)');
  await text(page, 'Recommended Solutions').waitFor();
  assert.deepEqual(await text(page, /^Lumora (Grow|Credit|Care)/).allInnerTexts(), [
    'Lumora Grow',
    'Lumora Credit Loans',
  ]);

  await press(page, 'Save & Update Dashboard');
  await text(page, 'Meeting Saved!').waitFor();
  await press(page, 'Back to More');
  await text(page, 'Features').waitFor();
});

test('a partner reads the help and the performance, looks into chats and notifications, and exits', async () => {
  const page = await open('partner', 'More');
  await text(page, /^Lumora Planner · /).waitFor();
  assert.equal(await button(page, 'Review LP').count(), 0);
  await press(page, 'Help & Support');
  await press(page, 'How is my commission calculated?');
  await press(page, 'What documents are required for KYC?');
  assert.equal(await text(page, /^Please contact your regional manager/).count(), 1);
  await button(page, /^Technical Support/).click();
  await text(page, 'Frequently Asked').waitFor({ state: 'hidden' });
  await back(page);
  await text(page, /^Please contact your regional manager/).waitFor();
  await back(page);

  await tab(page, 'Performance').click();
  await page.getByRole('radio', { name: 'Quarter' }).click();
  await button(page, /^Notifications/).click();
  await text(page, 'My Performance').waitFor({ state: 'hidden' });
  await back(page);
  await tab(page, 'More').click();
  await tab(page, 'Performance').click();
  await page.getByRole('radio', { name: 'Quarter', checked: true }).waitFor();

  await tab(page, 'More').click();
  await press(page, 'Exit Orbisk');
  await button(page, /^Advisor Workspace/).click();
  await standsOn(page, 'Home');
  await press(page, 'Menu');
  await page.getByRole('menuitem', { name: 'Exit Orbisk' }).click();
  await button(page, /^Advisor Workspace/).waitFor();
});

test("a page opened from another tab comes afresh, leads back there, and gives way to its tab's first page", async () => {
  const page = await open('bl', 'More');
  await button(page, 'Review LP').waitFor();
  await tab(page, 'Home').click();
  await text(page, 'Venturist').waitFor();
  await press(page, 'Update Customers');
  await note(page).fill('For somebody else');
  assert.equal(await tab(page, 'More').count(), 0, 'the bar would cover the button');
  await back(page);
  await standsOn(page, 'Home');
  await press(page, 'Update Customers');
  assert.equal(await note(page).inputValue(), '');
  await back(page);

  await press(page, 'More Actions');
  await standsOn(page, 'More');
  await tab(page, 'More').click();
  await text(page, 'Features').waitFor();
  await standsOn(page, 'More');
});

test("the phone's back button leads from any tab home, and from there out", async () => {
  const page = await open('newpartner', 'More');
  await tab(page, 'Performance').click();
  await text(page, 'My Performance').waitFor();
  await page.keyboard.press('Escape');
  await standsOn(page, 'Home');
  await page.keyboard.press('Escape');
  await button(page, /^Advisor Workspace/).waitFor();
});

test('scrolling the home draws nothing again', async () => {
  const page = await world.openPhone({ as: mobileOf('partner'), size: 'small' });
  await countDrawings(page);
  await openWorkspace(page);
  await button(page, 'More Actions').waitFor();
  assert.equal(await drawnByScrolling(page, button(page, /^Monthly progress, [1-9]/)), 0);
});

test('an inner page fails in English and stays without a network, and loads once that is back', async () => {
  const page = await world.openPhone({ as: mobileOf('partner'), size: 'small', language: 'ta' });
  await page.waitForFunction(
    () => 'showRoute' in globalThis && !document.querySelector('[data-testid=splash]'),
  );
  await page.evaluate("showRoute('Orbisk')");
  await tab(page, 'More').click();
  await page.route('**/graphql', (route) => route.abort());
  await press(page, 'My Earnings');
  await text(page, 'This could not be loaded').waitFor({ timeout: 45_000 });
  await page.unroute('**/graphql');
  await press(page, 'Try again');
  await button(page, /^MF Loyalty, /).waitFor();
});

test('without a network the workspace stays, and its home shows the banners', async () => {
  const page = await world.openPhone({ as: mobileOf('partner'), size: 'small' });
  await openMenu(page, 'Advisor Toolkit');
  await page.route('**/graphql', (route) =>
    route.request().postData()?.includes('Highlights') ? route.abort() : route.continue(),
  );
  await button(page, /^Advisor Workspace/).click();
  await page
    .getByRole('alert')
    .getByText(/connection/i)
    .waitFor({ timeout: 45_000 });
  await standsOn(page, 'Home');
  await text(page, '1 / 2').waitFor();
  assert.equal(await button(page, 'More Actions').count(), 0);
});
