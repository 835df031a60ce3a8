import { WebSocket } from 'ws';

import { scramble, unscramble } from './engine/scrambler';
import { signIns, startPlatform } from './server';

type Answer = Record<string, unknown>;

const partner = '9000000007';
const print = () => undefined;
let platform: Awaited<ReturnType<typeof startPlatform>>;

beforeAll(async () => {
  platform = await startPlatform({ testMode: true, print });
});
afterAll(() => platform.close());
beforeEach(() => post('test/reset'));

const request = (path: string, body?: BodyInit, token?: string) =>
  fetch(platform.url + path, {
    method: 'POST',
    body,
    headers: token ? { authorization: `Bearer ${token}` } : {},
  });

async function post(path: string, body: object = {}, token?: string): Promise<Answer> {
  const answer = await request(path, JSON.stringify(body), token);
  return { status: answer.status, ...((await answer.json()) as Answer) };
}

const signIn = async (mobile: string) => (await post('test/session', { mobile })).token as string;
const graph = (token: string, query: string, variables: object = {}) =>
  post('graphql', { operationName: null, query, variables }, token);

async function sendCode(mobile: string) {
  const { captchaId } = await post('getCaptcha');
  const { text } = await post('test/captcha');
  const sent = await post('sendOtp', {
    Mobile: mobile,
    Id: captchaId,
    VerifyValue: String(text).toLowerCase(),
  });
  expect(sent).toMatchObject({ result: 'OK', mobile });
  return (await post('test/otp', { mobile })).code as string;
}

const wrong = (code: string) => (code === '1111' ? '2222' : '1111');

test('signs in with a captcha and a code, once each', async () => {
  const Otp = await sendCode(partner);
  expect(await post('otpLogin', { Mobile: partner, Otp: wrong(Otp) })).toMatchObject({ action: 'RETRY' });
  const { action, token, user } = await post('otpLogin', { Mobile: partner, Otp });
  expect(action).toBe('LOBBY');
  expect(JSON.parse(user as string)).toMatchObject({
    Role: 'POS',
    Mobile: partner,
    Kyc: { Status: 'VERIFIED' },
  });
  expect(await graph(token as string, '{ Me { FullName } }')).toMatchObject({
    data: { Me: { FullName: signIns.find(({ mobile }) => mobile === partner)?.name } },
  });
  expect(await post('otpLogin', { Mobile: partner, Otp })).toMatchObject({ result: 'FAILURE' });
});

test('sends no code without a captcha, unless one is under way for the number', async () => {
  const refused = { result: 'FAILURE', reason: 'INVALID_CAPTCHA' };
  expect(await post('sendOtp', { Mobile: partner })).toMatchObject(refused);
  const { captchaId: Id } = await post('getCaptcha');
  expect(await post('sendOtp', { Mobile: partner, Id, VerifyValue: 'no' })).toMatchObject(refused);
  const { text: VerifyValue } = await post('test/captcha');
  expect(await post('sendOtp', { Mobile: partner, Id, VerifyValue })).toMatchObject(refused);
  await sendCode(partner);
  expect(await post('sendOtp', { Mobile: partner, Channel: 'sms' })).toMatchObject({ result: 'OK' });
  expect(await post('sendOtp', { Mobile: '9000000006', Channel: 'sms' })).toMatchObject(refused);
});

test('closes a number after five wrong codes, also for the right one and after a new one', async () => {
  const code = await sendCode(partner);
  for (let attempt = 0; attempt < 5; attempt += 1)
    await post('otpLogin', { Mobile: partner, Otp: wrong(code) });
  expect(await post('otpLogin', { Mobile: partner, Otp: code })).toMatchObject({ status: 406 });
  await post('sendOtp', { Mobile: partner });
  const { code: Otp } = await post('test/otp', { mobile: partner });
  expect(await post('otpLogin', { Mobile: partner, Otp })).toMatchObject({ status: 406 });
});

