import { AppState } from 'react-native';

/** After a rest this long a connection may be dead, and others may have changed what stands on the screen. */
export const LONG_REST = 30_000;

/** Runs each time the user comes back to the app after a while. */
export function onLongRest(action: () => void): () => void {
  let restsSince = Infinity;
  const watch = AppState.addEventListener('change', (state) => {
    if (state !== 'active') restsSince = Math.min(restsSince, Date.now());
    else {
      if (Date.now() - restsSince > LONG_REST) action();
      restsSince = Infinity;
    }
  });
  return () => watch.remove();
}
