import { ApolloClient, InMemoryCache } from '@apollo/client';

import { Alert, type AlertButton } from '@/platform/alert';
import * as deviceStore from '@/platform/deviceStore';
import * as network from '@/platform/network';
import { showMessage } from '@/utils/flash';
import {
  LOOKING,
  MAYBE_SAVED,
  NO_CONNECTION,
  NOT_SAVED,
  STILL_IN_DOUBT,
  STILL_SAVING,
  STILL_SENDING,
} from '@/utils/plainWords';
import { changeAuth, store } from '@/utils/store';

import { getMutationFromObj, getQueryFromObj } from './builder';
import { doubts } from './doubts';
import { links } from './links';
import { outcomeOf, type Failure, type Outcome } from './outcome';
import { sessionGate } from './sessionGate';
import { changedBy, ITS_ID, stepOf, storedIn, type Trace } from './trace';
import type { Form, Manners } from './wishes';

jest.mock('@/platform/alert', () => ({ Alert: { alert: jest.fn() } }));
jest.mock('@/platform/network', () => ({ isOffline: jest.fn() }));
jest.mock('@/utils/flash');
jest.mock('@/utils/navigation');

type Note = { Id: string; LeadId: string; Text: string };
type Input = Partial<Note>;
type Answer = { InsertNote: Note };

const fields = { Id: true, LeadId: true, Text: true, CreatedAt: true };
const mutation = (name: string) =>
  getMutationFromObj<Answer, { Input: Input }>(name, fields, null, { Input: 'Map' });
const INSERT = mutation('InsertNote');
const UPDATE = mutation('UpdateNote');
const NOTES = getQueryFromObj<{ Notes: { Notes: Note[] } }, { Filters: object }>('Notes', { Notes: fields });

let client: ApolloClient;
/** What the server holds, what it was sent, and the fate of the next mutations and of every query: without a refusal the server is down. */
let notes: (Note & { CreatedAt?: string })[] = [];
let sent: string[] = [];
let fates: (
  | 'lost'
  | 'late'
  | 'after its time-out'
  | 'never arrived'
  | 'refused'
  | 'slow'
  | 'slowly refused'
)[] = [];
let canRead = true;
let refusal = '';
/** Identifiers are never used again. */
let [users, made] = [0, 0];

const reply = (answer: object, status = 200) =>
  Promise.resolve({
    status,
    headers: new Headers(),
    text: () => Promise.resolve(JSON.stringify(answer)),
  });

function carryOut(name: string, { Id, ...Input }: Input): object {
  if (name === 'DeleteNote') notes = notes.filter((note) => note.Id !== Id);
  if (Id && name !== 'DeleteNote') {
    notes = notes.map((note) => (note.Id === Id ? { ...note, ...Input } : note));
    return notes.find((note) => note.Id === Id)!;
  }
  const note = { LeadId: 'lead', Text: '', ...Input, Id: `n${(made += 1)}`, CreatedAt: new Date().toJSON() };
  if (name !== 'DeleteNote') notes.push(note);
  return note;
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  jest.mocked(network.isOffline).mockResolvedValue(false);
  // Each test is another user's: what one has sent is nothing to the next.
  changeAuth({ me: { Id: `user ${(users += 1)}` } as never, token: 'token' });
  [notes, sent, fates, canRead, refusal] = [[], [], [], true, ''];
  client = new ApolloClient({ cache: new InMemoryCache(), link: links, devtools: { enabled: false } });
  globalThis.fetch = ((_address: string, { body }: { body: string }) => {
    const { query, variables } = JSON.parse(body) as { query: string; variables: { Input: Input } };
    if (!query.startsWith('mutation')) {
      if (canRead) return reply({ data: { Notes: { Notes: notes } } });
      return refusal ? reply({ errors: [{ message: refusal }] }) : reply({ data: null }, 503);
    }
    const name = /{\s*(\w+)/.exec(query)![1]!;
    const fate = fates.shift();
    sent.push(variables.Input.Text ?? name);
    const later = <Result>(result: () => Result) =>
      new Promise((resolve) => {
        setTimeout(resolve, 5000);
      }).then(result);
    const refuse = () => reply({ errors: [{ message: 'ERR_TEXT: Too long' }] });
    if (fate === 'refused') return refuse();
    if (fate === 'slowly refused') return later(refuse);
    if (name === 'DeleteNote' && !notes.some(({ Id }) => Id === variables.Input.Id))
      return reply({ errors: [{ message: 'ERR_NO_RECORDS' }] });
    const answer = () => carryOut(name, variables.Input);
    if (fate === 'late') setTimeout(answer, 8000);
    if (fate === 'after its time-out') {
      setTimeout(answer, 45_000);
      return new Promise(() => {});
    }
    if (!fate) return reply({ data: { [name]: { __typename: 'Note', ...answer() } } });
    if (fate === 'slow') {
      const done = answer();
      return later(() => reply({ data: { [name]: { __typename: 'Note', ...done } } }));
    }
    if (fate === 'lost') answer();
    return Promise.reject(new TypeError('lost'));
  }) as unknown as typeof fetch;
});
afterEach(() => jest.useRealTimers());

