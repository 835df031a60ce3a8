import { getAllKeys, removeItem } from '@/platform/deviceStore';

import { getItem, setItem } from './storage';

const ENDING = '__useform_persistent__';
const OWNER = 'savedFormsOwner';

/** Under which key the phone keeps a form that has a name. */
export const getPrefName = (persistName: string) => persistName + ENDING;

export async function clearSavedForms() {
  const keys = await getAllKeys();
  await Promise.all(keys.filter((key) => key.endsWith(ENDING)).map(removeItem));
}

/**
 * Forgets the forms kept on the phone when another user signs in than the last one: a kept filter holds whole
 * customer records. The same user finds them again.
 */
export async function claimSavedForms(userId: string) {
  if ((await getItem<string>(OWNER)) === userId) return;
  try {
    await clearSavedForms();
    await setItem(OWNER, userId);
  } catch {
    console.error('Saved forms could not be cleared; the next check tries again');
  }
}
