import { ApolloClient, InMemoryCache } from '@apollo/client';

import { stayOffline } from '@/entries/offlineScreens';
import { forgetTyped, holdsTyped, noteTyped } from '@/entries/typed';
import { makeUploadFile } from '@/platform/uploadFile';
import { serverConfig } from '@/settings';
import { showMessage } from '@/utils/flash';
import { getCurrentRoute, isInFront, replace } from '@/utils/navigation';
import { MAYBE_SAVED, NO_CONNECTION, WENT_WRONG } from '@/utils/plainWords';
import { removeItem, setItem } from '@/utils/storage';
import { changeAuth } from '@/utils/store';
import { ZERO_DATE, ZERO_DAY, ZERO_ID } from '@/utils/string';

import { getMutationFromObj, getQueryFromObj } from './builder';
import { ec } from './enc';
import { links } from './links';
import { outcomeOf, type Failure } from './outcome';
import { readRecords } from './readRows';
import { readQuietly } from './reload';
import { sessionGate } from './sessionGate';
import type { RequestWishes } from './wishes';

jest.mock('@/utils/flash');
jest.mock('@/utils/navigation');

const query = getQueryFromObj('Count');
const mutation = getMutationFromObj('Save', null, null, { Input: 'Map' });
const variables = { Input: { Name: 'தமிழ்' } };

type Reply = { body?: unknown; status?: number } | 'no connection' | 'no answer';
const fetchMock = jest.fn<Promise<Response>, [string, RequestInit]>();
const logout = jest.fn();
let session = { generation: 1, number: 1 };
let users = 0;
/** What one user has sent is nothing to the next. */
const becomeSomebodyElse = () => changeAuth({ me: { Id: String((users += 1)) } as never, token: 'first' });

/** The server's replies, the last of which it repeats. */
function reply(...replies: Reply[]) {
  fetchMock.mockImplementation(() => {
    const next = (replies.length > 1 ? replies.shift() : replies[0])!;
    if (next === 'no connection') return Promise.reject(new TypeError('fetch failed'));
    if (next === 'no answer') return new Promise(() => {});
    const { body = { data: { Count: 1, Save: 1 } }, status = 200 } = next;
    const text = typeof body === 'string' ? body : JSON.stringify(body);
    return Promise.resolve({ status, headers: new Headers(), text: () => Promise.resolve(text) } as Response);
  });
}
const errors = (...messages: string[]) => ({ body: { errors: messages.map((message) => ({ message })) } });

/** Runs an operation to its end, waiting times included. */
async function run(operation: 'query' | 'mutation', context: RequestWishes = {}) {
  const client = new ApolloClient({ cache: new InMemoryCache(), link: links, devtools: { enabled: false } });
  const outcome = (
    operation === 'query' ? client.query({ query, context }) : client.mutate({ mutation, variables, context })
  ).then(
    () => 'answered',
    (error: Error) => error.message,
  );
  await jest.advanceTimersByTimeAsync(200_000);
  return outcome;
}

const headersOf = (call: number) => fetchMock.mock.calls[call]?.[1].headers as Record<string, string>;
const flashes = () => jest.mocked(showMessage).mock.calls.map(([{ message }]) => message);

beforeEach(async () => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  globalThis.fetch = fetchMock as unknown as typeof fetch;
  session = { generation: 1, number: 1 };
  sessionGate.set({
    logout,
    getLoginGeneration: () => session.generation,
    getSessionNumber: () => session.number,
  });
  jest.mocked(getCurrentRoute).mockReturnValue({ key: 'task', name: 'TaskView', params: { Id: 'x' } });
  jest.mocked(isInFront).mockImplementation((key) => getCurrentRoute()?.key === key);
  await setItem('token', 'first');
  becomeSomebodyElse();
});

afterEach(() => {
  jest.useRealTimers();
  serverConfig.k = '';
});

