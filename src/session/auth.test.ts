/*
 * Plays server answers to the sign-in, registration and captcha calls and checks, in order, what
 * reaches the user. Spies push spinner changes, banners, alerts and screen changes into one shared
 * list, `effects`. The tables run through `effectsOf`, which scripts one reply, moves the fake
 * clock, notes whether a token was left and logs out again. The later tests call the functions
 * directly, to overlap two attempts or repeat one. `auth.ts` remembers the last unanswered and the
 * last unfinished attempt between tests, so the numbers and codes used here have to be chosen with
 * the earlier cases in mind.
 */
import { Alert } from '@/platform/alert';
import { FlashMessageManager } from '@/utils/flash';
import { rootNavigation } from '@/utils/navigation';
import { getItem } from '@/utils/storage';
import { restored, store } from '@/utils/store';

import { later, serve, tokenFor, type Reply } from './__fixtures__/server';
import { getReferrerName, otpLogin, passwordLogin, register, securepasswrd, sendOtp } from './auth';
import { fetchCaptcha } from './captcha';
import { logout, setAuth } from './session';

// Only `send` is replaced. `HttpError` and `statusOf` stay the real ones, so the errors thrown by
// `serve` are read here just as in the app.
jest.mock('@/utils/http', () => ({ ...jest.requireActual<object>('@/utils/http'), send: jest.fn() }));
// `startSession` starts `fetchAndCacheRoles` without waiting for it; the stub leaves nothing of it
// running on into the next case.
jest.mock('@/graphql/roleLevels', () => ({
  loadCachedRoles: async () => {},
  fetchAndCacheRoles: async () => {},
}));
jest.mock('./push', () => ({ initFirebase: async () => {} }));
// Has to come before `token` is made, because the faked clock also drives `Date.now()`. The token
// lasts 3600 seconds and each table case moves the clock by ten, so the few dozen cases use only
// minutes of it.
jest.useFakeTimers();

/**
 * Marks what went through translation: a banner expected without `t(...)` was shown as the server
 * sent it.
 */
const t = (key: string) => `t(${key})`;
const me = { Id: '7', Role: 'POS', UserName: 'asha', FullName: 'Asha' };
const token = tokenFor('7');
/**
 * `user` is JSON inside the JSON answer, so `startSession` parses it a second time. The case with
 * `user: 'broken'` fails there, before anything is stored.
 */
const signedIn = { result: 'OK', action: 'LOBBY', token, user: JSON.stringify(me) };

/**
 * The spies hold on to this very array, so it is emptied with `length = 0`. `effectsOf` returns
 * the same array, and its result holds only until the next call.
 */
const effects: unknown[] = [];
const busy = (on: boolean) => void effects.push(on ? 'busy' : 'idle');
jest
  .spyOn(rootNavigation, 'navigate')
  .mockImplementation((name, ...[params]) => void effects.push([name, params]));
// `open` is given a place without a name; the label is added here to tell it from `navigate` in
// the list.
jest.spyOn(rootNavigation, 'open').mockImplementation((place) => void effects.push(['Ruzuraroing', place]));
jest
  .spyOn(Alert, 'alert')
  .mockImplementation((title, message) => void effects.push(['alert', title, message]));
FlashMessageManager.register({
  showFlashMessage: ({ type, message }) => void effects.push(`${type}: ${message}`),
  closeFlashMessage: () => {},
});

/** What a call does to the screen when the server answers so. Ends in "signed in" when it let the user in. */
async function effectsOf(path: string, reply: Reply, run: () => Promise<unknown>) {
  effects.length = 0;
  await restored;
  // The user can be read in each case, so a sign-in that the server accepts also gets confirmed. A
  // path that is not listed answers 404.
  serve({ [path]: [reply], graphql: [{ data: { Me: me } }] });
  // Not awaited yet: whatever waits on a timer goes on only once the clock below is moved.
  const done = run();
  await jest.advanceTimersByTimeAsync(10_000);
  await done;
  // Has to be noted before `logout`, which ends the session so that the next case starts signed
  // out.
  if (store.getState().auth.token) effects.push('signed in');
  await logout();
  await jest.advanceTimersByTimeAsync(0);
  return effects;
}

const otpRequest = { Mobile: '9876543210', Channel: 'sms' } as const;
const unreachable = 'danger: t(ERR_SERVER_UNREACHABLE)';
const codeUsed = 't(Your code may be used up. Please ask for a new one.)';