const listed = (Text: string): Trace => ({ label: Text, find: storedIn(NOTES, { Filters: {} }, { Text }) });
const save = (
  Text: string,
  context: Manners & { form?: Form; trace?: Trace } = {},
  LeadId = 'lead',
  document = INSERT,
) => outcomeOf(client.mutate({ mutation: document, variables: { Input: { LeadId, Text } }, context }));
/** The outcome, which is there once that much time has gone by. */
async function after<Result>(outcome: Promise<Result>, time = 1000) {
  await jest.advanceTimersByTimeAsync(time);
  return outcome;
}
const questions = () => jest.mocked(Alert.alert).mock.calls.map(([title, text]) => [title, text]);
const flashes = () => jest.mocked(showMessage).mock.calls.map(([{ message }]) => message);
/** Answers the question, which comes once the server has certainly done with the earlier save. */
async function press(text: string) {
  await jest.advanceTimersByTimeAsync(20_000);
  const buttons = jest.mocked(Alert.alert).mock.lastCall![2] as AlertButton[];
  buttons.find((button) => button.text === text)!.onPress!();
}
/** Begins a session; the function that is given back ends it, and begins the next. */
function signIn() {
  let session = 1;
  sessionGate.set({ logout: () => {}, getLoginGeneration: () => 1, getSessionNumber: () => session });
  return () => void (session += 1);
}
const textsOf = () => notes.map(({ Text }) => Text);

describe('a save that only the user can find', () => {
  const order = (label: string) => ({ trace: { label, subject: 'account' } });

  test('is asked about before the same goes out, also when another one was answered in between', async () => {
    fates = ['lost'];
    expect(await after(save('600', order('SWP of ₹600')))).toMatchObject({ ok: false, unanswered: true });
    expect(flashes()).toEqual([MAYBE_SAVED]);
    await save('For another account', { trace: { subject: 'other' } }, 'another');
    const other = save('500', { ...order('SWP of ₹500'), form: {} });
    await jest.advanceTimersByTimeAsync(15_000);
    expect(questions()).toEqual([]);
    expect(flashes()).toEqual([MAYBE_SAVED, LOOKING]);
    await press("I'll check first");
    expect(await other).toMatchObject({ ok: false });
    const again = save('600', order('SWP of ₹600'));
    await press('Yes, it did');
    expect(await again).toMatchObject({ ok: true });
    expect(sent).toEqual(['600', 'For another account']);
    expect(questions()).toHaveLength(2);
    expect(questions()[1]).toEqual([
      'Did this go through?',
      expect.stringMatching(/^SWP of ₹600, \d\d:\d\d\. The network failed, so the app cannot tell\.$/),
    ]);
    expect(await after(save('600', order('SWP of ₹600')))).toMatchObject({ ok: true });
    expect(questions()).toHaveLength(2);
  });

  test('is asked about where another screen sends the same by another mutation', async () => {
    fates = ['lost'];
    await after(save('600', order('SWP of ₹600')));
    const again = save('600', order('SWP of ₹600'), 'lead', mutation('PlaceNote'));
    await press("I'll check first");
    expect(await again).toMatchObject({ ok: false });
    expect(sent).toEqual(['600']);
  });

  test('is not ended by the answer to another one', async () => {
    fates = ['lost'];
    await after(save('600', order('600')));
    const other = save('500', order('500'));
    await press('Yes, send this too');
    expect(await other).toMatchObject({ ok: true });
    fates = ['lost'];
    await after(save('700', order('700')));
    const form = {};
    await after(save('Elsewhere', { form }, 'elsewhere'));
    const again = save('700', order('700'));
    await press('No, send it');
    expect(await again).toMatchObject({ ok: true });
    expect(sent).toEqual(['600', '500', '700', 'Elsewhere', '700']);
  });

  test('belongs to its user, and outlasts the app', async () => {
    fates = ['lost'];
    await after(save('600', order('600')));
    changeAuth({ me: { Id: 'somebody else' } as never, token: 'token' });
    expect(await after(save('600', order('600')))).toMatchObject({ ok: true });

    const kept = JSON.parse((await deviceStore.getItem('unansweredSaves'))!) as object[];
    expect(kept.at(-1)).toMatchObject({ name: 'InsertNote', label: '600', user: `user ${users}` });
  });
});

