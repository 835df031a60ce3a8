import { useQuery } from '@apollo/client/react';
import { use, useEffect } from 'react';

import { ALERT_MSG, CHAT_MSG } from '@/graphql/startQueries';
import { onBadgeAlert, onBadgeChat, onMessageAlert, onMessageChat, readInbox } from '@/session/chat/badges';
import { isOpen, SocketContext, type Socket } from '@/session/socket';
import { ME } from '@/utils/me';

/** What a screen listens to: conversations too, with a sound for what arrives, or only the alerts. */
type Listener = { chats: boolean };

/** Several screens can show badges at a time, but every frame counts once: they share one set of handlers. */
type Share = { listeners: Set<Listener>; stop: () => void };
const shares = new Map<Socket, Share>();

function playSound() {
  // The player is fetched when there is something to play.
  import('@/platform/notificationSound').then(
    ({ playNotificationSound }) => playNotificationSound(),
    () => {},
  );
}

function askForPages(socket: Socket, chats: boolean) {
  if (chats) socket.emit('getChatBadges', JSON.stringify({ skip: 0 }));
  socket.emit('getAlertBadges', { skip: 0 });
}

function listen(socket: Socket): Share {
  const listeners = new Set<Listener>();
  const hearsChats = () => [...listeners].some(({ chats }) => chats);
  // The inbox can have been opened from elsewhere: what it holds by now must not fall behind.
  const knowsChats = () => hearsChats() || !!readInbox('chat');
  let wasLost = false;
  const handlers: Record<string, (data: never) => void> = {
    alert: (data: string) => {
      if (hearsChats()) playSound();
      onMessageAlert(data);
    },
    onAlertBadges: onBadgeAlert,
    message: (data: string) => {
      if (!knowsChats()) return;
      const me = ME()?.UserName ?? '';
      const { username, isDel } = JSON.parse(data) as { username?: string; isDel?: unknown };
      if (hearsChats() && !isDel && username !== me) playSound();
      onMessageChat(data, me);
    },
    onBadge: onBadgeChat,
    disconnect: () => {
      wasLost = true;
    },
    // What came while the connection was down is in the server's counts.
    connect: () => {
      if (!wasLost || !isOpen(socket)) return;
      wasLost = false;
      askForPages(socket, knowsChats());
    },
  };
  for (const [name, handler] of Object.entries(handlers)) socket.on(name, handler);
  // Messages that were written without a connection, perhaps before the app was closed, go out now.
  import('@/session/chat/outbox').then(
    ({ connectOutbox }) => connectOutbox(socket),
    () => {},
  );
  const stop = () => {
    for (const [name, handler] of Object.entries(handlers)) socket.off(name, handler);
    shares.delete(socket);
  };
  return { listeners, stop };
}

/** Keeps the unread counts current while the screen lives. */
export function useInbox({ chats }: Listener): void {
  const socket = use(SocketContext);
  useEffect(() => {
    if (!socket) return;
    const share = shares.get(socket) ?? listen(socket);
    shares.set(socket, share);
    const listener = { chats };
    share.listeners.add(listener);
    askForPages(socket, chats);
    return () => {
      share.listeners.delete(listener);
      if (!share.listeners.size) share.stop();
    };
  }, [socket, chats]);
}

/** How many conversations and alerts are unread; none while nothing is known. */
export function useUnreadCounts(): { chats: number; alerts: number } {
  const chats = useQuery(CHAT_MSG, { fetchPolicy: 'cache-only' }).data?.chat?.count;
  const alerts = useQuery(ALERT_MSG, { fetchPolicy: 'cache-only' }).data?.alert?.count;
  return { chats: chats ?? 0, alerts: alerts ?? 0 };
}
