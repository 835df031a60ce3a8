/*
 * Feeds pages, live messages and bare counts to the inbox functions and reads the outcome back
 * from the Apollo cache, the one place where they keep state. Entries differ mainly by id and
 * minute, so the expected order follows from the small numbers.
 */
import { client } from '@/graphql/client';

import {
  markThreadRead,
  onAlertsCount,
  onBadgeAlert,
  onBadgeChat,
  onChatsCount,
  onMessageAlert,
  onMessageChat,
  readInbox,
} from './badges';
import type { ChatThread } from './message';

// The promise is returned, so each test waits for the cache to be empty. Otherwise a first page
// would be merged into the list of the test before.
beforeEach(() => client.clearStore());

const at = (minute: number) => `2026-01-05T10:${String(minute).padStart(2, '0')}:00.000Z`;
const thread = (_id: string, minute: number, read = true): ChatThread => ({
  _id,
  type: 'lead',
  author: 'bala',
  message: [{ message: `${_id} ${minute}` }],
  createdAt: at(minute),
  read,
});
/**
 * `typeId` names the conversation and becomes the `_id` of its thread; the `_id` here is the
 * message's own.
 */
const said = (typeId: string, minute: number, username = 'bala') =>
  JSON.stringify({
    _id: `${typeId}${minute}`,
    type: 'lead',
    typeId,
    username,
    message: 'Hi',
    createdAt: at(minute),
  });
/**
 * The ids in the order shown, with a star for unread: `b*` is an unread conversation b.
 */
const chats = () => readInbox('chat')?.msgs.map(({ _id, read }) => `${_id}${read ? '' : '*'}`);

// The message at minute 10 finds b read and raises the count to 1; the one at 11 finds it unread
// and leaves it.
test('live messages raise the count once for each conversation, one’s own and deletions never', () => {
  onBadgeChat({ chatSorted: [thread('a', 9), thread('b', 8)], totalCount: 2, unreadCount: 0 });
  onMessageChat(said('b', 10), 'asha');
  onMessageChat(said('b', 11), 'asha');
  onMessageChat(said('a', 12, 'asha'), 'asha');
  onMessageChat(JSON.stringify({ _id: 'x', isDel: true }), 'asha');
  expect(chats()).toEqual(['b*', 'a']);
  onMessageChat(said('c', 13), 'asha');
  expect(chats()).toEqual(['c*', 'b*', 'a']);
  // c is new and makes the count 2. `totalCount` stays at 2 with three listed, as only a page sets
  // it.
  expect(readInbox('chat')).toMatchObject({ count: 2, totalCount: 2, loading: false });
  markThreadRead('b');
  // The second call finds no unread b and must not lower the count again.
  markThreadRead('b');
  expect(readInbox('chat')).toMatchObject({ count: 1 });
});

test('a page keeps what is held and adds the rest, and brings the news of a time without a connection', () => {
  onBadgeChat({ chatSorted: [thread('a', 9), thread('b', 8)], totalCount: 3, unreadCount: 0 });
  // b has the same time as the held one, so the held copy stays, read as it was. On the next page
  // c has moved from minute 7 to 20, which replaces it and puts it first.
  onBadgeChat({ chatSorted: [thread('b', 8, false), thread('c', 7)], totalCount: 3, unreadCount: 1 });
  expect(chats()).toEqual(['a', 'b', 'c']);
  onBadgeChat({ chatSorted: [thread('c', 20, false), thread('a', 9)], totalCount: 3, unreadCount: 1 });
  expect(chats()).toEqual(['c*', 'a', 'b']);
  expect(readInbox('chat')).toMatchObject({ count: 1, totalCount: 3 });
});

test('an alert that comes before any page starts the list, and missed ones stand where they belong', () => {
  onMessageAlert(JSON.stringify({ _id: 'b', createdAt: at(5) }));
  expect(readInbox('alert')).toMatchObject({ count: 1, totalCount: 0 });
  // The minutes are 6, 5 and 4. b is held with minute 5 already and is not doubled; c goes before
  // it and a after it.
  const page = ['c', 'b', 'a'].map((_id, index) => ({ _id, createdAt: at(6 - index) }));
  onBadgeAlert({ alertSorted: page, totalCount: 3, unreadCount: 2 });
  expect(readInbox('alert')?.msgs.map(({ _id }) => _id)).toEqual(['c', 'b', 'a']);
  expect(readInbox('alert')).toMatchObject({ count: 2, totalCount: 3 });
});

test('what was read on another phone is read here too, unless something newer has come', () => {
  onBadgeChat({ chatSorted: [thread('a', 9, false), thread('b', 8, false)], totalCount: 2, unreadCount: 2 });
  onMessageChat(said('b', 10), 'asha');
  // The page marks both as read. For a the times match at 9; the held b is at 10 and the page's at
  // 8, so b stays unread.
  onBadgeChat({ chatSorted: [thread('a', 9), thread('b', 8)], totalCount: 2, unreadCount: 1 });
  expect(chats()).toEqual(['b*', 'a']);
});

test('a count alone leaves a list that counts as not loaded', () => {
  onBadgeChat({ chatSorted: [thread('a', 9)], totalCount: 1, unreadCount: 0 });
  onChatsCount({ unreadCount: 4 });
  onAlertsCount();
  // A `totalCount` of null means not loaded, unlike 0 for an empty inbox.
  expect(readInbox('chat')).toMatchObject({ msgs: [], count: 4, totalCount: null });
  expect(readInbox('alert')).toMatchObject({ msgs: [], count: 0, totalCount: null });
});

test('a conversation that comes without messages has an empty list of them', () => {
  onBadgeChat({ chatSorted: [{ ...thread('a', 1), message: null }] });
  // `onMessageChat` slices the held messages, which would throw on null.
  expect(readInbox('chat')?.msgs[0]?.message).toEqual([]);
});
