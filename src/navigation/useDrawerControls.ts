import { useEffect, useMemo, useRef, useState } from 'react';

import { BackHandler } from '@/platform/backHandler';
import { getCurrentRoute, navigationRef } from '@/utils/navigation';

/** The side drawer's state and controls. Signing out closes it. */
export function useDrawerControls(signedIn: boolean) {
  const [wanted, setWanted] = useState(false);
  if (wanted && !signedIn) setWanted(false);
  const open = wanted && signedIn;

  // Two presses before the next drawing must not both count as a change.
  const latest = useRef(open);
  useEffect(() => {
    latest.current = open;
  }, [open]);

  const controls = useMemo(() => {
    const setOpen = (next: boolean) => {
      latest.current = next;
      setWanted(next);
    };
    const change = (next: boolean) => {
      if (latest.current === next) return false;
      setOpen(next);
      return true;
    };
    return { setOpen, openDrawer: () => change(true), closeDrawer: () => change(false) };
  }, []);
  // The newest listener: an open drawer is asked before the screen below it.
  useEffect(() => {
    if (!open) return;
    const listener = BackHandler.addEventListener('hardwareBackPress', controls.closeDrawer);
    return () => listener.remove();
  }, [open, controls]);

  // It covers the whole app, also the screen that a link or a notice opens. Without a network its Logout stays.
  useEffect(() => {
    if (!open) return;
    const below = getCurrentRoute()?.key;
    return navigationRef.addListener('state', () => {
      const route = getCurrentRoute();
      if (route?.key !== below && route?.name !== 'OfflineScreen') controls.closeDrawer();
    });
  }, [open, controls]);

  return useMemo(() => ({ open, ...controls }), [open, controls]);
}
