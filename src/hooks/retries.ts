import { useSyncExternalStore } from 'react';

/** What tries again to read the record of a screen, by the key of its route. */
const retries = new Map<string, () => void>();
const frames = new Set<() => void>();

/** A screen could not read the record that its form is about. Without a `retry` it can go on. */
export function setRetry(routeKey: string, retry?: () => void) {
  if (retry) retries.set(routeKey, retry);
  else retries.delete(routeKey);
  frames.forEach((draw) => draw());
}

/** For the frame of a screen: as long as there is a retry, the failure stands in place of the screen. */
export const useRetry = (routeKey = '') =>
  useSyncExternalStore(
    (draw) => {
      frames.add(draw);
      return () => void frames.delete(draw);
    },
    () => retries.get(routeKey),
  );
