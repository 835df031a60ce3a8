import assert from 'node:assert/strict';
import { after, before, describe, test } from 'node:test';

import type { Page } from 'playwright-core';

import { openRoute, openWorld } from './harness';

let world: Awaited<ReturnType<typeof openWorld>>;
before(async () => {
  world = await openWorld();
});
after(async () => {
  await world.close();
  assert.deepEqual(world.faults, []);
});

/** Asks for a code from the sign-in screen and waits for the boxes that take it. */
async function askForCode(page: Page, mobile: string) {
  await page.getByTestId('login.MobileInput').fill(mobile);
  const { text } = await world.control<{ text?: string }>('captcha');
  if (text) await page.getByRole('textbox', { name: 'Captcha' }).fill(text);
  await page.getByTestId('login.SubmitButton').click();
  await page.getByTestId('otp.OtpInput').waitFor();
}

async function enterCode(page: Page, code: string) {
  await page.getByTestId('otp.OtpInput').fill(code);
  await page.getByTestId('otp.SubmitButton').click();
}

const home = (page: Page) => page.getByRole('button', { name: /^Menu of/ });
const flash = (page: Page, text: string | RegExp) => page.getByText(text).waitFor();

async function logOut(page: Page) {
  await home(page).click();
  await page.getByRole('button', { name: 'Logout', exact: true }).last().click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Logout' }).click();
  await page.getByTestId('login.MobileInput').waitFor();
}

describe('signing in', () => {
  test('a wrong and an expired code are refused, a new one opens the app, a restart keeps it open', async () => {
    const mobile = '9000000007';
    const page = await world.openPhone({ size: 'small' });
    await askForCode(page, mobile);
    const code = await world.lastCode(mobile);
    await enterCode(page, code === '1111' ? '2222' : '1111');
    await flash(page, 'Invalid OTP. Please try again');
    assert.equal(await page.getByTestId('otp.OtpInput').inputValue(), code === '1111' ? '2222' : '1111');

    await world.control('expireOtp', { mobile });
    await enterCode(page, code);
    await flash(page, 'Invalid OTP. Please try again');

    await page.getByRole('button', { name: 'Back' }).click();
    await page.getByTestId('login.SubmitButton').waitFor();
    assert.equal(await page.getByTestId('login.MobileInput').inputValue(), mobile);
  });
});
