// The people whom the README names get to where it says.
/* oxlint-disable no-await-in-loop -- one tap after the other */
import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { describe, test } from 'node:test';

import { root } from '../scripts/build';
import { button, by, fill, press } from './steps';
import { shareWorld } from './world';

const world = await shareWorld();
const readme = readFileSync(join(root, 'README.md'), 'utf8');
/**
 * Takes table rows of four cells whose first is a ten-digit number, which leaves out the heading
 * and the line under it. The third cell is matched but not kept. Cells keep their blanks, hence
 * the trimming later.
 */
const people = [...readme.matchAll(/^\| (\d{10}) \|([^|]+)\|[^|]+\|([^|]+)\|$/gm)];

describe('whom to sign in as', () => {
  for (const [, mobile = '', who = '', way = ''] of people) {
    test(`${who.trim()}: ${way.trim()}`, async () => {
      const page = await world.openPhone({ size: 'small' });
      await page.getByTestId('login.MobileInput').fill(mobile);
      // The captcha's text is asked of the world; when there is none, the field is left alone.
      const { text } = await world.control<{ text?: string }>('captcha');
      if (text) await page.getByRole('textbox', { name: 'Captcha' }).fill(text);
      await page.getByTestId('login.SubmitButton').click();
      // Before that there is no code.
      await page.getByTestId('otp.OtpInput').waitFor();
      await page.getByTestId('otp.OtpInput').fill(await world.lastCode(mobile));
      await page.getByTestId('otp.SubmitButton').click();
      // What follows a comma says where a button is; the button may say more than its name.
      for (const name of way.split(',')[0]!.split('→')) {
        // With a way such as "Menu → Leads, at the top", the names are "Menu" and "Leads". The
        // word boundary lets "Leads" match "Leads, 3 new" but not "Leadership".
        const words = new RegExp(`^${name.trim()}\\b`);
        const control = page
          .getByRole('button', { name: words })
          .or(page.getByRole('menuitem', { name: words }));
        await control.last().click();
      }
      const inFront = () =>
        page.evaluate(() => (globalThis as unknown as { routesInFront: () => string[] }).routesInFront());
      // Shows that the way led off the dashboard, not which screen it reached.
      assert.notEqual((await inFront()).at(-1), 'CommonDashboard');
    });
  }
});

// Has to run before the next test, which replaces one of these passwords.
test('their first names and one password open the app, too', async () => {
  const entered = people.map(async ([, , who = '']) => {
    const name = who.split(',')[0]!.trim().toLowerCase();
    const response = await fetch(`${world.platform.url}login`, {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify({ UserName: name, Password: 'Welcome@1' }),
    });
    // The user arrives as JSON within JSON. Without one, the default gives an undefined number,
    // which fails the comparison instead of the parsing.
    const { result, user = '{}' } = (await response.json()) as { result: string; user?: string };
    return result === 'PWD_CHANGE' ? name : (JSON.parse(user) as { Mobile?: string }).Mobile;
  });
  // One person must first choose a new password and so is known by name instead of number. The
  // answers keep the order of the table, however the requests overtake each other.
  assert.deepEqual(
    await Promise.all(entered),
    people.map(([, mobile]) => (mobile === '9000000005' ? 'bala' : mobile)),
  );
});

test('who has to choose a new password signs in with it', async () => {
  const page = await world.openPhone({ size: 'small' });
  await page.getByTestId('login.Link').click();
  await fill(page, { Username: 'bala', Password: 'Welcome@1' });
  await press(page, 'Login');
  await fill(page, { 'New Password': 'Welcome@2', 'Confirm Password': 'Welcome@2' });
  await press(page, 'Login');
  // The name stands there still, the old password does not.
  await by('textbox')(page, 'Password').and(page.locator('[value=""]')).fill('Welcome@2');
  await press(page, 'Login');
  await button(page, 'Menu of Bala').waitFor();
});

// If the pattern matched no row, the loop above would make no tests and the comparison of two
// empty lists would pass.
test('the table was found', () => assert.ok(people.length > 9));