describe('requests', () => {
  test('carry the token of the moment, the JSON text and its length in bytes', async () => {
    reply({});
    await run('mutation');
    await removeItem('token');
    await run('query');
    const { body } = fetchMock.mock.calls[0]![1];
    expect(JSON.parse(body as string)).toEqual({
      query: 'mutation ($Input: Map) {\n  Save(Input: $Input)\n}',
      variables,
    });
    expect(headersOf(0)).toMatchObject({
      authorization: 'Bearer first',
      'content-length': String(Buffer.byteLength(body as string)),
    });
    expect(headersOf(1).authorization).toBe('');
  });

  test('and answers are scrambled with a key', async () => {
    serverConfig.k = 'key';
    reply({ body: ec('{"data":{"Count":1}}') });
    expect(await run('query')).toBe('answered');
    expect(fetchMock.mock.calls[0]![1].body).toBe(ec({ variables: {}, query: '{\n  Count\n}' }));
  });
});

describe('when no answer can be read', () => {
  test.each<[Reply, 'query' | 'mutation', number, RequestWishes?]>([
    ['no connection', 'query', 5],
    ['no connection', 'query', 5, { isRepeated: true }],
    ['no connection', 'mutation', 1],
    ['no answer', 'query', 5],
    ['no answer', 'query', 1, { isRepeated: true }],
    ['no answer', 'mutation', 1],
    [{ body: '<html>', status: 502 }, 'query', 5],
    [{ body: '<html>', status: 502 }, 'mutation', 1],
    [{ ...errors('ERR_X'), status: 500 }, 'query', 1],
  ])('%j: a %s goes out %i times', async (failure, operation, times, context = {}) => {
    reply(failure);
    expect(await run(operation, context)).not.toBe('answered');
    expect(fetchMock).toHaveBeenCalledTimes(times);
  });

  test('a later attempt that succeeds is all that the user notices', async () => {
    reply('no connection', 'no answer', {});
    expect(await run('query')).toBe('answered');
    expect(replace).not.toHaveBeenCalled();
  });

  test.each<[Reply, string]>([
    ['no connection', 'Network request failed'],
    ['no answer', 'Request timeout'],
  ])('%s leads to the offline screen, once', async (failure, message) => {
    reply(failure);
    expect(await run('query')).toBe(message);
    expect(replace).toHaveBeenCalledWith('OfflineScreen', {
      fromScreen: 'TaskView',
      fromParams: { Id: 'x' },
    });
    jest.mocked(getCurrentRoute).mockReturnValue({ key: 'offline', name: 'OfflineScreen' });
    await run('query');
    expect(replace).toHaveBeenCalledTimes(1);
  });

  test('a screen that was opened since does not give way for the one that asks', async () => {
    reply('no connection');
    jest.mocked(getCurrentRoute).mockReturnValueOnce({ key: 'home', name: 'CommonDashboard' });
    await run('query');
    expect(await run('query', { askedOn: 'home' })).toBe('Network request failed');
    expect([replace, showMessage].map((tell) => jest.mocked(tell).mock.calls)).toEqual([[], []]);
  });

  test('a mutation that only sets values may ask for repeats', async () => {
    reply('no connection', 'no answer', {});
    expect(await run('mutation', { repeat: true })).toBe('answered');
    expect(flashes()).toEqual([]);
  });

  test.each<[RequestWishes, boolean]>([
    [{}, false],
    [{ repeat: true }, true],
    [{ repeat: 'by hand' }, true],
  ])('sent with %j, a text is lost with its form: %s', async (context, isLost) => {
    noteTyped('task', 'Name', { place: '', worth: 'text', before: 'old', now: () => variables.Input.Name });
    reply('no connection');
    await run('mutation', context);
    expect(holdsTyped('task')).toBe(isLost);
    forgetTyped('task');
  });

  test('a screen stays for as long as something holds it', async () => {
    reply('no connection');
    const releases = [stayOffline('task'), stayOffline('task')];
    const releaseOther = stayOffline('below');
    releases[0]!();
    await Promise.all([run('query'), run('query')]);
    expect(replace).not.toHaveBeenCalled();
    expect(flashes()).toEqual([NO_CONNECTION]);
    releases[1]!();
    await run('query');
    releaseOther();
    expect(replace).toHaveBeenCalledTimes(1);
  });

  test('a refused token ends the session, where there is one', async () => {
    reply({ body: 'Unauthorized', status: 401 });
    await run('query');
    expect(logout).toHaveBeenCalledTimes(1);
    await removeItem('token');
    await run('query');
    expect(logout).toHaveBeenCalledTimes(1);
  });
});

