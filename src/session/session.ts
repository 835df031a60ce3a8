import { jwtDecode } from 'jwt-decode';

import { client } from '@/graphql/client';
import { sessionGate } from '@/graphql/sessionGate';
import { graphql } from '@/graphql/tada';
import { Alert } from '@/platform/alert';
import { onConnection } from '@/platform/connection';
import * as push from '@/platform/push';
import { statusOf } from '@/utils/http';
import type { Me } from '@/utils/me';
import { rootNavigation } from '@/utils/navigation';
import { getItem, removeItem, setItem } from '@/utils/storage';
import { changeAuth, store, type Auth } from '@/utils/store';

import { bearer, call, isUnanswered, postGraphql, withRetries } from './http';

const REFRESH_PERIOD = 120_000;
const RENEWAL_WINDOW = 300_000;

const LOGOUT = graphql(`
  mutation Logout($FcmId: String) {
    Logout(FcmId: $FcmId)
  }
`);

let loginGeneration = 0;
let sessionNumber = 0;
let refreshTimer: ReturnType<typeof setInterval> | undefined;
let refreshingSession: number | undefined;
const endings = new Set<() => void>();

/** How often a session was confirmed in this run. While it is 0, authorisation errors log nobody out. */
export const getLoginGeneration = (): number => loginGeneration;

/** Changes at each sign-in and logout. An answer to a question asked under another number changes nothing. */
export const getSessionNumber = (): number => sessionNumber;

export const beginSession = (): number => ++sessionNumber;

/** Adds what has to stop when a session ends. The returned function takes it off again. */
export function whenSessionEnds(stop: () => void): () => void {
  endings.add(stop);
  return () => void endings.delete(stop);
}

export function setAuth(auth: Auth): void {
  loginGeneration++;
  changeAuth(auth);
}

export async function setNullAuth(): Promise<void> {
  changeAuth({ me: null, token: null });
  await client.clearStore().catch(() => {});
}

type Claims = { id?: string; exp?: number };

/** What a session token says. The server checks its signature, the app only reads. */
export function readClaims(token: string): Claims {
  try {
    return jwtDecode<Claims>(token);
  } catch {
    return {};
  }
}

/** When a token ends, in milliseconds; 0 when it does not say. */
export const decodeExp = (token: string): number => (readClaims(token).exp ?? 0) * 1000;

/** Ends the session on a 401, unless another one has begun since the question was asked. */
export async function endOn401(error: unknown, session: number): Promise<void> {
  if (statusOf(error) === 401 && session === sessionNumber) await logout();
}

type Renewal = { result: string; token: string };

const askForToken = (token: string) => call<Renewal>('refresh', { method: 'GET', headers: bearer(token) });

/** Renews the stored token when it is about to end. One that has ended already is not renewed. */
export async function refreshToken(): Promise<void> {
  const session = sessionNumber;
  if (refreshingSession === session) return;
  refreshingSession = session;
  try {
    const token = await getItem<string>('token');
    const left = token ? decodeExp(token) - Date.now() : 0;
    if (!token || left <= 0 || left > RENEWAL_WINDOW) return;
    const { status, data } = await askForToken(token);
    const renewed = status === 200 && data.result === 'OK' && data.token;
    if (renewed && session === sessionNumber) await setItem('token', renewed);
  } catch (error) {
    await endOn401(error, session);
  } finally {
    if (refreshingSession === session) refreshingSession = undefined;
  }
}

export function stopRefresh(): void {
  clearInterval(refreshTimer);
  refreshTimer = undefined;
}

/** Renews the token now, and from time to time until the logout. */
export function startRefresh(): void {
  void refreshToken();
  refreshTimer ??= setInterval(() => void refreshToken(), REFRESH_PERIOD);
}

/**
 * Ends a session on the server, if need be once there is a network again. Only this run remembers the token until then:
 * in the phone's store it would outlast the logout.
 */
function endOnServer(token: string, FcmId: string | null | undefined): void {
  const end = () => withRetries(() => postGraphql({ document: LOGOUT, variables: { FcmId } }, token));
  end().catch((error: unknown) => {
    if (!isUnanswered(error)) return;
    const stop = onConnection((isOnline) => {
      if (!isOnline) return;
      stop();
      end().catch(() => {});
    });
  });
}

/**
 * Ends the session here at once, and tells the server and the push service on the way out. Several callers may
 * notice a lost session together: the last call does the work.
 */
export async function logout(): Promise<void> {
  const session = ++sessionNumber;
  // A keystore that does not answer now may do so at the next start, which must not find the session again.
  const token = (await getItem<string>('token')) ?? store.getState().auth.token;
  const me = token ? await getItem<Me>('me') : null;
  if (session !== sessionNumber) return;
  endings.forEach((stop) => stop());
  Alert.dismissAll();
  void setNullAuth();
  if (!token) return;

  stopRefresh();
  for (const key of ['token', 'me', 'id']) void removeItem(key);
  // The stored token is gone by now: the server ends its session, and takes this phone off its push list, under the
  // one read above. Without the phone's address, or after a lost answer, the session has to end all the same.
  endOnServer(token, me?.UserFcm?.FcmId);
  push.deleteToken().catch(() => {});
}

sessionGate.set({ logout, getLoginGeneration, getSessionNumber });

// No screen uses what follows.

/** Renews the stored token whatever its age, or asks for a sign-in. */
export async function checkToken(): Promise<void> {
  const session = sessionNumber;
  const token = await getItem<string>('token');
  if (!token) return rootNavigation.navigate('Login');
  try {
    const { status, data } = await askForToken(token);
    if (status !== 200 || session !== sessionNumber) return;
    if (data.result === 'OK' && data.token) await setItem('token', data.token);
    else rootNavigation.navigate('Login');
  } catch (error) {
    await endOn401(error, session);
  }
}