// The first case shows that the number in the answer, 98, wins over the one in the request. A 202
// arrives with a body that says OK, so the status alone makes it a failure. After a refusal the
// order is `refused`, banner, `reset`.
test.each([
  [
    'loginScreen',
    { result: 'OK', mobile: '98' },
    [['Otp', { mobile: '98', channel: 'sms', referralMobile: '97' }]],
  ],
  ['otpScreen', { result: 'OK' }, ['success: t(otpSentSuccesfully)']],
  [
    'loginScreen',
    { result: 'FAILURE', reason: 'INVALID_CAPTCHA' },
    ['refused', 'danger: t(INVALID_CAPTCHA)', 'reset'],
  ],
  ['loginScreen', 202, [unreachable]],
  ['loginScreen', 'down', ['danger: t(No answer came.) t(Please ask for the code again.)', 'lost']],
] as ['loginScreen' | 'otpScreen', Reply, unknown[]][])(
  'sendOtp from %s, answered %j',
  async (origin, reply, expected) => {
    const options = {
      reset: () => void effects.push('reset'),
      refused: () => void effects.push('refused'),
      lost: () => void effects.push('lost'),
      params: { referralMobile: '97' },
    };
    const run = () => sendOtp(otpRequest, busy, t, origin, options);
    // `sendOtp` switches the spinner off before it shows anything, whatever the answer.
    expect(await effectsOf('sendOtp', reply, run)).toEqual(['busy', 'idle', ...expected]);
  },
);

// The place of "idle" tells the road taken. An answer is acted on first and the spinner goes off
// afterwards; a thrown error switches it off before the banner. An unreadable user record ends
// like a lost answer, since the code may be used up by then.
test.each([
  [signedIn, {}, ['idle', 'signed in']],
  [{ ...signedIn, user: 'broken' }, {}, ['idle', `danger: t(No answer came.) ${codeUsed}`]],
  [
    { result: 'OK', action: 'REGISTER', mobile: '98', otpId: 'o1' },
    { referralMobile: '97' },
    [['Register', { mobile: '98', otpId: 'o1', referralMobile: '97' }], 'idle'],
  ],
  [
    { result: 'OK', action: 'REGISTER' },
    { isExistingUserFlow: true },
    ['warning: t(This number is not registered. Please use the New User tab to sign up.)', 'idle'],
  ],
  [{ result: 'OK', action: 'RETRY' }, {}, ['danger: t(ERR_INVALID_OTP)', 'idle']],
  [{ result: 'OK', action: 'NEW' }, {}, [unreachable, 'idle']],
  [
    { result: 'FAILURE', reason: 'ERR_ROLE_NOT_ALLOWED' },
    {},
    [
      'danger: t(This account is not authorised to access the app. Please contact your referrer or administrator.)',
      'idle',
    ],
  ],
  [{ result: 'FAILURE', reason: 'ERR_OTHER' }, {}, ['danger: t(ERR_OTHER)', 'idle']],
  [{ result: 'FAILURE' }, {}, [unreachable, 'idle']],
  [406, {}, ['idle', 'danger: t(Exceeded max otp requests. Please try again after 10 minutes.)']],
  [204, {}, [unreachable, 'idle']],
  ['down', {}, ['idle', `danger: t(No answer came.) ${codeUsed}`]],
] as [Reply, object, unknown[]][])('otpLogin answered %j', async (reply, params, expected) => {
  // Gives each case a code of its own. The "broken" case leaves its number and code behind as
  // unanswered; with one code for all, the later RETRY case would be told that the code is used up
  // instead of ERR_INVALID_OTP.
  const Otp = JSON.stringify(reply);
  const run = () => otpLogin({ Mobile: '98', Otp, ReqId: 'r' }, t, busy, { ...params });
  expect(await effectsOf('otpLogin', reply, run)).toEqual(['busy', ...expected]);
});

// Of `CODE:WRONG_PASSWORD` only the part before the colon is translated and shown. 201 is an
// answer and gets its banner before "idle"; 429 and 401 are thrown and get it after.
test.each([
  [signedIn, ['idle', 'signed in']],
  [{ result: 'PWD_CHANGE', username: 'asha' }, [['SecurePasswd', { username: 'asha' }], 'idle']],
  [{ result: 'FAILURE', reason: 'CODE:WRONG_PASSWORD' }, ['danger: t(CODE)', 'idle']],
  [201, [unreachable, 'idle']],
  [429, ['idle', 'danger: t(ERR_TOO_MANY_REQUESTS)']],
  [401, ['idle', unreachable]],
] as [Reply, unknown[]][])('passwordLogin answered %j', async (reply, expected) => {
  const credentials = { UserName: 'asha', Password: 'p' };
  const seen = await effectsOf('login', reply, () => passwordLogin(credentials, t, busy));
  expect(seen).toEqual(['busy', ...expected]);
});

