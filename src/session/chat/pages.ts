import type ReconnectingSocket from 'partysocket/ws';

import { ME } from '@/utils/me';

import { isOpen, type Socket } from '../socket';
import type { ChatMessage, Place } from './message';

/** How long one waits for a sign of life before something is said or done about it. */
export const PATIENCE = 10_000;
/** A weak network may still bring an answer after that. */
const LATEST = 30_000;

export type Page = readonly ChatMessage[];

/** A phone that has changed its network can hold on to a dead connection for minutes. */
export const renewConnection = (socket: Socket): void =>
  (socket.ws as Partial<ReconnectingSocket>).reconnect?.();

type Question = { typeId: string; isOver: boolean; answer: (page: Page | null) => void };
const questions = new WeakMap<Socket, Question[]>();

/** An answer doesn't say what it answers: answers come in the order of their questions, each about one conversation. */
function questionsOf(socket: Socket): Question[] {
  const known = questions.get(socket);
  if (known) return known;
  const open: Question[] = [];
  questions.set(socket, open);
  socket.on('onGetLatestMsg', (data?: { msgSorted?: Page | null }) => {
    const page = data?.msgSorted ?? [];
    const at = page[0] ? open.findIndex(({ typeId, isOver }) => !isOver && typeId === page[0]?.typeId) : 0;
    if (at >= 0) open.splice(at, 1)[0]?.answer(page);
  });
  socket.on('disconnect', () => open.splice(0).forEach(({ answer }) => answer(null)));
  return open;
}

/** Asks for the messages that follow the `skip` newest ones; null when no answer came in time. */
export function requestPage(
  socket: Socket,
  { type, typeId }: Place,
  skip = 0,
  limit = LATEST,
): Promise<Page | null> {
  const username = ME()?.UserName;
  if (!username || !isOpen(socket)) return Promise.resolve(null);
  return new Promise((resolve) => {
    const timer = setTimeout(() => {
      // It stays in the row: an empty answer can still be its own.
      question.isOver = true;
      resolve(null);
    }, limit);
    const answer = (page: Page | null) => {
      clearTimeout(timer);
      resolve(page);
    };
    const question: Question = { typeId, isOver: false, answer };
    questionsOf(socket).push(question);
    socket.emit('getLatestMsg', JSON.stringify({ username, typeId, type, skip }));
  });
}
