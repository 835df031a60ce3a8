/** Why a screen is held: for what was entered there, or for what it shows, such as the rows of a list. */
export type Held = 'input' | 'view';

const holds = new Set<{ routeKey: string; held: Held }>();

/** Keeps a screen in place when the network goes, until the returned function is called. */
export function holdScreen(routeKey: string, held: Held = 'input') {
  const hold = { routeKey, held };
  holds.add(hold);
  return () => void holds.delete(hold);
}

/** Whether the screen stays when the network goes. */
export const staysOffline = (routeKey: string) => [...holds].some((hold) => hold.routeKey === routeKey);

/** Whether something was entered there that would be lost. */
export const isHeld = (routeKey: string) =>
  [...holds].some((hold) => hold.routeKey === routeKey && hold.held === 'input');
