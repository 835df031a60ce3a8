import { noteSaving } from '@/entries/resting';
import { fetchAndCacheRoles } from '@/graphql/roleLevels';
import { Alert } from '@/platform/alert';
import { hideMessage } from '@/utils/flash';
import { statusOf } from '@/utils/http';
import type { Me } from '@/utils/me';
import { rootNavigation, type Params } from '@/utils/navigation';
import { setItem } from '@/utils/storage';
import { GetErrText, GetErrValue, type Translate } from '@/utils/string';

import { forgetCodePage } from './codePage';
import { call, isUnanswered, type Answer } from './http';
import { InitApp } from './init';
import { flash, reasonText, registrationText, statusText, UNREACHABLE, type Reply } from './refusals';
import { beginSession, endOn401, getSessionNumber, readClaims } from './session';

/** Shows and hides the calling screen's spinner. */
type Busy = (on: boolean) => void;

type Opened = Reply & { action: string; token: string; user: string; mobile: string; otpId: string };

const NOT_ALLOWED =
  'This account is not authorised to access the app. Please contact your referrer or administrator.';
const NOT_REGISTERED = 'This number is not registered. Please use the New User tab to sign up.';
const TOO_MANY_CODES = 'Exceeded max otp requests. Please try again after 10 minutes.';

const NO_ANSWER = 'No answer came.';
const CODE_USED = 'Your code may be used up. Please ask for a new one.';
const ACCOUNT_MADE = 'Your account may already exist. Please log in with your mobile number to see.';
const PASSWORD_CHANGED = 'Your password may already be changed. Please log in with the new one to see.';

/**
 * The code or user name of the last attempt that got no answer. The server may have carried it out, and then it refuses
 * the next one for a reason that would mislead: "wrong code", where the code is used up.
 */
let unanswered = '';

/**
 * `call` for somebody who is not signed in yet. Nothing when the user got in by another way meanwhile: what became of
 * this attempt would end that session, or speak of a failure.
 */
async function ask<T extends object>(...request: Parameters<typeof call>): Promise<Answer<T> | undefined> {
  const session = getSessionNumber();
  try {
    const answer = await call<T>(...request);
    return session === getSessionNumber() ? answer : undefined;
  } catch (error) {
    if (session === getSessionNumber()) throw error;
    return undefined;
  }
}

/** What a failed call is to the user, when it may have been carried out all the same. */
function noteLoss(error: unknown, proof: string, maybe: string, t: Translate): string | undefined {
  if (!isUnanswered(error)) return undefined;
  unanswered = proof;
  return `${t(NO_ANSWER)} ${t(maybe)}`;
}

/** The screen shows that a try has begun, and nothing any more of the last one. Its entries rest until it is over. */
function begin(busy: Busy) {
  hideMessage();
  noteSaving();
  busy(true);
}

type Start = {
  token: string;
  /** The user's record as JSON. */
  user?: string;
  fetchRoles?: boolean;
  /** What the user showed for the token, where the server takes that only once. */
  proof?: string;
};

/** A sign-in that the server accepted, but whose user could not be read. The next try goes on from there. */
let unfinished: Start | undefined;

/** Stores the token and lets the app in; the navigator follows the confirmed session by itself. */
async function startSession(start: Start, t: Translate) {
  const { token, user, fetchRoles } = start;
  // Read first: a record that is not readable must leave nothing stored.
  const me = user === undefined ? undefined : (JSON.parse(user) as Me);
  const session = beginSession();
  await setItem('token', token);
  forgetCodePage();
  if (me) {
    await setItem('id', readClaims(token).id ?? '');
    await setItem('me', me);
  }
  if (fetchRoles) void fetchAndCacheRoles();
  const confirmed = await InitApp();
  const stands = session === getSessionNumber();
  unfinished = stands && !confirmed.me ? start : undefined;
  if (!confirmed.me) flash(t(UNREACHABLE));
}