describe('a failed mutation', () => {
  test.each<[Reply, string, Partial<Failure>]>([
    ['no connection', MAYBE_SAVED, { unanswered: true, code: '' }],
    ['no answer', MAYBE_SAVED, { unanswered: true }],
    [{ body: '<html>', status: 500 }, MAYBE_SAVED, { unanswered: true }],
    [{ body: 'Too large', status: 413 }, WENT_WRONG, { unanswered: false }],
    [{ ...errors('ERR_SERVER'), status: 500 }, WENT_WRONG, { unanswered: false, code: 'ERR_SERVER' }],
    [errors('ERR_NO_RECORDS'), 'This record could not be found.', { code: 'ERR_NO_RECORDS' }],
    [errors('ERR_PAN:Please check the PAN', 'ERR_SECOND'), 'Please check the PAN', { code: 'ERR_PAN' }],
  ])('%j keeps its screen and says one thing', async (failure, message, facts) => {
    reply(failure);
    const client = new ApolloClient({
      cache: new InMemoryCache(),
      link: links,
      devtools: { enabled: false },
    });
    const outcome = outcomeOf(client.mutate({ mutation, variables }));
    await jest.advanceTimersByTimeAsync(200_000);
    expect(await outcome).toMatchObject({ ok: false, ...facts });
    becomeSomebodyElse();
    await run('mutation', { silent: true });
    expect(flashes()).toEqual([message]);
    expect(replace).not.toHaveBeenCalled();
  });
});

describe('errors that the server answers', () => {
  test('are shown one by one, except those that screens deal with', async () => {
    reply(errors('ERR_FIRST', 'ERR_NO_RECORDS', 'ERR_X:INVALID_PAN', 'ERR_PERMISSION', 'ERR_DUP_USERNAME'));
    await run('query');
    expect(flashes()).toEqual([
      'First',
      'Invalid Pan ',
      'Username already taken. Please choose another one.',
    ]);
    expect(logout).not.toHaveBeenCalled();
  });

  test.each(['unAuthorized', 'ERR_INVALID_AUTH'])('%s ends a confirmed session only', async (message) => {
    reply(errors(message));
    session.generation = 0;
    await run('query');
    expect(logout).not.toHaveBeenCalled();
    session.generation = 1;
    await run('query');
    expect(logout).toHaveBeenCalledTimes(1);
    expect(showMessage).not.toHaveBeenCalled();
  });

  test('change nothing once another session has begun', async () => {
    fetchMock.mockImplementation(() => {
      session.number += 1;
      return Promise.resolve({
        status: 200,
        headers: new Headers(),
        text: () => Promise.resolve(JSON.stringify(errors('ERR_INVALID_AUTH', 'ERR_FIRST').body)),
      } as Response);
    });
    await run('query');
    expect(logout).not.toHaveBeenCalled();
    expect(showMessage).not.toHaveBeenCalled();
  });

  test.each([
    ['while it is on its way', (change: () => void) => change()],
    ['during the wait before a repeat', (change: () => void) => setTimeout(change, 50)],
  ])('a request is not repeated under a session that began %s', async (_when, at) => {
    fetchMock.mockImplementation(() => {
      at(() => (session.number += 1));
      return Promise.reject(new TypeError('fetch failed'));
    });
    await run('mutation', { repeat: true });
    expect(fetchMock).toHaveBeenCalledTimes(1);
    expect(flashes()).toEqual([]);
  });
});

