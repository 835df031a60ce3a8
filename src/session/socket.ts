import type ReconnectingSocket from 'partysocket/ws';
import { createContext } from 'react';

import { serverConfig } from '@/settings';
import { send } from '@/utils/http';
import { assertSafeAddress } from '@/utils/safeAddress';
import { getItem, setItem } from '@/utils/storage';

import { bearer, readFields } from './http';
import { decodeExp, getSessionNumber, logout } from './session';

const REFRESH_THRESHOLD = 30_000;
const REFRESH_TIMEOUT = 30_000;

type Handler = (data: unknown) => void;

/** Named events with their handlers. An event that nobody listens to is lost quietly, errors included. */
class Emitter {
  private handlers = new Map<string, Set<Handler>>();

  on(name: string, handler: Handler): void {
    const known = this.handlers.get(name);
    if (known) known.add(handler);
    else this.handlers.set(name, new Set([handler]));
  }

  off(name: string, handler: Handler): void {
    this.handlers.get(name)?.delete(handler);
  }

  emit(name: string, data?: unknown): void {
    // A copy, because handlers come and go while it runs.
    Array.from(this.handlers.get(name) ?? []).forEach((handler) => handler(data));
  }

  /** An event's name for each of its handlers. */
  names(): string[] {
    return [...this.handlers].flatMap(([name, handlers]) => Array.from(handlers, () => name));
  }

  clear(): void {
    this.handlers.clear();
  }
}

/** What `Socket` needs of the reconnecting WebSocket. */
export type Connection = Pick<
  ReconnectingSocket,
  'readyState' | 'send' | 'close' | 'addEventListener' | 'removeEventListener'
>;

/** Named events over a reconnecting WebSocket: every frame is `{ name, data }` as JSON. */
export class Socket {
  private readonly listeners = {
    message: (event: { data: unknown }) => this.message(event),
    open: () => this.open(),
    close: () => this.close(),
    error: () => this.error(),
  };

  constructor(
    readonly ws: Connection,
    readonly ee = new Emitter(),
  ) {
    ws.addEventListener('message', this.listeners.message);
    ws.addEventListener('open', this.listeners.open);
    ws.addEventListener('close', this.listeners.close);
    ws.addEventListener('error', this.listeners.error);
  }

  /** Adds a handler; its data is the frame's, as the feature that owns the event knows it. */
  on(name: string, handler: (data: never) => void): void {
    this.ee.on(name, handler as Handler);
  }

  off(name: string, handler: (data: never) => void): void {
    this.ee.off(name, handler as Handler);
  }

  /** Removes every handler and lets go of the connection. */
  offAll(): void {
    this.ee.clear();
    this.ws.removeEventListener('message', this.listeners.message);
    this.ws.removeEventListener('open', this.listeners.open);
    this.ws.removeEventListener('close', this.listeners.close);
    this.ws.removeEventListener('error', this.listeners.error);
  }

  open(): void {
    this.ee.emit('connect');
  }

  close(): void {
    this.ee.emit('disconnect');
  }

  /** The connection reconnects by itself after an error. */
  error(): void {
    this.ee.emit('disconnect');
    this.ee.emit('connect');
  }

  emit(name: string, data?: unknown): void {
    this.ws.send(JSON.stringify({ name, data }));
  }

  message(event: { data: unknown }): void {
    try {
      const { name, data } = JSON.parse(String(event.data)) as { name: string; data?: unknown };
      if (name === 'error' && data === 'EAUTH') void logout();
      else this.ee.emit(name, data);
    } catch (error) {
      console.log(`${new Date().toISOString()}: a frame could not be handled`);
      this.ee.emit('error', error);
    }
  }
}

/** The ready state of a working connection. */
const OPEN = 1;

export const isOpen = ({ ws }: Socket): boolean => ws.readyState === OPEN;

/** The signed-in user's socket; null while there is none. */
export const SocketContext = createContext<Socket | null>(null);

let refreshInFlight: Promise<string | null> | undefined;

async function renew(token: string): Promise<string | null> {
  const session = getSessionNumber();
  try {
    const { text } = await send(`${serverConfig.baseUrl}refresh`, {
      method: 'GET',
      headers: bearer(token),
      timeout: REFRESH_TIMEOUT,
    });
    const { result, token: renewed } = readFields<{ result: string; token: string }>(text);
    if (result !== 'OK' || !renewed || session !== getSessionNumber()) return null;
    await setItem('token', renewed);
    return renewed;
  } catch {
    return null;
  }
}

/** Connection attempts that come while a token is being renewed wait for the same answer. */
function refreshOnce(token: string): Promise<string | null> {
  refreshInFlight ??= renew(token).finally(() => {
    refreshInFlight = undefined;
  });
  return refreshInFlight;
}

let endedSession: number | undefined;

/** The connection keeps trying after a logout: only the first attempt of a session may cause one. */
function endSession(session: number) {
  if (session === endedSession || session !== getSessionNumber()) return;
  void logout();
  endedSession = getSessionNumber();
}

/** Gives the reconnecting socket its address before each attempt, with a token that is still good. */
export const makeWsUrlProvider = (base: string) => async (): Promise<string> => {
  assertSafeAddress(base);
  const session = getSessionNumber();
  const token = await getItem<string>('token');
  if (!token) {
    endSession(session);
    return `${base}?token=`;
  }
  const expiry = decodeExp(token);
  if (expiry - Date.now() > REFRESH_THRESHOLD) return `${base}?token=${token}`;
  const renewed = await refreshOnce(token);
  if (!renewed && expiry <= Date.now()) endSession(session);
  return `${base}?token=${renewed ?? token}`;
};
