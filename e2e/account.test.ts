import assert from 'node:assert/strict';
import { join } from 'node:path';
import { describe, test } from 'node:test';

import type { Page } from 'playwright-core';

import { choose, openAccounts } from './accountingSteps';
import { openRoute } from './harness';
import { mobileOf } from './rows';
import { answered, back, button, openMenu, text as words } from './steps';
import { shareWorld } from './world';

const world = await shareWorld();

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

const home = (page: Page) => page.getByRole('button', { name: /^Menu/ });
const flash = (page: Page, text: string | RegExp) => page.getByText(text).waitFor();

async function logOut(page: Page) {
  await home(page).click();
  await page.getByRole('button', { name: 'Logout', exact: true }).last().click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Logout' }).click();
  await page.getByTestId('login.MobileInput').waitFor();
}

describe('signing in', () => {
  test('a good code still counts after the server has failed to say who the user is', async () => {
    const mobile = '9000000007';
    const page = await world.openPhone({ size: 'small' });
    await askForCode(page, mobile);
    await world.control('fail', { call: 'Me', status: 500 });
    await enterCode(page, await world.lastCode(mobile));
    await flash(page, /^Server not reachable/);
    await page.getByTestId('otp.SubmitButton').click();
    await home(page).waitFor();
    // It fades out, long before it would have gone by itself.
    await page.getByText(/^Server not reachable/).waitFor({ state: 'detached', timeout: 1000 });
  });

  test('wrong and expired codes are refused; a good one opens the app, which stays open until the logout', async () => {
    const mobile = '9000000007';
    const page = await world.openPhone({ size: 'small' });
    await askForCode(page, mobile);
    const code = await world.lastCode(mobile);
    const wrong = code === '1111' ? '2222' : '1111';
    await enterCode(page, wrong);
    await flash(page, 'Invalid OTP. Please try again');
    assert.equal(await page.getByTestId('otp.OtpInput').inputValue(), wrong);
    await world.control('expireOtp', { mobile });
    await enterCode(page, code);
    await flash(page, /Invalid OTP/);

    await page.getByRole('button', { name: 'Back' }).click();
    assert.equal(await page.getByTestId('login.MobileInput').inputValue(), mobile);
    await askForCode(page, mobile);
    await enterCode(page, await world.lastCode(mobile));
    await home(page).waitFor();

    await page.reload();
    await home(page).waitFor();
    // The browser has no address for push messages: its session ends on the server all the same.
    const token = await page.evaluate(() => localStorage.getItem('token'));
    const { sessions } = world.platform.core;
    assert.ok(sessions.check(token!));
    await answered(page, 'Logout', () => logOut(page));
    assert.equal(sessions.check(token!), undefined);
    await page.reload();
    await page.getByTestId('login.MobileInput').waitFor();
  });

  test('a code is still taken when the phone has ended the app while it was read', async () => {
    const mobile = '9000000007';
    const page = await world.openPhone({ size: 'small' });
    await askForCode(page, mobile);
    await page.reload();
    // Whoever goes back by himself has left the code, and finds his number.
    await page.getByRole('button', { name: 'Back' }).click();
    await page.getByRole('textbox', { name: 'Captcha' }).waitFor();
    assert.equal(await page.getByTestId('login.MobileInput').inputValue(), mobile);
    await page.reload();
    await askForCode(page, mobile);
    await page.reload();
    await enterCode(page, await world.lastCode(mobile));
    await home(page).waitFor();
    assert.equal(await page.evaluate(() => localStorage.getItem('codePage')), null);
  });

  test('without its server the app opens with the last session, and finds back to the same screen', async () => {
    const page = await world.openPhone({ as: '9000000006' });
    await home(page).waitFor();
    await world.control('offline');
    try {
      await page.reload();
      await home(page).waitFor();
      await openRoute(page, 'Profile');
      await page.getByRole('heading', { name: "Oops! You're Offline" }).waitFor();
    } finally {
      await world.control('offline', { on: false });
    }
    await page.getByRole('button', { name: 'Try Again' }).click();
    await page.getByRole('heading', { name: 'Farah Khan' }).waitFor();
  });

  test('an ended session leads back to the sign-in screen', async () => {
    const page = await world.openPhone({ as: '9000000005' });
    await home(page).waitFor();
    await world.control('endSessions', { mobile: '9000000005' });
    await openRoute(page, 'Profile');
    await page.getByTestId('login.MobileInput').waitFor();
  });

  test('what was typed is there again after the app or the session has ended, for its user alone', async () => {
    const mobile = '9000000005';
    const page = await world.openPhone({ as: mobile, size: 'small' });
    const address = page.getByRole('textbox', { name: 'Address' });
    const edit = () => button(page, 'Edit Profile').click();
    const signIn = async (as: string) => {
      await askForCode(page, as);
      await enterCode(page, await world.lastCode(as));
    };
    await openRoute(page, 'Profile');
    await edit();
    await address.fill('12, Second Cross, Gandhi Road');

    // The phone ends the app behind another one. The form is open when it comes back.
    await page.reload();
    assert.equal(await address.inputValue(), '12, Second Cross, Gandhi Road');
    await world.control('endSessions', { mobile });
    await signIn(mobile);
    assert.equal(await address.inputValue(), '12, Second Cross, Gandhi Road');

    await world.control('endSessions', { mobile });
    await signIn('9000000007');
    await home(page).waitFor();
    await openRoute(page, 'Profile');
    await edit();
    assert.notEqual(await address.inputValue(), '12, Second Cross, Gandhi Road');

    // Once it was dropped, nothing comes back.
    await address.fill('7, Third Cross, Gandhi Road');
    await back(page);
    await button(page, 'Discard').click();
    await page.reload();
    await edit();
    assert.notEqual(await address.inputValue(), '7, Third Cross, Gandhi Road');
  });

  test('an invoice whose lines go out during a logout is completed for its user, and by nobody else', async () => {
    const { db } = world.platform.core;
    const signIn = async (page: Page, key: string) => {
      const mobile = mobileOf(key)!;
      await askForCode(page, mobile);
      await enterCode(page, await world.lastCode(mobile));
      await home(page).waitFor();
    };
    const rates = () => {
      const [invoice, twin] = db.where('Invoice', { SubTotal: 4330 });
      assert.equal(twin, undefined);
      return db.where('InvoiceItem', { InvoiceId: invoice?.Id }).map(({ Rate }) => Rate);
    };
    const page = await openAccounts(world, 'accountant', /^Invoices,/);
    const stand = async (count: number) => {
      for (let tries = 0; tries < 200 && rates().length < count; tries += 1) await page.waitForTimeout(200);
    };
    await button(page, /^Create$/).click();
    await choose(page, /^Company \*/, /^ORN/);
    await choose(page, /^Customer \*/, /./);
    for (const rate of ['4300', '10', '20']) {
      await button(page, 'Add Item').click();
      await page.getByPlaceholder('0.00').last().fill(rate);
    }
    await world.control('delay', { call: 'InsertInvoiceItem', ms: 3000, times: 3 });
    await button(page, 'Save Invoice').click();
    await stand(1);
    await button(page, 'Home').last().click();
    await logOut(page);

    await signIn(page, 'partner');
    await page.waitForTimeout(4000);
    assert.ok(rates().length < 3);
    await logOut(page);
    await signIn(page, 'accountant');
    await stand(3);
    await page.waitForTimeout(4000);
    assert.deepEqual(rates(), [4300, 10, 20]);
  });

  test('a password that has become too old is changed before it lets its user in', async () => {
    const page = await world.openPhone();
    const typed = page.getByTestId('registered.Password');
    const signIn = async (password: string) => {
      await page.getByTestId('registered.Username').fill('bala');
      await typed.fill(password);
      await page.getByTestId('signIn.Button').click();
    };
    await page.getByTestId('login.Link').click();
    await signIn('wrong');
    await flash(page, /Wrong user name or password/);
    await signIn('Welcome@1');
    await page.getByRole('textbox', { name: 'New Password' }).waitFor();
    await page.getByRole('button', { name: 'Back' }).last().click();
    // It still is his password.
    assert.equal(await typed.inputValue(), 'Welcome@1');
    await page.getByTestId('signIn.Button').click();
    await page.getByRole('textbox', { name: 'New Password' }).fill('Monsoon#26');
    await page.getByRole('textbox', { name: 'Confirm Password' }).fill('Monsoon#25');
    await page.keyboard.press('Tab');
    await flash(page, 'Password do not match');
    await page.getByRole('textbox', { name: 'Confirm Password' }).fill('Monsoon#26');
    await page.getByRole('button', { name: 'Login', exact: true }).click();
    await page.getByRole('textbox', { name: 'New Password' }).waitFor({ state: 'detached' });
    assert.equal(await typed.inputValue(), '');
    await signIn('Monsoon#26');
    await home(page).waitFor();
  });

  test('a user without a place in the app can only leave it', async () => {
    const page = await world.openPhone({ as: '9000000013' });
    await flash(page, /You are not registered in this app/);
    await page.getByRole('button', { name: 'Logout' }).click();
    await page.getByTestId('login.MobileInput').waitFor();
  });
});

