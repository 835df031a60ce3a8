import type { Me } from '@/utils/me';
import { changeAuth } from '@/utils/store';

import { Socket, type Connection } from '../socket';
import type { ChatMessage } from './message';
import { requestPage } from './pages';

function open() {
  const asked: { typeId: string; skip: number }[] = [];
  const ws = {
    readyState: 1,
    send: (frame: string) => {
      const { data } = JSON.parse(frame) as { data: string };
      asked.push(JSON.parse(data) as (typeof asked)[number]);
    },
    addEventListener: () => {},
  };
  const socket = new Socket(ws as unknown as Connection);
  const answer = (...ids: string[]) => {
    const msgSorted = ids.map((typeId) => ({ typeId }));
    socket.message({ data: JSON.stringify({ name: 'onGetLatestMsg', data: { msgSorted } }) });
  };
  return { socket, asked, answer };
}

test('conversations are asked for at once, and each gets its own answer', async () => {
  changeAuth({ me: { UserName: 'asha' } as Me, token: 't' });
  const { socket, asked, answer } = open();
  const pages = ['first', 'empty', 'last', 'cut'].map((typeId) =>
    requestPage(socket, { type: 'lead', typeId }),
  );
  expect(asked).toHaveLength(4);
  answer('first', 'first');
  answer();
  answer('last');
  socket.close();
  const found = (await Promise.all(pages)).map(
    (page) => page && page.map(({ typeId }: ChatMessage) => typeId),
  );
  expect(found).toEqual([['first', 'first'], [], ['last'], null]);
});
