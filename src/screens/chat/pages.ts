import type ReconnectingSocket from 'partysocket/ws';

import type { Socket } from '@/session/socket';
import { ME } from '@/utils/me';

import type { ChatMessage, Place } from './message';

const OPEN = 1;
/** How long an answer may take before the connection counts as dead. */
export const PATIENCE = 10_000;

export type Page = readonly ChatMessage[];

export const isOpen = (socket: Socket): boolean => socket.ws.readyState === OPEN;

/** A phone that has changed its network can hold on to a dead connection for minutes. */
export const renewConnection = (socket: Socket): void =>
  (socket.ws as Partial<ReconnectingSocket>).reconnect?.();

function ask(socket: Socket, { type, typeId }: Place, skip: number): Promise<Page | null> {
  const username = ME()?.UserName;
  if (!username || !isOpen(socket)) return Promise.resolve(null);
  return new Promise((resolve) => {
    const finish = (page: Page | null) => {
      clearTimeout(timer);
      socket.off('onGetLatestMsg', receive);
      socket.off('disconnect', giveUp);
      resolve(page);
    };
    const giveUp = () => finish(null);
    const receive = (data?: { msgSorted?: Page | null }) => {
      const page = data?.msgSorted ?? [];
      // The rest is a late answer to an earlier question.
      if (page.every((message) => message.typeId === typeId)) finish(page);
    };
    const timer = setTimeout(giveUp, PATIENCE);
    socket.on('onGetLatestMsg', receive);
    socket.on('disconnect', giveUp);
    socket.emit('getLatestMsg', JSON.stringify({ username, typeId, type, skip }));
  });
}

const queues = new WeakMap<Socket, Promise<unknown>>();

/**
 * Asks for the messages that follow the `skip` newest ones; null when no answer came. An answer doesn't say what it
 * answers, so there is one question at a time.
 */
export function requestPage(socket: Socket, place: Place, skip = 0): Promise<Page | null> {
  const page = (queues.get(socket) ?? Promise.resolve()).then(() => ask(socket, place, skip));
  queues.set(socket, page);
  return page;
}
