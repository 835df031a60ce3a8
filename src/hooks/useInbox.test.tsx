import { ApolloProvider } from '@apollo/client/react';
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { client } from '@/graphql/client';
import { playNotificationSound } from '@/platform/notificationSound';
import { readInbox } from '@/session/chat/badges';
import { Socket, SocketContext, type Connection } from '@/session/socket';
import { changeAuth } from '@/utils/store';

import { useInbox, useUnreadCounts } from './useInbox';

jest.mock('@/platform/notificationSound', () => ({ playNotificationSound: jest.fn() }));

function Home({ chats }: { chats: boolean }) {
  useInbox({ chats });
  return null;
}
function Counts() {
  const { chats, alerts } = useUnreadCounts();
  return <Text>{`${chats} chats, ${alerts} alerts`}</Text>;
}

const send = jest.fn();
const connection = { readyState: 1, send, addEventListener() {}, removeEventListener() {} };

const show = (socket: Socket, ...homes: boolean[]) => (
  <ApolloProvider client={client}>
    <SocketContext value={socket}>
      {homes.map((chats, at) => (
        <Home key={at} chats={chats} />
      ))}
      <Counts />
    </SocketContext>
  </ApolloProvider>
);

test('counts each frame once, whatever shows badges, and sounds only for what others say', async () => {
  changeAuth({ token: 't', me: { Id: 'u', UserName: 'asha', FullName: 'Asha', Role: 'POS' } });
  const socket = new Socket(connection as unknown as Connection);
  const receive = (name: string, data: unknown) =>
    act(async () => {
      socket.message({ data: JSON.stringify({ name, data }) });
    });
  const say = (username: string, more = {}) =>
    receive('message', JSON.stringify({ username, typeId: 'lead1', type: 'lead', message: 'Hi', ...more }));

  const { rerender, unmount } = render(show(socket, false));
  await receive('alert', JSON.stringify({ _id: '1', message: 'A new lead' }));
  await say('ravi');
  // The partners' dashboard follows the alerts alone, quietly.
  screen.getByText('0 chats, 1 alerts');
  expect(playNotificationSound).not.toHaveBeenCalled();

  rerender(show(socket, false, true, true));
  await receive('alert', JSON.stringify({ _id: '2', message: 'Another lead' }));
  await say('ravi');
  screen.getByText('1 chats, 2 alerts');
  expect(playNotificationSound).toHaveBeenCalledTimes(2);

  await say('asha');
  await say('ravi', { isDel: true });
  screen.getByText('1 chats, 2 alerts');
  expect(playNotificationSound).toHaveBeenCalledTimes(2);

  unmount();
  await receive('alert', JSON.stringify({ _id: '3', message: 'Unheard' }));
  expect(readInbox('alert')?.count).toBe(2);
});

test('asks for the first pages at once, and again after a break', () => {
  send.mockClear();
  const socket = new Socket(connection as unknown as Connection);
  render(show(socket, true));
  const asked = () => send.mock.calls.map(([frame]) => JSON.parse(frame as string) as unknown);
  const pages = [
    { name: 'getChatBadges', data: '{"skip":0}' },
    { name: 'getAlertBadges', data: { skip: 0 } },
  ];
  expect(asked()).toEqual(pages);
  socket.open();
  expect(asked()).toEqual(pages);
  socket.close();
  socket.open();
  expect(asked()).toEqual([...pages, ...pages]);
});
