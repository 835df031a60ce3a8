/** Why a screen stays when the network goes: for what was entered there, or for what it shows, such as the rows of a list. */
export type Reason = 'entries' | 'view';

const staying = new Set<{ routeKey: string; reason: Reason }>();

/** Keeps a screen when the network goes, until the returned function is called. */
export function stayOffline(routeKey: string, reason: Reason = 'entries') {
  const own = { routeKey, reason };
  staying.add(own);
  return () => void staying.delete(own);
}

export const staysOffline = (routeKey: string) => [...staying].some((one) => one.routeKey === routeKey);

/** Whether something was entered there that would be lost. */
export const staysForEntries = (routeKey: string) =>
  [...staying].some((one) => one.routeKey === routeKey && one.reason === 'entries');
