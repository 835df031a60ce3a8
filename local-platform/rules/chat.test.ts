import { WebSocket } from 'ws';

import { startPlatform } from '../server';

let platform: Awaited<ReturnType<typeof startPlatform>>;
beforeEach(async () => {
  platform = await startPlatform({ testMode: true, print: () => {} });
});
const phones: WebSocket[] = [];
afterEach(async () => {
  for (const phone of phones.splice(0)) phone.terminate();
  await platform.close();
});

const [leader, partner, stranger] = ['9000000004', '9000000007', '9000000008'] as const;
const user = (Mobile: string) => platform.core.db.find('User', { Mobile })!;
const leadOfPartner = () => platform.core.db.find('Lead', { ReferrerId: user(partner).Id })!;

interface Frame {
  name: string;
  data: unknown;
}

/** A phone with an open socket, and everything that it hears. */
async function connect(mobile: string) {
  const answer = await fetch(`${platform.url}test/session`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ mobile }),
  });
  const { token } = (await answer.json()) as { token: string };
  const socket = new WebSocket(`${platform.url.replace('http', 'ws')}ws/?token=${token}`);
  phones.push(socket);
  const heard: Frame[] = [];
  socket.on('message', (text: Buffer) => heard.push(JSON.parse(text.toString()) as Frame));
  await new Promise((resolve) => socket.once('open', resolve));
  const emit = (name: string, data?: object) =>
    socket.send(JSON.stringify({ name, data: data && JSON.stringify(data) }));
  /** Asks something that is always answered: what was sent before has been dealt with by then. */
  const settled = async () => {
    const before = heard.length;
    emit('getAlertBadges', { skip: 0 });
    while (!heard.slice(before).some(({ name }) => name === 'onAlertBadges')) {
      // oxlint-disable-next-line no-await-in-loop -- waits for a frame
      await new Promise((resolve) => setTimeout(resolve, 5));
    }
  };
  const messages = () =>
    heard
      .filter(({ name }) => name === 'message')
      .map(({ data }) => JSON.parse(data as string) as Record<string, unknown>);
  return { emit, settled, messages, heard };
}

test('a message reaches everybody of the conversation under its real sender, and nobody else', async () => {
  const [asha, nandini, ravi] = await Promise.all([partner, leader, stranger].map(connect));
  const place = { type: 'lead', typeId: leadOfPartner().Id };
  const createdAt = '2026-01-02T03:04:05.678Z';
  asha!.emit('message', { ...place, message: 'Hello', username: 'nandini', userId: 'x', createdAt });
  ravi!.emit('message', { ...place, message: 'Let me in' });
  ravi!.emit('getLatestMsg', { ...place, skip: 0 });
  for (const phone of [asha!, ravi!, nandini!]) await phone.settled();

  const told = { ...place, message: 'Hello', username: 'asha', userId: user(partner).Id, createdAt };
  expect(asha!.messages()).toEqual([expect.objectContaining(told)]);
  expect(nandini!.messages()).toEqual([expect.objectContaining(told)]);
  expect(ravi!.messages()).toEqual([]);
  expect(ravi!.heard.some(({ name }) => name === 'onGetLatestMsg')).toBe(false);
});

test('only the author deletes a message, and only its own file goes with it', async () => {
  const [asha, nandini] = await Promise.all([partner, leader].map(connect));
  const place = { type: 'lead', typeId: leadOfPartner().Id };
  platform.core.files.put('chat/lead/other/keep.txt', { body: Buffer.from('x'), type: 'text/plain' });
  asha!.emit('message', { ...place, message: 'Oops' });
  await asha!.settled();
  const { _id } = asha!.messages()[0]!;
  const theft = { ID: _id, Name: 'chat/lead/other/keep.txt' };
  nandini!.emit('delMsg', theft);
  await nandini!.settled();
  expect(platform.core.db.get('ChatEntry', _id)).toBeDefined();
  asha!.emit('delMsg', theft);
  await asha!.settled();
  expect(platform.core.db.get('ChatEntry', _id)).toBeUndefined();
  expect(nandini!.messages().at(-1)).toEqual({ _id, isDel: true });
  expect(platform.core.files.has('chat/lead/other/keep.txt')).toBe(true);
});

test.each([
  ['its place', partner, 'a.pdf', 'chat/lead/ID/a.pdf', true],
  ['another folder', partner, 'a.pdf', 'lead/insurance/motor/ID/a.pdf', false],
  ['a folder above', partner, '../../../x.pdf', 'chat/lead/ID/../../../x.pdf', false],
  ['a page', partner, 'a.html', 'chat/lead/ID/a.html', false],
  ['a conversation of others', stranger, 'a.pdf', 'chat/lead/ID/a.pdf', false],
])('an upload to %s', async (_case, mobile, file, path, accepted) => {
  const { Id } = leadOfPartner();
  const Name = path.replace('ID', Id);
  const MsgData = JSON.stringify({ type: 'lead', typeId: Id, message: '', file });
  const { errors } = await platform.core.graph.run(
    {
      query: `mutation ($Id: Id, $Name: String, $MsgData: String, $File: Upload) {
        UploadDoc(Id: $Id, Name: $Name, MsgData: $MsgData, File: $File)
      }`,
      variables: {
        Id,
        Name,
        MsgData,
        File: { name: 'a', type: 'application/pdf', body: Buffer.from('%PDF') },
      },
    },
    platform.core.callFor(user(mobile)),
  );
  expect(!errors).toBe(accepted);
  expect(platform.core.files.has(Name)).toBe(accepted);
});

test('badges count what others wrote since one last looked', async () => {
  const [asha, nandini] = await Promise.all([partner, leader].map(connect));
  const place = { type: 'lead', typeId: leadOfPartner().Id };
  const unread = async () => {
    asha!.emit('getChatBadges', { skip: 0 });
    await asha!.settled();
    const { data } = asha!.heard.findLast(({ name }) => name === 'onBadge')!;
    return (data as { unreadCount: number }).unreadCount;
  };
  asha!.emit('markAsRead');
  expect(await unread()).toBe(0);
  nandini!.emit('message', { ...place, message: 'One' });
  nandini!.emit('message', { ...place, message: 'Two' });
  await nandini!.settled();
  expect(await unread()).toBe(1);
  asha!.emit('getLatestMsg', { ...place, skip: 0 });
  expect(await unread()).toBe(0);
});
