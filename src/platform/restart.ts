import { reloadAppAsync } from 'expo';

import { getItem, removeItem, setItem } from './deviceStore';

const KEY = 'restarted';

/** Starts the app afresh, without the link that began this run. */
export async function restart(): Promise<void> {
  await setItem(KEY, 'true').catch(() => {});
  await reloadAppAsync();
}

async function take() {
  const isMarked = (await getItem(KEY)) !== null;
  if (isMarked) await removeItem(KEY);
  return isMarked;
}

let restarted: Promise<boolean> | undefined;

/** Whether the app has restarted itself. The phone then names the same first link again. */
export const hasRestarted = (): Promise<boolean> => (restarted ??= take().catch(() => false));