test('a partner with a generated user name chooses one before anything else', async () => {
  const page = await world.openPhone({ as: '9000000015' });
  const prompt = page.getByRole('dialog', { name: 'Choose a Username' });
  const enterName = async (name: string) => {
    await prompt.getByRole('textbox').fill(name);
    await prompt.getByRole('button', { name: 'Save' }).click();
  };
  await enterName('asha');
  await prompt.getByText(/already taken/).waitFor();
  await enterName('imran_s');
  // The app starts anew with a token for that name.
  await home(page).click();
  await flash(page, '@imran_s');
});

test('a new partner registers, makes the app his own, leaves and comes back', async () => {
  const mobile = '9876501234';
  const page = await world.openPhone();
  await page.getByRole('tab', { name: 'New User' }).click();
  await page.getByRole('textbox', { name: 'Referral Mobile Number *' }).fill('9000000006');
  await askForCode(page, mobile);
  await page.reload();
  await enterCode(page, await world.lastCode(mobile));
  await flash(page, 'Farah Khan');
  // The code is used up, but its number stays verified.
  await page.reload();
  await flash(page, 'Farah Khan');

  const userName = page.getByTestId('enter.Username');
  await userName.fill('asha');
  await page.getByTestId('enter.Email').fill('kiran@example.in');
  await page.getByRole('button', { name: /^Role/ }).click();
  await page.getByRole('radio', { name: 'Referral Partner' }).click();
  await page.getByTestId('enter.Register').click();
  await flash(page, 'This username is already taken. Please choose a different one.');
  await userName.fill('kiran_rao');
  await page.getByTestId('enter.Register').click();
  await home(page).waitFor();

  // Without a name the profile opens as a form.
  await page.getByRole('tab', { name: 'Profile' }).click();
  await page.getByTestId('Profile enter.firstname').fill('Kiran Rao');
  await page.getByRole('button', { name: /Date of Birth/ }).click();
  // The calendar shows the month of the eighteenth birthday: its first day is always allowed.
  await page.getByRole('button', { name: /^1 / }).click();
  await page.getByTestId('Profile enter.Address').fill('12, Temple Street');
  await page.getByTestId('Profile enter.Profile').fill('600001');
  await page.getByTestId('Profile tap.save').click();
  await flash(page, 'Profile saved successfully!');
  await page.getByRole('heading', { name: 'Kiran Rao' }).waitFor();
  await flash(page, /^01-/);

  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Change photo' }).click();
  await page.getByRole('button', { name: 'Gallery' }).click();
  await (await chooser).setFiles(join(import.meta.dirname, '../src/theme/assets/images/drawer/profile.png'));
  await flash(page, 'Profile picture changed successfully!');

  await openRoute(page, 'ChangePassword');
  await page.getByRole('textbox', { name: 'New Password', exact: true }).fill('Monsoon#26');
  await page.getByRole('textbox', { name: 'Re-enter new password' }).fill('Monsoon#26');
  await page.getByRole('button', { name: 'Submit' }).click();
  await flash(page, 'Password Changed successfully');

  await openRoute(page, 'Language');
  await page.getByRole('radio', { name: 'தமிழ்' }).click();
  await openRoute(page, 'NaviContent', { title: 'Account Settings' });
  await page.getByRole('menuitem', { name: 'வெளியேறு' }).waitFor();
  await openRoute(page, 'Language');
  await page.getByRole('radio', { name: 'English' }).click();

  await openRoute(page, 'AppLock');
  await page.getByRole('switch', { name: 'App Lock' }).click();
  await page.getByRole('button', { name: 'Confirm' }).click();
  // A start by a link finds the lock as well.
  await page.goto(`${world.platform.url}Profile`);
  await page.getByRole('button', { name: 'Cancel' }).click();
  await flash(page, / is locked$/);
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'Unlock' }).click();
  await page.getByRole('button', { name: 'Confirm' }).click();
  await page.getByText(/ is locked$/).waitFor({ state: 'detached' });
  await page.getByTestId('Profile Back.Home').click();

  await logOut(page);
  await page.getByTestId('login.Link').click();
  await page.getByTestId('registered.Username').fill('kiran_rao');
  await page.getByTestId('registered.Password').fill('Monsoon#26');
  await page.getByTestId('signIn.Button').click();
  await home(page).waitFor();
});