describe('a save that stands in a list', () => {
  test.each([
    ['lost', 1000, { ok: true }, []],
    ['late', 12_000, { ok: true }, [LOOKING]],
    ['never arrived', 40_000, { ok: false, unanswered: false }, [LOOKING, NOT_SAVED]],
  ] as const)('%s: the user learns what became of it', async (fate, time, outcome, said) => {
    fates = [fate];
    const given = { form: {}, trace: listed('Call') };
    expect(await after(save('Call', given), time)).toMatchObject(outcome);
    expect(flashes()).toEqual(said);
    expect(await after(save('Call', given))).toMatchObject({ ok: true });
    expect(questions()).toEqual([]);
  });

  test.each([
    ['never arrived', true, NOT_SAVED],
    ['after its time-out', false, MAYBE_SAVED],
  ] as const)('is named when its form was left meanwhile: %s', async (fate, isListed, outcome) => {
    const form = {};
    [fates, canRead] = [[fate], isListed];
    const lost = save('Call', { form, trace: listed('Call') });
    await jest.advanceTimersByTimeAsync(1000);
    await doubts.leave(form, false);
    await after(lost, 60_000);
    expect(flashes().at(-1)).toBe(`Call: ${outcome}`);
  });

  test('holds up the next one until the server has done with it', async () => {
    const form = {};
    fates = ['late'];
    canRead = false;
    await after(save('Pay 500', { form, trace: listed('Pay 500') }), 3000);
    expect(await after(save('Pay 500', { form, trace: listed('Pay 500') }))).toMatchObject({ ok: false });
    expect(flashes()).toEqual([MAYBE_SAVED, STILL_IN_DOUBT]);
    canRead = true;
    expect(await after(save('Pay 500', { form, trace: listed('Pay 500') }), 12_000)).toMatchObject({
      ok: true,
      data: { InsertNote: { Text: 'Pay 500' } },
    });
    expect(sent).toEqual(['Pay 500']);
  });

  test.each(['ERR_PERMISSION', 'Unknown column'])(
    'is asked about where its list is refused: %s',
    async (no) => {
      const given = { form: {}, trace: listed('Call') };
      fates = ['lost'];
      [canRead, refusal] = [false, no];
      expect(await after(save('Call', given), 20_000)).toMatchObject({ ok: false, unanswered: true });
      const again = save('Call', given);
      await press('Yes, it did');
      expect(await again).toMatchObject({ ok: true });
      expect(sent).toEqual(['Call']);
    },
  );

  const traceOf = (Text: string) => ({ ...listed(Text), correct: changedBy(UPDATE, { Text }) });
  const loseFrom = async (form: Form, text: string) => {
    fates = ['lost'];
    canRead = false;
    await after(save(text, { form, trace: traceOf(text) }));
    canRead = true;
  };

  test.each([
    ['123456789', '0123456789'],
    ['asha rao', 'Asha Rao'],
    ['26/12/2026', '2026-12-26'],
  ])('takes the least correction: %s to %s', async (first, corrected) => {
    const form = {};
    await loseFrom(form, first);
    expect(await after(save(corrected, { form, trace: traceOf(corrected) }))).toMatchObject({ ok: true });
    expect(textsOf()).toEqual([corrected]);

    await loseFrom(form, first);
    const uncorrected = save(corrected, { form, trace: listed(corrected) });
    await press("I'll check first");
    expect(await uncorrected).toMatchObject({ ok: false });
    expect(questions()).toEqual([['Already saved', expect.stringContaining(`too: ${corrected}?`)]]);
  });

  test('takes what was changed since in its form, and is asked about in another', async () => {
    let form: Form = {};
    const lose = (text: string) => loseFrom(form, text);
    await lose('Call');
    const changed = await after(save('Call him', { form, trace: traceOf('Call him') }, 'corrected'));
    expect(changed).toMatchObject({ ok: true, data: { InsertNote: { Text: 'Call him' } } });
    expect(textsOf()).toEqual(['Call him']);

    // Its screen came back after a restart.
    form = { screen: 'key' };
    await lose('Ring');
    await doubts.leave(form, true);
    form = { screen: 'key' };
    expect(await after(save('Ring him', { form, trace: traceOf('Ring him') }))).toMatchObject({ ok: true });
    expect(textsOf()).toEqual(['Call him', 'Ring him']);

    // What was taken back since is emptied.
    await lose('Tell');
    const variables = { Input: { Text: 'Tell him' } };
    const context = { form, trace: traceOf('Tell him') };
    await after(client.mutate({ mutation: INSERT, variables, context }));
    expect(notes.at(-1)).toMatchObject({ Text: 'Tell him', LeadId: '' });

    await lose('Write');
    const another = save('Meet', { form: {}, trace: traceOf('Meet') });
    await press('Save this too');
    expect(await another).toMatchObject({ ok: true });
    expect(textsOf()).toEqual(['Call him', 'Ring him', 'Tell him', 'Write', 'Meet']);
  });

  test('is asked about where what was changed makes it another one, and still answers for itself', async () => {
    const form = {};
    const traceOfAnother = (text: string) => ({ ...listed(text), correct: () => Promise.resolve(undefined) });
    await loseFrom(form, 'Call Latha');
    const another = save('Call Arun', { form, trace: traceOfAnother('Call Arun') });
    await press("I'll check first");
    expect(await another).toMatchObject({ ok: false });
    const same = save('Call Latha', { form, trace: traceOfAnother('Call Latha') });
    expect(await after(same)).toMatchObject({ ok: true });
    expect(textsOf()).toEqual(['Call Latha']);
  });

  test.each([
    ['is still awaited', 0],
    ['came to nobody', 9000],
  ])('is corrected after a new sign-in, when its answer %s', async (_case, time) => {
    const endSession = signIn();
    const send = (Text: string, form: Form) =>
      save(Text, { form, trace: { ...listed(Text), correct: changedBy(UPDATE, { Text }) } });
    const form = { screen: 'key' };
    fates = ['slow'];
    void send('Ring', form);
    await jest.advanceTimersByTimeAsync(1000);
    endSession();
    await doubts.leave(form, true);
    await jest.advanceTimersByTimeAsync(time);
    expect(await after(send('Ring him', { screen: 'key' }))).toMatchObject({ ok: true });
    expect(textsOf()).toEqual(['Ring him']);
  });

  test('is not mistaken for an equal one that was answered before, be it in the last run', async () => {
    await save('Call', { trace: listed('Call') });
    fates = ['never arrived'];
    expect(await after(save('Call', { trace: listed('Call') }), 40_000)).toMatchObject({ ok: false });
    expect(notes).toHaveLength(1);
    await jest.isolateModulesAsync(async () => {
      const { doubts: ofNextRun } = await import('./doubts');
      await ofNextRun.ready();
      expect(ofNextRun.hasAnswered(notes[0]!.Id)).toBe(true);
    });
  });
});

