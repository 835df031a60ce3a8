import { getAllKeys, removeItem } from '@/platform/deviceStore';

const ENDING = '__useform_persistent__';

/** Under which key the phone keeps a form that has a name. */
export const getPrefName = (persistName: string) => persistName + ENDING;

/**
 * Forgets every form kept on the phone. A kept filter holds whole customer records, so they go when another user
 * signs in than the last one.
 */
export async function clearSavedForms() {
  const keys = await getAllKeys();
  await Promise.all(keys.filter((key) => key.endsWith(ENDING)).map(removeItem));
}