test('files travel as parts of a form whose type the system writes', async () => {
  const parts: [string, unknown][] = [];
  const headers: string[] = [];
  const wait = jest.spyOn(globalThis, 'setTimeout');
  class FakeRequest extends EventTarget {
    status = 200;
    responseText = '{"data":{"Save":1}}';
    upload = new EventTarget();
    open() {}
    setRequestHeader(name: string) {
      headers.push(name);
    }
    send(form: FormData) {
      parts.push(...(form as unknown as Iterable<[string, unknown]>));
      expect(wait).toHaveBeenCalledWith(expect.any(Function), 60_000);
      this.dispatchEvent(new Event('load'));
    }
  }
  class FakeForm extends Array<[string, unknown]> {
    append(name: string, value: unknown) {
      this.push([name, value]);
    }
  }
  const { XMLHttpRequest, FormData } = globalThis;
  Object.assign(globalThis, { XMLHttpRequest: FakeRequest, FormData: FakeForm });

  const file = makeUploadFile({ uri: 'file:///pan.jpg' }, 'pan.jpg', 'image/jpeg');
  const client = new ApolloClient({ cache: new InMemoryCache(), link: links, devtools: { enabled: false } });
  await client.mutate({
    mutation: getMutationFromObj('Save', null, null, { Input: 'Map', File: 'Upload' }),
    variables: { File: file, Input: { Name: 'x', Pages: [file] } },
    context: { headers: { 'Content-Type': 'application/json' } },
  });
  Object.assign(globalThis, { XMLHttpRequest, FormData });

  const [operations, map, part] = parts.map(([, value]) => value);
  expect(JSON.parse(operations as string)).toMatchObject({
    variables: { File: null, Input: { Name: 'x', Pages: [null] } },
  });
  expect(JSON.parse(map as string)).toEqual({
    [parts[2]![0]]: ['variables.File', 'variables.Input.Pages.0'],
  });
  expect(part).toBe(file);
  expect(headers).toEqual(['authorization']);
});

test.each<[string, unknown, unknown?]>([
  ['null in a list', [null, { Id: 'a', Marks: [1, null] }], [{ Id: 'a', Marks: [1, null] }]],
  [
    'an empty record inside another one',
    [{ Id: 'a', Owner: { Id: ZERO_ID, Name: '', Role: { Id: ZERO_ID, Since: ZERO_DATE } } }],
    [{ Id: 'a', Owner: null }],
  ],
  [
    'one that says so in other words',
    [{ Policy: { Id: '', Premium: '0.00', Start: ZERO_DAY } }],
    [{ Policy: null }],
  ],
  ['one without a word', [{ Policy: { Id: null, Premium: null } }], [{ Policy: null }]],
  ['itself: a sum without an identifier', [{ Total: { Amount: 0 }, Owner: { Id: '', Name: '0.05' } }]],
  // A grouped row has no identifier of its own, and a part of one may say something all the same.
  ['itself: a row', [{ Id: ZERO_ID, Count: 0 }]],
  ['itself: a part that says something', [{ Id: 'a', Owner: { Id: ZERO_ID, Name: 'Asha' } }]],
  ['itself: the answer', { Id: ZERO_ID }],
])('a record that is not there is read as none where it comes as %s', async (_how, Leads, read = Leads) => {
  reply({ body: { data: { Leads } } });
  const client = new ApolloClient({ cache: new InMemoryCache(), link: links, devtools: { enabled: false } });
  const answer = client.query({ query: getQueryFromObj('Leads'), fetchPolicy: 'no-cache' });
  await jest.advanceTimersByTimeAsync(1000);
  expect((await answer).data).toEqual({ Leads: read });
});

