const holds = new Set<{ routeKey: string }>();

/** Keeps a screen in place when the network goes, until the returned function is called. */
export function holdScreen(routeKey: string) {
  const hold = { routeKey };
  holds.add(hold);
  return () => void holds.delete(hold);
}

export const isHeld = (routeKey: string) => [...holds].some((hold) => hold.routeKey === routeKey);