test('the profile shows the kept record when the server answers none', async () => {
  const page = await world.openPhone({ as: '9000000007' });
  // The app's start must get its own answer first.
  await page.getByRole('button', { name: /menu/i }).first().waitFor();
  await page.waitForLoadState('networkidle');
  await page.route('**/*', (route) =>
    /\bMe\(Force/.test(route.request().postData() ?? '')
      ? route.fulfill({ json: { data: { Me: null } }, headers: { 'access-control-allow-origin': '*' } })
      : route.fallback(),
  );
  const answer = page.waitForResponse((response) => /\bMe\(Force/.test(response.request().postData() ?? ''));
  await openRoute(page, 'Profile');
  await answer;
  await page.getByRole('button', { name: 'Edit Profile' }).click();
  await page.getByRole('textbox', { name: 'Full Name' }).waitFor();
});

for (const [how, mobile, errors] of [
  ['with an error', '9000000010', [{ message: 'ERR_BUSY', path: ['Me', 'Profile'] }]],
  ['without a word', '9000000014', undefined],
] as const)
  test(`an address that cannot be read again before the profile is saved stays stored, ${how}`, async () => {
    const page = await world.openPhone({ as: mobile });
    await home(page).waitFor();
    const { db } = world.platform.core;
    const { Id: UserId } = db.find('User', { Mobile: mobile })!;
    const address = () => db.find('Profile', { UserId })?.Address;
    const before = address();
    assert.ok(before);
    await openRoute(page, 'Profile');
    await button(page, 'Edit Profile').click();
    await page.getByRole('textbox', { name: 'Full Name' }).fill('Kavya Menon Nair');
    await page.route('**/graphql', async (route) => {
      if (!/\bMe\(Force/.test(route.request().postData() ?? '')) return route.fallback();
      const response = await route.fetch();
      const { data } = (await response.json()) as { data: { Me: object } };
      return route.fulfill({ response, json: { data: { Me: { ...data.Me, Profile: null } }, errors } });
    });
    await page.getByTestId('Profile tap.save').click();
    await flash(page, 'Profile saved successfully!');
    assert.equal(address(), before);
    // The user may just be being read again.
    await page.unrouteAll({ behavior: 'wait' });
  });

test('a late answer leaves the profile alone that is being edited again', async () => {
  const page = await world.openPhone({ as: '9000000007' });
  await home(page).waitFor();
  await openRoute(page, 'Profile');
  const edit = async (address: string) => {
    await button(page, 'Edit Profile').click();
    await page.getByTestId('Profile enter.Address').fill(address);
  };
  await edit('1, Temple Street');
  await world.control('delay', { call: 'UpdateMyProfile', ms: 2500, times: 1 });
  await page.getByTestId('Profile tap.save').click();
  await back(page);
  await edit('2, Temple Street');
  await flash(page, 'Profile saved successfully!');
  await page.getByTestId('Profile tap.save').click();
  await flash(page, /2, Temple Street/);
});

test('a profile that was saved, but never answered, can be sent again and is then called saved', async () => {
  const page = await world.openPhone({ as: '9000000007' });
  await home(page).waitFor();
  await openRoute(page, 'Profile');
  await button(page, 'Edit Profile').click();
  await page.getByTestId('Profile enter.Address').fill('3, Temple Street');
  // The app itself asks five times.
  await world.control('drop', { call: 'UpdateMyProfile', times: 5, after: true });
  await page.getByTestId('Profile tap.save').click();
  await flash(page, /^No connection/);
  await page.getByTestId('Profile tap.save').click();
  await flash(page, 'Profile saved successfully!');
  await flash(page, /3, Temple Street/);
});

for (const [who, mobile, entries] of [
  ['a partner', '9000000007', ['Account Settings', 'Language']],
  ['a customer', '9000000014', ['Language']],
] as const) {
  test(`${who} chooses Tamil, coming from home`, async () => {
    const page = await world.openPhone({ as: mobile, size: 'small' });
    await openMenu(page, entries[0]);
    if (entries[1]) await page.getByRole('menuitem', { name: entries[1] }).click();
    await page.getByRole('radio', { name: 'தமிழ்' }).click();
    await words(page, 'மொழி').first().waitFor();
    await button(page, 'பின்செல்').waitFor();
  });
}