describe('what is entered again before the first is answered', () => {
  const payout = (label: string) => ({ form: {}, trace: { ...listed(label), subject: 'Ravi' } });

  test('is sent only once its user knows that the first stands', async () => {
    fates = ['slow'];
    const first = save('Pay 500', payout('Pay 500'));
    await jest.advanceTimersByTimeAsync(1000);
    const corrected = save('Pay 50', payout('Pay 50'));
    const another = save('Pay 70', { form: {}, trace: listed('Pay 70') }, 'Kala');
    expect(await after(another)).toMatchObject({ ok: true });
    await press("I'll check first");
    expect(await first).toMatchObject({ ok: true });
    expect(await corrected).toMatchObject({ ok: false, unanswered: false });
    expect(questions()).toEqual([
      ['Already saved', expect.stringMatching(/^Pay 500, .* save this too: Pay 50\?$/)],
    ]);
    expect(textsOf()).toEqual(['Pay 500', 'Pay 70']);

    // Now he knows.
    for (const text of ['Pay 50', 'Pay 500'])
      expect(await after(save(text, payout(text)))).toMatchObject({ ok: true });
    expect(textsOf()).toEqual(['Pay 500', 'Pay 70', 'Pay 50', 'Pay 500']);
    expect(questions()).toHaveLength(1);
  });

  test('is sent unasked when the first is refused', async () => {
    fates = ['slowly refused'];
    void save('Pay 500', payout('Pay 500'));
    await jest.advanceTimersByTimeAsync(1000);
    expect(await after(save('Pay 50', payout('Pay 50')), 6000)).toMatchObject({ ok: true });
    expect([textsOf(), questions()]).toEqual([['Pay 50'], []]);
  });
});

