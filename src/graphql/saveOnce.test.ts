import { ApolloClient, InMemoryCache } from '@apollo/client';
import { waitFor } from '@testing-library/react-native';

import { Alert, type AlertButton } from '@/platform/alert';
import * as deviceStore from '@/platform/deviceStore';
import { showMessage } from '@/utils/flash';
import { MAYBE_SAVED, STILL_IN_DOUBT } from '@/utils/plainWords';

import { getMutationFromObj, getQueryFromObj } from './builder';
import { doubts } from './doubts';
import { links } from './links';
import { outcomeOf } from './outcome';
import { readRows } from './readRows';
import type { Manners, Recovery } from './saveOnce';

jest.mock('@/platform/alert', () => ({ Alert: { alert: jest.fn() } }));
jest.mock('@/utils/flash');
jest.mock('@/utils/navigation');

type Note = { Id: string; LeadId: string; Text: string };
type Answer = { InsertNote: Note };
type Variables = { Input: Omit<Note, 'Id'> };

const fields = { Id: true, LeadId: true, Text: true };
const mutation = (name: string) =>
  getMutationFromObj<Answer, Variables>(name, fields, null, { Input: 'Map' });
const INSERT = mutation('InsertNote');
const NOTES = getQueryFromObj<{ Notes: { Notes: Note[] } }, { Filters: object }>('Notes', { Notes: fields });

const newClient = () =>
  new ApolloClient({ cache: new InMemoryCache(), link: links, devtools: { enabled: false } });
let client = newClient();

/** What the server holds, and the fate of the next mutation and of every query. */
let notes: Note[] = [];
let sent: string[] = [];
let next: 'answered' | 'lost' | 'never arrived' = 'answered';
let canRead = true;

