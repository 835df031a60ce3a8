/*
 * Checks that the app does things once and loses nothing when taps come twice or quickly, answers
 * are lost or late, the network goes or a session ends. Taps with exact times go to the browser
 * through its debugging protocol, while the world's controls disturb the server's answers. Results
 * are read from the screen, from the requests sent and from the database. The tests share one
 * world, so they compare counts with an earlier count, and a disturbance must not outlast its
 * test.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Locator, Page } from 'playwright-core';

import { openRoute } from './harness';
import { by, down, scrollUntil } from './steps';
import { shareWorld } from './world';

const world = await shareWorld();
const { db } = world.platform.core;
const partner = '9000000007';

const button = by('button');
const flash = (page: Page, text: string | RegExp) => page.getByRole('alert').getByText(text).waitFor();
const offlineScreen = (page: Page) => page.getByRole('heading', { name: "Oops! You're Offline" });

type Spot = { x: number; y: number };

/**
 * A trial click waits until the target can be clicked and scrolls it into view, but does not press
 * it. Only then is the box measured, so that it is where a finger would meet it.
 */
async function placeOf(target: Locator) {
  await target.click({ trial: true });
  const box = await target.boundingBox();
  assert.ok(box);
  return { ...box, middle: { x: box.x + box.width / 2, y: box.y + box.height / 2 } };
}

/**
 * A finger whose taps follow each other after a fifth of a second, however long a busy machine takes for them. They are
 * stamped with the real time: the browser ends a page that is touched before it was opened.
 */
async function fingerOn(page: Page) {
  const input = await page.context().newCDPSession(page);
  // The protocol takes seconds since 1970, and the browser's clock values are milliseconds.
  let timestamp = (performance.timeOrigin + performance.now()) / 1000;
  return async (spot: Spot, clickCount = 1) => {
    // The time is kept between calls, so taps that belong together must come from the same finger.
    // Two of them are stamped 0.2 seconds apart even if the wait between them took several
    // seconds. Press and release share one stamp.
    timestamp += 0.2;
    for (const type of ['mousePressed', 'mouseReleased'] as const)
      await input.send('Input.dispatchMouseEvent', { ...spot, type, clickCount, timestamp, button: 'left' });
  };
}

/** Two taps on one spot. The second comes once `between` has happened. */
async function doubleTap(target: Locator, between?: () => Promise<unknown>) {
  // Measured once: the second tap hits the same spot even if something else lies there by then, as
  // it would under a real finger.
  const { middle } = await placeOf(target);
  const tap = await fingerOn(target.page());
  await tap(middle, 1);
  await between?.();
  await tap(middle, 2);
}

/** Taps two neighbours quickly, each where it is nearest to the other. */
async function tapBoth(one: Locator, other: Locator) {
  // Both are measured before the first tap, so that no measuring comes between the two.
  const places = [await placeOf(one), await placeOf(other)] as const;
  const tap = await fingerOn(one.page());
  // Keeps the point at least 3 pixels inside the box. A box from 100 to 150 beside one from 160 to
  // 240 is tapped at 147, as the other's middle is 200; the other is tapped at 163, as the first
  // one's middle is 125.
  const edge = (start: number, length: number, towards: number) =>
    Math.min(Math.max(towards, start + 3), start + length - 3);
  for (const [{ x, y, width, height }, { middle }] of [
    places,
    places.toReversed() as never,
  ] as (typeof places)[])
    await tap({ x: edge(x, width, middle.x), y: edge(y, height, middle.y) });
}

/** The requests that name a field, from now on. */
function watch(page: Page, field: string) {
  // The list is returned empty and grows as requests go out, so it has to be set up before the tap
  // it is to count.
  const sent: string[] = [];
  page.on('request', (request) => request.postData()?.includes(field) && sent.push(field));
  return sent;
}

async function withoutNetwork(walk: () => Promise<void>) {
  await world.control('offline');
  // The network comes back even if the walk fails, or the tests after it would run offline.
  await walk().finally(() => world.control('offline', { on: false }));
}

/** The follow-ups of a lead of the partner that has three more of them. */
async function openFollowups() {
  const OwnerId = db.find('User', { Mobile: partner })?.Id;
  const LeadId = db.find('Lead', { ReferrerId: OwnerId })?.Id;
  const StartDate = new Date().toISOString();
  for (const Type of ['Call', 'Call', 'Call'])
    db.insert('Followup', { LeadId, OwnerId, Type, Status: 'Open', StartDate, EndDate: StartDate });
  // Counts anew at each call, whereas the returned `before` stays at the number from the opening.
  const count = () => db.where('Followup', { LeadId }).length;
  const page = await world.openPhone({ as: '9000000006', size: 'small' });
  await openRoute(page, 'LeadView', { Id: LeadId });
  await button(page, 'Add Followup').click();
  // The list has loaded once it shows the number that the database holds.
  await page.getByText(`${count()} Follow-Ups`).waitFor();
  return { page, count, before: count() };
}

