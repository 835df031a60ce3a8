import { useEffect, useMemo, useRef, useState } from 'react';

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
  return useMemo(() => ({ open, ...controls }), [open, controls]);
}