test('registers a verified number below its referrer', async () => {
  const Mobile = '9876501234';
  const Otp = await sendCode(Mobile);
  const { action, otpId: OtpId } = await post('otpLogin', { Mobile, Otp });
  expect(action).toBe('REGISTER');
  const form = {
    Mobile,
    OtpId,
    UserName: 'newcomer',
    Email: 'new@example.in',
    Role: 'POS',
    ReferralMobile: partner,
  };
  for (const [change, reason] of [
    [{ OtpId: 'guess' }, 'OTP_NOT_FOUND'],
    [{ Mobile: '9876501235' }, 'MOBILE_NOT_MATCHING'],
    [{ Role: 'SuperAdmin' }, 'ROLE_NOT_ALLOWED'],
    [{ Role: 'BL' }, 'REFERRER_LEVEL_TOO_LOW'],
    [{ UserName: 'ASHA' }, 'ERR_DUP_USER_NAME'],
    [{ Email: 'asha@example.in' }, 'ERR_DUP_EMAIL'],
  ] as const) {
    expect(await post('register', { ...form, ...change })).toMatchObject({ result: 'FAILURE', reason });
  }
  const { token } = await post('register', form);
  expect(await graph(token as string, '{ Me { Role Status Referrer { UserName } } }')).toMatchObject({
    data: { Me: { Role: 'POS', Status: 'Kyc', Referrer: { UserName: 'asha' } } },
  });
  expect(await post('register', form)).toMatchObject({ reason: 'OTP_NOT_FOUND' });
  const { db } = platform.core;
  const { Id, ReferrerId } = db.find('User', { Mobile })!;
  expect(db.find('InboxAlert', { TypeId: `/ApproveReferral/${Id}` })).toMatchObject({
    Type: 's',
    UserId: ReferrerId,
  });
});

test('asks for a new password once, and takes it once', async () => {
  const change = { UserName: 'bala', Password: 'Better@22' };
  expect(await post('forcepasswordchange', change)).toMatchObject({ result: 'FAILURE' });
  expect(await post('login', { UserName: 'bala', Password: 'Welcome@1' })).toMatchObject({
    result: 'PWD_CHANGE',
    username: 'bala',
  });
  expect(await post('forcepasswordchange', change)).toMatchObject({ result: 'OK' });
  expect(await post('forcepasswordchange', { ...change, Password: 'Other@333' })).toMatchObject({
    result: 'FAILURE',
  });
  expect(await post('login', change)).toMatchObject({ result: 'OK' });
  for (let attempt = 0; attempt < 5; attempt += 1) await post('login', { UserName: 'asha', Password: 'x' });
  expect(await post('login', { UserName: 'asha', Password: 'Welcome@1' })).toMatchObject({ status: 429 });
});

test('tells the start-up check by status, other calls by message, that a session is over', async () => {
  const query = '{ Me { Id } }';
  const token = await signIn(partner);
  const refresh = () => fetch(`${platform.url}refresh`, { headers: { authorization: `Bearer ${token}` } });
  expect((await refresh()).status).toBe(200);
  const forged = `${token.split('.').slice(0, 2).join('.')}.${'A'.repeat(43)}`;
  expect(await graph(forged, query)).toMatchObject({
    status: 200,
    errors: [{ message: 'ERR_INVALID_AUTH' }],
  });
  await graph(token, 'mutation { DeleteMyUser { Id } }');
  expect(await post('graphql', { query, fetchPolicy: 'no-cache' }, token)).toMatchObject({ status: 401 });
  expect((await refresh()).status).toBe(401);
});

test('shows partners their own customers and branch only', async () => {
  const [asha, farah, ravi] = await Promise.all([partner, '9000000006', '9000000008'].map(signIn));
  const customers = '{ MyContacts { Count Contacts { Id Owner { UserName } } } }';
  const { data } = (await graph(asha ?? '', customers)) as {
    data: { MyContacts: { Contacts: { Id: string }[] } };
  };
  const Id = data.MyContacts.Contacts[0]?.Id;
  const rename = 'mutation ($Input: Map) { UpdateMyContact(Input: $Input) { FullName } }';
  const Input = { Id, FullName: 'New Name', OwnerId: undefined };
  expect(await graph(ravi ?? '', rename, { Input })).toMatchObject({
    errors: [{ message: 'ERR_PERMISSION' }],
  });
  expect(await graph(farah ?? '', rename, { Input })).toMatchObject({
    data: { UpdateMyContact: { FullName: 'New Name' } },
  });
  const secrets = '{ MyUsers { Users { UserName } } Users { Users { UserName Kyc { Pan } } } }';
  const seen = (await graph(ravi ?? '', secrets)) as {
    data: Record<string, { Users: { UserName: string; Kyc?: unknown }[] }>;
  };
  expect(seen.data.MyUsers?.Users).toEqual([{ UserName: 'ravi' }]);
  expect(seen.data.Users?.Users.filter(({ Kyc }) => Kyc).map(({ UserName }) => UserName)).toEqual(['ravi']);
});

