import assert from 'node:assert/strict';
import { readFile } from 'node:fs/promises';
import { test } from 'node:test';

import type { Locator, Page } from 'playwright-core';

import { userOf } from '../local-platform/data/users';
import { back, button, openMenu, press, text, turnAway } from './steps';
import { shareWorld } from './world';

const world = await shareWorld();
const db = () => world.platform.core.db;

const entry = (page: Page, name: string) => page.getByRole('menuitem', { name, exact: true }).click();
const exactly = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).first();

async function open(key: string, name: string) {
  const page = await world.openPhone({ as: userOf(db(), key).Mobile!, size: 'small' });
  await openMenu(page, 'Marketing Resources');
  await entry(page, name);
  return page;
}

/** The file that a press hands over. */
async function saved(page: Page, control: Locator) {
  const [download] = await Promise.all([page.waitForEvent('download'), control.click()]);
  return { name: download.suggestedFilename(), bytes: await readFile(await download.path()) };
}

test('a partner uploads to each library', async () => {
  const page = await open('partner', 'Newsletter');
  const libraries = [
    ['Newsletter', 'Newsletter'],
    ['View Posters', 'Posters'],
    ['View Presentations', 'Presentations'],
    ['Video Posters', 'Video Posters'],
  ] as const;
  for (const [name, title] of libraries) {
    if (name !== 'Newsletter') {
      await back(page);
      await entry(page, name);
    }
    const [chooser] = await Promise.all([page.waitForEvent('filechooser'), exactly(page, 'Upload').click()]);
    await chooser.setFiles({
      name: 'flyer.png',
      mimeType: 'image/png',
      buffer: await readFile('assets/favicon.png'),
    });
    await text(page, `${title} uploaded successfully`).waitFor();
    if (name !== 'Newsletter') await button(page, /^flyer\.png/).waitFor();
  }
  await button(page, /^flyer\.png/).click();
  await page.frameLocator('iframe[title="flyer.png"]').locator('video').waitFor();
  await page.context().close();
});

test('a partner shares a Tamil poster and follows a tag', async () => {
  const page = await open('partner', 'Posters');
  await exactly(page, 'Insurance').click();
  await exactly(page, db().all('Poster')[0]!.Title!).click();
  await page.getByRole('radio', { name: 'Tamil' }).click();
  const { name, bytes } = await saved(page, button(page, 'Download & Share'));
  assert.match(name, /_Tamil\.jpg$/);
  assert.equal(bytes.readUInt16BE(), 0xffd8);
  await exactly(page, 'Health insurance').click();
  await text(page, 'Health insurance Posters').waitFor();
  const other = db().all('Poster')[6]!.Title!;
  await exactly(page, other).click();
  await page.getByRole('heading', { name: other }).waitFor();
  await page.context().close();
});

test('a partner fills the Pentavia form and saves its PDF', async () => {
  const page = await open('partner', 'Presentation Library');
  await exactly(page, 'Pentavia wealth report').click();
  const field = (name: string) => page.getByRole('textbox', { name });
  const typed = {
    'Customer Name': 'Uma & Co',
    'Investment Amount': '10 lakh',
    'Policy Duration': '500',
    'Returns (%)': '12',
  };
  for (const [name, value] of Object.entries(typed)) await field(name).fill(value);
  assert.ok(await button(page, 'Generate Presentation').isDisabled());
  await button(page, 'Select Plan Type').click();
  await page.getByRole('option', { name: '90/10' }).click();
  await button(page, 'Generate Presentation').click();
  await text(page, 'Enter Valid Number').waitFor();
  assert.ok(await field('Investment Amount').evaluate((box) => box === document.activeElement));
  await field('Investment Amount').fill('10,00,000');
  await button(page, 'Generate Presentation').click();
  await text(page, 'Enter at most 100 years').waitFor();
  await field('Policy Duration').fill('15');
  await button(page, 'Generate Presentation').click();
  const { name, bytes } = await saved(page, button(page, 'Download PDF'));
  assert.equal(name, 'Pentavia_English.pdf');
  // Its pages are pictures. Without the figures it has two.
  const [, pages] = /\/Count (\d+)/.exec(bytes.toString('latin1')) ?? [];
  assert.ok(Number(pages) > 2, pages);
  await text(page, 'PDF saved to Downloads folder.').waitFor();
  await button(page, 'OK').click();
  // The file holds what was entered, so nobody asks about it.
  await back(page);
  await button(page, 'Generate Presentation').waitFor();
  await back(page);
  await exactly(page, 'Pentavia wealth report').waitFor();
  await page.context().close();
});

