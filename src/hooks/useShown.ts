import { useEffect, useRef } from 'react';

/** For an answer that comes late: whether the sheet, the form or the step that asked is still there. */
export function useShown() {
  const shown = useRef(false);
  useEffect(() => {
    shown.current = true;
    return () => {
      shown.current = false;
    };
  }, []);
  return shown;
}
