import { minuteMs } from '../engine/clock';
import { hashPassword, isPassword } from '../engine/passwords';
import type { Rec } from '../engine/records';
import type { Api } from '../engine/rules';
import { asText } from '../engine/values';
import { Reply, type WebRequest } from '../engine/web';
import { captchasOf } from './captcha';
import { Codes } from './codes';
import { openPartnerFile } from './partners';
import { askReferrer } from './plots.referrals';

const signUpRoles = ['POS', 'BL', 'SBL', 'CBL', 'BP', 'SBP', 'CBP', 'CP', 'ECP', 'BC'];
const isMobile = (text: string) => /^[6-9]\d{9}$/.test(text);
const fail = (reason: string) => ({ result: 'FAILURE', reason });
const text = (request: WebRequest, name: string) => asText(request.body[name]).trim();

/** The record as the start-up query asks for it. */
const me = `{ Me { Id Role ProfImg Status PosId IsPasswordSet UserName FullName Email Mobile ReferrerId
  RequiresReferralApproval ReferralStatus CreatedAt EmployeeId
  Kyc { Pan PanStatus Aadhaar AadhaarStatus Education EducationStatus BankName BankAccNo AccHolder Ifsc BankStatus Status Reason }
  Profile { DoB Sex Address District State Pincode Status }
  PosInsurance { Result Status OtherPos TermsAgreed } UserFcm { FcmId } CrReport { Id ExpScore }
  Employee { Id AllowWfh } } }`;