/**
 * Fills in the form but does not submit it, so that each test can first arrange what happens to
 * the answer.
 */
async function fillFollowup(page: Page) {
  await button(page, 'Add Follow-Up').click();
  await button(page, /^Type,/).click();
  await page.getByRole('option', { name: 'Call' }).first().click();
  await button(page, /^Service Executive,/).click();
  await page.getByRole('option', { name: /^asha/ }).click();
  await button(page, /^Pick Date,/).click();
  // The keys go to whatever has the focus, so the dialog has to be open before they are pressed.
  await page.getByRole('dialog', { name: 'Choose a date' }).waitFor();
  await page.keyboard.press('ArrowRight');
  await page.keyboard.press('Enter');
}

test('a double tap deletes one follow-up, and goes one screen back', async () => {
  const { page, count, before } = await openFollowups();
  const deletions = watch(page, 'DeleteMyFollowup');
  const bin = page.getByRole('button', { name: /^Delete/ }).first();
  // With five follow-ups the second tap comes when the list says four, at the spot where the first
  // bin was. It must not bring the list down to three.
  await doubleTap(bin, () => page.getByText(`${before - 1} Follow-Ups`).waitFor());
  const lead = button(page, 'Add Followup');
  // The second tap on Back waits until the lead can be used again. If it went back once more, the
  // button pressed next would be gone.
  await doubleTap(button(page, 'Back'), () => lead.click({ trial: true }));
  await lead.click();
  await page.getByText(`${before - 1} Follow-Ups`).waitFor();
  assert.deepEqual([deletions.length, count()], [1, before - 1]);
});

test('who taps two neighbours quickly gets both', async () => {
  const page = await world.phoneOf('waiting');
  const box = (name: string) => page.getByRole('checkbox', { name, exact: true });
  // Waits for the checked state instead of reading it once, as the change may show a moment after
  // the tap.
  const areChecked = (...names: string[]) =>
    Promise.all(names.map((name) => box(name).and(page.locator('[aria-checked=true]')).waitFor()));
  await openRoute(page, 'UserHealth', { type: 'Health' });
  await button(page, 'Next').click();
  await box('Father').scrollIntoViewIfNeeded();
  await page.evaluate(() => Object.assign(globalThis, { byFinger: true }));
  await tapBoth(box('Father'), box('Mother'));
  await tapBoth(button(page, 'Son'), button(page, 'Son: one more'));
  await tapBoth(button(page, 'Son: one more'), button(page, 'Daughter'));
  await areChecked('Father', 'Mother');
  await openRoute(page, 'Gallery', { page: 'Choices' });
  await tapBoth(box('Insurance'), box('Loan'));
  await areChecked('Insurance');
  await box('Loan').and(page.locator('[aria-checked=false]')).waitFor();
});

test('a double tap changes a password once', async () => {
  const page = await world.openPhone({ as: '9000000005' });
  await openRoute(page, 'ChangePassword');
  await page.getByRole('textbox', { name: /old password/i }).fill('Welcome@1');
  await page.getByRole('textbox', { name: 'New Password', exact: true }).fill('Monsoon#26');
  await page.getByRole('textbox', { name: 'Re-enter new password' }).fill('Monsoon#26');
  const changes = watch(page, 'OldPassword');
  await doubleTap(button(page, 'Submit'), () => flash(page, 'Password Changed successfully'));
  // Waits until the button can be pressed again, so the requests are counted when the form has
  // come to rest.
  await button(page, 'Submit').click({ trial: true });
  assert.equal(changes.length, 1);
});

test('a follow-up whose answer is lost is made once, and its form stays', async () => {
  const { page, count, before } = await openFollowups();
  await fillFollowup(page);
  // The call is carried out and only its answer is dropped, so the record exists although the app
  // cannot know.
  await world.control('drop', { call: 'InsertMyFollowup', after: true });
  // The list of follow-ups fails too, so a fresh list cannot tell the app that the record was
  // made.
  await world.control('fail', { call: 'MyFollowups', ...down });
  await button(page, 'Submit').click();
  await flash(page, /may or may not have been saved/);
  await button(page, 'Type, Call').waitFor();
  // A second attempt by the app would show here as two more records.
  assert.equal(count(), before + 1);
});

test('a late answer says how it went and moves nobody', async () => {
  const { page } = await openFollowups();
  await fillFollowup(page);
  // The promise runs its function at once, so this holds the real release before any request can
  // wait for it.
  let letThrough = () => {};
  const arrived = new Promise<void>((resolve) => (letThrough = resolve));
  await page.route('**/graphql', async (route) => {
    // Only the request that adds the follow-up is held back; the others pass, so the user can move
    // on meanwhile.
    if (route.request().postData()?.includes('InsertMyFollowup')) await arrived;
    await route.continue();
  });
  await button(page, 'Submit').click();
  await button(page, 'Back').click();
  await openRoute(page, 'Language');
  const english = page.getByRole('radio', { name: 'English' });
  await english.waitFor();
  letThrough();
  await flash(page, 'Followup added successfully');
  await page.getByRole('alert').waitFor({ state: 'detached' });
  // Looked at after the message has come and gone, so a late jump to another screen would have had
  // time to happen.
  assert.ok(await english.isVisible());
});

