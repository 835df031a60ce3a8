import { showMessage } from '@/utils/flash';

import { Socket, type Connection } from '../socket';
import { deleteMessage } from './deletion';
import type { ChatMessage } from './message';
import { PATIENCE } from './pages';

jest.mock('@/utils/flash');
jest.useFakeTimers();

test.each([
  ['confirmed', 1, 'm1', 1, []],
  ['met with silence', 1, 'another', 1, [/could not be deleted/]],
  ['without a connection', 3, 'another', 0, [/No connection/]],
])('a deletion %s', (_how, readyState, confirmed, sent, messages) => {
  jest.mocked(showMessage).mockClear();
  const send = jest.fn();
  const socket = new Socket({ readyState, send, addEventListener: () => {} } as unknown as Connection);
  deleteMessage(socket, { type: 'lead', typeId: '7' }, { _id: 'm1' } as ChatMessage);
  socket.ee.emit('message', JSON.stringify({ _id: confirmed, isDel: true }));
  jest.advanceTimersByTime(PATIENCE);
  expect(send).toHaveBeenCalledTimes(sent);
  expect(jest.mocked(showMessage).mock.calls.map(([{ message }]) => message)).toEqual(
    messages.map((pattern) => expect.stringMatching(pattern) as string),
  );
});
