import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { button, down, openMenu, scrollUntil, text } from './steps';
import { shareWorld } from './world';

const world = await shareWorld();
const { phoneOf } = world;

/** Opens the scanner on a phone whose camera looks at a picture, or that has no camera. */
async function openScanner(page: Page, seen?: Buffer) {
  await page.evaluate(`navigator.mediaDevices.getUserMedia = async () => {
    if (${!seen}) throw new DOMException('', 'NotFoundError');
    const picture = new Image();
    picture.src = 'data:image/png;base64,${seen?.toString('base64')}';
    await picture.decode();
    const canvas = Object.assign(document.createElement('canvas'), { width: 400, height: 400 });
    setInterval(() => canvas.getContext('2d').drawImage(picture, 0, 0, 400, 400), 100);
    return canvas.captureStream();
  }; undefined`);
  await button(page, /^Scan Meeting/).click();
}

test('a partner scans a new meeting’s code and is listed; after closing a scan is refused', async () => {
  const admin = await phoneOf('admin');
  await openMenu(admin, 'Meetings');
  await button(admin, 'Create Meeting').click();
  await button(admin, 'Generate QR Code').click();
  await text(admin, 'Please enter a meeting title.').waitFor();
  await button(admin, 'OK').click();
  await admin.getByPlaceholder('e.g. Monthly Team Review').fill('Pongal Kick-off');
  // The meeting is made, but its answer is lost: the next press shows its code and makes no second.
  await world.control('drop', { call: 'CreateMeeting', times: 1, after: true });
  await world.control('fail', { call: 'Meetings', ...down });
  await button(admin, 'Generate QR Code').dblclick();
  await button(admin, 'OK').click();
  await button(admin, 'Generate QR Code').click();
  const code = await admin.getByRole('img', { name: 'QR code' }).screenshot();
  assert.equal(world.platform.core.db.where('Meeting', { Title: 'Pongal Kick-off' }).length, 1);

  const partner = await phoneOf('partner');
  // Nobody knows whether a scan without an answer counted. The next one tells.
  await world.control('drop', { call: 'MarkMeetingAttendance', times: 1 });
  await openScanner(partner, code);
  await text(partner, /^No answer came\. Please scan the code again/).waitFor();
  await partner.getByRole('alertdialog').getByRole('button', { name: 'Scan Again' }).click();
  await text(partner, /^Your attendance has been recorded at \d\d:\d\d [ap]m\.$/).waitFor();
  await button(partner, 'OK').click();
  await text(partner, 'Scan Meeting QR').waitFor({ state: 'detached' });

  // The phone has ended the app meanwhile.
  await admin.reload();
  await button(admin, 'Close Meeting').click();
  await button(admin, 'OK').click();
  await text(admin, 'QR Code Deactivated').waitFor();
  await button(admin, /^Close$/).click();
  await button(admin, /^Back$/).click();
  await button(admin, 'Pongal Kick-off, Closed').click();
  await text(admin, '1 attendee').waitFor();
  await text(admin, 'Asha Natarajan').waitFor();

  await openScanner(partner);
  const chooser = partner.waitForEvent('filechooser');
  await button(partner, 'Choose a picture').click();
  await (await chooser).setFiles({ name: 'code.png', mimeType: 'image/png', buffer: code });
  await text(partner, 'This meeting is closed.').waitFor();
});

test('both lists page to their ends', async () => {
  const { db } = world.platform.core;
  const page = await phoneOf('admin');
  await openMenu(page, 'Meetings');
  await button(page, /^Annual Partner Meet/).click();
  await text(page, '120 attendees').waitFor();
  const MeetingId = db.find('Meeting', { Title: 'Annual Partner Meet' })?.Id;
  await scrollUntil(page, text(page, db.where('MeetingAttendance', { MeetingId }).at(-1)!.Mobile!));
  await button(page, /^Back$/).click();
  await scrollUntil(page, button(page, /^Sales Awards, Trichy/));
});