test('a profile keeps what was typed without a network, and says why a save failed', async () => {
  const page = await world.openPhone({ as: partner, size: 'small' });
  await page.getByRole('tab', { name: 'Profile' }).click();
  await button(page, /^Edit/).click();
  const address = page.getByTestId('Profile enter.Address');
  const pincode = page.getByTestId('Profile enter.Profile');
  await address.fill('4, Mill Road');
  // Kept so that the pincode can be put back before saving, and the save then fails for the
  // server's error alone.
  const known = await pincode.inputValue();
  await withoutNetwork(async () => {
    await pincode.fill('641001');
    await flash(page, /^No connection/);
  });
  assert.equal(await address.inputValue(), '4, Mill Road');

  await pincode.fill(known);
  // The app itself asks five times.
  await world.control('fail', { call: 'UpdateMyProfile', status: 500, times: 5 });
  await page.getByTestId('Profile tap.save').click();
  await flash(page, /^Something went wrong/);
});

test('a list keeps its rows and its place when the network goes, and goes on after it', async () => {
  const page = await world.openPhone({ as: partner, size: 'small' });
  await page.getByRole('tab', { name: 'My Leads' }).click();
  const row = page.getByRole('button', { name: /, (Open|New|Closed)/ });
  const tryAgain = button(page, 'Try again');
  await row.first().waitFor();
  await withoutNetwork(async () => {
    // Scrolling asks for further rows, which fails offline and brings up the button to try again.
    await scrollUntil(page, tryAgain);
    await flash(page, /^No connection/);
    assert.ok(await row.last().isVisible());
  });
  // Watches from here on, so that only the new attempt counts. It has to ask for the rows after
  // the first twenty, not for the list from its start.
  const asked = watch(page, '"Skip":20');
  await tryAgain.click();
  await tryAgain.waitFor({ state: 'detached' });
  assert.ok(asked.length);
  await page.context().close();
});

test('the app opens on the last session while the server keeps it waiting', async () => {
  const page = await world.openPhone({ as: partner });
  await button(page, /^Menu/).waitFor();
  // Set after the first opening, so that the one delayed call falls into the reload.
  await world.control('delay', { call: 'Me', ms: 25_000, times: 1 });
  await page.reload();
  await button(page, /^Menu/).waitFor();
});

test('a page that has not loaded and holds no entries gives way to the offline screen', async () => {
  const lead = db.find('Lead', { ReferrerId: db.find('User', { Mobile: partner })?.Id });
  const pages = { LeadView: { Id: lead?.Id }, MyTask: {}, SiteVisit: {}, HrmsMyDashboard: {} };
  const open = Object.entries(pages).map(async ([name, params]) => {
    const page = await world.openPhone({ as: partner });
    await button(page, /^Menu/).waitFor();
    return { page, name, params };
  });
  // All phones must be signed in before the network goes, since signing in needs it.
  const phones = await Promise.all(open);
  await withoutNetwork(async () => {
    await Promise.all(phones.map(({ page, name, params }) => openRoute(page, name, params)));
    await Promise.all(phones.map(({ page }) => offlineScreen(page).waitFor()));
  });
});

test('a dialog closes when the session ends', async () => {
  const page = await world.openPhone({ as: '9000000001' });
  await openRoute(page, 'LeadView', { Id: db.all('Lead')[0]?.Id });
  await button(page, /^Delete/).click();
  await page.getByRole('alertdialog').waitFor();
  await world.control('endSessions', { mobile: '9000000001' });
  // The session is ended on the server, and opening another screen gives the app occasion to
  // notice.
  await openRoute(page, 'Profile');
  // A real click, which a dialog still lying over the page would block.
  await page.getByTestId('login.MobileInput').click();
  assert.equal(await page.getByRole('alertdialog').count(), 0);
});

// Has to stay behind the tests above that sign in with the same number, as the account is gone
// afterwards.
test('a deleted account leaves no drafts and no filters on the phone', async () => {
  const page = await world.openPhone({ as: partner });
  await button(page, /^Menu/).waitFor();
  // Plants a draft, so that there is at least one stored entry to clear.
  await page.evaluate(() => localStorage.setItem('chatDrafts__useform_persistent__', '{"texts":{}}'));
  await openRoute(page, 'DeleteAcc');
  await button(page, /Continue to delete/i).click();
  await page.getByRole('alertdialog').getByRole('button').last().click();
  await page.getByTestId('login.MobileInput').waitFor();
  // Waits for the entries to go, since the login screen may show before the storage is cleared.
  await page.waitForFunction(() => !Object.keys(localStorage).some((key) => key.includes('persistent')));
});