test('a decision stands on a record that is older, and has answered another save', async () => {
  await save('Call');
  const { Id } = notes[0]!;
  const decide = (Text: string) =>
    after(
      outcomeOf(
        client.mutate({
          mutation: mutation('ApproveNote'),
          variables: { Input: { Id, Text } },
          context: { trace: stepOf(NOTES, { Conditions: [`Id,=,${Id}`] }, { Text }) },
        }),
      ),
      40_000,
    );
  fates = ['lost'];
  expect(await decide('Approved')).toMatchObject({ ok: true, data: { ApproveNote: { Id } } });
  fates = ['never arrived'];
  expect(await decide('Rejected')).toMatchObject({ ok: false, unanswered: false });
  expect(textsOf()).toEqual(['Approved']);
});

describe('what makes one thing together', () => {
  const lines = (...texts: string[]): Trace => ({
    ...listed('Invoice'),
    subject: [],
    whole: {
      parts: texts.map((Text) => ({
        mutation: mutation('InsertLine'),
        variables: { Input: { LeadId: ITS_ID, Text } },
        find: storedIn(NOTES, { Filters: {} }, { LeadId: ITS_ID, Text }),
      })),
      undo: { mutation: mutation('DeleteNote'), variables: { Input: { Id: ITS_ID } } },
    },
  });
  const read = () =>
    after(client.query({ query: NOTES, variables: { Filters: {} }, fetchPolicy: 'network-only' }), 30_000);

  test('is completed after its form was left, as soon as the server can be reached', async () => {
    fates = [undefined as never, 'never arrived'];
    canRead = false;
    const outcome = await after(save('Invoice', { trace: lines('One', 'Two') }), 5000);
    expect(outcome).toMatchObject({ ok: false, unanswered: true });
    expect(textsOf()).toEqual(['Invoice']);
    canRead = true;
    await read();
    expect(textsOf()).toEqual(['Invoice', 'One', 'Two']);
    expect(notes[1]!.LeadId).toBe(notes[0]!.Id);
    // The form came back with the app, and its user taps once more; the third time it is another invoice.
    expect(await after(save('Invoice', { trace: lines('One', 'Two') }))).toMatchObject({ ok: true });
    expect(notes).toHaveLength(3);
    expect(await after(save('Invoice', { trace: lines('One', 'Two') }))).toMatchObject({ ok: true });
    expect(notes).toHaveLength(6);
  });

  test('is made anew by its form that came back, not completed beside it', async () => {
    const form = { screen: 'key' };
    const endSession = signIn();
    fates = ['slow'];
    void save('Invoice', { form, trace: lines('One', 'Two') });
    await jest.advanceTimersByTimeAsync(1000);
    endSession();
    await doubts.leave(form, true);
    const changed = save('Invoice', { form: { screen: 'key' }, trace: lines('One', 'Three') });
    expect(await after(changed, 60_000)).toMatchObject({ ok: true });
    expect(textsOf()).toEqual(['Invoice', 'One', 'Three']);
  });

  test('is completed once when its user signs out and in again meanwhile', async () => {
    const endSession = signIn();
    fates = [undefined as never, undefined as never, 'slow'];
    void save('Invoice', { trace: lines('One', 'Two', 'Three') });
    for (const change of [() => {}, endSession]) {
      await jest.advanceTimersByTimeAsync(1000);
      change();
      void client.query({ query: NOTES, variables: { Filters: {} }, fetchPolicy: 'network-only' });
    }
    await jest.advanceTimersByTimeAsync(30_000);
    expect(textsOf()).toEqual(['Invoice', 'One', 'Two', 'Three']);
  });

  test('goes on with its own user alone', async () => {
    const endSession = signIn();
    fates = [undefined as never, undefined as never, 'slow'];
    void save('Invoice', { trace: lines('One', 'Two', 'Three') });
    await jest.advanceTimersByTimeAsync(1000);
    const { me } = store.getState().auth;
    endSession();
    changeAuth({ me: { Id: 'somebody else' } as never, token: 'token' });
    await read();
    expect(sent).toEqual(['Invoice', 'One', 'Two']);
    endSession();
    changeAuth({ me, token: 'token' });
    await read();
    expect(textsOf()).toEqual(['Invoice', 'One', 'Two', 'Three']);
    expect(questions()).toEqual([]);
  });

  test('is not sent by the app beside its form that came back', async () => {
    const form = { screen: 'key' };
    fates = ['never arrived'];
    canRead = false;
    await after(save('Invoice', { form, trace: lines('One') }));
    await doubts.leave(form, true);
    canRead = true;
    void client.query({ query: NOTES, variables: { Filters: {} } });
    await jest.advanceTimersByTimeAsync(1000);
    const changed = save('Another', { form: { screen: 'key' }, trace: lines('Two') });
    expect(await after(changed, 60_000)).toMatchObject({ ok: true });
    expect(textsOf()).not.toContain('Invoice');
  });

  test('can be sent again by its form that came back, while the app completes another one', async () => {
    canRead = false;
    const lose = async (LeadId: string, form: Form) => {
      fates = [undefined as never, 'never arrived'];
      await after(save('Invoice', { form, trace: lines(LeadId) }, LeadId), 5000);
      await doubts.leave(form, form.screen !== undefined);
    };
    await lose('left', {});
    await lose('kept', { screen: 'key' });
    canRead = true;
    fates = ['slow'];
    void client.query({ query: NOTES, variables: { Filters: {} } });
    await jest.advanceTimersByTimeAsync(1000);
    const again = save('Invoice', { form: { screen: 'key' }, trace: lines('kept') }, 'kept');
    expect(await after(again, 60_000)).toMatchObject({ ok: true });
    await read();
    expect(textsOf()).toEqual(['Invoice', 'Invoice', 'left', 'kept']);
  });

  test('is whole before another one about the same is asked about', async () => {
    canRead = false;
    fates = [undefined as never, 'never arrived'];
    const about = (...texts: string[]) => ({ form: {}, trace: { ...lines(...texts), subject: 'Ravi' } });
    await after(save('Invoice', about('One')), 5000);
    canRead = true;
    const another = save('Another', about('Two'));
    await press('Save this too');
    expect(await another).toMatchObject({ ok: true });
    expect(textsOf()).toEqual(['Invoice', 'One', 'Another', 'Two']);
  });

  test('stays when its form is sent again for somebody else', async () => {
    const form = {};
    canRead = false;
    fates = [undefined as never, 'never arrived'];
    await after(save('Invoice', { form, trace: { ...lines('One'), subject: 'Ravi' } }), 5000);
    canRead = true;
    const next = save('Another', { form, trace: { ...lines('Two'), subject: 'Uma' } });
    await press('Save this too');
    expect(await next).toMatchObject({ ok: true });
    expect(textsOf()).toEqual(['Invoice', 'One', 'Another', 'Two']);
  });

  test('leaves nothing behind when a part is refused, and holds up no other', async () => {
    const form = {};
    fates = [undefined as never, 'refused'];
    const refused: Outcome<unknown> = await after(save('Invoice', { form, trace: lines('One') }));
    expect(refused).toMatchObject({ ok: false, unanswered: false, code: 'ERR_TEXT' });
    expect(notes).toEqual([]);
    expect(await after(save('Invoice', { form, trace: lines('Short') }))).toMatchObject({ ok: true });
    expect(textsOf()).toEqual(['Invoice', 'Short']);
  });

  test('tells of the record that can neither be completed nor removed, and forgets it', async () => {
    fates = [undefined as never, 'refused', 'refused'];
    const { error } = (await after(save('Invoice', { form: {}, trace: lines('One') }))) as Failure;
    expect(error).toMatchObject({ data: { InsertNote: { Id: notes[0]!.Id } } });
    expect(await after(save('Invoice', { form: {}, trace: lines('Two') }))).toMatchObject({ ok: true });
    expect(textsOf()).toEqual(['Invoice', 'Invoice', 'Two']);
  });
});

