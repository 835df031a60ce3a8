import { useContext, useEffect, useEffectEvent } from 'react';

import { SocketContext } from '@/session/socket';

/**
 * Listens to a named event of the signed-in user's socket while the component is there, and moves along when the
 * session gets a new socket. The newest handler is the one that is called.
 */
export function useSocketEvent(name: string, handler: (data: never) => void) {
  const socket = useContext(SocketContext);
  const hear = useEffectEvent(handler);
  useEffect(() => {
    if (!socket) return;
    const listener = (data: never) => hear(data);
    socket.on(name, listener);
    return () => socket.off(name, listener);
  }, [socket, name]);
}
