import { client } from '@/graphql/client';
import { TransportError } from '@/graphql/transport';
import { getItem, setItem } from '@/platform/deviceStore';
import type { Me } from '@/utils/me';
import { changeAuth } from '@/utils/store';
import { generateRNFile } from '@/utils/uploads';

import { logout } from '../session';
import { Socket, type Connection } from '../socket';
import { draftOf, setDraft } from './drafts';
import type { Unsent } from './message';
import { connectOutbox, outbox, retry, send, takeBack } from './outbox';

jest.mock('@/platform/files', () => ({
  getFileInfo: async (uri: string) => ({ exists: !uri.includes('gone'), size: 1 }),
  whereNow: (uri: string) => uri,
}));

jest.useFakeTimers();

const place = { type: 'lead', typeId: 'l' };
const me = { Id: 'u', UserName: 'asha', FullName: 'Asha', Role: 'POS' } as Me;
const STORE = 'chatOutbox__useform_persistent__';

/** A server at the end of a line that can be cut: it keeps what it gets, and may lose its answer. */
function openLine() {
  const server = { kept: [] as Unsent[], online: true, echoes: true, renewed: 0 };
  let socket: Socket;
  const tell = (name: string, data: unknown) => socket.message({ data: JSON.stringify({ name, data }) });
  const ws = {
    get readyState() {
      return server.online ? 1 : 3;
    },
    send(frame: string) {
      const { name, data } = JSON.parse(frame) as { name: string; data: string };
      if (name === 'message') {
        const message = JSON.parse(data) as Unsent;
        server.kept.unshift(message);
        if (server.echoes) tell('message', JSON.stringify({ ...message, _id: message.createdAt }));
      } else if (name === 'getLatestMsg') {
        tell('onGetLatestMsg', {
          msgSorted: server.kept.map((message) => ({ ...message, _id: message.createdAt })),
        });
      }
    },
    reconnect() {
      server.renewed++;
      socket.close();
      socket.open();
    },
    close: () => {},
    addEventListener: () => {},
    removeEventListener: () => {},
  };
  socket = new Socket(ws as unknown as Connection);
  const cut = () => {
    server.online = false;
    socket.close();
  };
  const join = () => {
    server.online = true;
    socket.open();
  };
  return { socket, server, cut, join };
}

let time = 0;
const write = (message: string): Unsent => ({
  ...place,
  username: me.UserName,
  userId: me.Id,
  message,
  file: null,
  createdAt: new Date(Date.UTC(2026, 0, 1) + ++time).toISOString(),
});
const states = () => outbox().map(({ message, state }) => [message.message, state]);
const settled = () => jest.advanceTimersByTimeAsync(1);

beforeEach(() => {
  changeAuth({ me, token: 't' });
});
afterEach(async () => {
  await setItem('token', 't');
  await logout();
});

test('what is written without a connection goes out once, in order, when there is one', async () => {
  const { socket, server, cut, join } = openLine();
  connectOutbox(socket);
  cut();
  send(write('one'));
  send(write('two'));
  await settled();
  expect(states()).toEqual([
    ['one', 'waiting'],
    ['two', 'waiting'],
  ]);
  join();
  join();
  await settled();
  expect(server.kept.map(({ message }) => message)).toEqual(['two', 'one']);
  expect(states()).toEqual([]);
  expect(await getItem(STORE)).toBeNull();
});

test('a message whose answer was lost is not sent again when it has arrived', async () => {
  const { socket, server, cut, join } = openLine();
  connectOutbox(socket);
  server.echoes = false;
  send(write('one'));
  await settled();
  cut();
  send(write('two'));
  server.echoes = true;
  join();
  await settled();
  expect(server.kept.map(({ message }) => message)).toEqual(['two', 'one']);
  expect(states()).toEqual([]);
});

