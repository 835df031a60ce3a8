import { makeVar } from '@apollo/client';
import { useReactiveVar } from '@apollo/client/react';
import { useCallback, useContext, useEffect, useMemo, useRef, useState } from 'react';

import { insertByTime, timeOf } from '@/session/chat/merge';
import { keyOf, type ChatMessage, type Place } from '@/session/chat/message';
import { settle } from '@/session/chat/outbox';
import { PATIENCE, renewConnection, requestPage, type Page } from '@/session/chat/pages';
import { whenSessionEnds } from '@/session/session';
import { SocketContext } from '@/session/socket';

/** What was last seen of each conversation, newest first, so that it opens at once. */
const conversations = makeVar<Readonly<Record<string, Page>>>({});
whenSessionEnds(() => conversations({}));

const none: Page = [];
/** A wait this short needs no spinner. */
const NOTICEABLE = 400;

export const addPage = (held: Page, page: Page): Page =>
  insertByTime(
    held,
    page.filter(({ _id }) => !held.some((message) => message._id === _id)),
  );

/** Adds a page of news to what was held `before` it was asked for. What is missing among its messages was deleted. */
export function renew(held: Page, page: Page, before: ReadonlySet<string>): Page {
  const found = new Set(page.map(({ _id }) => _id));
  const end = timeOf(page.at(-1) ?? {});
  const isLeft = (message: ChatMessage) =>
    found.has(message._id) || !before.has(message._id) || timeOf(message) < end;
  return addPage(held.filter(isLeft), page);
}

/** A message or a deletion, as it comes in. */
export function receive(held: Page, place: Place, message: ChatMessage): Page {
  if (message.isDel) return held.filter(({ _id }) => _id !== message._id);
  const isKnown = held.some(({ _id }) => _id === message._id);
  return message.typeId !== place.typeId || isKnown ? held : [message, ...held];
}

/**
 * The messages of a conversation, newest first, as they come and go. After each break of the connection the newest
 * page is asked for again, and more of them until they meet what is there.
 */
export function useConversation({ type, typeId }: Place) {
  const socket = useContext(SocketContext);
  const place = useMemo(() => ({ type, typeId }), [type, typeId]);
  const key = keyOf(place);
  const messages = useReactiveVar(conversations)[key] ?? none;
  const [state, setState] = useState<'loading' | 'ready' | 'failed'>('loading');
  const [isFetchingOlder, setFetchingOlder] = useState(false);
  const start = useRef(() => {});
  /** How many messages were held when older ones were last asked for. */
  const asked = useRef(-1);

  const held = useCallback(() => conversations()[key] ?? none, [key]);
  const change = useCallback((next: Page) => conversations({ ...conversations(), [key]: next }), [key]);

  useEffect(() => {
    if (!socket) return;
    let closed = false;
    let running = false;
    let unread = false;
    let timer: ReturnType<typeof setTimeout> | undefined;
    /** An earlier visit's messages only stand in until the first page is there. */
    let isNew = true;

    const catchUp = async () => {
      if (running) return;
      running = true;
      const before = new Set(held().map(({ _id }) => _id));
      for (let skip = 0; ;) {
        // oxlint-disable-next-line no-await-in-loop -- each page tells whether another one is needed
        const page = await requestPage(socket, place, skip);
        if (closed) return;
        if (!page) break;
        const rest = isNew ? held().filter(({ _id }) => !before.has(_id)) : held();
        change(renew(rest, page, before));
        page.forEach(settle);
        setState('ready');
        unread = false;
        const meets = isNew || !before.size || !page.length || page.some(({ _id }) => before.has(_id));
        isNew = false;
        if (meets) break;
        skip += page.length;
      }
      running = false;
    };
    const hear = (text: string) => {
      const before = held();
      const after = receive(before, place, JSON.parse(text) as ChatMessage);
      if (after.length === before.length) return;
      change(after);
      unread = true;
    };
    const again = () => void catchUp();
    start.current = () => {
      clearTimeout(timer);
      timer = setTimeout(() => setState((now) => (now === 'loading' ? 'failed' : now)), PATIENCE);
      again();
    };

    asked.current = -1;
    socket.on('message', hear);
    socket.on('connect', again);
    start.current();
    return () => {
      closed = true;
      clearTimeout(timer);
      socket.off('message', hear);
      socket.off('connect', again);
      // The server counts as read what was there when the newest page was asked for.
      if (unread) void requestPage(socket, place);
    };
  }, [socket, place, held, change]);

  /** Asks for the page before the oldest message. Does nothing when the last one brought nothing new. */
  const loadOlder = useCallback(async () => {
    const skip = held().length;
    if (!socket || state !== 'ready' || asked.current === skip) return;
    asked.current = skip;
    const timer = setTimeout(() => setFetchingOlder(true), NOTICEABLE);
    const page = await requestPage(socket, place, skip);
    clearTimeout(timer);
    setFetchingOlder(false);
    if (page) change(addPage(held(), page));
    else asked.current = -1;
    page?.forEach(settle);
  }, [socket, place, state, held, change]);

  const retry = () => {
    setState('loading');
    if (socket) renewConnection(socket);
    start.current();
  };
  return { messages, state, loadOlder, isFetchingOlder, retry };
}