test('the strip shares a presentation that has no English version', async () => {
  const { Id: CategoryId } = db().find('PresentationCategory', { Text: 'QM-Pentavia' })!;
  const Title = 'In Tamil only';
  const { Id } = db().insert('Presentation', { Title, CategoryId });
  db().insert('PresentationHtml', { PresentationId: Id, Language: 'Tamil' });
  const page = await open('partner', 'Presentation Library');
  const { name } = await saved(page, exactly(page, `Share, ${Title}`));
  assert.equal(name, `presentation_${Id}.png`);
  await page.context().close();
});

test('a partner plays a video, picks another by tag and downloads it', async () => {
  const page = await open('partner', 'Video Posters');
  await button(page, 'Browse by category').click();
  await exactly(page, 'Insurance').click();
  const [first, other] = [0, 6].map((at) => db().all('VideoPoster')[at]!.Name!);
  await exactly(page, first!).click();
  await exactly(page, 'Health insurance').click();
  await exactly(page, other!).click();
  await page
    .frameLocator(`iframe[title="${other}"]`)
    .locator('video')
    .evaluate(
      (video: HTMLVideoElement) =>
        new Promise((playing) => video.addEventListener('timeupdate', () => playing(true))),
    );
  await page.locator(`iframe[title="${first}"]`).waitFor({ state: 'detached' });
  await exactly(page, 'Download').click();
  const download = new Promise<string>((done) =>
    page.context().once('page', (tab) => tab.once('download', (file) => done(file.suggestedFilename()))),
  );
  await button(page, 'Continue').click();
  assert.equal(await download, `${other}.mp4`);
  await page.context().close();
});

test('a partner searches a brochure and saves it', async () => {
  const page = await open('partner', 'Brochures');
  await page.getByPlaceholder('Search brochures...').fill('HEALTH pl');
  await exactly(page, 'Motor Plus').waitFor({ state: 'detached' });
  await exactly(page, 'Health Plus').click();
  const { name, bytes } = await saved(page, button(page, 'Download, Tamil'));
  assert.deepEqual([name, bytes.toString('latin1', 0, 4)], ['Health Plus_Tamil.pdf', '%PDF']);
  await page.context().close();
});

test('a certified partner shares the card with a branch; a new one gets none', async () => {
  const page = await open('partner', 'Visiting Card');
  const branch = db().all('Branch')[3]!;
  await button(page, /Corporate Office/).click();
  await page.getByPlaceholder(/^Search/).fill(branch.BranchName!);
  await page.getByRole('option', { name: branch.BranchName! }).first().click();
  await page.getByText(`${branch.StateName} - ${branch.Pincode}`).waitFor();
  const { bytes } = await saved(page, button(page, 'Share Visiting Card'));
  assert.equal(bytes.toString('latin1', 1, 4), 'PNG');
  await page.context().close();

  const beginner = await open('newpartner', 'Visiting Card');
  await text(beginner, /^Please complete your certification/).waitFor();
  await beginner.context().close();
});

test('a partner sends a greeting, and keeps the selection when that fails', async () => {
  const page = await open('partner', 'Birthday Greetings');
  await page.getByRole('radio', { name: 'Birthday Joy' }).click();
  await page.getByRole('checkbox', { name: /^Select All/ }).click();
  await world.control('fail', { call: 'SendBirthdayEmails', times: 1, error: 'ERR_TOO_MANY_REQUESTS' });
  await button(page, 'Send Birthday Email').click();
  await text(page, /^Failed to send emails: /).waitFor();
  await exactly(page, 'OK').click();
  await button(page, 'Send Birthday Email').click();
  // The third has no e-mail address.
  await text(page, /^[^,]+, [^,]+ will receive your greeting shortly$/).waitFor();
  await exactly(page, 'Done').click();
  await text(page, '0 contact(s) selected • Template: Birthday Joy').waitFor();
  await page.context().close();
});