test('a silent server gets a new connection, then the message waits for a tap', async () => {
  const { socket, server } = openLine();
  connectOutbox(socket);
  const take = server.kept.unshift.bind(server.kept);
  server.kept.unshift = () => 0;
  server.echoes = false;
  send(write('one'));
  await jest.advanceTimersByTimeAsync(10_000);
  expect(server.renewed).toBe(1);
  await jest.advanceTimersByTimeAsync(10_000);
  expect(states()).toEqual([['one', 'failed']]);
  server.kept.unshift = take;
  server.echoes = true;
  retry(outbox()[0]!.message);
  await settled();
  expect(server.kept).toHaveLength(1);
  expect(states()).toEqual([]);
});

test('what was not sent before the app ended goes out with the next start, but only for its author', async () => {
  const items = [me.Id, 'somebody else'].map((userId) => ({
    message: { ...write(userId), userId },
    state: 'waiting',
    tries: 0,
  }));
  await setItem(STORE, JSON.stringify({ items }));
  const { socket, server } = openLine();
  connectOutbox(socket);
  await settled();
  expect(server.kept.map(({ message }) => message)).toEqual([me.Id]);
});

test('a file that is still on the phone goes out with the next start', async () => {
  const upload = { uri: 'file:///kept/a.pdf', name: 'a.pdf', type: 'application/pdf' };
  const message = { ...write('See page 2'), file: 'x_a.pdf' };
  await setItem(STORE, JSON.stringify({ items: [{ message, upload, state: 'waiting', tries: 0 }] }));
  const mutate = jest.spyOn(client, 'mutate').mockResolvedValue({ data: {} });
  connectOutbox(openLine().socket);
  await settled();
  expect(mutate.mock.lastCall?.[0].variables).toMatchObject({ File: upload });
  mutate.mockRestore();
  await logout();
});

test('what did not get through can be changed: it returns to the bar, above what was typed since', async () => {
  const { socket, cut } = openLine();
  connectOutbox(socket);
  cut();
  const upload = generateRNFile({ uri: 'file:///a.pdf', name: 'a.pdf' })!;
  send({ ...write('one'), file: 'x_a.pdf' }, upload);
  setDraft(place, { text: 'two' });
  takeBack(outbox()[0]!.message);
  await settled();
  expect(outbox()).toEqual([]);
  expect(draftOf(place)).toEqual({ text: 'one\ntwo', file: upload });
});

test.each([
  ['a browser has forgotten', undefined],
  ['a phone has cleared away', { uri: 'file:///gone/a.pdf', name: 'a.pdf', type: 'application/pdf' }],
])('the words to a file that %s return once, however often the app starts', async (_how, upload) => {
  const message = { ...write('See page 2'), file: 'x_a.pdf' };
  await setItem(STORE, JSON.stringify({ items: [{ message, upload, state: 'waiting', tries: 0 }] }));
  await setItem('chatDrafts__useform_persistent__', '{}');
  for (let start = 0; start < 2; start++) {
    changeAuth({ me, token: 't' });
    connectOutbox(openLine().socket);
    // oxlint-disable-next-line no-await-in-loop -- one start after the other
    await jest.advanceTimersByTimeAsync(1000);
    // oxlint-disable-next-line no-await-in-loop -- as above
    expect(await getItem('chatDrafts__useform_persistent__')).toBe(
      JSON.stringify({ texts: { 'lead/l': 'See page 2' } }),
    );
    // oxlint-disable-next-line no-await-in-loop -- as above
    await logout();
  }
});

test('a file whose answer was lost is looked for in the conversation before it is sent again', async () => {
  const { socket, server } = openLine();
  connectOutbox(socket);
  const upload = generateRNFile({ uri: 'file:///a.pdf', name: 'a.pdf' })!;
  const lose = jest.spyOn(client, 'mutate').mockRejectedValue(new TransportError('Network Error'));
  const arrived = { ...write('one'), file: 'x_a.pdf' };
  server.kept.unshift(arrived);
  send(arrived, upload);
  await settled();
  expect(states()).toEqual([]);
  expect(lose).toHaveBeenCalledTimes(1);

  send({ ...write('two'), file: 'y_a.pdf' }, upload);
  await settled();
  expect(lose).toHaveBeenCalledTimes(3);
  expect(states()).toEqual([['two', 'failed']]);
  lose.mockRestore();
});
