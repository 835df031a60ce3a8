import type { RemoteMessage } from '@react-native-firebase/messaging';
import { PermissionsAndroid, Platform } from 'react-native';

import { getItem, removeItem, setItem } from './deviceStore';

export type PushMessage = {
  title?: string;
  body?: string;
  imageUrl?: string;
  data: Record<string, unknown>;
};
export type PushListener = (message: PushMessage) => void;

/** Loaded on first use: the first screen needs no push messaging. */
const load = async () => {
  const firebase = await import('@react-native-firebase/messaging');
  return { firebase, messaging: firebase.getMessaging() };
};
type Loaded = Awaited<ReturnType<typeof load>>;

function read({ notification, data = {} }: RemoteMessage): PushMessage {
  return {
    title: notification?.title,
    body: notification?.body,
    imageUrl: notification?.android?.imageUrl ?? notification?.image,
    data,
  };
}

/** A subscription that may end before the library has loaded. */
function subscribe(start: (loaded: Loaded) => () => void): () => void {
  let ended = false;
  let stop: (() => void) | undefined;
  const begin = async () => {
    const loaded = await load();
    if (!ended) stop = start(loaded);
  };
  begin().catch(() => console.error('push: messaging is not available'));
  return () => {
    ended = true;
    stop?.();
  };
}

/** Asks for the right to show notifications, where the phone wants to be asked (iPhones, Android 13 and later). */
export async function requestPermission(): Promise<void> {
  if (Platform.OS === 'ios') {
    const { firebase, messaging } = await load();
    // oxlint-disable-next-line typescript/no-deprecated -- its successors are libraries of their own
    await firebase.requestPermission(messaging);
  }
  if (Platform.OS !== 'android' || Platform.Version < 33) return;
  await PermissionsAndroid.request('android.permission.POST_NOTIFICATIONS');
}

const OLD_TOKEN = 'pushTokenToDelete';

/** Without a network this fails, and the next `getToken` makes up for it. */
export async function deleteToken(): Promise<void> {
  await setItem(OLD_TOKEN, 'true').catch(() => {});
  const { firebase, messaging } = await load();
  await firebase.deleteToken(messaging);
  await removeItem(OLD_TOKEN).catch(() => {});
}

/**
 * The device's address at the push service; null where there is no push service. Never the one of a user who has signed
 * out: the server may still send his messages there.
 */
export async function getToken(): Promise<string | null> {
  if (await getItem(OLD_TOKEN).catch(() => null)) await deleteToken();
  const { firebase, messaging } = await load();
  return firebase.getToken(messaging);
}

/** Messages that arrive while the app is in the foreground. */
export const onMessage = (listener: PushListener): (() => void) =>
  subscribe(({ firebase, messaging }) => firebase.onMessage(messaging, (message) => listener(read(message))));

/** Notifications tapped while the app was in the background. */
export const onOpened = (listener: PushListener): (() => void) =>
  subscribe(({ firebase, messaging }) =>
    firebase.onNotificationOpenedApp(messaging, (message) => listener(read(message))),
  );

/** The system shows what arrives in the background; the service only wants to know that somebody cares. */
export async function acceptBackgroundMessages(): Promise<void> {
  const { firebase, messaging } = await load();
  firebase.setBackgroundMessageHandler(messaging, async () => {});
}

const FIRST = 'firstNotification';

/** Android hands the same one over again when it had ended the app meanwhile: its user is only coming back. */
async function readFirst(): Promise<PushMessage | null> {
  const { firebase, messaging } = await load();
  const message = await firebase.getInitialNotification(messaging);
  if (!message?.messageId) return message && read(message);
  const before = await getItem(FIRST).catch(() => null);
  if (before === message.messageId) return null;
  await setItem(FIRST, message.messageId).catch(() => {});
  return read(message);
}

let first: Promise<PushMessage | null> | undefined;

/** The notification whose tap started the app. The service tells it once, so it is remembered. */
export const getInitialNotification = (): Promise<PushMessage | null> =>
  (first ??= readFirst().catch(() => null));
