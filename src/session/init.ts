import { ME } from '@/graphql/me';
import { loadCachedRoles } from '@/graphql/roleLevels';
import { statusOf } from '@/utils/http';
import type { Me } from '@/utils/me';
import { claimSavedForms } from '@/utils/savedForms';
import { getItem, setItem } from '@/utils/storage';
import { restored, store, type Auth } from '@/utils/store';

import { postGraphql } from './http';
import { initFirebase } from './push';
import { getSessionNumber, logout, setAuth, setNullAuth, startRefresh } from './session';

const PUSH_DELAY = 1000;
const PATIENCE = 4000;
const none: Auth = { me: null, token: null };

async function confirm(token: string | null, previous?: Auth | null): Promise<Auth> {
  const session = getSessionNumber();
  const isOver = () => session !== getSessionNumber();
  const fail = async () => {
    await restored;
    if (previous?.token && !isOver()) await setNullAuth();
    return none;
  };

  let answer;
  try {
    answer = await postGraphql<{ Me: Me | null }>({ document: ME, fetchPolicy: 'no-cache' }, token);
  } catch (error) {
    if (!token || statusOf(error) !== 401) return fail();
    await restored;
    if (!isOver()) await logout();
    return none;
  }
  if (!answer.data) return fail();
  const me = answer.data.Me;
  // The session of the last run comes back by itself; it must not come back over this answer.
  await restored;
  if (!me || isOver()) return none;
  // Written at once: a logout that comes meanwhile removes the record again.
  await Promise.all([setItem('me', me), claimSavedForms(me.Id)]);
  if (isOver()) return none;
  setAuth({ me, token });
  setTimeout(() => {
    if (token && !isOver()) void initFirebase(token, me);
  }, PUSH_DELAY);
  return { me, token };
}

/**
 * Confirms the stored session with the server and reads the signed-in user afresh. When the server cannot be
 * reached, the session of the last run stands. Either way its token is renewed from now on.
 */
export async function InitApp(previous?: Auth | null): Promise<Auth> {
  void loadCachedRoles();
  const token = (await getItem<string>('token')) || null;
  const confirmed = confirm(token, previous);
  if (token) startRefresh();
  // Nobody is signed in, so the first screen has nothing to wait for.
  return token ? confirmed : none;
}

/**
 * Ends when nobody should wait any longer for a server that does not answer: the session of the last run can be shown.
 * Without one there is nothing to show before the answer, and this never ends.
 */
export async function outwaited(): Promise<void> {
  await Promise.all([restored, new Promise((resolve) => setTimeout(resolve, PATIENCE))]);
  const { me, token } = store.getState().auth;
  if (!me || !token) await new Promise(() => {});
}

/** Reads the signed-in user again after a change of profile, documents or role. */
export async function updateMe(): Promise<void> {
  await InitApp();
}
