import type { PushListener, PushMessage } from '../push';

/** In tests the push service is played by the test: `deliver('opened', { title, body, data })`. */
const listeners = { message: new Set<PushListener>(), opened: new Set<PushListener>() };

const subscribe = (kind: keyof typeof listeners) => (listener: PushListener) => {
  listeners[kind].add(listener);
  return () => void listeners[kind].delete(listener);
};

export const deliver = (kind: keyof typeof listeners, message: Partial<PushMessage>): void =>
  listeners[kind].forEach((listen) => listen({ data: {}, ...message }));

export const requestPermission = jest.fn(async () => {});
export const getToken = jest.fn(async (): Promise<string | null> => 'device-1');
export const deleteToken = jest.fn(async () => {});
export const acceptBackgroundMessages = jest.fn(async () => {});
export const getInitialNotification = jest.fn(async (): Promise<PushMessage | null> => null);
export const onMessage = subscribe('message');
export const onOpened = subscribe('opened');