type OtpRequest = {
  Mobile: string;
  Channel: 'whatsapp' | 'sms';
  Signature?: string;
  ReqId?: string;
  Id?: string;
  VerifyValue?: string;
};

type OtpOptions = {
  /** Called with false after a refusal. */
  reset?: (on: boolean) => void;
  /** Called with the answer of a refusal. */
  refused?: (answer: Partial<Reply>) => void;
  /** Called when no answer came: the captcha may have served its turn. */
  lost?: () => void;
  /** Passed on to the next screen. */
  params?: Params;
};

/** Has a one-time password sent. From the sign-in screen the road leads on to "Otp". */
export async function sendOtp(
  request: OtpRequest,
  busy: Busy,
  t: Translate,
  origin: 'loginScreen' | 'otpScreen',
  { reset, refused, lost, params }: OtpOptions = {},
): Promise<void> {
  const session = getSessionNumber();
  begin(busy);
  let answer: Answer<Reply & { mobile: string }> | undefined;
  try {
    answer = await ask('sendOtp', { body: request });
  } catch (error) {
    busy(false);
    if (isUnanswered(error)) {
      flash(`${t(NO_ANSWER)} ${t('Please ask for the code again.')}`);
      return lost?.();
    }
    flash(t(UNREACHABLE));
    return endOn401(error, session);
  }
  busy(false);
  if (!answer) return;
  const { status, data } = answer;
  if (status !== 200) return flash(t(UNREACHABLE));
  if (data.result !== 'OK') {
    refused?.(data);
    flash(reasonText(data.reason, t));
    return reset?.(false);
  }
  if (origin !== 'loginScreen') return flash(t('otpSentSuccesfully'), 'success');
  rootNavigation.navigate('Otp', {
    mobile: data.mobile ?? request.Mobile,
    channel: request.Channel,
    ...params,
  });
}

/** Acts on the answer to a one-time password; the caller switches the spinner off. */
async function enterByOtp({ status, data }: Answer<Opened>, t: Translate, params: Params, proof: string) {
  const { result, action, token, user, mobile, otpId, reason } = data;
  if (status !== 200) flash(t(UNREACHABLE));
  else if (proof === unanswered && (action === 'RETRY' || reason === 'ERR_INVALID_OTP')) flash(t(CODE_USED));
  else if (result === 'FAILURE')
    flash(reason === 'ERR_ROLE_NOT_ALLOWED' ? t(NOT_ALLOWED) : reasonText(reason, t));
  else if (result !== 'OK' || action === 'RETRY') flash(t('ERR_INVALID_OTP'));
  else if (action === 'LOBBY' && token)
    await startSession({ token, user: user ?? '', fetchRoles: true, proof }, t);
  else if (action !== 'REGISTER') flash(t(UNREACHABLE));
  else if (params.isExistingUserFlow) flash(t(NOT_REGISTERED), 'warning');
  else rootNavigation.navigate('Register', { mobile, otpId, ...params });
}

/** Signs in with a one-time password. */
export async function otpLogin(
  request: { Mobile: string; Otp: string; ReqId: string },
  t: Translate,
  busy: Busy,
  params: Params = {},
): Promise<void> {
  const session = getSessionNumber();
  const proof = `${request.Mobile} ${request.Otp}`;
  begin(busy);
  try {
    if (unfinished?.proof === proof) await startSession(unfinished, t);
    else {
      const answer = await ask<Opened>('otpLogin', { body: request });
      if (answer) await enterByOtp(answer, t, params, proof);
    }
    busy(false);
  } catch (error) {
    busy(false);
    if (statusOf(error) === 406) return flash(t(TOO_MANY_CODES));
    flash(noteLoss(error, proof, CODE_USED, t) ?? t(UNREACHABLE));
    await endOn401(error, session);
  }
}

