import type { TypedDocumentNode } from '@apollo/client';

import { client } from '@/graphql/client';
import { ALERT_MSG, CHAT_MSG } from '@/graphql/startQueries';

import { insertByTime, timeOf } from './merge';
import type { AlertMessage, ChatMessage, ChatThread } from './message';

/** What an inbox and its badge show. `count` is what is unread, `totalCount` what the server holds. */
type Inbox<Item> = {
  totalCount: number | null;
  count: number;
  msgs: Item[];
  loading: boolean;
};

type Entry = { _id: string; createdAt?: string; read?: boolean };
type Counted = { totalCount?: number | null; unreadCount?: number | null };

type Entries = { chat: ChatThread; alert: AlertMessage };
type Name = keyof Entries;

/** The cache knows no more of an entry than that it is one. */
const documents: Record<Name, TypedDocumentNode<Partial<Record<Name, unknown>>>> = {
  chat: CHAT_MSG,
  alert: ALERT_MSG,
};

/** The record as the cache holds it; nothing until it was written whole. */
export function readInbox<N extends Name>(name: N): Inbox<Entries[N]> | undefined {
  const record = client.readQuery({ query: documents[name] })?.[name];
  return record as Inbox<Entries[N]> | undefined;
}

export function writeInbox<N extends Name>(
  name: N,
  { totalCount, count, msgs }: Omit<Inbox<Entries[N]>, 'loading'>,
): void {
  client.writeQuery({
    query: documents[name],
    data: { [name]: { __typename: 'Counter', totalCount, count, msgs, loading: false } },
  });
}

/**
 * Adds a page to what is held. Entries already held stay as they are, unless the server has news of them from a
 * time without a connection: those count again, and stand among the others by their time. What was read on another
 * phone is read here too.
 */
function addPage<E extends Entry>(held: readonly E[], page: readonly E[]): E[] {
  const known = new Map(held.map((entry) => [entry._id, entry]));
  const fresh = page.filter((entry) => {
    const old = known.get(entry._id);
    return !old || timeOf(entry) > timeOf(old);
  });
  const replaced = new Set(fresh.map(({ _id }) => _id));
  const read = new Map(page.flatMap((entry) => (entry.read ? [[entry._id, timeOf(entry)]] : [])));
  return insertByTime(
    held
      .filter(({ _id }) => !replaced.has(_id))
      .map((entry) =>
        !entry.read && read.get(entry._id) === timeOf(entry) ? { ...entry, read: true } : entry,
      ),
    fresh,
  );
}

const empty = { msgs: [], count: 0, totalCount: 0 };

type SentThread = Omit<ChatThread, 'message'> & { message?: ChatThread['message'] | null };

/** A page of conversations: "onBadge". */
export function onBadgeChat(data?: Counted & { chatSorted?: SentThread[] | null }): void {
  const held = readInbox('chat');
  const page = (data?.chatSorted ?? []).map((thread) => ({ ...thread, message: thread.message ?? [] }));
  writeInbox('chat', {
    totalCount: data?.totalCount || 0,
    count: data?.unreadCount || 0,
    msgs: held ? addPage(held.msgs, page) : page,
  });
}

/** A live chat message: "message". The user's own messages and deletions leave the inbox as it is. */
export function onMessageChat(data: string, userName?: string | null): void {
  const message = JSON.parse(data) as ChatMessage;
  const { username, typeId, type, createdAt, isDel } = message;
  if (isDel || username === userName) return;
  const { msgs, count, totalCount } = readInbox('chat') ?? empty;
  const old = msgs.find(({ _id }) => _id === typeId);
  const thread: ChatThread = {
    _id: typeId,
    type,
    ...old,
    author: username,
    message: [message, ...(old?.message.slice(1) ?? [])],
    createdAt,
    read: false,
  };
  writeInbox('chat', {
    totalCount,
    count: !old || old.read ? count + 1 : count,
    msgs: [thread, ...msgs.filter((other) => other !== old)],
  });
}

/** Takes one conversation off the unread ones. */
export function markThreadRead(id: string): void {
  const inbox = readInbox('chat');
  if (!inbox?.msgs.some(({ _id, read }) => _id === id && !read)) return;
  const msgs = inbox.msgs.map((thread) => (thread._id === id ? { ...thread, read: true } : thread));
  writeInbox('chat', { ...inbox, msgs, count: Math.max(inbox.count - 1, 0) });
}

export function markAllRead(name: Name): void {
  const inbox = readInbox(name);
  if (!inbox) return;
  const msgs = inbox.msgs.map((entry) => ({ ...entry, read: true }));
  writeInbox(name, { ...inbox, count: 0, msgs });
}

/** A page of notifications: "onAlertBadges". */
export function onBadgeAlert(data?: Counted & { alertSorted?: AlertMessage[] | null }): void {
  const held = readInbox('alert');
  writeInbox('alert', {
    totalCount: data?.totalCount ?? 0,
    count: data?.unreadCount ?? 0,
    msgs: addPage(held?.msgs ?? [], data?.alertSorted ?? []),
  });
}

/** A live notification: "alert". */
export function onMessageAlert(data: string): void {
  const alert = JSON.parse(data) as AlertMessage;
  const { msgs, count, totalCount } = readInbox('alert') ?? empty;
  writeInbox('alert', { totalCount, count: count + 1, msgs: [alert, ...msgs] });
}

// No screen uses what follows.

/** The number of unread conversations alone; the list then counts as not loaded. */
export function onChatsCount(data?: Counted | null): void {
  writeInbox('chat', { totalCount: null, count: data?.unreadCount || 0, msgs: [] });
}

/** The number of unread notifications alone. */
export function onAlertsCount(data?: Counted | null): void {
  writeInbox('alert', { totalCount: null, count: data?.unreadCount || 0, msgs: [] });
}