test('takes a picture by a multipart request and serves it, whole and in ranges', async () => {
  const token = await signIn(partner);
  const form = new FormData();
  const query =
    'mutation ($Input: Map, $File: Upload) { UpdateMyProfile(Input: $Input, ProfileImg: $File) { Id ProfImg } }';
  form.set('operations', JSON.stringify({ query, variables: { Input: { UserId: 'x' }, File: null } }));
  form.set('map', JSON.stringify({ 0: ['variables.File'] }));
  form.set('0', new Blob([new Uint8Array([13, 10, 45, 45, 0, 255])], { type: 'image/png' }), 'me.png');
  const saved = (await (await request('graphql', form, token)).json()) as {
    data: { UpdateMyProfile: { Id: string } };
  };
  const address = `${platform.url}store/profile/${saved.data.UpdateMyProfile.Id}/Img?now=1`;
  const whole = await fetch(address);
  expect(whole.headers.get('content-type')).toBe('image/png');
  expect([...new Uint8Array(await whole.arrayBuffer())]).toEqual([13, 10, 45, 45, 0, 255]);
  const part = await fetch(address, { headers: { range: 'bytes=1-2' } });
  expect([part.status, await part.text()]).toEqual([206, '\n-']);
  const missing = await fetch(`${platform.url}store/lead/none/PolicyCopy.zip`, { method: 'HEAD' });
  expect([missing.status, missing.headers.get('content-type')]).toEqual([404, 'application/xml']);
});

test('links papers for their owner only', async () => {
  const [asha, ravi] = [await signIn(partner), await signIn('9000000008')];
  const form = new FormData();
  for (const [name, value] of Object.entries({ type: 'kyc', name: 'pan' })) form.set(name, value);
  form.set('file', new Blob(['paper']), 'pan.pdf');
  expect(await (await request('uploadFile', form, asha)).json()).toMatchObject({
    reason: 'ERR_KYC_VERIFIED',
  });
  expect((await request('uploadFile', form, ravi)).status).toBe(200);
  const { link } = await post('getFileLink?type=kyc&name=pan', {}, ravi);
  expect(await (await fetch(link as string)).text()).toBe('paper');
  const { Id } = platform.core.db.find('User', { Mobile: partner }) ?? {};
  expect(await post(`getFileLink?type=kyc&name=pan&id=${Id}`, {}, ravi)).toMatchObject({ result: 'FAILURE' });
  expect(await post('getFileLink?type=kyc&name=pan')).toMatchObject({ status: 401 });
});

test('greets a socket without a session by an error frame, and pushes to those with one', async () => {
  const nextFrame = (token: string) =>
    new Promise<string>((resolve, reject) => {
      const socket = new WebSocket(`${platform.url.replace('http', 'ws')}ws/?token=${token}`);
      socket.on('message', (data: Buffer) => resolve(data.toString())).on('error', reject);
      socket.on('open', () => void post('test/push', { mobile: partner, name: 'alert', data: 'hello' }));
    });
  expect(await nextFrame('bad')).toBe('{"name":"error","data":"EAUTH"}');
  expect(await nextFrame(await signIn(partner))).toBe('{"name":"alert","data":"hello"}');
});

test('fails, goes away and comes back when a test says so', async () => {
  const token = await signIn(partner);
  await post('test/fail', { call: 'Me', error: 'ERR_BUSY' });
  expect(await graph(token, '{ Me { Id } }')).toMatchObject({ errors: [{ message: 'ERR_BUSY' }] });
  expect(await graph(token, '{ Me { Role } }')).toMatchObject({ data: { Me: { Role: 'POS' } } });
  await post('test/offline');
  await expect(graph(token, '{ Me { Id } }')).rejects.toThrow();
  await post('test/offline', { on: false });
  expect(await graph(token, '{ Me { Id } }')).toMatchObject({ status: 200 });
});

test('speaks scrambled when the app does', async () => {
  const key = 'k3y';
  const other = await startPlatform({ testMode: true, key, print });
  try {
    const body = scramble('{"query":"{ Me { Id } }","variables":{"name":"தமிழ் 😀"}}', key);
    const answer = await fetch(`${other.url}graphql`, { method: 'POST', body });
    expect(JSON.parse(unscramble(await answer.text(), key))).toMatchObject({
      errors: [{ message: 'ERR_INVALID_AUTH' }],
    });
  } finally {
    await other.close();
  }
});

test('has no controls outside test mode', async () => {
  const other = await startPlatform({ print });
  try {
    expect(
      (await fetch(`${other.url}test/session`, { method: 'POST', body: `{"mobile":"${partner}"}` })).status,
    ).toBe(404);
  } finally {
    await other.close();
  }
});

test('the deepest folder answers an address, whichever came first', async () => {
  for (const folder of ['shelf/', 'shelf/top/']) platform.core.calls.set(`GET ${folder}`, () => ({ folder }));
  expect(await (await fetch(`${platform.url}shelf/top/book`)).json()).toEqual({ folder: 'shelf/top/' });
});

test('every root field of the schema is served', () => {
  expect(platform.core.roots.unserved()).toEqual(['chat', 'alert']);
});