// The reason is cut at the colon here too, but shown untranslated. `changedAt` is the time of the
// call, so any number will do.
test.each([
  [{ result: 'OK' }, [['PasswdLogin', { changedAt: expect.any(Number) }]]],
  [{ result: 'FAILURE', reason: 'TOO_SHORT: eight at least' }, ['danger: TOO_SHORT']],
  [{ result: 'FAILURE' }, ['danger: t(Request failed)']],
  [406, ['danger: t(ERR_NOT_SERVICABLE)']],
] as [Reply, unknown[]][])('securepasswrd answered %j', async (reply, expected) => {
  const credentials = { UserName: 'asha', Password: 'p' };
  const seen = await effectsOf('forcepasswordchange', reply, () => securepasswrd(credentials, t, busy));
  expect(seen).toEqual(['busy', 'idle', ...expected]);
});

const registration = {
  UserName: '',
  Email: '',
  ReferralMobile: '',
  Mobile: '',
  OtpId: '',
  Role: '',
  Referrer: '',
};

// A LOBBY answer without `user` is enough: `register` stores the token alone and the user is then
// read through graphql. The reason `toString` is a name that plain objects inherit; it must end in
// the general text, not in a looked-up function. A 404 is shown as an alert instead of a banner.
test.each([
  [
    { result: 'OK', action: 'LOBBY', token },
    ['idle', ['Ruzuraroing', { screen: 'CommonDashboard' }], 'signed in'],
  ],
  [
    { result: 'OK', action: 'REGISTER', mobile: '98', otpId: 'o2' },
    ['idle', ['Register', { mobile: '98', otpId: 'o2' }]],
  ],
  [
    { result: 'FAILURE', reason: 'ERR_DUP_EMAIL: asha@example.com' },
    ['idle', 'danger: t(This email address is already registered. Please use a different email.)'],
  ],
  [{ result: 'FAILURE', reason: 'toString' }, ['idle', 'danger: t(Registration failed. Please try again.)']],
  [{ result: 'OTHER', reason: 'CODE: detail' }, ['idle', 'danger: t(CODE)']],
  [404, ['idle', ['alert', 't(ERR_SERVER_UNREACHABLE)', 't(Request failed with status code 404)']]],
] as [Reply, unknown[]][])('register answered %j', async (reply, expected) => {
  const seen = await effectsOf('register', reply, () => register(registration, t, busy));
  expect(seen).toEqual(['busy', ...expected]);
});

test.each([
  [{ code: 1, data: 'data:image/png;base64,', captchaId: 'c1' }, []],
  [{ code: 3, reason: 'BLOCKED' }, ['danger: t(BLOCKED)']],
  [406, ['danger: t(ERR_NOT_SERVICABLE)']],
  ['down', []],
] as [Reply, unknown[]][])('getCaptcha answered %j', async (reply, expected) => {
  let captcha: unknown;
  const run = async () => (captcha = await fetchCaptcha(t));
  expect(await effectsOf('getCaptcha', reply, run)).toEqual(expected);
  // Whatever was flashed, and a missing answer too, has to give null. A captcha that is accepted
  // comes back as sent, its base64 address untouched.
  expect(captcha).toEqual(expected.length || reply === 'down' ? null : reply);
});

// The type `image/svg+xml;utf8` is kept and `;base64` added to it. `%E2%82%B9` is decoded as one
// run, because its three bytes make a single ₹. The percent sign in `100%` has no hex digits after
// it and must stay; decoding the whole text at once would throw on it.
test('a captcha that is written out in its address reaches Android in base64', async () => {
  serve({ getCaptcha: [{ code: 1, data: 'data:image/svg+xml;utf8,<svg width="100%">%E2%82%B9</svg>' }] });
  expect(await fetchCaptcha(t)).toEqual({
    code: 1,
    data: `data:image/svg+xml;utf8;base64,${Buffer.from('<svg width="100%">₹</svg>').toString('base64')}`,
  });
});

test('a sign-in leaves the session on the phone', async () => {
  serve({ otpLogin: [signedIn], graphql: [{ data: { Me: me } }] });
  await otpLogin({ Mobile: '98', Otp: '1234', ReqId: 'r' }, t, busy);
  // `id` comes from the claims in the token, `me` from the user record in the answer.
  expect(await Promise.all(['token', 'id', 'me'].map((key) => getItem(key)))).toEqual([token, '7', me]);
  await logout();
});

