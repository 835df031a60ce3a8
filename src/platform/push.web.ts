import type { PushListener, PushMessage } from './push';

export type { PushListener, PushMessage };

/**
 * The browser build has no push service. Browser tests play its part with events on the window:
 * `dispatchEvent(new CustomEvent('push:message', { detail: { title, body, data } }))`, and "push:opened" for a tap.
 */
function subscribe(name: 'push:message' | 'push:opened', listener: PushListener): () => void {
  const read = (event: Event) => {
    if (event instanceof CustomEvent) listener({ data: {}, ...(event.detail as Partial<PushMessage>) });
  };
  window.addEventListener(name, read);
  return () => window.removeEventListener(name, read);
}

export async function requestPermission(): Promise<void> {}

export async function getToken(): Promise<string | null> {
  return null;
}

export async function deleteToken(): Promise<void> {}

export const onMessage = (listener: PushListener): (() => void) => subscribe('push:message', listener);

export const onOpened = (listener: PushListener): (() => void) => subscribe('push:opened', listener);

export async function acceptBackgroundMessages(): Promise<void> {}

export async function getInitialNotification(): Promise<PushMessage | null> {
  return null;
}
