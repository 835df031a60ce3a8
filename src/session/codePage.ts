import type { InitialState } from '@react-navigation/native';

import type { Routes } from '@/utils/navigation';
import { getItem, removeItem, setItem } from '@/utils/storage';

/*
 * A one-time code is read in another app, and a small phone ends this one meanwhile. So the page that takes the code, and
 * the registration that it leads to, come back with the next start while the code is good. The phone keeps what they need
 * for that, and no entries.
 */
type CodePage = { [Name in 'Otp' | 'Register']: { name: Name; params: Routes[Name] } }['Otp' | 'Register'];

const KEY = 'codePage';
/** For so long the server takes a code, or the proof that it has taken one. */
const CODE_LASTS = 5 * 60_000;

let left: CodePage | undefined;

export const forgetCodePage = () => void removeItem(KEY);

/** For such a page while it is open. The function that is given back is for when it closes. */
export function keepCodePage(page: CodePage) {
  void setItem(KEY, { ...page, params: { since: Date.now(), ...page.params } });
  return forgetCodePage;
}

/** Says which of them the last run has left, if any. */
export async function readCodePage(): Promise<CodePage['name'] | undefined> {
  const page = await getItem<CodePage>(KEY);
  left = page && Date.now() - (page.params.since ?? 0) < CODE_LASTS ? page : undefined;
  if (!left) forgetCodePage();
  return left?.name;
}

/** What the signed-out app begins with, where that is not the sign-in screen alone. */
export const firstPages = (): InitialState | undefined =>
  left && { routes: [{ name: 'Login', params: { mobile: left.params.mobile } }, left] };
