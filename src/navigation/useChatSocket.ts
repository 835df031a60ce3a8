import ReconnectingSocket from 'partysocket/ws';
import { useEffect, useState } from 'react';

import { client } from '@/graphql/client';
import { onLongRest } from '@/hooks/onLongRest';
import { makeWsUrlProvider, Socket } from '@/session/socket';
import { buildConfig, chatConfig } from '@/settings';

// The reconnecting socket copies each message into an event class that phones do not offer.
if (typeof globalThis.MessageEvent === 'undefined') {
  class MessageEvent extends Event {
    readonly data: unknown;
    constructor(type: string, init?: EventInit & { data?: unknown }) {
      super(type, init);
      this.data = init?.data;
    }
  }
  Object.assign(globalThis, { MessageEvent });
}

/** A weak network needs longer than the library's four seconds, and would never get through. */
const CONNECT_TIMEOUT = 15_000;

/** One open chat socket for the signed-in user: a new one for each token, none while signed out. */
export function useChatSocket(token: string | null | undefined): Socket | null {
  const [socket, setSocket] = useState<Socket | null>(null);
  useEffect(() => {
    if (!token || (__DEV__ && buildConfig.e2e)) return;
    const address = makeWsUrlProvider(chatConfig.baseUrl);
    const connection = new ReconnectingSocket(address, undefined, { connectionTimeout: CONNECT_TIMEOUT });
    const opened = new Socket(connection);
    // The phone may hold on to a connection that is dead, and hear nothing for minutes.
    const stop = onLongRest(() => connection.reconnect());
    // oxlint-disable-next-line react/set-state-in-effect -- the connection is opened here, not while drawing
    setSocket(opened);
    return () => {
      stop();
      opened.ws.close();
      opened.offAll();
      setSocket(null);
    };
  }, [token]);
  useEffect(() => {
    if (!buildConfig.testHooks) return;
    const queries = () =>
      Array.from(client.getObservableQueries(), ({ queryName }) => queryName ?? 'a query');
    Object.assign(globalThis, { watchers: () => [...(socket?.ee.names() ?? []), ...queries()] });
  }, [socket]);
  return socket;
}