test('without a connection nothing is sent, and nothing is in doubt', async () => {
  jest.mocked(network.isOffline).mockResolvedValueOnce(true);
  expect(await after(save('Call'))).toMatchObject({ ok: false, unanswered: false });
  expect(flashes()).toEqual([NO_CONNECTION]);
  expect(sent).toEqual([]);
  expect(await after(save('Call'))).toMatchObject({ ok: true });
});

test('what only sets values goes out again by itself, in the order of the taps', async () => {
  fates = ['lost'];
  const taps = ['2 lakhs', '12 lakhs'].map((text) => save(text, {}, 'lead', UPDATE));
  expect(await after(Promise.all(taps), 5000)).toMatchObject([{ ok: true }, { ok: true }]);
  expect(sent).toEqual(['2 lakhs', '2 lakhs', '12 lakhs']);
  expect(flashes()).toEqual([]);
});

test('a form that was opened before the last change was answered has to wait, and does not undo it', async () => {
  fates = ['slow', 'refused'];
  const change = (Text: string) => save(Text, { form: {} }, 'lead', UPDATE);
  const first = change('12 lakhs');
  const second = change('2 lakhs');
  expect(await after(second)).toMatchObject({ ok: false, unanswered: false });
  expect(flashes()).toEqual([STILL_SAVING]);
  expect(await after(first, 5000)).toMatchObject({ ok: true });
  // Neither an answer nor a refusal keeps the next one waiting.
  expect(await after(change('2 lakhs'))).toMatchObject({ ok: false, code: 'ERR_TEXT' });
  expect(await after(change('3 lakhs'))).toMatchObject({ ok: true });
  expect(sent).toEqual(['12 lakhs', '2 lakhs', '3 lakhs']);
});