export default function signIn(api: Api) {
  const { db, call, control, run, sessions, callFor, print } = api;
  const captchas = captchasOf(db);
  const codes = new Codes();
  /** Wrong passwords by user name, and who may replace an outdated one. */
  const misses = new Map<string, number[]>();
  const mayReplace = new Map<string, number>();

  const byName = (name: string) =>
    db
      .all('User')
      .find(({ UserName, Status }) => Status !== 'Deleted' && UserName?.toLowerCase() === name.toLowerCase());

  async function welcome(user: Rec<'User'>) {
    const answer = await run(me, callFor(user));
    return { result: 'OK', action: 'LOBBY', token: sessions.issue(user), user: JSON.stringify(answer.Me) };
  }

  // Only the vehicle look-up sends `skipIp`.
  call('POST getCaptcha', ({ body }) => captchas.issue(body.skipIp ? 4 : 5));

  call('POST sendOtp', (request) => {
    const mobile = text(request, 'Mobile');
    if (!isMobile(mobile)) return fail('ERR_INVALID_MOBILE');
    const { Id, VerifyValue } = request.body;
    // A resend carries no captcha: the code under way vouches for it.
    const isResend = !Id && codes.isPending(mobile);
    if (!isResend && !captchas.solves(Id, VerifyValue)) return fail('INVALID_CAPTCHA');
    const code = codes.send(mobile);
    if (!code) return fail('ERR_TOO_MANY_REQUESTS');
    print(
      `One-time password for ${mobile}: ${code} (${request.body.Channel === 'sms' ? 'SMS' : 'WhatsApp'})`,
    );
    return { result: 'OK', mobile };
  });

  call('POST otpLogin', async (request) => {
    const mobile = text(request, 'Mobile');
    const verdict = codes.check(mobile, text(request, 'Otp'));
    if (verdict === 'locked') return new Reply(406, fail('ERR_NOT_SERVICABLE'));
    if (verdict === 'missing') return fail('ERR_INVALID_OTP');
    if (verdict === 'wrong') return { result: 'OK', action: 'RETRY' };
    if (db.find('User', { $deletedMobile: mobile })) return fail('ERR_USER_DELETED');
    const user = db.find('User', { Mobile: mobile });
    if (!user) return { result: 'OK', action: 'REGISTER', mobile, otpId: codes.verify(mobile) };
    return user.Status === 'Blocked' ? fail('ERR_ROLE_NOT_ALLOWED') : welcome(user);
  });

  call('POST login', async (request) => {
    const name = text(request, 'UserName').toLowerCase();
    const recent = (misses.get(name) ?? []).filter((time) => time > Date.now() - 5 * minuteMs);
    if (recent.length >= 5) return new Reply(429, fail('ERR_TOO_MANY_REQUESTS'));
    const user = byName(name);
    if (!user || !isPassword(asText(request.body.Password), user.$password)) {
      misses.set(name, [...recent, Date.now()]);
      return fail('ERR_LOGIN:Wrong user name or password');
    }
    misses.delete(name);
    if (user.Status === 'Blocked') return fail('ERR_ROLE_NOT_ALLOWED');
    if (!user.$passwordIsOld) return welcome(user);
    mayReplace.set(user.Id, Date.now() + 10 * minuteMs);
    return { result: 'PWD_CHANGE', username: user.UserName };
  });

  call('POST forcepasswordchange', (request) => {
    const user = byName(text(request, 'UserName'));
    if (!user || (mayReplace.get(user.Id) ?? 0) < Date.now()) return fail('ERR_PERMISSION');
    const password = asText(request.body.Password);
    if (password.length < 8) return fail('ERR_MIN_PWD');
    if (isPassword(password, user.$password)) return fail('ERR_PASSWORD_ALREADY_USED');
    mayReplace.delete(user.Id);
    db.update('User', user.Id, { $password: hashPassword(password), $passwordIsOld: false });
    return { result: 'OK' };
  });

  call('GET refresh', ({ call: caller }) =>
    caller
      ? { result: 'OK', token: sessions.issue(caller.me, caller.session) }
      : new Reply(401, fail('ERR_INVALID_AUTH')),
  );

  call('GET getReferrerName', ({ query }) => {
    const user = db.find('User', { Mobile: query.get('mobile') ?? '' });
    return user ? { result: 'OK', name: user.FullName } : fail('ERR_NO_RECORDS');
  });

  call('POST register', (request) => {
    const [mobile, UserName, email, role] = ['Mobile', 'UserName', 'Email', 'Role'].map((name) =>
      text(request, name),
    );
    const verified = codes.verifiedMobile(request.body.OtpId);
    if (!verified) return fail('OTP_NOT_FOUND');
    if (!mobile) return fail('MOBILE_NOT_FOUND');
    if (mobile !== verified) return fail('MOBILE_NOT_MATCHING');
    if (!UserName) return fail('USERNAME_NOT_FOUND');
    if (!email) return fail('EMAIL_NOT_FOUND');
    if (!role || !signUpRoles.includes(role)) return fail('ROLE_NOT_ALLOWED');
    if (byName(UserName)) return fail('ERR_DUP_USER_NAME');
    if (db.all('User').some(({ Email }) => Email?.toLowerCase() === email.toLowerCase()))
      return fail('ERR_DUP_EMAIL');
    if (db.find('User', { Mobile: mobile })) return fail('ERR_DUP_MOBILE');
    const referrer =
      db.find('User', { Mobile: text(request, 'ReferralMobile') }) ?? byName(text(request, 'Referrer'));
    if (referrer && !callFor(referrer).reaches(role)) return fail('REFERRER_LEVEL_TOO_LOW');
    codes.forget(request.body.OtpId);
    const user = db.insert('User', {
      UserName,
      Mobile: mobile,
      Email: email,
      Role: role,
      Status: 'Kyc',
      ReferrerId: referrer?.Id,
      RequiresReferralApproval: Boolean(referrer),
      ReferralStatus: referrer ? 'Pending' : 'Approved',
    });
    openPartnerFile(db, user);
    askReferrer(api, user);
    return { result: 'OK', action: 'LOBBY', token: sessions.issue(user) };
  });

  control('otp', ({ mobile }) => ({ code: codes.last(asText(mobile)) }));
  control('expireOtp', ({ mobile }) => codes.expire(asText(mobile)));
  control('captcha', () => ({ text: captchas.latest }));
}