test('who was ticked yesterday evening gets no greeting of today', async () => {
  const page = await open('partner', 'Birthday Greetings');
  /** The phone ends the app, and opens it again at another time. */
  const openAgainAfter = async (ms: number) => {
    await turnAway(page);
    await page.addInitScript((later) => {
      const { now } = Date;
      Date.now = () => now() + later;
    }, ms);
    await page.reload();
  };
  await page.getByRole('radio', { name: 'Birthday Joy' }).click();
  await openAgainAfter(new Date().setHours(22, 0) - Date.now());
  await page.getByRole('checkbox', { name: /^Select All/ }).click();
  await text(page, '3 contact(s) selected • Template: Birthday Joy').waitFor();
  await openAgainAfter(10 * 60 * 60 * 1000);
  await text(page, '0 contact(s) selected • Template: Birthday Joy').waitFor();
  await page.context().close();
});

test('nobody whose birthday is unknown is greeted on a 1 January', async () => {
  const { Id: OwnerId } = userOf(db(), 'partner');
  for (const [FullName, DoB] of [
    ['Uma Rao', '1990-01-01'],
    ['Mira Sen', '0001-01-01'],
    ['Tara Bose', '0001-01-01T00:00:00Z'],
  ])
    db().insert('Contact', { OwnerId, FullName, DoB });
  const page = await open('partner', 'Birthday Greetings');
  const year = String(new Date().getFullYear());
  await press(page, /^Change, /, /choose a year$/, year, 'Jan', `1 January ${year}`);
  await page.getByRole('checkbox', { name: 'Uma Rao' }).waitFor();
  assert.equal(await page.getByRole('checkbox', { name: /^(Mira Sen|Tara Bose)$/ }).count(), 0);
  await page.context().close();
});

test('a visitor answers a shared form, the partner works the answer, and the one above deletes it', async () => {
  const page = await open('partner', 'Lead Forms');
  const fresh = button(page, /^New Submissions/);
  const before = Number((await fresh.getAttribute('aria-label'))!.split(', ')[1]);
  await exactly(page, 'Tambaram Gardens').click();
  await button(page, 'Language: English').click();
  await page.getByRole('option', { name: 'Tamil' }).click();
  await button(page, 'Share Form').click();
  const link = (await page.getByText('*Tambaram Gardens*').innerText()).split('\n').at(-1)!;
  assert.match(link, /\/s\/\w+$/);
  await exactly(page, 'Close').click();

  const visitor = await world.browser.newPage();
  await visitor.goto(link);
  await visitor.getByLabel('உங்கள் பெயர்').fill('Uma Rao');
  await visitor.getByLabel('கைபேசி எண்').fill('+91 98765 01234');
  await visitor.getByRole('button').click();
  await visitor.getByText('Asha Natarajan விரைவில் உங்களை அழைப்பார்.').waitFor();
  await visitor.close();
  const { Id } = db().find('LeadFormSubmission', { Mobile: '+91 98765 01234' })!;

  await back(page);
  await fresh.waitFor();
  await back(page);
  await entry(page, 'Lead Forms');
  await exactly(page, `New Submissions, ${before + 1}`).click();
  await button(page, /98765 01234, New$/).click();
  await button(page, 'Whatsapp').click();
  await text(page, '+919876501234').waitFor();
  await exactly(page, 'Close').click();
  await exactly(page, 'Contacted').click();
  await text(page, 'Status updated to Contacted').waitFor();
  await back(page);
  await button(page, /98765 01234, Contacted$/).waitFor();
  await page.context().close();

  const outsider = await world.openPhone({ as: userOf(db(), 'tc').Mobile! });
  await outsider.goto(`${world.platform.url}LeadFormSubmission/${Id}`);
  await text(outsider, 'Submission not found').waitFor();
  await outsider.context().close();

  const above = await open('bl', 'Lead Forms');
  await button(above, /^Total Submissions/).click();
  await button(above, /^Assignee/).click();
  await above.getByPlaceholder(/^Search/).fill('Asha Nat');
  await above.getByRole('option', { name: 'Asha Natarajan' }).click();
  await button(above, 'Reset All').waitFor();
  await button(above, /98765 01234/).click();
  await button(above, 'Delete Submission').click();
  await exactly(above, 'Delete').click();
  await button(above, 'Reset All').waitFor();
  await button(above, /98765 01234/).waitFor({ state: 'detached' });
  assert.equal(db().get('LeadFormSubmission', Id), undefined);
  await above.context().close();
});
