import { graphql } from '@/graphql/tada';
import * as push from '@/platform/push';
import type { Me } from '@/utils/me';
import { NotificationService } from '@/utils/notificationService';

import { postGraphql } from './http';
import { openApp } from './links';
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
    title: title || 'Notification',
    message: body,
    imageUrl: text(imageUrl) ?? text(data.SenderImage) ?? text(data.FallbackImage),
    onViewPress: link ? () => void openApp(link) : undefined,
  });
}

let removers: (() => void)[] = [];

function removeHandlers() {
  removers.forEach((remove) => remove());
  removers = [];
}
whenSessionEnds(removeHandlers);

/** Set-up runs again whenever the user's record is read, so the handlers of the run before make room. */
function installHandlers(me: Me) {
  removeHandlers();
  push.acceptBackgroundMessages().catch(() => {});
  if (me.Role !== 'User') removers.push(push.onMessage((message) => showMessage(message, me)));
  removers.push(push.onOpened((message) => void openApp(message)));
}

let opened = false;

/** Opens what the notification that started the app points to, once. */
async function openFirstNotification() {
  if (opened) return;
  opened = true;
  const message = await push.getInitialNotification();
  if (message) await openApp(message);
}

/** Sets push messaging up for the signed-in user, and tells the server how to reach this phone. */
export async function initFirebase(token: string, me: Me): Promise<void> {
  const session = getSessionNumber();
  const isOver = () => session !== getSessionNumber();
  // A refusal changes nothing here: the phone keeps its address and shows no notifications.
  await push.requestPermission().catch(() => {});

  let deviceToken: string | null = null;
  try {
    deviceToken = await getTokenWithRetry(TOKEN_TRIES, TOKEN_DELAY);
    if (deviceToken === '') console.error('push: the device token is empty');
  } catch {
    console.error('push: no device token');
  }
  if (isOver()) return;
  await openFirstNotification();
  if (isOver()) return;
  installHandlers(me);
  if (!deviceToken || deviceToken === me.UserFcm?.FcmId) return;
  const variables = { Input: { FcmId: deviceToken } };
  await postGraphql({ document: ADD_EDIT_USER_FCM, variables }, token).catch(() => {});
}
