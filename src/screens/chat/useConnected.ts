import { useContext, useEffect, useState } from 'react';

import { SocketContext } from '@/session/socket';

import { isOpen } from './pages';

const REST = 1500;

/** Whether the chat is connected. A short break, as when the app starts, isn't told. */
export function useConnected(): boolean {
  const socket = useContext(SocketContext);
  const [isConnected, setConnected] = useState(true);
  useEffect(() => {
    const check = () => setConnected(!!socket && isOpen(socket));
    let timer = setTimeout(check, REST);
    const wait = () => {
      clearTimeout(timer);
      timer = setTimeout(check, REST);
    };
    socket?.on('connect', check);
    socket?.on('disconnect', wait);
    return () => {
      clearTimeout(timer);
      socket?.off('connect', check);
      socket?.off('disconnect', wait);
    };
  }, [socket]);
  return isConnected;
}