describe('an error beside the data', () => {
  const lead = (path?: (string | number)[], message = 'ERR_NO_RECORDS') => ({
    data: { Count: { Id: 'a', Owner: null }, Save: { Id: 'a', Owner: null } },
    errors: [{ message, path }],
  });
  const failed = { body: { data: { Count: null, Save: null }, errors: [{ message: 'ERR_NO_RECORDS' }] } };

  const noRows = { data: { Count: { Count: 0, Leads: [] } }, errors: [{ message: 'ERR_BUSY' }] };
  const refused = {
    data: { Count: { Count: 0, Leads: null } },
    errors: [{ message: 'ERR_PERMISSION', path: ['Count', 'Leads'] }],
  };
  const taken = { data: { Save: null }, errors: [{ message: 'ERR_NO_RECORDS', path: ['Save', 'Owner'] }] };

  test.each<[string, Reply, 'query' | 'mutation', string, string[]]>([
    ['a missing owner', { body: lead(['Count', 'Owner']) }, 'query', 'answered', []],
    [
      'an owner that cannot be read',
      { body: lead(['Count', 'Owner'], 'ERR_BUSY') },
      'query',
      'answered',
      ['Busy'],
    ],
    ['a missing owner', { body: lead(['Save', 'Owner']) }, 'mutation', 'answered', []],
    [
      'an owner that cannot be read',
      { body: lead(['Save', 'Owner'], 'ERR_BUSY') },
      'mutation',
      'answered',
      [],
    ],
    ['a missing owner without a path', { body: lead() }, 'mutation', 'answered', []],
    ['what may be the save', { body: lead(undefined, 'ERR_BUSY') }, 'mutation', 'ERR_BUSY', ['Busy']],
    ['what may be the save', { body: lead(['Save'], 'ERR_BUSY') }, 'mutation', 'ERR_BUSY', ['Busy']],
    ['a record that is not there', failed, 'query', 'ERR_NO_RECORDS', []],
    ['a part, without a path', { body: lead(undefined, 'ERR_BUSY') }, 'query', 'answered', ['Busy']],
    ['a list without rows', { body: noRows }, 'query', 'ERR_BUSY', ['Busy']],
    ['its rows', { body: refused }, 'query', 'ERR_PERMISSION', []],
    ['a missing owner that took the record along', { body: taken }, 'mutation', MAYBE_SAVED, [MAYBE_SAVED]],
  ])('about %s: %j to a %s is %s', async (_about, answer, operation, outcome, told) => {
    reply(answer);
    expect(await run(operation)).toBe(outcome);
    expect(flashes()).toEqual(told);
  });

  test.each([
    ['ERR_NO_RECORDS', 'answered'],
    ['ERR_PERMISSION: Not yours', 'answered'],
    ['ERR_BUSY', 'ERR_BUSY'],
  ])('says to a save that an owner is missing, or fails it: %s', async (message, expected) => {
    reply({ body: lead(['Count', 'Owner'], message) });
    const client = new ApolloClient({
      cache: new InMemoryCache(),
      link: links,
      devtools: { enabled: false },
    });
    const document = getQueryFromObj('Count', { Id: true, Owner: { Id: true } });
    const readings = [readRecords(client, document, {}), readQuietly(client, { query: document })].map(
      (reading) =>
        reading.then(
          () => 'answered',
          (error: Error) => error.message,
        ),
    );
    await jest.advanceTimersByTimeAsync(1000);
    expect(await Promise.all(readings)).toEqual([expected, expected]);
    expect(flashes()).toEqual([]);
  });

  test('about a missing owner leaves a correction saved, which needs no record to be found', async () => {
    reply({ body: taken });
    expect(await run('mutation', { repeat: true })).toBe('answered');
    expect(fetchMock).toHaveBeenCalledTimes(1);
  });
});

test('a page that shows what was saved does not put a failure in place of the success', async () => {
  const client = new ApolloClient({ cache: new InMemoryCache(), link: links, devtools: { enabled: false } });
  client.writeQuery({ query, data: { Count: 1 } });
  const read = () => client.query({ query, fetchPolicy: 'network-only' }).catch(() => undefined);
  reply({});
  await client.mutate({ mutation, variables });
  reply(errors('ERR_BUSY'));
  await read();
  expect(flashes()).toEqual([]);
  // Once the page was read again, its next failure is news.
  reply({});
  await read();
  reply(errors('ERR_BUSY'));
  await read();
  expect(flashes()).toEqual(['Busy']);
});
