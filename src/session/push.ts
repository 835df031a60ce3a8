import { graphql } from '@/graphql/tada';
import * as push from '@/platform/push';
import { i18n } from '@/translations';
import type { Me } from '@/utils/me';
import { NotificationService } from '@/utils/notificationService';
import { getItem, setItem } from '@/utils/storage';

import { postGraphql } from './http';
import { openApp, openFirstMessage } from './links';
import { getSessionNumber, whenSessionEnds } from './session';

const TOKEN_TRIES = 3;
const TOKEN_DELAY = 1000;

const ADD_EDIT_USER_FCM = graphql(`
  mutation AddEditUserFcm($Input: Map) {
    AddEditUserFcm(Input: $Input) {
      UserId
      UserName
      FcmId
    }
  }
`);

const text = (value: unknown): string | undefined => (typeof value === 'string' && value ? value : undefined);

/** Asks for the device's address at the push service. The failure of the last try reaches the caller. */
async function getTokenWithRetry(tries: number, delay: number): Promise<string | null> {
  try {
    return await push.getToken();
  } catch (error) {
    if (tries <= 1) throw error;
    await new Promise((resolve) => setTimeout(resolve, delay));
    return getTokenWithRetry(tries - 1, delay);
  }
}

/** Shows a message that arrives while the app is open, unless the user sent it. */
function showMessage({ title, body, imageUrl, data }: push.PushMessage, me: Me) {
  const link = text(data.AndroidLink);
  if (!body || (data.SenderId && data.SenderId === me.Id)) return;
  NotificationService.show({
    title: title || i18n.t('Notification'),
    message: body,
    imageUrl: text(imageUrl) ?? text(data.SenderImage) ?? text(data.FallbackImage),
    onViewPress: link ? () => void openApp(link) : undefined,
  });
}

let removers: (() => void)[] = [];
let opened = false;

/** The steps of the set-up below. */
const steps = {
  /** A refusal changes nothing: the phone keeps its address and shows no notifications. */
  requestUserPermission: () => push.requestPermission().catch(() => {}),
  getFCMToken: () => push.getToken().catch(() => null),
  listenToForegroundNotifications(me: Me) {
    if (me.Role !== 'User') removers.push(push.onMessage((message) => showMessage(message, me)));
  },
  listenToBackgroundNotifications() {
    push.acceptBackgroundMessages().catch(() => {});
  },
  onNotificationOpenedAppFromBackground() {
    removers.push(push.onOpened((message) => void openApp(message)));
  },
  /** Opens what the notification that started the app points to, once. */
  async onNotificationOpenedAppFromQuit() {
    if (opened) return;
    opened = true;
    await openFirstMessage();
  },
};

function removeHandlers() {
  removers.forEach((remove) => remove());
  removers = [];
}
whenSessionEnds(removeHandlers);

/** Sets push messaging up for the signed-in user, and tells the server how to reach this phone. */
export async function initFirebase(token: string, me: Me): Promise<void> {
  const session = getSessionNumber();
  const isOver = () => session !== getSessionNumber();
  await steps.requestUserPermission();

  let deviceToken: string | null = null;
  try {
    deviceToken = await getTokenWithRetry(TOKEN_TRIES, TOKEN_DELAY);
    if (deviceToken === '') console.error('push: the device token is empty');
  } catch {
    console.error('push: no device token');
  }
  if (isOver()) return;
  await steps.onNotificationOpenedAppFromQuit();
  if (isOver()) return;
  // Each reading of the user's record leads here: the handlers of the time before make room.
  removeHandlers();
  steps.listenToBackgroundNotifications();
  steps.listenToForegroundNotifications(me);
  steps.onNotificationOpenedAppFromBackground();
  if (!deviceToken || deviceToken === me.UserFcm?.FcmId) return;
  // The logout reads the address from the stored record, and may come before the server's answer.
  const stored = await getItem<Me>('me');
  if (isOver()) return;
  if (stored) void setItem('me', { ...stored, UserFcm: { ...stored.UserFcm, FcmId: deviceToken } });
  const variables = { Input: { FcmId: deviceToken } };
  await postGraphql({ document: ADD_EDIT_USER_FCM, variables }, token).catch(() => {});
}

// No screen uses what follows.

export const usePushNotification = () => steps;