/** Signs in with user name and password. */
export async function passwordLogin(
  request: { UserName: string; Password: string },
  t: Translate,
  busy: Busy,
): Promise<void> {
  begin(busy);
  try {
    const answer = await ask<Opened & { username: string }>('login', { body: request, repeat: true });
    if (!answer) return busy(false);
    const { status, data } = answer;
    const { result, token, user, username, reason } = data;
    if (status !== 200) flash(t(UNREACHABLE));
    else if (result === 'OK' && token) await startSession({ token, user: user ?? '' }, t);
    else if (result === 'PWD_CHANGE') rootNavigation.navigate('SecurePasswd', { username });
    else flash(GetErrValue(reason || UNREACHABLE, t));
    busy(false);
  } catch (error) {
    busy(false);
    flash(t(statusText(error, UNREACHABLE)));
  }
}

/** Sets the new password that the server asked for; the user then signs in with it. */
export async function securepasswrd(
  request: { UserName: string; Password: string },
  t: Translate,
  busy: Busy,
): Promise<void> {
  begin(busy);
  try {
    const { status, data } = await call<Reply>('forcepasswordchange', { body: request });
    busy(false);
    if (status !== 200) flash(t(UNREACHABLE));
    else if (data.result === 'OK') rootNavigation.navigate('PasswdLogin', { changedAt: Date.now() });
    else if (
      request.UserName === unanswered &&
      /^ERR_(PERMISSION|PASSWORD_ALREADY_USED)/.test(data.reason ?? '')
    )
      flash(t(PASSWORD_CHANGED));
    else if (data.reason) flash(GetErrText(data.reason));
    else flash(t('Request failed'));
  } catch (error) {
    busy(false);
    flash(noteLoss(error, request.UserName, PASSWORD_CHANGED, t) ?? t(statusText(error, 'Request failed')));
  }
}

export type Registration = {
  UserName: string;
  Email: string;
  ReferralMobile: string;
  Mobile: string;
  OtpId: string;
  Role: string;
  Referrer: string;
};

/** Creates the account and signs in. */
export async function register(request: Registration, t: Translate, busy: Busy): Promise<void> {
  const session = getSessionNumber();
  const proof = `${request.Mobile} ${request.OtpId}`;
  const enter = async (start: Start) => {
    await startSession(start, t);
    busy(false);
    if (!unfinished) rootNavigation.open({ screen: 'CommonDashboard' });
  };
  begin(busy);
  try {
    if (unfinished?.proof === proof) return await enter(unfinished);
    const { status, data } = await call<Opened>('register', { body: request });
    const { result, action, token, mobile, otpId, reason } = data;
    if (status === 200 && result === 'OK' && action === 'LOBBY' && token) {
      return await enter({ token, fetchRoles: true, proof });
    }
    busy(false);
    if (status !== 200) flash(t(UNREACHABLE));
    else if (proof === unanswered && /^(OTP_NOT_FOUND|ERR_DUP_)/.test(reason ?? '')) flash(t(ACCOUNT_MADE));
    else if (result === 'FAILURE') flash(t(registrationText(reason)));
    else if (result !== 'OK') flash(GetErrValue(reason || UNREACHABLE, t));
    else if (action === 'REGISTER') rootNavigation.navigate('Register', { mobile, otpId });
    else flash(t(UNREACHABLE));
  } catch (error) {
    busy(false);
    await endOn401(error, session);
    const lost = noteLoss(error, proof, ACCOUNT_MADE, t);
    if (lost) flash(lost);
    else Alert.alert(t(UNREACHABLE), GetErrValue(error, t));
  }
}

/** The name behind a referrer's number; null when nobody is known under it. */
export async function getReferrerName(mobile: string): Promise<string | null> {
  try {
    const path = `getReferrerName?mobile=${encodeURIComponent(mobile)}`;
    const { status, data } = await call<Reply & { name: string }>(path, { method: 'GET' });
    return (status === 200 && data.result === 'OK' && data.name) || null;
  } catch {
    return null;
  }
}