beforeEach(async () => {
  jest.clearAllMocks();
  await doubts.forget();
  notes = [];
  sent = [];
  next = 'answered';
  canRead = true;
  client = newClient();
  globalThis.fetch = ((_address: string, { body }: { body: string }) => {
    const { query, variables } = JSON.parse(body) as { query: string; variables: Variables };
    const reply = (answer: object) =>
      Promise.resolve({ status: 200, text: () => Promise.resolve(JSON.stringify(answer)) });
    if (!query.startsWith('mutation'))
      return reply(canRead ? { data: { Notes: { Notes: notes } } } : { errors: [{ message: 'ERR_SERVER' }] });
    const name = /{\s*(\w+)/.exec(query)![1]!;
    const fate = next;
    next = 'answered';
    sent.push(variables.Input.Text);
    const note = { Id: `n${sent.length}`, ...variables.Input };
    if (fate !== 'never arrived') notes.push(note);
    return fate === 'answered'
      ? reply({ data: { [name]: { __typename: 'Note', ...note } } })
      : Promise.reject(new TypeError('lost'));
  }) as unknown as typeof fetch;
});

const save = (
  Text: string,
  recovery: Manners & Recovery<Answer, Variables> = {},
  document = INSERT,
  LeadId = 'lead',
) =>
  outcomeOf(client.mutate({ mutation: document, variables: { Input: { LeadId, Text } }, context: recovery }));
const questions = () => jest.mocked(Alert.alert).mock.calls;
const flashes = () => jest.mocked(showMessage).mock.calls.map(([{ message }]) => message);
const settled = () => new Promise((resolve) => setTimeout(resolve, 100));
const press = (text: string) =>
  questions()
    .at(-1)![2]!
    .find((button: AlertButton) => button.text === text)!.onPress!();

test('after a lost answer the user is asked before the same goes out again, whatever was typed since', async () => {
  next = 'lost';
  expect(await save('Call')).toMatchObject({ ok: false, unanswered: true });
  expect(flashes()).toEqual([MAYBE_SAVED]);
  await save('For another lead', {}, INSERT, 'other');
  expect(questions()).toEqual([]);

  const twice = [save('Call him'), save('Call him')];
  await settled();
  press('Cancel');
  expect((await Promise.all(twice))[1]).toMatchObject({ ok: false, unanswered: true });
  const again = save('Call him');
  await settled();
  press('Send again');
  expect(await again).toMatchObject({ ok: true });
  expect(await save('Call her')).toMatchObject({ ok: true });
  expect(questions()).toHaveLength(2);
  expect(sent).toEqual(['Call', 'For another lead', 'Call him', 'Call her']);
  expect(flashes()).toHaveLength(1);
});

test('a mutation that sets values goes out again without a question, unless it says otherwise', async () => {
  const UPDATE = mutation('UpdateNote');
  next = 'lost';
  await save('One', {}, UPDATE);
  await save('One', {}, UPDATE);
  expect(sent).toHaveLength(2);
  next = 'lost';
  const context = { repeat: false };
  await save('Two', context, UPDATE);
  void save('Two', context, UPDATE);
  await settled();
  expect(questions()).toHaveLength(1);
  expect(sent).toHaveLength(3);
});

test('a value that goes out again for want of an answer does not undo a later one', async () => {
  const UPDATE = mutation('UpdateNote');
  next = 'never arrived';
  const [first, second] = [
    save('2 lakhs', { repeat: true }, UPDATE),
    save('12 lakhs', { repeat: true }, UPDATE),
  ];
  expect(await first).toMatchObject({ ok: true });
  expect(await second).toMatchObject({ ok: true });
  expect(sent).toEqual(['2 lakhs', '2 lakhs', '12 lakhs']);
});

test('an answer that was on its way during a save does not bring back what stood before it', async () => {
  await save('Old');
  const answer = globalThis.fetch;
  let arrive = () => {};
  const late = new Promise<void>((resolve) => (arrive = resolve));
  globalThis.fetch = (async (...request: Parameters<typeof fetch>) => {
    globalThis.fetch = answer;
    const read = await answer(...request);
    const text = (await read.text()).replace('"Id"', '"__typename":"Note","Id"');
    await late;
    return { status: 200, text: () => Promise.resolve(text) };
  }) as typeof fetch;
  const read = () => client.query({ query: NOTES, variables: { Filters: {} }, fetchPolicy: 'network-only' });
  const first = read();
  await settled();
  await save('New', {}, mutation('UpdateNote'));
  const second = read();
  arrive();
  for (const { data } of await Promise.all([first, second]))
    expect(data?.Notes.Notes.map(({ Text }) => Text)).toEqual(['Old', 'New']);
});

describe('a save that can be looked for', () => {
  const find: Recovery<Answer, Variables>['find'] = async ({ Input }) =>
    (await readRows(client, NOTES, {}))?.filter(({ Text }) => Text === Input.Text);
  const correct = jest.fn((found: Note, { Input }: Variables) => {
    notes = notes.map((note) => (note.Id === found.Id ? { ...note, ...Input } : note));
    return Promise.resolve({ ok: true, data: undefined } as const);
  });

  test('succeeds when it is found, at once or the next time', async () => {
    next = 'lost';
    expect(await save('Call', { find })).toMatchObject({ ok: true, data: { InsertNote: { Id: 'n1' } } });
    expect(flashes()).toEqual([]);

    next = 'lost';
    canRead = false;
    expect(await save('Write', { find })).toMatchObject({ ok: false, unanswered: true });
    expect(await save('Write', { find })).toMatchObject({ ok: false, unanswered: true });
    expect(flashes()).toEqual([MAYBE_SAVED, STILL_IN_DOUBT]);
    canRead = true;
    expect(await save('Write', { find })).toMatchObject({ ok: true, data: { InsertNote: { Id: 'n2' } } });
    expect(sent).toEqual(['Call', 'Write']);
  });

  test('is corrected when it was changed since in its form, until a correction is known to stand', async () => {
    next = 'lost';
    canRead = false;
    await save('Call', { find, correct });
    canRead = true;
    const inAnotherForm = save('Write', { find, correct, form: Symbol('new') });
    await settled();
    press('Cancel');
    expect(await inAnotherForm).toMatchObject({ ok: false });
    expect(correct).not.toHaveBeenCalled();
    correct.mockResolvedValueOnce({
      ok: false,
      unanswered: true,
      code: '',
      error: new Error('lost'),
    } as never);
    expect(await save('Call him', { find, correct })).toMatchObject({ ok: false });
    expect(await save('Call', { find, correct })).toMatchObject({ ok: true });
    expect(correct).toHaveBeenCalledTimes(2);
    expect(notes).toEqual([{ Id: 'n1', LeadId: 'lead', Text: 'Call' }]);

    next = 'lost';
    canRead = false;
    await save('Write', { find, correct });
    canRead = true;
    correct.mockReturnValueOnce(undefined as never);
    const another = save('Something else altogether', { find, correct });
    await settled();
    press('Save another');
    expect(await another).toMatchObject({ ok: true });
    expect(notes.map(({ Text }) => Text)).toEqual(['Call', 'Write', 'Something else altogether']);
  });

  test('is the same one when its subject was corrected, where a form makes only one', async () => {
    const form = Symbol('form');
    next = 'lost';
    canRead = false;
    await save('Call', { find, correct, form, single: true }, INSERT, 'wrong');
    canRead = true;
    await save('Call', { find, correct, form: Symbol('new'), single: true }, INSERT, 'other');
    await save('Call', { find, correct, form, single: true }, INSERT, 'right');
    expect(notes.map(({ LeadId }) => LeadId)).toEqual(['right', 'other']);
    expect(questions()).toEqual([]);
  });

  test('is sent when the server does not hold it, and after a question when it stands as it was', async () => {
    next = 'never arrived';
    await save('Call', { find });
    expect(await save('Call him', { find })).toMatchObject({ ok: true });
    expect(questions()).toEqual([]);

    next = 'lost';
    canRead = false;
    await save('Write', { find });
    canRead = true;
    const question = () => ({ title: 'One stands', text: 'Another?', again: 'Yes' });
    const changed = save('Write him', { find, question });
    await settled();
    press('Yes');
    expect(await changed).toMatchObject({ ok: true });
    expect(questions()).toHaveLength(1);
    expect(notes.map(({ Text }) => Text)).toEqual(['Call him', 'Write', 'Write him']);
  });
});

test('what the open screens show is read again, and stays when that fails', async () => {
  const seen: unknown[] = [];
  const watch = (fetchPolicy: 'cache-and-network' | 'no-cache') =>
    client
      .watchQuery({ query: NOTES, variables: { Filters: {} }, fetchPolicy, errorPolicy: 'all' })
      .subscribe(({ data, loading }) => {
        if (!loading) seen.push((data as { Notes: { Notes: Note[] } } | undefined)?.Notes.Notes.length);
      });
  const lists = [watch('cache-and-network'), watch('no-cache')];
  await waitFor(() => expect(seen).toEqual([0, 0]));
  next = 'lost';
  await save('Call');
  await waitFor(() => expect(seen).toEqual([0, 0, 1, 1]));

  // Five attempts, as far apart as at the least.
  const random = jest.spyOn(Math, 'random').mockReturnValue(0);
  const online = globalThis.fetch;
  globalThis.fetch = () => Promise.reject(new TypeError('offline'));
  void save('Write', {}, INSERT, 'other');
  await new Promise((resolve) => setTimeout(resolve, 3000));
  random.mockRestore();
  expect(seen).toHaveLength(4);

  globalThis.fetch = online;
  notes.push({ Id: 'n2', LeadId: 'other', Text: 'Write' });
  await client.query({ query: NOTES, variables: { Filters: {} }, fetchPolicy: 'network-only' });
  await waitFor(() => expect(seen.slice(4)).toEqual([2, 2]));
  lists.forEach((list) => list.unsubscribe());
});

test('a doubt outlives the app, about money also when it ended before the answer; none outlives a session', async () => {
  const ORDER = mutation('AddTransact');
  const nameOf = (field: string) => `${field} [["LeadId","lead"]]`;
  const restarted = async () => {
    await settled();
    const kept = await deviceStore.getItem('unansweredSaves');
    jest.resetModules();
    const phone = jest.requireMock<typeof deviceStore>('@/platform/deviceStore');
    if (kept) await phone.setItem('unansweredSaves', kept);
    const fresh = jest.requireActual<typeof import('./doubts')>('./doubts').doubts;
    await fresh.ready();
    return ['AddTransact', 'InsertNote'].map((field) => Boolean(fresh.get(nameOf(field))));
  };
  next = 'lost';
  await save('Call');
  next = 'lost';
  await save('Order', {}, ORDER);
  expect(await restarted()).toEqual([true, true]);

  await doubts.forget();
  expect(doubts.get(nameOf('InsertNote'))).toBe(undefined);
  expect(await restarted()).toEqual([false, false]);

  globalThis.fetch = () => new Promise(() => {});
  void save('Call');
  void save('Order', {}, ORDER);
  expect(await restarted()).toEqual([true, false]);
});