// Three late ends for the password attempt: a session for another user, a change of screen and a
// thrown error. `ask` has to drop all of them.
test.each([
  { result: 'OK', token: tokenFor('8'), user: JSON.stringify({ ...me, Id: '8' }) },
  { result: 'PWD_CHANGE', username: 'asha' },
  429,
])('who got in by a code hears nothing more of a slow password: %j', async (reply) => {
  const login = later();
  serve({ login: [login.reply], otpLogin: [signedIn], graphql: [{ data: { Me: me } }] });
  // Left waiting on purpose. The code sign-in below begins a new session meanwhile, so the session
  // number that `ask` noted no longer fits when the password answer arrives.
  const slow = passwordLogin({ UserName: 'asha', Password: 'p' }, t, busy);
  await otpLogin({ Mobile: '98', Otp: '1234', ReqId: 'r' }, t, busy);
  effects.length = 0;
  login.arrive(reply);
  await slow;
  // The one thing left of the slow attempt is its spinner going off.
  expect(effects).toEqual(['idle']);
  expect(await getItem('token')).toBe(token);
  await logout();
});

// The name lookup swallows its errors, so it runs first, while the session still stands; `sendOtp`
// passes its 401 on to `endOn401`.
test('a 401 ends the session in sendOtp, not in getReferrerName', async () => {
  serve({ sendOtp: [401], getReferrerName: [401] });
  setAuth({ me, token });
  expect(await getReferrerName('98')).toBeNull();
  expect(store.getState().auth.token).toBe(token);
  await sendOtp(otpRequest, busy, t, 'loginScreen');
  expect(store.getState().auth.token).toBeNull();
});

const account = { UserName: 'asha', Email: 'a@b.in', ReferralMobile: '', Role: 'POS', Referrer: '' };

test.each([
  ['otpLogin', () => otpLogin({ Mobile: '98', Otp: '1234', ReqId: 'r' }, t, busy)],
  ['register', () => register({ ...account, Mobile: '98', OtpId: 'o' }, t, busy)],
])('%s says so when the user cannot be read, and a second try needs no new code', async (path, run) => {
  effects.length = 0;
  // The server would refuse a second request with RETRY. The second run can therefore succeed only
  // if it goes on from the kept sign-in, this time with the user readable.
  const seen = serve({
    [path]: [signedIn, { result: 'OK', action: 'RETRY' }],
    graphql: ['down', { data: { Me: me } }],
  });
  await run();
  expect(effects).toContain(unreachable);
  expect(store.getState().auth.token).toBeNull();

  await run();
  expect(store.getState().auth.token).toBe(token);

  // Once it has let the user in, the code is the server's to judge again.
  await logout();
  await run();
  expect(store.getState().auth.token).toBeNull();
  // Three runs, two requests: the first and the one after `logout`. The run between them sent
  // none.
  expect(seen.filter((request) => request.path === path)).toHaveLength(2);
});

const exists = 't(Your account may already exist. Please log in with your mobile number to see.)';
const changed = 't(Your password may already be changed. Please log in with the new one to see.)';

// Each row uses a number or user name of its own, since the lost attempt is recognised by it. The
// reasons are ones that the server may give when the first try went through after all.
test.each([
  ['otpLogin', 'ERR_INVALID_OTP', codeUsed, () => otpLogin({ Mobile: '96', Otp: '1', ReqId: 'r' }, t, busy)],
  ['register', 'OTP_NOT_FOUND', exists, () => register({ ...account, Mobile: '96', OtpId: 'x' }, t, busy)],
  [
    'forcepasswordchange',
    'ERR_PERMISSION',
    changed,
    () => securepasswrd({ UserName: 'ravi', Password: 'p' }, t, busy),
  ],
])('%s goes out once, and what it used up is not blamed on the user', async (path, reason, text, run) => {
  effects.length = 0;
  const seen = serve({ [path]: ['down', { result: 'FAILURE', reason }] });
  await run();
  // Checked before the second run, which sends a request of its own: the lost one was not repeated
  // by itself.
  expect(seen).toHaveLength(1);
  await run();
  expect(effects.filter((effect) => String(effect).startsWith('danger'))).toEqual([
    `danger: t(No answer came.) ${text}`,
    `danger: ${text}`,
  ]);
});