test('the same form, and another one that says the same, do not wait for the last change', async () => {
  fates = ['slow'];
  const form = {};
  const change = (Text: string, from: Form) => save(Text, { form: from }, 'lead', UPDATE);
  const taps = [change('12 lakhs', form), change('13 lakhs', form), change('13 lakhs', {})];
  expect(await after(Promise.all(taps), 6000)).toMatchObject([{ ok: true }, { ok: true }, { ok: true }]);
  expect(sent).toEqual(['12 lakhs', '13 lakhs', '13 lakhs']);
});

test('a correction waits for what the server may still carry out long after its time-out', async () => {
  await save('Call');
  const context = { form: {} };
  const change = (Text: string) =>
    client.mutate({ mutation: UPDATE, variables: { Input: { Id: notes[0]!.Id, Text } }, context });
  fates = ['after its time-out'];
  await after(change('Ring'), 32_000);
  await after(change('Ring him'), 30_000);
  expect(flashes()).toEqual([STILL_SENDING]);
  expect(sent).toEqual(['Call', 'Ring', 'Ring', 'Ring him']);
  expect(textsOf()).toEqual(['Ring him']);
});

test('what waits for its turn does not go out under the next user', async () => {
  const signOut = signIn();
  fates = ['slow'];
  const taps = ['2 lakhs', '12 lakhs'].map((text) => save(text, {}, 'lead', UPDATE));
  await jest.advanceTimersByTimeAsync(1000);
  signOut();
  await after(Promise.all(taps), 5000);
  expect(sent).toEqual(['2 lakhs']);
});

test('what is gone already is deleted', async () => {
  await save('Call');
  const { Id } = notes[0]!;
  fates = ['lost'];
  const gone = client.mutate({ mutation: mutation('DeleteNote'), variables: { Input: { Id } } });
  expect(await after(outcomeOf(gone), 5000)).toMatchObject({ ok: true });
  expect(flashes()).toEqual([]);
});
